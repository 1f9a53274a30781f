using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>The loading sign. It blocks the player's input while a request waits for its answer.</summary>
public sealed partial class GlobalTip
{
    private const string TimeOut = "ShowLoadingTip";

    private SceneObject? m_TipLoading;
    private bool m_isLoading;

    /// <summary>Seconds for which the sign is needed, if it was requested before its template was loaded.</summary>
    private int? _wantedFor;

    /// <summary>Open requests and the views that wait for them. The sign is visible while there are any.</summary>
    private readonly Dictionary<object, (Component View, bool IsPage)> _awaited = [];
    private bool _wasSilent;

    /// <summary>Blocks the player's input until <see cref="EndWait"/> is called for this request, or the view is destroyed.</summary>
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
