using Client.Framework;
using Engine;

namespace Client.Boot;

/// <summary>
/// Builds the first scene. Views are children of "GameManager", room pickers of "GameRoom", dialogs of "VariableDialog" (they
/// outlive their views), and messages to the player of "ConstDialog".
/// </summary>
public static class BootScene
{
    /// <summary>Starts the practice server; null in a program without one.</summary>
    public static Action? StartServer { get; set; }

    public static void Build()
    {
        try
        {
            BuildObjects();
        }
        catch (Exception error)
        {
            Log.Error(error, "the first screen can't be built");
            BeginWithoutDownloads();
        }
    }

    /// <summary>
    /// Restarts without the downloaded bundles, because the start can't continue with them. If there are none, tells the player
    /// that the game's files are damaged.
    /// </summary>
    public static void BeginWithoutDownloads()
    {
        if (DownloadTrial.Fail()) Restart();
        else ShowDamage();
    }

    private static void BuildObjects()
    {
        // This template comes first: if it can't be read, the bundles don't fit this program.
        var first = Bundles.Template("intro_prefab/Empty_Intro.prefab");
        Tables.Define.HaveEnterGame = false;
        var root = SceneObject.CreateCanvas("GameManager", Layer.RoomControls, "MainScene");
        new SceneObject("MainCamera") { Tag = "MainCamera" }.AddComponent<Camera>().ShowsWhole = true;
        SceneObject.CreateCanvas("GameRoom", Layer.RoomControls, "GameRoom");
        SceneObject.CreateCanvas("VariableDialog", Layer.Dialogs, "VariableDialog");
        SceneObject.CreateCanvas("ConstDialog", Layer.Tips, "ConstDialog");
        var center = root.AddComponent<MsgCenter>();
        center.erroTip = first.Clone(root).GetBelow<BootNotice>(inactiveToo: true) ?? throw new AssetException("the first screen has no BootNotice");
        center.StartClient();
    }

    /// <summary>Builds the scene again at the end of this frame, with the bundles that have been downloaded.</summary>
    public static void Restart() => Scene.Load(() =>
    {
        Bundles.CloseAll();
        ObjectPool.GetSingleton().ResetPool();
        DownloadTrial.Begin();
        Build();
    });

    /// <summary>Shows an error screen that needs no bundles, because the packaged files themselves are damaged.</summary>
    private static void ShowDamage()
    {
        var screen = SceneObject.CreateCanvas("Damage", Layer.Tips);
        screen.AddComponent<Image>().Color = new(12, 74, 156);
        Write(screen, "游戏文件已损坏或正被其他程序使用。\n请重试；如果仍然无法启动，请重新安装游戏。");
        var again = new SceneObject("Button_Again", screen) { Size = new(180, 52), AnchoredPosition = new(0, -90) };
        again.AddComponent<Image>().Color = new(240, 160, 30);
        again.AddComponent<Button>().Clicked += Restart;
        Write(again, "重试");
    }

    private static void Write(SceneObject place, string line)
    {
        var text = new SceneObject("Text", place) { Size = new(800, 60) }.AddComponent<Text>();
        (text.Align, text.Bold, text.Value) = (new(0.5f), true, line);
    }
}
