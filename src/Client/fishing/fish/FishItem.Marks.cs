using System.Numerics;

namespace Client.Fishing.GameFishRedPackage;

// What shows on a living fish that it is hit or aimed at.
public sealed partial class FishItem
{
    /// <summary>The chairs that aim at it.</summary>
    public HashSet<int> lockChair { get; } = [];

    /// <summary>A bullet has hit it: it flashes.</summary>
    public void OnCrashFishEnter()
    {
    }

    /// <summary>A chair begins or ceases to aim at it.</summary>
    public void SetFouceActive(int chair, bool on)
    {
    }

    /// <summary>The mark of the torpedo, for fish that it can hit.</summary>
    public void JudgeAddLockSkelda()
    {
    }

    public void RecycleLockSkelda()
    {
    }

    private void ClearFouce()
    {
    }

    private void Aim(Vector2 at) => lockPoint = at;
}
