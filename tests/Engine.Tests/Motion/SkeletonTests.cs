/*
 * Plays a small cannon, parsed from text, on a Skeleton and compares the events it raises, then
 * checks skins and parse errors. The constructor subscribes to each event and writes it to a list
 * in short form: "+" for started, "!" for interrupted, "-" for ended, a trailing "." for completed
 * and the bare word for an event from the animation. TakeEvents joins and empties that list, so
 * each assertion covers the time since the last one.
 */
using Engine;

namespace EngineTests.Motion;

public sealed class SkeletonTests : IDisposable
{
    private const string Cannon = """
        # a cannon that kicks back
        part barrel sprite=barrel pivot=0.5,0.2
        part flash  in=barrel at=0,60 sprite=flash add hidden order=-1 color=#ffffff80

        animation fire 0.4
          barrel move 0:0,0 0.1:0,-12:Linear 0.4:0,0
          flash  show 0:yes 0.1:no; flash sprite 0:flash 0.05:flash2
          event  0.1:bang
        animation idle 1
          barrel turn 0:-5 0.5:5 1:-5
        """;

    private readonly List<string> _events = [];
    private readonly Skeleton _skeleton;

    public SkeletonTests()
    {
        Scene.Reset();
        _skeleton = new SceneObject("cannon").AddComponent<Skeleton>();
        _skeleton.Data = SkeletonData.Parse(Cannon, "cannon.anim");
        _skeleton.Started += name => _events.Add("+" + name);
        _skeleton.Interrupted += name => _events.Add("!" + name);
        _skeleton.Ended += name => _events.Add("-" + name);
        _skeleton.Completed += name => _events.Add(name + ".");
        _skeleton.Event += word => _events.Add(word);
    }

    public void Dispose() => Scene.Reset();

    private string TakeEvents()
    {
        var text = string.Join(" ", _events);
        _events.Clear();
        return text;
    }

    [Fact]
    public void AnimationsRaiseEventsForTheirStartRoundsAndEnd()
    {
        _skeleton.Set(0, "fire", loop: false);
        Scene.Frame(0.1);
        Assert.Equal("+fire bang", TakeEvents());
        Scene.Frame(0.3);
        Scene.Frame(5);
        // Completion is raised once, and without an end: the finished animation keeps its track.
        // That is why the next Set still interrupts it.
        Assert.Equal("fire.", TakeEvents());

        _skeleton.Set(0, "fire", loop: true);
        Assert.Equal("!fire -fire +fire", TakeEvents());
        // Rounds end at 0.4 and 0.8, so bangs fall at 0.1, 0.5 and 0.9, and a single long frame
        // must raise all five events in order.
        Scene.Frame(0.9);
        Assert.Equal("bang fire. bang fire. bang", TakeEvents());

        // A queued animation waits for the running round to finish, at 1.2 in total, and then
        // takes over without an interruption.
        _skeleton.Add(0, "idle", loop: true);
        Scene.Frame(0.4);
        Assert.Equal("fire. -fire +idle", TakeEvents());
        _skeleton.ClearTracks();
        Scene.Frame(5);
        Assert.Equal("", TakeEvents());
    }

    [Fact]
    public void AHandlerMayRemoveItselfAndPlayTheNextAnimation()
    {
        _skeleton.Completed += Next;
        _skeleton.Set(0, "fire", loop: true);
        TakeEvents();
        // The first round ends at 0.4 and the handler swaps in "idle". The other 2.6 seconds must
        // go neither to further rounds of "fire" nor to "idle", which would otherwise complete
        // here.
        Scene.Frame(3);
        Assert.Equal("bang fire. +idle", TakeEvents());
        Scene.Frame(1);
        Assert.Equal("idle.", TakeEvents());

        void Next(string name)
        {
            // Without this, the end of "idle" would start "idle" once more.
            _skeleton.Completed -= Next;
            _skeleton.ClearTracks();
            _skeleton.Set(0, "idle", loop: false);
        }
    }

    [Fact]
    public void AMissingAnimationIsAnErrorOrCompletesAtOnce()
    {
        Assert.Contains("\"jump\"", Assert.Throws<ArgumentException>(() => _skeleton.Set(0, "jump", loop: false)).Message);
        Log.ToConsole = false;
        // Unlike Set, Play does not throw for an unknown name: it raises Completed without Started
        // and then calls whenComplete, so waiting code goes on.
        _skeleton.Play("jump", whenComplete: () => _events.Add("go on"));
        Assert.Equal("jump. go on", TakeEvents());
        _skeleton.Play("fire", whenComplete: () => _events.Add("go on"));
        Scene.Frame(0.4);
        Assert.Equal("+fire bang fire. go on", TakeEvents());
    }

    [Fact]
    public void AStarInASpritesNameStandsForTheSkin()
    {
        var data = SkeletonData.Parse("part a sprite=*_barrel\npart b sprite=flash", "x.anim");
        var asked = new List<string>();
        Log.ToConsole = false;
        data.UseSprites(name =>
        {
            asked.Add(name);
            return null;
        });
        _skeleton.Data = data;
        _skeleton.Skin = "cannon3";
        // Without a skin the starred name is not asked for, which leaves "flash" alone; setting
        // the skin asks for both names, in the order of the parts.
        Assert.Equal(["flash", "cannon3_barrel", "flash"], asked);
    }

    /// <summary>
    /// The number in brackets is the line within the text, counted from 1 with blank lines
    /// included, as the second case shows. Only the start is compared, since a message may go on.
    /// </summary>
    [Theory]
    [InlineData("part a\npart b in=c", "(2): there is no part \"c\" above this one")]
    [InlineData("part a\n\nanimation x\n  b move 0:0,0", "(4): there is no part \"b\"")]
    [InlineData("part a\nanimation x\n  a move 0:0,0 1:3", "(3): \"3\" is not two numbers")]
    [InlineData("part a\nanimation x\n  a turn 1:0 0.5:3", "(3): \"0.5:3\" does not come after")]
    [InlineData("part a\nanimation x\n  a turn 1:0:fast", "(3): \"fast\" is not an ease")]
    [InlineData("part a\nanimation x\n  a jump 1:0", "(3): \"jump\" is not one of move, turn")]
    [InlineData("part a size=3", "(1): a part has no \"size=3\"")]
    public void AMistakeInAFileIsNamedWithItsLine(string text, string expected) =>
        Assert.StartsWith("x.anim" + expected, Assert.Throws<FormatException>(() => SkeletonData.Parse(text, "x.anim")).Message);
}
