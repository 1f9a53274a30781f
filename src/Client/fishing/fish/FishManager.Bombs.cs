/*
 * Handles a caught bomb in two steps, each begun by a server message. For the player's own bomb,
 * ReciveSweepFishDead lets GetFishByKindId choose victims among the visible fish and sends their
 * ids. ReciveSweepResult handles the outcome for any chair: Explode plays the deaths, then the
 * money is set. Explode goes by the ids and scores in the result, not by the list collected here,
 * and looks them up in m_dicFishItem, so fish out of view can die too.
 */
using System.Numerics;
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Bomb fish, which kill others. The client of the player who caught one names the victims; the server decides their value.
public partial class FishManager
{
    private const int SimilarBomb = 38;
    private const int DeepBomb = 40;
    private const int ElectricEel = 41;
    private const int AceBomb = 47;
    private const int MostVictims = 300;

    private readonly List<FishItem> m_dicViewList = [];

    private void ReciveSweepFishDead(CMD_S_CatchSweepFish bomb)
    {
        if (!IsOwn(bomb.chair_id) || bomb.fish_kind is not (SimilarBomb or DeepBomb or ElectricEel or AceBomb)) return;
        var victims = GetFishByKindId(bomb.fish_kind, bomb.fish_id);
        // GetFishByKindId has to run first, because it also fills m_dicViewList. The array has a
        // fixed length: with 12 victims, entries 12 to 299 stay 0, and the count tells where the
        // ids end.
        SendMsg(new MsgSweepFishData(TableRequests.Sweep, (short)bomb.chair_id, bomb.fish_id, victims, m_dicViewList.Count));
    }

    /// <summary>Ids of the visible fish that a bomb of this kind kills.</summary>
    private int[] GetFishByKindId(int kind, int id)
    {
        m_dicViewList.Clear();
        var bomb = m_dicFishItem.GetValueOrDefault(id)?.m_fFishData;
        // A bomb that is out of view counts as carrying kind 0.
        var carried = m_dicViewItem.ContainsKey(id) ? bomb?.m_nOtherFishKindId ?? 0 : 0;
        foreach (var fish in m_dicViewItem.Values)
            if (fish.m_fFishData is { } data && data.m_nFishId != id && IsTaken(data)) m_dicViewList.Add(fish);
        var victims = new int[MostVictims];
        for (var i = 0; i < Math.Min(MostVictims, m_dicViewList.Count); i++) victims[i] = m_dicViewList[i].m_fFishData!.m_nFishId;
        return victims;

        // A deep bomb takes kinds up to 21. In a tide it takes only its own ring: a bomb with
        // m_ForChildId 2 leaves ring 3 alone. If the bomb is unknown, it takes nothing.
        bool IsTaken(FishItemData fish) => kind switch
        {
            DeepBomb => bomb != null && fish.m_nFishKind <= 21 && (!bomb.m_Formation || fish.m_ForChildId == bomb.m_ForChildId),
            AceBomb => fish.m_nFishKind == AceBomb,
            SimilarBomb => fish.m_nFishKind == carried,
            ElectricEel => fish.m_nFishKind is >= 22 and <= 33,
            _ => false,
        };
    }

    private void ReciveSweepResult(CMD_S_CatchSweepFishResult result)
    {
        if (result.fish_kind is SimilarBomb or DeepBomb or ElectricEel or AceBomb) Explode(result);
        // Runs even if Explode didn't find the bomb, so the money doesn't depend on the animation.
        SetMoney(result.chair_id, result.i64FishScore, result.i64Ingot, result.dAwardTicket, result.lRedPackage, result.i64MatchScore);
        if (IsOwn(result.chair_id) && result.fish_score > 0) CountCatch(result.fish_score);
    }

    /// <summary>Shows how the victims die one after the other, and the bomb last.</summary>
    private void Explode(CMD_S_CatchSweepFishResult result)
    {
        if (!m_dicFishItem.TryGetValue(result.fish_id, out var bomb))
        {
            Log.Info("炸弹鱼结果未找到鱼");
            return;
        }
        SeatOf(result.chair_id)?.Await(result.fish_score);
        var kind = result.fish_kind;
        var seat = Display(result.chair_id);
        var centre = bomb.Place;
        if (kind == DeepBomb) EffectMananger.Show(EffectId.FishDead40, centre, seat, result.fish_score, kind);
        if (kind == AceBomb) EffectMananger.Show(EffectId.FishDead47, centre, seat);
        for (var i = 0; i < result.catch_fish_id.Length; i++)
        {
            // The bomb is skipped because it dies after the loop, and so are fish that are already
            // gone. Ids and scores share the index i.
            if (result.catch_fish_id[i] == result.fish_id || !m_dicFishItem.TryGetValue(result.catch_fish_id[i], out var victim)) continue;
            var at = victim.Place;
            if (kind != DeepBomb) ShowFlash(kind, centre, at, seat);
            if (kind == AceBomb) EffectMananger.Show(EffectId.FishDead47, at, seat);
            // Has to come before OnPlayDead, since the kind is read from m_fFishData, which is
            // null once a fish is in the pool.
            SendMsg(new MsgDeadFishData(RoomMessages.DropCoins, at.X, at.Y, seat, result.catch_fish_score[i], 0, 0, victim.m_fFishData!.m_nFishKind, false,
                true, 0, 0));
            victim.OnPlayDead(0);
        }
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[kind == DeepBomb ? 27 : 28]}");
        bomb.OnPlayDead(0);
        if (kind == DeepBomb) return;
        // An eel that won nothing shows no award; the other two kinds show it even for a score of
        // 0.
        if (IsOwn(result.chair_id) && (kind != ElectricEel || result.fish_score > 0))
            Tween.After(1, () => EffectMananger.Show(EffectId.ShowAward, seat: seat, score: result.fish_score), realTime: true, this);
    }

    /// <summary>Shows lightning from the bomb to a victim. Its picture is 570 pixels long.</summary>
    private void ShowFlash(int kind, Vector3 bomb, Vector3 victim, int seat)
    {
        var way = victim - bomb;
        var length = (new Vector2(way.X, way.Y) * Window.Stretch).Length();
        // The picture lies centred between both fish, so only its tilt matters: ways of (100,
        // -100) and (-100, 100) both give -45 degrees. A vertical way divides by zero, which gives
        // infinity and thus 90 or -90. Two fish at the same place would give NaN, hence the check.
        var slope = way == Vector3.Zero ? 0 : MathF.Atan(way.Y / way.X) * (180 / MathF.PI);
        SendMsg(new MsgEffectData2(RoomMessages.ShowLightning, (int)(kind == AceBomb ? EffectId.FishDead47 : EffectId.FishDead38), (bomb + victim) / 2, seat,
            kind == AceBomb ? AceBomb : SimilarBomb, 0, length / 570, slope));
    }
}
