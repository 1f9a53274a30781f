using Client.Framework;
using Client.Tables;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// What shops offer, and what is exchanged for points and red packets.
public sealed partial class UserServiceReplies
{
    /// <summary>The page of the shop that sells gold.</summary>
    private const int GoldPage = 1;

    /// <summary>Exchanges of red packets count gold as property 0, and money as 999.</summary>
    private const uint ForGold = 0;
    private const uint ForMoney = 999;

    private void AddShop()
    {
        Reply<CMD_GP_ExChange_RedPackage_Code_Result>(328, ReceiveCode);
        Post<CMD_GP_RedPackage_List_Result>(330, 26043);
        Reply<CMD_GP_FilledConfigResult>(483, ReceivePage);
        Post<CMD_GP_ExchangeScoreResult>(484, 26117);
        Reply<CMD_GP_RedPacketExchangeConfigResult>(494, offers => Data.m_exchange =
        [
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID == ForGold)],
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID == ForMoney)],
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID is not (ForGold or ForMoney))],
        ]);
        Reply<CMD_GP_RedPacketExchangeResult>(496, ReceiveExchange);
        Post<CMD_GP_KickbackInfoResult>(615, 26096);
        Reply<CMD_GP_ReceiveKickbackResult>(617, result =>
        {
            GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
            SendMsg(new Msg<CMD_GP_ReceiveKickbackResult>(26097, result));
        });
        Post<CMD_GP_MonthCardInfoResult>(619, 26112);
        Reply<CMD_GP_ReceiveMonthCardResult>(621, ReceiveDailyAward);
        Post<CMD_GP_CannonUpgradeResult>(631, 26165);
        Post<CMD_GP_OnceGiftResult>(801, 26118);
        Post<CMD_GP_CatchFishShopReuslt>(813, 26064);
        Post<CMD_GP_CatchFishChangeReuslt>(815, 26065);
        Post<CMD_GP_ExchangeList>(821, 26068);
        Post<CMD_GP_ExchangeRecord>(822, 26067);
        Post<CMD_GP_CannonShopResult>(838, 26166);
    }

    private void ReceivePage(CMD_GP_FilledConfigResult page)
    {
        if (page.cbScene == GoldPage)
        {
            Data.m_shopData.m_tagShopItem = page.tagFilled;
            Data.m_shopData.m_bAllowFirstPay = Array.Exists(page.tagFilled, item => item.bFirstPay);
        }
        SendMsg(new Msg<CMD_GP_FilledConfigResult>(26100, page));
    }

    private void ReceiveCode(CMD_GP_ExChange_RedPackage_Code_Result result)
    {
        if (result.bSuccessed == 0)
        {
            GlobalTip.Instance?.ShowErrorTip("兑换失败");
            return;
        }
        GlobalTip.Instance?.ShowFlyTips("兑换方式已通过系统消息发送至邮箱");
        SendMsg(new Msg<CMD_GP_ExChange_RedPackage_Code_Result>(26042, result));
        foreach (var id in new ushort[] { 26121, LevelMessages.WalletChanged, 29012 }) SendMsg(new MsgBase(id));
    }

    private void ReceiveExchange(CMD_GP_RedPacketExchangeResult result)
    {
        GlobalTip.Instance?.HideLoadingTip();
        Data.m_accountData.m_RedPackage = result.fUserRedPacket;
        if (result.dwPropertyID == ForGold || BoomConfig.IsBoom((int)result.dwPropertyID)) UpdateSingleItemNumAndDispalyReceiveDialog(result.dwPropertyID, result.lUserPropertyCount, 1);
        else GlobalTip.Instance?.ShowErrorTip(result.szDescribeString);
        SendMsg(new MsgBase(26121));
    }

    /// <summary>A card that was bought brings something every day.</summary>
    private void ReceiveDailyAward(CMD_GP_ReceiveMonthCardResult award)
    {
        Data.Receive((Goods.Gold.ID, award.lProperty_Score_Repeat), (Goods.Freeze.ID, award.dwProperty_BT_Repeat), (Goods.CallFish.ID, award.dwProperty_ZH_Repeat));
        SendMsg(new MsgInt(26006, (int)HallButtonClick.AwardTip));
        SendMsg(new Msg<CMD_GP_ReceiveMonthCardResult>(26111, award));
        SendMsg(new MsgBase(26121));
    }
}
