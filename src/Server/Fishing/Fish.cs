using Protocol;

namespace Server;

/// <summary>A fish in the sea of one table. Times are seconds of the table's own clock.</summary>
public sealed record Fish(int ID, Species Species, SwimPath? Path, double Start, double End, FPoint Offset)
{
    /// <summary>Position on the screen. Null outside of it, and for fish without a path, such as those of a tide.</summary>
    public FPoint? Place(double now)
    {
        if (Path == null || now < Start || now > End) return null;
        var at = Path.At((float)((now - Start) / (End - Start)));
        at.x += Offset.x;
        at.y += Offset.y;
        return at.x is > 40 and < 1096 && at.y is > 40 and < 600 ? at : null;
    }
}
