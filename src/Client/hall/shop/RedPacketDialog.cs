using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Red packets become money, for which a code comes by mail, or gold.</summary>
public sealed class RedPacketDialog() : HallPanel("Empty_Redpacket")
{
    private const int MoneyOptions = 5;
    private const int GoldOptions = 4;

    /// <summary>Paid once to each player.</summary>
    private const float FirstAmount = 2;

    /// <summary>What the exchange that was confirmed last costs.</summary>
    private float fRedPackageMoney;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void OnClickBuyButton(int id)
    {
        Click();
        if (OptionOf(1, id) is not { } option) return;
        if (option.fRedPacket == FirstAmount && Me.FirstExchangePacket2) GlobalTip.Instance?.ShowFlyTips("每位玩家仅限领取1次，请选择其他金额！");
        else if (HallDataMgr.Instance.m_loginSetting.m_cbBindEnabled == 0)
        {
            GlobalTip.Instance?.ShowFlyTips("您需要先绑定手机号才能兑换红包");
            SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_BindPhone.prefab", 26208));
        }
        else if (Me.m_RedPackage < option.fRedPacket) GlobalTip.Instance?.ShowFlyTips("红包数量不足");
        else
        {
            GlobalTip.Instance?.ShowMessageBoxOkCanel($"是否使用{option.fRedPacket}个红包兑换{option.lPropertyCount}元", () =>
            {
                fRedPackageMoney = option.fRedPacket;
                SendMsg(new MsgFloat(15073, option.fRedPacket));
            });
        }
    }

    public void OnClickExCoinButton(int id)
    {
        Click();
        if (OptionOf(0, id) is not { } option) return;
        if (Me.m_RedPackage < option.fRedPacket)
        {
            GlobalTip.Instance?.ShowFlyTips("红包数量不足");
            return;
        }
        GetUIComponent<CanvasGroup>("Panel_Shop")?.TakesTouches = false;
        SendMsg(new Msg<tagRedPacketExchangeInfo>(15096, option));
    }

    /// <summary>The same balance buys prizes.</summary>
    public void OnClickPrizes()
    {
        if (OnClickExit()) SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_ExchangeAward.prefab", 26275));
    }

    public void OnClickExRecord()
    {
        Click();
        SendMsg(new MsgBase(15074));
        ShowPart("Empty_RedpacketRecord", true);
    }

    public void OnClickExitExRecord() => ShowPart("Empty_RedpacketRecord", false);

    public void OnCkickHelpButton()
    {
        Click();
        ShowPart("Empty_Redpacket_Help", true);
    }

    public void OnClickHelpClose() => ShowPart("Empty_Redpacket_Help", false);

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.RedPacketExchanged, Ex);
        On(HallMessages.RedPackets, UpdateExRecord);
        On(HallMessages.WalletChanged, EndExchange);
        On(HallMessages.Refused, EndExchange);
    }

    protected override void OnFirstRun()
    {
        for (var i = 0; i < MoneyOptions; i++) Fill($"Button_Redpacket_Content_{i + 1}", OptionOf(1, i), "Text_RedpacketNum", "Text_RedpacketContent_Rmb", option => $"{option.lPropertyCount}元");
        for (var i = 0; i < GoldOptions; i++) Fill($"Button_RedPackage_Ex_Coin_{i + 1}", OptionOf(0, i), "Text_Rmb", "Text_Number", option => Util.NumberChageToWan(option.lPropertyCount));
        UpdateUserInfo();
    }

    /// <summary>A refused exchange of gold is over too.</summary>
    private void EndExchange()
    {
        GetUIComponent<CanvasGroup>("Panel_Shop")?.TakesTouches = true;
        UpdateUserInfo();
    }

    private static tagRedPacketExchangeInfo? OptionOf(int list, int place) => HallDataMgr.Instance.m_exchange?[list].ElementAtOrDefault(place);

    private void Fill(string button, tagRedPacketExchangeInfo? option, string cost, string gain, Func<tagRedPacketExchangeInfo, string> tell)
    {
        var place = GetHolon(button)!;
        place.Active = option != null;
        if (option == null) return;
        place.FindBelow(cost)!.GetComponent<Text>()!.Value = $"{option.fRedPacket}";
        place.FindBelow(gain)!.GetComponent<Text>()!.Value = tell(option);
    }

    /// <summary>What is paid only once leaves its place to the others.</summary>
    private void UpdateUserInfo()
    {
        SetText("Text_Redpacket_Num", $"{Me.m_RedPackage:0.00}");
        GetHolon("Button_Redpacket_Content_1")?.Active = !Me.FirstExchangePacket2 && OptionOf(1, 0) != null;
        GetHolon("Text_hintinfo")?.Active = Me.FirstExchangePacket2;
    }

    private void Ex()
    {
        Me.m_RedPackage -= fRedPackageMoney;
        if (fRedPackageMoney == FirstAmount) Me.FirstExchangePacket2 = true;
        if (fRedPackageMoney == 5) Me.FirstExchangePacket5 = true;
    }

    private void UpdateExRecord(CMD_GP_RedPackage_List_Result list)
    {
        foreach (var (i, row) in GetHolon("Empty_RedpacketRecordContent")!.Children.Index())
        {
            row.Active = i < list.dwRedPackageCount && i < list.redPackageItem.Length;
            if (!row.Active) continue;
            var item = list.redPackageItem[i];
            row.Find("Text_Number")!.GetComponent<Text>()!.Value = $"{item.fRedPackageMoney}元";
            row.Find("Text_Code")!.GetComponent<Text>()!.Value = item.szRedPackageCode;
            row.Find("Text_Time")!.GetComponent<Text>()!.Value = item.szExchangeData;
            Bind(row.Find("Button_Copy"), () =>
            {
                Click();
                Host.Current.Clipboard = item.szRedPackageCode;
                GlobalTip.Instance?.ShowFlyTips("复制成功");
            });
        }
        GetHolon("Text_NoRecord")?.Active = list.dwRedPackageCount == 0;
    }
}
