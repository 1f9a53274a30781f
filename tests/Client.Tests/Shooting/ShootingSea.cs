/*
 * Builds a playable table without a server for the shooting tests: content, account, config, room
 * with four seats, and then the managers for bullets, seats and touches. The constructor fills
 * Status, hands it to the seats and runs one frame, so a test starts with everybody seated. Tests
 * act through Shoot, Press, Release, Put or plain messages, let time pass with Frames, and read
 * the results from Flying and from what is recorded in Sent. Much of the state used is static, so
 * Dispose must run before the next table is built.
 */
using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using ClientTests.Boot;
using ClientTests.Fish;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace ClientTests.Shooting;

/// <summary>Four seats with cannons around a sea, and a list of the messages sent to the server.</summary>
internal sealed class ShootingSea : IDisposable
{
    public const uint Me = 7;

    public readonly Sea Sea = new();

    /// <param name="seats">Component that manages the seats; by default that of the 2D room.</param>
    /// <param name="touch">Component that handles touches; by default that of the 2D room.</param>
    public ShootingSea(ushort chair = 2, Type? seats = null, Type? touch = null)
    {
        // Packing comes first, then the bundle manager, and only then are the bundles fetched; the
        // seat template below is taken from one of them.
        BundleFolder.PackContent("fish_image2", "fish3d_image2");
        new SceneObject("assets").AddComponent<AssetBundleManager>();
        foreach (var bundle in new[] { "kit", "fish_redpackage_prefab", "fish_image2", "fish3d_image2" }) Bundles.Get(bundle);

        Account.m_wChairID = chair;
        Account.m_dwUserID = Me;
        // An exchange ratio of 1 makes coins and score the same number. The default multiple 10 is
        // the middle one of three, so tests can step both ways from it. CopyTo fills just the
        // first three entries of each array, which matches bullet_number.
        var config = Sea.Config;
        (config.exchange_ratio_userscore, config.def_bullet_multiple, config.bullet_number) = (1, 10, 3);
        new[] { 1, 10, 100 }.CopyTo(config.bullet_multiple, 0);
        new[] { 1, 2, 3 }.CopyTo(config.bullet_avatar, 0);

        var room = SceneObject.CreateCanvas("Fish", Layer.RoomControls);
        new SceneObject("Image_TouchBg", room) { SizeDelta = Define.Screen }.AddComponent<Image>().CatchesTouches = true;
        foreach (var (seat, x, y) in new[] { ("LeftTop", -224, 285), ("RightTop", 227, 285), ("RightBottom", 227, -285), ("LeftBottom", -224, -285) })
        {
            var obj = Bundles.Template("fish_redpackage_prefab/Seat.prefab").Clone(room);
            (obj.Name, obj.LocalPosition) = ("Seat_" + seat, new Vector3(x, y, 0));
        }
        room.AddComponent<View>().AddBehaviour();
        Bullets = new SceneObject("Empty_BulletManager").AddComponent<BulletManager>();
        // A type that isn't a SeatManager makes the cast give null, and the test stops here with a
        // clear error instead of failing later.
        Seats = new SceneObject("Empty_SeatManager").AddComponent(seats ?? typeof(SeatManager)) as SeatManager
            ?? throw new ArgumentException("no seats", nameof(seats));
        Touch = new SceneObject("Empty_TouchManager").AddComponent(touch ?? typeof(TouchManager)) as TouchManager
            ?? throw new ArgumentException("no touches", nameof(touch));
        new SceneObject("crash").AddComponent<CrashManager>();

        // Listening begins before the players are set, so Sent also holds whatever the first frame
        // sends on these two numbers.
        Sent = Ear.For(15195, 15196).Heard;
        for (ushort other = 0; other < 4; other++)
        {
            // For chair 2 the free one is 2 ^ 3 = 1 and the robot's is 2 ^ 1 = 3, so the user ids
            // are 100, 0, 7 and 103. The free chair has a score of 1000 as well, but the id 0
            // marks it as empty.
            var free = other == (chair ^ 3);
            (Status.dwUserID[other], Status._nFish_Score[other]) = (other == chair ? Me : free ? 0 : 100u + other, 1000);
        }
        Status.bRobot[Robot = chair ^ 1] = true;
        Seats.SetPlayers(Status);
        Seats.InitSeatItems(Status.szUserIcon, false);
        Frames(1);
    }

    /// <summary>State of the table: the player, a robot in the next chair, another player opposite, and a free chair.</summary>
    public CMD_S_GameStatus Status { get; } = new();

    /// <summary>Chair of the robot.</summary>
    public int Robot { get; }

    public BulletManager Bullets { get; }

    public SeatManager Seats { get; }

    public TouchManager Touch { get; }

    public List<MsgBase> Sent { get; }

    public SeatItem Own => Seats.GetMySelfSeat()!;

    /// <summary>
    /// Shots, Hits and Flying are evaluated anew at each use, so a test that asks twice sees what
    /// has changed in between.
    /// </summary>
    public IEnumerable<CMD_C_UserFire> Shots => Sent.OfType<Msg<CMD_C_UserFire>>().Select(m => m.value);

    public IEnumerable<MsgCatchFishData> Hits => Sent.OfType<MsgCatchFishData>();

    public IEnumerable<BulletItem> Flying => Bullets.GetBulletItem().SelectMany(seat => seat.Values);

    private static CAccountData Account => HallDataMgr.Instance.m_accountData;

    /// <summary>
    /// Sixty frames are one second. Zero or less runs nothing.
    /// </summary>
    public static void Frames(int count)
    {
        for (; count > 0; count--) Scene.Frame(1.0 / 60);
    }

    public static void Shoot(float x, float y) => MsgCenter.Send(new MsgVector3(32209, new Vector3(x, y, 0)));

    /// <summary>Puts a finger down at a point, or moves it there.</summary>
    public static void Press(float x, float y)
    {
        var input = Host.Current.Input;
        (input.Pointer, input.Pressed, input.Held) = (new Vector2(x, y), !input.Held, true);
        Frames(1);
    }

    /// <summary>
    /// The pointer stays where the last Press put it.
    /// </summary>
    public static void Release()
    {
        (Host.Current.Input.Released, Host.Current.Input.Held) = (true, false);
        Frames(1);
    }

    /// <summary>Adds a fish that stands still.</summary>
    public FishItem Put(int id, int kind, float x, float y, float degrees = 0)
    {
        var fish = Sea.Bring(id, kind)!;
        // Without a path the fish stays at the position set below.
        fish.bezierGroup = [];
        fish.Object.LocalPosition = new Vector3(x, y, 0);
        fish.Object.LocalAngles = new Vector3(0, 0, degrees);
        return fish;
    }

    public void Dispose()
    {
        // These switches, dictionaries and account values are shared by all tests in the process
        // and would change how the next table starts.
        Define.RageFish = Define.LockFish = Define.IsScatterloa = false;
        HallDataMgr.Instance.m_dicMobileUserInfo.Clear();
        HallDataMgr.Instance.CannonAddFireInfo.Clear();
        (Account.curUseCannonId, Account.i64CannonData, Account.i64WingData) = (0, 0, 0);
        Sea.Dispose();
    }

    /// <summary>
    /// Adds nothing, so the room behaves just as its base class does.
    /// </summary>
    private sealed class View : FishRedPackageBase;
}
