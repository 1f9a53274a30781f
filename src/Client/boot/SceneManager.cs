using Client.Framework;
using Client.Hall;
using Client.Login;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Boot;

/// <summary>
/// Keeps the existing views. Room pickers are hidden when the player leaves them, games are destroyed. <see
/// cref="SceneOperation"/> switches between views.
/// </summary>
public sealed class SceneManager : Singleton<SceneManager>
{
    private const double LeaveSeconds = 0.25;

    private readonly Dictionary<RoomView, SceneObject> _roomList = [];
    private readonly Dictionary<GameServerKindID, SceneObject> _gameList = [];

    /// <summary>The kind of the room that the player is entering or playing in.</summary>
    public GameServerKindID m_waitAddRoom => RoomEntry.Current.Kind;

    public GameServerKindID m_waitAddGame => RoomEntry.Current.Kind;

    public SceneObject? Login { get; set; }

    public SceneObject? Hall { get; set; }

    public bool IsHallShown => Hall is { IsAlive: true, Active: true };

    /// <summary>The hall, or the room picker that covers it; null if neither is shown.</summary>
    public SceneObject? Shown => IsHallShown ? Hall : _roomList.Values.FirstOrDefault(static room => room is { IsAlive: true, Active: true });

    internal bool HasRoom(RoomView view) => _roomList.GetValueOrDefault(view) is { IsAlive: true };

    internal void AddRoom(RoomView view, SceneObject go) => _roomList[view] = go;

    internal void ShowRoom(RoomView view)
    {
        if (!_roomList.TryGetValue(view, out var go) || go.GetComponent<IView>() is not { } room) return;
        room.PlayBackgroundMusic();
        room.Show();
    }

    public void HideRoom()
    {
        foreach (var room in _roomList.Values) room.GetComponent<IView>()?.Hide();
    }

    /// <summary>Asks whether the player wants to leave the table.</summary>
    internal void AskToLeave(string question, Action leave)
    {
        PrepareHall();
        GlobalTip.Instance?.ShowMessageBoxOkCanel(question, leave);
        GlobalTip.Instance?.Blur(GameCamera.FishCamera);
    }

    /// <summary>Loads what the player sees after a game, so that it appears at once: the hall, and the dialog about the catches.</summary>
    internal void PrepareHall()
    {
        if (Hall is { IsAlive: true }) Ahead.ShowAgain(Hall);
        Ahead.Show("hall_prefab/Empty_FishCatchTip.prefab");
    }

    public bool HasGame(GameServerKindID name) => _gameList.GetValueOrDefault(name) is { IsAlive: true };

    public void AddGame(GameServerKindID name, SceneObject go)
    {
        Log.Info($"添加新游戏:{name}");
        _gameList[name] = go;
    }

    public void DeleteGame()
    {
        foreach (var game in _gameList.Values) game.DestroyNow();
        _gameList.Clear();
        Scene.Find("VariableDialog/Empty_PopDialogManager")?.Destroy();
        Log.Info("删除游戏");
    }

    /// <summary>Fades the login view out while the hall's cards appear in front of the same backdrop.</summary>
    public void HideLogin()
    {
        if (Login?.Find("Empty_LoginLayer") is { Active: true } layer && Scene.Find("GameManager") is { } home)
        {
            layer.SetParent(home, keepWorld: true);
            layer.Layer = Layer.RoomDialogs;
            var cover = layer.GetOrAddComponent<CanvasGroup>();
            cover.TakesTouches = false;
            cover.TweenFade(0, LeaveSeconds);
            layer.TweenScale(0.7f, LeaveSeconds).Ease(Ease.InBack).OnComplete(layer.Destroy);
        }
        Login?.Destroy();
        Login = null;
    }

    public void HideHaLL() => Hall?.GetComponent<IView>()?.Hide();

    public void ShowHaLL()
    {
        AppConst.ReLink = true;
        if (Hall?.GetComponent<IView>() is not { } hall) return;
        hall.Show();
        hall.PlayBackgroundMusic();
        // The hall has a strip for announcements of its own.
        GlobalTip.Instance?.GameBroadcastInit(false);
    }

    public void ReturnToLogin() => ReturnToLogin(withPlatformLogout: true);

    /// <summary>Logs the player off. Once the login view is loaded, it replaces all other views.</summary>
    /// <param name="withPlatformLogout">Whether to log off from the platform's account (such as a phone's store), too.</param>
    public void ReturnToLogin(bool withPlatformLogout)
    {
        var setting = HallDataMgr.Instance.m_loginSetting;
        if (setting.m_bStartGame == GameState.Login) return;
        setting.m_bStartGame = GameState.Login;
        if (withPlatformLogout) ShareUtil.PlatformLogout();
        HallSession.Instance.Close();
        RoomEntry.Cancel();
        AppConst.gameSvr?.Disconnect();
        GlobalTip.Instance?.Forget();
        GlobalTip.Instance?.ShowLoadingTip();
        HallDataMgr.Instance.Clear();
        GlobalTip.Instance?.GameBroadcastInit(false);
        Wechat.CancelAuthorize();
        ResourceFactory.LoadRes(true, "login_prefab", "Empty_Login.prefab", value =>
        {
            var back = new HunkAssetResBack();
            back.Changer(ViewMessages.LoginLoaded, value);
            MsgCenter.Send(back);
            AppConst.Network.Forget();
            AppConst.ChatDontReconRTL = true;
            AppConst.chatModels?.Disconnect();
            DestroyViews();
            GlobalTip.Instance?.HideLoadingTip();
            GlobalTip.Instance?.GameBroadcastInit(false);
        });
    }

    internal void DestroyViews()
    {
        Hall?.Destroy();
        Hall = null;
        foreach (var dialogs in Scene.FindByTag("VariableDialog")?.Children.ToArray() ?? []) dialogs.Destroy();
        foreach (var view in _roomList.Values.Concat(_gameList.Values)) view.Destroy();
        _roomList.Clear();
        _gameList.Clear();
        if (Scene.FindByTag("MainCamera")?.GetComponent<Camera>() is not { } camera) return;
        camera.ClearBlur();
        camera.Enabled = true;
    }
}
