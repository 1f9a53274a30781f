using System.Numerics;
using Client.Boot;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Appearance of a fish: animation frames, a skeleton around them or in their place, or a template that carries another fish.
public partial class FishItem
{
    private const float FrameSeconds = 0.1f;
    private const int SwellingFish = 67;
    private const float Small = 0.65f;
    private const float Swollen = 1.2f;

    /// <summary>Starting value of a swelling fish.</summary>
    internal const int PZBaseScore = 100;

    // The camera counts 100 pixels as one unit. Fish that swim to the left are mirrored, so that they aren't upside down.
    protected static readonly Vector3 Upright = new(100, 100, 1);
    protected static readonly Vector3 Mirrored = new(100, -100, 1);

    /// <summary>Animations around the large fish while they swim, by kind.</summary>
    private static readonly Dictionary<int, string> Auras = new()
    {
        [34] = "zhangyu1", [35] = "longguidi1", [36] = "kundi1", [37] = "fx_feilongdian", [39] = "fx_haimoan", [70] = "animation",
    };

    private SpriteRenderer m_imgFish = null!;
    private Vector2 _shadow;
    private SpriteRenderer? m_imgOtherFish;
    private CanvasGroup _cover = null!;
    private SceneObject _figures = null!;
    private Text _award = null!;

    // Objects borrowed from the pool, which are returned with the fish.
    private SceneObject? m_SpecialFish;
    private SceneObject? m_BaseMulti;
    private SceneObject? model;

    /// <summary>The skeleton that is shown, or null.</summary>
    private Skeleton? _figure;
    private List<Sprite> _frames = [];
    private float _frameSeconds = FrameSeconds;
    private float _clock;
    private int _frame;
    private float _size = Small;
    private float _wantedSize = Small;

    /// <summary>Animation frames for swimming.</summary>
    public List<Sprite> m_listSpritesActive { get; set; } = [];

    /// <summary>Animation frames of the fish that a special fish carries.</summary>
    public List<Sprite> m_listSpritesOther { get; set; } = [];

    private static int GameType => FishDataMgrRedpackage.Instance.m_gameConfig?.nGameType ?? 0;

    private static bool IsBossScene => GameType == 2;

    /// <summary>Changes the animation frames and their speed.</summary>
    public void ChangAnimation(List<Sprite> sprites, float seconds)
    {
        (_frames, _frameSeconds, _clock, _frame) = (sprites, seconds, 0, -1);
        Animate();
    }

    /// <summary>Shows the present value of a swelling fish, and lets it swell.</summary>
    public void SetPZMulti(int nBaseMul)
    {
        if (m_BaseMulti?.GetBelow<Text>() is not { } text) return;
        m_fFishData!.nBaseMul = nBaseMul;
        text.Value = nBaseMul.ToString();
        _wantedSize = Swollen;
    }

    protected override void OnCreated()
    {
        m_imgFish = Part<SpriteRenderer>("Image_Fish");
        _shadow = m_imgFish.Shadow;
        _award = Part<Text>("award_text");
        _cover = Object.GetOrAddComponent<CanvasGroup>();
        _figures = Find("Figures")!;
    }

    private T Part<T>(string name)
        where T : class => Find(name)?.GetComponent<T>() ?? throw new InvalidOperationException($"the fish's template has no {typeof(T).Name} \"{name}\"");

    /// <summary>Sets up the appearance. Returns false if a template is missing.</summary>
    protected virtual bool Dress(FishItemData data, float z)
    {
        var kind = data.m_nFishKind;
        m_imgFish.Order = kind < 20 ? 0 : (int)-z;
        m_imgFish.Shadow = _shadow;
        _cover.Alpha = 1;
        (_size, _wantedSize) = (Small, Small);

        var plain = !data.m_isSpecial && !HasFigure(kind) && !(IsBossScene && (kind > 75 || Define.BossFishList.Contains(kind)));
        m_imgFish.Object.Active = plain;
        if (data.m_isSpecial)
        {
            if (!Carry(kind)) return false;
        }
        else if (IsBossScene && kind > 75)
        {
            ShowSeaBoss(kind);
        }
        else
        {
            ShowFigure(kind);
        }

        // A random start, so that fish of a school don't move in step.
        _frames = data.m_isSpecial ? m_listSpritesOther : m_listSpritesActive;
        _frameSeconds = FrameSeconds;
        _clock = _frames.Count * FrameSeconds * Host.Current.Random.NextSingle();
        _frame = -1;
        Animate();

        _award.Object.Active = kind is >= 59 and <= 65;
        if (_award.Object.Active) _award.Value = $"{FishDataMgrRedpackage.Instance.m_gameConfig?.fish_multiple[kind]}张奖券";
        if (kind == SwellingFish) ShowWorth(data.nBaseMul);
        Resize();
        return true;
    }

    /// <summary>Adds the template of a special fish, a plate, bombs or a net, which carries another fish.</summary>
    private bool Carry(int kind)
    {
        m_SpecialFish = Borrow($"FishItem{kind}");
        if (m_SpecialFish == null) return false;
        m_SpecialFish.LocalScale = new Vector3(0.75f, 0.75f, 1);
        if (kind is 38 or 47 or 69) m_imgOtherFish = m_SpecialFish.FindBelow("Image_Fish")?.GetComponent<SpriteRenderer>();
        return true;
    }

    /// <summary>Whether the kind is shown by a skeleton. For bosses called by the horn, the frames are missing or show bites.</summary>
    private bool HasFigure(int kind) => IsHornBoss || (SeaRules.Current.HasPiranhas && kind is >= 54 and <= 57);

    private void ShowFigure(int kind)
    {
        if (HasFigure(kind)) PlayFigure($"fish_boss_{kind}", "animation", 1);
        else if (IsBossScene && Define.BossFishList.Contains(kind)) PlayFigure($"boss_skelda_{kind}", "idle", 1);
        else if (!IsBossScene && Auras.TryGetValue(kind, out var animation)) PlayFigure($"skelda_{kind}", animation, kind == 70 ? 0.75f : Small);
    }

    private void PlayFigure(string name, string animation, float scale)
    {
        _figure = ShowFigure(name);
        if (_figure == null) return;
        _figure.Object.LocalScale = new Vector3(scale, scale, 1);
        _figure.Play(animation, loop: true);
    }

    /// <summary>Shows a skeleton of the fish. All skeletons lie in one object, which is inactive for other fish to save time.</summary>
    internal Skeleton? ShowFigure(string name)
    {
        if (_figures.Find(name)?.GetComponent<Skeleton>() is not { } figure) return null;
        _figures.Active = figure.Object.Active = true;
        return figure;
    }

    private void ShowSeaBoss(int kind)
    {
        model = Borrow($"fish_{kind}");
        Object.LocalPosition = new Vector3(Define.Screen / 2, Object.LocalPosition.Z);
    }

    private void ShowWorth(int nBaseMul)
    {
        m_BaseMulti = Borrow("FishPZBaseMulti");
        SetPZMulti(nBaseMul);
        if (nBaseMul <= PZBaseScore) _wantedSize = Small;
    }

    private SceneObject? Borrow(string name)
    {
        var obj = ObjectPool.GetSingleton().GetOut(name);
        if (obj == null) return null;
        obj.SetParent(Object, keepWorld: false);
        obj.LocalPosition = Vector3.Zero;
        obj.LocalAngles = Vector3.Zero;
        obj.LocalScale = Vector3.One;
        return obj;
    }

    private static void GiveBack(string name, ref SceneObject? obj)
    {
        if (obj != null) ObjectPool.GetSingleton().RecoverObj(name, obj);
        obj = null;
    }

    protected virtual void Undress(int kind)
    {
        GiveBack($"FishItem{kind}", ref m_SpecialFish);
        GiveBack("FishPZBaseMulti", ref m_BaseMulti);
        GiveBack($"fish_{kind}", ref model);
        m_imgOtherFish = null;
        _figure = null;
        if (!_figures.Active) return;
        foreach (var figure in _figures.Children) figure.Active = false;
        _figures.Active = false;
    }

    protected virtual void Turn(int kind, float heading)
    {
        var left = heading is > 90 and < 270;
        var isTicket = kind is >= 59 and <= 65;
        Object.LocalAngles = new Vector3(0, 0, left && isTicket ? heading + 180 : heading);
        if (!isTicket) Object.LocalScale = left ? Mirrored : Upright;
        if (m_BaseMulti != null) m_BaseMulti.LocalScale = left ? new Vector3(-1, 1, 1) : Vector3.One;
    }

    protected virtual void PauseLook(bool paused)
    {
        if (m_SpecialFish != null)
        {
            foreach (var flipbook in m_SpecialFish.GetAllBelow<Flipbook>())
            {
                if (paused) flipbook.Pause();
                else flipbook.Resume();
            }
        }
        if (_figure != null) _figure.TimeScale = paused ? 0 : 1;
    }

    protected virtual void Animate()
    {
        if (_frames.Count > 0)
        {
            var frame = (int)(_clock / _frameSeconds) % _frames.Count;
            if (frame != _frame)
            {
                _frame = frame;
                if (m_imgOtherFish != null) m_imgOtherFish.Sprite = _frames[frame];
                else m_imgFish.Sprite = _frames[frame];
            }
        }
        if (m_bIsFrozen || m_bIsCatch) return;
        _clock += Time.Delta;
        if (_size == _wantedSize) return;
        _size = Math.Min(_wantedSize, _size + ((Swollen - Small) * Time.Delta));
        Resize();
    }

    private void Resize() => m_imgFish.Object.LocalScale = new Vector3(_size, _size, 1);
}
