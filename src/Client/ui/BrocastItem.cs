using System.Collections;
using System.Numerics;
using Client.Boot;
using Engine;

namespace Client.Ui;

/// <summary>
/// A strip of rolling texts. They move from right to left, or each comes in from below and leaves at the top. Among waiting
/// texts, the latest is shown first. After the last one, the strip hides itself or another object.
/// </summary>
public sealed class BrocastItem : Component
{
    private const float ItemHeight = 35;

    /// <summary>Distance between the end of a text and the start of the next.</summary>
    private const float Gap = 200;

    private readonly WaitingNews<string> m_broadcastStr = new();

    /// <summary>Visible texts after which there is no room for the next yet.</summary>
    private readonly List<SceneObject> ShowList = [];
    private Routine? BroIe;

    /// <summary>Direction of the texts: 0 from right to left, 1 upwards.</summary>
    public byte MoveType { get; set; }

    /// <summary>For upward texts: seconds between the start of appearing and the start of leaving.</summary>
    public float MoveTimes { get; set; } = 3;

    /// <summary>For sideways texts: seconds in which a text moves by the width of the strip.</summary>
    public float MoveSpeed { get; set; } = 5;

    /// <summary>Whether the strip, or <see cref="NeedHideObj"/>, is hidden after the last text instead of shown.</summary>
    public bool ShowOverNeedHide { get; set; }

    public SceneObject? NeedHideObj { get; set; }

    public bool IsRolling => Object.Children.Count > 0;

    /// <summary>Shows a text, or adds it to the waiting ones.</summary>
    public void StartRollMsg(string? message, ushort counts = 0)
    {
        if (string.IsNullOrEmpty(message)) return;
        if (ShowList.Count == 0) BrocastMsg(GlobalTip.Instance?.PopBroadcast(), message);
        else m_broadcastStr.Add(message);
    }

    /// <summary>Removes all texts immediately.</summary>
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
        // What was hidden after the last text comes back, and what was shown makes room.
        if (ShowOverNeedHide) (NeedHideObj ?? Object).Active = true;
        else NeedHideObj?.Active = false;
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
