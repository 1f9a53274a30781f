using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

public sealed partial class FishingTable
{
    private readonly List<(ushort Chair, Skill Skill, double End)> _running = [];

    private bool IsFrozen => _running.Exists(s => s.Skill.Item == Skill.Freeze);

    private bool HasSkill(int chair, int item) => _running.Exists(s => s.Chair == chair && s.Skill.Item == item);

    private void UseSkill(Seat seat, byte[] packet)
    {
        int item = Record.Read<CMD_C_Uer_Property>(packet).nPropertyID;
        var player = seat.Player;
        int price = Server.Item.Find(item)?.Price ?? 0;
        int held = player.Bag.GetValueOrDefault(item);
        string? refusal = null;
        if (Array.Find(Skill.All, s => s.Item == item) is not { } skill) refusal = "该道具暂不能使用！";
        else if (HasSkill(seat.Chair, item)) refusal = "技能正在使用中！";
        else if (held == 0 && player.Diamonds < price) refusal = "您的钻石不足！";
        else
        {
            if (held > 0) player.Bag[item] = held - 1;
            else player.Diamonds -= price;
            _running.Add((seat.Chair, skill, _now + skill.Seconds));
            Table.Send(Game, 171, new CMD_S_UserPropertyStart
            {
                wChairID = seat.Chair,
                nPropertyID = item,
                nTimes = skill.Seconds,
                nChangeIngot = held > 0 ? 0 : -price,
            });
        }
        if (refusal != null) seat.Send(Game, 173, new CMD_S_UserPropertyError { wChairID = seat.Chair, nError = 1, szErrorMsg = refusal, nProID = item });
    }

    private void EndSkills()
    {
        foreach (var (chair, skill, _) in _running.Where(s => s.End <= _now).ToArray())
            Table.Send(Game, 172, new CMD_S_UserPropertyEnd { wChairID = chair, nPropertyID = skill.Item });
        _running.RemoveAll(s => s.End <= _now);
    }
}
