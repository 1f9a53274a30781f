namespace Protocol;

/// <summary>Whack-a-mole (main 232): what players ask for.</summary>
public static partial class CMD_WhacMoleServer
{
    /// <summary>Holes of the meadow; the boss's field uses the first of them.</summary>
    public const int HoleCount = 12;
    public const int Chairs = 4;
    public const int Hammers = 5;

    /// <summary>Strikes a hole.</summary>
    [Packet(232, 100)]
    public sealed partial class CMD_PM_C_AttackMole : Record
    {
        /// <summary>What the strike costs; it names the hammer.</summary>
        public int nBaseScore;
        public int nHoleID;
    }

    /// <summary>Opens a box that was won with a hammer.</summary>
    [Packet(232, 101)]
    public sealed partial class CMD_PM_C_OpenBox : Record
    {
        public int nBaseScore;
    }
}
