using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;

namespace Client.Boot;

/// <summary>Knows which views are on the screen, and the way back to the first of them.</summary>
public sealed partial class SceneManager : Singleton<SceneManager>
{
    /// <summary>The kind of room that is being entered or shown.</summary>
    public GameServerKindID m_waitAddRoom { get; set; }

    /// <summary>Asks for the login view, which takes over when it arrives.</summary>
    public void ReturnToLogin(bool withPlatformLogout)
    {
        var setting = HallDataMgr.Instance.m_loginSetting;
        if (setting.m_bStartGame == GameState.Login) return;
        setting.m_bStartGame = GameState.Login;
        MsgCenter.Send(new HunkAssetRes(true, 19001, "login_prefab", "Empty_Login.prefab", 24006));
        MsgCenter.Send(new TCPDisconnect(15003));
    }
}
