/*
 * Shows the ticket lottery with its prize pool, the player's own tickets and the list of winners.
 * ReceivePaySearchData takes the server's answers and passes each on by its cbTypeID. An answer
 * about the pool opens the page and prepares three side panels, whose buttons call ShowPSPanel.
 * That method opens a panel and requests its list, and the answer returns through
 * ReceivePaySearchData to fill the rows.
 */
using Client.Boot;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity 4: a lottery with a ticket for every recharge. It has requests and answers of its own.
public sealed partial class NewActivityDialog
{
    /// <summary>
    /// These values are sent as cbTypeID in a request and compared with the cbTypeID of the answer,
    /// so they must agree with the server.
    /// </summary>
    private const byte Pool = 0, MyTickets = 1, Winners = 2;

    /// <summary>Picture ID for goods that are unknown before the draw.</summary>
    private const int Unknown = 95;

    private static readonly string[] Ranks = ["特等奖", "一等奖", "二等奖", "三等奖"];

    public void ReceivePaySearchData(CMD_GP_LotteryTickResult result)
    {
        // A description means that the request failed, so nothing else in the answer is used. A
        // pool answer opens the page just while the activity is still selected, because the player
        // may have moved on while waiting.
        if (result.szDescribeString != "") GlobalTip.Instance?.ShowErrorTip(result.szDescribeString);
        else if (result.cbTypeID == Winners) ReceivePSDataListEnd(result.RechargeWinning, result.szRecordDate);
        else if (result.cbTypeID == MyTickets) RefreshMyNumber(result.UserLotteryNumber);
        else if (result.cbTypeID == Pool && CurSelectActivityID == Activities.TicketLottery) InitPaySearch(result);
    }

    public void InitPaySearch(CMD_GP_LotteryTickResult result)
    {
        var PS = OpenPage(Activities.TicketLottery, page =>
        {
            Bind(page.Find("my_number"), () => ShowPSPanel("Empty_Activity_MyNumber", MyTickets));
            Bind(page.Find("gojoin"), () => ShowPSPanel("Empty_Activity_PaySearchPay"));
            Bind(page.Find("namelist"), () => ShowPSPanel("Empty_Activity_PS_NameList", Winners));
            BringToTop(Activities.TicketLottery);
        });
        // ShowPSPanel looks these panels up by name and does nothing if one is missing, so they
        // have to be prepared before the buttons are used.
        OpenPanel("Empty_Activity_MyNumber", "bg/close");
        OpenPanel("Empty_Activity_PS_NameList", "bg/close");
        Bind(OpenPanel("Empty_Activity_PaySearchPay", "Close").Find("Pay"), PSGoPay);
        // The pool is padded to eleven digits: 12345 becomes 00000012345.
        Write(PS, "jc_number", $"{result.tagRechargeStorage!.i64Storage:D11}");
        StartCountdown(result.tagRechargeStorage.i64UpdateTimes, PS.Find("time"));
        InitPaySearchAward(result.tagRechargeAwardInfo!, PS);
    }

    public static void InitPaySearchAward(tagRechargeAwardInfo awards, SceneObject PS)
    {
        for (var i = 0; i < awards.szRankName.Length; i++)
        {
            // Rows are named from 1, the arrays start at 0. Column 0 holds the main prize and
            // column 1 the extra one.
            var (row, main, extra) = (PS.Find($"Scroll View/Viewport/Content/tt{i + 1}")!, awards.GoodsInfo[i, 0], awards.GoodsInfo[i, 1]);
            Write(row, "Text_tdj", $"{awards.szRankName[i]}:{awards.wRanCount[i]}名");
            // With bStorage set, the count is a percentage of the pool, so 20 reads "奖池20%"
            // instead of an amount.
            ShowGoods(row.Find("Image_jb"), row.Find("Text_jc"), main.dwPropertyID,
                awards.bStorage[i] ? $"奖池{main.lPropertyCount}%" : Amount(main.lPropertyCount));
            ShowGoods(row.Find("Image_dd"), row.Find("Text_dd"), extra.dwPropertyID, $"{NameOf(extra.dwPropertyID)}{extra.lPropertyCount}");
        }
    }

    public void PSGoPay() => Buy(100, 17, Sale.Gift);

    public void RefreshMyNumber(tagUserLotteryNumber[] Data)
    {
        // An answer that arrives after the panel was closed is dropped, since opening it again
        // requests a new list.
        if (Object.Find("Empty_Activity_MyNumber") is not { Active: true } panel) return;
        panel.Find("bg/Tip")!.Active = Data.Length == 0;
        FillRows(panel.Find("bg/ScrollView/Viewport/Content"), "Empty_Activity_PS_Item", Data, (row, ticket) =>
        {
            var won = ticket.cbStatus == 1;
            Write(row, "qishu", ticket.szPeriods);
            Write(row, "statue", ticket.cbStatus switch { 0 => "等待开奖", 1 => "中奖啦", _ => "未中奖" });
            Write(row, "number", ticket.szFindNumber);
            // Status 0 waits for the draw and shows both prizes with the unknown picture and no
            // text, 1 shows what was won, and any other status hides both.
            row.Find("pro1")!.Active = row.Find("pro2")!.Active = ticket.cbStatus <= 1;
            ShowGoods(row.Find("pro1/pro"), row.Find("pro1/Text"), won ? 1 : Unknown, won ? $"{ticket.lAwardScore}" : "");
            ShowGoods(row.Find("pro2/pro"), row.Find("pro2/Text"), won ? ticket.wAwardProID : Unknown,
                won ? $"{NameOf(ticket.wAwardProID)}x{ticket.wProCount}" : "");
        });
    }

    public void ReceivePSDataListEnd(tagRechargeWinning[] RechargeWinning, string szRecordDate)
    {
        if (Object.Find("Empty_Activity_PS_NameList") is not { } panel) return;
        panel.Find("bg/Tip")!.Active = RechargeWinning.Length == 0;
        Write(panel, "bg/date", RechargeWinning.Length == 0 ? "" : $"（{szRecordDate}期）");
        FillRows(panel.Find("bg/ScrollView/Viewport/Content"), "Empty_Activity_PS_Item2", RechargeWinning, (row, winner) =>
        {
            // Rank 1 is the first entry. Ranks outside 1 to 4 find no entry and get the
            // consolation title.
            Write(row, "levle", Ranks.ElementAtOrDefault(winner.wRankID - 1) ?? "入围奖");
            if (row.Find("Image_PlayerHeadBorder") is { } border) ResourceFactory.LoadVipBorder(winner.wMemberOrder, border, 60, 60);
            Write(row, "Text_PlayerName", TextLayout.Escape(winner.szNickName));
            Write(row, "Text_PlayerCount", $"寻宝<color=red>{winner.wFindCount}</color>次");
            Write(row, "Text_PlayerVip", $"{winner.wMemberOrder}");
            Write(row, "number", winner.szFindNumber);
            Write(row, "pro1/Text", $"{winner.lAwardScore}");
            ShowGoods(row.Find("pro2/pro"), row.Find("pro2/Text"), winner.wAwardProID, $"{NameOf(winner.wAwardProID)}{winner.wProCount}");
        });
    }

    /// <param name="list">The list to request from the server, or null for none.</param>
    private void ShowPSPanel(string panel, byte? list = null)
    {
        if (Object.Find(panel) is not { } shown) return;
        // The panel has to be open before the request, because RefreshMyNumber ignores answers for
        // an inactive one.
        shown.Open(true);
        if (list is not { } kind) return;
        // Only the answer tells whether the list is empty.
        shown.Find("bg/Tip")!.Active = false;
        Ask<CMD_GP_LotteryTickResult>(new CMD_GP_LotteryTick { cbTypeID = kind }, ReceivePaySearchData);
    }
}
