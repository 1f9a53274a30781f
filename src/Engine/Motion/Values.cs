using System.Numerics;

namespace Engine;

/// <summary>What a tween has to know about a kind of value.</summary>
internal sealed record Values<T>(Func<T, T, double, T> Mix, Func<T, T, T> Add, Func<T, T> Round);

internal static class Values
{
    public static readonly Values<int> Int = new((a, b, t) => (int)Math.Round(a + ((b - (double)a) * t)), (a, b) => a + b, a => a);

    public static readonly Values<uint> UInt = new((a, b, t) => (uint)Math.Round(a + (((double)b - a) * t)), (a, b) => a + b, a => a);

    public static readonly Values<long> Long = new((a, b, t) => a + (long)Math.Round((b - (double)a) * t), (a, b) => a + b, a => a);

    public static readonly Values<float> Float = new((a, b, t) => (float)(a + ((b - a) * t)), (a, b) => a + b, MathF.Round);

    public static readonly Values<double> Double = new((a, b, t) => a + ((b - a) * t), (a, b) => a + b, Math.Round);

    public static readonly Values<Vector2> Vector2 = new(
        (a, b, t) => a + ((b - a) * (float)t), (a, b) => a + b, a => new Vector2(MathF.Round(a.X), MathF.Round(a.Y)));

    public static readonly Values<Vector3> Vector3 = new(
        (a, b, t) => a + ((b - a) * (float)t), (a, b) => a + b, a => new Vector3(MathF.Round(a.X), MathF.Round(a.Y), MathF.Round(a.Z)));

    public static readonly Values<Color> Color = new((a, b, t) => Engine.Color.Lerp(a, b, (float)t), (_, b) => b, a => a);
}
