/*
 * Lists the tasks of one kind and claims their awards. GenerateTaskPanel stores the tasks of both
 * kinds, and SelectTaskType rebuilds the rows for the kind in _taskMode, so switching needs no
 * request. A claim goes out through TaskGetGift and returns by way of OnClaimed to TaskClaimed,
 * which uses dicGloryTaskIndex to update just the row concerned.
 */
using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Daily and seasonal tasks, which bring glory points.
public sealed partial class GloryVipDialog
{
    /// <summary>
    /// Daily and Season are values of wTaskMode, not button numbers.
    /// </summary>
    private const int Daily = 1;
    private const int Season = 5;

    private readonly Dictionary<int, SceneObject> dicGloryTaskIndex = [];
    /// <summary>
    /// Empty until the first answer, so that selecting a kind before then just shows no rows.
    /// </summary>
    private tagTaskParameter[] listGloryTaskConfigInfo = [];

    /// <summary>Kind of the tasks that are shown.</summary>
    private int _taskMode = Daily;

    /// <summary>
    /// The index is a task mode, 1 or 5, unlike the index of OnSelectRankType, which is a position.
    /// </summary>
    public void OnSelectTaskType(int index)
    {
        SelectTaskType(index);
        GetHolon("Empty_GloryVip_Task_Content")?.GetAbove<ScrollView>()?.ToTop();
    }

    /// <summary>Tasks of a kind: first those with a waiting award, then unfinished and finished ones.</summary>
    internal static IEnumerable<tagTaskParameter> InOrder(IEnumerable<tagTaskParameter> tasks, int mode) =>
        tasks.Where(task => task.wTaskMode == mode).OrderBy(task => task.cbTaskStatus switch { 1 => 0, 0 => 1, _ => 2 });

    private void GenerateTaskPanel(tagGloryTask tasks)
    {
        listGloryTaskConfigInfo = tasks.TaskParameter;
        SelectTaskType(_taskMode);
    }

    private void SelectTaskType(int mode)
    {
        _taskMode = mode;
        // Converts the mode to the button's number: 5 becomes 1, anything else 0.
        var chosen = mode == Season ? 1 : 0;
        for (var i = 0; i < 2; i++) GetUIComponent<Button>($"Button_GloryVip_Task_{i}")?.Interactable = i != chosen;
        GetHolon("Empty_GloryVip_TaskType_Select")?.TweenX(GetHolon($"Button_GloryVip_Task_{chosen}")!.LocalPosition.X, 0.15);
        Write("Text_GloryVip_TaskType_Name", mode == Season ? "赛季任务" : "每日任务");
        var content = GetHolon("Empty_GloryVip_Task_Content")!;
        Util.ClearChild(content);
        // The map must be emptied with the list, or it would still point to the removed rows.
        dicGloryTaskIndex.Clear();
        var template = Bundles.Template("hall_prefab/Empty_GloryVip_Task_Item.prefab");
        // With statuses 2, 0, 1 the order becomes 1, 0, 2. Tasks of equal rank keep the server's
        // order, because OrderBy is stable.
        foreach (var task in InOrder(listGloryTaskConfigInfo, mode))
        {
            var row = dicGloryTaskIndex[task.wTaskID] = template.Clone(content);
            row.Name = $"GloryTask_{task.wTaskID}";
            Write(row, "Text_TaskTip", task.szTaskName);
            Write(row, "Text_TaskProgressBar", $"{task.wTaskProgress}/{task.wTaskObject}");
            // A goal of 0 counts as reached and avoids dividing by zero. The cast keeps the
            // fraction: 3 of 12 gives 0.25.
            row.FindBelow("Image_TaskProgressBar")!.GetComponent<Image>()!.FillAmount = task.wTaskObject == 0
                ? 1
                : (float)task.wTaskProgress / task.wTaskObject;
            Write(row, "Text_RewordCount", $"+{task.dwAwardValue}荣誉值");
            row.FindBelow("Image_TaskGift")!.GetComponent<Image>()!.Sprite = BagItem.PictureOf((int)task.dwAwardType);
            Bind(row.FindBelow("Button_ToComplete"), () => TaskToComplete(task));
            Bind(row.FindBelow("Button_GetGift"), () => TaskGetGift(task.wTaskID));
            ShowStatus(row, task);
        }
    }

    /// <summary>
    /// Shows one of four parts. Status 0 is unfinished, with a button if the task leads somewhere
    /// and a plain text if not; 1 has an award waiting; above 1 is done.
    /// </summary>
    private static void ShowStatus(SceneObject row, tagTaskParameter task)
    {
        row.FindBelow("Button_ToComplete")!.Active = task.cbTaskStatus == 0 && LeadsSomewhere(task);
        row.FindBelow("Text_Doing")!.Active = task.cbTaskStatus == 0 && !LeadsSomewhere(task);
        row.FindBelow("Button_GetGift")!.Active = task.cbTaskStatus == 1;
        row.FindBelow("Image_Complete")!.Active = task.cbTaskStatus > 1;
    }

    private void TaskGetGift(int taskId) => SendGetRewardFunction(TaskFunction, taskId, 0);

    /// <summary>Shows the award of a task. Its first goods are glory points, which are added here.</summary>
    private void TaskClaimed(CMD_GP_RewardFuntionResult result, Award award)
    {
        award.Show();
        // Adds the points locally, so the header is right without loading the page again.
        ShowScore(_score + result.GoodsInfo[0].lPropertyCount);
        if (Array.Find(listGloryTaskConfigInfo, task => task.wTaskID == result.wTaskID) is not { } done) return;
        // The same status as a claimed task, so ShowStatus replaces the claim button with the
        // completed mark.
        done.cbTaskStatus = 2;
        // The row is missing if the other kind has been selected since the claim. A row that is
        // found keeps its position; finished tasks move down only when the list is next built.
        if (dicGloryTaskIndex.TryGetValue(done.wTaskID, out var row) && row.IsAlive) ShowStatus(row, done);
    }
}
