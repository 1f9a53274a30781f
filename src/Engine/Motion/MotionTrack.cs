using System.Numerics;

namespace Engine;

/// <summary>The keyframes for one property of one part.</summary>
public sealed record MotionTrack(string Part, MotionKind Kind, MotionKey[] Keys)
{
    /// <summary>Index of the part in its skeleton.</summary>
    internal int Index { get; init; }

    internal Vector4 At(long time)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].At <= time) next++;
        if (next == 0) return Keys[0].Value;
        var from = Keys[next - 1];
        if (next == Keys.Length || Kind is MotionKind.Sprite or MotionKind.Show) return from.Value;
        var to = Keys[next];
        return Vector4.Lerp(from.Value, to.Value, (float)to.Ease.At((double)(time - from.At) / (to.At - from.At)));
    }
}
