/*
 * Draws the activity points and their boxes, and handles clicks on a box. ShowActivity writes the
 * points and the progress bar, then passes each box to RefreshBox. A click goes through CanOpen:
 * either the server is asked for the award, and the box and the daily mark are redrawn when it
 * answers, or ShowTip shows what the box contains. The points in Me.wlively and the box states in
 * Awards are shared with the rest of the dialog.
 */
using System.Numerics;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity points and the boxes that they unlock.
public sealed partial class TaskDialog
{
    private const int Boxes = 5;
    private const float MostPoints = 200;
    private const int PointsPerBox = 40;
    private const float BoxHeight = 212;
    private const string TipClock = "TPBoxAnimation";

    private static CMD_GP_LivelyAward Awards => HallDataMgr.Instance.m_ActivityData.data;

    private static bool HasOpenableBox => Enumerable.Range(0, Awards.LivelyAwardInfo.Length).Any(CanOpen);

    /// <param name="slot">Number of the box with activity awards, from 1.</param>
    public void OnClickBox(int slot)
    {
        if (!CanOpen(slot))
        {
            ShowTip(slot);
            return;
        }
        Ask<CMD_GP_LivelyAwardResult>(new CMD_GR_GetLivelyAward { wLivelyIndex = (ushort)(slot + 1) }, _ =>
        {
            RefreshBox(slot);
            RefreshRedPointState(Daily);
        });
    }

    /// <summary>
    /// A box whose award has been taken stays closed, however many points there are.
    /// </summary>
    private static bool CanOpen(int slot) => !Awards.bGiveLivelyAward[slot] && Me.wlively >= Awards.LivelyAwardInfo[slot].nLively;

    private void ShowActivity()
    {
        Write("Empty_TP_CurActive", $"{Me.wlively}");
        // The bar is full at 200 points and stays full beyond that; 90 points fill 0.45 of it. The
        // float constant keeps the division from dropping the fraction.
        GetUIComponent<Image>("Empty_TP_Progress")?.TweenFill(Math.Min(Me.wlively / MostPoints, 1), 0.4);
        for (var slot = 1; slot <= Boxes; slot++) RefreshBox(slot);
    }

    /// <summary>Shows the state of a box. It hops when it can be opened.</summary>
    private void RefreshBox(int slot)
    {
        if (GetHolon($"Empty_TP_Box{slot}") is not { } box) return;
        var taken = Awards.bGiveLivelyAward[slot];
        // An endless hop from an earlier call may still run and have moved the box, so it is ended
        // and the height reset before the new state is drawn.
        Tween.KillTarget(box);
        box.LocalPosition = box.LocalPosition with { Y = BoxHeight };
        var image = box.GetComponent<Image>()!;
        if (Hall.Instance?.GetHallAtlas($"AwardBox{slot}_{(taken ? 2 : 1)}") is { } picture) image.Sprite = picture;
        image.Color = taken ? Color.Gray : Color.White;
        GetHolon($"Empty_TP_Box{slot}_Ok")?.Active = taken;
        if (!taken && Me.wlively >= slot * PointsPerBox) box.TweenJump(box.LocalPosition with { Y = BoxHeight + 20 }, 10, 1, 1).Loops(-1);
    }

    /// <summary>Shows for a moment what a box contains, and how many points it needs.</summary>
    private void ShowTip(int slot)
    {
        if (GetHolon("Empty_TP_BoxTip") is not { } tip) return;
        // Without this, the timer of an earlier click would hide the new tip too soon.
        Tween.Kill(TipClock);
        Tween.After(1.5, () => tip.Active = false, realTime: false, tip, TipClock);
        tip.LocalPosition = new Vector3((slot * 180) - 360, 75, 0);
        tip.Active = true;
        tip.Find("tipstr")!.GetComponent<Text>()!.Value = $"活跃值达到{Awards.LivelyAwardInfo[slot].nLively}点领取";
        // The tip is reused for all boxes, so both places are hidden first. Otherwise a box with
        // one kind of goods would still show the second one of the box before.
        for (var n = 1; n <= 2; n++) tip.Find($"property{n}")!.Active = tip.Find($"property_num{n}")!.Active = false;
        foreach (var (i, goods) in Awards.LivelyAwardInfo[slot].GoodsInfo.Where(goods => goods.lPropertyCount > 0).Take(2).Index())
        {
            var (picture, number) = (tip.Find($"property{i + 1}")!, tip.Find($"property_num{i + 1}")!);
            picture.Active = number.Active = true;
            picture.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"property{goods.dwPropertyID}");
            number.GetComponent<Text>()!.Value = $"{goods.lPropertyCount}";
        }
    }
}
