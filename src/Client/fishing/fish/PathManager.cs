using System.Numerics;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Formations of the tides: kinds of fish and the lines that they swim along.</summary>
public static class PathManager
{
    private const float Middle = 320;

    private static readonly (int Count, int Kind)[] BurstGroups = [(16, 0), (16, 8), (12, 11), (12, 12), (6, 15), (6, 16), (4, 31)];
    private static readonly (int Count, int Kind)[] RowGroups = [(6, 31), (19, 12), (19, 12), (25, 4), (25, 4), (45, 0), (45, 0)];
    private static readonly (int Count, int Kind)[] TwoWayGroups = [(5, 28), (6, 20), (6, 20), (15, 7), (15, 7), (20, 3), (20, 3)];

    /// <summary>One fish of a tide, with the start and the end of its line, and the number of its ring if it belongs to one.</summary>
    public readonly record struct Slot(int Kind, Vector2 From, Vector2 To, byte Ring = 0);

    /// <summary>Five large rings one behind the other, each with two circles of fish around a single one.</summary>
    public static IEnumerable<Slot> Rings()
    {
        for (byte ring = 0; ring < 5; ring++)
        {
            var centre = new Vector2(1600 + (ring * 800), 340);
            for (var i = 0; i < 45; i++)
            {
                var (kind, radius, degrees) = i switch
                {
                    0 => (40, 0, 0f),
                    <= 10 => (12, 120, (i - 1) * 36f),
                    _ => (2, 180, (i - 11) * 360f / 34),
                };
                var from = centre + (radius * Direction(degrees));
                yield return new Slot(kind, from, from - new Vector2(5100, 0), ring);
            }
        }
    }

    /// <summary>Fish that swim from the middle in all directions, one kind per stage.</summary>
    public static IEnumerable<Slot> Burst(int stage)
    {
        if (stage < 0 || stage >= BurstGroups.Length) yield break;
        var (count, kind) = BurstGroups[stage];
        var centre = new Vector2(578, Middle);
        for (var i = 0; i < count; i++) yield return new Slot(kind, centre, centre + (800 * Direction((360f / count * i) + 1)));
    }

    /// <summary>Number of fish in the stages before this one.</summary>
    public static int BurstBefore(int stage) => BurstGroups.Take(stage).Sum(static group => group.Count);

    /// <summary>Long rows above and below a row of large fish, all swimming to the right.</summary>
    public static IEnumerable<Slot> Rows() => Walk(RowGroups, static (kind, i, side) =>
    {
        var from = kind switch
        {
            4 => new Vector2(-580 - (85 * i), Middle + (165 * side)),
            12 => new Vector2(-630 - (106 * i), Middle + (110 * side)),
            31 => new Vector2(-680 - (380 * i), Middle),
            _ => new Vector2(-580 - (46 * i), Middle + (198 * side)),
        };
        return (from, from + new Vector2(4800, 0));
    });

    /// <summary>Rows that swim in opposite directions.</summary>
    public static IEnumerable<Slot> TwoWays() => Walk(TwoWayGroups, static (kind, i, side) =>
    {
        var from = kind switch
        {
            28 => new Vector2(1716 + (550 * i), Middle),
            7 => new Vector2(1716 + (160 * i), Middle - (165 * side)),
            20 => new Vector2(-580 - (550 * i), Middle - (110 * side)),
            _ => new Vector2(-580 - (150 * i), Middle - (198 * side)),
        };
        var way = kind is 20 or 3 ? 5400 : -4400;
        return (from, from + new Vector2(way, 0));
    });

    /// <summary>Places groups alternately above and below the middle.</summary>
    private static IEnumerable<Slot> Walk((int Count, int Kind)[] groups, Func<int, int, int, (Vector2 From, Vector2 To)> line)
    {
        for (var group = 0; group < groups.Length; group++)
        {
            var (count, kind) = groups[group];
            for (var i = 0; i < count; i++)
            {
                var (from, to) = line(kind, i, group % 2 == 0 ? 1 : -1);
                yield return new Slot(kind, from, to);
            }
        }
    }

    private static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(cos, sin);
    }
}
