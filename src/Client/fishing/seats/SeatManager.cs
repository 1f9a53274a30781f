using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The four seats around the sea. Lists of seats go by the place on the screen, lists of the server by chair.</summary>
public sealed partial class SeatManager : FishRedPackageBase
{
    public static SeatManager? Instance { get; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>Left top, right top, right bottom, left bottom.</summary>
    public List<SeatItem> m_listSeat { get; } = [];

    public SeatItem? GetMySelfSeat() => null;

    public void UserEnter(MsgUInt msg)
    {
    }

    public void UserExit(MsgUInt msg)
    {
    }

    public void SetRobot(int display, bool bRobot)
    {
    }

    public void InitSeatItems(string[] szUserIcon, bool isReset)
    {
    }

    public void SetTotalProgressPrecent(int value)
    {
    }

    public void UpdateSeatUnderWater(bool[] bSeaHappy)
    {
    }

    public void UpdateSeatBoxCard(bool[] bBoxFish)
    {
    }

    /// <summary>Shows what another player's random roll brought.</summary>
    public void OpenSeatRoll(int display, byte[] cbRandPoint, long score)
    {
    }

    /// <summary>Rolls the four digits of what another player's sea boss brought.</summary>
    public void OpenSeaBossRoll(int display, byte[] digits, long score)
    {
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnFirstRun()
    {
        foreach (var seat in new[] { "Seat_LeftTop", "Seat_RightTop", "Seat_RightBottom", "Seat_LeftBottom" }) m_listSeat.Add(GetHolon(seat)!.AddComponent<SeatItem>());
    }
}
