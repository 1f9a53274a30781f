namespace Client.Hall;

/// <summary>The servers of the small games.</summary>
public enum SmallServerType
{
    PM_SERVER = 1,
}
