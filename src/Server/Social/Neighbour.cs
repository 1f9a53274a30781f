/*
 * Describes simulated players and gives them ordinary accounts and guilds. MoveIn first makes sure
 * that each entry of All has an account and only then founds the guilds, because founding one
 * looks up the leader and the members. A second run leaves existing accounts and guilds in place
 * and renews LastSeen. AnswerTo chooses a chat reply from the neighbour's own word list, then from
 * Manners, then at random from Talk.
 */
namespace Server;

/// <summary>A simulated player who makes friends, answers in chats and may lead a guild.</summary>
/// <param name="Away">Hours since the neighbour was last online; 0 means always online.</param>
/// <param name="Answers">Answers to lines that contain one of the words.</param>
/// <param name="Talk">Answers to all other lines.</param>
public sealed record Neighbour(uint ID, string Name, long Paid, ushort Face, byte Gender, int Away, (string Words, string Answer)[] Answers, string[] Talk)
{
    /// <summary>Ids up to this one are reserved for neighbours.</summary>
    public const uint LastID = 100_000;

    public const uint Hai = 1001;
    public const uint Coral = 1002;
    public const uint Captain = 1003;
    public const uint Shark = 1007;

    /// <summary>Answers to common words, which all neighbours give.</summary>
    private static readonly (string Words, string Answer)[] Manners =
    [
        ("你好 您好 嗨 hi hello 在吗", "你好呀！今天海面不错"),
        ("再见 拜拜 下了 晚安", "下次一起出海！"),
        ("谢 多谢", "小事一桩，别客气！"),
        ("渔会 公会 工会", "点大厅右上角的箭头就能找到渔会"),
        ("金币 没钱 破产 穷", "每天签到和任务都有金币的"),
    ];

    public static readonly Neighbour[] All =
    [
        new(Hai, "阿海", 800, 5, 1, 0, [("大鱼 boss BOSS", "大鱼要等它转身再打"), ("鱼雷", "鱼雷留给金鲨！")],
            ["刚捕到一条灯笼鱼！", "我在经典捕鱼，来吗？", "听说今晚有鱼潮", "你用的什么炮台？"]),
        new(Coral, "珊瑚姐姐", 3_500, 2, 0, 0, [("好看 漂亮 翅膀", "我的翅膀是攒碎片换的"), ("难 不会", "慢慢来，姐姐教你")],
            ["喝口茶，慢慢捕", "我们渔会今天又添新人啦", "送你一朵小珊瑚", "别急，鱼会回来的"]),
        new(Captain, "老船长", 12_000, 1, 1, 0, [("故事 年轻", "那年我追一条蓝鲸追了三天"), ("信 礼物", "信箱里看看，有惊喜")],
            ["风向变了，收网吧", "海上最要紧的是耐心", "我的船比你岁数大", "明早五点，码头见"]),
        new(1004, "小虾米", 10, 4, 0, 0, [("怎么 教", "我也是新手哈哈哈"), ("鲨", "啊！鲨鱼在哪里？")],
            ["哇真的吗！", "我又把金币打光了", "能带带我吗？", "哈哈哈哈"]),
        new(1005, "深海老王", 600, 3, 1, 0, [("笑话 无聊", "鱼最怕什么？怕上网"), ("老王", "叫我老王就行，鱼都认识我")],
            ["鱼生如戏，全靠演技", "我这网是祖传的", "不说了，鱼咬钩了"]),
        new(1006, "月下渔歌", 1_200, 2, 0, 5, [], ["江枫渔火对愁眠", "今夜月色很好"]),
        new(Shark, "大白鲨阿强", 6_000, 3, 1, 0, [("排名 第一 比赛", "第一名只能是我！"), ("输", "再来一局！")],
            ["今天捕了三条金鲨", "来比一场？", "我们鲨鱼帮不收懒人"]),
        new(1008, "钓月亮", 60, 5, 1, 52, [], ["嘘，别吓跑鱼", "我在等一条月亮鱼"]),
    ];

    public static Neighbour? Find(uint id) => Array.Find(All, neighbour => neighbour.ID == id);

    /// <summary>Creates the accounts and guilds of neighbours that don't exist yet.</summary>
    public static void MoveIn(Accounts accounts)
    {
        var now = accounts.World.UnixSeconds;
        foreach (var neighbour in All)
        {
            if (accounts.Find(neighbour.ID) is not { } player)
            {
                // The empty Letters replaces the welcome letters with which a Player otherwise
                // starts.
                player = new Player
                {
                    UserID = neighbour.ID, Account = $"~{neighbour.ID}", NickName = neighbour.Name,
                    Face = neighbour.Face, Gender = neighbour.Gender, Paid = neighbour.Paid, Letters = [],
                };
                accounts.Add(player);
            }
            // Set for existing accounts too. Away counts hours, so 5 gives a time 18,000 seconds
            // ago and 0 gives the present.
            player.LastSeen = now - (neighbour.Away * 3600);
        }
        // The ids at the end are the members besides the leader. At least one is needed, because
        // the first of them gives the torpedoes for the bag.
        Found(Coral, "珊瑚海渔会", "欢迎新船长！每晚八点一起捕鱼，不懂就问。", 0, false, 0, 1004, 1006);
        Found(Captain, "老船长的码头", "守时，守信，守着大海。", 3, true, 2, 1005);
        Found(Shark, "鲨鱼帮", "只收最勇敢的捕鱼人！", 4, true, 6, 1008);

        void Found(uint leader, string name, string note, ushort emblem, bool audit, byte vip, params uint[] others)
        {
            var player = accounts.Find(leader)!;
            // A leader's existing guild stays as it is, with the members and deposits it has by
            // now.
            if (player.Guild != null) return;
            player.Guild = new Guild { ID = leader, Name = name, Note = note, Emblem = emblem, Audit = audit, LowestVip = vip, Members = [leader, .. others] };
            // Dated two hours before the giver was last seen, so it relies on the loop above
            // having set LastSeen. For 1008, who is 52 hours away, that is 54 hours ago.
            player.Guild.Deposits.Add(new Deposit { ID = 1, Giver = others[0], Item = 100, Count = 3, Given = accounts.Find(others[0])!.LastSeen - 7200 });
            // Membership is kept on both sides: the guild lists the user ids, and each member's
            // GuildID holds the leader's id, which is also the guild's id.
            foreach (var member in player.Guild.Members) accounts.Find(member)!.GuildID = leader;
        }
    }

    public string AnswerTo(string line, Random random)
    {
        // The first entry with a matching word wins, so a neighbour's own answers go before
        // Manners. Words are parted by exactly one space; a double space would make a part that
        // matches every line.
        foreach (var (words, answer) in Answers.Concat(Manners))
            if (words.Split(' ').Any(word => line.Contains(word, StringComparison.OrdinalIgnoreCase))) return answer;
        // Talk needs at least one line, or else the index 0 is out of range.
        return Talk[random.Next(Talk.Length)];
    }
}
