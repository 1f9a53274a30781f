namespace Server;

/// <summary>Why the file with the players can't be used.</summary>
public enum AccountsProblem
{
    /// <summary>Another game or server is using it.</summary>
    InUse,
    /// <summary>Another program, such as a backup, is blocking it at the moment.</summary>
    Held,
    DiskFull,
    NoAccess,
    Other,
}
