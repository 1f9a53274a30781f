using static Protocol.CMD_WhacMoleServer;

namespace Server;

/// <summary>The holes of a table: which moles look out of them, and what a strike does. Players and money belong to the table.</summary>
public sealed class MoleField(Random random)
{
    /// <summary>Average win of a strike in relation to its price, whichever mole it hits.</summary>
    public const double PaysBack = 0.96;

    public const int Meadow = 0;
    public const int BoxScene = 1;
    public const int BossField = 2;

    private const int BossHole = 6;
    private const int MostOthers = 6;

    /// <summary>Win for a strike at a boss that still stands, as a multiple of the strike's price, and the chance of it.</summary>
    private const int Drop = 3;
    private const double DropChance = 0.1;

    /// <summary>Seconds in which clients show how lightning or a bomb beats one mole after the other.</summary>
    private const double ShowsChain = 2.5;

    private readonly Mole?[] _moles = new Mole?[HoleCount];

    /// <summary>Table time until which no other mole comes up in each hole.</summary>
    private readonly double[] _shut = new double[HoleCount];

    public int Scene { get; private set; }

    public Mole? this[int hole] => hole >= 0 && hole < HoleCount ? _moles[hole] : null;

    private int Holes => Scene == BossField ? BossHole + 1 : HoleCount;

    private int Wanted => Scene switch { Meadow => 7, BoxScene => 9, _ => 5 };

    /// <summary>Changes the scene and empties all holes.</summary>
    public void Begin(int scene)
    {
        Scene = scene;
        Array.Clear(_moles);
        Array.Clear(_shut);
    }

    /// <summary>Lets some moles duck and others come up. Returns the holes that have changed.</summary>
    public List<int> Stir(double now)
    {
        var changed = new List<int>();
        for (var hole = 0; hole < Holes; hole++)
        {
            if (_moles[hole] is not { } mole || mole.Until > now) continue;
            _moles[hole] = null;
            changed.Add(hole);
        }
        if (Scene == BossField && _moles[BossHole] == null)
        {
            Put(BossHole, MoleKind.All[MoleKind.Boss], double.PositiveInfinity);
            changed.Add(BossHole);
        }
        for (var free = Wanted - _moles.Count(m => m != null); free > 0; free--)
        {
            var hole = random.Next(Holes);
            if (_moles[hole] != null || _shut[hole] > now || changed.Contains(hole)) continue;
            Put(hole, Any(), now + 6 + (random.NextDouble() * 7));
            changed.Add(hole);
        }
        return changed;
    }

    public void Put(int hole, MoleKind kind, double until)
    {
        var carrier = kind.ID == MoleKind.Dice ? MoleKind.All[random.Next(1, 8)] : null;
        _moles[hole] = new Mole(kind, carrier) { Until = until };
    }

    /// <summary>Keeps all moles up for a while longer.</summary>
    public void Freeze(double seconds)
    {
        foreach (var mole in _moles.OfType<Mole>()) mole.Until += seconds;
    }

    /// <summary>Strikes at a hole and returns the result; null if the hole is empty. A beaten mole leaves its hole.</summary>
    public Blow? Strike(int hole, double now, bool surely = false)
    {
        if (this[hole] is not { } mole) return null;
        int[] others = mole.Kind.ID is MoleKind.Thunder or MoleKind.Bomb ? Neighbours(hole) : [];
        byte[] dice = mole.Carrier != null ? [Die(), Die()] : [0, 0];
        var worth = mole.Kind.Worth + others.Sum(o => _moles[o]!.Kind.Worth) + ((mole.Carrier?.Worth ?? 0) * (dice[0] + dice[1]));
        // Two dice show seven on average. The chance must not depend on the throw, or high ones would be rarer than low ones.
        var price = mole.Carrier != null ? mole.Carrier.Worth * 7 : worth;
        var isBoss = mole.Kind.ID == MoleKind.Boss;
        if (!surely && random.NextDouble() * price >= PaysBack - (isBoss ? Drop * DropChance : 0))
            return new Blow(mole, Dies: false, isBoss && random.NextDouble() < DropChance ? Drop : 0);
        foreach (var gone in others.Append(hole)) _moles[gone] = null;
        foreach (var other in others) _shut[other] = now + ShowsChain;
        return new Blow(mole, Dies: true, worth) { Others = others, Dice = dice };
    }

    /// <summary>Draws the content of a box, as a multiple of the strike's price. On average, a box is worth as much as the mole that carries it.</summary>
    public int OpenBox() => random.Next(5, (2 * MoleKind.All[MoleKind.Box].Worth) - 4);

    private byte Die() => (byte)random.Next(1, 7);

    private int[] Neighbours(int hole) =>
        [.. Enumerable.Range(0, Holes).Where(h => h != hole && _moles[h] is { Kind.IsPlain: true }).OrderBy(_ => random.Next()).Take(MostOthers).Order()];

    private MoleKind Any()
    {
        var kinds = Scene switch
        {
            Meadow => MoleKind.All,
            BoxScene => [.. MoleKind.All.Where(k => k.ID is MoleKind.Box or MoleKind.Dice or 6 or 7)
                .Select(k => k with { Often = k.ID == MoleKind.Box ? 4 : 1 })],
            _ => [.. MoleKind.All.Where(k => k.IsPlain)],
        };
        var left = random.Next(kinds.Sum(k => k.Often));
        return kinds.First(k => (left -= k.Often) < 0);
    }
}
