using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>
/// Sea gods that players call, one at a time, for a minute plus the bonus of the caller's rune. Two wheels decide what catching one pays.
/// </summary>
public sealed partial class FishingTable
{
    private const int FirstGod = 76;
    private const int GodSeconds = 60;
    private const int WheelSeconds = 13;

    /// <summary>Seconds that a god stays beyond its time, because the players' clocks start behind the wave that brings it.</summary>
    private const double WaveSeconds = 1.2;

    /// <summary>Average win of the wheels, in stakes.</summary>
    private const int WheelsPay = 162;

    private static readonly string[] GodNames = ["欢乐小丑", "妲己", "埃及法老", "貂蝉", "财神", "血域魔僧", "羊力大仙"];
    private static readonly int[] WheelValues = [10, 20, 30, 200, 15, 40, 25, 100, 10, 60, 20, 150, 30, 50, 15, 80];
    private static readonly double[] WheelTimes = [1, 2, 3, 5, 8, 10];

    private (int FishID, ushort Chair, double End)? _god;

    private void TellGods(Seat seat)
    {
        var list = new CMD_S_SeaFishItem();
        for (var i = 0; i < GodNames.Length; i++)
            list.SeaFishItems[i] = new tagSeaFishItem
            {
                iSeaFishID = FirstGod + i, iFishMul = 2_000, iPropID = Goods.CallSeaGod.Item, iPropNum = 1 + (i / 3), iTimeNum = GodSeconds,
                szBossName = GodNames[i],
            };
        seat.Send(list);
    }

    private void CallGod(Seat seat, CMD_C_Uer_Property wish)
    {
        var place = wish.nFishId - FirstGod;
        var held = seat.Player.Bag.GetValueOrDefault(Goods.CallSeaGod.Item);
        var price = 1 + (place / 3);
        if (place < 0 || place >= GodNames.Length || held < price || _god != null)
        {
            seat.Send(Game, TableCommand.GodRefused, new CMD_S_UserPropertyError
            {
                wChairID = seat.Chair, nError = 1, nProID = Goods.CallSeaGod.Item, szErrorMsg = _god != null ? "海神已经降临，请稍后再召唤！" : "道具数量不足！",
            });
            return;
        }
        seat.Player.Bag[Goods.CallSeaGod.Item] = held - price;
        _fish.Clear();
        var end = _now + WaveSeconds + Lengthened(GodSeconds, seat.Chair, RunePower.Gods);
        var god = new Fish(++_lastFish, new Species(wish.nFishId, WheelsPay, 24, 0), null, _now, end + 5, default);
        _fish[god.ID] = god;
        _god = (god.ID, seat.Chair, end);
        Table.Send(GodCall(-price)!);
    }

    /// <summary>Describes the god that is there and its remaining time; null if there is none or it was caught.</summary>
    /// <param name="change">Change in the caller's number of items for calling gods.</param>
    private CMD_S_SeaFishStart? GodCall(int change = 0) => _god is { } god && _fish.TryGetValue(god.FishID, out var fish)
        ? new()
        {
            wChairID = god.Chair, nPropertyID = Goods.CallSeaGod.Item, nTimes = (int)Math.Round(god.End - _now - WaveSeconds), nChangeIngot = change,
            nFishID = fish.ID, nFishKind = fish.Species.Kind, bBoss = true,
        }
        : null;

    /// <summary>Spins both wheels and returns the stake times both results.</summary>
    private long SpinWheels(CMD_S_CatchFish record, long stake)
    {
        var award = record.SeaFishAward;
        (award.iAwardValue, award.dMulValue) = (WheelValues, WheelTimes);
        // High factors are rarer.
        (award.iAwardIndex, award.iMulIndex) = (Luck.Next(WheelValues.Length), Math.Min(Luck.Next(WheelTimes.Length), Luck.Next(WheelTimes.Length)));
        if (_god is { } god && god.FishID == record.fish_id) _god = god with { End = _now + WheelSeconds };
        return (long)(stake * WheelValues[award.iAwardIndex] * WheelTimes[award.iMulIndex]);
    }

    private void EndGod()
    {
        if (_god is not { } god || god.End > _now) return;
        _god = null;
        _nextVisit = Math.Max(_nextVisit, _now + 3); // The banner of a boss would cover the god that leaves.
        _fish.Remove(god.FishID);
        Table.Send(Game, TableCommand.GodEnds, new CMD_S_UserPropertyEnd { wChairID = god.Chair, nPropertyID = god.FishID });
    }
}
