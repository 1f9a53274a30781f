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

    public SeatManager() => Actions = new()
    {
        // Who sits where
        [32066] = m => RefreshUserEnterTable(((Msg<CMD_S_UserEnterTable>)m).value),
        [32082] = m => RefreshAllUserStatue(((Msg<CMD_S_GameStatus>)m).value),
        [32090] = _ => ResetSeatItem(),

        // Shots
        [32208] = m => OnRotateCannon(((MsgVector3)m).vector3),
        [32209] = m => OnFireBullte(((MsgVector3)m).vector3),
        [32221] = m => FouceRotateAndFire(((MsgDoubleArray)m).m_nDoubleArray),
        [32012] = m => ReciveOtherFireBullet(((Msg<CMD_S_UserFire>)m).value),
        [32210] = m => OfChair(m).OnStartFire(),
        [32211] = m => OfChair(m).OnStopFire(),

        // Money
        [32117] = m => Give(m, static (seat, amount) => seat.ShowGetCoinText(amount)),
        [32118] = m => ShowAddCoinText((Msg<int, ushort, long>)m),
        [32218] = m => Give(m, static (seat, amount) => seat.m_SeatData.m_nRedPacketNum += amount),
        [32219] = m => Give(m, static (seat, amount) => seat.m_SeatData.m_nCoinNum += amount),
        [32220] = m => Give(m, static (seat, amount) => seat.m_SeatData.m_nDiamond += amount),
        [32064] = m => RefreshUserTreasure(((Msg<CMD_S_UserTreasure>)m).value),
        [32065] = m => RefreshUserTreasureSpecial(((Msg<CMD_S_CatchFish>)m).value),
        [32049] = m => RegBagResult(((Msg<CMD_S_RedPacketResult>)m).value),
        [32051] = m => SuccessOpenTORPEDOBOX(((Msg<CMD_S_OpenTorpedoBox>)m).value),
        [32072] = m => BaseEnsureReachTip(((Msg<CMD_S_BaseEnsureReach>)m).value),
        [32073] = m => BaseEnsureReachResult(((Msg<CMD_S_BaseEnsure>)m).value),

        // Cannons, wings and levels
        [32054] = m => onUpgradeFort(((Msg<CMD_S_GunLvlResult>)m).value),
        [32020] = m => OnReflashBattry(((Msg<CMD_S_UserGunInfo>)m).value),
        [32067] = m => RefreshUserCannonEquip(((Msg<CMD_S_EquipCannon>)m).value),
        [32068] = m => RefreshUserCannonEquipReach(((Msg<CMD_S_ReachEquipValid>)m).value),
        [32057] = m => UpdateUserInfo(((Msg<CMD_S_GameUserInfo>)m).value),
        [32058] = _ => UpdateVipData(),
        [32048] = m => UserLevelUp(((Msg<CMD_S_GrowLevelUp>)m).value),

        // Modes
        [32105] = m => OfChair(m).ChangeRageEffect(true),
        [32106] = m => OfChair(m).ChangeRageEffect(false),
        [32107] = m => OfChair(m).ChangeScatterloaEffect(true),
        [32108] = m => OfChair(m).ChangeScatterloaEffect(false),
        [32142] = m => OfChair(m).SetLockGlissa(true),
        [32143] = m => OfChair(m).SetLockGlissa(false),
        [32146] = _ => GetMySelfSeat()?.SetViolent(),
        [32147] = _ => GetMySelfSeat()?.SetViolent(),
        [32135] = m => OfChair(((MsgUShortBool)m).value).IceIconChange(((MsgUShortBool)m).flag),
        [32055] = m => SeatYuleiStatue(((Msg<CMD_S_TorStatus>)m).value),
        [32014] = m => ReciveBoom(((Msg<CMD_S_UserFireTorpedo>)m).value),
        [32203] = m => OfChair(m).ShowUnderWater(true),
        [32204] = m => OfChair(m).ShowBoxCardAnimation(true),
        [32053] = m => OnHideSeatUnderWater(((Msg<CMD_S_SeeHappyEnd>)m).value),
    };

    public static SeatManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>Left top, right top, right bottom, left bottom.</summary>
    public List<SeatItem> m_listSeat { get; } = [];

    /// <summary>What each message changes here.</summary>
    protected Dictionary<ushort, Action<MsgBase>> Actions { get; }

    protected static CAccountData Account => HallDataMgr.Instance.m_accountData;

    protected static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;

    /// <summary>Nothing as long as the player has no chair.</summary>
    public SeatItem? GetMySelfSeat() => m_listSeat.ElementAtOrDefault(Place(Account.m_wChairID));

    public override void ProcessEvent(MsgBase msg) => Actions[msg.msgId](msg);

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
        RegisterSelf(this, msgIds = [.. Actions.Keys]);
    }

    private static int Place(int chair) => HallDataMgr.Instance.GetDisplayChairID(chair);

    protected SeatItem OfChair(int chair) => m_listSeat[Place(chair)];

    private SeatItem OfChair(MsgBase msg) => OfChair(((MsgInt)msg).value);
}
