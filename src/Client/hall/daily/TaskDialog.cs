/*
 * Shows the player's tasks on three pages and lets him claim their awards. OnFirstRun asks for the
 * list, Read turns the answer into tasks, and ShowTasks clones a row for each, which Fill
 * completes with texts and buttons. Claim asks the server, then updates the status, the row, the
 * marks and the activity points. The status steers all of this: 0 is unfinished, 1 has an award
 * waiting, 2 is claimed. Read is static and keeps Session and Me.wlively up to date, so it needs
 * no open dialog.
 */
using Client.Framework;
using Client.Net;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Daily, weekly and growth tasks. Daily tasks bring activity points, which unlock five boxes.</summary>
public sealed partial class TaskDialog() : ServicePanel("Empty_TP_Bg")
{
    private const int Daily = 1;
    private const int Weekly = 2;
    private const int Growth = 3;

    /// <summary>
    /// Links a task mode to its tab button, its page and the parent of its rows. Positions count
    /// from 0 but modes from 1, so position 0 is the page of mode 1.
    /// </summary>
    private static readonly (int Mode, string Tab, string Page, string Rows)[] Pages =
    [
        (Daily, "Empty_A_Button_DailyTasks", "Empty_TP_DayContent", "Empty_TP_Content_Daily"),
        (Weekly, "Empty_A_Button_WeekTask", "Empty_TP_WeekContent", "Empty_TP_Content_Week"),
        (Growth, "Empty_A_Button_GrowthMission", "Empty_TP_GrowContent", "Empty_TP_Content_Grow"),
    ];

    private tagTaskParameter[] TaskList = [];

    /// <summary>
    /// Takes a position in Pages, not a mode. The button of the open page can't be pressed.
    /// </summary>
    public void SwitchPage(int index)
    {
        foreach (var (i, (_, tab, page, _)) in Pages.Index())
        {
            GetUIComponent<Button>(tab)?.Interactable = i != index;
            GetHolon(tab)?.Find("On")?.Active = i == index;
            GetHolon(page)?.Active = i == index;
        }
    }

    /// <summary>Reads the task list, and notes whether an award is waiting, for the mark in the hall.</summary>
    internal static tagTaskParameter[] Read(Packet[] answer)
    {
        // The last packet isn't read for tasks; those of the others are joined in their order. The
        // answer must have at least one packet, or the range throws.
        tagTaskParameter[] tasks = [.. answer[..^1].SelectMany(part => part.Read<CMD_GP_TaskParameter>().TaskParameter)];
        var daily = Array.FindAll(tasks, static task => task.wTaskMode == Daily);
        // A daily task that was finished at the last reading and is unfinished now shows that a
        // new day has begun. This has to be checked before FinishedTasks is replaced.
        if (Array.Exists(daily, static task => task.cbTaskStatus == 0 && Session.FinishedTasks.Contains(task.wTaskID))) UserServiceReplies.BeginNextDay();
        Session.FinishedTasks = [.. daily.Where(static task => task.cbTaskStatus != 0).Select(static task => (int)task.wTaskID)];
        // The answer to a claim may have been lost. There are points for other things, too, so the list never takes any away.
        Me.wlively = (ushort)Math.Max(Me.wlively, daily.Where(static task => task.cbTaskStatus == 2).Sum(static task => task.dwAwardValue));
        // Comes after the points are raised, because HasOpenableBox compares them with what the
        // boxes need.
        UpdateHallMark(tasks);
        return tasks;
    }

    protected override void OnFirstRun()
    {
        AskForPage(new CMD_GP_TaskLoadInfo(), parts =>
        {
            TaskList = Read(parts);
            ShowTasks();
            ShowActivity();
        });
        // The answer contains today's boxes. The day may have changed since the logon.
        HallSession.Instance.Ask(new CMD_GP_QueryUserGold());
        // Both values are watched, as RefreshBox draws a box from the points and from the awards
        // already taken.
        Follow(() => (Me.wlively, Awards), ShowActivity);
        for (var slot = 1; slot <= Boxes; slot++) Write($"Empty_DOA_Txt{slot}", $"{Awards.LivelyAwardInfo[slot].nLively}");
        // The marks stay hidden until the answer has been read and ShowTasks sets them.
        foreach (var (_, tab, _, _) in Pages) GetHolon(tab + "_RedDot")?.Active = false;
        SwitchPage(0);
    }

    /// <summary>
    /// A mode other than daily or weekly counts as growth, so each task finds a page: mode 7 would
    /// land on the third one.
    /// </summary>
    private static int ModeOf(tagTaskParameter task) => task.wTaskMode is Daily or Weekly ? task.wTaskMode : Growth;

    /// <summary>Lists the tasks: first those with a waiting award, then the unfinished ones.</summary>
    private void ShowTasks()
    {
        var template = Bundles.Template("hall_prefab/Empty_Task_Item.prefab");
        foreach (var (_, _, _, rows) in Pages) Util.ClearChild(GetHolon(rows));
        // The sort is stable, so tasks of equal rank keep the order in which the server sent them.
        foreach (var task in TaskList.OrderBy(task => task.cbTaskStatus switch { 1 => 0, 0 => 1, _ => 2 }))
            Fill(template.Clone(GetHolon(Array.Find(Pages, page => page.Mode == ModeOf(task)).Rows)), task);
        foreach (var (mode, _, _, _) in Pages) RefreshRedPointState(mode);
    }

    private void Fill(SceneObject row, tagTaskParameter task)
    {
        var isDaily = task.wTaskMode == Daily;
        Write(row, "Empty_GM_Name", task.szTaskName);
        Write(row, "Empty_GM_Progress_Txt", $"{task.wTaskProgress}/{task.wTaskObject}");
        // A target of 0 gives a full bar instead of a division by zero; 3 of 4 gives 0.75.
        row.Find("Empty_GM_Progress")!.GetComponent<Image>()!.FillAmount = task.wTaskObject == 0 ? 1 : (float)task.wTaskProgress / task.wTaskObject;
        Write(row, "Empty_GM_AwardTip", $"日活跃度：{task.dwAwardValue}");
        Write(row, "Empty_GM_Number", $"{task.dwAwardValue}");
        row.Find("Empty_GM_AwardTip")!.Active = isDaily;
        row.Find("Empty_GM_Number")!.Active = row.Find("Empty_GM_property")!.Active = !isDaily;
        if (Hall.Instance?.GetHallAtlas($"property{task.dwAwardType}") is { } picture) row.Find("Empty_GM_property")!.GetComponent<Image>()!.Sprite = picture;
        ShowStatus(row, task);
        Bind(row.Find("Empty_GM_Button_Get"), () => Claim(row, task));
        Bind(row.Find("Empty_GM_Button_ToFinish"), () => TaskToComplete(task));
    }

    /// <summary>
    /// For a status of 0, 1 or 2, just one of these five parts is visible. An unfinished task has a
    /// button if it leads somewhere, and otherwise a plain note.
    /// </summary>
    private static void ShowStatus(SceneObject row, tagTaskParameter task)
    {
        row.Find("Empty_GM_Button_Get")!.Active = task.cbTaskStatus == 1;
        row.Find("Empty_GM_Button_ToFinish")!.Active = task.cbTaskStatus == 0 && LeadsSomewhere(task);
        row.Find("Empty_GM_Doing")!.Active = task.cbTaskStatus == 0 && !LeadsSomewhere(task);
        row.Find("Empty_GM_Button_ok")!.Active = task.cbTaskStatus == 2 && task.wTaskMode == Daily;
        row.Find("Empty_GM_Button_Finish")!.Active = task.cbTaskStatus == 2 && task.wTaskMode != Daily;
    }

    private static void UpdateHallMark(tagTaskParameter[] tasks) =>
        Session.bTaskFinish = HasOpenableBox || Array.Exists(tasks, static task => task.cbTaskStatus == 1);

    /// <summary>Marks a page on which an award is waiting, and the hall's button while there is any.</summary>
    private void RefreshRedPointState(int mode)
    {
        // The daily page is also marked for a box that can be opened, even if no task has an award
        // waiting.
        var waits = Array.Exists(TaskList, task => ModeOf(task) == mode && task.cbTaskStatus == 1) || (mode == Daily && HasOpenableBox);
        GetHolon(Array.Find(Pages, page => page.Mode == mode).Tab + "_RedDot")?.Active = waits;
        UpdateHallMark(TaskList);
    }

    /// <summary>
    /// A refusal shows that the rows may be out of date, so they are built anew from the server's
    /// list.
    /// </summary>
    protected override void OnRefused() => LoadPageAgain();

    private void Claim(SceneObject row, tagTaskParameter task)
    {
        Ask<CMD_GP_TaskResult>(new CMD_GP_TaskReward { wTaskID = task.wTaskID }, _ =>
        {
            // The status changes only when the answer has come, and before the redraws below,
            // which read it.
            task.cbTaskStatus = 2;
            ShowStatus(row, task);
            RefreshRedPointState(ModeOf(task));
            ShowActivity();
        });
    }
}
