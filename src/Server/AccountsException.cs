using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Thrown if the file with the players can't be used.</summary>
public sealed class AccountsException(string file, AccountsProblem problem, Exception cause) : IOException($"\"{file}\": {cause.Message}", cause)
{
    public AccountsProblem Problem => problem;

    internal static AccountsProblem ProblemOf(Exception error) => error switch
    {
        SqliteException { SqliteErrorCode: 5 or 6 } => AccountsProblem.Held,
        // Even to read the database, SQLite needs room for a small file beside it.
        SqliteException { SqliteErrorCode: 13 } or SqliteException { SqliteExtendedErrorCode: 4618 or 4874 } => AccountsProblem.DiskFull,
        SqliteException { SqliteErrorCode: 3 or 8 or 14 or 23 } or UnauthorizedAccessException => AccountsProblem.NoAccess,
        IOException when IsOneOf(error, windows: [32, 33], unix: [11, 35]) => AccountsProblem.Held,
        IOException when IsOneOf(error, windows: [19], unix: [30]) => AccountsProblem.NoAccess,
        IOException when IsOneOf(error, windows: [39, 112], unix: [28, 69, 122]) => AccountsProblem.DiskFull,
        _ => AccountsProblem.Other,
    };

    /// <summary>Compares the system's error number, which .NET keeps in <see cref="Exception.HResult"/>.</summary>
    private static bool IsOneOf(Exception error, int[] windows, int[] unix) =>
        OperatingSystem.IsWindows() ? windows.Contains(error.HResult & 0xFFFF) : unix.Contains(error.HResult);
}
