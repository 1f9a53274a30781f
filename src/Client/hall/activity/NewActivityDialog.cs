using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The activity centre: a list of the current activities, and the page of the selected one. The server draws and pays; the page plays the
/// result and shows the award. Most activities have a file of their own.
/// </summary>
public sealed partial class NewActivityDialog() : DrawPanel("Panel_Activity")
{
    private const int RowHeight = 117;

    /// <summary>Seconds for which the rows are disabled after a page was selected.</summary>
    private const double SwitchRest = 0.51;

    /// <summary>Activities that have a dialog of their own.</summary>
    private static readonly HashSet<int> outActivity =
    [
        Activities.LuckyWheel, Activities.Treasure, Activities.Aquarium, Activities.Referral, Activities.Dumplings, Activities.Guide, Activities.Roses,
        Activities.MidAutumn,
        Activities.Bunting, Activities.Saints,
    ];

    private static readonly HashSet<int> OKAc = [.. Enumerable.Range(1, 22), 25, 29, 30, 150];

    private readonly List<tagActivityParameter> activityInfo = new(10);

    /// <summary>Rows of the list by activity ID, in the order of the list.</summary>
    private readonly OrderedDictionary<int, SceneObject> dicActivityObjsIndex = [];

    private Dictionary<int, ActivityPage> _pages = null!;
    private SceneObject? LastObj;
    private int CurSelectActivityID;

    /// <summary>The latest data of the open page. <see cref="ActivityUser"/> is the player's progress in its activity.</summary>
    private CMD_GP_SendActivityUserInfo ActivityData = new();
    private CMD_GP_UserActiveData? ActivityUser;

    protected override SceneObject RetryPlace => GetHolon("Empty_Activity_Show") ?? base.RetryPlace;

    protected override bool IsFilled => PageOf(CurSelectActivityID) != null;

    /// <summary>Shows the page of an activity, and marks its row.</summary>
    public void SwitchPage(int index, SceneObject? obj)
    {
        if (!OKAc.Contains(index))
        {
            GlobalTip.Instance?.ShowFlyTips("敬请期待！");
            return;
        }
        Finish();
        var left = PageOf(CurSelectActivityID);
        CurSelectActivityID = index;
        Mark(LastObj, false);
        CloseIeAndGlissa();
        StopActivityBroadcast();
        LastObj = obj;
        Mark(obj, true);
        foreach (var row in dicActivityObjsIndex.Values) row.GetComponent<Button>()?.Interactable = false;
        if (GetHolon("Empty_Activity_Show") is { } show)
            for (var i = show.Children.Count - 1; i >= 0; i--)
                if (show.Children[i] != left) show.Children[i].DestroyNow();
        if (left != null)
        {
            left.Name = "left";
            LeavePage(left, left.DestroyNow);
        }
        Load();
        Tween.After(SwitchRest, () =>
        {
            foreach (var (id, row) in dicActivityObjsIndex) row.GetComponent<Button>()?.Interactable = id != CurSelectActivityID;
        }, realTime: true, this, id: "ActivitySwitch");

        static void Mark(SceneObject? row, bool on) => row?.Find("select")?.Active = on;
    }

    // ---- requests

    public void SendActivityListQuery() => AskForPage(new CMD_GP_LoadActivityInfo { dwActivityChannelID = Me.m_Channel }, answer =>
    {
        activityInfo.Clear();
        foreach (var list in answer[..^1]) ReceiveActivityList(list.Read<CMD_GP_ActivityInfo>());
        ReceiveActivityListEnd();
    });

    /// <summary>Loads an activity. For some, the answer begins with the player's progress.</summary>
    public void SendLoadActivity(int wActivityID) => AskForPage(CMD_Send.Activity((ushort)wActivityID), answer =>
    {
        var activity = answer[^1].Read<CMD_GP_SendActivityUserInfo>();
        // A late answer for a previous page would replace the current one.
        if (activity.wActivityID != CurSelectActivityID) return;
        if (answer.Length > 1) ActivityUser = answer[0].Read<CMD_GP_UserActiveData>();
        ReceiveLoadResult(activity);
    });

    // ---- start and end

    protected override void OnCreated()
    {
        base.OnCreated();
        _pages = MakePages();
        On(HallMessages.PurchaseCredited, ReceivePayResult);
        // Goods of a payment arrive in the bag a moment later.
        On(HallMessages.BagChanged, () => ShowCount(CurSelectActivityID));
        // The number of draws changes with the day and the noble level.
        Follow(() =>
        {
            if (PageOf(Activities.NobleWheel) is { } wheel) ShowDraws(wheel);
            if (PageOf(Activities.FirstPay) is { } offer) ShowFirstPay(offer);
        });
    }

    protected override void OnFirstRun()
    {
        Bind("Empty_Activity_Close", () => OnClickExit());
        Data.activityInfo.Clear();
        SendActivityListQuery();
        SoundManager.Play("hall_sound1/activity");
    }

    /// <summary>Makes the hall's button open the first activity again.</summary>
    protected override void OnClosing() => (Me.bOpenInActivity, Me.nCurOutActivityID) = (true, 0);

    // ---- answers

    private void ReceiveActivityList(CMD_GP_ActivityInfo list)
    {
        foreach (var activity in list.ActivityStatus)
        {
            Data.activityInfo[activity.wActivityID] = activity;
            if (!outActivity.Contains(activity.wActivityID)) activityInfo.Add(activity);
        }
    }

    private void ReceiveActivityListEnd()
    {
        Show("Text_NoActivity", activityInfo.Count == 0);
        if (dicActivityObjsIndex.Count > 0)
        {
            LoadAgain();
            return;
        }
        if (GetHolon("Empty_Activity_Content") is not { } content || activityInfo.Count == 0) return;
        var template = Bundles.Template("hall_prefab/Empty_Activity_Item.prefab");
        foreach (var id in activityInfo.Select(activity => (int)activity.wActivityID).Distinct())
        {
            var row = template.Clone(content);
            row.Name = $"{dicActivityObjsIndex.Count}";
            row.Find("Picture_n")?.GetComponent<Image>()?.Sprite = Hall.Instance?.GetHallAtlas($"ActivityList{id}");
            row.Find("select")?.Active = false;
            Bind(row, () =>
            {
                Me.nCurOutActivityID = 0;
                SwitchPage(id, row);
            });
            dicActivityObjsIndex[id] = row;
        }
        var first = Me.bOpenInActivity ? activityInfo[0].wActivityID : Me.nCurOutActivityID;
        var listed = dicActivityObjsIndex.TryGetValue(first, out var obj);
        SwitchPage(listed ? first : 0, obj);
    }

    private void ReceiveLoadResult(CMD_GP_SendActivityUserInfo activity)
    {
        if (!_pages.TryGetValue(activity.wActivityID, out var page)) return;
        ActivityData = activity;
        var isNew = PageOf(activity.wActivityID) == null;
        page.Init();
        if (isNew) BringToTop(activity.wActivityID);
    }

    /// <summary>Scrolls to the activity for which the dialog was opened.</summary>
    private void BringToTop(int activity)
    {
        var row = dicActivityObjsIndex.IndexOf(activity);
        if (Me.nCurOutActivityID == 0 || row < 0 || GetHolon("Empty_Activity_Content") is not { Parent: { } view } content) return;
        var hidden = content.Size.Y - view.Size.Y;
        if (hidden > 0) view.GetComponent<ScrollView>()?.Position = new(0, 1 - Math.Min(1, row * RowHeight / hidden));
    }

    /// <summary>After a purchase, shows the new number of items, and loads pages again that offer or count purchases.</summary>
    private void ReceivePayResult()
    {
        ShowCount(CurSelectActivityID);
        if (CurSelectActivityID is Activities.DoublePacks or Activities.SuperGifts or Activities.Recharges or Activities.FortuneCards
            && PageOf(CurSelectActivityID) != null)
            LoadAgain();
    }

    /// <summary>Also loads the list, which contains the dates.</summary>
    protected override void LoadPageAgain() => SendActivityListQuery();

    /// <summary>The wheel isn't loaded again: that would turn it away from the last prize, and its draws are counted elsewhere.</summary>
    protected override void OnRefused()
    {
        if (CurSelectActivityID != Activities.NobleWheel) base.OnRefused();
    }

    protected override void Load()
    {
        ActivityUser = null;
        if (CurSelectActivityID == 0) return;
        if (CurSelectActivityID == Activities.FirstPay)
        {
            HideLeftPage();
            InitFirstPay();
        }
        else if (CurSelectActivityID == Activities.TicketLottery)
            AskForPage<CMD_GP_LotteryTickResult>(new CMD_GP_LotteryTick { cbTypeID = Pool }, ReceivePaySearchData);
        else SendLoadActivity(CurSelectActivityID);
    }
}
