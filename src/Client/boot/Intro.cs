using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Boot;

/// <summary>
/// The first screen. Behind it, the client asks for the current versions and loads the bundles that messages to the player need.
/// The loading screen follows in front of the same backdrop.
/// </summary>
public sealed class Intro : LoginBase
{
    /// <summary>Minimum time in seconds for which the screen is shown.</summary>
    public const double delayTime = 3.5;

    private double startTime;
    private SceneObject? Empty_LoadLayer;

    protected override void OnCreated()
    {
        startTime = Time.Real;
        On(LoginMessages.BundlesOpen, OnLoadAllComplete);
    }

    protected override void OnFirstRun()
    {
        Util.GetServerQQ();
        var server = Object.Parent!.AddComponent<VersionService>();
        On(LoginMessages.VersionsKnown, server.SendABRequest);
        server.SendVerRequest("启动获取版本更新");
        Functions.LoadReses(ModuleType.Intro, 0, 0, LoginMessages.BundlesOpen);
    }

    protected override void OnFrame()
    {
        if (Empty_LoadLayer == null || Time.Real - startTime < delayTime) return;
        Empty_LoadLayer.SetParent(Object.Parent, keepWorld: false);

        // The backdrop moves to the next view while both are shown, so that its animation continues.
        Find("Backdrop")?.SetParent(Empty_LoadLayer, keepWorld: false);
        Empty_LoadLayer.Find("Backdrop")?.SetAsFirstSibling();
        Find("Notice")?.SetParent(Empty_LoadLayer, keepWorld: false);
        Empty_LoadLayer.AddComponent<LoadLayerNew>();
        Object.Destroy();
        LoadGuangdianFunc();
        LogToFile.Log("Intro完成");
    }

    /// <summary>Prepares the next screens while the player still sees this one.</summary>
    private void OnLoadAllComplete()
    {
        var top = Scene.FindByTag("ConstDialog")!;
        top.AddComponent<GlobalTip>();
        ResourceFactory.LoadRes(true, "common_prefab", "Empty_ScreenClick.prefab", value => (value[0] as SceneObject)?.Clone(top));
        ResourceFactory.LoadRes(true, "intro_prefab", "Empty_LoadLayer.prefab", value =>
        {
            Empty_LoadLayer = (value[0] as SceneObject)?.CloneHeld();
            if (Empty_LoadLayer == null) BootScene.BeginWithoutDownloads();
        });

        CodeAhead.Compile(typeof(Scene).Assembly, typeof(Record).Assembly, typeof(Define).Assembly);
        foreach (var table in typeof(Define).Assembly.GetTypes()
            .Where(static type => type.Namespace == typeof(Define).Namespace && !type.ContainsGenericParameters))
            Ahead.Do(() => RuntimeHelpers.RunClassConstructor(table.TypeHandle));

        // Most starts bring no update, so the bundles and views of the next screens can be read now.
        foreach (var name in Functions.GetPreABName().Where(Bundles.Exists)) Bundles.Prepare(name);
        foreach (var view in new[] { "intro_prefab/Empty_LoadLayer", "login_prefab/Empty_Login", "hall_prefab/Empty_NewHall",
            "hall_prefab/Empty_NewPlayerAward" })
            Ahead.Show($"{view}.prefab");
        Ahead.Read("fish_redpackage_prefab");
    }

    /// <summary>Empty: scripts replace it to run code when the loading screen is shown.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void LoadGuangdianFunc()
    {
    }
}
