using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Net;

/// <summary>Detects when the machine has lost its network. The room is informed, and the player has to log on again.</summary>
public sealed class NetworkWatch : NetBase
{
    private Reachability _reachability = Util.Reachability;

    protected override void OnFrame()
    {
        var now = Util.Reachability;
        if (now == _reachability) return;
        _reachability = now;
        AppConst.Network.Hall.Report(ErrorSocket.InternetReachabilityChanged, $"网络环境发生改变 {now}");
        if (now == Reachability.None) OnNetworkLost();
    }

    private void OnNetworkLost()
    {
        ushort notice = SceneManager.Instance.m_waitAddRoom switch
        {
            GameServerKindID.LongHu => CardMessages.NetworkLost,
            GameServerKindID.WhacMole => MoleMessages.NetworkLost,
            GameServerKindID.Fish or GameServerKindID.FishRedPackage or GameServerKindID.FishBoom or GameServerKindID.FishCash or GameServerKindID.FishCrit => RoomMessages.NetworkLost,
            _ => 0,
        };
        if (notice != 0) SendMsg(new MsgBase(notice));

        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.Login) return;
        // Prevents the next logon from returning to the game that was lost.
        var me = HallDataMgr.Instance.m_accountData;
        (me.m_dwKindID, me.m_dwServer) = (0, 0);
        SceneManager.Instance.ReturnToLogin();
        GlobalTip.Instance?.ShowErrorTip("当前无网络，请联网后重新登录。");
    }
}
