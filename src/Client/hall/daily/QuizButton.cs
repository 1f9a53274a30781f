using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>
/// Button that opens a quiz question, in the hall or at a table, while it can be answered. It is still there when the player returns to the
/// hall in time.
/// </summary>
internal static class QuizButton
{
    private static tagActivityAnswer? s_question;

    /// <summary>End of the time to answer, as in <see cref="Time.Real"/>.</summary>
    private static double s_endTime;

    private static SceneObject? s_button;

    private static bool IsOpen => Scene.Find("Empty_Activity_Answer") != null;

    /// <summary>Shows the button of a new question. The previous question and its dialog are closed.</summary>
    /// <param name="place">Parent of the button, or null if it can't be shown now.</param>
    public static void Offer(SceneObject? place, tagActivityAnswer question, bool atTable)
    {
        if (question != s_question)
        {
            if (IsOpen) HallMessages.QuizCloses.Send();
            (s_question, s_endTime) = (question, Time.Real + question.cbAnswerTime);
        }
        Show(place, atTable);
    }

    /// <summary>Shows the button of the last question, if there is still time to answer it.</summary>
    public static void Show(SceneObject? place, bool atTable)
    {
        Hide();
        if (place == null || s_question is not { } question || s_endTime <= Time.Real) return;
        ResourceFactory.LoadRes(true, "hall_prefab", "Button_Activity_Answer.prefab", value =>
        {
            if (value is not [SceneObject template] || !place.IsAlive) return;
            var button = s_button = template.Clone(place);
            button.LocalScale = Vector3.Zero;
            button.TweenScale(1, 0.2).Ease(Ease.OutBack);
            button.GetComponent<Button>()?.Clicked += () => Open(question, atTable);
            Tween.After(s_endTime - Time.Real, () => button.TweenScale(0, 0.2).Ease(Ease.InBack).OnComplete(button.Destroy), realTime: true, button);
        });
    }

    public static void Hide()
    {
        if (s_button is { IsAlive: true }) s_button.Destroy();
        s_button = null;
    }

    /// <summary>Removes the quiz question when it is over or the player has left.</summary>
    public static void Forget()
    {
        Hide();
        s_question = null;
    }

    private static void Open(tagActivityAnswer question, bool atTable)
    {
        if (IsOpen) return;
        question.cbAnswerTime = (int)Math.Max(1, s_endTime - Time.Real);
        Dialogs.Open<ActivityAnswerDialog>();
        HallMessages.QuizOpened.Send(question, atTable);
    }
}
