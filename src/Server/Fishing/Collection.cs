using Protocol;

namespace Server;

/// <summary>What a player has collected for the games that rooms offer beside the fishing.</summary>
public sealed class Collection
{
    public const byte Flowers = 1;
    public const byte Boxes = 2;
    public const byte Gems = 3;
    public const byte Dice = 4;
    public const byte SeaBosses = 6;

    /// <summary>Number of places in a weekly ranking that get a prize.</summary>
    public const int Places = 20;

    /// <summary>The collecting games with a weekly ranking.</summary>
    public static readonly (byte Game, string Ranking, Deed Deed)[] Ranked =
        [(Flowers, "赏金榜", Deed.Flowers), (Boxes, "宝箱榜", Deed.Boxes), (Gems, "宝石榜", Deed.Gems), (Dice, "骰子榜", Deed.Dice)];

    /// <summary>The most that a player can hold of each kind. Clients count no further.</summary>
    internal static readonly int[] MostSuits = [10, 20, 20, 20, 20];
    internal static readonly int[] MostBoxesAndKeys = [30, 20, 10, 60];

    /// <summary>Flower cards, by suit; the crown comes first.</summary>
    public int[] Suits { get; set; } = new int[5];

    /// <summary>Boxes of three kinds, then the keys.</summary>
    public int[] BoxesAndKeys { get; set; } = new int[4];

    /// <summary>Five luck stones: the shape in the high four bits, a number from 1 to 10 in the low ones. 0 is an empty place.</summary>
    public byte[] Stones { get; set; } = new byte[5];

    public int DiceHeld { get; set; } = 3;
    public int Square { get; set; }

    /// <summary>Moves what another account has collected to this one. What finds no place stays there.</summary>
    public void Take(Collection other)
    {
        Move(other.Suits, Suits, MostSuits);
        Move(other.BoxesAndKeys, BoxesAndKeys, MostBoxesAndKeys);
        (DiceHeld, other.DiceHeld) = (DiceHeld + other.DiceHeld, 0);
        for (var i = 0; i < Stones.Length; i++)
        {
            var moved = Stones[i] == 0 ? Array.FindIndex(other.Stones, stone => stone != 0) : -1;
            if (moved >= 0) (Stones[i], other.Stones[moved]) = (other.Stones[moved], 0);
        }

        static void Move(int[] from, int[] to, int[] most)
        {
            for (var i = 0; i < from.Length; i++)
            {
                var moved = Math.Min(from[i], most[i] - to[i]);
                (from[i], to[i]) = (from[i] - moved, to[i] + moved);
            }
        }
    }

    /// <summary>The prize for a place in a weekly ranking.</summary>
    /// <param name="place">The first place is 1.</param>
    public static Gift Prize(int place) => place <= 3 ? new(Goods.Diamond.ID, 400 - (place * 100)) : new(Goods.Gold.ID, 100 / (place - 2) * 1_000);

    /// <summary>The combination that the five stones form, from 1 (lowest) to 9; 0 while a stone is missing.</summary>
    public byte Combination
    {
        get
        {
            if (Stones.Contains((byte)0)) return 0;
            var numbers = Stones.Select(s => s & 0x0F).Order().ToArray();
            var same = numbers.GroupBy(n => n).Select(g => g.Count()).OrderDescending().ToArray();
            var isRun = same.Length == 5 && numbers[4] - numbers[0] == 4;
            var isOneShape = Stones.Select(s => s >> 4).Distinct().Count() == 1;
            return (isRun, isOneShape, same[0], same.ElementAtOrDefault(1)) switch
            {
                (true, true, _, _) => 9,
                (_, _, 4 or 5, _) => 8,
                (_, _, 3, 2) => 7,
                (_, true, _, _) => 6,
                (true, _, _, _) => 5,
                (_, _, 3, _) => 4,
                (_, _, 2, 2) => 3,
                (_, _, 2, _) => 2,
                _ => 1,
            };
        }
    }
}
