namespace Server;

/// <summary>What a player has earned by shooting and not yet taken. It belongs to the player, who takes it along to other tables.</summary>
public sealed class Earnings
{
    /// <summary>Gold shot towards the next red packet. 3D levels have their own energy.</summary>
    public long Energy { get; set; }

    /// <summary>Catches towards a treasure search, and the gold that they brought.</summary>
    public int Catches { get; set; }
    public long CatchGold { get; set; }

    /// <summary>Moves everything from another account's player to this one.</summary>
    public void Take(Earnings other)
    {
        Energy += other.Energy;
        Catches += other.Catches;
        CatchGold += other.CatchGold;
        (other.Energy, other.Catches, other.CatchGold) = (0, 0, 0);
    }
}
