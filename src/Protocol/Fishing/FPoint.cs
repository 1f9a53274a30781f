namespace Protocol;

/// <summary>A point of the 2D sea as it travels.</summary>
public struct FPoint
{
    public float x;
    public float y;
}
