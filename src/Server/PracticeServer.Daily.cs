using Protocol;

namespace Server;

// The calendar of the practice world, and what comes by itself as the hours pass.
public sealed partial class PracticeServer
{
    private readonly Quiz _quiz;

    internal Rankings Rankings { get; }

    internal News News { get; }

    internal World World { get; }

    internal DateTime Now => World.Now;

    internal DateOnly Today => World.Today;

    /// <summary>A new day begins for a player. What he has won in the contests that ended comes by letter.</summary>
    internal void TurnPage(Player player)
    {
        var (diary, last) = (player.Diary, player.Diary.Day);
        diary.Turn(Today);
        if (last == default || last == Today) return;
        if (Diary.Start(Span.Week, last) != Diary.Start(Span.Week, Today)) RewardGlory(player, Span.Week, "上周");
        if (Diary.Start(Span.Month, last) != Diary.Start(Span.Month, Today)) RewardGlory(player, Span.Month, "上赛季");
        foreach (var (span, name) in Contest.Periods.Where(period => Diary.Start(period.Span, last) != Diary.Start(period.Span, Today)))
            foreach (var contest in Contest.All.Where(contest => contest.Top != Contest.Riches && diary.CountBefore(contest.Deed, span) > 0))
                Reward(player, contest, span, name);
    }

    private void Reward(Player player, Contest contest, Span span, string name)
    {
        var isTycoon = contest.Top == Contest.Tycoons;
        var place = Rankings.PlaceOf(Rankings.Of(contest.Deed, span, before: true), player);
        if (place is 0 or > Contest.Places || (isTycoon && span != Span.Day)) return;
        var gold = isTycoon ? Contest.TycoonPrize(place) : Contest.Prize(span, place);
        Congratulate(player, contest.Name, name, place, new(Goods.Gold.ID, (int)gold), isTycoon ? Contest.TycoonWear(place) : null,
            isTycoon ? 0 : Contest.Card(span, place));
    }

    private void RewardGlory(Player player, Span span, string name)
    {
        var place = Rankings.PlaceOf(Rankings.Of(Deed.Glory, span, before: true), player);
        if (place is 0 or > Contest.Places) return;
        var (goods, count, runes) = Glory.Prize(span, place);
        Congratulate(player, "荣誉排行", name, place, new(goods, count), runes > 0 ? new(GloryRune.Type, 1L << GloryRune.Star, Fragments: true, runes) : null);
    }

    /// <summary>What can be worn comes in a letter of its own.</summary>
    /// <param name="yuan">Of a card that is given in place of the gift.</param>
    private void Congratulate(Player player, string ranking, string period, int place, Gift gift, GiftEquipment? wear, int yuan = 0)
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

    /// <summary>Counts the time of everybody who is here, and asks them something now and then.</summary>
    private void WatchPlayers(int seconds)
    {
        foreach (var player in Lines.Select(line => line.Player!))
        {
            TurnPage(player);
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

    /// <summary>Of all that he has ever paid. A new noble is talked about.</summary>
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
