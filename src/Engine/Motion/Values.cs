/*
 * Pairs two functions for each type: one goes from a towards b by the fraction t, which isn't
 * clamped here, the other adds.
 */
using System.Numerics;

namespace Engine;

/// <summary>How a type of value is mixed and added.</summary>
internal sealed record Values<T>(Func<T, T, double, T> Mix, Func<T, T, T> Add);

internal static class Values
{
    /// <summary>
    /// Subtracts in double, where int can't overflow. Halves round to even: 0 to 5 at 0.5 gives 2.
    /// </summary>
    public static readonly Values<int> Int = new((a, b, t) => (int)Math.Round(a + ((b - (double)a) * t)), (a, b) => a + b);

    /// <summary>
    /// Only the step passes through double, so a start above 2^53 stays exact at t = 0.
    /// </summary>
    public static readonly Values<long> Long = new((a, b, t) => a + (long)Math.Round((b - (double)a) * t), (a, b) => a + b);

    public static readonly Values<float> Float = new((a, b, t) => (float)(a + ((b - a) * t)), (a, b) => a + b);

    public static readonly Values<double> Double = new((a, b, t) => a + ((b - a) * t), (a, b) => a + b);

    public static readonly Values<Vector2> Vector2 = new((a, b, t) => a + ((b - a) * (float)t), (a, b) => a + b);

    public static readonly Values<Vector3> Vector3 = new((a, b, t) => a + ((b - a) * (float)t), (a, b) => a + b);

    /// <summary>
    /// Adding colours just takes the second one.
    /// </summary>
    public static readonly Values<Color> Color = new((a, b, t) => Engine.Color.Lerp(a, b, (float)t), (_, b) => b);
}
