namespace Server;

/// <summary>A kind of mole.</summary>
/// <param name="Worth">Win for beating the mole, as a multiple of the strike's price.</param>
/// <param name="Often">Frequency in relation to the other kinds.</param>
public sealed record MoleKind(int ID, int Worth, int Often)
{
    public const int Ice = 9;
    public const int Thunder = 10;
    public const int Dice = 11;
    public const int Bomb = 12;
    public const int Box = 13;
    public const int Boss = 14;

    /// <summary>Indexed by id; 0 is an empty hole.</summary>
    public static readonly MoleKind[] All =
    [
        new(0, 0, 0),
        new(1, 2, 20), new(2, 3, 18), new(3, 4, 15), new(4, 5, 12), new(5, 6, 10), new(6, 8, 8), new(7, 10, 6),
        new(8, 30, 2), new(Ice, 12, 3), new(Thunder, 12, 2), new(Dice, 0, 4), new(Bomb, 12, 2), new(Box, 20, 3), new(Boss, 150, 0),
    ];

    /// <summary>Whether the mole only pays and has no special effect. Plain moles also carry the dice of dice moles.</summary>
    public bool IsPlain => ID is > 0 and < Ice;
}
