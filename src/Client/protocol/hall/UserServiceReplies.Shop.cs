/*
 * Registers the answers about shop pages, exchanges, kickbacks and month cards. Answers that only
 * fill a view are forwarded. Those that change what the player owns run through Books, whose
 * reader returns an award, or null for a refusal. Where the server reports a new total, the reader
 * either stores it and returns an empty award, or returns the difference to be added.
 */
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Offers of the shops, and exchanges for points and red packets.
public sealed partial class UserServiceReplies
{
    /// <summary>Property IDs that stand for gold and money when red packets are exchanged.</summary>
    private const uint ForGold = 0;
    private const uint ForMoney = 999;

    private void AddShop()
    {
        Books<CMD_GP_ExChange_RedPackage_Code_Result>(ReceiveCode, told: HallMessages.RedPacketExchanged);
        Post(HallMessages.RedPackets);
        Post(HallMessages.RedPacketTakers);
        // The general failure handler is registered under the record's own number, so this one
        // needs its number spelled out.
        Reply<CMD_GP_OperateFailure>(502, HallMessages.RedPacketRefused.Send);
        // No message is given to Books here, because ReceivePage sends it itself, for refusals
        // too.
        Books<CMD_GP_FilledConfigResult>(ReceivePage);
        Books<CMD_GP_ExchangeScoreResult>(static result =>
        {
            Award.SetMoney(redPackets: result.lRedPackage);
            return Award.Goods(result.wGoodsID, result.nGoodsCount);
        }, told: HallMessages.ScoreExchanged);
        // The position in the array is the meaning: offers for gold come first, then those for
        // money, then the rest. An offer with property ID 999 lands in the second list, one with 5
        // in the third.
        Reply<CMD_GP_RedPacketExchangeConfigResult>(offers => Data.m_exchange =
        [
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID == ForGold)],
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID == ForMoney)],
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID is not (ForGold or ForMoney))],
        ]);
        Books<CMD_GP_RedPacketExchangeResult>(ReceiveExchange);
        Post(HallMessages.Kickback);
        // KickbackPaid is sent for refusals as well, and the description is shown in both cases.
        Books<CMD_GP_ReceiveKickbackResult>(static result =>
        {
            GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
            return result.bSuccess ? Award.Nothing() : null;
        }, told: HallMessages.KickbackPaid, always: true);
        Post(HallMessages.MonthCards);
        Books<CMD_GP_ReceiveMonthCardResult>(static award =>
            Award.Of((Goods.Gold.ID, award.lProperty_Score_Repeat), (Goods.Freeze.ID, award.dwProperty_BT_Repeat),
                (Goods.CallFish.ID, award.dwProperty_ZH_Repeat)), told: HallMessages.MonthCardPaid);
        Post(HallMessages.CannonPacks);
        Post(HallMessages.OnceGifts);
        Post(HallMessages.PointsShop);
        Books<CMD_GP_CatchFishChangeReuslt>(ReceivePointsExchange, told: HallMessages.PointsExchanged, always: true);
        Post(HallMessages.ExchangeList);
        Post(HallMessages.ExchangeRecords);
        Post(HallMessages.CannonShop);
    }

    private Award? ReceivePage(CMD_GP_FilledConfigResult page)
    {
        // Only an accepted gold page replaces the stored items. This happens before the message is
        // sent, so listeners that read the shop data find the new page.
        if (!page.IsRefusal && page.cbScene == ShopData.GoldPage)
        {
            Data.m_shopData.m_tagShopItem = page.tagFilled;
            // One item that still offers a first payment is enough to set the flag.
            Data.m_shopData.m_bAllowFirstPay = Array.Exists(page.tagFilled, item => item.bFirstPay);
        }
        HallMessages.ShopPage.Send(page);
        return page.IsRefusal ? null : Award.Nothing();
    }

    private static Award? ReceiveCode(CMD_GP_ExChange_RedPackage_Code_Result result)
    {
        if (result.bSuccessed == 0)
        {
            GlobalTip.Instance?.ShowErrorTip("兑换失败");
            return null;
        }
        GlobalTip.Instance?.ShowFlyTips("兑换方式已通过系统消息发送至邮箱");
        return Award.Nothing();
    }

    /// <summary>
    /// The helper stores the new total and opens the dialog itself, so the award returned is empty
    /// and nothing is counted twice.
    /// </summary>
    private Award ReceiveExchange(CMD_GP_RedPacketExchangeResult result)
    {
        Award.SetMoney(redPackets: result.fUserRedPacket);
        if (result.dwPropertyID == ForGold || BoomConfig.IsBoom((int)result.dwPropertyID))
            UpdateSingleItemNumAndDispalyReceiveDialog(result.dwPropertyID, result.lUserPropertyCount, 1);
        else GlobalTip.Instance?.ShowErrorTip(result.szDescribeString);
        return Award.Nothing();
    }

    /// <summary>Books an exchange. The server reports the new total, and the award shows the difference.</summary>
    private static Award? ReceivePointsExchange(CMD_GP_CatchFishChangeReuslt result)
    {
        // This check comes before the purse is touched, so a refusal leaves the stored gold as it
        // was.
        if (result.lResultCode != 0) return Refused(result.szDescribeString);
        Award.SetMoney(gold: result.lScore);
        // For goods numbered below diamonds nothing is left to add once the gold is set. Otherwise
        // the stored amount is subtracted: with 3 in the bag and 5 reported, the award is 2. A
        // reported total below the stored one gives 0, not a negative award. The stored amount
        // must not be updated here, since Books adds the award afterwards.
        return result.wGoodID switch
        {
            < Goods.Diamond.ID => Award.Nothing(),
            Goods.Diamond.ID => Award.Goods(result.wGoodID, Math.Max(0, result.lIngot - Data.m_accountData.m_Ingot)),
            _ => Award.Goods(result.wGoodID, Math.Max(0, result.nPropCount - Data.m_bag.GetValueOrDefault(Util.GoodIDToPropID(result.wGoodID)))),
        };
    }
}
