using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>The waiting sign around a request that the player has to wait for.</summary>
public sealed partial class GlobalTip
{
    private const string TimeOut = "ShowLoadingTip";

    private SceneObject? m_TipLoading;
    private bool m_isLoading;

    /// <summary>Whether it is still wanted when its template arrives.</summary>
    private bool _waitsForSign;

    /// <summary>
    /// Keeps the player from pressing anything, with a time-out when the seconds are above 0; does nothing while the sign is
    /// there. Each connection has a time-out of its own, whatever the flag says.
    /// </summary>
    public void ShowLoadingTip(int time = 15, bool disconnect = true)
    {
        if (m_isLoading) return;
        if (m_TipLoading is not { } sign)
        {
            _waitsForSign = true;
            Request("Empty_WaitLoading.prefab", 25026);
            return;
        }
        m_isLoading = true;
        sign.Active = true;
        sign.SetAsLastSibling();
        if (time > 0) Tween.After(time, EndWaiting, realTime: false, owner: this, id: TimeOut);
    }

    public void HideLoadingTip()
    {
        _waitsForSign = false;
        if (m_TipLoading == null) return;
        m_isLoading = false;
        m_TipLoading.Active = false;
        Tween.Kill(TimeOut);
    }

    private void CreateWaitLoading(SceneObject template)
    {
        if (m_TipLoading != null) return;
        m_TipLoading = template.Clone(Object);
        m_TipLoading.Active = false;
        if (_waitsForSign) ShowLoadingTip();
    }

    /// <summary>The server kept silent: the player is told, and thrown out of a fishing room.</summary>
    private void EndWaiting()
    {
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.ReadpacketRoom) SendMsg(new MsgBase(24012));
        ShowFlyTips("连接超时");
        HideLoadingTip();
    }
}
