namespace Client.Hall;

/// <summary>Sounds of the buttons in the hall.</summary>
public enum HallSoundType : byte
{
    Click,
    Close,
}
