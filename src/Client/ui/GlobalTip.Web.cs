using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>Web pages that are opened with the player's identity.</summary>
public sealed partial class GlobalTip
{
    private SceneObject? m_WebView;

    /// <summary>Opens a page, replacing an open one. The parameters have the form "name=value&amp;name=value".</summary>
    public void ShowWeb(string url, string? @params = null)
    {
        m_WebView?.Destroy();
        var me = HallDataMgr.Instance.m_accountData;
        Log.Info($"全屏WEB页面 {Address("")}");
        ResourceFactory.LoadRes(true, "common_prefab", "Empty_WebPage.prefab", value =>
        {
            if (value is not [SceneObject template]) return;
            m_WebView = template.Clone(Object);
            var page = m_WebView.GetComponent<WebPage>()!;
            page.Open(Address(me.WebSign));
            page.Closed += LeaveWeb;
        });

        string Address(string sign) =>
            $"{url}{(url.Contains('?') ? '&' : '?')}game_id={me.m_dwGameID}&os={Device.OS}&sign={sign}&channel={AppConst.Channel}{(@params == null ? "" : "&" + @params)}";
    }

    /// <summary>Removes the open question, web page and loading sign when the player logs off.</summary>
    public void Forget()
    {
        HideByOutTime();
        m_WebView?.Destroy();
        m_WebView = null;
        _awaited.Clear();
        ShowSign();
    }

    /// <summary>Reads the purse after the page is closed, because the player may have paid there.</summary>
    private static void LeaveWeb()
    {
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame is GameState.Hall or GameState.CardRoom or GameState.FishRoom or GameState.ReadpacketRoom)
            HallRequests.ReadPurse.Send();
    }
}
