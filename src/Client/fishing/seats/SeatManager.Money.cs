using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

// Winnings of the seats, and balances reported by the server.
public partial class SeatManager
{
    private const double TipSeconds = 3;

    /// <summary>Seconds until a red packet opens and shows its gold.</summary>
    private const double RedPacketOpens = 1.5;

    /// <summary>Shows the torpedoes that were found in a box.</summary>
    public void ShowBoomTip(int id, float num)
    {
        if (GetHolon("Image_Boom") is not { } tip) return;
        tip.Active = true;
        for (var level = 1; level <= 3; level++)
            if (tip.Find($"Image_Boom_Leve{level}") is { } picture) picture.Active = id == 99 + level;
        if (GetUIComponent<Text>("Text_messageBox_tip_Boom") is { } count) count.Value = $"获得鱼雷 ×{num}";
        ResourceFactory.LoadRes(false, "hall_image6", $"itemicon_{id}.png", value =>
        {
            if (GetUIComponent<Image>("Image_Icon_Boom") is { } icon) icon.Sprite = value.OfType<Sprite>().FirstOrDefault();
        });
        Tween.Kill(tip);
        Tween.After(TipSeconds, HiddenBoomTip, realTime: true, this, id: tip);
    }

    public void HiddenBoomTip()
    {
        if (GetHolon("Image_Boom") is { } tip) tip.Active = false;
    }

    /// <summary>Adds an amount to the seat at a screen position.</summary>
    private void Give(MsgBase msg, Action<SeatItem, long> give)
    {
        var gift = (MsgTowInt64)msg;
        if (gift.m_nSeatId < 0 || gift.m_nSeatId >= m_listSeat.Count) return;
        var seat = m_listSeat[(int)gift.m_nSeatId];
        give(seat, gift.m_nCoinNum);
        seat.UpdateCannonInfor();
    }

    private void ShowAddCoinText(int seat, ushort times, long coins) => m_listSeat.ElementAtOrDefault(seat)?.ShowAddCoinText(times, coins);

    protected virtual void RefreshUserTreasure(CMD_S_UserTreasure r) =>
        SetMoney(OfChair(r.wChairID), r.i64FishScore, r.i64Ingot, r.dAwardTicket, r.lRedPackage);

    /// <summary>Shows gold that was brought to the table. Some servers answer without an amount; then the seat has it already.</summary>
    private void TakeExchange(CMD_S_ExchangeFishScore r)
    {
        if (r.exchange_fish_score > 0 && FishingDoor.IsChair(r.chair_id)) OfChair(r.chair_id).UpdateChipData(r.bAllScore, r.exchange_fish_score);
    }

    /// <summary>Pays the win that started a bonus game, now that the game is over.</summary>
    private void RefreshUserTreasureSpecial(CMD_S_CatchFish r)
    {
        var seat = OfChair(r.chair_id);
        seat.ShowAddCoinText(r.wAddMul, r.i64AddGold);
        seat.m_SeatData.i64MatchScore = r.i64MatchScore;
        if (SeaRules.Current.HasEnergy)
        {
            // Diamonds and tickets were added when the fish died. The packet's amounts may be older than later wins.
            seat.m_SeatData.m_nCoinNum = r.i64UserFishScore;
            seat.UpdateCannonInfor();
        }
        else SetMoney(seat, r.i64UserFishScore, r.i64UserIngot, r.i64UserAwardTicket, r.lRedPackage);
    }

    private static void SetMoney(SeatItem seat, long coins, long diamonds, double tickets, float redPackets)
    {
        var data = seat.m_SeatData;
        (data.m_nCoinNum, data.m_nDiamond, data.m_nAwardNum, data.m_nRedPacketNum) = (coins, diamonds, tickets, redPackets);
        seat.UpdateCannonInfor();
    }

    private void RegBagResult(CMD_S_RedPacketResult r)
    {
        if (r.lGold < 1)
        {
            GlobalTip.Instance?.ShowFlyTips(r.szMessage);
        }
        else
        {
            SendMsg(new MsgInt64String(RoomMessages.ShowRedPacketEffect, r.lGold, r.szMessage));
            GetMySelfSeat()?.Await(r.lGold, RedPacketOpens);
            AddCoins(r.lGold);
        }
        if (!r.bFinish) return;
        if (ButtonManager.Instance is { } buttons) buttons.CurRedBagNum = 0;
        if (GetHolon("Button_redbag") is { } button) button.Active = false;
    }

    private void SuccessOpenTORPEDOBOX(CMD_S_OpenTorpedoBox r)
    {
        if (!r.isSuccess)
        {
            Log.Info("收到红包消息打开未成功");
            return;
        }
        if (r.dwUserID != Account.m_dwUserID) return;
        ShowBoomTip((int)r.dwTorpedoID, r.dwTorpedoCount);
        var bag = HallDataMgr.Instance.m_bag;
        bag[(int)r.dwTorpedoID] = bag.GetValueOrDefault((int)r.dwTorpedoID) + r.dwTorpedoCount;
        RoomMessages.TorpedoesChanged.Send();
    }

    /// <summary>Offers relief gold to a player who is nearly broke, or shows that today's relief is used up.</summary>
    private void BaseEnsureReachTip(CMD_S_BaseEnsureReach r)
    {
        if (Config?.nGameType == 3 || GetMySelfSeat() is not { } seat) return;
        if (!r.getAll) seat.ShowBaseEnsureReach();
        seat.HaveGetOver(r.getAll);
    }

    private void BaseEnsureReachResult(CMD_S_BaseEnsure r)
    {
        Log.Info($"收到领取结果 金币为：{r.nBaseEnasure}");
        AddCoins(r.nBaseEnasure);
        GetMySelfSeat()?.BaseEnsureReachResult();
    }

    private void AddCoins(long coins)
    {
        if (GetMySelfSeat() is not { } seat) return;
        seat.m_SeatData.m_nCoinNum += coins;
        seat.UpdateCannonInfor();
    }

    private void HideProgress()
    {
        if (GetHolon("Image_HongbaoLevelTip") is { } tip) tip.Active = false;
        if (GetUIComponent<Image>("Image_progressPercent") is { } bar) bar.FillAmount = 0;
        if (GetUIComponent<Text>("Text_HongbaoEnergy") is { } text) text.Value = "";
    }
}
