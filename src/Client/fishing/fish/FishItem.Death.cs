using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// How a fish dies or leaves, after which it returns to the pool.
public partial class FishItem
{
    // Steps of the death animation: flash, swell, shrink. Times are fractions of `DeathSeconds`.
    private const float DeathSeconds = 0.55f;
    private const float Flashed = 0.2f;
    private const float Swelled = 0.28f;
    private const float Fades = 0.6f;
    private const float LargestSize = 1.28f;
    private const float LastSize = 0.2f;

    private const double LeaveSeconds = 0.5;

    /// <summary>Degrees by which a fish turns while it shrinks.</summary>
    private const float Whirl = 110;

    private float _death;
    private bool _dying;
    private bool _isFlashedWhite;
    private Vector3 _deathScale;
    private Vector3 _deathAngles;
    private float _whirl;

    /// <summary>Winnings of each step of a great boss's death animation.</summary>
    public long[] i64BossScore { get; set; } = [];

    /// <summary>Plays the death of a fish that was caught by this chair.</summary>
    public void OnPlayDead(int chair)
    {
        if (EndLife() is { } data) PlayDeath(chair, data.m_nFishKind);
    }

    /// <summary>Lets a boss or god whose time is over shrink away.</summary>
    public void Leave()
    {
        if (EndLife() != null) Object.TweenScale(0, LeaveSeconds).Ease(Ease.InBack).OnComplete(Recycle);
    }

    /// <summary>Takes the fish out of the game while it can still be seen. Null if that was done before.</summary>
    private FishItemData? EndLife()
    {
        if (m_fFishData is not { } data || m_bIsCatch) return null;
        m_bIsCatch = true;
        OnActiveSelf(); // Ice would stop the animation that follows.
        StopStanding(data);
        ClearFouce();
        RecycleLockSkelda();
        _manager.CallBackFishDead(data.m_nFishId);
        return data;
    }

    protected virtual void PlayDeath(int chair, int kind)
    {
        if (kind == SwellingFish) PlayBurst("animation");
        if (IsBossScene && _figure != null && Define.BossFishList.Contains(kind)) PlayBossDeath(chair, kind, _figure);
        else OnPlayDisappear();
    }

    /// <summary>Ends the death animation of a great boss.</summary>
    public void OnPlayDisappear1(int kind)
    {
        var end = kind == 39 ? 5 : 4;
        Log.Info($"发送海底狂欢结束:{end}");
        TableRequests.BonusSeen.Send(0, end);
        Recycle();
    }

    /// <summary>Returns the fish to the pool, with everything that it borrowed from there.</summary>
    public void Recycle()
    {
        if (m_fFishData is not { } data) return;
        OnActiveSelf();
        StopStanding(data);
        ClearFouce();
        RecycleLockSkelda();
        Undress(data.m_nFishKind);
        m_fFishData = null;
        Strike(null);
        m_bIsCatch = IsHurrying = _inView = _dying = false;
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

    /// <summary>Starts the normal death animation: flash, swell, and shrink while turning.</summary>
    private void OnPlayDisappear()
    {
        (_dying, _death, _deathScale, _deathAngles) = (true, 0, Object.LocalScale, Object.LocalAngles);
        _whirl = Host.Current.Random.Next(2) == 0 ? Whirl : -Whirl;
        m_imgFish.Shadow = Vector2.Zero;
        Strike(Material.Struck);
    }

    private void Die()
    {
        if (!_dying) return;
        _death += Time.Delta / DeathSeconds;
        if (_death >= 1)
        {
            Recycle();
            return;
        }
        if (_death > Flashed) Strike(null);
        var shrunk = Math.Max(0, (_death - Swelled) / (1 - Swelled));
        var size = shrunk == 0
            ? float.Lerp(1, LargestSize, (float)Ease.OutQuad.At(_death / Swelled))
            : float.Lerp(LargestSize, LastSize, shrunk * shrunk);
        Object.LocalScale = _deathScale * size;
        Object.LocalAngles = _deathAngles with { Z = _deathAngles.Z + (_whirl * shrunk * shrunk) };
        _cover.Alpha = Math.Min(1, (1 - _death) / (1 - Fades));
    }

    private void Strike(Material? material)
    {
        if (_isFlashedWhite == (material != null)) return;
        _isFlashedWhite = material != null;
        foreach (var part in Tinted) part.Material = material;
    }

    /// <summary>Plays a splash of water at a swelling fish.</summary>
    private void PlayBurst(string animation)
    {
        if (ShowFigure("skelda_pzy") is { } burst) burst.Play(animation, whenComplete: () => burst.Object.Active = false);
    }
}
