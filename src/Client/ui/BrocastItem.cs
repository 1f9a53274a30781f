using System.Collections;
using System.Numerics;
using Client.Boot;
using Engine;

namespace Client.Ui;

/// <summary>
/// A strip through which texts roll: from right to left, or each in from below and out above. Of the texts that wait, the
/// latest comes first. It hides itself, or another object, when it has nothing left to show.
/// </summary>
public sealed class BrocastItem : Component
{
    private const float ItemHeight = 35;

    /// <summary>Between the end of one text and the start of the next.</summary>
    private const float Gap = 200;

    private readonly WaitingNews<string> m_broadcastStr = new();

    /// <summary>Those on show that still hold the place for the next.</summary>
    private readonly List<SceneObject> ShowList = [];
    private Routine? BroIe;

    /// <summary>0: from right to left. 1: upwards.</summary>
    public byte MoveType { get; set; }

    /// <summary>Upwards: how long a text takes from the start of its coming to the start of its going.</summary>
    public float MoveTimes { get; set; } = 3;

    /// <summary>Sideways: seconds for the width of the strip.</summary>
    public float MoveSpeed { get; set; } = 5;

    /// <summary>Whether the strip, or the object named here, is hidden after the last text, and not shown.</summary>
    public bool ShowOverNeedHide { get; set; }

    public SceneObject? NeedHideObj { get; set; }

    public bool IsRolling => Object.Children.Count > 0;

    /// <summary>Shows a text, or lets it wait for its turn.</summary>
    public void StartRollMsg(string? message, ushort counts = 0)
    {
        if (string.IsNullOrEmpty(message)) return;
        if (ShowList.Count == 0) BrocastMsg(GlobalTip.Instance?.PopBroadcast(), message);
        else m_broadcastStr.Add(message);
    }

    /// <summary>Empties the strip at once.</summary>
    public void StopRollMsg()
    {
        foreach (var item in Object.Children.ToArray())
        {
            Tween.KillTarget(item);
            GlobalTip.Instance?.PushBroadcast(item);
        }
        ReseatItem();
        BroIe?.Stop();
        BroIe = null;
    }

    public void ReseatItem()
    {
        ShowList.Clear();
        m_broadcastStr.Clear();
    }

    protected override void OnDestroyed() => StopRollMsg();

    private void BrocastMsg(SceneObject? item, string tip)
    {
        if (item?.GetComponent<Text>() is not { } text)
        {
            LogToFile.Log("消息预制件为null!");
            return;
        }
        Tween.KillTarget(item);
        item.SetParent(Object, keepWorld: false);
        text.Value = tip.Replace('\n', ' ');
        var length = MathF.Ceiling(text.PreferredWidth);
        item.SizeDelta = new Vector2(length, ItemHeight);
        item.Active = true;
        if (MoveType == 0) RollSideways(item, length);
        else if (ShowList.Count == 0) BroIe = StartRoutine(RollUp(item));
    }

    private void RollSideways(SceneObject item, float length)
    {
        var width = Object.Size.X;
        var start = (width + length) / 2;
        if (ShowList.Count > 0) start = Math.Max(start, ShowList[^1].LocalPosition.X + ((ShowList[^1].Size.X + length) / 2) + Gap);
        item.LocalPosition = new Vector3(start, 0, 0);

        var total = start + (width / 2) + length;
        var seconds = MoveSpeed * total / width;
        var untilNext = seconds * (start + (length / 2)) / total;
        new Sequence().Target(item)
            .Append(item.TweenX(-length / 2, untilNext).Ease(Ease.Linear))
            .Callback(() =>
            {
                ReceivePlayingNext();
                ShowList.Remove(item);
            })
            .Append(item.TweenX(-(width / 2) - length, seconds - untilNext).Ease(Ease.Linear))
            .OnComplete(() =>
            {
                GlobalTip.Instance?.PushBroadcast(item);
                if (m_broadcastStr.IsEmpty && !IsRolling) (NeedHideObj ?? Object).Active = !ShowOverNeedHide;
            });
        ShowList.Add(item);
    }

    private IEnumerator RollUp(SceneObject item)
    {
        ShowList.Add(item);
        var outside = (Object.Size.Y + ItemHeight) / 2;
        item.LocalPosition = new Vector3(0, -outside, 0);
        item.TweenY(0, 1);
        yield return Wait.Seconds(MoveTimes);
        item.TweenY(outside, 1).OnComplete(() => GlobalTip.Instance?.PushBroadcast(item));
        ShowList.Remove(item);
        ReceivePlayingNext();
    }

    private void ReceivePlayingNext()
    {
        if (m_broadcastStr.TryTake(out var next)) BrocastMsg(GlobalTip.Instance?.PopBroadcast(), next);
    }
}
