using Client.Boot;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Recommends the game to friends. A desktop can't open their chat app, so the text is copied to the clipboard.</summary>
public sealed class ShareDialog() : HallPanel("Panel_Share")
{
    public void OnClickShareWx() => WithFriends();

    public void OnClickSharePyq() => WithAll();

    public static void WithFriends() => Share("邀请内容已复制，去微信发给好友吧！");

    public static void WithAll() => Share("邀请内容已复制，去朋友圈分享吧！");

    private static void Share(string tip)
    {
        var page = AppConst.SpreadGetUrl.Replace("{0}", AppConst.ChannelName);
        Host.Current.Clipboard = $"{Language.shareTitle[0]}\n{Language.shareContent[0]}[推荐号:{HallDataMgr.Instance.m_accountData.m_dwGameID}]\n{page}".Trim();
        GlobalTip.Instance?.ShowFlyTips(tip);
    }
}
