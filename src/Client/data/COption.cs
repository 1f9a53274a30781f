namespace Client.Hall;

/// <summary>Settings of the game room.</summary>
public sealed class COption
{
    /// <summary>Whether other players may watch.</summary>
    public byte m_bOptionLookOn;
}
