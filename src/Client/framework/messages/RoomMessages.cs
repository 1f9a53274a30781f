/*
 * Gives each event of a fishing room its own number in the 32000 group and fixes the type of value
 * that goes with it. The bus picks listeners by number alone, so a new field needs a number that
 * isn't taken. Many value types are packets imported from Protocol, so a received packet can be
 * passed on without being converted. Where several messages have the same value type, the compiler
 * can't notice that one was used for another. No initializer uses another field, so the lines may
 * be reordered.
 */
using System.Numerics;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_GC_USER;

namespace Client.Framework;

/// <summary>Messages between the parts of a fishing room, and reports of its server.</summary>
public static class RoomMessages
{
    // The table and its players
    public static readonly Message<uint> UserLeft = new(32006);
    /// <summary>
    /// The order is the reverse of that in RoomRequests, where UserCame (15030) comes before
    /// UserLeft (15031), so neither pair of numbers can be worked out from the other by adding an
    /// offset.
    /// </summary>
    public static readonly Message<uint> UserCame = new(32007);
    public static readonly Message<CMD_S_ExchangeFishScore> ScoreExchanged = new(32008);
    public static readonly Message<int> SceneIndex = new(32037);
    public static readonly Message<bool> PiranhaRoom = new(32044);
    public static readonly Message<CMD_S_UpdateFishRedpacketData> SceneUpdate = new(32056);
    public static readonly Message<CMD_S_GameUserInfo> UserInfo = new(32057);
    public static readonly Message VipChanged = new(32058);
    public static readonly Message<CMD_GC_UserDomePayResult> PurchaseDelivered = new(32060);
    public static readonly Message<CMD_S_UserEnterTable> UserSeated = new(32066);
    /// <summary>
    /// UsersStatus (32082) carries the same packet type. A view that needs both has to register for
    /// both numbers.
    /// </summary>
    public static readonly Message<CMD_S_GameStatus> TableStatus = new(32070);
    public static readonly Message<tagActivityAnswer> QuizOffered = new(32077);
    public static readonly Message QuizOver = new(32078);
    public static readonly Message ServerLost = new(32079);
    public static readonly Message NetworkLost = new(32080);
    public static readonly Message AwayTooLong = new(32081);
    public static readonly Message<CMD_S_GameStatus> UsersStatus = new(32082);
    public static readonly Message SceneKnown = new(32083);
    public static readonly Message<uint> OwnSeatLost = new(32084);
    public static readonly Message DelayMeasured = new(32088);
    public static readonly Message GameConfig = new(32089);
    public static readonly Message TableCleared = new(32090);
    /// <summary>
    /// Reconnect, ConnectionLost and ReconnectFailed have no value, so the number is the whole
    /// content. A listener registered for several of them has to compare msgId to tell them apart.
    /// </summary>
    public static readonly Message Reconnect = new(32173);
    public static readonly Message ConnectionLost = new(32174);
    public static readonly Message ReconnectFailed = new(32176);
    public static readonly Message ConfigReceived = new(32178);
    /// <summary>
    /// OlderRoomMessages has a ToHall, too, but with number 28023. GetManager gives 28000 for that
    /// one and 32000 for this one, so they belong to different groups.
    /// </summary>
    public static readonly Message ToHall = new(32222);
    /// <summary>
    /// The number is far from its neighbours but still in the same group: 32358 / 1000 is 32 in
    /// integer division, and 32 * 1000 is 32000.
    /// </summary>
    public static readonly Message PoorNetwork = new(32358);

    // Fish and tides
    public static readonly Message<CMD_S_FishTrace> FishTrace = new(32010);
    /// <summary>
    /// TideStarts (32164) has the same packet type, so the packet of this message can be sent on
    /// under that number as it is.
    /// </summary>
    public static readonly Message<CMD_S_NewSwitchScene> TideComes = new(32018);
    public static readonly Message<CMD_S_SceneStage> SceneStage = new(32019);
    public static readonly Message<CMD_S_FishArrayInfo> FishArray = new(32021);
    public static readonly Message<CMD_S_HitFishPengZhang> PufferHit = new(32076);
    public static readonly Message<CMD_S_FishBossComing> BossComes = new(32085);
    public static readonly Message<CMD_S_FishBossLeave> BossLeaves = new(32086);
    /// <summary>
    /// PiranhasOver (32045) and PiranhasEnd (32033) are separate messages in spite of their names.
    /// Whoever listens for one isn't called for the other.
    /// </summary>
    public static readonly Message PiranhasOver = new(32045);
    public static readonly Message PiranhasEnd = new(32033);
    public static readonly Message<CMD_S_HitPiranhaBoss> PiranhaBossHit = new(32034);
    public static readonly Message<CMD_S_SmallPiranhaInfo> SmallPiranhas = new(32035);
    public static readonly Message<CMD_S_PiranhaAttack> PiranhaAttack = new(32036);
    public static readonly Message<CMD_S_NewSwitchScene> TideStarts = new(32164);
    public static readonly Message<MsgDoubleBool> SetSea = new(32310);
    public static readonly Message<MsgPropertyDataExCallSeaBoss> BossSea = new(32170);

    // Shots, aims and catches
    public static readonly Message<CMD_S_UserFire> OtherShot = new(32011);
    public static readonly Message<CMD_S_UserFire> OtherFires = new(32012);
    public static readonly Message<CMD_S_UserFireTorpedo> TorpedoFired = new(32014);
    /// <summary>
    /// TreasureAfterShow (32065) takes the same packet type, so a whole catch can be handed on
    /// under that second number.
    /// </summary>
    public static readonly Message<CMD_S_CatchFish> FishCaught = new(32015);
    public static readonly Message<CMD_S_CatchSweepFish> SweepFishCaught = new(32016);
    public static readonly Message<CMD_S_CatchSweepFishResult> SweepResult = new(32017);
    public static readonly Message CatchRefused = new(32075);
    public static readonly Message<MsgUShortBool> UniversalShotHit = new(32134);
    public static readonly Message<MsgFishLock> FishMarked = new(32160);
    /// <summary>
    /// Like FishToAim (32163), this carries a bare int. The type doesn't mark any value as "no
    /// fish", so sender and listener have to agree on one.
    /// </summary>
    public static readonly Message<int> AimedFish = new(32161);
    public static readonly Message<Vector3> FindFishNear = new(32162);
    public static readonly Message<int> FishToAim = new(32163);
    /// <summary>
    /// Not the mirror image of TouchesOn: that message carries a bool, which its listener has to
    /// read, while here the number alone says what to do.
    /// </summary>
    public static readonly Message TouchesOff = new(32165);
    public static readonly Message<bool> TouchesOn = new(32198);
    /// <summary>
    /// TurnCannon and Fire take a Vector3, which doesn't tell what coordinates it holds. Sender and
    /// listener must use the same ones.
    /// </summary>
    public static readonly Message<Vector3> TurnCannon = new(32208);
    public static readonly Message<Vector3> Fire = new(32209);
    public static readonly Message<int> FireStarts = new(32210);
    public static readonly Message<int> FireStops = new(32211);
    /// <summary>
    /// The elements have no names and the length isn't fixed by the type, so a change of their
    /// order must be made in sender and listener together. ManagerBase hands one message object to
    /// all listeners in turn, so they should only read the array.
    /// </summary>
    public static readonly Message<float[]> OwnBullet = new(32212);
    /// <summary>
    /// A float[] doesn't convert to a double[], so an array made for OwnBullet can't be sent here.
    /// A double keeps whole numbers exact up to 2^53, a float only up to 2^24 = 16777216, which
    /// matters if an element holds a large ID.
    /// </summary>
    public static readonly Message<double[]> OwnAimedBullet = new(32213);
    public static readonly Message<double[]> FireAtFish = new(32221);

    // Skills: messages named "Own…" go to the player's buttons, the others to the seats of all players
    public static readonly Message<CMD_S_LockTimeStart> FreezeStarts = new(32022);
    public static readonly Message<CMD_S_LockTimeEnd> FreezeEnds = new(32023);
    public static readonly Message<CMD_S_ReceiveCallFish> CalledFish = new(32024);
    public static readonly Message<CMD_S_UserPropertyStart> SkillStarts = new(32025);
    /// <summary>
    /// GodEnds (32029) has the same packet type but its own number, and the same goes for
    /// SkillRefused and GodRefused. A listener for the skill messages alone doesn't learn about
    /// gods.
    /// </summary>
    public static readonly Message<CMD_S_UserPropertyEnd> SkillEnds = new(32026);
    public static readonly Message<CMD_S_UserPropertyError> SkillRefused = new(32027);
    public static readonly Message<CMD_S_SeaFishStart> GodCalled = new(32028);
    public static readonly Message<CMD_S_UserPropertyEnd> GodEnds = new(32029);
    public static readonly Message<CMD_S_UserPropertyError> GodRefused = new(32030);
    public static readonly Message<CMD_S_SeaFishItem> GodsOnOffer = new(32031);
    public static readonly Message<CMD_S_TorStatus> TorpedoStatus = new(32055);
    public static readonly Message<CMD_S_AutoFire> AutoFire = new(32046);
    public static readonly Message FreeTimeOver = new(32069);
    /// <summary>
    /// The message reaches all seats that are registered, and the int is the only thing in it by
    /// which a seat can tell whether it is meant. OwnRageOn needs no such value.
    /// </summary>
    public static readonly Message<int> RageOn = new(32105);
    public static readonly Message<int> RageOff = new(32106);
    public static readonly Message<int> ScatterOn = new(32107);
    public static readonly Message<int> ScatterOff = new(32108);
    public static readonly Message<MsgUShortBool> IceIcon = new(32135);
    public static readonly Message TorpedoPutDown = new(32139);
    /// <summary>
    /// On and off are two numbers without a value, so a view that shows the state must register for
    /// both, or it would keep showing an old state.
    /// </summary>
    public static readonly Message AutoFireOn = new(32140);
    public static readonly Message AutoFireOff = new(32141);
    public static readonly Message<int> AimOn = new(32142);
    public static readonly Message<int> AimOff = new(32143);
    public static readonly Message OwnAimOn = new(32144);
    public static readonly Message OwnAimOff = new(32145);
    /// <summary>
    /// Not the same as OwnRageStarts (32189), which carries an int. A handler for one doesn't fit
    /// the other.
    /// </summary>
    public static readonly Message OwnRageOn = new(32146);
    public static readonly Message OwnRageOff = new(32147);
    public static readonly Message OwnBarrelsOn = new(32148);
    public static readonly Message OwnBarrelsOff = new(32149);
    public static readonly Message TorpedoTaken = new(32150);
    public static readonly Message TorpedoGone = new(32151);
    public static readonly Message<int> CannonChanged = new(32159);
    public static readonly Message<int> OwnFreezeStarts = new(32179);
    public static readonly Message OwnFreezeEnds = new(32180);
    public static readonly Message<int> OwnCallStarts = new(32181);
    public static readonly Message OwnCallEnds = new(32182);
    /// <summary>
    /// The values are told apart by position only. Exchanging the two bools compiles, so compare
    /// sender and listener when changing either.
    /// </summary>
    public static readonly Message<int, bool, bool> PiranhaCallStarts = new(32183);
    public static readonly Message PiranhaCallEnds = new(32184);
    public static readonly Message<CMD_S_SeaFishStart> GodIsHere = new(32185);
    public static readonly Message GodIsGone = new(32186);
    public static readonly Message<int> OwnLockStarts = new(32187);
    public static readonly Message OwnLockEnds = new(32188);
    public static readonly Message<int> OwnRageStarts = new(32189);
    public static readonly Message OwnRageEnds = new(32190);
    public static readonly Message<int> OwnScatterStarts = new(32191);
    public static readonly Message OwnScatterEnds = new(32192);
    public static readonly Message SkillsFree = new(32193);
    public static readonly Message SkillsChanged = new(32194);
    public static readonly Message GodsFree = new(32199);
    public static readonly Message GodsClose = new(32200);

    // Cannons, wings and levels
    public static readonly Message<CMD_S_UserGunInfo> CannonInfo = new(32020);
    public static readonly Message CannonOffered = new(32040);
    public static readonly Message<CMD_S_GrowLevelUp> LevelUp = new(32048);
    public static readonly Message<CMD_S_GunLvlResult> CannonUpgraded = new(32054);
    public static readonly Message<CMD_S_EquipCannon> EquipmentWorn = new(32067);
    public static readonly Message<CMD_S_ReachEquipValid> EquipmentExpired = new(32068);
    /// <summary>
    /// There is no value, so listeners have to read the stake elsewhere. ManagerBase calls them
    /// before it returns, so the new stake must be stored before this is sent.
    /// </summary>
    public static readonly Message StakeChanged = new(32103);
    public static readonly Message ShowCannonUpgrade = new(32195);
    public static readonly Message SwitchAutoFire = new(32196);
    public static readonly Message ShowVipCannon = new(32197);

    // Money, goods and boxes
    public static readonly Message CashRedPacketDue = new(32039);
    public static readonly Message<CMD_S_RedPacketReach> RedPacketDue = new(32042);
    public static readonly Message<CMD_S_CashRedStatus> CashRedStatus = new(32043);
    /// <summary>
    /// A long, as in PigStockSeen (32136), because an int would end at 2147483647.
    /// </summary>
    public static readonly Message<long> PigStock = new(32047);
    public static readonly Message<CMD_S_RedPacketResult> RedPacketOpened = new(32049);
    public static readonly Message<CMD_S_OpenTorpedoBox> TorpedoBoxOpened = new(32051);
    public static readonly Message<CMD_S_OpenRedPackage> RedPackageOpened = new(32052);
    public static readonly Message<CMD_S_CashRedResult> CashRedPacketOpened = new(32059);
    public static readonly Message<CMD_S_UserTreasure> Treasure = new(32064);
    public static readonly Message<CMD_S_CatchFish> TreasureAfterShow = new(32065);
    public static readonly Message<CMD_S_BaseEnsureReach> ReliefDue = new(32072);
    public static readonly Message<CMD_S_BaseEnsure> ReliefPaid = new(32073);
    public static readonly Message<CMD_S_CashRedPacketExchange> CashExchanged = new(32074);
    public static readonly Message<CMD_S_PigAwardList> PigWinners = new(32096);
    public static readonly Message<long> PigStockSeen = new(32136);
    public static readonly Message TorpedoesChanged = new(32171);
    /// <summary>
    /// Of the four messages for drops, only DropDiamonds and DropDiamondText share a value type, so
    /// one value can serve both of those.
    /// </summary>
    public static readonly Message<MsgDeadFishData> DropCoins = new(32214);
    public static readonly Message<MsgEffectData> DropTorpedoCoins = new(32215);
    public static readonly Message<MsgDeadFishDataDiamond> DropDiamonds = new(32216);
    public static readonly Message<MsgDeadFishDataDiamond> DropDiamondText = new(32217);
    /// <summary>
    /// What was won is told by the number, not by the value: tickets, coins and diamonds all use
    /// MsgTowInt64. Under a wrong number, a right amount would be shown as the wrong goods.
    /// </summary>
    public static readonly Message<MsgTowInt64> SeatWinsTickets = new(32218);
    public static readonly Message<MsgTowInt64> SeatWinsCoins = new(32219);
    public static readonly Message<MsgTowInt64> SeatWinsDiamonds = new(32220);
    public static readonly Message<MsgTowInt64> ShowWonCoins = new(32117);
    /// <summary>
    /// The second value is a ushort and ends at 65535. An int variable needs a cast, and an
    /// unchecked cast turns 65536 into 0.
    /// </summary>
    public static readonly Message<int, ushort, long> ShowAddedCoins = new(32118);
    public static readonly Message StarsFull = new(32223);
    public static readonly Message StarsSpent = new(32224);

    // Bonus games and collected items
    public static readonly Message<CMD_S_UserAwardLotteryInfo> TreasureInfo = new(32038);
    public static readonly Message<CMD_S_ReachInfo> TreasureDue = new(32041);
    public static readonly Message<CMD_S_SeeHappyEnd> BonusEnds = new(32053);
    public static readonly Message<CMD_S_UserAwardResult> TreasureResult = new(32071);
    /// <summary>
    /// Position alone tells the kinds apart, two here and three in BoxesChanged. All values are
    /// ushort, so a mix-up compiles.
    /// </summary>
    public static readonly Message<ushort, ushort> FlowersChanged = new(32091);
    public static readonly Message<ushort, ushort, ushort> BoxesChanged = new(32092);
    public static readonly Message DiceChanged = new(32093);
    public static readonly Message<byte, byte> GemCaught = new(32094);
    public static readonly Message<CMD_S_GemstonResult> GemsExchanged = new(32095);
    public static readonly Message<int> CarnivalStarts = new(32203);
    public static readonly Message<int> CardsStart = new(32204);
    public static readonly Message<MsgTwoIntArray> TreasureStarts = new(32206);

    // Effects: all are shown in the same way; scripts use separate numbers for cannons and bosses
    public static readonly Message<MsgEffectData> ShowCannonEffect = new(32112);
    public static readonly Message<MsgEffectData> ShowBossEffect = new(32116);
    public static readonly Message<MsgEffectData> ShowEffect = new(32119);
    /// <summary>
    /// Takes the same type as the messages that show effects, so the data that started an effect
    /// can be used again to end it.
    /// </summary>
    public static readonly Message<MsgEffectData> EndEffect = new(32113);
    public static readonly Message<MsgEffectData> EndMark = new(32131);
    public static readonly Message<MsgInt64String> ShowRedPacketEffect = new(32109);
    public static readonly Message<int, int> ShowVipEnters = new(32110);
    /// <summary>
    /// The value is itself a Msg with an msgId of its own, which plays no part in this delivery.
    /// The contents are in its value1 to value4, whereas ShowVipEnters passes its two values
    /// directly.
    /// </summary>
    public static readonly Message<Msg<int, int, string, string>> ShowNobleEnters = new(32111);
    public static readonly Message ShowTide = new(32115);
    public static readonly Message<MsgEffectData2> ShowLightning = new(32120);
    public static readonly Message<MsgPropertyData> FlyItem = new(32121);
    public static readonly Message<MsgPropertyData> FlyFlower = new(32122);
    public static readonly Message<MsgPropertyData> FlyBox = new(32123);
    /// <summary>
    /// The other Fly… messages take MsgPropertyData, so a handler written for them has to treat
    /// this one separately.
    /// </summary>
    public static readonly Message<MsgPropertyDataEx> FlyGem = new(32124);
    public static readonly Message<MsgPropertyData> FlyDice = new(32125);
    /// <summary>
    /// The type promises no length. If a listener reads past the end, ManagerBase logs the
    /// exception and goes on with the next listener, so the only visible sign is a missing effect.
    /// </summary>
    public static readonly Message<long[]> TurnFishWon = new(32126);
    public static readonly Message<MsgPropertyData> FlyNut = new(32127);
    public static readonly Message<MsgPropertyData> FlyCandyBomb = new(32128);
    public static readonly Message<MsgPropertyDataExSeaBossDead> ShowGodWheel = new(32129);
    public static readonly Message<MsgPropertyData> FlyTorpedo = new(32130);
    public static readonly Message<int> ShowTickets = new(32132);
    public static readonly Message<MsgPopItemData> ShowPopItem = new(32133);

    // Dialogs
    public static readonly Message<MsgIntArrayInt> ShowLevelUp = new(32114);
    public static readonly Message ShowIdleTip = new(32137);
    public static readonly Message HideIdleTip = new(32138);
    public static readonly Message OpenSettings = new(32152);
    public static readonly Message OpenOnlineRewards = new(32153);
    public static readonly Message<int> ChooseTorpedo = new(32154);
    public static readonly Message OpenExit = new(32155);
    /// <summary>
    /// The value is the answer to an asset request, so this number belongs in the backMsgId of a
    /// HunkAssetRes. The array in the answer and its elements can be null.
    /// </summary>
    public static readonly Message<HunkAssetResBack> OfferLoaded = new(32356);
    public static readonly Message OpenPigWinners = new(32156);
    public static readonly Message OpenDraw = new(32157);
    public static readonly Message OpenTurnBox = new(32158);
    /// <summary>
    /// Only a notice: an open view has to read the rewards again. ManagerBase stores listeners but
    /// no past messages, so a view that registers later must read them by itself.
    /// </summary>
    public static readonly Message OnlineRewardsChanged = new(32168);
}
