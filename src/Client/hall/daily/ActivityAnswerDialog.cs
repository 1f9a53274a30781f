/*
 * Shows one quiz question and reports the player's choice to the server. Messages drive it: an
 * opened question fills the texts and starts the countdown, a toggle that is switched on sends the
 * answer, and the verdict writes the outcome, stops the countdown and locks the toggles. Each
 * countdown gets a new object as its tween id, through which StopDownTime can end it later.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>A quiz question for all players, with up to four answers and a short time limit.</summary>
public sealed class ActivityAnswerDialog() : ChatPanel("Empty_Activity_Answer_Bg")
{
    private const int Choices = 4;

    /// <summary>Seconds until the dialog closes after the time limit.</summary>
    private const int delayTime = 5;

    /// <summary>
    /// Index of the question, not of the chosen answer, which goes out in wUserIndex.
    /// </summary>
    private int wAnswerIndex;
    private object? _countdown;

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.QuizOpened, (question, _) => ReceiveLoadAnswer(question));
        On(HallMessages.QuizAnswered, ReceiveAnswerResult);
        On(HallMessages.QuizCloses, () => OnClickExit());
        for (var choice = 1; choice <= Choices; choice++)
        {
            // Copied because the lambdas would otherwise share the loop variable and send 5, its
            // value after the loop. Choices go out as 1 to 4, while the toggle names count from 0.
            var picked = (byte)choice;
            GetUIComponent<Toggle>($"Toggle_Choice_{choice - 1}")?.Changed += on =>
            {
                if (on) OnClickChoice(picked);
            };
        }
    }

    private void ReceiveLoadAnswer(tagActivityAnswer question)
    {
        wAnswerIndex = question.wIndex;
        Write("Text_Answer_Describe", TextLayout.Escape(question.szSubject));
        Write("Text_AnswerResult", "");
        var count = Math.Min(question.cbChoiceCount, (byte)Choices);
        for (var i = 0; i < Choices; i++)
        {
            if (i < count) Write($"Text_Answer_Choice_{i}", TextLayout.Escape(question.szChoice[i]));
            // Visibility changes only for a count of at least 2: with 3, the fourth toggle
            // disappears, and with 0 or 1, they stay as they were.
            if (count > 1) GetHolon($"Toggle_Choice_{i}")?.Active = i < count;
        }
        StartDownTime(Math.Clamp(question.cbAnswerTime, 1, 600));
    }

    /// <summary>
    /// Closing is a separate timer without the countdown's id, so StopDownTime leaves it running: a
    /// 20-second question closes the dialog after 25 seconds, answered or not.
    /// </summary>
    private void StartDownTime(int seconds)
    {
        StopDownTime();
        Tween.After(seconds + delayTime, () => OnClickExit(), realTime: true, this);
        _countdown = new object();
        Tween.Value((float)seconds, 0, seconds, left => Write("Text_DownTime", $"倒计时:{(int)left}s")).Ease(Ease.Linear).RealTime().Id(_countdown).Owner(this).OnComplete(() =>
        {
            Write("Text_AnswerResult", "<color=red>回答超时！</color>");
            GlobalTip.Instance?.ShowErrorTip("回答超时！");
        });
    }

    private void StopDownTime()
    {
        if (_countdown != null) Tween.Kill(_countdown);
    }

    private void OnClickChoice(byte choice) => Ask(new CMD_GC_UserAnswer { wAnswerIndex = (ushort)wAnswerIndex, wUserIndex = choice });

    private void ReceiveAnswerResult(CMD_GS_UserAnswerResult verdict)
    {
        // An error code outranks the goods count, which otherwise decides between right (not 0)
        // and wrong (0).
        if (verdict.lErrorCode != 0)
        {
            Write("Text_AnswerResult", "<color=red>已答过！</color>");
            GlobalTip.Instance?.ShowErrorTip(verdict.szDescribeString);
        }
        else if (verdict.wGoodsCount != 0)
        {
            Write("Text_AnswerResult", "<color=#00FF00>答对了！</color>");
        }
        else
        {
            Write("Text_AnswerResult", "<color=red>答错了！</color>");
            GlobalTip.Instance?.ShowFlyTips(verdict.szDescribeString);
        }
        HallMessages.QuizOver.Send();
        RoomMessages.QuizOver.Send();
        StopDownTime();
        for (var i = 0; i < Choices; i++) GetUIComponent<Toggle>($"Toggle_Choice_{i}")?.Interactable = false;
    }
}
