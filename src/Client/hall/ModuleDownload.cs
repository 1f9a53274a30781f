using System.Collections;
using Client.Boot;
using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>Button on a game whose files have to be downloaded. Afterwards it disappears, and the game can be entered.</summary>
public sealed class ModuleDownload : HallBase
{
    private static readonly Dictionary<GameModule, ModuleDownload> Offers = [];

    /// <summary>Running downloads. They continue when the hall is destroyed; the button in the next hall joins them.</summary>
    private static readonly Dictionary<GameModule, Routine> Downloads = [];

    private GameModule _module = null!;
    private Action? _then;
    private bool _isAwaited;

    /// <summary>Locks the game's button until its files have been downloaded.</summary>
    internal static void Offer(GameModule module, Func<string, SceneObject?> find)
    {
        if (module.Missing.Count == 0 || find(module.Card) is not { } card || card.Find("Button") is not { } place) return;
        card.GetComponent<Button>()?.Interactable = false;
        place.Active = true;
        var download = Offers[module] = place.AddComponent<ModuleDownload>();
        download._module = module;
        download.Write("");
        download.Fill(0);
        place.GetComponent<Button>()!.Clicked += () => download.Fetch();
        if (IsUnderWay(module)) download.Fetch();
    }

    /// <summary>Downloads the files of a game that the player wants to enter.</summary>
    internal static void Fetch(GameModule module, Action then)
    {
        if (Offers.GetValueOrDefault(module) is { IsAlive: true } download) download.Fetch(then);
    }

    private static bool IsUnderWay(GameModule module) => Downloads.GetValueOrDefault(module) is { Done: false };

    private void Fetch(Action? then = null)
    {
        _then = then ?? _then;
        if (_isAwaited) return;
        _isAwaited = true;
        GetComponent<Button>()!.Interactable = false;
        GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas("load2");
        Write("检查更新中");
        if (!IsUnderWay(_module)) Downloads[_module] = Scene.StartRoutine(Download(_module));
        // The routine belongs to the scene, because the hall may be hidden meanwhile.
        Scene.StartRoutine(Load());
    }

    private static IEnumerator Download(GameModule module) =>
        new BundleDownload(module.Missing, text => Offers[module].Write(text), part => Offers[module].Fill(part)) { IsAside = true }.Run();

    private IEnumerator Load()
    {
        yield return Downloads[_module];
        if (!IsAlive) yield break;

        // Open bundles still contain the old files.
        foreach (var bundle in _module.Bundles) Bundles.Close(bundle);
        var isOpen = false;
        On(_module.Opened, () => isOpen = true);
        SendMsg(new HunkAssetReses(AssetMessages.Open, _module.Bundles, 0, 0, _module.Opened));
        for (float part = 0; !isOpen; part = Math.Min(0.95f, part + (float)Time.Delta))
        {
            Fill(part);
            Write($"正在解析{(int)(part * 100)}%");
            yield return null;
            if (!IsAlive) yield break;
        }
        Write("解析100%");
        _module.Missing.Clear();
        GetHolon(_module.Card)?.GetComponent<Button>()?.Interactable = true;
        LogToFile.Log($"加载{_module.Name}完成!!!!!!!!!!");
        _then?.Invoke();
        Object.Destroy();
    }

    private void Write(string text)
    {
        if (IsAlive) Object.Find("Text")?.GetComponent<Text>()?.Value = text;
    }

    private void Fill(float part)
    {
        if (IsAlive) Object.Find("Image")?.GetComponent<Image>()?.FillAmount = part;
    }
}
