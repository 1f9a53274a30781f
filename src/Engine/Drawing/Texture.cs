namespace Engine;

/// <summary>A picture on the graphics card, or waiting to get there.</summary>
public sealed partial class Texture(int width, int height)
{
    public int Width { get; } = width;

    public int Height { get; } = height;
}
