using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Engine;
using Server;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_WhacMoleServer;

namespace ClientTests.Room;

/// <summary>What goes on at a table ends in time: effects when the server has said, and shots with the gold.</summary>
public sealed class InTimeTests : IDisposable
{
    /// <summary>Seconds by which an end may be early or late. Some effects fade in or out.</summary>
    private const double Slack = 2;

    /// <summary>Seconds until hints and what appears only for a moment are gone.</summary>
    private const double Settled = 4;

    /// <summary>Lights at the seats, covers of buttons, and ice.</summary>
    private static readonly string[] Effects = ["$2", "Effect_", "Mask_", "Frost/"];

    private readonly SteppedGame _game = new(habits: Habits.Quiet);

    public InTimeTests()
    {
        _game.LogOn();
        _game.Server.Execute($"vip {Me.UserID} 4");
        _game.Server.Execute($"give {Me.UserID} 1 30000000 2 9000");
        _game.Play("pause 2", "clear Empty_Dialog");
    }

    public void Dispose() => _game.Dispose();

    private Player Me => _game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;

    /// <summary>A deed shows something that stays as long as the server has said, and not longer.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2, "click Button_110")]
    [InlineData("Button_HallClassic", 2, "click Button_FouceShoot")]
    [InlineData("Button_HallClassic", 2, "click Button_Violent")]
    [InlineData("Button_HallClassic", 2, "click Button_Scatterloa")]
    [InlineData("Button_HallFish3DNormal", 7, "click Button_110")]
    [InlineData("Button_HallWhacMoleFour", 0, "server mole 9, pause 0.8, click Empty_CaveType1/Cave5/HamsterItem")]
    public void EffectsLastAsLongAsTheServerSays(string way, int level, string deed)
    {
        if (level > 0) _game.Sit(way, level);
        else _game.Play($"click {way}", "wait Empty_CaveManager 20", "pause 2.5");
        var told = Ear.For(RoomMessages.SkillStarts.Id, MoleMessages.Struck.Id).Heard;
        var before = Seen();
        _game.Play(deed.Split(", "));
        _game.PlayUntil(() => told.Count > 0, deed);
        var (begin, seconds) = (Time.Real, SecondsOf(told[0]));
        _game.Pass(Settled);
        var lasting = Seen().Except(before).ToArray();
        Assert.NotEmpty(lasting);
        _game.Pass(begin + seconds - Slack - Time.Real);
        Assert.Empty(lasting.Except(Seen()));
        _game.Pass(2 * Slack);
        Assert.Empty(lasting.Intersect(Seen()));
    }

    [Fact]
    public void AGodStaysUntilItsClockHasRunOut()
    {
        _game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "click Button_CallSeaFishBoss", "pause 1",
            "click Boss_77/Button_Call", "wait Image_SeaFishBoss 5", "pause 3");
        var god = Assert.Single(FishManager.Instance!.m_dicFishItem.Values, static fish => fish.m_fFishData!.m_nFishKind == 77);
        _game.PlayUntil(() => !FishManager.Instance!.m_dicFishItem.ContainsValue(god), "the end of the call");
        Assert.Equal("00:00", Look.Read("SeaFishBossTime"));

        // The god shrinks before it disappears.
        Assert.NotNull(god.m_fFishData);
        _game.Pass(1);
        Assert.Null(god.m_fFishData);
    }

    private static int SecondsOf(MsgBase told) => told switch
    {
        Msg<CMD_S_UserPropertyStart> skill => skill.value.nTimes,
        Msg<CMD_PM_S_AttackResult> strike => strike.value.nFrostTime,
        _ => 0,
    };

    private static HashSet<string> Seen() =>
    [
        .. from part in Scene.RootObjects.SelectMany(Look.At)
        where Array.Exists(Effects, part.Key.Contains) && !part.Key.Contains("GlodScore") && !part.Value.Contains("filled to 0.0")
        select part.Key,
        .. from fish in FishManager.Instance?.m_dicViewItem.Values.ToArray() ?? []
        where fish.m_bIsFrozen
        select "a fish that stands still",
    ];

    /// <summary>Who has spent all gold stops shooting, and doesn't start again without a press when there is new gold.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2, "Btn_auto$2")]
    [InlineData("Button_HallClassic", 2, "Button_FouceShoot")]
    [InlineData("Button_HallClassic", 2, "Button_Violent")]
    [InlineData("Button_HallFish3DNormal", 7, "Btn_auto$2")]
    public void ShotsEndWithTheGold(string way, int level, string button)
    {
        _game.Sit(way, level);
        var light = SeatManager.Instance!.GetMySelfSeat()!.Object.FindBelow("Btn_auto$2")!.GetComponent<Image>()!;
        var (dark, shots) = (light.Sprite, Ear.For(TableRequests.Shoot).Heard);
        _game.Play($"click {button}", "pause 2");
        Assert.NotEmpty(shots);
        SetGold(1000);
        _game.PlayUntil(() =>
        {
            shots.Clear();
            _game.Pass(3);
            return shots.Count == 0;
        }, "the end of the shots");
        _game.Play("clear Empty_PopDialogManager", "clear Empty_Dialog");
        SetGold(5_000_000);
        _game.Pass(3);
        Assert.Empty(shots);
        Assert.Equal(dark, light.Sprite);
    }

    private void SetGold(int gold)
    {
        _game.Server.Execute($"give {Me.UserID} 1 {gold - Me.Gold}");
        _game.Pass(1);
    }
}
