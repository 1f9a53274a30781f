using System.Numerics;
using Client.Framework;
using Client.Tables;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Bosses called by the piranha horn, small piranhas that bite the seats, and the main bosses of boss rooms.
public partial class FishManager
{
    private const int GoldenPiranha = 50;
    private const int PiranhaKing = 51;
    private const int LastHornBoss = 57;
    private const int Bite = 54;
    private const int GoldenBite = 55;

    /// <summary>Id of the boss that the horn called last. The small piranhas leave with it.</summary>
    private int _piranhaBoss;

    private static bool IsHornKind(int kind) => kind is >= PiranhaKing and <= LastHornBoss;

    private void AddPiranhas()
    {
        On(RoomMessages.PiranhasEnd, EndPiranhas);
        On(RoomMessages.SmallPiranhas, PlaceSmallPiranhas);
        On(RoomMessages.PiranhaAttack, BiteSeat);
        On(RoomMessages.BossComes, CreateBossFishes);
        On(RoomMessages.BossLeaves, boss => m_dicFishItem.GetValueOrDefault(boss.nLeaveFishID)?.Leave());
    }

    /// <summary>Shows the boss that a player's horn has called.</summary>
    private void ShowHornBoss(CMD_S_UserPropertyStart r)
    {
        var worth = (long)(Config?.fish_multiple[r.nFishKind] ?? 0);
        if (r.bBoss)
        {
            if (!PirahaBoos.Contains(r.nFishKind) || Create(r) is not { } boss) return;
            m_dicViewItem[r.nFishID] = boss;
        }
        else
        {
            HurryAway();
            if (AddStandingFish(r.nFishID, r.nFishKind) is not { } boss) return;
            boss.Enter();
        }
        (_piranhaBoss, LastBoss) = (r.nFishID, r.nFishKind);

        // The king of the piranhas has its own banner.
        if (r.nFishKind == PiranhaKing) EffectMananger.Show(EffectId.BossComeEffect, score: worth, boom: 2);
        else EffectMananger.Show(EffectId.BossComeEffect, score: worth, kind: r.nFishKind, boom: 1);
    }

    /// <summary>Adds a fish that has no path.</summary>
    private FishItem? AddStandingFish(int id, int kind, bool isSmallPiranha = false)
    {
        var data = new FishItemData { m_PiranhaBoss = isSmallPiranha };
        data.initFishData(id, kind, 0, 0, bSmallPiranha: true);
        var fish = AddFish(data, [], lastSmall: 19);
        if (fish != null) m_dicViewItem[id] = fish;
        return fish;
    }

    /// <summary>Lets the boss flee when its time is over. The small piranhas leave with it.</summary>
    private void EndPiranhas() => m_dicFishItem.GetValueOrDefault(_piranhaBoss)?.Flee();

    private void LeaveWithBoss(int fishId)
    {
        if (fishId != _piranhaBoss) return;
        _piranhaBoss = 0;
        foreach (var small in m_dicFishItem.Values.Where(static fish => fish.m_fFishData is { m_PiranhaBoss: true }).ToArray()) small.Disappear();
    }

    /// <summary>Before a boss of the horn dies, lightning kills its small piranhas.</summary>
    private void StrikeSmallPiranhas(CMD_S_CatchFish record, Vector3 boss)
    {
        if (record.fish_kind == PiranhaKing || !IsHornKind(record.fish_kind)) return;
        foreach (var id in record.nDieFishID)
        {
            if (id == record.fish_id || !m_dicFishItem.TryGetValue(id, out var small)) continue;
            ShowFlash(AceBomb, boss, small.Place, Display(record.chair_id));
            small.OnPlayDead(0);
        }
    }

    /// <summary>Shows gold that falls out of a boss when it is hit.</summary>
    private void ReciveHitPiranhaBoss(CMD_S_HitPiranhaBoss hit)
    {
        if (hit.lHitScore < 1 || !m_dicFishItem.TryGetValue(hit.nFishID, out var boss) || boss.m_fFishData is not { } data) return;
        var at = boss.Place;
        SendMsg(new MsgDeadFishData(RoomMessages.DropCoins, at.X, at.Y, Display(hit.wChairID), hit.lHitScore, 0, 0, data.m_nFishKind, false, true, 0, 0));
    }

    // ---- small piranhas at the seats

    /// <summary>Position of a seat's small piranhas: side by side, and closer to the seat and each other while they bite.</summary>
    private static Vector2 BeforeSeat(int seat, int index, bool bites)
    {
        var beside = Math.Abs(index - 1) * 25;
        var away = (bites ? 160 : 215) - beside;
        return new Vector2(Define.PointArray[seat].X + ((index - 1) * (bites ? 55 : 110)), seat < 2 ? Define.Screen.Y - away : away);
    }

    private void PlaceSmallPiranhas(CMD_S_SmallPiranhaInfo info)
    {
        foreach (var group in info.SmallInfo)
        {
            var seat = Display(group.wChairID);
            for (var i = 0; i < group.nFishID.Length; i++)
                if (group.nFishID[i] != 0)
                    AddStandingFish(group.nFishID[i], group.nFishKind[i], isSmallPiranha: true)?.StandAt(BeforeSeat(seat, i, bites: false),
                        seat < 2 ? 59 + (30 * i) : 301 - (30 * i));
        }
    }

    private void BiteSeat(CMD_S_PiranhaAttack attack)
    {
        if (!m_dicFishItem.TryGetValue(attack.nFishID, out var fish) || fish.m_fFishData is not { } data) return;
        var seat = Display(attack.wChairID);
        var isGolden = data.m_nFishKind == GoldenPiranha;
        fish.ChangAnimation(FramesOf(isGolden ? GoldenBite : Bite), isGolden ? 0.2f : 0.17f);
        fish.Lunge(BeforeSeat(seat, attack.nIndexForPlayer, bites: true), () =>
        {
            if (attack.nHarmScore != 0)
            {
                data.m_nFishKind = GoldenPiranha;
                SendMsg(new MsgTowInt64(RoomMessages.SeatWinsCoins, seat, attack.nHarmScore));
            }
            fish.ChangAnimation(FramesOf(data.m_nFishKind), 0.1f);
            SendMsg(new MsgPopItemData(RoomMessages.ShowPopItem, seat, "fnt_miss_fish2", (int)SeatItem.InCoins(attack.nHarmScore)));
        });
    }

    // ---- boss rooms

    private void CreateBossFishes(CMD_S_FishBossComing coming)
    {
        if (Config is not { } config)
        {
            ReportMissingConfig();
            return;
        }
        if (coming.nFishKind > 39) return;
        var data = new FishItemData { boss_bossFish = true };
        data.initFishData(coming.nFishID, coming.nFishKind, config.fish_speed[coming.nFishKind], 0);
        AddFish(data, [], lastSmall: 19)?.Enter();
    }
}
