namespace Client.Fishing.GameFishRedPackage;

// The ways out of the sea, all of which lead back to the pool.
public sealed partial class FishItem
{
    /// <summary>What each part of the death of a boss of bosses brings.</summary>
    public long[] i64BossScore { get; set; } = [];

    /// <summary>It is caught, by this chair.</summary>
    public void OnPlayDead(int chair)
    {
    }

    /// <summary>Back to the pool, with all it borrowed.</summary>
    public void Recycle()
    {
    }
}
