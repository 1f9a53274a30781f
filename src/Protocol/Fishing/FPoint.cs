namespace Protocol;

/// <summary>A point of the 2D sea in packets.</summary>
public struct FPoint
{
    public float x;
    public float y;
}
