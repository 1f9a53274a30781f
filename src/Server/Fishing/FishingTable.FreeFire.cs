/*
 * Holds free fire either as seconds saved with the player or, while it runs, as an end time on the
 * chair; starting converts one into the other, and keeping converts it back.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>Free automatic fire. It starts when the player sits down, and unused time is kept for the next table.</summary>
public sealed partial class FishingTable
{
    /// <summary>
    /// A running end time takes precedence over the saved seconds, and fractions are cut: 9.7
    /// seconds left count as 9.
    /// </summary>
    private int FreeFireOf(Seat seat) => _chairs[seat.Chair].FreeUntil is > 0 and var end ? (int)Math.Max(0, end - _now) : seat.Player.FreeFire;

    private void StartFreeFire(Seat seat)
    {
        if (FreeFireOf(seat) is not (> 0 and var left)) return;
        _chairs[seat.Chair].FreeUntil = _now + left;
        seat.Send(new CMD_S_AutoFire { bOnOff = 1, bUseFreeTime = true, nFreeAutoTime = left });
    }

    /// <summary>
    /// The right side is evaluated before both assignments, so the rest is read before the end time
    /// becomes 0.
    /// </summary>
    private void KeepFreeFire(Seat seat) => (seat.Player.FreeFire, _chairs[seat.Chair].FreeUntil) = (FreeFireOf(seat), 0);

    private void StopFreeFire(Seat seat, CMD_C_AutoFire wish)
    {
        if (wish.bOnOff == 0) KeepFreeFire(seat);
        seat.Send(new CMD_S_AutoFire { bOnOff = wish.bOnOff, bAutoFire = wish.bOnOff == 1 });
    }

    private void EndFreeFire()
    {
        foreach (var seat in Table.Players)
        {
            var chair = _chairs[seat.Chair];
            // Zero means not running, so saved seconds stay untouched.
            if (chair.FreeUntil == 0 || chair.FreeUntil > _now) continue;
            (chair.FreeUntil, seat.Player.FreeFire) = (0, 0);
            seat.Send(Game, TableCommand.FreeTimeOver);
        }
    }
}
