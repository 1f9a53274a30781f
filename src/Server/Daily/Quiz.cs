/*
 * Runs one quiz round at a time on the clock of the world. Once IsDue is true, Ask starts a round:
 * it picks the next question, mixes its choices and sets the deadline and the time of the next
 * round. Judge checks answers against that state until Ask replaces it.
 */
using Protocol;
using static Protocol.CMD_GC_USER;

namespace Server;

/// <summary>Asks all players the same question. The first answer of each player counts, if it comes in time.</summary>
internal sealed class Quiz(World world)
{
    private const int Seconds = 20;
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(15);

    /// <summary>The first choice is the right answer; players see the choices in random order.</summary>
    private static readonly (string Subject, string[] Choices)[] Questions =
    [
        ("世界上最大的鱼是哪一种？", ["鲸鲨", "蓝鲸", "大白鲨", "金枪鱼"]),
        ("海马由谁来孵育宝宝？", ["爸爸", "妈妈", "奶奶", "没有人"]),
        ("章鱼有几颗心脏？", ["三颗", "一颗", "两颗", "八颗"]),
        ("鲸鱼用什么呼吸？", ["肺", "鳃", "皮肤", "鱼鳔"]),
        ("下面哪一种不是鱼？", ["海豚", "海马", "鳗鱼", "鳐鱼"]),
        ("小丑鱼喜欢住在哪里？", ["海葵里", "沙子里", "贝壳里", "船舱里"]),
        ("珊瑚是什么？", ["动物", "植物", "石头", "盐"]),
        ("螃蟹有几条腿（含钳子）？", ["十条", "八条", "六条", "四条"]),
        ("哪种鱼遇到危险会胀成一个球？", ["河豚", "鲤鱼", "飞鱼", "比目鱼"]),
        ("海水为什么是咸的？", ["溶有盐分", "鱼的眼泪", "阳光晒的", "月亮引的"]),
        ("比目鱼长大以后，眼睛在哪里？", ["都在一侧", "一边一只", "在头顶", "没有眼睛"]),
        ("飞鱼跃出水面是为了什么？", ["躲避敌人", "看风景", "晒太阳", "吃飞虫"]),
    ];

    private readonly HashSet<Player> _answered = [];
    private readonly Random _random = world.Luck();
    /// <summary>
    /// Number of questions asked so far, which is also the index of the current one for clients,
    /// starting with 1.
    /// </summary>
    private int _question;
    /// <summary>
    /// Place of the right answer among the mixed choices, starting with 1.
    /// </summary>
    private int _right;
    private TimeSpan _ends;
    private TimeSpan _next = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Stays true until Ask is called, which moves the time on.
    /// </summary>
    public bool IsDue => world.Age > _next;

    public tagActivityAnswer Ask()
    {
        _answered.Clear();
        // After the twelfth question, the list starts again, while the index sent to clients goes
        // on to 13.
        var (subject, choices) = Questions[_question++ % Questions.Length];
        // Shuffling needs a copy: the shared list must keep the right answer in first place for
        // later rounds.
        var mixed = choices.ToArray();
        _random.Shuffle(mixed);
        _right = Array.IndexOf(mixed, choices[0]) + 1;
        // One second longer than clients are told, which leaves time for answers on their way.
        _ends = world.Age + TimeSpan.FromSeconds(Seconds + 1);
        _next = world.Age + Pause;
        return new() { wIndex = _question, szSubject = subject, szChoice = mixed, cbChoiceCount = (byte)mixed.Length, cbAnswerTime = Seconds };
    }

    /// <summary>Judges an answer. The first choice is 1.</summary>
    public CMD_GS_UserAnswerResult Judge(Player player, CMD_GC_UserAnswer answer)
    {
        if (answer.wAnswerIndex != _question || world.Age > _ends) return new() { lErrorCode = 1, szDescribeString = "答题时间已过！" };
        // Late answers were turned away above and aren't noted. A wrong one is noted here, so the
        // player can't try again.
        if (!_answered.Add(player)) return new() { lErrorCode = 2, szDescribeString = "您已经回答过这道题！" };
        if (answer.wUserIndex != _right) return new() { szDescribeString = "再接再厉，下次一定行！" };
        var result = new CMD_GS_UserAnswerResult { wGoodsCount = 1 };
        result.GoodsInfo[0] = Offer.Item(Goods.Gold.ID, 5_000);
        player.Gold += 5_000;
        return result;
    }
}
