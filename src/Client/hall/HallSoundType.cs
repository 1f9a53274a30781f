namespace Client.Hall;

/// <summary>The sounds of everything that can be pressed in the hall.</summary>
public enum HallSoundType : byte
{
    Click,
    Close,
}
