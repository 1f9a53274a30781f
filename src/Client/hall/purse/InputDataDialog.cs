using Client.Boot;
using Client.Net;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Sends an invitation code. Above the input field is a notice from the server.</summary>
public sealed class InputDataDialog() : ServicePanel("Empty_InputData_Bg")
{
    /// <summary>Selects the notices for this dialog.</summary>
    private const byte Scene = 3;

    public void SendPutInfo()
    {
        var code = Typed("Empty_InputData_Input");
        if (code == "")
        {
            GlobalTip.Instance?.ShowFlyTips("请输入正确的邀请码!");
            return;
        }
        AskWeb(WebAnswer.Address(AppConst.SendChangeDataKey, $"{Me.m_dwGameID}", code, Me.WebSign, Device.OS), OnReply);
    }

    /// <summary>Converts a notice from the server, in which "@" stands for a new line.</summary>
    internal static string StrHandle(string content) => content.Replace('@', '\n') + "\n";

    protected override void OnFirstRun() => AskAside<CMD_GP_NoticeInfo>(new CMD_GP_LoadNoticeInfo { dwNoticeChannelID = Me.m_Channel, cbSceneType = Scene }, notices =>
        Write("Text_InputData_NoticeContent", StrHandle(notices.tagNoticeStatus.FirstOrDefault()?.szNoticeDescribe ?? "")));

    private static void OnReply(WebAnswer answer)
    {
        if (answer.Code is 0 or 1) GlobalTip.Instance?.ShowErrorTip(answer.Msg, answer.Code == 1 ? SceneManager.Instance.ReturnToLogin : null);
    }
}
