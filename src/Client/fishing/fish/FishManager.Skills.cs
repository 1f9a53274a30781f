namespace Client.Fishing.GameFishRedPackage;

// What the chairs' skills do to the fish.
public sealed partial class FishManager
{
    // A skill of a chair is over.
    public void LockFishEnd(int chair)
    {
    }

    public void RageEnd(int chair)
    {
    }

    public void ScatterloaEnd(int chair)
    {
    }

    /// <summary>Freezes or thaws the sea as the chairs' skills say.</summary>
    public void IceStatueCheck(bool[] bFrostProperty)
    {
    }

    /// <summary>A chair's sea boss goes.</summary>
    public void CallSeaBossFishEnd(int chair)
    {
    }
}
