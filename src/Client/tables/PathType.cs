namespace Client.Tables;

/// <summary>Types of the paths that fish swim along.</summary>
public enum PathType
{
    PATH_TYPE_SMALLA,
    PATH_TYPE_SMALLB,
    PATH_TYPE_MIDDLE,
    PATH_TYPE_BIG,
    PATH_TYPE_BOSSA,
    PATH_TYPE_BOSSB,
    PATH_TYPE_SPECIAL,
}
