namespace Server;

/// <summary>Keeps a free chair busy: shoots in bursts, changes its multiple and uses a skill now and then, and goes when a player wants the chair.</summary>
public sealed class Robot(uint userID, string nickName, ushort vip, long gold)
{
    public static readonly string[] Names =
    [
        "珊瑚守望者", "深海老王", "等风来", "蓝鲸船长", "一网打尽", "浪里白条", "小鱼儿", "海的女儿", "渔舟唱晚", "不捕不睡",
        "潮汐", "虾兵蟹将", "金枪小哥", "月下渔歌", "逐浪少年", "海星星", "钓月亮", "大白鲨阿强", "云端鹿", "鱼你同行",
    ];

    public uint UserID { get; } = userID;
    public string NickName { get; } = nickName;
    public ushort VIP { get; } = vip;
    public int Diamonds { get; set; }
    public int RedPackets { get; set; }
    public long Gold { get; set; } = gold;

    /// <summary>The bit of its special cannon, if it has one.</summary>
    public long Cannon { get; private init; }

    /// <summary>What it has won since it sat down.</summary>
    public long Round { get; set; }
    public int Multiple { get; set; }
    public int LastBullet { get; set; }

    /// <summary>The table's time of its next shot, and how many follow before it rests.</summary>
    public double NextShot { get; set; }
    public int Burst { get; set; }

    /// <summary>When it uses something again.</summary>
    public double NextUse { get; set; }

    /// <summary>The fish that this burst is for, if it is for one.</summary>
    public int Target { get; set; }

    public static Robot Create(Random random, int maxGun) => new(
        (uint)random.Next(900_000, 999_999),
        Names[random.Next(Names.Length)],
        (ushort)random.Next(1, 7),
        (long)(maxGun * (400 + (random.NextDouble() * 4000))))
    {
        Diamonds = random.Next(20, 900),
        RedPackets = random.Next(60),
        Cannon = random.Next(6) == 0 ? 1L << random.Next(Equipment.CannonKinds) : 0,
    };
}
