/*
 * Checks how messages reach their listeners and how views find their objects by name. Each test
 * begins with an empty scene and a boot object that carries the message managers. Ear registers
 * through RegisterSelf, while Part uses On and Off. Names are gathered in the order in which they
 * are heard, so one string such as "abc" shows both who heard a message and when.
 */
using Client.Framework;
using Engine;

namespace ClientTests;

public sealed class BusTests : IDisposable
{
    private readonly List<string> _heard = [];
    private readonly SceneObject _boot;

    public BusTests()
    {
        // The scene is static, so it is emptied before the test as well as after it.
        Scene.Reset();
        Log.ToConsole = false;
        _boot = new SceneObject("boot");
        _boot.AddComponent<MsgCenter>().AddManagers();
    }

    public void Dispose() => Scene.Reset();

    private sealed class Ear : HallBase
    {
        [NotCopied]
        public Action<MsgBase>? Hears { get; set; }

        public override void ProcessEvent(MsgBase tmpMsg) => Hears?.Invoke(tmpMsg);

        /// <summary>
        /// The ids are also stored in msgIds, which then holds the latest list only: a second call
        /// replaces it, but adds to the registrations.
        /// </summary>
        public void Listen(params ushort[] ids) => RegisterSelf(this, msgIds = ids);

        public void Forget(params ushort[] ids) => UnRegisterSelf(this, ids);
    }

    /// <summary>
    /// The order in which this is called is the order of registration that the tests rely on. Hears
    /// can be replaced afterwards without registering again.
    /// </summary>
    private Ear Listener(string name, params ushort[] ids)
    {
        var ear = new SceneObject(name).AddComponent<Ear>();
        ear.Hears = _ => _heard.Add(name);
        ear.Listen(ids);
        return ear;
    }

    private string Send(ushort id)
    {
        // Emptied first, so the result holds only what this message caused. That works because
        // Send returns after the listeners have been called.
        _heard.Clear();
        MsgCenter.Send(new MsgBase(id));
        return string.Concat(_heard);
    }

    private sealed class Part : HallBase
    {
        [NotCopied]
        public List<string> Heard { get; } = [];

        protected override void OnCreated()
        {
            On(26001, () => Heard.Add("hall"));
            On<MsgInt>(32001, m => Heard.Add($"{m.value}"));
            // A second On for the same id takes the place of the first, so 32001 gives "table" and
            // not its number.
            On(32001, () => Heard.Add("table"));
            On<MsgInt>(15001, m => Heard.Add($"{m.value}"));
            On(15002, () => Heard.Add("never"));
            Off(15002);
        }
    }

    /// <summary>A component hears messages of any module, and ignores those with an unexpected payload.</summary>
    [Fact]
    public void APartHearsAnyModuleAsLongAsItLives()
    {
        var part = new SceneObject("part").AddComponent<Part>();
        ushort[] ids = [26001, 32001, 15001, 15002];
        foreach (var id in ids) MsgCenter.Send(new MsgInt(id, id));
        // Handler 15001 expects a MsgInt, so this MsgString is passed over and adds nothing.
        MsgCenter.Send(new MsgString(15001, "no"));
        Assert.Equal(["hall", "table", "15001"], part.Heard);
        part.Object.DestroyNow();
        // Destroying the object must remove its registrations in all managers, also for ids that
        // belong to other modules than the hall.
        Assert.DoesNotContain(ids, id => MsgCenter.ManagerOf(id).HasListener(id));
    }

    [Fact]
    public void DeliversInTheOrderOfRegistration()
    {
        var a = Listener("a", 26001, 26002);
        var b = Listener("b", 26001);
        Listener("c", 26001);
        Assert.Equal("abc", Send(26001));
        Assert.Equal("a", Send(26002));
        Assert.Equal("", Send(25001));
        b.Forget(26001);
        Assert.Equal("ac", Send(26001));
        // Registering again adds a second entry at the end, so the order is a, c, a.
        a.Listen(26001);
        Assert.Equal("aca", Send(26001));
        // Takes away one entry, the earliest: a, c, a becomes c, a. Destroying the object below
        // removes the one that is left.
        a.Forget(26001);
        Assert.Equal("ca", Send(26001));
        a.Object.DestroyNow();
        Assert.Equal("c", Send(26001));
    }

    [Fact]
    public void AListenerThatWasDestroyedHearsNothingMoreInThatFrame()
    {
        // Destroy, unlike DestroyNow, is followed by no frame here. The listener must be deaf from
        // this call on, and not only when the frame ends.
        Listener("a", 26001).Object.Destroy();
        Listener("b", 26001);
        Assert.Equal("b", Send(26001));
    }

    [Theory]
    [InlineData("a")]
    [InlineData("b")]
    [InlineData("c")]
    public void AListenerThatLeavesWhileItHearsMakesNobodyMissTheMessage(string leaver)
    {
        foreach (var name in new[] { "a", "b", "c" }) Listener(name, 26001);
        var ear = Scene.Find(leaver)!.GetComponent<Ear>()!;
        // The listener leaves the list while the list is being walked. If "b" leaves, "c" must not
        // be skipped: the first message gives "abc" and the next one "ac".
        ear.Hears = _ =>
        {
            _heard.Add(leaver);
            ear.Forget(26001);
        };
        Assert.Equal("abc", Send(26001));
        Assert.Equal("abc".Replace(leaver, ""), Send(26001));
    }

    [Fact]
    public void ANewcomerHearsTheMessageUnderWayAndAnErrorStopsNobody()
    {
        var a = Listener("a", 26001);
        Listener("b", 26001);
        // While the message is delivered, this adds a listener at the end and then throws.
        // Listener a never notes its own name, so "bn" shows that b came after the error and n
        // still got the same message.
        a.Hears = _ =>
        {
            Listener("n", 26001);
            throw new InvalidOperationException("broken");
        };
        Assert.Equal("bn", Send(26001));
    }

    [Fact]
    public void ObjectsAreFoundByTheirFullNames()
    {
        var seat = new SceneObject("Seat1");
        var info = new SceneObject("Infor$1", seat);
        var text = new SceneObject("Text$2", info);
        // An object whose name ends in _n is not registered itself, but its child Label is.
        var skipped = new SceneObject("Close_n", seat);
        var below = new SceneObject("Label", skipped);
        new SceneObject("Hidden", seat) { Active = false };
        var twin = new SceneObject("Label");
        var ear = seat.AddComponent<Ear>();
        ear.AddBehaviour();
        // Registers a second Label later than the first, so that the lookup has to choose between
        // the two.
        twin.AddComponent<Ear>().AddBehaviour();

        (string Name, SceneObject? Found)[] cases =
        [
            ("Seat1", seat), ("Seat1.Infor$1", info), ("Seat1.Infor$1.Text$2", text), ("Close_n", null), ("Hidden", null),
            ("Label", below), // the view's own object, though another view registered the same name later
        ];
        foreach (var (name, found) in cases) Assert.Same(found, ear.GetHolon(name));
        // With its own Label gone, the view gets the other view's object, and null once that is
        // destroyed too. No frame runs in between.
        below.Destroy();
        Assert.Same(twin, ear.GetHolon("Label"));
        twin.Destroy();
        Assert.Null(ear.GetHolon("Label"));
    }
}
