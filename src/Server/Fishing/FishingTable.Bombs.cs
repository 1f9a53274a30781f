/*
 * Settles a caught bomb fish in two steps that share _bombs. Trigger takes the bomb out of the
 * sea, stores its score and tells the table. A player's client then reports the victims, while a
 * robot's bomb explodes at once with victims picked here. Both ways end in the same Explode, which
 * pays the stored score and sends each victim's share.
 */
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>Bomb fish: the catcher's client reports which fish explode with the bomb, and its gold is divided among them.</summary>
public sealed partial class FishingTable
{
    /// <summary>Caught bombs whose victims are not reported yet, by fish id: who caught them, and what they pay.</summary>
    private readonly Dictionary<int, (ushort Chair, Fish Fish, long Score)> _bombs = [];

    private void Trigger(ushort chair, Fish fish, long score)
    {
        // Removed first, so that the bomb can't be found among its own victims.
        _fish.Remove(fish.ID);
        _bombs[fish.ID] = (chair, fish, score);
        var isRobot = Table[chair] == null;
        Table.Send(new CMD_S_CatchSweepFish { chair_id = chair, fish_id = fish.ID, fish_kind = fish.Species.Kind, android = (byte)(isRobot ? 1 : 0) });
        if (isRobot) Explode(fish.ID, [.. _fish.Values.Where(f => f.Species.Worth < 50 && f.Place(_now) != null).Select(f => f.ID)]);
    }

    private void Explode(Seat seat, CMD_C_CatchSweepFish victims)
    {
        // Only the chair that caught the bomb can set it off.
        if (_bombs.TryGetValue(victims.fish_id, out var bomb) && bomb.Chair == seat.Chair)
            Explode(victims.fish_id, victims.catch_fish_id.Take(victims.catch_fish_count));
    }

    private void Explode(int id, IEnumerable<int> victims)
    {
        // Taking the entry out lets a bomb pay once; a repeated report ends here.
        if (!_bombs.Remove(id, out var bomb)) return;
        var fish = victims.Distinct().Select(v => _fish.GetValueOrDefault(v)).OfType<Fish>().ToArray();
        var worth = fish.Sum(f => (long)f.Species.Worth);
        Pay(bomb.Chair, bomb.Score);
        if (Table[bomb.Chair] is { } seat) GiveFishPoints(seat.Player, bomb.Score);
        var result = new CMD_S_CatchSweepFishResult
        {
            table_id = Table.ID,
            chair_id = bomb.Chair,
            fish_id = id,
            fish_kind = bomb.Fish.Species.Kind,
            fish_score = bomb.Score,
            catch_fish_count = fish.Length,
            i64FishScore = GoldOf(bomb.Chair),
            i64MatchScore = RoundOf(bomb.Chair),
            i64Ingot = DiamondsOf(bomb.Chair),
            lRedPackage = RedPacketsOf(bomb.Chair),
        };
        // Shares are only for display, since the full score is already paid. A score of 1,000 with
        // victims worth 10 and 30 shows 250 and 750, rounded down. Without victims, the division
        // by zero worth is never reached.
        for (var i = 0; i < fish.Length; i++)
        {
            _fish.Remove(fish[i].ID);
            result.catch_fish_id[i] = fish[i].ID;
            result.catch_fish_score[i] = (int)Math.Min(int.MaxValue, bomb.Score * fish[i].Species.Worth / worth);
        }
        Table.Send(result);
    }
}
