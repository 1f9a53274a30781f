using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Login;

/// <summary>Moves another account, named by its migration code, onto this one. The player logs on anew after that.</summary>
public sealed class MergeCodeDialog() : HallPanel("Plane_MergeCode")
{
    private const int CodeLength = 36;

    public void OnClickOK()
    {
        CallBackHallSound?.Invoke(HallSoundType.Click);
        var code = GetUIComponent<InputField>("InputField_PhoneNum")!.Value;
        if (code.Length != CodeLength)
        {
            GlobalTip.Instance?.ShowFlyTips("输入的迁移码有误");
            return;
        }
        SendMsg(new MsgString(15053, code));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.CodesMerged, () => SceneManager.Instance.ReturnToLogin());
    }
}
