using Client.Boot;
using Client.Net;
using Client.Ui;
using Protocol;

namespace Client.Hall;

/// <summary>
/// Base class of dialogs that send requests to the chat server. The player's data is already updated when the dialog receives the answer as a
/// message.
/// </summary>
public abstract class ChatPanel(string panel) : HallPanel(panel)
{
    /// <summary>Sends a request and blocks the player until the answer.</summary>
    /// <param name="otherwise">Called if there is no answer in time.</param>
    /// <param name="isAside">Whether the player isn't blocked, because the dialog can do without the answer.</param>
    /// <param name="leavesInput">Whether the player can press other things while the dialog waits.</param>
    protected void Ask(Record question, Action? otherwise = null, bool isAside = false, bool leavesInput = false) =>
        AppConst.chatModels?.Ask(question, new Asker(this, otherwise: otherwise) { IsAside = isAside, LeavesInput = leavesInput });

    /// <summary>Requests the content of a page. Without an answer, the page shows a button that tries again.</summary>
    /// <param name="isAside">Whether the player isn't blocked, because another page is open.</param>
    protected void AskForPage(Record question, bool isAside = false)
    {
        KeepPage(() => AskForPage(question, isAside));
        HideRetry();
        AppConst.chatModels?.Ask(question, new Asker(this, retry: why => ShowRetry(() => AskForPage(question), why)) { IsAside = isAside });
    }

    /// <summary>Asks the player a question, which closes together with the dialog.</summary>
    protected void Confirm(string question, Action yes) => GlobalTip.Instance?.ShowMessageBoxOkCanel(question, yes, owner: this);
}
