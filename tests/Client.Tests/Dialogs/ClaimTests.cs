/*
 * Takes one award on each page that offers one and checks what the page shows afterwards. The test
 * reads the pages twice: first as a new player, for whom nothing may count as taken, then after
 * the server has been told of enough deeds to earn awards. Faults are collected as lines of text
 * and asserted at the end, so one bad page doesn't hide the next.
 */
using System.Text.RegularExpressions;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using Server;

namespace ClientTests.Dialogs;

/// <summary>Rows say whether their award can be taken, has been taken, or has to be earned.</summary>
public sealed class ClaimTests : IDisposable
{
    /// <summary>
    /// Matches at the start of a text, so both 已领取 and 今日已领取 count as taken, while a button that
    /// just says 领取 doesn't.
    /// </summary>
    private const string Taken = "^(今日)?已(领取|完成|购买)";

    private static readonly (string Template, int Activity)[] Pages =
    [
        ("Empty_TaskPage", 0), ("Empty_OnLineAward", 0), ("Empty_SevenDays", 0), ("Empty_Recommend", 0),
        ("Empty_Activity", Activities.Recharges), ("Empty_Activity", Activities.CannonGoals), ("Empty_Activity", Activities.LevelGoals), ("Empty_Activity", Activities.DailyBox),
    ];

    private readonly SteppedGame _game = new();
    private readonly HallPages _hall;

    public ClaimTests()
    {
        _hall = new(_game);
        _game.LogOn();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WhatIsTakenIsNoLongerOffered()
    {
        var faults = new List<string>();
        foreach (var (template, activity) in Pages)
            if (Count(Open(template, activity), Taken) > 0) faults.Add($"{template} {activity}: a new player has already taken something");

        _hall.Tell("vip USER 6");
        _hall.Tell("stay USER 300");
        _hall.Player.Level = 30;
        foreach (var deed in Enum.GetValues<Deed>().Except([Deed.CheckIns])) _hall.Player.Diary.Note(deed, 100);
        HallRequests.ReadPurse.Send();
        foreach (var (template, activity) in Pages)
        {
            var page = Open(template, activity);
            // The first visible button that can be pressed and reads exactly 领取 is used. A page
            // without one is skipped and counts as no fault.
            if (page.GetAllBelow<Button>().FirstOrDefault(static button => button is { Interactable: true, Object.ActiveInHierarchy: true } && Label(button) == "领取") is not { } take) continue;
            var offer = $"^{Label(take)}$";
            var offered = Count(page, offer);
            take.Click();
            _game.Pass(2);
            if (Scene.Find("Empty_AwardTip") == null) faults.Add($"{template} {activity}: there is no award");
            // The offer is matched from start to end, so a button that changes from 领取 to 已领取
            // drops out: of 3 offers, 2 must remain.
            if (Count(page, offer) != offered - 1) faults.Add($"{template} {activity}: of {offered} offers, {Count(page, offer)} remain");
            if (Count(page, Taken) != 1) faults.Add($"{template} {activity}: {Count(page, Taken)} awards instead of one are said to be taken");
            HallMessages.CloseAward.Send();
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    private static string Label(Button button) => button.Object.GetBelow<Text>()?.Value ?? "";

    private static int Count(SceneObject page, string words) => page.GetAllBelow<Text>().Count(text => text.Object.ActiveInHierarchy && Regex.IsMatch(text.Value, words));

    private SceneObject Open(string template, int activity) => _hall.Open(Array.Find(HallPanelKind.All, kind => kind.Template == template)!, activity)!.Object;
}
