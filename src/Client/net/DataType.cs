namespace Client.Net;

/// <summary>What a message-driven connection is opened for.</summary>
public enum DataType
{
    Data_Login = 1,
    /// <summary>A room.</summary>
    Data_Game = 2,
    /// <summary>The login server, asked from inside a game.</summary>
    Data_GameLogin = 3,
}
