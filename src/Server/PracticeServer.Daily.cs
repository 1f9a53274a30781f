using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Server;

// The calendar of the practice server, and what happens regularly.
public sealed partial class PracticeServer
{
    private readonly Quiz _quiz;

    /// <summary>The day that all diaries are counting.</summary>
    private DateOnly _day;

    /// <summary>Raised for each player on a new day, while the diary still has the counts of the old one.</summary>
    internal event Action<Player>? DayEnds;

    internal Rankings Rankings { get; }

    internal News News { get; }

    internal World World { get; }

    internal DateTime Now => World.Now;

    internal DateOnly Today => World.Today;

    /// <summary>
    /// On a new day, settles the rankings that have ended and starts a new day in all diaries, also for players who are offline. If the
    /// server wasn't running at midnight, this happens at its next start.
    /// </summary>
    internal void TurnPages()
    {
        if (Today == _day) return;
        _day = Today;
        var players = Accounts.All();
        var week = Diary.Start(Span.Week, Today);
        foreach (var (span, _) in Contest.Periods)
        {
            foreach (var ended in players.GroupBy(player => Diary.Start(span, player.Diary.Day)).Where(period => period.Key < Diary.Start(span, Today)).ToList())
                Settle(span, ended.Key, [.. ended]);
        }
        foreach (var player in players)
        {
            if (player.Diary.Day < Today) DayEnds?.Invoke(player);
            if (player.Diary.Day < week) ClearFlowers(player);
            player.Diary.Turn(Today);
        }
    }

    /// <summary>Sends the prizes of all rankings of a day, week or month.</summary>
    /// <param name="players">The players whose diaries still have the counts of that period.</param>
    private void Settle(Span span, DateOnly start, Player[] players)
    {
        // Only the latest period has a name such as "yesterday"; older ones are named by their date.
        var period = Diary.Next(span, start) == Diary.Start(span, Today) ? Array.Find(Contest.Periods, one => one.Span == span).Last
            : span switch { Span.Day => $"{start:M月d日}", Span.Week => $"{start:M月d日}起一周", _ => $"{start:yyyy年M月}" };
        foreach (var contest in Contest.All.Where(contest => contest.Top is not (Contest.Riches or Contest.Tycoons)))
        {
            Reward(contest.Deed, Contest.Places, (player, place) => Congratulate(player, contest.Name, period, place,
                new(Goods.Gold.ID, (int)Contest.Prize(span, place)), yuan: Contest.Card(span, place)));
        }
        if (span == Span.Week)
        {
            foreach (var (_, ranking, deed) in Collection.Ranked)
                Reward(deed, Collection.Places, (player, place) => Congratulate(player, ranking, period, place, Collection.Prize(place)));
        }
        if (span == Span.Day)
        {
            Reward(Deed.Payments, Contest.TycoonPlaces, (player, place) => Congratulate(player, "土豪排行", period, place,
                new(Goods.Gold.ID, (int)Contest.TycoonPrize(place)), Contest.TycoonWear(place)), Contest.TycoonThreshold);
        }
        else Reward(Deed.Glory, Contest.Places, (player, place) =>
        {
            var (goods, count, runes) = Glory.Prize(span, place);
            Congratulate(player, "荣誉排行", period.Replace("上月", "上赛季"), place, new(goods, count),
                runes > 0 ? new(GloryRune.Type, 1L << GloryRune.Star, Fragments: true, runes) : null);
        });

        void Reward(Deed deed, int places, Action<Player, int> reward, long least = 1)
        {
            if (!players.Any(player => player.Diary.Count(deed, span) >= least)) return;
            foreach (var (i, one) in Rankings.AtTheEnd(deed, span, start, players).TakeWhile(one => one.Score >= least).Take(places).Index())
                if (Array.Find(players, player => player.UserID == one.UserID) is { } player) reward(player, i + 1);
        }
    }

    /// <summary>Flower cards are lost at the end of a week. Players at a table see them disappear.</summary>
    private static void ClearFlowers(Player player)
    {
        var held = player.Collection.Suits;
        player.Collection.Suits = new int[held.Length];
        if (player.Seat is { Table.Game: FishingTable } seat) seat.Send(new CMD_S_FlowerChange { wChairID = seat.Chair, bChange = true, nUseCount = held });
    }

    /// <summary>Sends a prize by letter. Equipment comes in a letter of its own.</summary>
    /// <param name="yuan">Value of the gift card that replaces the gift; 0 for none.</param>
    private void Congratulate(Player player, string ranking, string period, int place, Gift gift, GiftEquipment? wear = null, int yuan = 0)
    {
        Chat.Send(player, LetterWith(yuan > 0 ? [] : [gift], null));
        if (wear != null) Chat.Send(player, LetterWith([], wear));

        Letter LetterWith(List<Gift> gifts, GiftEquipment? equipment) => new()
        {
            Title = $"{ranking}{period}第{place}名",
            Text = $"恭喜您在{ranking}中获得{period}第{place}名！" + (yuan > 0 ? $"奖品是{yuan}元京东卡。\n{HallService.TextOf(World.Random)}" : "奖励请在附件中领取。"),
            Gifts = gifts,
            Equipment = equipment,
        };
    }

    /// <summary>Counts the online time of all players, and now and then asks them a question or announces a win.</summary>
    private void WatchPlayers(int seconds)
    {
        TurnPages();
        foreach (var player in Lines.Select(line => line.Player!))
        {
            player.Diary.Seen = Now;
            player.Diary.Note(Deed.Time, seconds);
        }
        if (_quiz.IsDue) AskQuiz();
        News.BreakSilence();
    }

    internal void Broadcast(Record news)
    {
        foreach (var line in Lines) line.Send(news);
    }

    /// <summary>Sets what the player has paid so far, and announces a new noble level.</summary>
    internal void CountPayment(Player player, long total)
    {
        var before = VipLevel.Of(player);
        player.Paid = total;
        if (VipLevel.Of(player) is var level && level > before)
            News.Tell(new() { cbMessageType = News.NewNoble, wMemberOrder = (ushort)level, szNickName = player.NickName });
    }

    private string AskQuiz(string subject = "")
    {
        var question = _quiz.Ask();
        if (subject != "") question.szSubject = subject;
        Broadcast(question);
        return question.szSubject;
    }

    private string PassDays(int days)
    {
        World.PassDays(days);
        WatchPlayers(0);
        return $"{Today}";
    }
}
