/*
 * Keeps two kinds of marks on a fish. Chairs in lockChair share one ring: the first to lock on
 * brings it, and ClearFouce removes it when the last one leaves or the fish goes out of view. The
 * ring hangs on the manager's object, so Aim has to move it along with lockPoint. The flash is a
 * timer, _flash, which OnFrame advances through FadeFlash and Tint turns into a colour. The
 * torpedo mark doesn't depend on lockChair.
 */
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Marks on a living fish: a flash when it is hit, and rings when it is a target.
public partial class FishItem
{
    private const string Mark = "Image_Fouce";
    private const string TorpedoMark = "Effect_Yulei_Lock";
    private const float FlashSeconds = 0.6f;

    private static readonly Color CatchFishColor = new(219, 102, 84);

    private readonly List<Drawable> _tinted = [];
    private SceneObject? m_imgCircle;
    private SceneObject? YuleiLock;
    private Color _flashFrom;
    /// <summary>
    /// Seconds into the flash; at FlashSeconds or more, none is running.
    /// </summary>
    private float _flash = FlashSeconds;

    /// <summary>Chairs that are locked on this fish.</summary>
    public HashSet<int> lockChair { get; } = [];

    private bool IsOwnTarget => lockChair.Contains(HallDataMgr.Instance.m_accountData.m_wChairID);

    /// <summary>Lets the fish flash after a hit.</summary>
    public virtual void OnCrashFishEnter()
    {
        if (m_fFishData is not { } data || m_bIsCatch) return;
        // Starts from the present tint, read before the timer is reset, so a hit during a flash
        // doesn't make the colour jump.
        Flash(Tint);
        if (data.m_nFishKind == SwellingFish) PlayBurst("animation1");
    }

    /// <summary>Adds or removes a chair that is locked on this fish.</summary>
    public void SetFouceActive(int chair, bool on)
    {
        if (m_fFishData == null || m_bIsCatch) return;
        if (!on)
        {
            if (lockChair.Remove(chair) && lockChair.Count == 0) ClearFouce();
        }
        else if (lockChair.Add(chair) && lockChair.Count == 1)
        {
            m_imgCircle = ObjectPool.GetSingleton().GetOut(Mark);
            if (m_imgCircle == null) return;
            m_imgCircle.SetParent(_manager.Object, keepWorld: false);
            var (from, to) = SeaRules.Current.MarkSize;
            m_imgCircle.LocalScale = new Vector3(from, from, 1);
            m_imgCircle.TweenScale(new Vector3(to, to, 1), 0.3);
            Aim(lockPoint);
        }
        // Also reached when another chair comes or goes; the timer check keeps a running flash
        // from starting over.
        if (IsOwnTarget && _flash >= FlashSeconds) Flash(Color.White);
    }

    /// <summary>Adds the torpedo mark, if torpedoes can hit this fish.</summary>
    public void JudgeAddLockSkelda()
    {
        if (YuleiLock != null || m_bIsCatch || m_fFishData is not { m_nFishKind: >= 22 and <= 33 }) return;
        YuleiLock = Borrow(TorpedoMark);
        if (YuleiLock?.GetBelow<Skeleton>() is { } figure) figure.Play("lock_mark1", whenComplete: () => figure.Play("lock_mark2", loop: true));
        if (YuleiLock?.GetBelow<Button>() is { } button)
        {
            button.Interactable = true;
            button.Clicked += SendUseYulei;
        }
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[21]}");
    }

    public void RecycleLockSkelda()
    {
        // The handler must go before the mark does, or a reused button would still fire for this
        // fish.
        StopUseYulei();
        GiveBack(TorpedoMark, ref YuleiLock);
    }

    private void SendUseYulei()
    {
        // Unsubscribes before sending, so one mark sends at most one request; the mark itself
        // stays until RecycleLockSkelda.
        StopUseYulei();
        if (m_fFishData is { } data) ButtonManager.Instance?.SendUseYulei(data.m_nFishId);
    }

    private void StopUseYulei()
    {
        if (YuleiLock?.GetBelow<Button>() is not { } button) return;
        button.Interactable = false;
        button.Clicked -= SendUseYulei;
    }

    private void ClearFouce()
    {
        // With no chairs left, IsOwnTarget is false and FadeFlash can't start the flash again.
        lockChair.Clear();
        if (m_imgCircle != null) Tween.KillTarget(m_imgCircle);
        GiveBack(Mark, ref m_imgCircle);
        EndFlash();
    }

    private void Aim(Vector2 at)
    {
        lockPoint = at;
        if (m_imgCircle != null) m_imgCircle.LocalPosition = new Vector3(at, 0);
    }

    // ---- the flash

    private Color Tint => _flash >= FlashSeconds ? Color.White : Color.Lerp(_flashFrom, CatchFishColor, 1 - MathF.Pow(1 - (_flash / FlashSeconds), 2));

    /// <summary>
    /// Tint then changes fast at first and slows down: after 0.3 of 0.6 seconds it is 1 - 0.5 * 0.5
    /// = 0.75 of the way to CatchFishColor, and at 0.6 it is white.
    /// </summary>
    private void Flash(Color from) => (_flashFrom, _flash) = (from, 0);

    /// <summary>Fades the flash. It starts again while the player is locked on this fish.</summary>
    private void FadeFlash()
    {
        if (_flash >= FlashSeconds) return;
        _flash += Time.Delta;
        // White gets painted either way: a restart puts the timer at 0, where Tint is the starting
        // colour.
        if (_flash >= FlashSeconds && IsOwnTarget) Flash(Color.White);
        Paint(Tint);
    }

    private void EndFlash()
    {
        if (_flash >= FlashSeconds) return;
        _flash = FlashSeconds;
        Paint(Color.White);
    }

    protected virtual void Paint(Color color)
    {
        foreach (var part in Tinted) part.Color = color;
    }

    /// <summary>The drawables that belong to the fish itself and flash with it.</summary>
    private List<Drawable> Tinted
    {
        get
        {
            // An empty list means that the parts aren't collected yet. Once found they are kept,
            // so a change of look needs an empty list first.
            if (_tinted.Count > 0) return _tinted;
            if (m_SpecialFish != null) _tinted.AddRange(m_SpecialFish.GetAllBelow<SpriteRenderer>());
            else _tinted.Add(m_imgFish);
            if (_figure != null) _tinted.Add(_figure);
            return _tinted;
        }
    }
}
