using Client.Hall;
using Client.Net;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>Dialog for a new nickname. Each change uses up a nickname card.</summary>
public sealed class ModifyNickNameDialog() : ServicePanel("MNN_Panel_Small")
{
    public void SendModifyNickName()
    {
        var name = Typed("MNN_NickName_Input");
        if (!NickNames.IsGood(name))
        {
            GlobalTip.Instance?.ShowFlyTips("请输入正确格式昵称");
            return;
        }
        Ask<CMD_GP_OperateSuccess>(CMD_Send.Modify(Me.m_cbGender, (tagDataDescribe.NickName, name)), _ =>
        {
            GlobalTip.Instance?.ShowFlyTips("修改昵称成功");
            Object.Destroy();
        });
    }
}
