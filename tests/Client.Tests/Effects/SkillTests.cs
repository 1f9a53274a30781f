/*
 * Checks how the skill buttons, their masks and the lights at the seats follow the server's start,
 * end and error messages. The constructor builds a small control panel by hand, attaches the view
 * and the button manager to it, and runs one frame. Begin and End imitate the server for a chosen
 * chair, the player's own by default, while CanUse and IsCovered read the panel. Skills overlap in
 * several tests, because freeze, lock and rage share state that must last until the last skill
 * using it has ended.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using ClientTests.Fish;
using ClientTests.Shooting;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Effects;

public sealed class SkillTests : IDisposable
{
    private const ushort Chair = 2;
    private const int Freeze = 110;
    private const int Lock = 112;
    private const int Rage = 113;
    private const int Scatter = 145;

    private readonly ShootingSea _table = new(Chair);
    private readonly SceneObject _view = SceneObject.CreateCanvas("hud", Layer.RoomControls);

    public SkillTests()
    {
        // Button and mask names don't always match: button 111 is covered by the mask CallFish.
        // The controls are created before the view and the manager are attached, so they are there
        // when those components start.
        foreach (var (button, mask) in new[] { ("110", "110"), ("111", "CallFish"), ("FouceShoot", "FouceShoot"), ("Violent", "Violent") })
        {
            new SceneObject("Button_" + button, _view).AddComponent<Button>();
            new SceneObject("Mask_" + mask, _view).AddComponent<Image>();
        }
        new SceneObject("Text_110", _view).AddComponent<Text>();
        foreach (var button in new[] { "FortUpgrade", "CallSeaFishBoss" }) new SceneObject("Button_" + button, _view).AddComponent<Button>();
        _view.AddComponent<View>().AddBehaviour();
        _view.AddComponent<ButtonManager>();
        ShootingSea.Frames(1);
        // Three freezes are the starting stock on which the count of 2 and the unchanged 3 in the
        // tests below rest.
        HallDataMgr.Instance.m_bag[Freeze] = 3;
    }

    public void Dispose()
    {
        // The bag belongs to a shared instance, so items left in it would leak into other tests.
        HallDataMgr.Instance.m_bag.Clear();
        _table.Dispose();
    }

    private static void Begin(int item, int seconds, ushort chair = Chair) =>
        Sea.Send(32025, new CMD_S_UserPropertyStart { wChairID = chair, nPropertyID = item, nTimes = seconds });

    private static void End(int item, ushort chair = Chair) => Sea.Send(32026, new CMD_S_UserPropertyEnd { wChairID = chair, nPropertyID = item });

    private bool CanUse(string skill) => _view.Find("Button_" + skill)!.GetComponent<Button>()!.Interactable;

    private bool IsCovered(string skill) => _view.Find("Mask_" + skill)!.Active;

    /// <summary>The server names the highest unlocked multiple only after the player has sat down.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(100, false)]
    public void ABetterCannonIsOfferedAsLongAsThereIsOne(int unlocked, bool offered)
    {
        _table.Sea.Config.nGameType = 1;
        // The button starts in the opposite state, so the assertion can hold only if the message
        // has changed it.
        _view.Find("Button_FortUpgrade")!.GetComponent<Button>()!.Interactable = !offered;
        Sea.Send(32020, new CMD_S_UserGunInfo { nUserMaxBulletMul = unlocked });
        Assert.Equal(offered, CanUse("FortUpgrade"));
    }

    [Fact]
    public void TheSeaThawsWhenTheLastFreezeEnds()
    {
        var fish = _table.Put(1, 5, 500, 300);
        Begin(Freeze, 10);
        Begin(Freeze, 10, chair: 0);
        // Of the three freezes, one is used up by this chair. The freeze of chair 0 takes nothing
        // from this player's bag.
        Assert.Equal("2", _view.Find("Text_110")!.GetComponent<Text>()!.Value);
        Assert.True(IsCovered("110"));
        // The mask follows the player's own freeze and goes at once. The fish stays frozen,
        // because the freeze of chair 0 is still running.
        End(Freeze);
        Assert.True(fish.m_bIsFrozen);
        Assert.False(IsCovered("110"));
        End(Freeze, chair: 0);
        Assert.False(fish.m_bIsFrozen);
        Assert.False(Define.FrogenFish);
    }

    [Fact]
    public void RageKeepsAimingWhenTheLockEndsBeforeIt()
    {
        Begin(Lock, 30);
        Begin(Rage, 20);
        Assert.True(Define.LockFish && Define.RageFish);
        // Lock and rage both cover FouceShoot. Ending the lock clears its own flag, but the mask
        // has to stay until rage ends too.
        End(Lock);
        Assert.False(Define.LockFish);
        Assert.True(IsCovered("FouceShoot"));
        End(Rage);
        Assert.False(Define.RageFish || IsCovered("FouceShoot") || IsCovered("Violent"));
        Assert.True(CanUse("FouceShoot") && CanUse("Violent"));
    }

    [Fact]
    public void TheLockGoesOnWhenRageEndsBeforeIt()
    {
        _table.Put(1, 5, 500, 300);
        Begin(Lock, 30);
        Begin(Rage, 20);
        // The reverse order: the end of rage must not switch off the aiming that the lock still
        // needs. Shots within 60 frames show that it goes on.
        End(Rage);
        ShootingSea.Frames(60);
        Assert.NotEmpty(_table.Shots);
        Assert.False(CanUse("FouceShoot"));
    }

    [Theory]
    [InlineData(Lock, Chair, "lock_bg$2")]
    [InlineData(Rage, Chair, "Effect_Rage$2")]
    [InlineData(Scatter, Chair, "Effect_Scatterloa$2")]
    [InlineData(Rage, 0, "Effect_Rage$2")]
    [InlineData(Scatter, 0, "Effect_Scatterloa$2")]
    public void EachSkillHasItsOwnLightAtTheSeatOfItsPlayer(int item, ushort chair, string light)
    {
        _table.Put(1, 5, 500, 300);
        Begin(item, 20, chair);
        ShootingSea.Frames(10);
        // The query looks at each seat for all three lights, so a wrong light or a light at a
        // wrong seat fails too. Rage of chair 0 must give exactly "Effect_Rage$2 0".
        Assert.Equal([$"{light} {chair}"], Lights());
        End(item, chair);
        Assert.Empty(Lights());

        IEnumerable<string> Lights() =>
            from seat in _table.Seats.m_listSeat
            from name in new[] { "lock_bg$2", "Effect_Rage$2", "Effect_Scatterloa$2" }
            where seat.Object.FindBelow(name)!.Active
            select $"{name} {seat.m_SeatData.m_nChairId}";
    }

    [Fact]
    public void ARefusedSkillCanBeTriedAgain()
    {
        // Imitates the state after a press. The refusal has to release the button without taking a
        // freeze from the bag.
        _view.Find("Button_110")!.GetComponent<Button>()!.Interactable = false;
        Sea.Send(32027, new CMD_S_UserPropertyError { wChairID = Chair, nProID = Freeze, szErrorMsg = "您的钻石不足！" });
        Assert.True(CanUse("110"));
        Assert.Equal(3, HallDataMgr.Instance.m_bag[Freeze]);
    }

    /// <summary>The button is grey after the first press, until the table says that the skills have changed.</summary>
    [Theory]
    [InlineData("110")]
    [InlineData("111")]
    public void ASkillIsAskedForOnceUntilTheTableAnswers(string skill)
    {
        _table.Sea.Config.nGameType = 1;
        _table.Sea.Listen(15203);
        // Three presses may send one 15203, since the first one disables the button. Message 32194
        // then releases it.
        for (var press = 0; press < 3; press++) _view.Find("Button_" + skill)!.GetComponent<Button>()!.Click();
        Assert.Single(_table.Sea.Heard);
        Assert.False(CanUse(skill));
        MsgCenter.Send(new MsgBase(32194));
        Assert.True(CanUse(skill));
    }

    /// <summary>The button works again when the last god has gone, or after 15 seconds without news of it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(16)]
    public void GodsCanBeCalledAgain(double seconds)
    {
        var hud = ButtonManager.Instance!;
        hud.SetCallSeaFishBossBtnState(false);
        // One second must not be enough to release the button by itself. The row with 1 then
        // releases it by a call, while the row with 16 runs 960 more frames and passes the limit
        // of 15 seconds.
        ShootingSea.Frames(60);
        Assert.False(CanUse("CallSeaFishBoss"));
        if (seconds < 15) hud.SetCallSeaFishBossBtnState(true);
        else ShootingSea.Frames((int)(seconds * 60));
        Assert.True(CanUse("CallSeaFishBoss"));
    }

    private sealed class View : FishRedPackageBase;
}
