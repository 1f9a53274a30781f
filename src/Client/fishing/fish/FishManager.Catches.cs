/*
 * Turns each catch that the server reports into effects, flying coins, goods and a new balance at
 * the seat. ReciveFishDead is the entry: it looks the fish up, starts its death, then hands the
 * record and the fish's last place to the Show methods. Those mostly send room messages and change
 * the player's own stock. Coins are announced to the seat first, the balance is taken over before
 * goods are drawn, and SetMoney writes and draws all balances last. Kinds paid by a bonus game
 * skip both balance steps. CallBackFishDead later drops the fish from the shared dictionaries.
 */
using System.Numerics;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Shows catches that the server reports. Bonus games are in `FishManager.Bonus.cs`.
public partial class FishManager
{
    /// <summary>
    /// Kind whose catch sends UniversalShotHit with true; every other shown catch sends it with
    /// false.
    /// </summary>
    private const int UniversalCannonFish = 68;
    private const int LastFlower = 75;
    /// <summary>
    /// Limits only the pictures in the air. With 30 flowers, 20 fly, but the player's stock still
    /// grows by 30.
    /// </summary>
    private const int MostFlights = 20;

    /// <summary>Seconds until the coins of a great catch have arrived, and the player has seen what else it brings.</summary>
    private const double GreatCatchSeconds = 3.5;

    /// <summary>
    /// The result is the index into the seat list and Define.PointArray, while IsOwn and the
    /// per-player messages need the server's chair number. Mixing the two addresses the wrong seat.
    /// </summary>
    protected static int Display(int chair) => HallDataMgr.Instance.GetDisplayChairID(chair);

    protected static bool IsOwn(int chair) => chair == Account.m_wChairID;

    /// <summary>
    /// Kinds count from 0 here, so 71 to 75 are the flowers that the fish book lists as 72 to 76.
    /// </summary>
    private static bool IsFlower(int kind) => kind is >= 71 and <= LastFlower;

    /// <summary>Whether a bonus game pays for this kind of fish, and shows the winnings itself.</summary>
    private static bool IsPaidLater(int kind) => kind is 48 or 66 or 69 or 70 || IsFlower(kind);

    /// <summary>Shows a fish that was caught by any player.</summary>
    public virtual void ReciveFishDead(CMD_S_CatchFish record)
    {
        // Fish ids are looked up in this table's dictionary, so a foreign record could hit an
        // unrelated fish with the same id.
        if (record.table_id != Account.m_wTableID)
        {
            Log.Info("非本桌抓到鱼");
            return;
        }
        // The fish may already be gone or never have been added. Then nothing is shown, but the
        // balance below is still updated.
        if (m_dicFishItem.TryGetValue(record.fish_id, out var fish) && fish.m_fFishData is { } data)
        {
            // Read before OnPlayDead, because the coins, goods and collected things that follow
            // must start where the fish was hit.
            var at = fish.Place;
            if (IsBossScene) PlayBossSceneVoice(data.m_nFishKind);
            else PlayVoiceByFishID(data.m_nFishKind);
            // Boss scenes start these effects at kind 10, other rooms at kind 22.
            if (data.m_nFishKind >= (IsBossScene ? 10 : 22)) ShowEffectById(record, at);
            EndAimAtBoss(record);
            StrikeSmallPiranhas(record, at);
            fish.i64BossScore = record.i64BossFishScore;
            fish.OnPlayDead(record.chair_id);
            if (IsOwn(record.chair_id) && GoldManager.JoyOf(data.m_nFishKind) == Joy.Great) CelebrateGreatCatch();
            ShowCoins(record, at);
            if (!IsPaidLater(record.fish_kind)) TakeCoins(record);
            ShowGoods(record, at);
            ShowCollected(record, at);
            if (IsOwn(record.chair_id) && record.fish_score > 0) CountCatch(record.fish_score);
            JudgeBonus(record);
            SendMsg(new MsgUShortBool(RoomMessages.UniversalShotHit, record.chair_id, record.fish_kind == UniversalCannonFish));
        }
        // Runs even for an unknown fish, so the seat doesn't keep an old balance. For kinds paid
        // later it would give away the winnings before the bonus game has shown them.
        if (!IsPaidLater(record.fish_kind))
            SetMoney(record.chair_id, record.i64UserFishScore, record.i64UserIngot, record.i64UserAwardTicket, record.lRedPackage, record.i64MatchScore);
    }

    /// <summary>
    /// Raises the counter behind PaysPlayer for 3.5 seconds. It is a counter and not a flag because
    /// catches can overlap, with each other and with a boss show: the first to end must not clear
    /// the state for the rest.
    /// </summary>
    private void CelebrateGreatCatch()
    {
        EffectMananger.Instance?.Strike();
        _ownShows++;
        EffectMananger.Instance?.DelayAnnouncement();
        Tween.After(GreatCatchSeconds, () => _ownShows--, realTime: true, this);
    }

    /// <summary>Shows a fish that was killed by a torpedo.</summary>
    public void ReciveYuLeiFishDead(int fish_id, long score, int chairId)
    {
        // An unknown fish has no place to show anything at, so the whole report is dropped.
        if (!m_dicFishItem.TryGetValue(fish_id, out var fish) || fish.m_fFishData is not { } data) return;
        PlayVoiceByFishID(data.m_nFishKind);
        var at = fish.Place;
        fish.OnPlayDead(0);
        // Without winnings the fish still dies, but the delayed effect and its sound are left out.
        if (score <= 0) return;
        Tween.After(0.5, () =>
        {
            // The explosion itself already shows a banner with the winnings.
            EffectMananger.Show(EffectId.FishDead40, at, Display(chairId));
            SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[22]}");
        }, realTime: true, this);
    }

    /// <summary>Bonus of the player's VIP level for the catch counter, in percent.</summary>
    private static int CatchBonus => HallDataMgr.Instance.m_memberParameter?.MemberParameter.ElementAtOrDefault(Account.m_MemberOrder)?.nCatchFishMul ?? 0;

    /// <summary>Factor of the player's VIP level for the catch counter.</summary>
    public float GetFishScoreByMermber() => 1 + (CatchBonus / 100f);

    /// <summary>Removes a fish that has died or disappeared.</summary>
    public void CallBackFishDead(int fishId)
    {
        // The fish leaves both dictionaries before the sea and the small piranhas are dealt with.
        // A repeated call for the same id finds no fish and so doesn't touch the sea again.
        // LeaveWithBoss acts only if the id is that of the boss called last.
        m_dicViewItem.Remove(fishId);
        if (m_dicFishItem.Remove(fishId, out var fish) && fish.m_fFishData is { } data) ShowBossSea(data.m_nFishKind);
        LeaveWithBoss(fishId);
    }

    /// <summary>
    /// Null while there is no seat manager or when the display index lies outside the list; callers
    /// must allow for that.
    /// </summary>
    protected static SeatItem? SeatOf(int chair) => SeatManager.Instance?.m_listSeat.ElementAtOrDefault(Display(chair));

    /// <summary>Takes over the new balance before goods draw the purse again: it already lacks the coins that are flying.</summary>
    protected static void TakeCoins(CMD_S_CatchFish record) => SeatOf(record.chair_id)?.m_SeatData.m_nCoinNum = record.i64UserFishScore;

    /// <summary>
    /// Replaces the seat's values with the server's totals and adds nothing up, so repeating it
    /// does no harm. UpdateCannonInfor comes last because the new values must be in place when the
    /// seat is drawn.
    /// </summary>
    internal void SetMoney(int chair, long coins, long diamonds, double tickets, float redPacket, long matchScore)
    {
        if (SeatOf(chair) is not { } seat) return;
        seat.m_SeatData.m_nCoinNum = coins;
        seat.m_SeatData.m_nDiamond = diamonds;
        seat.m_SeatData.m_nAwardNum = tickets;
        seat.m_SeatData.m_nRedPacketNum = redPacket;
        seat.m_SeatData.i64MatchScore = matchScore;
        seat.UpdateCannonInfor();
    }

    /// <summary>
    /// Whole-number arithmetic drops the fraction: a score of 250 with a bonus of 15 percent adds
    /// 250 + 37 = 287.
    /// </summary>
    internal void CountCatch(long score) => Account.HaveCatchFishScore += score + (score * CatchBonus / 100);

    /// <summary>Ends the player's lock and rage when the player has caught a great boss, whose animation needs the screen.</summary>
    private void EndAimAtBoss(CMD_S_CatchFish record)
    {
        // Goes on only for the player's own catch of kind 37 or 39, and only if lock or rage is
        // on.
        if (record.fish_kind is not (37 or 39) || !IsOwn(record.chair_id) || !(Define.LockFish || Define.RageFish)) return;
        RoomMessages.OwnAimOff.Send();
        RoomMessages.AutoFireOff.Send();
        if (Define.LockFish) RoomMessages.AimOff.Send(record.chair_id);
        if (Define.RageFish) RoomMessages.RageOff.Send(record.chair_id);
    }

    private void ShowCoins(CMD_S_CatchFish record, Vector3 at)
    {
        // A catch without score still passes if it carries a property.
        if (record.fish_score <= 0 && record.nPropertyID <= 0) return;
        // The two kinds of room leave out different fish. Kind 70 scatters coins in a boss scene,
        // but elsewhere waits for its bonus game; 37 and 39 are left out only in boss scenes.
        if (IsBossScene ? record.fish_kind is 37 or 39 or > LastFlower : IsPaidLater(record.fish_kind)) return;
        ScatterCoins(record, at);
    }

    /// <summary>
    /// Tells the seat which winnings are on their way before it sends the message that drops the
    /// coins.
    /// </summary>
    protected void ScatterCoins(CMD_S_CatchFish record, Vector3 at)
    {
        var seat = Display(record.chair_id);
        SeatOf(record.chair_id)?.Await(record.fish_score);
        SendMsg(new MsgDeadFishData(RoomMessages.DropCoins, at.X, at.Y, seat, record.fish_score, record.nPropertyID, record.nPropertyCount,
            record.fish_kind, record.bHitLimit, true, record.i64AddGold, record.wAddMul));
    }

    /// <summary>Shows tickets, items and diamonds that a fish drops.</summary>
    protected void ShowGoods(CMD_S_CatchFish record, Vector3 at)
    {
        var seat = Display(record.chair_id);
        if (record.nAwardCard > 0)
        {
            if (IsOwn(record.chair_id)) RoomMessages.ShowTickets.Send(record.nAwardCard);
            SendMsg(new MsgTowInt64(RoomMessages.SeatWinsTickets, seat, record.nAwardCard));
            EffectMananger.Show(EffectId.FishDead59_65, at, seat, record.fish_score, record.fish_kind);
        }

        // Torpedoes from called gods appear with their wheels.
        var falls = record.nGoodID is >= 4 and <= 8 && !(SeaRules.Current.CallsGods && record.fish_kind > LastFlower);
        if (falls)
        {
            if (IsBossScene) EffectMananger.Show(EffectId.BossBossFishEffect, at, seat, record.nPropertyCount, record.fish_kind, boom: record.nGoodID);
            Scatter(RoomMessages.FlyItem, record, at, record.nGoodID, record.nPropertyCount, SeaRules.Current.GoodsReach);
        }
        else if (record.nGoodID > 8)
        {
            // Goods above 8 fly as one item that carries the whole count, whereas torpedoes fly
            // one by one.
            SendMsg(new MsgPropertyData(RoomMessages.FlyItem, at, seat, record.nGoodID, record.nPropertyCount, null));
        }
        // Torpedoes that appear with a god's wheel leave falls false, so they aren't added to the
        // stock here.
        if (IsOwn(record.chair_id) && (record.nGoodID > 8 || falls)) TakeGoods(record);

        if (record.fish_igot <= 0) return;
        SendMsg(new MsgDeadFishDataDiamond(RoomMessages.DropDiamonds, at.X, at.Y, seat, (int)record.fish_igot, record.fish_kind));
        SendMsg(new MsgDeadFishDataDiamond(RoomMessages.DropDiamondText, at.X, at.Y, seat, (int)record.fish_igot, record.fish_kind));
    }

    private static void TakeGoods(CMD_S_CatchFish record)
    {
        DataManager.Instance?.RefreshPropertyInfo(record.nGoodID, record.nPropertyCount, false);
        // Of the goods that get here, those up to 8 are torpedoes, whose button must show the new
        // number.
        if (record.nGoodID <= 8) ButtonManager.Instance?.InitYuleiButton();
    }

    /// <summary>Shows things that players collect for side games: flowers, boxes, keys, gems, dice, nuts and candy.</summary>
    private void ShowCollected(CMD_S_CatchFish record, Vector3 at)
    {
        var own = IsOwn(record.chair_id);
        // Null for other players, so each store call below is skipped and only the player's own
        // stock changes.
        var store = own ? DataManager.Instance : null;
        if (IsFlower(record.fish_kind))
        {
            Scatter(RoomMessages.FlyFlower, record, at, record.wFlowerIndex, record.wFlowerCount, 180);
            store?.RefreshMyFlowers(record.wFlowerIndex, record.wFlowerCount);
            if (own) RoomMessages.FlowersChanged.Send(record.wFlowerIndex, record.wFlowerCount);
        }
        // Boxes and keys share one report. If only keys dropped, the box count of 0 makes the
        // first Scatter do nothing; keys fly as good number 4.
        if (record.wBoxType != 0 || record.wKeyCount != 0)
        {
            Scatter(RoomMessages.FlyBox, record, at, record.wBoxType, record.wBoxCount, 150);
            Scatter(RoomMessages.FlyBox, record, at, 4, record.wKeyCount, 150);
            store?.RefreshMyBox(record.wBoxType, record.wBoxCount, record.wKeyCount);
            if (own) RoomMessages.BoxesChanged.Send(record.wBoxType, record.wBoxCount, record.wKeyCount);
        }
        if (record.cbLuckGemston != 0)
        {
            var gem = record.cbLuckGemston;
            SendMsg(new MsgPropertyDataEx(RoomMessages.FlyGem, Near(at, 180), Display(record.chair_id), DataManager.GetCardValue(gem),
                DataManager.GetCardColor(gem), 1, null));
            store?.RefreshMyLuckSton(gem);
            if (own) RoomMessages.GemCaught.Send(gem, record.cbCurrentType);
        }
        if (record.cbDice != 0)
        {
            Fly(RoomMessages.FlyDice, record, Near(at, 100), 1000, 1);
            if (own)
            {
                // The entry may not exist yet and then counts as 0. Each report adds one die,
                // whatever nonzero value cbDice has.
                MyDicesData[0] = MyDicesData.GetValueOrDefault(0) + 1;
                RoomMessages.DiceChanged.Send();
            }
        }
        // A nut whose id isn't in the table is passed over without a flight.
        if (record.cbNutCount != 0 && Define.NutPropertyId.TryGetValue(record.cbNutID, out var nut))
            Fly(RoomMessages.FlyNut, record, Near(at, 50), nut, record.cbNutCount);
        if (record.cbSugerCount != 0) Fly(RoomMessages.FlyCandyBomb, record, Near(at, 50), 22, record.cbSugerCount);
    }

    /// <summary>Lets each item fly from a random place near the fish, up to a limit.</summary>
    private void Scatter(ushort message, CMD_S_CatchFish record, Vector3 at, int good, int count, float reach)
    {
        // A count of zero or less sends nothing.
        for (var i = 0; i < Math.Min(count, MostFlights); i++) Fly(message, record, Near(at, reach), good, 1);
    }

    /// <summary>
    /// The final null is the action on arrival, which CallOne uses to create its fish; nothing
    /// follows here.
    /// </summary>
    private void Fly(ushort message, CMD_S_CatchFish record, Vector3 from, int good, int number) =>
        SendMsg(new MsgPropertyData(message, from, Display(record.chair_id), good, number, null));

    private static Vector3 Near(Vector3 at, float reach)
    {
        var random = Host.Current.Random;
        return at + new Vector3(Side(), Side(), 0);

        // NextSingle gives 0 up to but not including 1, stretched to -reach up to reach: 0.25 with
        // a reach of 180 gives -90. Both axes are drawn separately, so the places fill a square,
        // and a corner lies farther away than reach.
        float Side() => ((random.NextSingle() * 2) - 1) * reach;
    }
}
