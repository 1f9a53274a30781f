using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>
/// Players feed six of eight fish (chat, main command 8). When the time is up, one fish is drawn, and players who fed it get back several
/// times as much. No fish are drawn while nobody is there.
/// </summary>
internal sealed class Aquarium(PracticeServer server)
{
    private const int Fishes = 8, Bait = 36, FeedSeconds = 60, RunSeconds = 5, ShowSeconds = 8, GoldPerFeed = 1_000_000, PoolPercent = 20, PoolFish = 0,
        MostFeeds = 1_000;

    /// <summary>Multiple of its food that each fish pays. The first one pays a part of the pool instead, and the last one nothing.</summary>
    public static readonly int[] Multiples = [0, 3, 4, 6, 8, 12, 15, 0];

    /// <summary>Weights of the fish in the draw. All fish that can be fed pay back the same on average.</summary>
    public static readonly int[] Chances = [30, 306, 229, 153, 115, 76, 61, 30];

    private static readonly string[] Names = ["金龙鱼", "锦鲤", "神仙鱼", "海龟", "剑鱼", "灯笼鱼", "虎鲸", "鳄鱼"];

    /// <summary>The number of the fish at each place. Bets are counted by these numbers.</summary>
    private readonly int[] _numbers = [.. server.Has(Habits.Reversed) ? Enumerable.Range(1, Fishes).Reverse() : Enumerable.Range(1, Fishes)];

    private readonly Random _random = server.World.Luck();
    private readonly HashSet<Player> _inside = [];
    private readonly Dictionary<Player, Feeding> _feedings = [];
    private int[] _others = new int[Fishes];
    private long _pool = 36_000_000;

    /// <summary>When a part of the pool was last won. Until then, the time of the server's start.</summary>
    private DateTime _shared = server.Now;
    private string _cycle = "";
    private DateTime _ends;
    private bool _draws;

    private double Left => Math.Max(0, (_ends - server.Now).TotalSeconds);

    public void Register(Handlers handlers)
    {
        handlers.On(8, 1, player =>
        {
            if (_inside.Add(player) && _cycle == "") Begin();
            return StateFor(player);
        });
        handlers.On<CMD_GP_AqueriumBet>(Feed);
        handlers.On(8, 3, player =>
        {
            _inside.Remove(player);
            return null;
        });
    }

    private static long WorthOf(int goods) => goods switch { Goods.Gold.ID => GoldPerFeed, Bait => ActivityCentre.Token, _ => Item.OfGoods(goods)!.Gold };

    private static int WeightOf(int goods) => goods switch { 7 => 5, 8 => 10, _ => 1 };

    private tagAquariumConfig StateFor(Player player) => new()
    {
        bSuccess = true,
        szCycleInfo = _cycle,
        i64LutteryDrawTime = _draws ? 0 : (long)Math.Ceiling(Left),
        cbStatus = _draws ? (byte)2 : (byte)1,
        dwOpenEndTicket = (uint)(Left * 1_000) + 200,
        i64Storage = _pool,
        szLastUpdateTime = $"{_shared:MM-dd HH:mm}",
        nFishID = _numbers,
        szFishName = Names,
        bStorage = [.. Enumerable.Range(0, Fishes).Select(fish => fish == PoolFish ? (byte)1 : (byte)0)],
        nFishMul = Multiples,
        PropertyGift = ActivityCentre.BaitPacks,
        wAllBet = All(),
        wMeBet = Own(player),
    };

    private int[] Own(Player player) => _feedings.TryGetValue(player, out var feeding) ? [.. feeding.Weight] : new int[Fishes];

    private int[] All() =>
        [.. Enumerable.Range(0, Fishes)
            .Select(fish => _others[fish] + _feedings.Values.Sum(feeding => feeding.Weight[fish]))];

    private CMD_CS_S_AqueriumBetResult Feed(Player player, CMD_GP_AqueriumBet bet)
    {
        var refusal = Take(player, bet);
        return new()
        {
            bSuccessed = refusal == "", szNotifyContent = refusal, i64Score = player.Gold, i64Storage = _pool, wAllBet = All(), wMeBet = Own(player),
        };
    }

    private string Take(Player player, CMD_GP_AqueriumBet bet)
    {
        if (_draws || bet.szCycleInfo != _cycle) return "本期喂养已结束！";
        var feeds = new List<(int Fish, int Goods, int Count)>();
        for (var fish = 0; fish < Fishes; fish++)
        {
            var row = _numbers[fish] - 1;
            for (var column = 0; column < bet.wUserGoodsID.GetLength(1); column++)
                if (bet.wUserGoodsCount[row, column] > 0) feeds.Add((fish, bet.wUserGoodsID[row, column], bet.wUserGoodsCount[row, column]));
        }
        if (feeds.Count == 0
            || feeds.Any(feed => Multiples[feed.Fish] == 0 || feed.Goods is not (Goods.Gold.ID or Bait or 4 or 7 or 8) || feed.Count > MostFeeds))
            return "喂养数量或鱼饵不正确，请重新选择！";
        var costs = feeds.GroupBy(feed => feed.Goods, feed => feed.Count).Select(one => (Goods: one.Key, Count: one.Sum())).ToArray();
        if (costs.Any(cost => cost.Goods == Goods.Gold.ID
            ? player.Gold < (long)cost.Count * GoldPerFeed
            : player.Bag.GetValueOrDefault(Item.OfGoods(cost.Goods)!.ID) < cost.Count))
            return "您的道具不足！";
        if (!_feedings.TryGetValue(player, out var feeding)) feeding = _feedings[player] = new();
        foreach (var (goods, count) in costs)
        {
            var spent = goods == Goods.Gold.ID ? (long)count * GoldPerFeed : count;
            if (goods == Goods.Gold.ID) player.Gold -= spent;
            else HallService.Spend(player, Item.OfGoods(goods)!.ID, count);
            player.Owe(goods, spent);
            feeding.Given.Add((goods, spent));
            _pool += WorthOf(goods) * count * 2 / 100;
        }
        foreach (var (fish, goods, count) in feeds)
        {
            feeding.Worth[fish] += WorthOf(goods) * count;
            feeding.Weight[fish] += WeightOf(goods) * count;
        }
        return "";
    }

    private void Begin()
    {
        _cycle = $"{server.Now:yyMMddHHmmss}";
        (_draws, _ends) = (false, server.Now.AddSeconds(FeedSeconds));
        _others = [.. Multiples.Select(multiple => multiple == 0 ? 0 : _random.Next(20, 400) / multiple)];
        server.After(FeedSeconds, Draw);
    }

    private void Draw()
    {
        (_draws, _ends) = (true, server.Now.AddSeconds(ShowSeconds));
        var fish = Prize.Draw(_random, Chances);
        var share = fish == PoolFish ? _pool * PoolPercent / 100 : 0;
        _pool -= share;
        if (fish == PoolFish) _shared = server.Now;
        var all = (_others.Sum() * (long)ActivityCentre.Token) + _feedings.Values.Sum(feeding => feeding.Worth.Sum());
        foreach (var player in _inside.Union(_feedings.Keys).ToArray())
        {
            var feeding = _feedings.GetValueOrDefault(player);
            var won = feeding == null ? 0 : fish == PoolFish ? (long)((Int128)share * feeding.Worth.Sum() / all) : feeding.Worth[fish] * Multiples[fish];
            if (server.LineTo(player) == null) _inside.Remove(player);
            if (_inside.Contains(player))
            {
                player.Gold += won;
                server.LineTo(player)?.Send(new CMD_CS_S_OpenAqueriumResult { wTimes = RunSeconds, wOpenIndex = (ushort)(fish + 1), i64AwardScore = won });
            }
            else if (won > 0)
            {
                server.Chat.Send(player, new()
                {
                    Title = "水族馆开奖",
                    Text = fish == PoolFish ? $"灯光停在{Names[fish]}上，您瓜分到了奖池，请领取奖励！" : $"您喂养的{Names[fish]}中奖了，请领取奖励！",
                    Gifts = [new(Goods.Gold.ID, won)],
                });
            }
            else if (feeding != null)
            {
                server.Chat.Send(player, new() { Title = "水族馆开奖", Text = $"灯光停在{Names[fish]}上，很遗憾，您这次没有中奖。祝您下次好运！" });
            }
        }
        foreach (var (player, feeding) in _feedings)
            foreach (var (goods, count) in feeding.Given) player.Owe(goods, -count);
        server.After(ShowSeconds, () =>
        {
            // Until now, players who come back see what they have given.
            _feedings.Clear();
            if (_inside.Count > 0) Begin();
            else (_cycle, _draws) = ("", false);
        });
    }

    /// <summary>The food that a player has given each fish, by its value in gold and by the weight that clients show.</summary>
    private sealed class Feeding
    {
        public long[] Worth { get; } = new long[Fishes];

        public int[] Weight { get; } = new int[Fishes];

        /// <summary>Goods that the player has spent on the food.</summary>
        public List<(int Goods, long Count)> Given { get; } = [];
    }
}
