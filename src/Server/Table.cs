using Protocol;

namespace Server;

/// <summary>A table with four chairs and its game.</summary>
public sealed class Table
{
    public const int Chairs = 4;

    private readonly Seat?[] _seats = new Seat?[Chairs];

    public Table(Room room, ushort id)
    {
        Room = room;
        ID = id;
        Game = room.NewGame(this);
    }

    public Room Room { get; }
    public ushort ID { get; }
    public TableGame Game { get; }

    public bool IsEmpty => Array.TrueForAll(_seats, static seat => seat == null);

    public IEnumerable<Seat> Players => _seats.OfType<Seat>();

    public Seat? this[int chair] => chair is >= 0 and < Chairs ? _seats[chair] : null;

    /// <summary>A free chair, or null. The search starts at another chair in each room, so that players get to see all four positions.</summary>
    public ushort? FreeChair
    {
        get
        {
            for (var i = 0; i < Chairs; i++)
            {
                var chair = (Room.ServerID + i) % Chairs;
                if (_seats[chair] == null) return (ushort)chair;
            }
            return null;
        }
    }

    /// <summary>Sends a record to all players at the table whose clients are ready.</summary>
    public void Send(Record record, Seat? except = null)
    {
        var packet = PacketAttribute.Of(record.GetType());
        Send(packet.Main, packet.Sub, record, except);
    }

    public void Send(int main, int sub, Record? record = null, Seat? except = null)
    {
        foreach (var seat in Players)
        {
            if (seat != except && seat.IsReady) seat.Send(main, sub, record);
        }
    }

    internal Seat Sit(Player player, ushort chair)
    {
        var seat = new Seat(this, chair, player);
        _seats[chair] = seat;
        player.Seat = seat;
        return seat;
    }

    internal void Clear(Seat seat)
    {
        _seats[seat.Chair] = null;
        seat.Player.Seat = null;
    }
}
