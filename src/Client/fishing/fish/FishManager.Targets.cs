using System.Numerics;
using Client.Framework;
using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

// Which fish can be seen, and which of them to aim at.
public partial class FishManager
{
    /// <summary>Kinds whose coming is announced with their name.</summary>
    private static readonly HashSet<int> BoosTip = [40, 41, 45, 48, 66, 67, 68, 69, 70];

    /// <summary>The fish on the screen, by their ids.</summary>
    public Dictionary<int, FishItem> m_dicViewItem { get; } = [];

    private static bool IsBossScene => Config?.nGameType == 2;

    public Dictionary<int, FishItem> GetDicInView() => m_dicViewItem;

    public bool IsInViewDic(int fishId) => m_dicViewItem.ContainsKey(fishId);

    /// <summary>Whether a boss can be seen in any sea; the boss scene asks <see cref="BossInViewDic"/>.</summary>
    internal bool HasBoss => m_dicViewItem.Values.Any(fish => fish.m_fFishData is { } data && IsBoss(data.m_nFishKind));

    protected virtual bool IsBoss(int kind) => BossKindId.Contains(kind);

    public bool BossInViewDic()
    {
        foreach (var fish in m_dicViewItem.Values)
            if (fish.m_fFishData is { m_nFishKind: >= 34 and <= 39 }) return true;
        return false;
    }

    /// <summary>Shows or hides that a chair aims at a fish.</summary>
    public void SetFishFouce(int id, int chair, bool fouce)
    {
        if (m_dicFishItem.TryGetValue(id, out var fish)) fish.SetFouceActive(chair, fouce);
    }

    /// <summary>The first fish of the highest kind in view; 0 for none, and kind 0 is not worth it.</summary>
    public int GetFishIdForMax()
    {
        var (best, id) = (0, 0);
        foreach (var fish in m_dicViewItem.Values)
            if (fish.m_fFishData is { } data && data.m_nFishKind > best) (best, id) = (data.m_nFishKind, data.m_nFishId);
        return id;
    }

    /// <summary>The fish in view that is nearest to a point of the sea; 0 for none.</summary>
    public int GetFishIdForMaxNear(Vector3 pos)
    {
        var (best, id) = (float.MaxValue, 0);
        foreach (var fish in m_dicViewItem.Values)
        {
            if (fish.m_fFishData is not { } data) continue;
            var at = fish.Place;
            var distance = Vector2.DistanceSquared(new Vector2(at.X, at.Y), new Vector2(pos.X, pos.Y));
            if (distance < best) (best, id) = (distance, data.m_nFishId);
        }
        return id;
    }

    /// <summary>Marks the fish in view that a torpedo can hit.</summary>
    public void AddLockSkelda()
    {
        foreach (var fish in m_dicViewItem.Values) fish.JudgeAddLockSkelda();
    }

    public void RemoveLockSkelda()
    {
        foreach (var fish in m_dicViewItem.Values) fish.RecycleLockSkelda();
    }

    /// <summary>A fish came into view or left it.</summary>
    public void CallBackFishInView(int fishId, bool isComing)
    {
        if (!isComing)
        {
            if (m_dicViewItem.Remove(fishId, out var gone) && gone.m_fFishData is { } left) ShowBossSea(left.m_nFishKind);
            return;
        }
        if (!m_dicFishItem.TryGetValue(fishId, out var fish) || fish.m_fFishData is not { } data) return;
        m_dicViewItem[fishId] = fish;
        if (SeatManager.Instance?.GetMySelfSeat() is { IsUseYulei: true }) fish.JudgeAddLockSkelda();

        Announce(data.m_nFishKind);
    }

    /// <summary>The boss that came last.</summary>
    internal int? LastBoss { get; private set; }

    /// <summary>A fish that everybody should know of has come.</summary>
    protected virtual void Announce(int kind)
    {
        if (BossKindId.Contains(kind))
        {
            ShowBossSea(kind);
            LastBoss = kind;
            var worth = (long)(Config?.fish_multiple[kind] ?? 0);
            EffectMananger.Show(IsBossScene ? EffectId.BossBossComeEffect : EffectId.BossComeEffect, score: worth, kind: IsBossScene ? kind : 0, boom: 1);
        }
        if (BoosTip.Contains(kind)) EffectMananger.Show(EffectId.BossComeTipEffect, kind: kind);
    }

    /// <summary>The boss scene burns while a boss is in it.</summary>
    private void ShowBossSea(int kind)
    {
        if (IsBossScene && BossKindId.Contains(kind)) LaunchManager.Instance?.ShowBossSceneBG(true, BossInViewDic());
    }

    /// <summary>The own target is asked about in every frame; when it is gone, another takes its place.</summary>
    private void SetFouceFireState(int target)
    {
        if (!IsInViewDic(target) && (Define.LockFish || Define.RageFish)) Target(GetFishIdForMax());
    }

    private void GetLockFishNear(Vector3 point) => Target(GetFishIdForMaxNear(point));

    private void Target(int id)
    {
        SetFishFouce(id, Account.m_wChairID, true);
        RoomMessages.FishToAim.Send(id);
        if (SeatManager.Instance?.GetMySelfSeat() is { } seat) seat.m_SeatData.m_nLockFish = id;
    }
}
