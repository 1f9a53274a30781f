using Client.Framework;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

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

    protected static bool LeadsSomewhere(tagTaskParameter task) => task is { wTaskType: >= 2 and <= 5 } or { wTaskType: 1, cbTarget: 2 };

    /// <summary>Leads to where the task is done: into the sea, or to the noble levels.</summary>
    protected void TaskToComplete(tagTaskParameter task)
    {
        if (task.wTaskType == 1)
        {
            Leave(HallButtonClick.Vip, "Empty_VipFunction", 32343);
            return;
        }
        Click();
        Object.Destroy();
        if (InRoom) return;
        GameEnterManager.Prepare2D(Tables.GameServerKindID.Fish);
        GameEnterManager.Instance?.FastStart();
    }

    protected void ShowPwd2()
    {
        GlobalTip.Instance?.ShowFlyTips("您需要先设置二级密码才能使用此功能");
        SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_Pwd2.prefab", 26207));
    }
}
