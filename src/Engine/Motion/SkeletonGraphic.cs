namespace Engine;

/// <summary>A skeleton in a view, where a unit is a pixel.</summary>
public sealed class SkeletonGraphic : Skeleton
{
    public SkeletonGraphic() => PixelsPerUnit = 1;
}
