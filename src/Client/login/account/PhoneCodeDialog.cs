using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Hall;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Login;

/// <summary>A dialog whose change is proven by a code that the player's phone gets.</summary>
/// <param name="getCode">The button that asks for the code.</param>
/// <param name="retry">Stands in its place, and counts the seconds until another code can be asked for.</param>
public abstract class PhoneCodeDialog(string panel, string getCode, string retry) : ServicePanel(panel)
{
    private const int m_IInitDownTime = 60;

    private Countdown? _countdown;

    /// <summary>The code last typed.</summary>
    protected string code { get; private set; } = "";

    public abstract void OnClickQueDing();

    protected override void OnCreated()
    {
        base.OnCreated();
        GetHolon(retry)?.Active = false;
    }

    /// <summary>Takes the typed code; without one the player is told.</summary>
    protected bool ReadCode(string field)
    {
        code = Typed(field);
        if (code == "") Tell("请输入验证码");
        return code != "";
    }

    /// <param name="more">What this dialog adds to the configured address.</param>
    protected void SendCode(string phone, string more = "")
    {
        GenerateCode();
        AskWeb(WebAnswer.Address(AppConst.SendCode + more, phone, code, $"{Me.m_dwUserID}"), OnCodeReply, StopCountdown);
        (_countdown ??= new(this, ShowCountdown)).Start(m_IInitDownTime);
    }

    /// <summary>For scripts: a code is about to be asked for.</summary>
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

    /// <summary>No code is on its way: another one can be asked for at once.</summary>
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
