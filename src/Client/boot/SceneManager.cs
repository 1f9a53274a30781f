using Client.Framework;
using Client.Hall;
using Client.Login;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Boot;

/// <summary>
/// Knows which views there are. The room pickers are hidden and kept when the player leaves them, games are destroyed.
/// <see cref="SceneOperation"/> switches between them.
/// </summary>
public sealed class SceneManager : Singleton<SceneManager>
{
    private readonly Dictionary<(GameServerKindID, GameRoomType), SceneObject> _roomList = [];
    private readonly Dictionary<GameServerKindID, SceneObject> _gameList = [];

    /// <summary>The kind of room that is being entered or shown.</summary>
    public GameServerKindID m_waitAddRoom { get; set; }

    public GameServerKindID m_waitAddGame { get; set; }

    public SceneObject? Login { get; set; }

    public SceneObject? Hall { get; set; }

    /// <summary>Rooms are kept by kind and by the type of room that was chosen; some kinds share theirs.</summary>
    public void AddRoom(GameServerKindID name, SceneObject go) => _roomList[KeyOf(name)] = go;

    public SceneObject? GetRoom(GameServerKindID name) => _roomList.GetValueOrDefault(KeyOf(name)) is { IsAlive: true } room ? room : null;

    public void ShowRoom(GameServerKindID name)
    {
        if (GetRoom(name)?.GetComponent<IView>() is not { } room) return;
        room.PlayBackgroundMusic();
        room.Show();
    }

    public void HideRoom()
    {
        foreach (var ((_, type), room) in _roomList)
            if (type == AppConst.GameRoomType) room.GetComponent<IView>()?.Hide();
    }

    public bool HasGame(GameServerKindID name) => _gameList.ContainsKey(name);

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
        // A game can send the player on to a higher level.
        if (AppConst.NextLevel != GameServerServerLevel.FishUnUse) GameEnterManager.Instance?.EnterServer(AppConst.NextLevel);
    }

    public void HideLogin()
    {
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
    }

    /// <summary>Logs the player off; the login view takes the place of everything else when it has been loaded.</summary>
    public void ReturnToLogin()
    {
        var setting = HallDataMgr.Instance.m_loginSetting;
        if (setting.m_bStartGame == GameState.Login) return;
        setting.m_bStartGame = GameState.Login;
        HallSession.Instance.Close();
        AppConst.gameSvr?.Disconnect();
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

    private static (GameServerKindID, GameRoomType) KeyOf(GameServerKindID name) => (name switch
    {
        GameServerKindID.FishMatch => GameServerKindID.FishCard,
        GameServerKindID.FishBoom or GameServerKindID.FishCash => GameServerKindID.FishRedPackage,
        _ => name,
    }, AppConst.GameRoomType);
}
