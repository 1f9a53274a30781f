namespace Engine;

/// <summary>Reads files that another program, such as a virus scanner or a backup, may lock for a moment.</summary>
public static class HeldFile
{
    private const int Tries = 10;
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(100);

    /// <summary>Reads a file and tries again for a second while it is locked. Then the exception is thrown.</summary>
    public static T Read<T>(string file, Func<string, T> read)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                return read(file);
            }
            catch (IOException error) when (tries < Tries && error is not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(Pause);
            }
        }
    }

    /// <summary>Renames a damaged file. A number is added if the name is taken.</summary>
    /// <returns>The new path.</returns>
    public static string PutAside(string file)
    {
        for (var number = 1; ; number++)
        {
            var aside = Path.ChangeExtension(file, $".damaged{(number == 1 ? "" : number)}{Path.GetExtension(file)}");
            if (Path.Exists(aside)) continue;
            File.Move(file, aside);
            return aside;
        }
    }
}
