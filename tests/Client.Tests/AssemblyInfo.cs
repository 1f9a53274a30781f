// All tests share the static scene, so they can't run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

/// <summary>What all tests need, whichever of them run.</summary>
internal static class Preparation
{
    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Prepare()
    {
        // Tests stay out of the folder with the player's own accounts and logs.
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", Path.Combine(AppContext.BaseDirectory, "data"));
        Engine.ComponentNames.Add(typeof(Client.ClientAssembly).Assembly);
    }
}
