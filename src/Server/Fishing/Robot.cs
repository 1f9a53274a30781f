using Protocol;

namespace Server;

/// <summary>A computer player in a free chair. It shoots in bursts, uses a skill now and then, and leaves when a player wants the chair.</summary>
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

    /// <summary>The bit of the robot's special cannon; 0 for none.</summary>
    public long Cannon { get; private init; }

    /// <summary>Gold won since the robot sat down.</summary>
    public long Round { get; set; }
    public int Multiple { get; set; }
    public int LastBullet { get; set; }

    /// <summary>Table time of the next shot. <see cref="Burst"/> more shots follow before a pause.</summary>
    public double NextShot { get; set; }
    public int Burst { get; set; }

    /// <summary>Table time at which the robot uses an item again.</summary>
    public double NextUse { get; set; }

    /// <summary>Id of the fish that the current burst is aimed at; 0 until there is one.</summary>
    public int Target { get; set; }

    /// <summary>Whether the bullets follow the target.</summary>
    public bool Locks { get; set; }

    /// <summary>Where the current burst goes if the server doesn't know any fish.</summary>
    public FPoint? Spot { get; set; }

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
