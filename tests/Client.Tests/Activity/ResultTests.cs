/*
 * Two theories drive a SteppedGame with text steps: log on, follow the steps to a page, press the
 * draw button, then look at the scene. The first builds the draw's result itself and hands it to
 * ActivityCentre, so each case has a fixed outcome. The second lets the server draw, and compares
 * the place where the light stopped with the award in HallDataMgr. Both get their rows from static
 * tables, for which Page builds the steps that open an activity.
 */
using System.Numerics;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace ClientTests.Activity;

/// <summary>Luck decides what a draw shows, so tours can't check it.</summary>
public sealed class ResultTests : IDisposable
{
    private static readonly string[] Dumplings = ["click Button_HallMore", "pause 1.2", "click Button_HallRicePudding", "wait Text_ZY 8", "pause 1"];

    private static readonly string[] WishingTree =
        ["click Button_HallMore", "pause 1.2", "click Button_HallMidAutumn", "wait MoonCakeItem_1 8", "click Empty_MidAutumn_Button2"];
    /// <summary>
    /// These strings are not interpolated: Play receives {Text_PlayerId} with its braces. The
    /// button is clicked after two drags of SpecialView.
    /// </summary>
    private static readonly string[] LuckyWheel =
    [
        "server vip {Text_PlayerId} 4", "drag SpecialView -500 0", "pause 0.5", "drag SpecialView -500 0", "pause 0.7", "click Button_HallArder", "pause 1",
        "click ArderRoom_Btn_4", "wait Empty_LuckyTor_BG 8",
    ];

    /// <summary>
    /// xunit creates the class anew for each case, so no case continues in the game of another.
    /// </summary>
    private readonly SteppedGame _game = new();

    /// <param name="Way">Steps that lead to the draw.</param>
    /// <param name="Shows">The part of the page that shows the result, and what is seen there.</param>
    public sealed record Case(string[] Way, string Button, Action<CMD_GP_ActivityResult> Result, string Shows)
    {
        /// <summary>
        /// The text a record generates would print the array and the delegate as type names. Two
        /// cases even share way, button and result, and differ in this text alone.
        /// </summary>
        public override string ToString() => Shows;
    }

    /// <summary>
    /// Indexes may count from zero while pictures count from one: the reels get [0, 3, 5] and must
    /// show pictures 1, 4 and 6. The lucky number shows its digits unchanged, 9 0 4 7.
    /// </summary>
    public static TheoryData<Case> Cases =>
    [
        new(Page(Activities.WealthReels), "Turn_one", static result => result.wRecordIndex = [0, 3, 5],
            "Empty_Activity_TurnGod/mask [pic_lunpanboss1] [pic_lunpanboss4] [pic_lunpanboss6]"),
        new(Page(Activities.LuckyNumber), "Turn_five", static result => result.wSecondRecordIndex = [9, 0, 4, 7, 0],
            "Empty_Activity_LuckNumber/mask [9] [0] [4] [7]"),
        new(Page(Activities.SeaBeasts), "Button_zhaohuan", static result => result.wSecondRecordIndex = [1, 4, 2, 0, 3],
            "Empty_Activity_HaiShouZhaoHuan/card_2 [card_4]"),
        new(Page(Activities.Pearls), "Button_zhaohuan", static result => result.wRecordIndex = [1, 18, 38],
            "Empty_Activity_ZhaoHuanLongZhu/card_2 [color_2] [star_6]"),
        new(Page(Activities.Pearls), "Button_zhaohuan", static result => result.wSecondRecordIndex = [18, 3, 0, 0, 0], "LZAward [cardtype_2] 18 倍"),
        new(Page(Activities.FamilyDinner), "btn_op2", static result => result.wRecordIndex = [2, 4, 0], "Empty_Activity_FamilyDinner/Result [24] 30倍"),
        new(Dumplings, "Button_Rice1", static result => result.wSecondRecordIndex = [9, 0, 0, 0, 0], "Image_RiceResult [ricepudding_9]"),
        new(Dumplings, "Button_Rice1", static result => result.wSecondRecordIndex = [9, 0, 0, 0, 0], "Text_RiceResult 海参粽"),
    ];

    /// <summary>The way to the draw, its button, its light, and how the names of the places begin at which the light can stop.</summary>
    public static TheoryData<string[], string, string, string> Lights => new()
    {
        { Page(Activities.LightBoard), "Button_1", "Image_Light", "Slot_" },
        { WishingTree, "Button_MidAutumn_xuyuan", "Image_light_tree", "TreeCard" },
        { LuckyWheel, "Button_TorOnce", "Image_TorLight", "Tor_" },
    };

    public void Dispose() => _game.Dispose();

    /// <summary>The test answers instead of the server.</summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void ADrawShowsWhatTheServerDrew(Case draw)
    {
        _game.LogOn();
        _game.Play(draw.Way);
        // Delays the server's own reply beyond the 5.5 of the pause below, so that it can't
        // replace the result made here.
        _game.Server.Execute("late 10");
        _game.Play($"click {draw.Button}");
        var result = new CMD_GP_ActivityResult { bSuccessed = true, cbAwardCount = 1 };
        result.GoodsInfo[0] = new() { dwPropertyID = Goods.Gold.ID, lPropertyCount = 1 };
        // Runs after the common fields are set, so a case adds just the record that its page
        // reads.
        draw.Result(result);
        ActivityCentre.Tell(475, result);
        _game.Play("pause 5.5", $"shows {draw.Shows}");
    }

    [Theory]
    [MemberData(nameof(Lights))]
    public void ALightStopsOnThePrizeThatIsPaid(string[] way, string button, string light, string slots)
    {
        _game.LogOn();
        _game.Play(way);
        // The second draw starts with the light where the first one left it.
        for (var draw = 0; draw < 2; draw++)
        {
            _game.Play("pause 1", $"click {button}", "wait Empty_AwardTip 10");
            // Single also fails the test if the award holds no goods or more than one kind.
            var (goods, count) = HallDataMgr.Instance.AwardData.Single();
            var at = Find(light).Single().WorldPosition;
            // The light has no link to a place, so the nearest one counts as the one it stopped
            // on.
            var prize = Find(slots).MinBy(slot => Vector3.Distance(slot.WorldPosition, at))!;
            var shown = prize.Find("Text")!.GetComponent<Text>()!.Value;
            Assert.Equal($"property{goods}", prize.Find("Image")!.GetComponent<Image>()!.Sprite!.Name);
            // A place may show the count in full or in its shortened form.
            Assert.Contains(shown, new[] { $"{count:0}", Util.NumberChageToWan((long)count) });
            // The tip must be gone before the next round, or the next wait would find the old one.
            _game.Play("pause 0.7", "click Empty_AwardTip_Btn", "gone Empty_AwardTip");
        }
    }

    /// <summary>
    /// Starts from the images, so an object without one is not found, nor is one that is hidden
    /// itself or by a parent. The name is a prefix: "Tor_" finds all the places of the wheel.
    /// </summary>
    private static SceneObject[] Find(string name) =>
    [
        .. Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Image>()).Select(static image => image.Object)
            .Where(part => part.ActiveInHierarchy && part.Name.StartsWith(name, StringComparison.Ordinal)),
    ];

    /// <summary>
    /// Waits for the first entry of the list before it picks one; activity 13, for example, gives a
    /// click on [ActivityList13].
    /// </summary>
    private static string[] Page(int activity) =>
        ["click Button_HallActivity", "wait Empty_Activity_Content/0 10", "pause 1", $"click Empty_Activity_Content/[ActivityList{activity}]", "pause 1"];
}
