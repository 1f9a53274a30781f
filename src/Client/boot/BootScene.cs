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
        root.AddComponent<MsgCenter>().StartClient();
    }
}
