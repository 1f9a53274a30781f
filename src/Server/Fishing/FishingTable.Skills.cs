/*
 * Keeps the timed skills of the whole table in one list, _running, where an entry holds its chair
 * and the time on the _now clock at which it ends. UseItem passes torpedoes to FireTorpedo and
 * other items to UseSkill, which checks and charges the player before it calls Start. Start adds
 * the entry and tells the table, after the two calling items have put their fish into the sea.
 * EndSkills takes entries out again: Tick uses it for those whose time is over, Leave for those of
 * the chair that became free.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

public sealed partial class FishingTable
{
    /// <summary>Chair number of a skill that belongs to no player.</summary>
    private const ushort NoChair = 0xFFFF;

    private readonly List<(ushort Chair, Skill Skill, double End)> _running = [];

    /// <summary>
    /// Looks at no chair: one freeze, even one of NoChair, holds up the sea for the whole table.
    /// </summary>
    private bool IsFrozen => _running.Exists(s => s.Skill.Item == Goods.Freeze.Item);

    private bool HasSkill(int chair, int item) => _running.Exists(s => s.Chair == chair && s.Skill.Item == item);

    private void UseItem(Seat seat, CMD_C_Uer_Property use)
    {
        if (Torpedo.Is(use.nPropertyID)) FireTorpedo(seat, use.nPropertyID, use.nUseCount, use.nFishId);
        else UseSkill(seat, use.nPropertyID);
    }

    private void UseSkill(Seat seat, int item)
    {
        var player = seat.Player;
        var price = Server.Item.Find(item)?.Price ?? 0;
        var held = player.Bag.GetValueOrDefault(item);
        string? refusal = null;
        // The first check that fails chooses the text, and nothing has been charged by then. The
        // price only matters when the bag holds none of the item.
        if (Array.Find(Skill.All, s => s.Item == item) is not { } skill) refusal = "该道具暂不能使用！";
        else if (HasSkill(seat.Chair, item)) refusal = "技能正在使用中！";
        else if (item == Goods.CallSuperFish.Item && WhyNoPiranhas is { } why) refusal = why;
        else if (held == 0 && player.Diamonds < price) refusal = "您的钻石不足！";
        else
        {
            if (held > 0) player.Bag[item] = held - 1;
            else player.Diamonds -= price;
            Start(seat.Chair, skill, held > 0 ? 0 : -price);
        }
        if (refusal != null) seat.Send(new CMD_S_UserPropertyError { wChairID = seat.Chair, nError = 1, szErrorMsg = refusal, nProID = item });
    }

    /// <param name="diamonds">Change in the player's diamonds.</param>
    private void Start(ushort chair, Skill skill, int diamonds)
    {
        // The rune bonus counts in ten-thousandths and lengthens only a freeze: 2,500 turns 10
        // seconds into 12.5.
        var seconds = skill.Item == Goods.Freeze.Item ? Lengthened(skill.Seconds, chair, RunePower.Freeze) : skill.Seconds;
        _running.Add((chair, skill, _now + seconds));
        var start = new CMD_S_UserPropertyStart { wChairID = chair, nPropertyID = skill.Item, nTimes = (int)Math.Round(seconds), nChangeIngot = diamonds };
        // Both calls write the new fish into the packet, so they must come before it is sent.
        if (skill.Item == Goods.CallFish.Item) Call(start);
        if (skill.Item == Goods.CallSuperFish.Item) CallPiranhas(start);
        Table.Send(start);
    }

    private double Lengthened(int seconds, int chair, RunePower power) => seconds * (1 + (GloryRune.BonusOf(Table[chair]?.Player, power) / 10_000.0));

    /// <summary>A valuable fish appears in the middle of the sea when the horn has flown there, and swims off to one side.</summary>
    private void Call(CMD_S_UserPropertyStart start)
    {
        var hornFlies = IsDeep ? 4 : 5.2;
        var good = (IsDeep ? Species.Deep : Species.Common).Where(s => s.Worth is >= 30 and <= 200 && !s.IsBoss && !s.HasTickets).ToArray();
        var species = good[Luck.Next(good.Length)];
        var comes = _now + hornFlies;
        (start.nFishID, start.nFishKind) = (++_lastFish, species.Kind);
        SwimOff(start, species, comes);
        // The fish already has its path from the unscaled points, so the scaling below changes
        // only what clients receive.
        if (!IsDeep) return;

        // Clients of the 3D levels read these points in their own, finer coordinates.
        for (var i = 0; i < 2; i++) start.Path[i] = new FPoint { x = start.Path[i].x * 1.69f, y = start.Path[i].y * 1.69f };
    }

    /// <summary>
    /// Stores the fish under _lastFish, which the caller must have raised just before. The speed
    /// sets how long it stays: 50 gives 500 / 50 = 10 seconds.
    /// </summary>
    private void SwimOff(CMD_S_UserPropertyStart start, Species species, double comes)
    {
        start.nPathCount = 2;
        start.Path[0] = new FPoint { x = 350 + Luck.Next(436), y = 200 + Luck.Next(240) };
        start.Path[1] = new FPoint { x = Luck.Next(2) == 0 ? -300 : 1436, y = 100 + Luck.Next(440) };
        _fish[_lastFish] = new Fish(_lastFish, species, SwimPath.Straight(start.Path[0], start.Path[1]), comes, comes + (500.0 / species.Speed), default);
    }

    private void EndSkills(Predicate<(ushort Chair, Skill Skill, double End)> which, Seat? except = null)
    {
        // The entries are copied before they are removed, because the end packets still need their
        // chairs and items.
        var ended = _running.FindAll(which);
        _running.RemoveAll(which);
        foreach (var (chair, skill, _) in ended) Table.Send(new CMD_S_UserPropertyEnd { wChairID = chair, nPropertyID = skill.Item }, except);
    }
}
