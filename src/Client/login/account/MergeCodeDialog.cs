using Client.Boot;
using Client.Hall;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>Dialog that merges another account, given by its migration code, into this one. The player then has to log on again.</summary>
public sealed class MergeCodeDialog() : ServicePanel("Plane_MergeCode")
{
    private const int CodeLength = 36;

    public void OnClickOK()
    {
        var code = Typed("InputField_PhoneNum");
        if (code.Length != CodeLength)
        {
            GlobalTip.Instance?.ShowFlyTips("输入的迁移码有误");
            return;
        }
        Ask<CMD_GP_OperateSuccess>(new CMD_GP_TRANS_USER { szGUID = code }, static _ => SceneManager.Instance.ReturnToLogin());
    }
}
