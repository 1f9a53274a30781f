using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>Measures how long it takes to create a large view from its template.</summary>
internal static class CloneBench
{
    private const int Clones = 200;

    public static void Run(TextWriter output)
    {
        Host.Current.BundleFolder = GameProgram.FindBundles();
        ComponentNames.Add(typeof(Client.ClientAssembly).Assembly);
        var hall = Bundles.Template("hall_prefab/Empty_NewHall.prefab");

        // The first round warms up; the best of the others counts.
        var best = double.MaxValue;
        for (var round = 0; round < 6; round++)
        {
            var watch = new Stopwatch();
            for (var i = 0; i < Clones; i++)
            {
                watch.Start();
                var clone = hall.CloneHeld();
                watch.Stop();
                clone.DestroyNow();
            }
            if (round > 0) best = Math.Min(best, watch.Elapsed.TotalMilliseconds / Clones);
        }
        var count = Count(hall);
        output.Figure($"clone: the hall's template of {count} objects", best, "0.00 ms", atMost: 2 * count / 300.0);
    }

    private static int Count(SceneObject obj) => 1 + obj.Children.Sum(Count);
}
