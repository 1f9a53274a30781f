using System.Numerics;

namespace Client.Framework;

/// <summary>A Bezier curve of any degree, followed at constant speed. It leads from the last control point to the first.</summary>
public sealed class BezierTool
{
    private const int Steps = 100;

    private readonly List<Vector3> m_listVec3;
    private readonly PathSegment[] m_listPointTable = new PathSegment[Steps + 1];
    private float m_pathLength;

    public BezierTool(List<Vector3> points)
    {
        m_listVec3 = points;
        CalcLength();
    }

    /// <param name="distance">Length of the curve up to this point.</param>
    private readonly record struct PathSegment(Vector3 point, float distance, float time);

    public void CalcLength()
    {
        var before = GetBezierPointAtTime(0);
        m_pathLength = 0;
        for (var i = 0; i <= Steps; i++)
        {
            var time = i * 0.01f;
            var point = GetBezierPointAtTime(time);
            m_pathLength += Vector3.Distance(before, point);
            m_listPointTable[i] = new PathSegment(point, m_pathLength, time);
            before = point;
        }
    }

    public Vector3 GetBezierPointAtTime(float t)
    {
        var sum = Vector3.Zero;
        var n = m_listVec3.Count - 1;
        for (var k = 0; k <= n; k++)
        {
            var weight = 1f;
            for (var i = 1; i <= Math.Min(k, n - k); i++) weight = weight * (n - i + 1) / i;
            for (var i = 0; i < n; i++) weight *= i < k ? t : 1 - t;
            sum += weight * m_listVec3[n - k];
        }
        return sum;
    }

    /// <summary>The point after a fraction of the curve's length, from 0 to 1. NaN if all control points coincide.</summary>
    public Vector3 GetPointAtTime(float t)
    {
        if (t <= 0) return m_listPointTable[0].point;
        if (t >= 1) return m_listPointTable[^1].point;
        var way = t * m_pathLength;
        var (low, high) = (0, Steps);
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (m_listPointTable[middle].distance < way) low = middle;
            else high = middle;
        }
        ref readonly var from = ref m_listPointTable[low];
        ref readonly var to = ref m_listPointTable[high];
        return GetBezierPointAtTime(from.time + ((way - from.distance) / (to.distance - from.distance) * (to.time - from.time)));
    }
}
