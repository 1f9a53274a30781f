using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Loads the assets of the fish one by one behind a loading bar, before the room's managers are created.
public partial class Fish
{
    private const double LoadLimit = 20;
    private const double StatusLimit = 3;
    private const double PictureLimit = 2;

    private readonly Queue<Action> _loads = [];
    private int _loadCount;
    private Image? _progress;

    /// <summary>Animation frames of each kind of fish.</summary>
    private readonly Dictionary<int, List<Sprite>> m_dicSpritesActive = [];

    private Texture? IceTex;

    /// <summary>Whether this level is a boss room, which has its own fish.</summary>
    private static bool IsBossScene => AppConst.gameLevelCurrent is GameServerServerLevel.FishPiranha or GameServerServerLevel.Fish7;

    private void StartLoadGameRes()
    {
        Log.Info($" 预加载游戏资源{AppConst.gameLevelCurrent}");
        if (GetHolon("Fish_Loading2") is { } picture) picture.Active = IsBossScene;
        _progress = GetUIComponent<Image>("Fish_Loading_progress");
        QueueLoads();
        if (!Host.Current.IsStepped)
            foreach (var bundle in BundlesOfParts)
                foreach (var template in Bundles.Get(bundle).Templates) Load(bundle, template, static _ => { });
        _loads.Enqueue(Begin);
        _loadCount = _loads.Count;
        Tween.After(LoadLimit, OnLoadTooLong, realTime: true, this, _loads);
        LoadNext();
    }

    /// <summary>Bundles whose templates the room's parts need immediately. They are loaded behind the bar, too.</summary>
    protected virtual string[] BundlesOfParts => ["fish_redpackage_prefab", "fish_effect"];

    protected virtual void QueueLoads()
    {
        LoadTemplate("fish_redpackage_prefab", "FishItem.prefab", "FishItem");
        if (IsBossScene) LoadBossScene();
        else LoadSea();
        Load("fish_effect", "ice-tt.png", asset => IceTex = (asset as Sprite)?.Texture);
        LoadTemplate("fish_redpackage_prefab", "Image_Fouce.prefab", "Image_Fouce");
    }

    private void LoadSea()
    {
        LoadFrames("fish_spriteatlas", "fish_sp1", Define.ActiveFish, [.. Enumerable.Range(0, 23)]);
        LoadFrames("fish_spriteatlas", "fish_sp2", Define.ActiveFish, 23, 25, 26, 28, 31, 32, 33);
        LoadFrames("fish_spriteatlas", "fish_sp3", Define.ActiveFish, 34, 35, 40, 41, 42, 43, 44, 45, 46, 48, 49, 50, 51, 52, 53, 54, 55);
        LoadFrames("fish_spriteatlas", "fish_sp4", Define.ActiveFish, 36, 37);
        LoadFrames("fish_spriteatlas", "fish_sp5", Define.ActiveFish, 39, 58, 59, 66, 67, 68, 69, 70, 71, 72, 73, 74, 75);
        foreach (var kind in new[] { 24, 27, 30, 38, 47, 69, 29 }) LoadTemplate("fish_item_prefab", $"fish_{kind}.prefab", $"FishItem{kind}");
    }

    private void LoadBossScene()
    {
        for (var kind = 76; kind <= 82; kind++) LoadTemplate("fish_item_prefab", $"fish_{kind}.prefab", $"fish_{kind}");
        LoadFrames("fishboss_spriteatlas", "bossfish_sp1", Define.ActiveBSFish, [.. Enumerable.Range(0, 15)]);
        LoadFrames("fishboss_spriteatlas", "bossfish_sp3", Define.ActiveBSFish, 46);
    }

    /// <summary>Loads a template of a fish and stores it in the pool under this name.</summary>
    protected void LoadTemplate(string bundle, string asset, string name) => Load(bundle, asset, found =>
    {
        if (found is SceneObject template) ObjectPool.GetSingleton().SaveObjMode(name, template);
        else Log.Error($"鱼模板未找到：{bundle}/{asset}");
    });

    /// <summary>Loads the frames of these kinds. Sprite names count kinds and frames from 1.</summary>
    private void LoadFrames(string bundle, string atlas, int[] frames, params int[] kinds) => Load(bundle, $"{atlas}.spriteatlas", found =>
    {
        if (found is not SpriteAtlas sprites) return;
        foreach (var kind in kinds)
        {
            if (frames[kind] < 1) continue;
            var list = m_dicSpritesActive[kind] = [];
            for (var i = 1; i <= frames[kind]; i++)
            {
                if (sprites.Get($"fish{kind + 1}_{i}") is { } sprite) list.Add(sprite);
                else Log.Error($"鱼未找到资源！id：{kind} I:{i - 1}");
            }
        }
    });

    private void Load(string bundle, string asset, Action<object?> take) => _loads.Enqueue(() => ResourceFactory.LoadRes(true, bundle, asset, value =>
    {
        if (!IsAlive || _loadCount == 0) return;
        take(value[0]);
        LoadNext();
    }));

    private void LoadNext()
    {
        if (_progress != null) _progress.FillAmount = 1 - ((float)_loads.Count / _loadCount);
        var load = _loads.Dequeue();
        if (Window.HasTime) load();
        else Tween.After(0, load, realTime: true, this);
    }

    private void Begin()
    {
        Tween.Kill(_loads);
        OnLoadComplete();
        Tween.After(0.5, () => Uncover(Time.Real + PictureLimit), realTime: true, this);
        Tween.After(StatusLimit, AskForStatus, realTime: true, this);
    }

    /// <summary>Removes the loading picture when the table's status is there and all textures are loaded, or at the time limit.</summary>
    private void Uncover(double limit)
    {
        if ((Texture.AreMissed || !_touches.TakesTouches) && Time.Real < limit)
        {
            Tween.After(0.05, () => Uncover(limit), realTime: true, this);
            return;
        }
        Window.AwaitView();
        GetHolon("loading_canvas")?.Destroy();
    }

    /// <summary>If the table's status is still missing, asks for it once more, then gives up.</summary>
    private void AskForStatus()
    {
        if (_touches.TakesTouches) return;
        RoomRequests.TellReady.Send();
        Tween.After(StatusLimit, () =>
        {
            if (!_touches.TakesTouches) Lose(PoorNetwork);
        }, realTime: true, this);
    }

    private void OnLoadTooLong()
    {
        _loadCount = 0;
        GlobalTip.Instance?.ShowErrorTip("资源读取失败，请尝试重启游戏", GameOverBackToHall);
    }
}
