// All tests share the static scene, so they can't run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

/// <summary>Keeps the tests out of the folder with the player's own accounts and logs.</summary>
internal static class OwnFolder
{
    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Use() => Environment.SetEnvironmentVariable("XDG_DATA_HOME", Path.Combine(AppContext.BaseDirectory, "data"));
}
