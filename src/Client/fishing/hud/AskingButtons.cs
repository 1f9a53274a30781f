using Client.Framework;
using Client.Net;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Buttons that send a request to the table's server. They are disabled until <see cref="Decide"/> is called, or for 15 seconds at most.</summary>
internal static class AskingButtons
{
    /// <summary>Sends a request, unless the answer to an earlier one is still missing.</summary>
    public static void Ask(this Button button, MsgBase question)
    {
        if (button.IsWaiting()) return;
        button.Wait();
        MsgCenter.Send(question);
    }

    public static bool IsWaiting(this Button button) => Tween.IsRunning(button);

    /// <summary>Disables the button until the server answers, or for 15 seconds at most.</summary>
    public static void Wait(this Button button)
    {
        button.Decide(false);
        Tween.After(OpenQuestions.Patience, () => button.Interactable = true, realTime: true, button, button);
    }

    /// <summary>Enables or disables the button, and ends its wait for an answer.</summary>
    public static void Decide(this Button button, bool isUsable)
    {
        Tween.Kill(button);
        button.Interactable = isUsable;
    }
}
