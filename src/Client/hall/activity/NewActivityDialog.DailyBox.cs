/*
 * Shows the daily tasks, the chest they unlock and the time until the tasks change. InitDailyBox
 * opens the page once ActivityUser is there, and RefreshADB combines the tasks in
 * ActivityData.DailyBox with the progress in ActivityUser. The chest follows wStatus: 0 is locked,
 * 1 can be opened and 2 is already opened. Opening it goes through ADBGetAward to ADBResult, which
 * changes the open page directly.
 */
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity 11: a chest that is unlocked by daily tasks.
public sealed partial class NewActivityDialog
{
    private Countdown? _countdown;

    public void InitDailyBox()
    {
        // The tasks can't be shown without the player's progress, which arrives first.
        if (ActivityUser == null) return;
        RefreshADB(OpenPage(Activities.DailyBox));
    }

    public void RefreshADB(SceneObject ADB)
    {
        var (data, user) = (ActivityData.DailyBox!, ActivityUser!);
        for (var i = 0; i < data.szDescription.Length; i++)
        {
            // Rows are named from 1, the arrays start at 0. Every description needs a row and a
            // progress value, even an empty one whose row is then hidden.
            var (row, done, goal) = (ADB.Find($"Empty_ADB_Item{i + 1}")!, user.wProgress[i], data.nTaskObject[i]);
            row.Active = data.szDescription[i] != "";
            row.Find("finish")!.Active = done >= goal;
            row.Find("progress")?.GetComponent<Image>()?.FillAmount = goal > 0 ? (float)done / goal : 1;
            Write(row, "Tip", data.szDescription[i]);
            Write(row, "progress_text", $"{done}/{goal}");
        }
        ShowActiveTime(Activities.DailyBox, ADB, "activityTime");
        ADB.Find("box_no")!.Active = user.wStatus == 0;
        ADB.Find("box_have")!.Active = user.wStatus == 2;
        // The closed chest repeats its animation, whereas the opening is played once.
        ADB.GetBelow<Skeleton>()?.Play(user.wStatus switch { 0 => "animation", 2 => "animation2", _ => "animation1" }, loop: user.wStatus != 2);
        var button = ADB.Find("GetAward")!;
        button.GetComponent<Button>()?.Interactable = user.wStatus == 1;
        Bind(button, ADBGetAward);
        StartCountdown(data.i64UpdateTimes, ADB.Find("updateTime"));
    }

    public void ADBGetAward() => Stake(11, 1, 0);

    public void ADBResult(CMD_GP_ActivityResult data)
    {
        var page = PageOf(Activities.DailyBox)!;
        // Brings the page into the look of status 2 without filling it again.
        page.GetBelow<Skeleton>()?.Play("animation2");
        page.Find("GetAward")?.GetComponent<Button>()?.Interactable = false;
        page.Find("box_have")!.Active = true;
        FinishAfter(0.7, page);
    }

    public tagActivityParameter? FindActivityInfo(int acid) => activityInfo.Find(activity => activity.wActivityID == acid);

    private void ShowActiveTime(int activity, SceneObject page, string path)
    {
        if (FindActivityInfo(activity) is { } info) Write(page, path, $"活动时间:{info.szActiveTimeDes}");
    }

    /// <summary>Shows the time left, without days, because it ends today. Then the page is loaded again.</summary>
    private void StartCountdown(long seconds, SceneObject? text)
    {
        // The old countdown is stopped even if there is no text for a new one. Otherwise two would
        // run after a refresh, and both could load the page again.
        _countdown?.Stop();
        if (text?.GetComponent<Text>() is not { } shown) return;
        // A countdown that begins at 0 must not load the page, or a server that keeps sending 0
        // would cause a reload every two seconds.
        _countdown = new(this, left =>
        {
            shown.Value = $@"{left:hh\:mm\:ss}";
            // The server may need a moment until its new content is ready.
            if (left == TimeSpan.Zero && seconds > 0) Tween.After(2, LoadAgain, realTime: false, shown);
        });
        _countdown.Start((int)Math.Clamp(seconds, 0, int.MaxValue));
    }
}
