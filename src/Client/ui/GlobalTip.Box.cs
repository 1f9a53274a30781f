using System.Collections;
using Client.Framework;
using Engine;

namespace Client.Ui;

/// <summary>The message box. There is only one, so a new message replaces the one before.</summary>
public sealed partial class GlobalTip
{
    private SceneObject? m_Tip2;
    private Action? m_callBackFuncOk;
    private Action? m_callBackFuncCancel;
    private Action? _whenBoxIsThere;

    /// <summary>The view that asked the question. If it is destroyed, the question disappears.</summary>
    private Component? _asks;

    /// <summary>What the question blurs, until it is answered or another message takes its place.</summary>
    private GameCamera? _blurs;

    /// <summary>The label of the OK button.</summary>
    public enum MessageBoxType
    {
        Normal,
        ToPay,
    }

    /// <summary>Shows a message with an OK button. Does nothing for an empty text without an action, as some servers refuse without a reason.</summary>
    public void ShowErrorTip(string _msg, Action? _Func = null)
    {
        if (_msg == "" && _Func == null) return;
        Log.Info($"调用弹出信息提示框:{_msg}");
        m_callBackFuncOk = _Func;
        _asks = null;
        Blur(null);
        ShowBox(_msg, asks: false, MessageBoxType.Normal);
    }

    /// <summary>
    /// Shows a message, and lets a coroutine continue after the player has pressed OK. If another message takes its place, it comes
    /// again after that one.
    /// </summary>
    public IEnumerator Ask(string question)
    {
        for (var answered = false; !answered;)
        {
            ShowErrorTip(question, () => answered = true);
            yield return Wait.Until(() => answered || m_Tip2 is { Active: false });
        }
    }

    /// <summary>Shows a question with two buttons, and runs the action of the pressed one.</summary>
    /// <param name="owner">The view that asks. If it is destroyed, the question disappears.</param>
    public void ShowMessageBoxOkCanel(string _msg, Action? ok = null, Action? cancel = null, MessageBoxType type = MessageBoxType.Normal,
        Component? owner = null)
    {
        _asks = owner;
        m_callBackFuncOk = ok;
        m_callBackFuncCancel = cancel;
        Blur(null);
        ShowBox(_msg, asks: true, type);
    }

    /// <summary>Whether a message or a question lies in front of everything else.</summary>
    internal bool IsBoxOpen => m_Tip2 is { Active: true };

    /// <summary>Blurs what a camera shows, as long as the present question is open.</summary>
    internal void Blur(GameCamera? camera)
    {
        if (_blurs is { } before) Functions.CameraBlur(before, false);
        if (camera is { } behind) Functions.CameraBlur(behind, true);
        _blurs = camera;
    }

    /// <summary>Hides the box without an answer.</summary>
    public void HideByOutTime()
    {
        _whenBoxIsThere = null;
        _asks = null;
        Blur(null);
        if (m_Tip2 != null) m_Tip2.Active = false;
    }

    private void ShowBox(string text, bool asks, MessageBoxType type)
    {
        if (m_Tip2 is not { } box)
        {
            _whenBoxIsThere = () => ShowBox(text, asks, type);
            Request("Empty_NetErrorTip.prefab", TipMessages.Box);
            return;
        }
        Part("Group_ok").Active = !asks;
        Part("Group_okcancel").Active = asks;
        Part("Group_okcancel/Button_ok/Image").Active = type == MessageBoxType.Normal;
        Part("Group_okcancel/Button_ok/Image_pay").Active = type == MessageBoxType.ToPay;
        Part("Text_ErrorTip1").GetComponent<Text>()!.Value = text;
        box.SetAsLastSibling();
        box.Active = true;
        Dialogs.RestAfterOpening();
    }

    private void CreateErrorTip(SceneObject template)
    {
        if (m_Tip2 != null) return;
        m_Tip2 = template.Clone(Object);
        Part("Group_ok/Button_ErrorTip1").GetComponent<Button>()!.Clicked += HideByConfirm;
        Part("Group_okcancel/Button_ok").GetComponent<Button>()!.Clicked += HideByConfirm;
        Part("Group_okcancel/Button_cancel").GetComponent<Button>()!.Clicked += HideByCancel;
        m_Tip2.Active = false;
        _whenBoxIsThere?.Invoke();
        _whenBoxIsThere = null;
    }

    private SceneObject Part(string path) => m_Tip2!.Find("Panel_n/" + path)!;

    private void HideByConfirm() => Answer(m_callBackFuncOk);

    private void HideByCancel() => Answer(m_callBackFuncCancel);

    private void Answer(Action? action)
    {
        m_Tip2!.Active = false;
        Dialogs.RestAfterClosing();
        Blur(null);
        action?.Invoke();
    }
}
