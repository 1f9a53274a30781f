namespace Pack;

/// <summary>A drawn sprite: ready-multiplied RGBA, top row first, with what its drawing says of it in design pixels.</summary>
internal sealed record Picture(string? Atlas, string Name, int Width, int Height, byte[] Pixels, float DesignWidth, float DesignHeight)
{
    public float PivotX { get; init; } = 0.5f;

    public float PivotY { get; init; } = 0.5f;

    public float[]? Border { get; init; }
}
