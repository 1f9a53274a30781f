using Protocol;

namespace Server;

/// <summary>A computer player in a free chair. It shoots in bursts, uses a skill now and then, and leaves when a player wants the chair.</summary>
public sealed class Robot(Rival who, DateOnly today, Random random)
{
    public uint UserID => who.UserID;
    public string NickName => who.Name;
    public ushort VIP => (ushort)who.VIP;
    public int Diamonds { get; set; } = random.Next(20, 900);
    public long RedPackets { get; set; } = who.Has(Riches.RedPackets, today);
    public long Gold { get; set; } = who.Has(Riches.Gold, today);

    /// <summary>The bit of the robot's special cannon; 0 for none.</summary>
    public long Cannon { get; } = random.Next(6) == 0 ? 1L << random.Next(Equipment.CannonKinds) : 0;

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
}
