namespace Server;

/// <summary>The fishing game of one table.</summary>
public sealed class FishingTable(Table table) : TableGame(table)
{
    public override void Enter(Seat seat) { }

    public override void Receive(Seat seat, int sub, byte[] packet) { }
}
