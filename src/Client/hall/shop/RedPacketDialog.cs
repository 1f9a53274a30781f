/*
 * Offers red packets for money or gold, and lists the codes received so far. Options come from
 * RedPacketPanel by a place that starts at 0, and its checks and requests handle the exchange
 * itself. The buttons are filled once on the first run; afterwards UpdateUserInfo refreshes the
 * balance and the first money offer. The record and the help are parts of the same panel that are
 * shown and hidden.
 */
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Exchanges red packets for gold, or for money, which is paid by a code in the mail.</summary>
public sealed class RedPacketDialog() : RedPacketPanel("Empty_Redpacket")
{
    private const int MoneyOptions = 5;
    private const int GoldOptions = 4;

    public void OnClickBuyButton(int id)
    {
        // The checks run from left to right and stop at the first failure, so the player gets one
        // message at a time. An ID without an option does nothing.
        if (MoneyOption(id) is { } option && MayTake(option) && HasPhone("您需要先绑定手机号才能兑换红包") && CanPay(option))
            GlobalTip.Instance?.ShowMessageBoxOkCanel($"是否使用{option.fRedPacket}个红包兑换{option.lPropertyCount}元", () =>
            {
                if (IsAlive) TakeMoney(option);
            });
    }

    /// <summary>
    /// Gold is exchanged at once, without the question that precedes an exchange for money.
    /// </summary>
    public void OnClickExCoinButton(int id)
    {
        if (GoldOption(id) is { } option && CanPay(option)) TakeGold(option);
    }

    /// <summary>Opens the exchange for prizes, which uses the same balance.</summary>
    public void OnClickPrizes()
    {
        if (OnClickExit()) Dialogs.Open<ExchangeAwardDialog>();
    }

    public void OnClickExRecord()
    {
        ShowPart("Empty_RedpacketRecord", true);
        // The part is already visible while the request runs, and its rows keep their earlier
        // state until UpdateExRecord gets the answer.
        Ask<CMD_GP_RedPackage_List_Result>(new CMD_GP_RedPackage_List(), UpdateExRecord);
    }

    public void OnClickExitExRecord() => ShowPart("Empty_RedpacketRecord", false);

    public void OnCkickHelpButton() => ShowPart("Empty_Redpacket_Help", true);

    public void OnClickHelpClose() => ShowPart("Empty_Redpacket_Help", false);

    protected override void OnFirstRun()
    {
        // Buttons are numbered from 1, options from 0. Filling must precede UpdateUserInfo,
        // because Fill activates a button whenever its option exists, and would show the first
        // offer again to a player who has used it.
        for (var i = 0; i < MoneyOptions; i++)
            Fill($"Button_Redpacket_Content_{i + 1}", MoneyOption(i), "Text_RedpacketNum", "Text_RedpacketContent_Rmb", option => $"{option.lPropertyCount}元");
        for (var i = 0; i < GoldOptions; i++)
            Fill($"Button_RedPackage_Ex_Coin_{i + 1}", GoldOption(i), "Text_Rmb", "Text_Number", option => CustomNum.StringNumber3(option.lPropertyCount));
        Follow(UpdateUserInfo);
    }

    private void Fill(string button, tagRedPacketExchangeInfo? option, string cost, string gain, Func<tagRedPacketExchangeInfo, string> tell)
    {
        var place = GetHolon(button)!;
        place.Active = option != null;
        if (option == null) return;
        // The conversion to decimal drops the float's inexact digits, so that 0.3 isn't treated as
        // 0.30000001.
        place.FindBelow(cost)!.GetComponent<Text>()!.Value = CustomNum.StringNumber3((decimal)option.fRedPacket);
        place.FindBelow(gain)!.GetComponent<Text>()!.Value = tell(option);
    }

    /// <summary>Updates the balance. Hides the offer that is available only once when the player has used it.</summary>
    private void UpdateUserInfo()
    {
        Write("Text_Redpacket_Num", $"{Me.m_RedPackage:0.00}");
        GetHolon("Button_Redpacket_Content_1")?.Active = !Me.FirstExchangePacket2 && MoneyOption(0) != null;
        GetHolon("Text_hintinfo")?.Active = Me.FirstExchangePacket2;
    }

    private void UpdateExRecord(CMD_GP_RedPackage_List_Result list)
    {
        foreach (var (i, row) in GetHolon("Empty_RedpacketRecordContent")!.Children.Index())
        {
            // The panel has a fixed set of rows. With a count of 3, the rows 0 to 2 are shown and
            // the rest hidden; the check of the length keeps the index inside the array if the
            // count is larger.
            row.Active = i < list.dwRedPackageCount && i < list.redPackageItem.Length;
            if (!row.Active) continue;
            var item = list.redPackageItem[i];
            row.Find("Text_Number")!.GetComponent<Text>()!.Value = $"{item.fRedPackageMoney}元";
            row.Find("Text_Code")!.GetComponent<Text>()!.Value = item.szRedPackageCode;
            row.Find("Text_Time")!.GetComponent<Text>()!.Value = item.szExchangeData;
            Bind(row.Find("Button_Copy"), () => ShareUtil.copy_text_to_clipboard(item.szRedPackageCode));
        }
        GetHolon("Text_NoRecord")?.Active = list.dwRedPackageCount == 0;
    }
}
