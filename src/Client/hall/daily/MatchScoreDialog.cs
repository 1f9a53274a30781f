using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Entrance of the match room: remaining entries of today, their price, and the player's results so far.</summary>
public sealed class MatchScoreDialog() : ServicePanel("Empty_MatchScore_BG")
{
    /// <summary>Number of noble levels in a line of the rules, so that no line is wrapped.</summary>
    private const int RuleColumns = 6;

    /// <summary>Terms of the match room. Null until the server has answered.</summary>
    private CMD_GP_OpenMatchResult? _match;

    /// <summary>Enters the match room, after this dialog and the connection to the hall have been closed.</summary>
    public void GameServerGetFinish()
    {
        if (Refusal(HallDataMgr.Instance.m_levelRoom.Values.Any(room => room.wServerLevel == (int)GameServerServerLevel.FishMatchScore), _match,
            Me.m_UserScore) is { } reason)
        {
            GlobalTip.Instance?.ShowErrorTip(reason);
            return;
        }
        if (!OnClickExit()) return;
        AppConst.Network.Hall.Disconnect();
        Tween.After(0.25, () => GameEnterManager.Instance?.EnterServer(GameServerServerLevel.FishMatchScore), realTime: false, owner: null);
    }

    /// <summary>Reason why the player can't enter the match room, or null.</summary>
    internal static string? Refusal(bool isOpen, CMD_GP_OpenMatchResult? match, long gold)
    {
        if (!isOpen) return "服务器未开启！";
        if (match is not { nRemaining: > 0 }) return "今日剩余次数为0，无法进入比赛！";
        return gold >= match.i64EnterCost || match.nFreeTimes > 0 ? null : $"携带的金币不足{Util.NumberChageToWan(match.i64EnterCost)}，无法进入比赛！";
    }

    protected override void OnFirstRun()
    {
        // The number of free entries depends on the noble level.
        Follow(() => Me.m_MemberOrder, () => AskForPage<CMD_GP_OpenMatchResult>(new CMD_GP_OpenMatch(), ReceiveMatchScoreFinish));
        var levels = HallDataMgr.Instance.m_memberParameter?.MemberParameter ?? [];
        Write("Text_MatchScore_Rule", "1、免费次数消耗完，可消耗一定的费用进入比赛。\n2、贵族等级越高每日可进入的次数越多。\n备注：免费次数\n"
            + string.Join('\n', levels.Select((level, i) => $"贵族{i}:{level.wMatchTimes}次").Chunk(RuleColumns).Select(row => string.Join(" ", row))));
    }

    private void ReceiveMatchScoreFinish(CMD_GP_OpenMatchResult match)
    {
        if (match.dwResultCode != 0)
        {
            GlobalTip.Instance?.ShowErrorTip(match.szDescribeString);
            return;
        }
        _match = match;
        Write("Text_DayTime", $"{match.nRemaining}次");
        Write("Text_FreeTime", $"{match.nFreeTimes}次");
        Write("Text_EnterValue", $"{Util.NumberChageToWan(match.i64EnterCost)}金币");
        ShowList("Day", match.wDayTop, match.i64DayScore);
        ShowList("Week", match.wWeekTop, match.i64WeekScore);
        ShowList("Month", match.wMonthTop, match.i64MonthScore);
    }

    private void ShowList(string period, ushort place, long best)
    {
        Write($"Text_{period}Rank", place == 0 ? "未上榜" : $"第{place}名");
        Write($"Text_{period}Max", Util.NumberChageToWan(best));
    }
}
