using Client.Framework;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Counts down the number in a text, once a second, and calls a function at the end.</summary>
public sealed class DownTime : FishRedPackageBase
{
    private Action? m_callBackFunc;
    private bool m_isPause;

    public void SetTotalTime(int totalTime) => GetComponent<Text>()!.Value = $"{totalTime}";

    public void RegisterCallBackFunc(Action callBackFunc) => m_callBackFunc = callBackFunc;

    /// <summary>Starts the countdown. The first second is subtracted immediately.</summary>
    public void StartDownTime()
    {
        StopDownTime();
        CallEvery(0, 1, UpdateTimeText);
    }

    public void StopDownTime() => CancelCalls(UpdateTimeText);

    public void PauseDownTIme() => m_isPause = true;

    public void RestartDownTime() => m_isPause = false;

    private void UpdateTimeText()
    {
        if (m_isPause) return;
        var text = GetComponent<Text>()!;
        if (int.TryParse(text.Value, out var left) && left >= 1)
        {
            text.Value = $"{left - 1}";
            return;
        }
        StopDownTime();
        m_callBackFunc?.Invoke();
    }
}
