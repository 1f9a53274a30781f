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
    private int? _requestedSeconds;

    /// <summary>Open requests, the views that wait for them, and whether each only loads a page. The sign is visible while there are any.</summary>
    private readonly Dictionary<object, (Component View, bool IsPage)> _awaited = [];
    private bool _wasSilent;

    /// <summary>Whether the player has to wait for an answer. A page that loads can be left.</summary>
    private bool MustWait => _awaited.Values.Any(static one => !one.IsPage);

    /// <summary>Whether a view is loading a page.</summary>
    public bool IsLoading(Component view) => _awaited.Values.Any(one => one.IsPage && one.View == view);

    /// <summary>Whether a view waits for an answer, for a page or for anything else.</summary>
    public bool IsAwaitedBy(Component view) => _awaited.Values.Any(one => one.View == view);

    /// <summary>Shows the sign until <see cref="EndWait"/> is called for this request, or the view is destroyed.</summary>
    /// <param name="isPage">Whether the view only loads a page. The player's input is then not blocked, so that the page can be left.</param>
    public void BeginWait(object awaited, Component view, bool isPage = false)
    {
        _awaited[awaited] = (view, isPage);
        ShowSign();
    }

    /// <param name="silent">Whether there was no answer. The player is told when nothing else keeps him waiting, once for all requests.</param>
    public void EndWait(object awaited, bool silent = false)
    {
        if (!_awaited.Remove(awaited)) return;
        _wasSilent |= silent;
        if (!MustWait)
        {
            if (_wasSilent) ShowFlyTips("连接超时");
            _wasSilent = false;
        }
        UpdateSign();
    }

    /// <summary>
    /// Blocks the player's input, for some seconds or (with 0 or less) until <see cref="HideLoadingTip"/>. A second call
    /// before that has no effect. <paramref name="disconnect"/> is ignored.
    /// </summary>
    public void ShowLoadingTip(int time = 15, bool disconnect = true)
    {
        if (m_isLoading) return;
        if (m_TipLoading == null)
        {
            _requestedSeconds = time;
            Request("Empty_WaitLoading.prefab", TipMessages.WaitingSign);
            return;
        }
        m_isLoading = true;
        ShowSign();
        if (time > 0) Tween.After(time, EndWaiting, realTime: false, owner: this, id: TimeOut);
    }

    public void HideLoadingTip()
    {
        _requestedSeconds = null;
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
        UpdateSign();
        if (m_TipLoading is { Active: true } sign) sign.SetAsLastSibling();
    }

    private void UpdateSign()
    {
        if (m_TipLoading is not { } sign) return;
        sign.Active = m_isLoading || _awaited.Count > 0;
        sign.Find("Lock_n")!.Active = m_isLoading || MustWait;
    }

    private void CreateWaitLoading(SceneObject template)
    {
        if (m_TipLoading != null) return;
        m_TipLoading = template.Clone(Object);
        ShowSign();
        if (_requestedSeconds is { } time) ShowLoadingTip(time);
    }

    /// <summary>Called when the time is up: tells the player, who also has to leave a red-packet room.</summary>
    private void EndWaiting()
    {
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.ReadpacketRoom) ViewMessages.ExitRoom.Send();
        ShowFlyTips("连接超时");
        HideLoadingTip();
    }
}
