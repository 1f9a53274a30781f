/*
 * Visits each page or row of a dialog in several rounds and compares what is shown. The first
 * round only clears the marks of new things, the second and third must agree, and after a longer
 * wait the last page must still be as it was. Each round goes through Visit, which clicks, waits,
 * checks the places and returns what Look reads. Faults are gathered over all dialogs of a case
 * and reported together.
 */
using System.Text.RegularExpressions;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace ClientTests.Dialogs;

/// <summary>Leafs through the pages and rows of dialogs: each shows something of its own, and is found again as it was left.</summary>
public sealed class PageTests : IDisposable
{
    /// <summary>
    /// The roots below which dialogs are found in the hall and at a table; which one a case names
    /// also decides whether the player sits down.
    /// </summary>
    private const string InHall = "VariableDialog/Empty_Dialog", AtTable = "VariableDialog/Empty_PopDialogManager";

    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Each line names a dialog and the buttons of its pages, or with a slash the list whose rows can be chosen.</summary>
    [Theory]
    [InlineData(InHall, """
        Empty_Bank Button_BankIn_0 Button_BankOut_0
        Empty_VipFunction Button_VipFunction_Display Button_VipFunction_VipPackage Button_VipFunction_Lucky Button_VipFunction_VipLevel
        Empty_NewPointConversion Button_NewPC_Property Button_NewPC_Time
        Empty_FishingContest FC_Button_1 FC_Button_2 FC_Button_3
        Empty_Rank Button_0_0 Button_1_0 Button_2_0
        Empty_TaskPage Empty_A_Button_DailyTasks Empty_A_Button_WeekTask Empty_A_Button_GrowthMission
        Empty_CannonShop Button_CannonShop_Special Button_CannonShop_Active Button_CannonShop_Vip
        Empty_ActivityGongGao Button_0_0 Button_1_0
        Empty_ActivityGongGao Panel_Grid_Content_Activity/
        Empty_Mail Empty_MN_ScrollViewCon/
        Empty_PublicNotice Empty_PN_Content/
        """)]
    [InlineData(AtTable, """
        Empty_CannonWingBag Button_Vip_0 Button_Pay_0 Button_Wing_0
        Empty_CannonWingBag ConnonBagContent/
        Empty_ChangeFlower Button_CFlower_Type_0 Button_CFlower_Type_1
        Empty_ChangeBox Button_BxxsC_Type_0 Button_BxxsC_Type_1
        Empty_LuckSton Button_LuckSton_Type_0 Button_LuckSton_Type_1
        """)]
    public void EachPageIsFoundAgainAsItWasLeft(string place, string dialogs)
    {
        _game.LogOn();
        _game.Server.Execute($"vip {HallPages.Name} 5");
        if (place == AtTable) _game.Sit();
        var faults = new List<string>();
        foreach (var line in dialogs.Split('\n'))
        {
            if (line.Split(' ') is not [var template, .. var pages]) continue;
            Client.Ui.Dialogs.Open(HallPanelKind.All.First(kind => kind.Template == template));
            _game.Pass(2);
            // A dialog that doesn't open is noted as a fault, and the remaining lines are still
            // tried.
            if (Scene.Find(place)!.GetAllBelow<Dialog>().FirstOrDefault(dialog => dialog.Name == template)?.Object is not { } open)
            {
                faults.Add($"{template} doesn't open");
                continue;
            }
            // "ConnonBagContent/" stands for the first three active rows of that list, other lines
            // for the named buttons. The array holds functions, not buttons, as a click may
            // rebuild the rows and each visit has to look them up anew. A list with fewer than
            // three active rows ends the test with an exception.
            Func<Button?>[] buttons = pages is [[.. var list, '/']]
                ? [.. Enumerable.Range(0, 3).Select<int, Func<Button?>>(row => () => open.FindBelow(list)!.Children.Where(static one => one.Active).ElementAt(row).GetBelow<Button>())]
                : [.. pages.Select<string, Func<Button?>>(page => () => open.FindBelow(page)!.GetComponent<Button>())];
            // What is new is marked until it has been looked at.
            foreach (var button in buttons) Visit(button);
            // ToArray makes the visits happen here and once; a lazy sequence would click again
            // whenever it was read.
            var first = buttons.Select(Visit).ToArray();
            var again = buttons.Select(Visit).ToArray();
            _game.Pass(20);
            var later = Look();
            // Look turns each number into 0, "3/30" into "0/0", so pages that differ only in their
            // numbers count as the same.
            if (first.Select(static page => string.Join("\n", page)).Distinct().Count() < buttons.Length) faults.Add($"{line}: two pages are the same");
            // Each page is compared with its next visit, and the last one also with its state
            // after the wait. Taking the differences in both directions finds parts that are new,
            // gone or changed.
            foreach (var (page, anew) in first.Zip(again).Append((first[^1], later)))
                faults.AddRange(page.Except(anew).Concat(anew.Except(page)).Select(part => $"{line}: {part.Key} differs").Distinct());
            // Destroyed at once, as the next line may name the same template and must not find
            // this dialog.
            open.DestroyNow();

            // The button of the open page is often hidden.
            Dictionary<string, string> Visit(Func<Button?> button)
            {
                // A hidden button is not clicked, and the page is then read as it stands.
                if (button() is { Object.ActiveInHierarchy: true } other) other.Click();
                _game.Pass(1.5);
                faults.AddRange(Places.FaultsOf(open).Select(fault => $"{line}: {fault}"));
                return Look();
            }

            // Scores and clocks go on meanwhile.
            Dictionary<string, string> Look() => HallPages.Shown(open, pictures: true).ToDictionary(static part => part.Key, static part => Regex.Replace(part.Value, @"[\d.]+", "0"));
        }
        // Distinct, as the same misplaced part is found again on each visit.
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct()));
    }
}
