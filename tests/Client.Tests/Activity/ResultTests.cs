using Protocol;
using static Protocol.CMD_User_Service;

namespace ClientTests.Activity;

/// <summary>Luck decides what a draw shows, so tours can't check it. Here, the test answers instead of the server.</summary>
public sealed class ResultTests : IDisposable
{
    private static readonly string[] Dumplings = ["click Button_HallMore", "pause 1.2", "click Button_HallRicePudding", "wait Text_ZY 8", "pause 1"];

    private readonly SteppedGame _game = new();

    /// <param name="Way">Steps that lead to the draw.</param>
    /// <param name="Shows">The part of the page that shows the result, and what is seen there.</param>
    public sealed record Case(string[] Way, string Button, Action<CMD_GP_ActivityResult> Result, string Shows)
    {
        public override string ToString() => Shows;
    }

    public static TheoryData<Case> Cases =>
    [
        new(Page(Activities.WealthReels), "Turn_one", static result => result.wRecordIndex = [0, 3, 5],
            "Empty_Activity_TurnGod/mask [pic_lunpanboss1] [pic_lunpanboss4] [pic_lunpanboss6]"),
        new(Page(Activities.LuckyNumber), "Turn_five", static result => result.wSecondRecordIndex = [9, 0, 4, 7, 0],
            "Empty_Activity_LuckNumber/mask [9] [0] [4] [7]"),
        new(Page(Activities.SeaBeasts), "Button_zhaohuan", static result => result.wSecondRecordIndex = [1, 4, 2, 0, 3],
            "Empty_Activity_HaiShouZhaoHuan/card_2 [card_4]"),
        new(Page(Activities.Pearls), "Button_zhaohuan", static result => result.wRecordIndex = [1, 18, 38], "Empty_Activity_ZhaoHuanLongZhu/card_2 [color_2] [star_6]"),
        new(Page(Activities.Pearls), "Button_zhaohuan", static result => result.wSecondRecordIndex = [18, 3, 0, 0, 0], "LZAward [cardtype_2] 18 倍"),
        new(Page(Activities.FamilyDinner), "btn_op2", static result => result.wRecordIndex = [2, 4, 0], "Empty_Activity_FamilyDinner/Result [24] 30倍"),
        new(Dumplings, "Button_Rice1", static result => result.wSecondRecordIndex = [9, 0, 0, 0, 0], "Image_RiceResult [ricepudding_9]"),
        new(Dumplings, "Button_Rice1", static result => result.wSecondRecordIndex = [9, 0, 0, 0, 0], "Text_RiceResult 海参粽"),
    ];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Cases))]
    public void ADrawShowsWhatTheServerDrew(Case draw)
    {
        _game.LogOn();
        _game.Play(draw.Way);
        _game.Server.Execute("late 10");
        _game.Play($"click {draw.Button}");
        var result = new CMD_GP_ActivityResult { bSuccessed = true, cbAwardCount = 1 };
        result.GoodsInfo[0] = new() { dwPropertyID = Goods.Gold.ID, lPropertyCount = 1 };
        draw.Result(result);
        ActivityCentre.Tell(475, result);
        _game.Play("pause 5.5", $"shows {draw.Shows}");
    }

    private static string[] Page(int activity) =>
        ["click Button_HallActivity", "wait Empty_Activity_Content/0 10", "pause 1", $"click Empty_Activity_Content/[ActivityList{activity}]", "pause 1"];
}
