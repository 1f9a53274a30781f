using Client.Framework;
using Client.Hall;
using Client.Ui;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Requests from dialogs at a table. The award is added to the player's data before the dialog shows it, as in the hall.
public sealed partial class DataManager
{
    private const int Flowers = 5;
    private const int ToJade = 1;
    private const int Thrown = 1;
    private const int ThrownAway = 1;

    /// <summary>Ids of rewards that are kept in neither the purse nor the bag.</summary>
    private const int Luck = 10000, BoxScore = 10001, GemScore = 10002, Dice = 1000, Jade = 100, Cash = 98;

    private readonly Dictionary<Type, Action<Record>> _answers = [];
    private readonly Dictionary<Type, Asked> _asked = [];

    /// <summary>Sends a request and blocks the view until the answer arrives. If the view is closed before that, the award's pop-up opens by itself.</summary>
    /// <param name="then">Called after a success, even a late one. Shows the award at the end of its animation.</param>
    /// <param name="otherwise">Called if the server refuses, the table is lost, or 15 seconds have passed.</param>
    /// <param name="tells">Whether <paramref name="otherwise"/> shows the failure itself. The player's input is then not blocked.</param>
    public void Ask<TReply>(ViewBase view, MsgBase question, Action<TReply, Award> then, Action? otherwise = null, bool tells = false)
        where TReply : Record
    {
        if (Awaits<TReply>()) return;
        var asked = new Asked(view, (answer, award) => then((TReply)answer, award), otherwise);
        _asked[typeof(TReply)] = asked;
        view.BeginWait(asked.GiveUp, tells);
        SendMsg(question);
    }

    public bool Awaits<TReply>()
        where TReply : Record => _asked.TryGetValue(typeof(TReply), out var asked) && asked.IsAwaited;

    /// <summary>Adds the award in a packet to the player's data, before the packet is sent as a message.</summary>
    internal void Receive(Record packet)
    {
        if (_answers.TryGetValue(packet.GetType(), out var answer)) answer(packet);
    }

    private void AddAnswers()
    {
        Books<CMD_S_OpenBox>(r => r.wChairID, opened => opened.bChange ? Open(opened) : Refused(opened.szErrorMsg), r => r.bChange ? r.i64Gold : 0);
        Books<CMD_S_FlowerChange>(r => r.wChairID, change => change.bChange ? Trade(change) : Refused(change.szErrorMsg), r => r.bChange ? r.i64Gold : 0);
        Books<CMD_S_ChangeJade>(r => r.wChairID, change => change.wReusltID == 0 ? Change(change) : Refused(change.szErrorMsg));
        Books<CMD_S_DiceResult>(r => r.wChairID, thrown => thrown.cbOperateID == Thrown ? Throw(thrown) : Refused(thrown.szErrorMsg),
            r => r is { cbOperateID: Thrown, wGoodsID: Goods.Gold.ID } ? r.i64GoodsCount : 0);
        Books<CMD_S_GemstonResult>(r => r.wChairID, static result => result.cbOperateID switch
        {
            0 => Refused(result.szErrorMsg),
            ThrownAway => Award.Nothing(),
            _ => Award.Of((Goods.Gold.ID, result.i64Gold), (GemScore, result.nGemstonScore)),
        }, r => r.cbOperateID > ThrownAway ? r.i64Gold : 0);
        Books<CMD_S_UserAwardResult>(static found => Award.Goods(found.nGoodID, found.nGoodCount));
        Books<CMD_S_CashRedResult>(Draw);
        Books<CMD_S_CashRedPacketExchange>(Exchange);
        Books<CMD_S_OpenRedPackage>(r => r._wChairId, static drawn => drawn._isSuccess ? Award.Goods(drawn.cbType, (decimal)drawn._nRedPackage) : null);
        Books<CMD_S_OpenRedPackageBox>(r => r.wChairID,
            static opened => opened.PropItemBox.ElementAtOrDefault(opened.cbIndex) is { } prize ? Award.Goods(prize.iPropID, (decimal)prize.dPropNum) : null);
        Books<CMD_S_UserOnlineFinish>(Reward);
        Books<CMD_S_SeaFishItem>(static _ => Award.Nothing());
        Books<CMD_S_SeaFishStart>(r => r.wChairID, Call);
        On(RoomMessages.Reconnect, GiveUp);

        // A refused call of a god arrives as a packet of its own.
        On(RoomMessages.GodsFree, () =>
        {
            if (_asked.Remove(typeof(CMD_S_SeaFishStart), out var refused)) refused.GiveUp();
        });
    }

    private void Books<T>(Func<T, Award?> read)
        where T : Record => Books(static _ => HallDataMgr.Instance.m_accountData.m_wChairID, read);

    /// <param name="chair">The chair that asked; answers are sent to the whole table.</param>
    /// <param name="read">Reads the award from the player's own answer; null for a refusal.</param>
    /// <param name="others">Reads how much gold another player has won.</param>
    private void Books<T>(Func<T, ushort> chair, Func<T, Award?> read, Func<T, long>? others = null)
        where T : Record => _answers[typeof(T)] = packet =>
    {
        var (answer, data) = ((T)packet, HallDataMgr.Instance);
        if (chair(answer) != data.m_accountData.m_wChairID)
        {
            if (others?.Invoke(answer) is > 0 and var gold)
                RoomMessages.SeatWinsCoins.Send(new MsgTowInt64(RoomMessages.SeatWinsCoins, data.GetDisplayChairID(chair(answer)), gold));
            return;
        }
        var award = read(answer);
        award?.Book();
        if (!_asked.Remove(typeof(T), out var asked) || !asked.View.IsAlive) award?.Show();
        else if (award == null) asked.GiveUp();
        else
        {
            asked.View.EndWait();
            asked.View.Keep(award);
            asked.Then(answer, award);
        }
    };

    /// <summary>Ends all waiting requests when the connection is lost, because the server will send the table's state again.</summary>
    private void GiveUp()
    {
        var lost = _asked.Values.ToArray();
        _asked.Clear();
        foreach (var asked in lost) asked.GiveUp();
    }

    private static Award? Refused(string reason)
    {
        GlobalTip.Instance?.ShowErrorTip(reason);
        return null;
    }

    private static Award Open(CMD_S_OpenBox opened)
    {
        for (ushort kind = 1; kind <= Keys; kind++)
        {
            Fish?.MyBox[kind] = opened.wBoxAndKey[kind - 1];
            RoomMessages.BoxesChanged.Send(kind, opened.wBoxAndKey[kind - 1], 1);
        }
        return Award.Of((Goods.Gold.ID, opened.i64Gold), (BoxScore, opened.nBoxScore));
    }

    private Award Trade(CMD_S_FlowerChange change)
    {
        var won = new List<(int, decimal)> { (Goods.Gold.ID, change.i64Gold) };
        for (ushort suit = 1; suit <= Flowers; suit++)
        {
            var (goods, used) = (change.wGoodsID[suit - 1], change.nUseCount[suit - 1]);
            RefreshMyFlowers(suit, -used);
            if (goods != 0) won.Add((goods < 1 ? Luck : goods, change.nRewardCount[suit - 1]));
            RoomMessages.FlowersChanged.Send(suit, (ushort)used);
        }
        return Award.Of([.. won]);
    }

    private static Award Change(CMD_S_ChangeJade change)
    {
        var toJade = change.cbChangeType == ToJade;
        HallDataMgr.Instance.m_accountData.m_UserJade = change.i64Jade;
        if (SeatManager.Instance?.GetMySelfSeat() is { } seat)
        {
            seat.m_SeatData.m_nCoinNum = change.i64Jade;
            seat.UpdateCannonInfor();
        }
        if (!toJade) return Award.Goods(change.wGoodsID, change.nUseCount);
        HallDataMgr.Instance.m_bag.IncrementalUpdate(Util.GoodIDToPropID(change.wGoodsID), -change.nUseCount);
        RoomMessages.TorpedoesChanged.Send();
        return Award.Points(Jade, (long)change.nUseCount * ChangeJadeDialog.Price(change.wGoodsID));
    }

    /// <summary>Removes one die and moves the light forward on the board.</summary>
    private static Award Throw(CMD_S_DiceResult thrown)
    {
        if (Fish?.MyDicesData is { } dice)
        {
            var won = thrown.wGoodsID == Dice ? (int)thrown.i64GoodsCount : 0;
            (dice[0], dice[1]) =
                (Math.Max(0, dice.GetValueOrDefault(0) - 1) + won, (dice.GetValueOrDefault(1) + thrown.cbStepNumber) % LuckDiceGamerDialog.Squares);
        }
        RoomMessages.DiceChanged.Send();
        return thrown.wGoodsID switch
        {
            Dice => Award.Points(Dice, thrown.i64GoodsCount),
            > 0 and var goods => Award.Goods(goods, thrown.i64GoodsCount),
            _ => Award.Nothing(),
        };
    }

    private Award? Draw(CMD_S_CashRedResult drawn)
    {
        if (RedBagData is not { } task || drawn.nResultIndex < 0 || drawn.nResultIndex >= task.fRedPacket.Length) return null;
        var won = task.fRedPacket[drawn.nResultIndex];
        (task.wTaskTimes, task.nAllFireMul, task.nFireMul, task.dtEndTime) = (drawn.wTaskTimes, drawn.nAllFireMul, drawn.nFireMul, drawn.dtEndTime);
        task.fMeRedPacket += won;
        SetNewPlayerTimeData(drawn.dtEndTime);
        ButtonManager.Instance?.OperateLeterUpdate();
        return Award.Points(Cash, (decimal)won);
    }

    private Award? Exchange(CMD_S_CashRedPacketExchange exchanged)
    {
        if (exchanged.nResult != 0)
        {
            GlobalTip.Instance?.ShowFlyGameTips(exchanged.szErrorDescribe);
            return null;
        }
        RedBagData?.fMeRedPacket = 0;
        ButtonManager.Instance?.OperateLeterUpdate();
        return Award.Goods(Goods.RedPacket.ID, (long)exchanged.dAwardTicket);
    }

    private Award Reward(CMD_S_UserOnlineFinish taken)
    {
        SetOnlineIDAndStatus(taken.nNextOnlineID, taken.nStatus, taken.nVipMul);
        SetTimeData(taken.nTimeProcess - taken.nStartTimer);
        return Award.Goods(taken.nAwardID, taken.nAward);
    }

    /// <summary>Takes the items that calling a god of the sea costs. The player may already have left the table.</summary>
    private static Award Call(CMD_S_SeaFishStart call)
    {
        var bag = HallDataMgr.Instance.m_bag;
        if (bag.GetValueOrDefault(call.nPropertyID) > 0) bag.IncrementalUpdate(call.nPropertyID, call.nChangeIngot);
        return Award.Nothing();
    }

    private sealed record Asked(ViewBase View, Action<Record, Award> Then, Action? Otherwise)
    {
        private bool _isGivenUp;

        /// <summary>Whether the answer is still to come, so that a second press is ignored.</summary>
        public bool IsAwaited => !_isGivenUp && View.IsAlive;

        public void GiveUp()
        {
            if (!IsAwaited) return;
            _isGivenUp = true;
            View.EndWait();
            Otherwise?.Invoke();
        }
    }
}
