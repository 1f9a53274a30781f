/*
 * Checks the buttons, stars and seats of the 3D room together with real shooting. The constructor
 * builds a bare set of controls by name, adds the ButtonManager to it and runs one frame; the
 * ShootingSea supplies the table, the own seat and the touches. A test presses a button or sends a
 * message and then reads the flags in Define, the pictures shown and the shots fired. The flags
 * and the bag are static, so Dispose puts them back.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using ClientTests.Shooting;
using Engine;
using ButtonManager = Client.Fishing.Fish3D.ButtonManager;
using SeatManager = Client.Fishing.Fish3D.SeatManager;
using TouchManager = Client.Fishing.Fish3D.TouchManager;

namespace ClientTests.Fish3D;

public sealed class DeepControlsTests : IDisposable
{
    /// <summary>
    /// The torpedo's number in the bag is also the name of its button and the first value of the
    /// message that drops it.
    /// </summary>
    private const int Bronze = 100;
    private const int Laser = 3001;
    private const int Blast = 3003;

    private readonly ShootingSea _table = new(seats: typeof(SeatManager), touch: typeof(TouchManager));
    private readonly SceneObject _view = SceneObject.CreateCanvas("hud", Layer.RoomControls);

    public DeepControlsTests()
    {
        // The room has to be chosen before the controls are created below.
        RoomEntry.Current = new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish3D1);
        foreach (var button in new[] { "FouceShoot", "Violent", "3Fire", "Boom", "100" }) new SceneObject("Button_" + button, _view).AddComponent<Button>();
        foreach (var picture in new[] { "Image_SelectFouce", "Image_SelectViolent", "Image_Select3Fire", "Image_Star1", "Image_Star2", "Image_Star3",
            "Image_progressPercent", "Image_progressPercentSub_Box", "ButtonBoomGroup" })
            new SceneObject(picture, _view).AddComponent<Image>();
        foreach (var text in new[] { "Text_HongbaoEnergy", "Text_BoxCount" }) new SceneObject(text, _view).AddComponent<Text>();
        var treasure = new SceneObject("GetAward_bg", _view);
        treasure.AddComponent<Button>();
        foreach (var text in new[] { "num_txt", "tip", "progress_txt", "progress_bg" }) new SceneObject(text, treasure).AddComponent<Text>();
        new SceneObject("progress", treasure).AddComponent<Image>();
        _view.AddComponent<View>().AddBehaviour();
        _view.AddComponent<ButtonManager>();
        // Gives the new components their first frame, so that they are ready before a test presses
        // anything.
        ShootingSea.Frames(1);
    }

    private SeatManager Seats => (SeatManager)_table.Seats;

    public void Dispose()
    {
        HallDataMgr.Instance.m_bag.Clear();
        RoomEntry.Current = RoomChoice.None;
        // A torpedo chosen in one test would otherwise still be waiting for the first touch of the
        // next.
        AppConst.boomPrepareId = -1;
        _table.Dispose();
    }

    [Fact]
    public void TheCannonAimsUntilThePlayerHasEnough()
    {
        // The same button switches aiming on and off, and the flag and the picture have to change
        // together.
        Press("FouceShoot");
        Assert.True(Define.LockFish && IsShown("Image_SelectFouce"));
        Press("FouceShoot");
        Assert.False(Define.LockFish || IsShown("Image_SelectFouce"));
    }

    [Fact]
    public void ALaserHasNoThreeBarrels()
    {
        // With this cannon the press has no effect: neither the flag nor the picture may come on.
        MsgCenter.Send(new MsgInt(32159, Laser));
        Press("3Fire");
        Assert.False(Define.IsScatterloa || IsShown("Image_Select3Fire"));
    }

    /// <summary>Rage ends, and its button disappears, when the player changes to a cannon that has no rage.</summary>
    [Fact]
    public void ACannonWithoutRageEndsIt()
    {
        Press("Violent");
        MsgCenter.Send(new MsgInt(32159, 1000));
        // Changing the cannon is not enough to end the rage. It goes on with cannon 1000 and stops
        // with the one that has none.
        Assert.True(Define.RageFish);
        MsgCenter.Send(new MsgInt(32159, Blast));
        Assert.False(Define.RageFish || IsShown("Image_SelectViolent"));
    }

    [Fact]
    public void WhoRunsOutOfCoinsStopsAimingAndShootingByItself()
    {
        var sent = Ear.For(15211).Heard;
        Press("FouceShoot");
        _table.Own.IsAuto = true;
        Seats.NoBullent();
        Assert.False(Define.LockFish);
        // Exactly one message 15211 with the value 0 may go out in the whole test, although aiming
        // and automatic shooting both stop.
        Assert.Equal(0, Assert.IsType<MsgByte>(Assert.Single(sent)).value);
    }

    /// <summary>A locked target alone never makes the cannon fire, even after a change of the multiple or the end of a bonus game.</summary>
    [Fact]
    public void ALockedTargetDoesNotStartTheCannon()
    {
        var fish = _table.Put(1, 5, 600, 300);
        // The fish must come into sight before the cannon can aim at it.
        ShootingSea.Frames(2);
        Press("FouceShoot");
        _table.Own.OnBtnClickAddMinus(1);
        ShootingSea.Frames(30);
        Assert.Equal(fish.m_fFishData!.m_nFishId, _table.Touch.m_nFouceFishId);

        // False takes the target away, which is then -1. Aiming stays switched on, so after true
        // the cannon finds fish 1 again by itself.
        MsgCenter.Send(new MsgBool(32198, false));
        Assert.Equal(-1, _table.Touch.m_nFouceFishId);
        MsgCenter.Send(new MsgBool(32198, true));
        ShootingSea.Frames(30);
        Assert.Equal(1, _table.Touch.m_nFouceFishId);
        // Covers the whole test: over 60 frames with a locked target may not produce a single
        // shot.
        Assert.Empty(_table.Shots);
    }

    /// <summary>Angles are measured from straight up, and a higher stake adds no barrels.</summary>
    [Theory]
    [InlineData(100, 1)]
    [InlineData(1100, -1)]
    public void AShotTellsItsAngleAndHasOneBullet(float x, int side)
    {
        // Raises the stake by one step, which gives the multiple of 100 expected below.
        _table.Own.OnBtnClickAddMinus(1);
        ShootingSea.Frames(30);
        ShootingSea.Shoot(x, 300);
        var shot = Assert.Single(_table.Shots);
        // Shots to the left have a positive angle and shots to the right a negative one.
        Assert.Equal(side, MathF.Sign(shot.angle));
        Assert.InRange(shot.angle, -90, 90);
        Assert.Equal((100, 1), (shot.bullet_mulriple, shot.wBulletCount));
    }

    /// <summary>
    /// The own player sits on chair 2 here. A draw of chair 1 must leave the own coins as they are.
    /// </summary>
    [Theory]
    [InlineData(2, 500)]
    [InlineData(1, 0)]
    public void ADrawPaysItsOwnPlayerAtOnce(ushort chair, long more)
    {
        var store = new SceneObject("data").AddComponent<Client.Fishing.GameFishRedPackage.DataManager>();
        // Taken before the message, as the coins have to change while it is being handled; no
        // frame is run.
        var had = _table.Own.m_SeatData.m_nCoinNum;
        store.Receive(new Protocol.CMD_FishRedPacketServer.CMD_S_OpenRedPackage { _isSuccess = true, _wChairId = chair, cbType = 1, _nRedPackage = 500 });
        Assert.Equal(had + more, _table.Own.m_SeatData.m_nCoinNum);
    }

    [Fact]
    public void TheNextTouchDropsTheChosenTorpedo()
    {
        var sent = Ear.For(15203).Heard;
        // The player must own a torpedo before one can be chosen.
        HallDataMgr.Instance.m_bag[Bronze] = 1;
        Press("Boom");
        Press("100");
        ShootingSea.Press(500, 300);
        ShootingSea.Release();
        // The pattern matches whatever comes and only gives the message a name inside the
        // expression, so the default is never reached.
        Assert.Equal((Bronze, 0, 1), Assert.IsType<Msg<int, int, int>>(Assert.Single(sent)) is var use ? (use.value1, use.value2, use.value3) : default);
        Assert.False(IsShown("ButtonBoomGroup"));
        // The touch is used up by the torpedo and must not fire the cannon as well.
        Assert.Empty(_table.Shots);
    }

    [Fact]
    public void AnEndOfAimingPutsTheNextTorpedoAway()
    {
        HallDataMgr.Instance.m_bag[Bronze] = 1;
        Press("Boom");
        Press("100");
        Client.Framework.RoomMessages.TorpedoGone.Send();
        Assert.False(IsShown("ButtonBoomGroup"));
        // The torpedo is no longer waiting, so this touch is an ordinary shot.
        ShootingSea.Shoot(500, 300);
        Assert.Single(_table.Shots);
    }

    /// <summary>Energy gathered, stars lit, progress towards the next star, and the shots that it still takes.</summary>
    [Theory]
    [InlineData(0, 0, 0, "10")]
    [InlineData(150, 1, 0.25, "15")]
    [InlineData(300, 2, 0, "30")]
    [InlineData(900, 3, 1, "0")]
    public void EnergyLightsStars(long score, int stars, float part, string shots)
    {
        // The stars are due at 100, 300 and 600. At 150 the first is lit, and (150 - 100) / (300 -
        // 100) = 0.25 of the way to the second is done. The 150 still missing make 15 shots at 10
        // each. Above 600 the bar stays full and no shots are needed.
        SetShell(1);
        Seats.SetTotalProgressPrecent(score, 0);
        Assert.Equal(stars, Seats.m_nRedpacketLevel);
        Assert.Equal(stars, new[] { "Image_Star1", "Image_Star2", "Image_Star3" }.Count(IsShown));
        Assert.Equal(part, Part<Image>("Image_progressPercent").FillAmount);
        Assert.Equal(shots, Part<Text>("Text_HongbaoEnergy").Value);
    }

    [Fact]
    public void EnergyFillsBoxes()
    {
        SetShell(2);
        // The whole part of 2.75 is the number of full boxes, and the rest fills the bar of the
        // next one.
        Seats.SetTotalProgressPrecent(0, 2.75);
        Assert.Equal("X2", Part<Text>("Text_BoxCount").Value);
        Assert.Equal(0.75f, Part<Image>("Image_progressPercentSub_Box").FillAmount);
    }

    /// <summary>
    /// Must be called before the progress is set, since the stars are worked out from these limits.
    /// </summary>
    private void SetShell(byte shell) => (_table.Sea.Config.cbShell, _table.Sea.Config.nRedPackageValue) = (shell, [100, 300, 600]);

    private T Part<T>(string name)
        where T : Component => _view.Find(name)!.GetComponent<T>()!;

    /// <summary>
    /// Also works for a hidden control, which is still found by its name.
    /// </summary>
    private bool IsShown(string name) => _view.Find(name)!.Active;

    /// <summary>Scripts can lock a seat while its cannon stakes more than the player has unlocked.</summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(10, true)]
    public void AScriptLocksACannonThatStakesTooMuch(int multiple, bool shoots)
    {
        var seat = _table.Own;
        // The first call sets what the player has unlocked, the second what the cannon stakes. A
        // stake of exactly 10 is still allowed.
        seat.SetLevel(10, true);
        seat.SetLevel(multiple, false);
        seat.JudgeLockSeat();
        // A locked seat shows its icon and takes no touches; both have to agree.
        Assert.Equal((shoots, !shoots), (_table.Touch.Enabled, seat.Find("Seat_Infor$1/lock_icon$2")!.Active));
    }

    /// <summary>In the 3D room almost every fish counts towards a treasure: its button works when there are enough, not after each catch.</summary>
    [Theory]
    [InlineData(29, false)]
    [InlineData(30, true)]
    public void ATreasureIsToldWhenItIsDue(int catches, bool isTold)
    {
        // The number needed is announced first, then the catches are counted against it. 29 of 30
        // leaves the button dead, 30 of 30 wakes it.
        RoomMessages.TreasureInfo.Send(new() { nAwardStartCount = 30 });
        RoomMessages.TreasureDue.Send(new() { nCatchCount = catches, nReachCount = 30 });
        ShootingSea.Frames(30);
        Assert.Equal(isTold, Part<Button>("GetAward_bg").Interactable);
    }

    private void Press(string button) => Part<Button>("Button_" + button).Click();

    /// <summary>
    /// Adds nothing to its base class; it gives the constructor a component to put on the controls.
    /// </summary>
    private sealed class View : FishRedPackageBase;
}
