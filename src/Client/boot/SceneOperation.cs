using System.Numerics;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Boot;

/// <summary>
/// Switches between login, hall, room pickers and games. The old view goes only when the new one's template has arrived; if that
/// fails, the player sees a message and stays in the old view.
/// </summary>
public sealed class SceneOperation(SceneObject root)
{
    /// <summary>Seconds without input after a switch, so that a double click doesn't press a button of the new view.</summary>
    private const double Rest = 0.5;

    /// <summary>The room picker whose template is being loaded.</summary>
    private RoomView? _awaited;

    private static SceneManager Views => SceneManager.Instance;

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    public void AddLogin(HunkAssetResBack msg)
    {
        if (Add(msg, root, typeof(Login.Login), static () => { }) is { } login) Views.Login = login;
        else BootScene.BeginWithoutDownloads();
    }

    public void AddHall(HunkAssetResBack msg)
    {
        if (Add(msg, root, typeof(Hall.Hall), Views.HideLogin) is not { } hall) return;
        Views.Hall = hall;
        Define.goMainCamera = Scene.FindByTag("MainCamera");
        hall.GetComponent<IView>()?.Show();
        hall.Find("Empty_Dialog")?.SetParent(Scene.FindByTag("VariableDialog"), keepWorld: false);
        foreach (var view in new[] { "hall_prefab/Empty_Fish_Room", "fish_redpackage_prefab/Fish", "fish_image2/cannon0" }) Ahead.Show($"{view}.prefab");
        foreach (var bundle in new[] { "fish_item_prefab", "fish_effect", "fish_image2" }) Ahead.Read(bundle);
    }

    public void EnterRoom(GameServerKindID kind)
    {
        if (_awaited != null || RoomEntry.IsUnderWay) return;
        if (RoomView.Of(kind, AppConst.GameRoomType) is not { } room)
        {
            GlobalTip.Instance?.ShowErrorTip("未开放");
            return;
        }
        RoomEntry.Current = new RoomChoice(kind, GameServerServerLevel.Undefined);
        if (!Views.HasRoom(room))
        {
            // The template may arrive before Request returns.
            _awaited = room;
            if (!Request("hall_prefab", room.Template, ViewMessages.RoomLoaded)) _awaited = null;
            return;
        }
        Views.HideHaLL();
        Views.ShowRoom(room);
        Settle();
    }

    public void AddRoom(HunkAssetResBack msg)
    {
        var view = _awaited;
        _awaited = null;
        // The player may have left the hall while the template was loading.
        if (view == null || !Views.IsHallShown || RoomEntry.IsUnderWay) return;
        if (Add(msg, Scene.FindByTag("GameRoom"), view.Component, Views.HideHaLL) is not { } room) return;
        Views.AddRoom(view, room);
        Views.ShowRoom(view);
    }

    public void ExitRoom()
    {
        Views.ShowHaLL();
        Views.HideRoom();
        RoomEntry.Cancel();
        Settle();
    }

    public void EnterGame(GameServerKindID kind)
    {
        if (Views.HasGame(kind)) return;
        // Scripts can open a game without choosing a room first.
        if (Views.m_waitAddGame != kind) RoomEntry.Current = new RoomChoice(kind, GameServerServerLevel.Undefined);
        Session.m_bStartGame = GameState.Game;
        var game = GameView.Of(kind);
        if (game == null) GlobalTip.Instance?.ShowErrorTip("未开放");
        if (game == null || !Request(game.Bundle, game.Template, ViewMessages.GameLoaded)) RoomEntry.Cancel();
    }

    public void AddGame(HunkAssetResBack msg)
    {
        var kind = Views.m_waitAddGame;
        // The player may have cancelled while the template was loading.
        if (Session.m_bStartGame != GameState.Game || Views.HasGame(kind) || GameView.Of(kind) is not { } view) return;
        var game = Add(msg, null, view.Component, () =>
        {
            Views.HideHaLL();
            Views.HideRoom();
            ShowMainCamera(false);
        });
        if (game == null)
        {
            RoomEntry.Cancel();
            return;
        }
        RoomEntry.Arrive();
        Views.AddGame(kind, game);
        Define.goFishCamera = game.Find(view.Camera);
        if (view.Dialogs == null || game.Find(view.Dialogs) is not { } dialogs) return;
        if (view.DialogsComponent is { } type && !dialogs.Components.Any(type.IsInstanceOfType)) dialogs.AddComponent(type);
        dialogs.SetParent(Scene.FindByTag("VariableDialog"), keepWorld: false);
    }

    public void ExitGame()
    {
        var toOtherTable = Session.m_bStartGame == GameState.TabelChange && AppConst.gameSvr.IsConnected;
        Views.ShowHaLL();
        Views.DeleteGame();
        ShowMainCamera(true);
        Settle();
        RoomEntry.Leave(toOtherTable);
    }

    /// <summary>Switches the hall's camera off during games, which have their own.</summary>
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
        MsgCenter.Send(new HunkAssetRes(true, AssetMessages.Load, bundle, template + ".prefab", backId));
        return true;
    }

    /// <summary>Creates a view from its template, after <paramref name="makeRoom"/> has removed the old one. Null if the template is missing.</summary>
    private static SceneObject? Add(HunkAssetResBack msg, SceneObject? parent, Type? component, Action makeRoom)
    {
        if (msg.value is not [SceneObject template, ..])
        {
            TellMissing($"the view {component?.Name} ({msg.msgId})");
            return null;
        }
        makeRoom();
        var view = template.Clone(parent);
        view.LocalScale = Vector3.One;
        if (parent == null) view.Fit = WindowFit.Covers;
        if (component != null) view.AddComponent(component);
        Settle();
        return view;
    }

    /// <summary>Shows the new view when it is complete, and lets it rest.</summary>
    private static void Settle()
    {
        Window.AwaitView();
        Pointer.Rest(Rest);
    }

    private static void TellMissing(string what)
    {
        Log.Error($"there is no {what}");
        GlobalTip.Instance?.ShowErrorTip("资源读取失败，请尝试重启游戏");
    }
}
