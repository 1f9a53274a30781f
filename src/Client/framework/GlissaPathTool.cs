using System.Numerics;

namespace Client.Framework;

/// <summary>A smooth curve through at least two waypoints.</summary>
public sealed class GlissaPathTool
{
    private readonly Vector3[] wps;

    /// <summary>Control points before the first and after the last waypoint.</summary>
    private readonly Vector3[] controlPoints;

    public GlissaPathTool(Vector3[] points)
    {
        wps = [.. points];
        controlPoints = [wps[1], wps[^1] + (wps[^1] - wps[^2])];
    }

    /// <summary>The point at a fraction of the curve, from 0 to 1. Every section takes the same share. Beyond 1, the last section continues.</summary>
    public Vector3 GetPoint(float perc)
    {
        var sections = wps.Length - 1;
        var i = Math.Clamp((int)MathF.Floor(sections * perc), 0, sections - 1);
        var a = i == 0 ? controlPoints[0] : wps[i - 1];
        var b = wps[i];
        var c = wps[i + 1];
        var d = i + 2 > sections ? controlPoints[1] : wps[i + 2];
        var u = (sections * perc) - i;
        return 0.5f * ((((-a + (3 * b) - (3 * c) + d) * u + ((2 * a) - (5 * b) + (4 * c) - d)) * u + (c - a)) * u + (2 * b));
    }
}
