using System.Numerics;

namespace Client.Framework;

/// <summary>A smooth line through waypoints, of which there are at least two.</summary>
public sealed class GlissaPathTool
{
    private readonly Vector3[] wps;

    /// <summary>Before the first and behind the last waypoint.</summary>
    private readonly Vector3[] controlPoints;

    public GlissaPathTool(Vector3[] points)
    {
        wps = [.. points];
        controlPoints = [wps[1], wps[^1] + (wps[^1] - wps[^2])];
    }

    /// <summary>Every section takes the same part of 0 to 1; beyond, the line goes on as it ends.</summary>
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
