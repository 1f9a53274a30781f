using Client.Boot;
using Client.Net;
using Client.Ui;
using Protocol;

namespace Client.Hall;

/// <summary>A dialog that asks the chat server. What the answers bring is the player's before the dialog hears of it on the bus.</summary>
public abstract class ChatPanel(string panel) : HallPanel(panel)
{
    /// <summary>Keeps the player waiting for the answer.</summary>
    /// <param name="otherwise">No answer has come in time, or none will.</param>
    protected void Ask(Record question, Action? otherwise = null) => AppConst.chatModels?.Ask(question, new Asker(this, otherwise: otherwise));

    /// <summary>Asks for what a page shows. Without an answer, a button asks again.</summary>
    /// <param name="isAside">The player looks at something else, and is not kept waiting.</param>
    protected void AskForPage(Record question, bool isAside = false)
    {
        HideRetry();
        AppConst.chatModels?.Ask(question, new Asker(this, otherwise: () => ShowRetry(() => AskForPage(question)), tells: true) { IsAside = isAside });
    }

    /// <summary>The question closes with the dialog.</summary>
    protected void Confirm(string question, Action yes) => GlobalTip.Instance?.ShowMessageBoxOkCanel(question, yes, owner: this);
}
