using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Hall;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Login;

/// <summary>Base of dialogs that ask for a code, which is sent to the player's phone.</summary>
/// <param name="getCode">Name of the button that asks for the code.</param>
/// <param name="retry">Name of the countdown that replaces the button until the player can ask for another code.</param>
public abstract class PhoneCodeDialog(string panel, string getCode, string retry) : ServicePanel(panel)
{
    private const int m_IInitDownTime = 60;

    private Countdown? _countdown;

    /// <summary>Code that the player typed last.</summary>
    protected string code { get; private set; } = "";

    public abstract void OnClickQueDing();

    protected override void OnCreated()
    {
        base.OnCreated();
        GetHolon(retry)?.Active = false;
    }

    /// <summary>Reads the code from a field. Without one, it shows a message and returns false.</summary>
    protected bool ReadCode(string field)
    {
        code = Typed(field);
        if (code == "") Tell("请输入验证码");
        return code != "";
    }

    /// <param name="more">Text that is added to the configured address.</param>
    protected void SendCode(string phone, string more = "")
    {
        GenerateCode();
        AskWeb(WebAnswer.Address(AppConst.SendCode + more, phone, code, $"{Me.m_dwUserID}"), OnCodeReply, StopCountdown);
        (_countdown ??= new(this, ShowCountdown)).Start(m_IInitDownTime);
    }

    /// <summary>For scripts: called before the client asks for a code.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void GenerateCode()
    {
    }

    protected static void Tell(string text) => GlobalTip.Instance?.ShowFlyTips(text);

    private void OnCodeReply(WebAnswer answer)
    {
        GlobalTip.Instance?.ShowErrorTip(answer.Msg);
        if (answer.Code != 0) StopCountdown();
    }

    /// <summary>Lets the player ask for another code immediately, because none was sent.</summary>
    private void StopCountdown()
    {
        if (!IsAlive) return;
        _countdown?.Stop();
        ShowCountdown(TimeSpan.Zero);
    }

    private void ShowCountdown(TimeSpan left)
    {
        var on = left > TimeSpan.Zero;
        GetHolon(retry)?.Active = on;
        if (on) GetHolon(retry)!.GetBelow<Text>()!.Value = $"{left.TotalSeconds - 1}";
        GetHolon(getCode)?.Active = !on;
    }
}
