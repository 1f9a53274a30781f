using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Lets coins and diamonds fly to the seats. Positions are screen coordinates, from the bottom left.</summary>
public class GoldManager : FishRedPackageBase
{
    /// <summary>A catch that pays more than this many times the stake is good, or great.</summary>
    private const double Good = 10, Great = 50;

    /// <summary>Other items appear this many seconds after the coins, and this many pixels above them.</summary>
    internal const double GoodsDelay = 0.4;
    internal const float GoodsRise = 40;

    private const string Room = "fish_redpackage_prefab";
    private const double StreakSeconds = 2;
    private const int LongestStreak = 7;

    /// <summary>Coin sounds for a small, a good and a great catch.</summary>
    private static readonly string[] CoinSounds = ["fish_sound1/coins_small", "fish_sound1/coins_good", "fish_sound1/coins_great"];

    /// <summary>Frames of a spinning coin, by kind of room.</summary>
    private readonly Dictionary<int, Sprite[]> m_dicSprites = [];

    private double _lastCatch = double.NegativeInfinity;
    private int _streak;

    public static GoldManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    /// <summary>Screen position of the player's own seat, 0 to 3.</summary>
    internal static int OwnSeat => HallDataMgr.Instance.GetDisplayChairID(HallDataMgr.Instance.m_accountData.m_wChairID);

    /// <summary>Stores the coin frames for a kind of room, unless there are some already.</summary>
    public void RequestGoldImages(int spType, Sprite[] sprites) => m_dicSprites.TryAdd(spType, sprites);

    protected override void OnCreated()
    {
        Instance = this;
        AddMessages();
    }

    private void AddMessages()
    {
        On(RoomMessages.DropCoins, CreateGoldItem);
        On(RoomMessages.DropTorpedoCoins, CreateBoomItem);
        On(RoomMessages.DropDiamonds, CreateDiamondItem);
        On(RoomMessages.DropDiamondText, CreateDiamondTxt);
    }

    protected override void OnFirstRun()
    {
        var pool = ObjectPool.GetSingleton();
        pool.Load(Room, "GoldItem_Image", "GlodItem");
        pool.Load(Room, "DiamondItem", "DiamondItem");
        pool.Load(Room, "Diamond_txt", "DiamondItemTxt");
        if (AppConst.EnableFishEffect) pool.Load(Room, "Empty_GlodItemGroup", "GlodGroup");
    }

    private void CreateGoldItem(MsgDeadFishData dead)
    {
        var room = FishDataMgrRedpackage.Instance.m_gameConfig?.nGameType ?? 1;
        TakeGroup()?.InitGroup(this, dead, m_dicSprites.GetValueOrDefault(room == 2 ? 1 : room, []));
        foreach (var effect in EffectsOf(dead))
            EffectMananger.Show(effect, at: new(dead.m_fPtX, dead.m_fPtY, 0), seat: dead.m_nChairId, score: dead.m_nScore, kind: dead.m_fishKind,
                boom: dead.m_nBoomTag, boomCount: dead.m_nBoomNum);
        PlayCoins(dead);
    }

    internal static Joy JoyOf(int kind) => FishDataMgrRedpackage.Instance.m_gameConfig?.fish_multiple.ElementAtOrDefault(kind) switch
    {
        > Great => Joy.Great,
        > Good => Joy.Good,
        _ => Joy.Small,
    };

    /// <summary>The point to which the coins of a seat fly.</summary>
    internal Vector3 PurseOf(int seat) => SeatManager.Instance?.m_listSeat.ElementAtOrDefault(seat) is { } found
        ? Object.ToLocal(found.Purse)
        : new Vector3(Define.PointCoinArray[seat], 0);

    /// <summary>Whether the catch is shown on a medal instead of by a plain number.</summary>
    internal virtual bool HasMedal(MsgDeadFishData dead) => FishManager.HasMedal(dead.m_fishKind);

    /// <summary>Where the coins of this kind of fish land, relative to the fish.</summary>
    public virtual IReadOnlyList<Vector2> DropOf(int kind) => Define.CoinDrop(kind);

    /// <summary>Plays the coin sound of a catch. Its pitch rises with each catch that the player makes in a row.</summary>
    protected virtual void PlayCoins(MsgDeadFishData dead)
    {
        var pitch = 1f;
        if (dead.m_nChairId == OwnSeat)
        {
            _streak = Time.Real - _lastCatch < StreakSeconds ? Math.Min(_streak + 1, LongestStreak) : 0;
            _lastCatch = Time.Real;
            pitch = Semitones(_streak);
        }
        SoundManager.PlayAt(dead.m_fPtX, CoinSounds[(int)JoyOf(dead.m_fishKind)], LoudnessOf(dead.m_nChairId), pitch);
    }

    /// <summary>Scale of the effects at a seat. Those of other players are smaller.</summary>
    internal static float SizeOf(int seat) => seat == OwnSeat ? 1 : Motion.OthersSize;

    internal static float LoudnessOf(int seat) => seat == OwnSeat ? 1 : Motion.OthersLoudness;

    internal static float Semitones(int count) => MathF.Pow(2, count / 12f);

    /// <summary>Further effects with the coins, which only the crit room has.</summary>
    protected virtual EffectId[] EffectsOf(MsgDeadFishData dead) => dead switch
    {
        _ when SceneManager.Instance.m_waitAddGame != GameServerKindID.FishCrit => [],
        { m_bCrit: true, m_fishKind: < 16 } => [EffectId.CritSmallDeadEffect],
        { m_bCrit: true } => [EffectId.CritBigDeadEffect],
        { m_fishKind: >= 7 } => [EffectId.CritNoDeadEffect],
        _ => [],
    };

    private void CreateBoomItem(MsgEffectData blast) => TakeGroup()?.InitGroupBoom(this, blast, m_dicSprites.GetValueOrDefault(1, []));

    private GlodItemGroup? TakeGroup()
    {
        if (ObjectPool.GetSingleton().GetOut("GlodGroup") is not { } obj) return null;
        Place(obj, Vector3.Zero, 1);
        return obj.GetOrAddComponent<GlodItemGroup>();
    }

    private void CreateDiamondItem(MsgDeadFishDataDiamond dead)
    {
        var fish = new Vector3(dead.m_fPtX, dead.m_fPtY + GoodsRise, 0);
        var size = SizeOf(dead.m_nChairId);
        var seat = Define.PointArray[dead.m_nChairId];
        foreach (var offset in Define.DiamondDrop(dead.m_fishKind))
        {
            if (ObjectPool.GetSingleton().GetOut("DiamondItem") is not { } diamond) break;
            Place(diamond, fish + new Vector3(offset, 0), 0);
            diamond.SiblingIndex = FirstNumber;
            new Sequence()
                .Interval(GoodsDelay + (Host.Current.Random.NextDouble() * 0.2))
                .Append(diamond.TweenScale(70 * size, 0.2).Ease(Ease.OutBack))
                .Append(diamond.TweenScale(100 * size, 0.2).Loops(4, LoopKind.YoYo))
                .Append(diamond.TweenY(seat.Y, 0.6).Ease(Ease.InBack))
                .Join(diamond.TweenX(seat.X, 0.6).Ease(Ease.Linear))
                .OnComplete(() => ObjectPool.GetSingleton().RecoverObj("DiamondItem", diamond));
        }
        SendMsg(new MsgTowInt64(RoomMessages.SeatWinsDiamonds, dead.m_nChairId, dead.m_nScore));
        var (x, loudness) = (dead.m_fPtX, LoudnessOf(dead.m_nChairId));
        SoundManager.PlayAt(x, SeaRules.Current.DiamondSound, loudness);
        Tween.After(2, () => SoundManager.PlayAt(seat.X, SeaRules.Current.PurseSound, loudness), realTime: true, this);
    }

    private void CreateDiamondTxt(MsgDeadFishDataDiamond dead)
    {
        if (ObjectPool.GetSingleton().GetOut("DiamondItemTxt") is not { } label) return;

        // The text appears below the number of the catch and rises with it.
        var size = SizeOf(dead.m_nChairId);
        var at = GlodItemGroup.InView(new Vector2(dead.m_fPtX, dead.m_fPtY), 160 * size) - new Vector3(0, 50 * size, 0);
        Place(label, at, size);
        label.GetBelow<Text>()!.Value = $"钻石x{dead.m_nScore}";
        label.TweenY(at.Y + 46, 0.9).Delay(0.3);
        Tween.After(1.1, () => ObjectPool.GetSingleton().RecoverObj("DiamondItemTxt", label), realTime: true, label);
    }

    /// <summary>Index at which flying items are inserted, so that they are drawn behind the numbers.</summary>
    private int FirstNumber => Object.Children.TakeWhile(static child => child.GetComponent<GlodItemGroup>() == null).Count() - 1;

    private void Place(SceneObject obj, Vector3 at, float scale)
    {
        obj.SetParent(Object, keepWorld: false);
        obj.SetAsLastSibling();
        obj.LocalPosition = at;
        obj.LocalScale = new Vector3(scale);
    }
}
