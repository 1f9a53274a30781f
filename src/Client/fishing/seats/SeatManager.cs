using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The four seats around the sea. Lists of seats go by the place on the screen, lists of the server by chair.</summary>
public partial class SeatManager : FishRedPackageBase
{
    private static readonly string[] SeatNames = ["Seat_LeftTop", "Seat_RightTop", "Seat_RightBottom", "Seat_LeftBottom"];

    public static SeatManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>Left top, right top, right bottom, left bottom.</summary>
    public List<SeatItem> m_listSeat { get; } = [];

    protected static CAccountData Account => HallDataMgr.Instance.m_accountData;

    protected static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;

    /// <summary>Nothing as long as the player has no chair.</summary>
    public SeatItem? GetMySelfSeat() => m_listSeat.ElementAtOrDefault(Place(Account.m_wChairID));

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
        ResetProgressPrecent();
        AddMessages();
    }

    protected virtual void AddMessages()
    {
        // Who sits where
        On<Msg<CMD_S_UserEnterTable>>(32066, m => RefreshUserEnterTable(m.value));
        On<Msg<CMD_S_GameStatus>>(32082, m => RefreshAllUserStatue(m.value));
        On(32090, ResetSeatItem);


        // Shots
        On<MsgVector3>(32208, m => OnRotateCannon(m.vector3));
        On<MsgVector3>(32209, m => OnFireBullte(m.vector3));
        On<MsgDoubleArray>(32221, m => FouceRotateAndFire(m.m_nDoubleArray));
        On<Msg<CMD_S_UserFire>>(32012, m => ReciveOtherFireBullet(m.value));
        On(32210, m => OfChair(m).OnStartFire());
        On(32211, m => OfChair(m).OnStopFire());


        // Money
        On(32117, m => Give(m, static (seat, amount) => seat.ShowGetCoinText(amount)));
        On<Msg<int, ushort, long>>(32118, ShowAddCoinText);
        On(32218, m => Give(m, static (seat, amount) => seat.m_SeatData.m_nRedPacketNum += amount));
        On(32219, m => Give(m, static (seat, amount) => seat.m_SeatData.m_nCoinNum += amount));
        On(32220, m => Give(m, static (seat, amount) => seat.m_SeatData.m_nDiamond += amount));
        On<Msg<CMD_S_UserTreasure>>(32064, m => RefreshUserTreasure(m.value));
        On<Msg<CMD_S_CatchFish>>(32065, m => RefreshUserTreasureSpecial(m.value));
        On<Msg<CMD_S_RedPacketResult>>(32049, m => RegBagResult(m.value));
        On<Msg<CMD_S_OpenTorpedoBox>>(32051, m => SuccessOpenTORPEDOBOX(m.value));
        On<Msg<CMD_S_BaseEnsureReach>>(32072, m => BaseEnsureReachTip(m.value));
        On<Msg<CMD_S_BaseEnsure>>(32073, m => BaseEnsureReachResult(m.value));


        // Cannons, wings and levels
        On<Msg<CMD_S_GunLvlResult>>(32054, m => onUpgradeFort(m.value));
        On<Msg<CMD_S_UserGunInfo>>(32020, m => OnReflashBattry(m.value));
        On<Msg<CMD_S_EquipCannon>>(32067, m => RefreshUserCannonEquip(m.value));
        On<Msg<CMD_S_ReachEquipValid>>(32068, m => RefreshUserCannonEquipReach(m.value));
        On<Msg<CMD_S_GameUserInfo>>(32057, m => UpdateUserInfo(m.value));
        On(32058, UpdateVipData);
        On<Msg<CMD_S_GrowLevelUp>>(32048, m => UserLevelUp(m.value));


        // Modes
        On(32105, m => OfChair(m).ChangeRageEffect(true));
        On(32106, m => OfChair(m).ChangeRageEffect(false));
        On(32107, m => OfChair(m).ChangeScatterloaEffect(true));
        On(32108, m => OfChair(m).ChangeScatterloaEffect(false));
        On(32142, m => OfChair(m).SetLockGlissa(true));
        On(32143, m => OfChair(m).SetLockGlissa(false));
        On(32146, () => GetMySelfSeat()?.SetViolent());
        On(32147, () => GetMySelfSeat()?.SetViolent());
        On<MsgUShortBool>(32135, m => OfChair(m.value).IceIconChange(m.flag));
        On<Msg<CMD_S_TorStatus>>(32055, m => SeatYuleiStatue(m.value));
        On<Msg<CMD_S_UserFireTorpedo>>(32014, m => ReciveBoom(m.value));
        On(32203, m => OfChair(m).ShowUnderWater(true));
        On(32204, m => OfChair(m).ShowBoxCardAnimation(true));
        On<Msg<CMD_S_SeeHappyEnd>>(32053, m => OnHideSeatUnderWater(m.value));
    }

    private static int Place(int chair) => HallDataMgr.Instance.GetDisplayChairID(chair);

    protected SeatItem OfChair(int chair) => m_listSeat[Place(chair)];

    private SeatItem OfChair(MsgBase msg) => OfChair(((MsgInt)msg).value);
}
