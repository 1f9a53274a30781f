using Client.Framework;
using Engine;

namespace Client.Boot;

/// <summary>
/// The objects that everything else stands in. The views are below "GameManager", the room pickers below "GameRoom";
/// "VariableDialog" holds the dialogs, which outlive their views, and "ConstDialog" what the player is told.
/// </summary>
public static class BootScene
{
    public static void Build()
    {
        var root = SceneObject.CreateCanvas("GameManager", Layer.RoomControls, "MainScene");
        new SceneObject("MainCamera") { Tag = "MainCamera" }.AddComponent<Camera>();
        SceneObject.CreateCanvas("GameRoom", Layer.RoomControls, "GameRoom");
        SceneObject.CreateCanvas("VariableDialog", Layer.Dialogs, "VariableDialog");
        SceneObject.CreateCanvas("ConstDialog", Layer.Tips, "ConstDialog");
        var center = root.AddComponent<MsgCenter>();
        center.erroTip = Bundles.Template("intro_prefab/Empty_Intro.prefab").Clone(root).GetBelow<BootNotice>(inactiveToo: true);
        center.StartClient();
    }

    /// <summary>Begins again at the end of this frame, with the bundles that have been downloaded.</summary>
    public static void Restart() => Scene.Load(() =>
    {
        Bundles.CloseAll();
        ObjectPool.GetSingleton().ResetPool();
        Build();
    });
}
