/*
 * Collects log lines and shows the latest in a panel that slides out of view when its text is
 * pressed. AddTestMsg fills m_textQueue; a timer, started once CreateEchoMsg has made the panel,
 * moves lines in batches to m_textList and rewrites the text from it. Lines added before that wait
 * in the queue.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Client.Ui;

/// <summary>A panel with log lines for testing. It appears only when a script requests its template.</summary>
public sealed partial class GlobalTip
{
    /// <summary>Empty: scripts replace and call it.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void InitEchoMsgDialog()
    {
    }

    private const int MostLines = 80;
    /// <summary>
    /// With a call every 0.05 seconds, at most 400 lines per second reach the panel; the rest stay
    /// queued.
    /// </summary>
    private const int LinesAtOnce = 20;
    private const float OutOfSight = -400;

    /// <summary>Lines that aren't shown yet. Any thread can add lines, so access is locked.</summary>
    private readonly Queue<string> m_textQueue = new();
    private readonly Queue<string> m_textList = new();
    private SceneObject? m_echoTip;
    private bool m_isAddMsg = true;
    private bool m_isShowEcho = true;

    public void AddTestMsg(string _str)
    {
        // Lines that arrive during a pause are dropped, not kept for later.
        if (!m_isAddMsg) return;
        lock (m_textQueue) m_textQueue.Enqueue(_str);
    }

    public void PauseAddMsg() => m_isAddMsg = false;

    public void ReStartAddMsg() => m_isAddMsg = true;

    public void ShowEchoMsg() => m_echoTip?.TweenX(0, 0.5).Ease(Ease.Linear);

    public void HideEchoMsg() => m_echoTip?.TweenX(OutOfSight, 0.5).Ease(Ease.Linear);

    private void CreateEchoMsg(SceneObject template)
    {
        // A second template would otherwise add another panel and another timer.
        if (m_echoTip != null) return;
        m_echoTip = template.Clone(Object);
        m_echoTip.FindBelow("Text_EchoMsg")!.GetOrAddComponent<PointerListener>().Add(PointerKind.Down, _ => SelectEchoState());
        CallEvery(0, 0.05f, OnShowMsg);
    }

    private void SelectEchoState()
    {
        m_isShowEcho = !m_isShowEcho;
        if (m_isShowEcho) ShowEchoMsg();
        else HideEchoMsg();
    }

    private void OnShowMsg()
    {
        lock (m_textQueue)
        {
            // Leaves before the text is rebuilt, so the view jumps to its end only after new
            // lines.
            if (m_textQueue.Count == 0) return;
            for (var n = 0; n < LinesAtOnce && m_textQueue.TryDequeue(out var line); n++) m_textList.Enqueue(line);
        }
        while (m_textList.Count > MostLines) m_textList.Dequeue();
        m_echoTip!.FindBelow("Text_TestMsgContent")!.GetComponent<Text>()!.Value = string.Join('\n', m_textList);
        m_echoTip!.GetBelow<ScrollView>()?.ToBottom();
    }
}
