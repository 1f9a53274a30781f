using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>One seat: its player, his money and his cannon.</summary>
public sealed partial class SeatItem : FishRedPackageBase
{
    public SeatPlayerData m_SeatData { get; } = new();

    /// <summary>A torpedo stands in the cannon's place.</summary>
    public bool IsUseYulei { get; set; }

    public void UpdateCannonInfor()
    {
    }

    public void ShowGetCoinText(long num)
    {
    }

    public void SetLockGlissa(bool on)
    {
    }

    public void ChangeRageEffect(bool on)
    {
    }

    public void ChangeScatterloaEffect(bool on)
    {
    }

    public void SetWanNengStatue(bool on)
    {
    }

    public void YuLeiStatue(bool on, int seconds)
    {
    }

    public void RefreshFortUI(int level, long gunType)
    {
    }

    public void RefreshWingUI(long wing)
    {
    }
}
