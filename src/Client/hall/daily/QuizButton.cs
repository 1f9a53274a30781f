using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>Offers a question, in the hall or at a table, for as long as it can be answered.</summary>
internal static class QuizButton
{
    private static SceneObject? s_button;

    private static bool IsOpen => Scene.Find("Empty_Activity_Answer") != null;

    /// <summary>A new question takes the place of the last one, and closes its dialog.</summary>
    public static void Offer(SceneObject? place, tagActivityAnswer question, bool atTable)
    {
        if (IsOpen) HallMessages.QuizCloses.Send();
        Remove();
        var ends = Time.Real + question.cbAnswerTime;
        ResourceFactory.LoadRes(true, "hall_prefab", "Button_Activity_Answer.prefab", value =>
        {
            if (value is not [SceneObject template] || place is not { IsAlive: true }) return;
            var button = s_button = template.Clone(place);
            button.LocalScale = Vector3.Zero;
            button.TweenScale(1, 0.2).Ease(Ease.OutBack);
            button.GetComponent<Button>()?.Clicked += () =>
            {
                question.cbAnswerTime = (int)Math.Max(1, ends - Time.Real);
                Open(question, atTable);
            };
            Tween.After(question.cbAnswerTime, () => button.TweenScale(0, 0.2).Ease(Ease.InBack).OnComplete(button.Destroy), realTime: true, button);
        });
    }

    public static void Remove()
    {
        if (s_button is { IsAlive: true }) s_button.Destroy();
        s_button = null;
    }

    private static void Open(tagActivityAnswer question, bool atTable)
    {
        if (IsOpen) return;
        Dialogs.Open<ActivityAnswerDialog>();
        HallMessages.QuizOpened.Send(question, atTable);
    }
}
