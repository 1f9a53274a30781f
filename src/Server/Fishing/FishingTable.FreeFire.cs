using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>Time in which a player's cannon shoots by itself and for nothing. It begins as he sits down, and what is left waits for the next time.</summary>
public sealed partial class FishingTable
{
    /// <summary>Until when each chair shoots for nothing.</summary>
    private readonly double[] _free = new double[Table.Chairs];

    private int FreeFireOf(Seat seat) => _free[seat.Chair] == 0 ? seat.Player.FreeFire : (int)Math.Max(0, _free[seat.Chair] - _now);

    private void StartFreeFire(Seat seat)
    {
        if (FreeFireOf(seat) is not (> 0 and var left)) return;
        _free[seat.Chair] = _now + left;
        seat.Send(new CMD_S_AutoFire { bOnOff = 1, bUseFreeTime = true, nFreeAutoTime = left });
    }

    private void KeepFreeFire(Seat seat) => (seat.Player.FreeFire, _free[seat.Chair]) = (FreeFireOf(seat), 0);

    private void StopFreeFire(Seat seat, CMD_C_AutoFire wish)
    {
        if (wish.bOnOff == 0) KeepFreeFire(seat);
        seat.Send(new CMD_S_AutoFire { bOnOff = wish.bOnOff, bAutoFire = wish.bOnOff == 1 });
    }

    private void EndFreeFire()
    {
        foreach (var seat in Table.Players)
        {
            if (_free[seat.Chair] == 0 || _free[seat.Chair] > _now) continue;
            (_free[seat.Chair], seat.Player.FreeFire) = (0, 0);
            seat.Send(Game, 203);
        }
    }
}
