using Protocol;

namespace Server;

/// <summary>What one player has staked in a round of dragon-and-tiger, in hundredths of a red packet.</summary>
public sealed class Stakes
{
    /// <summary>The most that a player can stake in a round.</summary>
    public const long Most = 50_000;

    /// <summary>One round in 17 is a draw, so 16 to 1 makes this bet as fair as the others.</summary>
    private const int DrawPays = 16;

    /// <summary>The house takes a twentieth of each win.</summary>
    private const int HousePart = 20;

    public static readonly int[] Chips = [100, 500, 1000, 2000, 5000, 10000];

    private readonly long[] _areas = new long[CMD_LonghuServer.Areas];

    public long this[int area] => _areas[area];

    public long Total => _areas.Sum();

    /// <summary>Returns false if the bet isn't accepted: no such chip or area, or beyond the limit or the player's money.</summary>
    public bool Place(int area, long amount, long purse)
    {
        if (area is < 0 or >= CMD_LonghuServer.Areas || !Chips.Any(chip => chip == amount)) return false;
        if (Total + amount > Math.Min(purse, Most)) return false;
        _areas[area] += amount;
        return true;
    }

    /// <summary>What the round has won or lost, and the house's part of it. A draw returns the stakes on dragon and tiger.</summary>
    public (long Won, long Revenue) Settle(int winner)
    {
        var won = winner == 1 ? Pays(winner, _areas[winner]) : _areas[winner] - (Total - _areas[winner]);
        return (won, won > 0 ? won / HousePart : 0);
    }

    /// <summary>The house's payment for a stake on the winning area.</summary>
    public static long Pays(int winner, long amount) => winner == 1 ? amount * DrawPays : amount;
}
