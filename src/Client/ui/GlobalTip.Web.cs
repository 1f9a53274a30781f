using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>Web pages that know who the player is.</summary>
public sealed partial class GlobalTip
{
    private SceneObject? m_WebView;

    /// <summary>Takes the place of a page that is open. The parameters are "name=value&amp;name=value".</summary>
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

    /// <summary>The player goes, and with him his question, his page, and what he waits for.</summary>
    public void Forget()
    {
        HideByOutTime();
        m_WebView?.Destroy();
        m_WebView = null;
        _awaited.Clear();
        ShowSign();
    }

    /// <summary>The player may have paid there: the wallet is read again.</summary>
    private static void LeaveWeb()
    {
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame is GameState.Hall or GameState.CardRoom or GameState.FishRoom or GameState.ReadpacketRoom)
            HallRequests.ReadPurse.Send();
    }
}
