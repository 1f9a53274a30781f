using System.Numerics;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Visible fish, and the choice of targets among them.
public partial class FishManager
{
    /// <summary>Kinds of fish whose arrival is announced with their name.</summary>
    private static readonly HashSet<int> BoosTip = [40, 41, 45, 48, 66, 67, 68, 69, 70];

    /// <summary>Visible fish by id.</summary>
    public Dictionary<int, FishItem> m_dicViewItem { get; } = [];

    private static bool IsBossScene => Config?.nGameType == 2;

    public Dictionary<int, FishItem> GetDicInView() => m_dicViewItem;

    public bool IsInViewDic(int fishId) => m_dicViewItem.ContainsKey(fishId);

    /// <summary>Whether a boss is visible. For boss rooms use <see cref="BossInViewDic"/>.</summary>
    internal bool HasBoss => m_dicViewItem.Values.Any(fish => fish.m_fFishData is { } data && IsBoss(data.m_nFishKind));

    protected virtual bool IsBoss(int kind) => BossKindId.Contains(kind);

    /// <summary>Whether there is a fish of this kind that isn't leaving.</summary>
    internal bool Stays(int kind) => m_dicFishItem.Values.Any(fish => fish.m_fFishData?.m_nFishKind == kind && fish.Stays());

    public bool BossInViewDic()
    {
        foreach (var fish in m_dicViewItem.Values)
            if (fish.m_fFishData is { m_nFishKind: >= 34 and <= 39 }) return true;
        return false;
    }

    /// <summary>Shows or hides that a chair is locked on a fish.</summary>
    public void SetFishFouce(int id, int chair, bool fouce)
    {
        if (m_dicFishItem.TryGetValue(id, out var fish)) fish.SetFouceActive(chair, fouce);
    }

    /// <summary>Id of the first visible fish of the highest kind. 0 if there is none above kind 0.</summary>
    public int GetFishIdForMax()
    {
        var (best, id) = (0, 0);
        foreach (var fish in m_dicViewItem.Values)
            if (fish.m_fFishData is { } data && data.m_nFishKind > best) (best, id) = (data.m_nFishKind, data.m_nFishId);
        return id;
    }

    /// <summary>Id of the visible fish nearest to a point on the screen; 0 if there is none.</summary>
    public int GetFishIdForMaxNear(Vector3 pos)
    {
        var (best, id) = (float.MaxValue, 0);
        foreach (var fish in m_dicViewItem.Values)
        {
            if (fish.m_fFishData is not { } data) continue;
            var at = fish.Place;
            var distance = (new Vector2(at.X - pos.X, at.Y - pos.Y) * Window.Stretch).LengthSquared();
            if (distance < best) (best, id) = (distance, data.m_nFishId);
        }
        return id;
    }

    /// <summary>Marks the visible fish that a torpedo can hit.</summary>
    public void AddLockSkelda()
    {
        foreach (var fish in m_dicViewItem.Values) fish.JudgeAddLockSkelda();
    }

    public void RemoveLockSkelda()
    {
        foreach (var fish in m_dicViewItem.Values) fish.RecycleLockSkelda();
    }

    /// <summary>Called when a fish has become visible or hidden.</summary>
    public void CallBackFishInView(int fishId, bool isComing)
    {
        if (!isComing)
        {
            if (m_dicViewItem.Remove(fishId, out var gone) && gone.m_fFishData is { } left) ShowBossSea(left.m_nFishKind);
            return;
        }
        if (!m_dicFishItem.TryGetValue(fishId, out var fish) || fish.m_fFishData is not { } data) return;
        // A boss whose path crosses the sea twice passes by once more while he hurries away.
        if (fish.IsHurrying) return;
        m_dicViewItem[fishId] = fish;
        if (SeatManager.Instance?.GetMySelfSeat() is { IsUseYulei: true }) fish.JudgeAddLockSkelda();

        Announce(data.m_nFishKind);
    }

    /// <summary>Kind of the boss that appeared last.</summary>
    internal int? LastBoss { get; private set; }

    /// <summary>Announces bosses and other rare fish that have become visible.</summary>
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

    /// <summary>Changes the background of a boss room, which burns while a boss is visible.</summary>
    private void ShowBossSea(int kind)
    {
        if (IsBossScene && BossKindId.Contains(kind)) LaunchManager.Instance?.ShowBossSceneBG(true, BossInViewDic());
    }

    /// <summary>Chooses another target if the player's present one is no longer visible. Called in every frame.</summary>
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
