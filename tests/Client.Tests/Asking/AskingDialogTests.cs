using Client.Hall;
using Client.Net;
using Engine;
using static ClientTests.Asking.AskingHall;
using static Protocol.CMD_User_Service;

namespace ClientTests.Asking;

/// <summary>
/// Whatever the server does, no dialog stays empty, locked or wrong, and the player has what the server says. A dialog joins by
/// a row: what it asks for by a press, what has to be there before, and what is refused.
/// </summary>
public sealed class AskingDialogTests
{
    private static readonly Row[] Rows =
    [
        new(HallButtonClick.Bank, Deposit(10_000)) { Before = static _ => Data.m_loginSetting.m_cbInsureEnable = 1, Refused = Deposit(900_000) },
        new(HallButtonClick.Task, static dialog => Press(dialog, "Empty_GM_Button_Get")) { Before = static hall => hall.Do(new CMD_GP_CheckInDone { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword }) },
        new(HallButtonClick.Bag, static dialog => Press(dialog, "Button_Use")) { Refused = static dialog => ((BagDialog)dialog).OnClickGive() },
        new(HallButtonClick.SignIn, static dialog => Press(dialog, "Empty_SI_GoSign")),
        new(HallButtonClick.SevenDay, static dialog => Press(dialog, "Empty_SD_Get")),
        new(HallButtonClick.Charity, static dialog => Press(dialog, "Button_Get")) { Before = static hall => hall.Tell("give USER 1 -499999") },
        new(HallButtonClick.OnLineAward, static dialog => Press(dialog, "btn_get")) { Before = static hall => hall.Tell("stay USER 300"), Refused = static _ => { } },
        new(HallButtonClick.NewPlayerAward, static dialog => Press(dialog, "Empty_NP_BtnGet")),
        new(HallButtonClick.FishCompetition, static dialog => ((FishContestDialog)dialog).OnClickWorship()) { IsChance = true },
    ];

    public static TheoryData<HallButtonClick> Dialogs => [.. Rows.Select(row => row.Dialog)];

    [Theory]
    [MemberData(nameof(Dialogs))]
    public void TheDialogSurvivesTheServer(HallButtonClick kind)
    {
        using var hall = new AskingHall();
        var row = Array.Find(Rows, row => row.Dialog == kind)!;
        string before = "", after = "";
        var awards = 0;

        Try("answered", dialog =>
        {
            before = Purse;
            row.Press(dialog);
            hall.Play(3);
            after = Purse;
            awards = hall.Awards;
            Assert.NotEqual(before, after);
            (row.Refused ?? row.Press)(dialog);
            hall.Play(1);
            Assert.Equal(after, Purse);
        });
        Try("no answer", dialog =>
        {
            hall.Tell("silent");
            row.Press(dialog);
            hall.Play(14);
            Assert.True(hall.IsLocked);
            hall.Play(2);
            Assert.False(hall.IsLocked);
            hall.Tell("normal");
            row.Press(dialog);
            hall.Play(3);
            IsDone();
        });
        Try("late answer", dialog =>
        {
            row.Press(dialog);
            PlayAlone(20);
            Assert.False(hall.IsLocked);
            row.Press(dialog);
            hall.Play(3);
            IsDone();
        });
        Try("closed before the answer", dialog =>
        {
            row.Press(dialog);
            dialog.Object.Destroy();
            hall.Play(3);
            IsDone();
            Assert.Equal(awards, hall.Awards);
        });
        Try("closed and opened again", dialog =>
        {
            row.Press(dialog);
            PlayAlone(0.3);
            dialog.Object.Destroy();
            hall.Open(kind);
            hall.Play(3);
            IsDone();
            Assert.Equal(awards, hall.Awards);
        });
        Try("pressed three times", dialog =>
        {
            for (var n = 0; n < 3; n++) row.Press(dialog);
            hall.Play(3);
            IsDone();
            Assert.Equal(awards, hall.Awards);
        });
        Try("server gone and back", dialog =>
        {
            hall.Tell("refuse");
            hall.Tell("kick USER");
            hall.Play(0.5);
            row.Press(dialog);
            hall.Play(1);
            Assert.Equal((before, false), (Purse, hall.IsLocked));
            hall.Tell("normal");
            row.Press(dialog);
            hall.Play(3);
            IsDone();
        });
        Try("opened without an answer", dialog =>
        {
            dialog.Object.DestroyNow();
            hall.Tell("silent");
            hall.Open(kind);
            hall.Play(1);
            if (!hall.IsLocked) return;
            hall.Play(15);
            Assert.Equal((false, true), (hall.IsLocked, hall.OffersRetry));
            hall.Tell("normal");
            Scene.Find("Empty_Retry")!.GetBelow<Button>()!.Click();
            hall.Play(1);
            Assert.False(hall.OffersRetry);
        });

        // Once: twice would bring more.
        void IsDone()
        {
            if (row.IsChance) Assert.NotEqual(before, Purse);
            else Assert.Equal(after, Purse);
        }

        void Try(string what, Action<HallPanel> play)
        {
            hall.MeetPlayer();
            row.Before(hall);
            var dialog = hall.Open(kind);
            hall.Play(1);
            try
            {
                play(dialog);
                hall.Tell("normal");
                hall.Play(35);
                var purse = Purse;
                hall.ReadPurse();
                Assert.Equal(Purse, purse);
                Assert.Equal((false, 0), (hall.IsLocked, HallSession.Instance.OpenQuestions));
            }
            catch (Exception fault)
            {
                throw new InvalidOperationException($"{kind}, {what}: {fault.Message}", fault);
            }
            hall.CloseAll();
        }
    }

    private static Action<HallPanel> Deposit(long gold) => dialog =>
    {
        dialog.GetUIComponent<InputField>("InputField_InNum")!.Value = $"{gold}";
        ((BankDialog)dialog).OnClickBankOk();
    };

    /// <summary>What is done already has no button any more.</summary>
    private static void Press(HallPanel dialog, string name) => dialog.Object.GetAllBelow<Button>().FirstOrDefault(button => button.Name == name && button.Object.ActiveInHierarchy)?.Click();

    private sealed record Row(HallButtonClick Dialog, Action<HallPanel> Press)
    {
        /// <summary>What it brings is drawn by lot.</summary>
        public bool IsChance { get; init; }

        public Action<AskingHall> Before { get; init; } = static _ => { };

        /// <summary>Without this, a second press is.</summary>
        public Action<HallPanel>? Refused { get; init; }
    }
}
