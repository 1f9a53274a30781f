using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Boot;

/// <summary>
/// The first screen. While it shows, the client learns its versions and loads what it needs to speak to the player; then the
/// loading screen goes on in the same sea.
/// </summary>
public sealed class Intro : LoginBase
{
    /// <summary>How long the player sees it at least.</summary>
    public const double delayTime = 3.5;

    private double startTime;
    private SceneObject? Empty_LoadLayer;

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        UnRegisterSelf(this, LoginMessages.BundlesOpen);
        msgIds = null;
        var top = Scene.FindByTag("ConstDialog")!;
        top.AddComponent<GlobalTip>();
        ResourceFactory.LoadRes(true, "common_prefab", "Empty_ScreenClick.prefab", value => (value[0] as SceneObject)?.Clone(top));
        ResourceFactory.LoadRes(true, "intro_prefab", "Empty_LoadLayer.prefab", value => Empty_LoadLayer = (value[0] as SceneObject)?.CloneHeld());

        // Most starts bring no update: what the loading screen will open is read while the player looks at this one.
        foreach (var name in Functions.GetPreABName().Where(Bundles.Exists)) Bundles.Prepare(name);
        foreach (var view in new[] { "intro_prefab/Empty_LoadLayer", "login_prefab/Empty_Login", "hall_prefab/Empty_NewHall", "hall_prefab/Empty_NewPlayerAward" }) Ahead.Show($"{view}.prefab");
    }

    protected override void OnCreated()
    {
        startTime = Time.Real;
        RegisterSelf(this, msgIds = [LoginMessages.BundlesOpen]);
    }

    protected override void OnFirstRun()
    {
        Util.GetServerQQ();
        Object.Parent!.AddComponent<VersionService>().SendVerRequest("启动获取版本更新");
        Functions.LoadReses(ModuleType.Intro, 0, 0, LoginMessages.BundlesOpen);
    }

    protected override void OnFrame()
    {
        if (Empty_LoadLayer == null || Time.Real - startTime < delayTime) return;
        Empty_LoadLayer.SetParent(Object.Parent, keepWorld: false);

        // From view to view, both shown: its motion goes on instead of beginning anew.
        Find("Backdrop")?.SetParent(Empty_LoadLayer, keepWorld: false);
        Empty_LoadLayer.Find("Backdrop")?.SetAsFirstSibling();
        Empty_LoadLayer.AddComponent<LoadLayerNew>();
        Object.Destroy();
        LoadGuangdianFunc();
        LogToFile.Log("Intro完成");
    }

    /// <summary>For scripts: the loading screen is there.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void LoadGuangdianFunc()
    {
    }
}
