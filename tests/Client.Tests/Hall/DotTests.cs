/*
 * Plays a series of deeds in the hall and compares, after each, the dots on screen with what the
 * server's player data says should be marked. Dots holds the rule for each dot and Deeds the
 * steps. All steps run on one player in one game, so each starts from the state the last one left.
 * The test gathers both sides as texts and compares them at the end, so a failure names the deed
 * and the dot.
 */
using Client.Framework;
using Client.Hall;
using ClientTests.Dialogs;
using Engine;
using Protocol;
using Server;
using static Protocol.CMD_User_Service;

namespace ClientTests.Hall;

/// <summary>The red dots in the hall mark what waits on the server, and nothing else.</summary>
public sealed class DotTests : IDisposable
{
    /// <summary>
    /// Keys are names of objects in the hall; the functions read the server's state and not the
    /// client's, so the two sides stay independent.
    /// </summary>
    private static readonly Dictionary<string, Func<Player, bool>> Dots = new()
    {
        ["Button_HallMail_Tip"] = static player => player.Letters.Exists(static letter => !letter.Read || letter.HasGift),
        ["Button_HallSign_Icon"] = static player => player.Diary.Count(Deed.CheckIns) == 0,
        ["Button_HallTask_Icon"] = static player => Errand.Of(player).Any(errand => errand.Status(player) == 1),
        ["Button_HallSeven_Icon"] = static player => !player.Diary.Has(Span.Ever, Presents.Gift(Presents.DayOf(player))),
    };

    /// <summary>
    /// The order counts: a letter has to come before it can be read, and the new day comes last,
    /// when the daily dots have been cleared and must return.
    /// </summary>
    private static readonly Dictionary<string, Action<HallPages>> Deeds = new()
    {
        ["a letter comes"] = static hall => hall.Tell("letter USER"),
        ["he reads his letters and takes what is in them"] = static hall =>
        {
            var mail = (MailDialog)hall.Open(HallPanelKind.Of(typeof(MailDialog)))!;
            // The list is copied first, as opening a letter may change the children while they are
            // walked.
            foreach (var letter in mail.GetHolon("Empty_MN_ScrollViewCon")!.Children.ToArray())
            {
                letter.GetComponent<Button>()!.Click();
                hall.Pass(0.2);
            }
            // Reading alone doesn't clear the dot: a letter that still has a gift counts as
            // waiting.
            mail.OnClickGetAll();
            hall.Pass(0.5);
            mail.OnClickExit();
        },
        ["he signs in"] = static hall => hall.Do(new CMD_GP_CheckInDone()),
        ["he takes the award for signing in"] = static hall => hall.Do(new CMD_GP_TaskReward { wTaskID = 1 }),
        ["he takes the gift of the day"] = static hall => hall.Do(new CMD_GR_NewPlayGiftForDay()),
        ["a new day begins"] = static hall => hall.Tell("days 1"),
    };

    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachMarksWhatWaits()
    {
        _game.LogOn();
        var hall = new HallPages(_game);
        var main = Scene.Find("Hall_Broadcast")!.Parent!;
        var (waits, marked) = (new List<string>(), new List<string>());
        foreach (var (what, happen) in Deeds)
        {
            happen(hall);
            HallMessages.PurchaseCredited.Send();
            // The hall gets a second to update its dots before they are read.
            _game.Pass(1);
            hall.Clear();
            waits.Add($"{what}: {string.Join(' ', Dots.Where(dot => dot.Value(hall.Player)).Select(static dot => dot.Key))}");
            marked.Add($"{what}: {string.Join(' ', Dots.Keys.Where(dot => main.FindBelow(dot)!.Active))}");
        }
        Assert.Equal(waits, marked);
    }
}
