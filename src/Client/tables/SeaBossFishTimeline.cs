namespace Client.Tables;

/// <summary>The timelines of a sea boss: its entrance, and what it does after that. Times are seconds.</summary>
public sealed record SeaBossFishTimeline(int m_nId, string m_join, float m_joinTime, string[] m_idleName, float[] m_idleTime)
{
    public int m_idleCount => m_idleName.Length;
}
