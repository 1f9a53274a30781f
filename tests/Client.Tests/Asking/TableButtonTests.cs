using System.Text.RegularExpressions;
using Client.Fishing.GameFishRedPackage;
using Engine;
using Tour;

namespace ClientTests.Asking;

/// <summary>
/// Presses the buttons around the sea in a hurry. Whatever the server does, they take effect once for each answer that the player
/// sees, and can be used again afterwards.
/// </summary>
public sealed class TableButtonTests : IDisposable
{
    /// <summary>Seconds after which every skill has ended and called fish have gone.</summary>
    private const double SkillOver = 50;

    private static readonly Row[] Rows =
    [
        new("freeze", "110", "Button_110"),
        new("call", "111", "Button_111"),
        new("lock", "112", "Button_FouceShoot"),
        new("rage", "113", "Button_Violent"),
        new("scatter", "145", "Button_Scatterloa"),
        new("piranhas", "114", "Button_CallPiranha"),
        new("missile", "104", "Button_FishBtnsUseYulei"),
        new("next cannon", "diamonds", "FortUpgrade_bg") { Opens = "Button_FortUpgrade", Price = 20 },
        new("aim", "100", "Button_100") { Opens = "Button_Boom", Price = 0 },
        new("freeze in 3D", "110", "Button_110") { IsDeep = true },
        new("scatter in 3D", "145", "Button_Scatterloa") { IsDeep = true },
        new("missile in 3D", "104", "Button_FishBtnsUseYulei") { IsDeep = true },
    ];

    // With this seed, no robot calls piranhas just before the player does.
    private readonly SteppedGame _game = new(seed: 2);

    public static TheoryData<string> Names => [.. Rows.Select(row => row.Name)];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void APressCountsOnceHoweverTheServerAnswers(string name)
    {
        var row = Array.Find(Rows, row => row.Name == name)!;
        Enter(row.IsDeep);

        // Slow server: the player sees nothing happen and presses again.
        var before = Held();
        _game.Server.Execute("late 3 rooms");
        for (var press = 0; press < 4; press++)
        {
            Press();
            _game.Pass(0.7);
        }
        _game.Server.Execute("normal");
        _game.Pass(4);
        Assert.Equal($"slow: {before - row.Price} left", $"slow: {Held()} left");
        Settle("slow");

        // Silent server: the player can try again, but not at once.
        _game.Server.Execute("silent rooms");
        Press();
        _game.Pass(13);
        Assert.False(CanUse(), "The button can be pressed before the answer.");
        _game.Pass(3);
        Assert.True(CanUse(), "The button still waits for an answer after 16 seconds.");
        _game.Server.Execute("normal");
        Settle("silent");

        // Lost connection: the table is loaded again, and the open request is forgotten.
        _game.Server.Execute("silent rooms");
        Press();
        _game.Pass(1);
        _game.Server.Execute("normal");
        _game.Server.Execute($"kick {AskingHall.Me.m_dwUserID} rooms");
        _game.Pass(10);
        Assert.True(CanUse(), "The button still waits for an answer from a lost connection.");
        Settle("lost");

        void Press()
        {
            if (row.Opens != "" && Button(row.Press) is not { Interactable: true, IsRunning: true })
            {
                Button(row.Opens)?.Click();
                _game.Pass(0.3);
            }
            Button(row.Press)?.Click();
        }

        bool CanUse() => Button(row.Opens == "" ? row.Press : row.Opens) is { Interactable: true };

        long Held() => long.Parse(Regex.Match(Purses.There, $@"\b{row.Uses}[ :](\d+)").Groups[1].Value);

        void Settle(string what)
        {
            _game.Pass(SkillOver);
            // A robot may have called piranhas meanwhile, and nobody else can until they are gone.
            for (var others = 0; others < 3 && !CanUse(); others++) _game.Pass(SkillOver);
            _game.Play("post 32141", "pause 4", "clear Empty_PopDialogManager");
            Assert.True(CanUse(), $"{what}: the button can't be used again.");
            Assert.Equal($"{what}: {Purses.There}", $"{what}: {Purses.Here}");
        }
    }

    /// <summary>Otherwise the cannon would fire at the sea behind the button.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasTheBestCannonCanPressItsGreyButton(bool isDeep)
    {
        Enter(isDeep);
        SeatManager.Instance!.GetMySelfSeat()!.m_SeatData.m_nBullentSelectMax = int.MaxValue;
        ButtonManager.Instance!.FortUpgradeJudge();
        var button = Button("Button_FortUpgrade")!;
        Assert.False(button.Interactable);
        Assert.Same(button.Object, Pointer.Hit(Pointer.MiddleOf(button.Object))?.GetAbove<Button>()?.Object);
    }

    [Fact]
    public void AMissileThatIsRefusedAtOnceCanBeFiredAgain()
    {
        Enter(isDeep: false);
        var missile = Button("Button_FishBtnsUseYulei")!;
        _game.Server.Execute("silent rooms");
        missile.Click();
        _game.Pass(0.3);
        _game.Server.Execute("normal");
        _game.Server.Execute($"send CMD_S_UserPropertyError nProID=104 wChairID={AskingHall.Me.m_wChairID} szErrorMsg=没有目标！");
        _game.Pass(0.3);
        Assert.False(missile.Interactable);
        _game.Pass(1);
        Assert.True(missile.Interactable);
    }

    /// <summary>Relief is paid once. Until then its button can be pressed again.</summary>
    [Fact]
    public void WhoHasNothingGetsReliefHoweverTheServerAnswers()
    {
        _game.LogOn();
        var user = AskingHall.Me.m_dwUserID;
        _game.Server.Execute($"give {user} 1 {-AskingHall.Me.m_UserScore}");
        _game.Pass(1.5);
        _game.Sit(level: 1);
        _game.Play("clear Empty_PopDialogManager", "wait Empty_NoMoneyTip");

        _game.Server.Execute("silent rooms");
        Relief()!.Click();
        _game.Pass(13);
        Assert.False(Relief()!.Interactable);
        _game.Pass(3);
        Relief()!.Click();
        _game.Pass(1);
        _game.Server.Execute("normal");
        _game.Server.Execute($"kick {user} rooms");
        _game.Pass(10);

        _game.Server.Execute("late 2 rooms");
        Relief()!.Click();
        _game.Pass(1);
        Assert.False(Relief()!.Interactable);
        _game.Pass(3);
        Assert.Null(Relief());
        Assert.Equal(Purses.There, Purses.Here);

        static Button? Relief() => Scene.Find("Empty_NoMoneyTip")?.GetBelow<Button>();
    }

    /// <summary>Enters a table that has all the buttons, with enough gold and items for each.</summary>
    private void Enter(bool isDeep)
    {
        _game.LogOn();
        var user = AskingHall.Me.m_dwUserID;
        _game.Server.Execute($"vip {user} 3");
        _game.Pass(1);
        _game.Server.Execute($"give {user} 1 30000000 2 5000 8 9 9 9 10 9 11 9 12 9 13 9 45 9");
        _game.Pass(1.5);
        if (isDeep) _game.Sit("Button_HallFish3DNormal", 6);
        else _game.Sit();
    }

    /// <summary>The visible button of this name. It may be grey, and then ignores presses.</summary>
    private static Button? Button(string name) =>
        Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Button>()).FirstOrDefault(button => button.Name == name);

    /// <param name="Uses">The item of the bag that a press costs, or "diamonds".</param>
    private sealed record Row(string Name, string Uses, string Press)
    {
        /// <summary>Button that shows this one when it is pressed, and is grey while this one waits for an answer.</summary>
        public string Opens { get; init; } = "";

        public bool IsDeep { get; init; }

        public long Price { get; init; } = 1;
    }
}
