namespace Server;

// Special cannons and wings, which players own for good or for some days.
public sealed partial class Player
{
    private const int TrialDays = 7;

    /// <summary>Equipment that every newcomer can try for some days.</summary>
    private static readonly (byte Type, long Bit)[] Trial = [(Equipment.Cannon, 4), (Equipment.Cannon, 1), (Equipment.Cannon, 128), (Equipment.Wing, 1)];

    /// <summary>The cannons that the player owns, one bit each. <see cref="Cannon"/> is the one in use.</summary>
    public long Cannons { get; set; }
    public long Cannon { get; set; }
    public long Wings { get; set; }
    public long Wing { get; set; }

    /// <summary>
    /// When equipment that isn't owned for good runs out, by type and bit. What has run out stays here: if the clock was ahead, it comes back.
    /// </summary>
    public Dictionary<string, DateTime> Borrowed { get; set; } = [];

    internal bool Owns(byte type, long bit) => ((type == Equipment.Wing ? Wings : Cannons) & bit) != 0;

    /// <summary>Seconds until the equipment runs out; null if it is owned for good.</summary>
    internal uint? TimeLeft(byte type, long bit) =>
        Owns(type, bit) && Borrowed.TryGetValue(NameOf(type, bit), out var end) ? (uint)Math.Max(0, (end - World.Now).TotalSeconds) : null;

    /// <summary>Gives the player equipment for some days, on top of those that are left, or for good with 0 days.</summary>
    internal void Equip(byte type, long bit, double days = 0)
    {
        if (type is not (Equipment.Cannon or Equipment.Wing)) return;
        var name = NameOf(type, bit);
        if (days == 0) Borrowed.Remove(name);
        else if (!Owns(type, bit)) Borrowed[name] = World.Now.AddDays(days);
        else if (Borrowed.TryGetValue(name, out var end)) Borrowed[name] = end.AddDays(days);
        Own(type, bit);
    }

    /// <summary>Removes equipment that has run out. At a table, <see cref="ReturnWorn"/> does that.</summary>
    internal void ReturnEquipment()
    {
        if (Seat != null) return;
        foreach (var (type, bit) in RunOut) Return(type, bit);
        foreach (var (name, _) in Borrowed.Where(one => one.Value > World.Now)) Own(TypeOf(name), BitOf(name));
    }

    /// <summary>Removes equipment that has run out and is in use, and returns it so that others can be told.</summary>
    internal (byte Type, long Bit)[] ReturnWorn()
    {
        var worn = Array.FindAll(RunOut, one => one.Bit == (one.Type == Equipment.Cannon ? Cannon : Wing));
        foreach (var (type, bit) in worn) Return(type, bit);
        return worn;
    }

    private (byte Type, long Bit)[] RunOut =>
        [.. Borrowed.Where(one => one.Value <= World.Now).Select(one => (TypeOf(one.Key), BitOf(one.Key))).Where(one => Owns(one.Item1, one.Item2))];

    private void Own(byte type, long bit)
    {
        if (type == Equipment.Cannon) Cannons |= bit;
        else Wings |= bit;
    }

    private void Return(byte type, long bit)
    {
        if (type == Equipment.Cannon) (Cannons, Cannon) = (Cannons & ~bit, Cannon & ~bit);
        else (Wings, Wing) = (Wings & ~bit, Wing & ~bit);
    }

    private static string NameOf(byte type, long bit) => $"{type}/{bit}";

    private static byte TypeOf(string name) => (byte)(name[0] - '0');

    private static long BitOf(string name) => long.Parse(name[2..]);

    private void TakeEquipment(Player other)
    {
        other.ReturnEquipment();
        foreach (var type in new[] { Equipment.Cannon, Equipment.Wing })
        {
            for (var i = 0; i < 63; i++)
                // At a table, equipment that has run out isn't removed yet.
                if (other.Owns(type, 1L << i) && other.TimeLeft(type, 1L << i) is not 0 and var left) Equip(type, 1L << i, left / 86_400.0 ?? 0);
        }
        (other.Cannons, other.Wings) = (0, 0);
        other.Borrowed.Clear();
    }
}
