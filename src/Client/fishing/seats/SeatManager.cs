using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Hall;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The four seats around the sea. Seats are ordered by screen position, the server's lists by chair.</summary>
public partial class SeatManager : FishRedPackageBase
{
    private static readonly string[] SeatNames = ["Seat_LeftTop", "Seat_RightTop", "Seat_RightBottom", "Seat_LeftBottom"];

    public static SeatManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    /// <summary>Seats in the order top left, top right, bottom right, bottom left.</summary>
    public List<SeatItem> m_listSeat { get; } = [];

    protected static CAccountData Account => HallDataMgr.Instance.m_accountData;

    protected static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;

    /// <summary>Whether all seats are free. Not even the player has one until the server has told the table's state.</summary>
    public bool IsEmpty => m_listSeat.TrueForAll(static seat => seat.m_SeatData.m_nPlayerId == 0);

    /// <summary>The player's own seat, or null before a chair is known.</summary>
    public SeatItem? GetMySelfSeat() => m_listSeat.ElementAtOrDefault(Place(Account.m_wChairID));

    /// <summary>Shows the energy that the player's shots have gathered. The 2D room does nothing here, but scripts may.</summary>
    /// <param name="score">Points that earn stars.</param>
    /// <param name="boxes">Number of full boxes; the fraction is the progress of the next one.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public virtual void SetTotalProgressPrecent(long score, double boxes)
    {
    }

    /// <summary>For scripts: called when the server has rejected a catch.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UserBulletEror()
    {
    }

    protected override void OnCreated()
    {
        Instance = this;
        foreach (var name in SeatNames)
        {
            var seat = GetHolon(name)!.AddComponent<SeatItem>();
            seat.Place = m_listSeat.Count;
            m_listSeat.Add(seat);
            seat.OnUserExit();
        }
        HideProgress();
        AddMessages();
    }

    protected virtual void AddMessages()
    {
        // Players
        On(RoomMessages.UserSeated, RefreshUserEnterTable);
        On(RoomMessages.UsersStatus, RefreshAllUserStatue);
        On(RoomMessages.TableCleared, ResetSeatItem);

        // Shots
        On(RoomMessages.TurnCannon, OnRotateCannon);
        On(RoomMessages.Fire, OnFireBullte);
        On(RoomMessages.FireAtFish, FouceRotateAndFire);
        On(RoomMessages.OtherFires, ReciveOtherFireBullet);
        On(RoomMessages.CatchRefused, UserBulletEror);
        On(RoomMessages.FireStarts, m => OfChair(m).OnStartFire());
        On(RoomMessages.FireStops, m => OfChair(m).OnStopFire());

        // Money
        On(RoomMessages.ShowWonCoins, m => Give(m, static (seat, amount) => seat.ShowGetCoinText(amount)));
        On(RoomMessages.ShowAddedCoins, ShowAddCoinText);
        On(RoomMessages.SeatWinsTickets, m => Give(m, static (seat, amount) => seat.m_SeatData.m_nRedPacketNum += amount));
        On(RoomMessages.SeatWinsCoins, m => Give(m, static (seat, amount) => seat.m_SeatData.m_nCoinNum += amount));
        On(RoomMessages.SeatWinsDiamonds, m => Give(m, static (seat, amount) => seat.m_SeatData.m_nDiamond += amount));
        On(RoomMessages.Treasure, RefreshUserTreasure);
        On(RoomMessages.ScoreExchanged, TakeExchange);
        On(RoomMessages.TreasureAfterShow, RefreshUserTreasureSpecial);
        On(RoomMessages.StarsSpent, ResetProgressPrecent);
        On(RoomMessages.RedPacketOpened, RegBagResult);
        On(RoomMessages.TorpedoBoxOpened, SuccessOpenTORPEDOBOX);
        On(RoomMessages.ReliefDue, BaseEnsureReachTip);
        On(RoomMessages.ReliefPaid, BaseEnsureReachResult);

        // Cannons, wings and levels
        On(RoomMessages.CannonUpgraded, onUpgradeFort);
        On(RoomMessages.CannonInfo, OnReflashBattry);
        On(RoomMessages.EquipmentWorn, RefreshUserCannonEquip);
        On(RoomMessages.EquipmentExpired, RefreshUserCannonEquipReach);
        On(RoomMessages.UserInfo, UpdateUserInfo);
        On(RoomMessages.VipChanged, UpdateVipData);
        On(RoomMessages.LevelUp, UserLevelUp);

        // Modes
        On(RoomMessages.RageOn, m => OfChair(m).ChangeRageEffect(true));
        On(RoomMessages.RageOff, m => OfChair(m).ChangeRageEffect(false));
        On(RoomMessages.ScatterOn, m => OfChair(m).ChangeScatterloaEffect(true));
        On(RoomMessages.ScatterOff, m => OfChair(m).ChangeScatterloaEffect(false));
        On(RoomMessages.AimOn, m => OfChair(m).SetLockGlissa(true));
        On(RoomMessages.AimOff, m => OfChair(m).SetLockGlissa(false));
        On(RoomMessages.OwnRageOn, () => GetMySelfSeat()?.SetViolent());
        On(RoomMessages.OwnRageOff, () => GetMySelfSeat()?.SetViolent());
        On(RoomMessages.OwnBarrelsOn, () => ShowOwnBarrels(true));
        On(RoomMessages.OwnBarrelsOff, () => ShowOwnBarrels(false));
        On(RoomMessages.UniversalShotHit, m => ChangeWanNengPao(OfChair(m.value), m.flag));
        On(RoomMessages.IceIcon, m => OfChair(m.value).IceIconChange(m.flag));
        On(RoomMessages.TorpedoStatus, SeatYuleiStatue);
        On(RoomMessages.TorpedoFired, ReciveBoom);
        On(RoomMessages.CarnivalStarts, m => OfChair(m).ShowUnderWater(true));
        On(RoomMessages.CardsStart, m => OfChair(m).ShowBoxCardAnimation(true));
        On(RoomMessages.BonusEnds, OnHideSeatUnderWater);
    }

    /// <summary>Resets the gathered energy after it was spent.</summary>
    protected virtual void ResetProgressPrecent() => SetTotalProgressPrecent(0, 0);

    /// <summary>Switches between one and three barrels. Does nothing if the number stays the same, because a change plays a shot.</summary>
    protected virtual void ShowOwnBarrels(bool on)
    {
        if (GetMySelfSeat() is { } seat && seat.m_SeatData.wBulletCount > 1 != on) seat.Set3(on);
    }

    private static int Place(int chair) => HallDataMgr.Instance.GetDisplayChairID(chair);

    protected SeatItem OfChair(int chair) => m_listSeat[Place(chair)];
}
