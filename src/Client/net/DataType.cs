namespace Client.Net;

/// <summary>Purpose of a connection that is opened by messages.</summary>
public enum DataType
{
    Data_Login = 1,
    /// <summary>Connection to a room.</summary>
    Data_Game = 2,
    /// <summary>Connection to the login server from inside a game.</summary>
    Data_GameLogin = 3,
}
