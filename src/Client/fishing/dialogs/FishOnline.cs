/*
 * Lists the online rewards with their VIP bonus, counts down to the next one and lets the player
 * take it. The first run creates a row per task from DataManager, and RefreshItem sets the state
 * of those rows then and whenever the rewards change. The countdown arrives through a callback
 * that is held from the first run until the dialog is destroyed.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Rewards for time spent at the table. Their state is kept in <see cref="DataManager"/>.</summary>
public sealed class FishOnline() : RoomDialog("bg")
{
    private static DataManager? Store => DataManager.Instance;

    /// <summary>VIP bonus on the rewards, in percent.</summary>
    private static int Bonus
    {
        get
        {
            // Missing VIP data or a level outside the table gives a bonus of 0.
            var data = HallDataMgr.Instance;
            return data.m_memberParameter?.MemberParameter.ElementAtOrDefault(data.m_accountData.m_MemberOrder)?.nOnlineMul ?? 0;
        }
    }

    /// <summary>Shows the time until the next reward, which is never more than an hour.</summary>
    public void UpdateOnlineTime(int hours, int minutes, int seconds) => Write("time", $"{minutes:00}:{seconds:00}");

    public void PopVip()
    {
        OnClickClose();
        ButtonManager.Instance?.ShowHallVip();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(RoomMessages.OnlineRewardsChanged, RefreshItem);
    }

    protected override void OnFirstRun()
    {
        Write("vip_online", $"{SeatManager.Instance?.GetMySelfSeat()?.m_SeatData.m_sVip ?? 0}");
        Write("Empty_OnlineReward_Other", $"+{Bonus}%");
        if (Store is not { } store) return;
        store.CallBackRemainTime += UpdateOnlineTime;
        // Shows the time at once instead of waiting for the next callback.
        UpdateOnlineTime(store.dtTo.Hours, store.dtTo.Minutes, store.dtTo.Seconds);
        var template = Bundles.Template("fish_redpackage_prefab/online_item.prefab");
        foreach (var task in store.GetOnlineData()) AddRow(template.Clone(GetHolon("onlineContent")), task);
        // Needs the rows created above. The request that follows asks the server for the current
        // state.
        RefreshItem();
        TableRequests.AskReward.Send();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Without this, DataManager would keep calling a destroyed dialog.
        Store?.CallBackRemainTime -= UpdateOnlineTime;
    }

    private void AddRow(SceneObject row, tagOnlineTask task)
    {
        row.Name = $"online_{task.nOnlineID}";
        Say("times", $"{task.nTimes / 60}分钟");
        Say("num", $"{SeatItem.Shown((int)task.dwAwardID, task.dwAwardCount)}");
        // Multiplies as long, and before dividing, to keep precision: 250 at 15 percent gives 37,
        // whereas dividing first would give 30.
        Say("othernum", $"(+{SeatItem.Shown((int)task.dwAwardID, (long)task.dwAwardCount * Bonus / 100)})");
        row.Find("property")!.GetComponent<Image>()!.Sprite = PictureOf($"property{task.dwAwardID}");
        var get = row.Find("get")!.GetComponent<Button>()!;
        get.Clicked += () =>
        {
            Store?.Ask<CMD_S_UserOnlineFinish>(this, TableRequests.TakeReward.Of(task.nOnlineID), (_, award) =>
            {
                OnClickClose();
                award.Show();
            });
        };

        void Say(string part, string text) => row.Find(part)!.GetComponent<Text>()!.Value = text;
    }

    /// <summary>Marks the rewards that were taken, and enables the present one when its time is over.</summary>
    private void RefreshItem()
    {
        // The message can arrive before there is a store or a list to update.
        if (Store is not { } store || GetHolon("onlineContent") is not { } rows) return;
        // Rows and tasks are paired by position, so the rows must keep the order in which
        // GetOnlineData listed them.
        foreach (var (row, task) in rows.Children.Zip(store.GetOnlineData()))
        {
            // Relies on ids that rise in the order of taking. If the present id is 3, rewards 1
            // and 2 are taken, 3 can be pressed once the status is 1, and 4 shows a disabled
            // button.
            var isTaken = task.nOnlineID < store.OnlineID;
            row.Find("have")!.Active = isTaken;
            row.Find("get")!.Active = !isTaken;
            row.Find("get")!.GetComponent<Button>()!.Interactable = task.nOnlineID == store.OnlineID && store.OnlineStatus == 1;
        }
    }
}
