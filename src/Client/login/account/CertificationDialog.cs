using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Login;

/// <summary>Dialog that sends the player's real name and identity card number. The hall server reports the result later.</summary>
public sealed class CertificationDialog() : HallPanel("Planel_Certification")
{
    private const int LongestName = 15;

    public void PutInfo()
    {
        var name = Typed("InputField_Name");
        var card = Typed("InputField_IDCard");
        if (name == "") GlobalTip.Instance?.ShowFlyTips("姓名不能为空！");
        else if (name.Length > LongestName) GlobalTip.Instance?.ShowFlyTips("请输入正确的中文姓名！");
        else if (card == "") GlobalTip.Instance?.ShowFlyTips("身份证号不能为空！");
        else SendPutInfo(name, card);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.Certified, () => OnClickExit());
    }

    private void SendPutInfo(string name, string card)
    {
        var me = HallDataMgr.Instance.m_accountData;
        AskWeb(WebAnswer.Address(AppConst.RealName, $"{me.m_dwGameID}", me.WebSign, Device.OS, card, name), OnReply);
    }

    private void OnReply(WebAnswer answer)
    {
        Log.Info($"real name: {answer.Code}");
        if (answer.Code == 0) GlobalTip.Instance?.ShowErrorTip(answer.Msg);
        else if (IsAlive) OnClickExit();
    }
}
