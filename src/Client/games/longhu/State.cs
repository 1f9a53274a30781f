namespace Client.Games.LongHu;

/// <summary>The phases of a round, as the server numbers them.</summary>
public enum State : byte
{
    Free = 0,
    Play = 100,
    End = 101,
}
