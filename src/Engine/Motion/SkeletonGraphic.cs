namespace Engine;

/// <summary>A skeleton for views, where one unit is one pixel.</summary>
public sealed class SkeletonGraphic : Skeleton
{
    public SkeletonGraphic() => PixelsPerUnit = 1;
}
