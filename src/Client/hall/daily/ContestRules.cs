/*
 * Holds the title and the rule text of each ranking, keyed by the ranking's ID. Default texts are
 * in place after construction, and the setters overwrite whole entries when names, top-payer terms
 * or the entry price arrive from the server. The dialog reads the result through TitleOf and
 * TextOf, so a text already on screen stays until it is read again.
 */
using Client.Boot;
using Client.Framework;

namespace Client.Hall;

/// <summary>Names and rules of the contests. The server's values replace some of them.</summary>
internal sealed class ContestRules
{
    public const int Tycoons = 1;
    public const int Match = 4;

    /// <summary>
    /// These sentences carry their own numbers, so each fits only at its own position from 1 to 4.
    /// PaidLater has none, because it is rule 5 for ranking 3 and rule 4 for the match.
    /// </summary>
    private const string Enter = "1.直接进入渔场就能参赛，无需报名，排行榜会按照捕鱼积分进行排名。";
    private const string Count = "2.在任意渔场内获得金币会统计为积分（包括用弹头）。";
    private const string Reward = "3.进入排行榜可获得奖励。越靠前奖励越丰富。";
    private const string Paid = "4.每日比赛的奖励会在第二天0点发放，每周比赛的奖励会在第二周周一0点发放，每月比赛的奖励会在第二个月第一天0点发放。";
    private const string PaidLater = "每日比赛的奖励会在第二天00:05点发放，每周比赛的奖励会在第二周周一00:05点发放，每月比赛的奖励会在第二个月第一天00:05点发放。";

    private readonly Dictionary<int, string> dicInstructionsTag = new()
    {
        [1] = "土豪排行说明", [2] = "捕鱼大赛说明", [3] = "欢乐炸炸乐说明", [4] = "比赛场积分说明", [5] = "超级鱼赛积分说明", [6] = "大闹龙宫场积分说明", [7] = "地鼠积分说明",
    };

    /// <summary>
    /// Entries 1 and 4 are missing here because the constructor adds them, under the same keys that
    /// the setters replace.
    /// </summary>
    private readonly Dictionary<int, string> dic_GameTypeRule = new()
    {
        [2] = Spaced(Enter, Count, Reward, Paid, Service(5)),
        [3] = Lines(
            "1.任何渔场使用导弹都可得到积分，无需报名，排行榜会按照导弹积分进行排名。", "2.在任意渔场内使用导弹会统计为积分。",
            "3.1x青铜导弹:10积分,1x白银导弹:15积分,1x黄金导弹:25积分,1x紫金导弹:50积分,1x核导弹:100积分。", "4.进入排行榜可获得奖励。越靠前奖励越丰富。", "5." + PaidLater, Service(6)),
        [5] = Spaced("1.所有比赛直接进入渔场就能参赛，无需报名，排行榜会按照打中超级鱼积分进行排名。", "2.在任意渔场内打中超级鱼会统计积分。", Reward, Paid, Service(5)),
        [6] = Spaced("1.进入大闹龙宫就能参赛，无需报名，排行榜会按照打死妖怪积分进行排名。", "2.在大闹龙宫场内获得金币会统计为积分。", Reward, Paid, Service(5)),
        [7] = Spaced("1.进入打地鼠场就能参赛，无需报名，排行榜会按照打死地鼠积分进行排名。", "2.在打地鼠场内获得金币会统计为积分。", Reward, Paid, Service(5)),
        [8] = "1.排行榜会按照携带金币和小金库金币总量进行排名。",
        [9] = Spaced("1.所有比赛直接进入渔场就能参赛，无需报名，排行榜会按照捕鱼积分进行排名。", Count, Reward, Paid, Service(5)),
    };

    public ContestRules()
    {
        SetMatch("200万");
        dic_GameTypeRule[Tycoons] = Spaced(Enter, Count, Reward, Paid, Service(5));
    }

    /// <summary>Title of the rules, or an empty text for an unknown ranking.</summary>
    public string TitleOf(int top) => dicInstructionsTag.GetValueOrDefault(top, "");

    public string TextOf(int top) => dic_GameTypeRule.GetValueOrDefault(top, "");

    /// <summary>
    /// Replaces a title, or adds one for an ID that has none yet, such as 8.
    /// </summary>
    public void SetName(int top, string name) => dicInstructionsTag[top] = $"{name}说明";

    /// <summary>
    /// Drops the default text completely; two rules remain before the service line, hence its
    /// number 3.
    /// </summary>
    public void SetTycoons(int threshold, int count) => dic_GameTypeRule[Tycoons] = Lines(
        $"1.每日充值排行，且充值金额达到{threshold}，前{count}名上榜。", "2.土豪排行奖励会在第二天0点发放。", Service(3));

    /// <summary>
    /// Formats the price first, because SetMatch expects finished text like the default in the
    /// constructor.
    /// </summary>
    public void SetMatchPrice(long cost) => SetMatch(Util.NumberChageToWan(cost));

    private void SetMatch(string cost) => dic_GameTypeRule[Match] = Lines(
        "1.进入比赛场就能参赛，每日前三次免费参赛，VIP等级越高免费次数越多。", $"2.免费次数用完进入每次消耗{cost}金币。", "3.以每日每周每月历史最高一次分数为成绩。", "4." + PaidLater, Service(5));

    /// <summary>
    /// The number has to follow the last rule: 5 after four rules, 6 after the five of ranking 3.
    /// </summary>
    private static string Service(int number) => $"{number}.实物奖励请联系客服号QQ：{AppConst.ServerQQ}领取，金币或者道具则会发放到游戏邮件领取，请注意查收";

    private static string Spaced(params string[] lines) => string.Join("\n\n", lines);

    private static string Lines(params string[] lines) => string.Join("\n", lines);
}
