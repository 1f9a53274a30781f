using System.Numerics;
using Client.Framework;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

public partial class FishManager
{
    /// <summary>Curves by path type and id. The server sends them only with the first fish of a path.</summary>
    private readonly Dictionary<(int Type, int ID), BezierTool[]> bezierManager = [];

    protected BezierTool[] CurvesOf(CMD_S_FishTrace trace)
    {
        var path = (trace.path_type_, trace.path_id_);
        if (bezierManager.TryGetValue(path, out var curves)) return curves;
        if (trace.init_count1 == 0) return [];
        var first = Curve(trace.init_pos1, trace.init_count1);
        return bezierManager[path] = trace.init_count2 == 0 ? [first] : [first, Curve(trace.init_pos2, trace.init_count2)];
    }

    private BezierTool Curve(Protocol.FPoint[] points, int count) =>
        new([.. points.Take(count).Select(p => new Vector3(p.x, p.y, 0) * SeaRules.Current.TraceScale)]);
}
