/*
 * Checks the drawn fish in the content folder against the game's tables and against what a
 * swimming cycle needs. The first test compares the data-frames attribute of each drawing with the
 * count the game expects. The second has FishBender render the frames and looks at their pixels
 * for cut edges, stillness and a jump at the end of the cycle. Both gather all faults before
 * asserting, so one run names every bad drawing.
 */
using System.Collections.Concurrent;
using System.Xml.Linq;
using Client.Tables;
using Pack.Fish;
using SkiaSharp;

namespace PackTests;

public sealed class FishBenderTests
{
    private static readonly string Content = FindContent(AppContext.BaseDirectory);

    /// <summary>
    /// Climbs from the folder of the test program until a folder has "content" in it. The pattern
    /// "is var" always matches and just names the path, so Directory.Exists decides. If no folder
    /// has it, Path.Combine throws on the null above the root.
    /// </summary>
    private static string FindContent(string folder) =>
        Path.Combine(folder, "content") is var content && Directory.Exists(content) ? content : FindContent(Path.GetDirectoryName(folder)!);

    [Fact]
    public void EveryFishHasAsManyFramesAsTheGameExpects()
    {
        // All ticket fish look alike and use the frames of the first one.
        var sea = Frames("fish_spriteatlas", Define.ActiveFish, Enumerable.Range(0, 76).Except(Enumerable.Range(60, 6)));
        var bossScene = Frames("fishboss_spriteatlas", Define.ActiveBSFish, [.. Enumerable.Range(0, 15), 46]);
        Assert.Empty(sea.Concat(bossScene));

        static IEnumerable<string> Frames(string bundle, int[] counts, IEnumerable<int> kinds)
        {
            // File names must be unique across subfolders, or ToDictionary throws.
            var drawn = Directory.GetFiles(Path.Combine(Content, bundle), "*.svg", SearchOption.AllDirectories)
                .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => (int)XDocument.Load(file).Root!.Attribute("data-frames")!);
            // Kinds count from 0 and files from 1, so kind 0 is fish1. A missing drawing counts as
            // 0 frames.
            return from kind in kinds
                   let there = drawn.GetValueOrDefault($"fish{kind + 1}")
                   where there != counts[kind]
                   select $"{bundle}: kind {kind} has {there} frames, not {counts[kind]}";
        }
    }

    [Fact]
    public void EveryFishSwimsInASmoothCycleWithinItsPicture()
    {
        var faults = new ConcurrentBag<string>();
        var drawings = new[] { "fish_spriteatlas", "fishboss_spriteatlas" }
            .SelectMany(bundle => Directory.GetFiles(Path.Combine(Content, bundle), "*.svg", SearchOption.AllDirectories));
        Parallel.ForEach(drawings, new ParallelOptions { MaxDegreeOfParallelism = 4 }, file =>
        {
            var count = (int)XDocument.Load(file).Root!.Attribute("data-frames")!;
            var frames = FishBender.Frames(file, count, 0.5f).ToList();
            if (frames.Any(TouchesItsEdge)) faults.Add($"{Path.GetFileName(file)}: cut off at the edge");
            // A single frame would be compared with itself and seem to stand still, and two frames
            // give the same difference twice.
            if (count < 3) return;

            // The remainder pairs the last frame with the first, so the last step is the one that
            // closes the cycle.
            var steps = frames.Select((frame, i) => Difference(frame, frames[(i + 1) % count])).ToList();
            if (steps.Min() == 0) faults.Add($"{Path.GetFileName(file)}: stands still");
            // With steps of 10, 12 and 11, a closing step of 25 is a jump, because it exceeds 2 *
            // 12.
            if (steps[^1] > 2 * steps.SkipLast(1).Max()) faults.Add($"{Path.GetFileName(file)}: jumps where the cycle begins again");
        });
        Assert.True(faults.IsEmpty, string.Join("\n", faults));
    }

    private static bool TouchesItsEdge(SKBitmap frame)
    {
        var (right, bottom) = (frame.Width - 1, frame.Height - 1);
        return Enumerable.Range(0, frame.Width).Any(x => Solid(x, 0) || Solid(x, bottom))
            || Enumerable.Range(0, frame.Height).Any(y => Solid(0, y) || Solid(right, y));

        // Fainter pixels, such as a soft outline, may touch the edge.
        bool Solid(int x, int y) => frame.GetPixel(x, y).Alpha > 100;
    }

    private static long Difference(SKBitmap a, SKBitmap b)
    {
        var left = a.GetPixelSpan();
        var right = b.GetPixelSpan();
        Assert.Equal(left.Length, right.Length);
        long sum = 0;
        for (var i = 0; i < left.Length; i++) sum += Math.Abs(left[i] - right[i]);
        return sum;
    }
}
