using Protocol;

namespace Server;

/// <summary>
/// A path across the sea of 1136 x 640. Clients remember paths by type and number, so a path must never change.
/// </summary>
public sealed class SwimPath
{
    private const int PerType = 48;

    private const int Bosses = 4;
    private const int WaysBack = 5;
    private const int Within = 6;
    private const int Calls = 7;

    private static readonly SwimPath[][] All =
        [.. Enumerable.Range(0, Bosses + 1).Select(type => Enumerable.Range(0, PerType).Select(id => new SwimPath(type, id)).ToArray())];

    private static readonly SwimPath[] FromWithinAll = [.. Enumerable.Range(0, PerType)
        .Select(id => new SwimPath(Within, id, [
            new() { x = id % 2 == 0 ? -440 : 1576, y = 60 + (id * 11) },
            // This point lies on the way out. Anywhere else, the fish would turn round in the middle of the sea.
            new() { x = 368 + (id * 8) + (id % 2 == 0 ? -260 : 260), y = 120 + (id * 8) },
            new() { x = 368 + (id * 8), y = 120 + id },
        ]))];

    /// <summary>The curve across the sea. Bosses have two: they turn outside the screen and come back.</summary>
    private readonly FPoint[][] _legs;

    private static int s_calls;

    private SwimPath(int type, int id, FPoint[] leg) => (Type, ID, _legs) = (type, id, [leg]);

    private SwimPath(int type, int id)
    {
        (Type, ID) = (type, id);

        // A fixed seed, so that the paths are the same in every run and every release.
        var random = new Random((type * 1000) + id + 7);
        _legs = type == Bosses ? [Leg(random, type, id), Leg(random, type, id + 1)] : [Leg(random, type, id)];
        if (Legs > 1) WayBack = new SwimPath(WaysBack, id, _legs[1]);
    }

    private static FPoint[] Leg(Random random, int type, int id)
    {
        float margin = 120 + (80 * type);
        var toRight = id % 2 == 0;
        var height = 60 + (520f * ((id * 29) % PerType) / PerType);
        float Wander(float most) => (float)((random.NextDouble() * 2) - 1) * most;
        FPoint from = new() { x = -margin, y = height };
        FPoint to = new() { x = 1136 + margin, y = Math.Clamp(height + Wander(260), 40, 600) };
        var bends = type >= 2 ? 1 : 2;
        List<FPoint> way = [from];
        for (var i = 1; i <= bends; i++)
        {
            var part = i / (bends + 1f);
            way.Add(new FPoint { x = float.Lerp(from.x, to.x, part) + Wander(90), y = Math.Clamp(float.Lerp(from.y, to.y, part) + Wander(330), -60, 700) });
        }
        way.Add(to);

        // Fish start at the last point.
        if (toRight) way.Reverse();
        return [.. way];
    }

    public int Type { get; }
    public int ID { get; }

    public int Legs => _legs.Length;

    /// <summary>The second curve of a boss as a path of its own; null for other fish.</summary>
    public SwimPath? WayBack { get; }

    /// <summary>A straight path for one called fish, with a number that no other path has.</summary>
    public static SwimPath Straight(FPoint from, FPoint to) => new(Calls, (ushort)Interlocked.Increment(ref s_calls), [to, from]);

    /// <summary>A path that begins in the middle of the sea. Clients show there how the fish is called.</summary>
    public static SwimPath FromWithin(Random random) => FromWithinAll[random.Next(PerType)];

    public static SwimPath Any(Species species, Random random)
    {
        var type = species.IsBoss ? Bosses : species.Worth switch { < 5 => 0, < 15 => 1, < 60 => 2, _ => 3 };
        return All[type][random.Next(PerType)];
    }

    public void Write(CMD_FishRedPacketServer.CMD_S_FishTrace trace)
    {
        trace.path_type_ = Type;
        trace.path_id_ = (ushort)ID;
        trace.init_count1 = _legs[0].Length;
        _legs[0].CopyTo(trace.init_pos1, 0);
        if (Legs == 1) return;
        trace.init_count2 = _legs[1].Length;
        _legs[1].CopyTo(trace.init_pos2, 0);
    }

    /// <summary>Position after a part of the whole path, 0 to 1.</summary>
    public FPoint At(float part)
    {
        var leg = Math.Clamp((int)(part * Legs), 0, Legs - 1);
        Span<FPoint> points = stackalloc FPoint[_legs[leg].Length];
        _legs[leg].CopyTo(points);
        var t = 1 - ((part * Legs) - leg);
        for (var n = points.Length - 1; n > 0; n--)
        {
            for (var i = 0; i < n; i++)
                points[i] = new FPoint { x = float.Lerp(points[i].x, points[i + 1].x, t), y = float.Lerp(points[i].y, points[i + 1].y, t) };
        }
        return points[0];
    }
}
