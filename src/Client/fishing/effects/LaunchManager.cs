using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The background of the 2D sea: its pictures, also frozen, the tides, and the boss rooms.</summary>
public sealed class LaunchManager : FishRedPackageBase
{
    private const int BossSea = 5;
    private const int FirstSeaBoss = 76;
    private const float FarView = 5;
    private const float NearView = 1;

    /// <summary>Longest time in seconds for which the last background waits for the pictures of the next one.</summary>
    private const double LongestWait = 5;

    private readonly Dictionary<string, Sprite> m_bgDic = [];
    private SpriteRenderer m_bg_obj = null!;
    private SpriteRenderer _formerBg = null!;
    private SceneObject Effect_BossBg = null!;
    private SceneObject Sprite_BossLaunchBg = null!;
    private Camera fishCamera_BG = null!;
    private bool _dived;

    public static LaunchManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    /// <summary>Number of the background: 1 to 4, or 5 in boss rooms. Each has its own music.</summary>
    public int bg_id { get; private set; } = 1;

    private static bool IsBossScene => AppConst.gameLevelCurrent is GameServerServerLevel.FishPiranha or GameServerServerLevel.Fish7;

    /// <summary>Shows or hides the background of boss rooms, which burns while a boss is there.</summary>
    public void ShowBossSceneBG(bool b_bossscene, bool fire)
    {
        if (b_bossscene)
        {
            bg_id = BossSea;
            // Bosses have their own music.
            if (!fire) PlayBossMusic();
        }
        Log.Info("ShowBossSceneBG!!!!");
        Effect_BossBg.Active = b_bossscene;
        var (water, burning) = (Effect_BossBg.Find("Effect_BossBgWarter")!, Effect_BossBg.Find("Effect_BossBgFire")!);
        var (next, last) = fire ? (burning, water) : (water, burning);
        next.Active = true;
        Tween.Kill(Effect_BossBg);
        // The last background stays until the pictures of the next one are there, because there is nothing behind them but black.
        Tween.When(static () => !Texture.AreMissed, LongestWait, () => last.Active = false, this, id: Effect_BossBg);
    }

    protected override void OnCreated()
    {
        Instance = this;
        AddMessages();
    }

    private void AddMessages()
    {
        On(RoomMessages.SetSea, m => SetBg(m.active, m.active_other));
        On(RoomMessages.TideComes, StartFishWave);
        On(RoomMessages.SceneIndex, SetSea);
        On(RoomMessages.GameConfig, () => Log.Info($"场景图片ID:{bg_id}"));
        On(RoomMessages.BossSea, MoveScene);
    }

    protected override void OnFirstRun()
    {
        m_bg_obj = GetUIComponent<SpriteRenderer>("Sprite_LaunchBg")!;
        _formerBg = GetUIComponent<SpriteRenderer>("Sprite_FormerBg")!;
        ResourceFactory.LoadRes(false, "fish_image3", "FishBgAtlas.spriteatlas", seas => KeepSeas("bg", seas));
        ResourceFactory.LoadRes(false, "fish_image3", "FishBgIceAtlas.spriteatlas", seas => KeepSeas("bfbg", seas));

        if (IsBossScene) bg_id = BossSea;
        // Normally the server has named the background by now. If it is late, the first one is shown.
        CallAfter(0.5f, ShowAnySea);

        Effect_BossBg = GetHolon("Effect_BossBg")!;
        Sprite_BossLaunchBg = Effect_BossBg.FindBelow("Sprite_BossLaunchBg")!;
        Sprite_BossLaunchBg.Active = false;
        fishCamera_BG = Find("FishMainCamera_BG_n")!.GetComponent<Camera>()!;
        ShowBossSceneBG(IsBossScene, fire: false);
    }

    private void ShowAnySea()
    {
        if (m_bg_obj.Sprite == null) SetBg(Define.FrogenFish, wave: false);
    }

    /// <summary>Sets the background that the server has chosen for the whole table.</summary>
    private void SetSea(int index)
    {
        if (IsBossScene || index is < 0 or > 3) return;
        bg_id = index + 1;
        SetBg(Define.FrogenFish, wave: false);
    }

    private void KeepSeas(string prefix, object?[]? value)
    {
        if (value is not [SpriteAtlas atlas, ..]) return;
        for (var i = 1; i <= 4; i++)
            if (atlas.Get(prefix + i) is { } sea) m_bgDic[prefix + i] = sea;
    }

    /// <summary>Shows the present background, or after a tide the next one. After the fourth, 3 and 4 alternate.</summary>
    private void SetBg(bool Ice, bool wave)
    {
        if (wave) bg_id = bg_id >= 4 ? 3 : bg_id + 1;
        Log.Info($"使用场景图片ID:{bg_id}");
        if (!m_bgDic.TryGetValue((Ice ? "bfbg" : "bg") + bg_id, out var sea) || sea == m_bg_obj.Sprite) return;
        // The former picture stays behind the new one until that has been unpacked.
        (_formerBg.Sprite, m_bg_obj.Sprite) = (m_bg_obj.Sprite, sea);
        Tween.Kill(_formerBg);
        Tween.After(LongestWait, () => _formerBg.Sprite = null, realTime: true, this, id: _formerBg);
    }

    /// <summary>Starts a tide. The old background covers the new one until the wave has passed.</summary>
    private void StartFishWave(CMD_S_NewSwitchScene tide)
    {
        var old = GetUIComponent<Image>("Launch_LastBg")!;
        old.OverrideSprite = m_bgDic.GetValueOrDefault($"bg{bg_id}") ?? Effect_BossBg.GetBelow<Image>()?.Sprite;
        SetBg(Ice: false, wave: true);
        Effect_BossBg.Active = false;
        RoomMessages.TideStarts.Send(tide);
        RoomMessages.ShowTide.Send();
    }

    /// <summary>Zooms to the background of a god that a player has called, and back when the call has ended.</summary>
    private void MoveScene(MsgPropertyDataExCallSeaBoss call)
    {
        const string id = "FishMainCamera_BG_n";
        if (!call.active && !_dived) return;
        _dived = call.active;
        Tween.Kill(id);
        if (call.active)
        {
            ResetBg(call.fishKind);
            Zoom(FarView, NearView).Id(id).OnComplete(() =>
            {
                Sprite_BossLaunchBg.LocalScale = new(100);
                Sprite_BossLaunchBg.Active = true;
                EffectMananger.Instance?.PlayBoosComeSound(call.fishKind);
                call.CallFish?.Invoke();
            });
            return;
        }
        Sprite_BossLaunchBg.Active = false;
        Zoom(NearView, FarView).Join(Sprite_BossLaunchBg.TweenScale(0, 0.5)).Id(id).OnComplete(() =>
        {
            Log.Info("j镜头拉回");
            PlayBossMusic();
        });
    }

    private Sequence Zoom(float from, float to) =>
        new Sequence().Append(Tween.Value(from, to, 1, size => fishCamera_BG.OrthographicSize = size)).Owner(this);

    private void ResetBg(int kind)
    {
        if (kind < FirstSeaBoss) return;
        Log.Info($"海神鱼背景 BG_{kind}");
        ResourceFactory.LoadRes(true, "fish_image3", $"sea_boss_bj{kind}.png", value =>
        {
            if (value is [Sprite sea, ..]) Sprite_BossLaunchBg.GetComponent<SpriteRenderer>()!.Sprite = sea;
            else Log.Error($"海神鱼加载背景失败！！ id:{kind}");
        });
    }

    private void PlayBossMusic() => SoundManager.PlayMusic("fish_sound1/bgm_bossscene");
}
