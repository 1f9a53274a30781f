/*
 * Fills three lists of rewards and claims them from the server. For cannons and levels, the states
 * lie in arrays of the Session that outlive the dialog: UnlockReached first raises the states of
 * goals reached meanwhile, SortedIndices then chooses and orders the rows, and Claim writes the
 * new state back. Two kinds of index meet here: j is a position in the activity's data, while a
 * state is found at the reward's ID minus 1. The recharges take their states straight from
 * ActivityData.PayCredit, by task position, and are listed unsorted.
 */
using Client.Framework;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Rewards for goals that the player has reached: cannons (12), levels (13) and recharges (22).
public sealed partial class NewActivityDialog
{
    /// <summary>States of a reward in the protocol.</summary>
    private const byte InProgress = 0, Claimable = 1, Claimed = 2;

    /// <summary>Order of the rewards in a list: claimable ones first, claimed ones last.</summary>
    private static readonly byte[] OrderShow = [Claimable, InProgress, Claimed];

    // ---- cannons

    public void InitUpgradeBattery() => RefreshGunUp(OpenPage(Activities.CannonGoals));

    public void RefreshGunUp(SceneObject UB)
    {
        var (data, states) = (ActivityData.GunUp!, Session.wGunLvlUpAwardRecord);
        // Has to come before SortedIndices, which groups the rows by these states. Otherwise a
        // goal just reached would be listed among the unfinished ones.
        UnlockReached(data.nRewardID, states, j => Me.nUserGunMul >= data.nGunMul[j]);
        FillRows(UB.Find("ScrollView/Viewport/Content"), "Empty_AUB_Item", SortedIndices(data.nRewardID, states), (row, j) =>
        {
            // Goals and rewards are read at j, but the state at id - 1: a reward with ID 7 has its
            // state in states[6], wherever it stands in the list.
            var id = data.nRewardID[j];
            Write(row, "UpgradeTip", $"升级到 {Util.NumberChageToWan(data.nGunMul[j])} 倍炮");
            Write(row, "Progress", $"（{Util.NumberChageToWan(Me.nUserGunMul)}/{Util.NumberChageToWan(data.nGunMul[j])}）");
            var rewards = Util.GoodsStrToGoodsCount(data.szRewardInfo[j]).ToList();
            // Runs over the slots of the row until none is found, not over the rewards. Spare
            // slots are hidden, and rewards beyond the last slot aren't shown.
            for (var n = 0; row.Find($"Property{n + 1}") is { } slot; n++)
            {
                slot.Active = n < rewards.Count;
                if (slot.Active) ShowGoods(slot, slot.Find($"Property{n + 1}_number"), rewards[n].Key, Util.NumberChageToWan(rewards[n].Value));
            }
            ShowState(states[id - 1]);
            Bind(row.Find("btn_goFinish"), GoFishing);
            // Claiming changes the saved state and the buttons of this row. The row keeps its
            // place until the list is filled again.
            Bind(row.Find("btn_GetAward"), () => Claim(Activities.CannonGoals, id, () => states[id - 1] = Claimed, () => ShowState(Claimed)));

            void ShowState(byte state)
            {
                row.Find("btn_goFinish")!.Active = state == InProgress;
                row.Find("btn_GetAward")!.Active = state == Claimable;
                row.Find("btn_HaveFinish")!.Active = state == Claimed;
            }
        });
    }

    // ---- levels

    public void InitUserLevelFudai() => RefreshAULF(OpenPage(Activities.LevelGoals));

    public void RefreshAULF(SceneObject aulf)
    {
        var (data, states) = (ActivityData.UserUp!, Session.wPlayLvlUpAwardRecord);
        UnlockReached(data.nRewardID, states, j => Me.dwGrowLevelID >= data.nUserLevel[j]);
        // Entries with level 0 are left out, which also keeps the division for the progress bar
        // below from having a zero divisor.
        FillRows(aulf.Find("ScrollView/Viewport/Content"), "Empty_AULF_Item", SortedIndices(data.nRewardID, states, j => data.nUserLevel[j] != 0), (row, j) =>
        {
            var id = data.nRewardID[j];
            Write(row, "Tip", $"等级{data.nUserLevel[j]}级");
            Write(row, "number", $"{data.nAwardGood[j]}");
            // The cast is needed because dividing two integers would drop the fraction: level 5 of
            // 20 gives 0.25.
            row.Find("progress")?.GetComponent<Image>()?.FillAmount = (float)Me.dwGrowLevelID / data.nUserLevel[j];
            ShowState();
            Bind(row.Find("btn_operate"), () =>
            {
                // The state is read at the click, not when the row is made, so the same button
                // leads to fishing, then claims. After the claim ShowState disables it, so a
                // claimed reward doesn't reach the else branch.
                if (states[id - 1] == Claimable) Claim(Activities.LevelGoals, id, () => states[id - 1] = Claimed, ShowState);
                else GoFishing();
            });

            void ShowState()
            {
                var button = row.Find("btn_operate")!;
                Write(button, "text", states[id - 1] switch { InProgress => "去完成", Claimable => "领取", _ => "已领取" });
                var (plate, outline) = states[id - 1] switch
                {
                    InProgress => ("button_blue", new Color(14, 74, 140)),
                    Claimable => ("button_gold", new Color(122, 58, 6)),
                    _ => ("button_grey", new Color(74, 85, 96)),
                };
                button.GetComponent<Image>()?.Sprite = Bundles.Sprite(plate);
                button.Find("text")?.GetComponent<Text>()?.Outline = outline;
                button.GetComponent<Button>()?.Interactable = states[id - 1] != Claimed;
            }
        });
    }

    // ---- recharges

    public void InitPaymentAward()
    {
        var data = ActivityData.PayCredit!;
        var page = OpenPage(Activities.Recharges);
        ShowActiveTime(Activities.Recharges, page, "Times");
        FillRows(page.Find("Scroll View/Viewport/Content"), "Empty_Activity_PaymentAwardItem", Enumerable.Range(0, data.wTaskValue.Length), (row, t) =>
        {
            Write(row, "Text_Title", $"累计充值{data.wTaskValue[t]}元");
            Write(row, "Text_Progress", $"{data.i64CurrentPayCredit}/{data.wTaskValue[t]}");
            // A task with a goal of 0 counts as full instead of dividing by zero.
            row.Find("Image_Progress")?.GetComponent<Image>()?.FillAmount = data.wTaskValue[t] > 0 ? (float)data.i64CurrentPayCredit / data.wTaskValue[t] : 1;
            for (var n = 0; n < 3; n++)
                ShowGoods(row.Find($"Image_{n + 1}"), row.Find($"Text_{n + 1}"), data.GoodsInfo[t, n].dwPropertyID, $"{data.GoodsInfo[t, n].lPropertyCount}");
            ShowState(data.cbGiveStatus[t]);
            // Rewards are numbered from 1 in this request, so the task at position 0 is claimed as
            // 1.
            Bind(row.Find("StatusButtons/Button_1"), () => Claim(Activities.Recharges, t + 1, null, () => ShowState(Claimed)));

            void ShowState(byte state)
            {
                // The buttons are numbered like the states: Button_0 for InProgress, Button_1 for
                // Claimable and Button_2 for Claimed. Changing those constants would show the
                // wrong button.
                for (var i = 0; i < 3; i++) row.Find($"StatusButtons/Button_{i}")!.Active = i == state;
            }
        });
    }

    // ---- shared by these pages

    /// <summary>Makes rewards claimable whose goal was reached after the logon. The server sends the states only at the logon.</summary>
    private static void UnlockReached(int[] ids, byte[] states, Func<int, bool> isReached)
    {
        // IDs outside 1 to states.Length are skipped, and this check must stay before the access
        // to the array. Only InProgress is raised, so a claimed reward can't become claimable
        // again. The test isReached gets the position j, not the ID.
        for (var j = 0; j < ids.Length; j++)
            if (ids[j] > 0 && ids[j] <= states.Length && states[ids[j] - 1] == InProgress && isReached(j)) states[ids[j] - 1] = Claimable;
    }

    /// <summary>Indices of the rewards to list, sorted by state.</summary>
    private static List<int> SortedIndices(int[] ids, byte[] states, Func<int, bool>? isThere = null) =>
    [
        .. from state in OrderShow
           from j in Enumerable.Range(0, ids.Length)
           where ids[j] > 0 && ids[j] <= states.Length && states[ids[j] - 1] == state && isThere?.Invoke(j) != false
           select j,
    ];

    /// <param name="booked">Saves the new state, because the server doesn't send it again.</param>
    private void Claim(int activity, int reward, Action? booked, Action show)
    {
        // The row is changed in the callback of the answer, not at the click, so the button still
        // offers the reward while the request is under way.
        Ask<CMD_GP_ActivityResult>(CMD_Send.Reward((ushort)activity, (uint)reward, 0), (_, award) =>
        {
            show();
            award.Show();
        }, null, booked);
    }

    private void GoFishing()
    {
        // Closes this dialog before the game is entered.
        Object.Destroy();
        GameEnterManager.Instance?.FastStart();
    }
}
