/*
 * Runs the zodiac game, where animals rise from twelve holes and a click on one stakes silver
 * coins. RefreshAPZ resets the page and the hole lists, then APZStartAction starts a timer that
 * moves holes between APZShowList and APZHideList. A click goes to APZGetAward, which remembers
 * the target if the stake is accepted, and APZResult later plays the hit there. The last methods
 * fill the rankings, which the family dinner shares.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity 8: animals of the zodiac appear in twelve holes, and the player hits one with a hammer that costs silver coins.
public sealed partial class NewActivityDialog
{
    /// <summary>
    /// The holes are the page's objects Mask1 to Mask12, so hole numbers start at 1.
    /// </summary>
    private const int APZTargets = 12;

    /// <summary>Number of groups of animals that are visible at the same time.</summary>
    private const int APZShowMaxGroup = 4;

    /// <summary>Holes with a visible animal, in the order of appearance. <see cref="APZHideList"/> contains the others.</summary>
    private readonly List<int> APZShowList = [];
    /// <summary>
    /// Together, the two lists hold each hole exactly once. ComeUp and GoDown keep this by moving a
    /// number from one to the other.
    /// </summary>
    private readonly List<int> APZHideList = [];
    /// <summary>
    /// Price of the chosen hammer, 1, 5 or 10, which is also the number of coins staked per hit.
    /// </summary>
    private int _hammer;
    /// <summary>
    /// Hole and animal kind of the last accepted stake, kept until the answer arrives, which
    /// doesn't name the hole.
    /// </summary>
    private SceneObject? APZMask;
    private int APZRecordIndex;

    public void InitPlayingZodiac()
    {
        // Stays null unless OpenPage runs the callback, and so tells whether the buttons still
        // have to be bound.
        SceneObject? made = null;
        var apz = OpenPage(Activities.Zodiac, page => made = page);
        RefreshAPZ(apz, made != null);
        OpenPanel("Empty_Activity_PlayingZodiac_Rule", "close");
        OpenPanel("Empty_Activity_PlayingZodiac_Rank", "close");
    }

    public void RefreshAPZ(SceneObject apz, bool init)
    {
        if (init)
        {
            _hammer = 1;
            Bind(apz.Find("rule_btn"), () => ShowOrHideAPZRule(true));
            Bind(apz.Find("rank"), () => ShowOrHideAPZRank(true));
            Bind(apz.Find("get"), () => GetActivityProperty(Activities.Zodiac, ActivityData.PlayZodiac!.PropertyGift));
            Bind(apz.Find("selectcur"), () => ShowOrHideChuiSelect(apz, true));
            Bind(apz.Find("selectcan"), () => ShowOrHideChuiSelect(apz, false));
            foreach (var (i, price) in new[] { (1, 1), (2, 5), (3, 10) }) Bind(apz.Find($"selectcan/pro{i}"), () => ShowOrHideChuiSelect(apz, false, price));
        }
        // An open list stays open, and the hammer is then left as it is. With a closed list, the
        // current hammer is shown again.
        ShowOrHideChuiSelect(apz, apz.Find("selectcan")!.Active, _hammer);
        for (var k = 1; k <= APZTargets; k++)
        {
            var animal = apz.Find($"Mask{k}/Button")!;
            // A tween that is still running would move the animal away from its hidden position
            // again.
            Tween.KillTarget(animal);
            animal.LocalPosition = new(0, -120, 0);
        }
        apz.Find("hammer")!.Active = false;
        // The lists must be reset before the timer starts, since ComeUp draws its holes from
        // APZHideList.
        APZDataInit();
        APZStartAction(apz);
        GetActivityBroadcast(Activities.Zodiac, false);
    }

    public void APZDataInit()
    {
        APZShowList.Clear();
        APZHideList.Clear();
        APZHideList.AddRange(Enumerable.Range(1, APZTargets));
    }

    /// <summary>Shows one or two more animals every two seconds, and hides the oldest ones.</summary>
    public void APZStartAction(SceneObject apz)
    {
        // Sizes of the visible groups, oldest first. A group that rises at tick 1 goes down at
        // tick 5, eight seconds later. At most 4 groups of 2 are up when a tick begins, so at
        // least 4 of the 12 holes are free for the new ones. With APZShowMaxGroup above 5, the
        // free holes could run out.
        var groups = new Queue<int>();
        // A timer left from an earlier refresh has its own queue, but would change the same lists.
        Tween.Kill("APZAnimation");
        Tween.Every(2, () =>
        {
            var count = 1 + Pick(2);
            for (var i = 0; i < count; i++) ComeUp();
            groups.Enqueue(count);
            if (groups.Count > APZShowMaxGroup)
                for (var left = groups.Dequeue(); left > 0; left--) GoDown();
        }, realTime: false, apz, id: "APZAnimation");

        void ComeUp()
        {
            var data = ActivityData.PlayZodiac!;
            var hole = APZHideList[Pick(APZHideList.Count)];
            APZHideList.Remove(hole);
            APZShowList.Add(hole);
            // The kind indexes the multiples, names the animation and is sent with the stake, so
            // these must share one order.
            var kind = GetIndexByRate(data.nShowPro, data.nShowPro.Sum());
            var mask = apz.Find($"Mask{hole}")!;
            var animal = mask.Find("Button")!;
            Write(animal, "animation/Text", $"{data.wMinMul[kind]}~{data.wMaxMul[kind]}倍");
            animal.Find("animation")?.GetComponent<Skeleton>()?.Play($"animation{kind}_1", loop: true);
            // Bound anew at each appearance, because the same hole can show another kind next
            // time.
            Bind(animal, () => APZGetAward(kind, mask));
            animal.GetComponent<Button>()?.Interactable = true;
            animal.TweenY(65, 1);
        }

        void GoDown()
        {
            // New holes are appended, so the first one has been visible longest.
            var hole = APZShowList[0];
            APZShowList.RemoveAt(0);
            APZHideList.Add(hole);
            var animal = apz.Find($"Mask{hole}/Button")!;
            // Disabled before it slides down, so that a leaving animal can't be hit. ComeUp
            // enables it again.
            animal.GetComponent<Button>()?.Interactable = false;
            animal.TweenY(-120, 1);
        }
    }

    /// <summary>Picks a random index by weight, or 0 if there are no weights.</summary>
    public static int GetIndexByRate(int[] rate, int total)
    {
        // Weights 3 and 2 give a draw from 1 to 5. Draws 1 and 2 are below the first sum, 3, and
        // choose index 0; draws 3 and 4 are below 5 and choose index 1. Draw 5 exceeds no sum, so
        // FindIndex returns -1, which becomes 0. Index 0 thus gets three of five draws. Without
        // weights, the draw is 1 and ends at 0 in the same way.
        var (chosen, sum) = (1 + Pick(Math.Max(total, 1)), 0);
        return Math.Max(0, Array.FindIndex(rate, weight => (sum += weight) > chosen));
    }

    /// <summary>Opens or closes the list of hammers.</summary>
    /// <param name="select">Price of the chosen hammer in silver coins, or null if none was chosen.</param>
    public void ShowOrHideChuiSelect(SceneObject apz, bool flag, int? select = null)
    {
        apz.Find("selectcan")!.Active = flag;
        if (flag || select is not { } price) return;
        _hammer = price;
        // These pairs of picture and price must match those bound in RefreshAPZ.
        foreach (var (i, hammer) in new[] { (1, 1), (2, 5), (3, 10) }) apz.Find($"selectcur/pro{i}")!.Active = hammer == price;
        Write(apz, "selectcur/price", $"{price}");
    }

    public void ShowOrHideAPZRule(bool flag) => Object.Find("Empty_Activity_PlayingZodiac_Rule")?.Active = flag;

    public void ShowOrHideAPZRank(bool flag) => ShowRank(Activities.Zodiac, "Empty_Activity_PlayingZodiac_Rank", flag);

    public void APZGetAward(int index, SceneObject mask)
    {
        // The target changes only if the stake was accepted, so a refused click can't redirect the
        // answer that is still due.
        if (StakeItems(Activities.Zodiac, _hammer, index, "银币数量不足!,是否购买", ActivityData.PlayZodiac!.PropertyGift)) (APZMask, APZRecordIndex) = (mask, index);
    }

    public void APZResult(CMD_GP_ActivityResult data)
    {
        var apz = PageOf(Activities.Zodiac)!;
        // If the hole is gone, the animation is skipped, but FinishAfter below still ends the
        // round.
        if (APZMask is { IsAlive: true } mask)
        {
            mask.Find("Button/animation")?.GetComponent<Skeleton>()?.Play($"animation{APZRecordIndex}_2");
            var hammer = apz.Find("hammer")!;
            hammer.Active = true;
            hammer.LocalPosition = new(mask.LocalPosition.X, mask.LocalPosition.Y + 60, 0);
            hammer.GetComponent<Skeleton>()?.Play(OPCount switch { 1 => "animation1", 10 => "animation3", _ => "animation2" });
            Write(hammer, "multi", $"{data.wRecordIndex[0]}倍");
            Tween.After(0.3, () => SoundManager.Play("hall_sound1/blow"), realTime: false, hammer);
            // The timer of a previous hit would otherwise hide the hammer too early during this
            // one.
            Tween.Kill("APZHammer");
            Tween.After(1, () => hammer.Active = false, realTime: true, hammer, id: "APZHammer");
        }
        FinishAfter(1, apz);
    }

    public void APZRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.Zodiac, data, GetRecordString);

    public void APZRecordRank(CMD_GP_ActiveRecordResult data) => FillRank("Empty_Activity_PlayingZodiac_Rank", "Empty_Activity_PlayingZodiac_Item", data, (row, record) =>
    {
        // A description without "中" or "倍" yields fewer than two parts, and the row then gets
        // neither animal nor multiple.
        if (SplitAPZTip(record.szRecordDes) is not [var multiple, var animal, ..]) return;
        Write(row, "zodiac", animal);
        Write(row, "multi", $"{multiple}倍");
    });

    /// <summary>Splits "打中10倍金龙" into "10" and "金龙".</summary>
    public static string[] SplitAPZTip(string tip) => tip.Split('中') is [_, var hit, ..] ? hit.Split('倍') : [tip];

    // ---- rankings, here and in the family dinner

    private void ShowRank(int activity, string panel, bool on)
    {
        if (Object.Find(panel) is not { } rank) return;
        rank.Open(on);
        // The ranking is requested at each opening, so it is not kept from the last time. Closing
        // requests nothing.
        if (on) GetActivityBroadcast(activity, true);
    }

    /// <summary>
    /// Writes the columns that the rankings have in common, while the optional callback adds those
    /// of one activity to the same row.
    /// </summary>
    private void FillRank(string panel, string template, CMD_GP_ActiveRecordResult data, Action<SceneObject, tagActiveRecord>? more = null) =>
        FillRows(Object.Find(panel)?.Find("ScrollView/Viewport/Content"), template, data.RecordList, (row, record) =>
        {
            Write(row, "time", record.szInsertDate);
            Write(row, "name", TextLayout.Escape(record.szNickName));
            Write(row, "coin", $"{record.GoodsInfo[0].lPropertyCount}金币");
            more?.Invoke(row, record);
        });
}
