namespace Client.Tables;

/// <summary>Timelines of a god of the sea: its entrance and its idle animations. Times are in seconds.</summary>
public sealed record SeaBossFishTimeline(int m_nId, string m_join, float m_joinTime, string[] m_idleName, float[] m_idleTime)
{
    public int m_idleCount => m_idleName.Length;
}
