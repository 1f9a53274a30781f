namespace Client.Hall;

/// <summary>Options of the game frame.</summary>
public sealed class COption
{
    /// <summary>Whether others may watch the player.</summary>
    public byte m_bOptionLookOn;
}
