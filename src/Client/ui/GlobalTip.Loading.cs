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

    /// <summary>For how long it is wanted, if it still is when its template arrives.</summary>
    private int? _wantedFor;

    /// <summary>What is awaited, the view that waits, and whether the player may press something. The sign stands as long as there is any.</summary>
    private readonly Dictionary<object, (Component View, bool IsPage)> _awaited = [];
    private bool _wasSilent;

    /// <summary>Keeps the player from pressing anything until what is awaited has come, or its view has gone.</summary>
    /// <param name="isPage">He only waits for something to look at, and can leave it or turn to something else.</param>
    public void BeginWait(object awaited, Component view, bool isPage = false)
    {
        _awaited[awaited] = (view, isPage);
        ShowSign();
    }

    /// <param name="silent">It has not come. The player is told when nothing else is awaited: once for all.</param>
    public void EndWait(object awaited, bool silent = false)
    {
        if (!_awaited.Remove(awaited)) return;
        _wasSilent |= silent;
        if (_awaited.Count > 0) return;
        if (_wasSilent) ShowFlyTips("连接超时");
        _wasSilent = false;
        ShowSign();
    }

    /// <summary>
    /// Keeps the player from pressing anything, with a time-out when the seconds are above 0; does nothing while the sign is
    /// there. Each connection has a time-out of its own, whatever the flag says.
    /// </summary>
    public void ShowLoadingTip(int time = 15, bool disconnect = true)
    {
        if (m_isLoading) return;
        if (m_TipLoading == null)
        {
            _wantedFor = time;
            Request("Empty_WaitLoading.prefab", TipMessages.WaitingSign);
            return;
        }
        m_isLoading = true;
        ShowSign();
        if (time > 0) Tween.After(time, EndWaiting, realTime: false, owner: this, id: TimeOut);
    }

    public void HideLoadingTip()
    {
        _wantedFor = null;
        if (m_TipLoading == null) return;
        m_isLoading = false;
        ShowSign();
        Tween.Kill(TimeOut);
    }

    protected override void OnFrame()
    {
        foreach (var (awaited, (view, _)) in _awaited)
            if (!view.IsAlive) EndWait(awaited);
        if (_asks is { IsAlive: false }) HideByOutTime();
    }

    private void ShowSign()
    {
        if (m_TipLoading is not { } sign) return;
        sign.Active = m_isLoading || _awaited.Count > 0;
        sign.Find("Lock_n")!.Active = m_isLoading || _awaited.Values.Any(one => !one.IsPage);
        if (sign.Active) sign.SetAsLastSibling();
    }

    private void CreateWaitLoading(SceneObject template)
    {
        if (m_TipLoading != null) return;
        m_TipLoading = template.Clone(Object);
        ShowSign();
        if (_wantedFor is { } time) ShowLoadingTip(time);
    }

    /// <summary>The server kept silent: the player is told, and thrown out of a fishing room.</summary>
    private void EndWaiting()
    {
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.ReadpacketRoom) ViewMessages.ExitRoom.Send();
        ShowFlyTips("连接超时");
        HideLoadingTip();
    }
}
