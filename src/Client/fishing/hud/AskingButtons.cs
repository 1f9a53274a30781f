using Client.Framework;
using Client.Net;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>
/// Buttons at a table that ask its server. After a press they take no other one until <see cref="Decide"/> tells what has become of it,
/// or until 15 seconds have passed without a word.
/// </summary>
internal static class AskingButtons
{
    /// <summary>Sends the question, unless the answer to an earlier press is still to come.</summary>
    public static void Ask(this Button button, MsgBase question)
    {
        if (button.IsWaiting()) return;
        button.Wait();
        MsgCenter.Send(question);
    }

    public static bool IsWaiting(this Button button) => Tween.IsRunning(button);

    /// <summary>The server will tell when the button can be used again.</summary>
    public static void Wait(this Button button)
    {
        button.Decide(false);
        Tween.After(OpenQuestions.Patience, () => button.Interactable = true, realTime: true, button, button);
    }

    /// <summary>The server has told whether the button can be used now: nobody waits any longer.</summary>
    public static void Decide(this Button button, bool isUsable)
    {
        Tween.Kill(button);
        button.Interactable = isUsable;
    }
}
