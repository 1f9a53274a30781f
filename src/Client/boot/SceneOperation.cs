using System.Numerics;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Boot;

/// <summary>
/// Switches between login, hall, room pickers and games. A view appears when its template arrives, and only then does the one
/// before it go: the player is told what cannot be shown, and stays where he is.
/// </summary>
public sealed class SceneOperation(SceneObject root)
{
    /// <summary>Further presses on a button that leads elsewhere are not meant for what lies in its place there.</summary>
    private const double Rest = 0.5;

    private GameState _stateBefore;

    private static SceneManager Views => SceneManager.Instance;

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    public void AddLogin(HunkAssetResBack msg)
    {
        if (Add(msg, root, "Login", static () => { }) is { } login) Views.Login = login;
    }

    public void AddHall(HunkAssetResBack msg)
    {
        if (Add(msg, root, "Hall", Views.HideLogin) is not { } hall) return;
        Views.Hall = hall;
        Define.goMainCamera = Scene.FindByTag("MainCamera");
        hall.GetComponent<IView>()?.Show();
        hall.Find("Empty_Dialog")?.SetParent(Scene.FindByTag("VariableDialog"), keepWorld: false);
    }

    public void EnterRoom(GameServerKindID kind)
    {
        if (RoomView.Of(kind, AppConst.GameRoomType) is not { } room)
        {
            GlobalTip.Instance?.ShowErrorTip("未开放");
            return;
        }
        Views.m_waitAddRoom = kind;
        if (Views.GetRoom(kind) == null)
        {
            Request("hall_prefab", room.Template, ViewMessages.RoomLoaded);
            return;
        }
        Views.HideHaLL();
        Views.ShowRoom(kind);
        Pointer.Rest(Rest);
    }

    public void AddRoom(HunkAssetResBack msg)
    {
        var kind = Views.m_waitAddRoom;
        if (Add(msg, Scene.FindByTag("GameRoom"), RoomView.Of(kind, AppConst.GameRoomType)?.Component, Views.HideHaLL) is not { } room) return;
        Views.AddRoom(kind, room);
        Views.ShowRoom(kind);
    }

    public void ExitRoom()
    {
        Views.ShowHaLL();
        Views.HideRoom();
        Pointer.Rest(Rest);
    }

    public void EnterGame(GameServerKindID kind)
    {
        if (Views.HasGame(kind)) return;
        if (GameView.Of(kind) is not { } game)
        {
            GlobalTip.Instance?.ShowErrorTip("未开放");
            return;
        }
        Views.m_waitAddGame = kind;
        _stateBefore = Session.m_bStartGame;
        Session.m_bStartGame = GameState.Game;
        if (!Request(game.Bundle, game.Template, ViewMessages.GameLoaded)) Session.m_bStartGame = _stateBefore;
    }

    public void AddGame(HunkAssetResBack msg)
    {
        var kind = Views.m_waitAddGame;
        if (Views.HasGame(kind) || GameView.Of(kind) is not { } view) return;
        var game = Add(msg, null, view.Component, () =>
        {
            Views.HideHaLL();
            Views.HideRoom();
            ShowMainCamera(false);
        });
        if (game == null)
        {
            Session.m_bStartGame = _stateBefore;
            return;
        }
        Views.AddGame(kind, game);
        Define.goFishCamera = game.Find(view.Camera);
        if (view.Dialogs == null || game.Find(view.Dialogs) is not { } dialogs) return;
        if (view.DialogsComponent != null && ComponentNames.Find(view.DialogsComponent) is { } type && !dialogs.Components.Any(type.IsInstanceOfType)) dialogs.AddComponent(type);
        dialogs.SetParent(Scene.FindByTag("VariableDialog"), keepWorld: false);
    }

    public void ExitGame()
    {
        Views.ShowHaLL();
        Views.DeleteGame();
        ShowMainCamera(true);
        Pointer.Rest(Rest);
    }

    /// <summary>The games bring cameras of their own.</summary>
    private static void ShowMainCamera(bool on)
    {
        if (Scene.FindByTag("MainCamera")?.GetComponent<Camera>() is { } camera) camera.Enabled = on;
    }

    private static bool Request(string bundle, string template, ushort backId)
    {
        if (!Bundles.Exists(bundle))
        {
            TellMissing($"{bundle}/{template}");
            return false;
        }
        MsgCenter.Send(new HunkAssetRes(true, 19001, bundle, template + ".prefab", backId));
        return true;
    }

    /// <summary>Makes the view, after whatever has to go before it.</summary>
    private static SceneObject? Add(HunkAssetResBack msg, SceneObject? parent, string? component, Action makeRoom)
    {
        var type = component == null ? null : ComponentNames.Find(component);
        if (msg.value is not [SceneObject template, ..] || (component != null && type == null))
        {
            TellMissing($"the view {component} ({msg.msgId})");
            return null;
        }
        makeRoom();
        var view = template.Clone(parent);
        view.LocalScale = Vector3.One;
        if (parent == null) view.LocalPosition = new Vector3(Window.Design / 2, 0);
        if (type != null) view.AddComponent(type);
        Pointer.Rest(Rest);
        return view;
    }

    private static void TellMissing(string what)
    {
        Log.Error($"there is no {what}");
        GlobalTip.Instance?.ShowErrorTip("资源读取失败，请尝试重启游戏");
    }
}
