namespace Client.Games.LongHu;

/// <summary>Phases of a round, with their numbers in the protocol.</summary>
public enum State : byte
{
    Free = 0,
    Play = 100,
    End = 101,
}
