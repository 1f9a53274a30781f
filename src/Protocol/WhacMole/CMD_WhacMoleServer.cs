namespace Protocol;

/// <summary>Requests of players in whack-a-mole (main 232).</summary>
public static partial class CMD_WhacMoleServer
{
    /// <summary>Number of holes in the meadow. The boss's field uses only the first ones.</summary>
    public const int HoleCount = 12;
    public const int Chairs = 4;
    public const int Hammers = 5;

    /// <summary>Strikes a hole.</summary>
    [Packet(232, 100)]
    public sealed partial class CMD_PM_C_AttackMole : Record
    {
        /// <summary>Price of the strike. It determines the hammer.</summary>
        public int nBaseScore;
        public int nHoleID;
    }

    /// <summary>Opens a box that was won with the given hammer.</summary>
    [Packet(232, 101)]
    public sealed partial class CMD_PM_C_OpenBox : Record
    {
        public int nBaseScore;
    }
}
