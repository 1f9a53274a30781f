using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// The ways out of the sea, all of which lead back to the pool.
public partial class FishItem
{
    private const float FadeSeconds = 0.5f;
    private const float FadeSize = 0.75f;

    private float _fade;
    private bool _fading;
    private Vector3 _fadeScale;

    /// <summary>What each part of the death of a boss of bosses brings.</summary>
    public long[] i64BossScore { get; set; } = [];

    /// <summary>It is caught, by this chair.</summary>
    public void OnPlayDead(int chair)
    {
        if (m_fFishData is not { } data || m_bIsCatch) return;
        m_bIsCatch = true;
        ClearFouce();
        RecycleLockSkelda();
        _manager.CallBackFishDead(data.m_nFishId);
        PlayDeath(chair, data.m_nFishKind);
    }

    protected virtual void PlayDeath(int chair, int kind)
    {
        if (kind == SwellingFish) PlayBurst("animation");
        if (IsBossScene && _figure != null && Define.BossFishList.Contains(kind)) PlayBossDeath(chair, kind, _figure);
        else OnPlayDisappear();
    }

    /// <summary>The show of a boss of bosses is over.</summary>
    public void OnPlayDisappear1(int kind)
    {
        var end = kind == 39 ? 5 : 4;
        Log.Info($"发送海底狂欢结束:{end}");
        SendMsg(new Msg<long, int>(15201, 0, end));
        Recycle();
    }

    /// <summary>Back to the pool, with all it borrowed.</summary>
    public void Recycle()
    {
        if (m_fFishData is not { } data) return;
        ClearFouce();
        RecycleLockSkelda();
        Undress(data.m_nFishKind);
        m_fFishData = null;
        m_bIsCatch = m_bIsFrozen = _inView = _fading = false;
        (bezierGroup, _curve, _lastPoint) = ([], 0, null);
        _tinted.Clear();
        ObjectPool.GetSingleton().RecoverObj("FishItem", Object);
        _manager.OnFishGone(data.m_nFishKind);
    }

    private void PlayBossDeath(int chair, int kind, Skeleton figure)
    {
        var shows = Define.BossSceneBossFishDeadAnim[kind == 37 ? 34 : kind];
        if (kind is 37 or 39)
        {
            _manager.CallBackBossFishDeadAnim(chair, this, figure, shows, i64BossScore);
            return;
        }
        SoundManager.Play($"fishboss_sound1/fish_{kind}_0");
        if (kind == 34) OnPlayDisappear();
        else figure.Play(shows[0], whenComplete: OnPlayDisappear);
    }

    /// <summary>Shrinks and fades.</summary>
    private void OnPlayDisappear() => (_fading, _fade, _fadeScale) = (true, 0, Object.LocalScale);

    private void FadeAway()
    {
        if (!_fading) return;
        _fade += Time.Delta / FadeSeconds;
        _cover.Alpha = 1 - _fade;
        Object.LocalScale = _fadeScale * float.Lerp(1, FadeSize, _fade);
        if (_fade >= 1) Recycle();
    }

    /// <summary>Water bursts from a swelling fish.</summary>
    private void PlayBurst(string animation)
    {
        if (ShowFigure("skelda_pzy") is { } burst) burst.Play(animation, whenComplete: () => burst.Object.Active = false);
    }
}
