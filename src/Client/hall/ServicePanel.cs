using Client.Framework;
using Client.Ui;
using Protocol;

namespace Client.Hall;

/// <summary>A dialog with a connection of its own to the hall's user service.</summary>
/// <param name="socket">The socket id of that connection, which no other dialog shares.</param>
public abstract class ServicePanel(string panel, int socket) : HallPanel(panel)
{
    private LuaNetMsgBase net = null!;

    protected static CAccountData Me => HallDataMgr.Instance.m_accountData;

    protected static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    /// <summary>Gold and items are only moved by those who have a second password.</summary>
    protected static bool HasPwd2 => Session.m_cbInsureEnable != 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        net = AddComponent<LuaNetMsgBase>();
        net.RegisterEvent(201, socket);
    }

    /// <param name="name">For the log.</param>
    protected void Ask(int sub, Record request, string name) => net.LuaSendToHallSvr(201, sub, request, name);

    protected void ShowPwd2()
    {
        GlobalTip.Instance?.ShowFlyTips("您需要先设置二级密码才能使用此功能");
        SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_Pwd2.prefab", 26207));
    }
}
