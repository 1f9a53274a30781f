/*
 * Pairs a fish number with its name, compared by value.
 */
namespace Client.Tables;

public sealed record FishElement(int m_nId, string m_strName);
