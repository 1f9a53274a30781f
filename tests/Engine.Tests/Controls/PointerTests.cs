/*
 * Checks which object the pointer finds and which events it then receives, and how shortcuts pick
 * their button. Listen adds handlers that write an object's name and the event into a shared list,
 * and Events plays some steps and returns what they added. At asks Pointer.Hit directly, without a
 * frame, for the tests about drawing order and visibility. The scripts go through Hands, so a step
 * there is one frame, and waits are counted in the scene's time.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Controls;

public sealed class PointerTests : ControlTests
{
    private readonly List<string> _events = [];

    private SceneObject Listen(SceneObject obj, params PointerKind[] kinds)
    {
        var listener = obj.AddComponent<PointerListener>();
        foreach (var kind in kinds) listener.Add(kind, _ => _events.Add($"{obj.Name} {kind}"));
        return obj;
    }

    /// <summary>
    /// The list is emptied first, so a call whose result is ignored can prepare the state for the
    /// next one.
    /// </summary>
    private string Events(string steps)
    {
        _events.Clear();
        Hands.Play(steps);
        return string.Join(", ", _events);
    }

    /// <summary>The scene is a list with a row in it, and next to it a box that accepts dropped objects.</summary>
    [Theory]
    [InlineData("press 50 50, release", "row Down, row Up, row Click")]
    [InlineData("tap 50 50", "row Down, row Up, row Click")]
    [InlineData("press 50 50, move 54 50, release", "row Down, row Up, row Click")]
    [InlineData("press 50 50, move 70 50, release", "row Down, list BeginDrag, row Up, list Drag, list EndDrag")]
    [InlineData("press 50 50, release 250 50", "row Down, list BeginDrag, row Up, list Drag, box Drop, list EndDrag")]
    [InlineData("press 5 5, release", "")]
    [InlineData("press 250 50, release 50 50", "")]
    [InlineData("move 50 50, wheel 1", "list Scroll")]
    public void EventsThatAnObjectDoesNotTakeGoToItsParents(string steps, string expected)
    {
        // The list takes drags and the row takes clicks. A move of 4 still ends in a click, but
        // one of 20 starts a drag on the list, and the row then gets its Up early and no Click.
        var list = Listen(Box("list", 0, 0, 100, 100), PointerKind.BeginDrag, PointerKind.Drag, PointerKind.EndDrag, PointerKind.Scroll);
        var row = Listen(Box("row", 20, 20, 60, 60, list), PointerKind.Down, PointerKind.Up, PointerKind.Click);
        // The row has no area of its own: it is hit through this picture, which handles nothing
        // and passes the events up.
        Box("picture", 20, 20, 60, 60, row).AddComponent<TouchArea>();
        list.AddComponent<TouchArea>();
        Listen(Box("box", 200, 0, 100, 100), PointerKind.Drop).AddComponent<TouchArea>();
        Assert.Equal(expected, Events(steps));
    }

    [Fact]
    public void EscapePressesWhatLiesInFront()
    {
        var behind = Closer("behind", 300);
        Closer("part", 200, behind);
        // Created last, this panel is drawn over the others. The part lies over its parent, so the
        // order is front, part, behind, and the fourth Escape finds nothing to press.
        Closer("front", 300);
        foreach (var step in new[] { "front", "front part", "front part behind", "front part behind" })
        {
            Hands.Keys("Escape");
            Assert.Equal(step, string.Join(' ', _events));
        }

        SceneObject Closer(string name, float size, SceneObject? parent = null)
        {
            var panel = Box(name, 0, 0, size, size, parent);
            panel.AddComponent<TouchArea>();
            var button = Control<Button>("close", size - 50, size - 50, 40, 40, panel);
            button.AddComponent<Shortcut>();
            button.Clicked += () =>
            {
                _events.Add(name);
                // The panel has to go, or the next Escape would press the same button again.
                panel.Destroy();
            };
            return panel;
        }
    }

    /// <summary>The scene is a question with two buttons, which has just opened, and a field behind it in which the player may still be typing.</summary>
    [Theory]
    [InlineData("", "Enter", "ok")]
    [InlineData("", "Enter Enter", "ok")]
    [InlineData("", "Escape", "cancel")]
    [InlineData("opens", "Enter", "")]
    [InlineData("opens", "Enter wait Enter", "")]
    [InlineData("opens", "Enter wait wait Enter", "ok")]
    [InlineData("types", "Enter", "")]
    [InlineData("types", "Enter Enter", "ok")]
    public void EnterAnswersOnceAndOnlyWhenItIsMeant(string state, string keys, string expected)
    {
        var field = Control<InputField>("field", 0, 0, 300, 40);
        // Created after the field and in the same place, so the question covers it.
        var question = Box("question", 0, 0, 300, 100);
        question.AddComponent<TouchArea>();
        foreach (var (name, key, x) in new[] { ("cancel", Key.Escape, 50), ("ok", Key.Enter, 150) })
        {
            var button = Control<Button>(name, x, 50, 80, 40, question);
            button.AddComponent<Shortcut>().Only = key;
            button.Clicked += () =>
            {
                _events.Add(name);
                question.Destroy();
            };
        }
        // The first Enter belongs to the field and only ends the typing; the second one answers.
        if (state == "types") field.TakeFocus();
        // Keys are ignored too until they pause for 0.4 seconds: one wait of 0.3 is too short, two
        // are enough.
        if (state == "opens") Pointer.Rest(0.4);
        foreach (var key in keys.Split(' '))
        {
            if (key == "wait") Hands.Play("wait 0.3");
            else Hands.Keys(key);
        }
        Assert.Equal(expected, string.Join(' ', _events));
    }

    [Fact]
    public void AReleaseSendsUpClickDropAndEndDrag()
    {
        var box = Listen(Box("a", 0, 0, 100, 100), PointerKind.Up, PointerKind.Click, PointerKind.Drop, PointerKind.EndDrag, PointerKind.Drag);
        box.AddComponent<TouchArea>();
        // The box takes Drag itself, so the drag doesn't take the press away from it, and the
        // release still brings Up and Click.
        Events("press 10 10, move 50 50");
        Assert.Equal("a Up, a Click, a Drop, a EndDrag", Events("release"));

        // A handler that clears Pressed gives up the press: Up and Click are left out, while Drop
        // and EndDrag still come.
        box.GetComponent<PointerListener>()!.Add(PointerKind.Drag, data => data.Pressed = null);
        Events("press 10 10, move 50 50");
        Assert.Equal("a Drop, a EndDrag", Events("release"));
    }

    [Theory]
    [InlineData("wait 0.3, tap 50 50, wait 0.3, tap 50 50", "")]
    [InlineData("wait 0.3, tap 50 50, wait 0.6, tap 50 50", "a Click")]
    [InlineData("tap 50 50, wait 0.4, tap 50 50, wait 0.4, tap 50 50, wait 0.4, tap 50 50, wait 0.4, tap 50 50, wait 0.4, tap 50 50", "a Click")]
    public void PressesAreIgnoredUntilTheyPauseOrGoOnForLong(string steps, string expected)
    {
        Listen(Cover("a"), PointerKind.Click);
        // An ignored tap starts the pause anew, so two waits of 0.3 around one don't add up to
        // 0.5. In the last case no pause is long enough, but the waits add up to two seconds, and
        // one of the six taps counts.
        Pointer.Rest(0.5);
        Assert.Equal(expected, Events(steps));
    }

    /// <summary>The presses (+) and releases (-) that come before the first frame, with their places, and the events of all frames.</summary>
    [Theory]
    [InlineData("+50 -50", "a Down | a Up, a Click")]
    [InlineData("+50 -50 +250 -250", "a Down, a Up, a Click | b Down | b Up, b Click")]
    [InlineData("+50 -50 +50 -50 +50", "a Down, a Up, a Click | a Down, a Up, a Click | a Down")]
    [InlineData("+50 -250", "a Down | a Up")]
    public void EachPressCountsOnceHoweverLateTheFrameIs(string hand, string expected)
    {
        foreach (var (name, x) in new[] { ("a", 0), ("b", 200) })
            Listen(Box(name, x, 0, 100, 100), PointerKind.Down, PointerKind.Up, PointerKind.Click).AddComponent<TouchArea>();
        var input = Host.Current.Input;
        // The sign tells a press from a release, and the rest is the x position: "+250" presses b
        // at 250 50. All changes are queued before a frame runs.
        foreach (var change in hand.Split(' ')) input.Turn(change[0] == '+', new Vector2(int.Parse(change[1..]), 50));
        var frames = new List<string>();
        for (var n = 0; n < 5; n++)
        {
            input.BeginFrame();
            // A move without numbers leaves the pointer where BeginFrame has put it and runs one
            // frame.
            frames.Add(Events("move"));
        }
        // Frames without events are dropped, so the cases fix the order and the grouping of the
        // events but not the number of the frame.
        Assert.Equal(expected, string.Join(" | ", frames.Where(static events => events != "")));
    }

    [Fact]
    public void EnteringAPartDoesNotLeaveTheWhole()
    {
        var whole = Listen(Box("whole", 0, 0, 100, 100), PointerKind.Enter, PointerKind.Exit);
        whole.AddComponent<TouchArea>();
        Listen(Box("part", 0, 0, 50, 100, whole), PointerKind.Enter, PointerKind.Exit).AddComponent<TouchArea>();
        Assert.Equal("whole Enter", Events("move 75 50"));
        // The part is a child of the whole, so the pointer is still within the whole. On leaving
        // both, the inner one is told first.
        Assert.Equal("part Enter", Events("move 25 50"));
        Assert.Equal("part Exit, whole Exit", Events("move 200 50"));
    }

    private static SceneObject Cover(string name, SceneObject? parent = null)
    {
        var box = Box(name, 0, 0, 100, 100, parent);
        box.AddComponent<TouchArea>();
        return box;
    }

    /// <summary>
    /// Gives null where nothing is hit.
    /// </summary>
    private static string? At(float x, float y) => Pointer.Hit(new Vector2(x, y))?.Name;

    [Fact]
    public void TheLastDrawnIsTouchedFirst()
    {
        var a = Cover("a");
        var inner = Cover("inner", a);
        var b = Cover("b");
        Assert.Equal("b", At(50, 50));
        // Now a is drawn after b, and its child inner lies over it.
        b.SetAsFirstSibling();
        Assert.Equal("inner", At(50, 50));
        // A higher order lifts a above its own child, which still has 0.
        a.GetComponent<Graphic>()!.Order = 1;
        Assert.Equal("a", At(50, 50));
        b.GetComponent<Graphic>()!.Order = 2;
        Assert.Equal("b", At(50, 50));

        // The order within a group doesn't count outside.
        b.AddComponent<SortingGroup>();
        // The order 2 of b now counts only within its group, so a with its 1 is in front again.
        Assert.Equal("a", At(50, 50));
        a.AddComponent<SortingGroup>().Order = -1;
        Assert.Equal("b", At(50, 50));
        // The layer outweighs the group: inner comes to the front although its parent's group lies
        // behind b.
        inner.Layer = Layer.Dialogs;
        Assert.Equal("inner", At(50, 50));
    }

    [Fact]
    public void ThePointerHitsObjectsOnlyWhereTheyAreVisible()
    {
        var back = Cover("back");
        var view = Box("view", 0, 0, 50, 100, back);
        var mask = view.AddComponent<Mask>();
        var row = Cover("row", view);
        // The row is 100 wide, but the mask on its parent cuts it off at 50.
        Assert.Equal("row", At(25, 50));
        Assert.Equal("back", At(75, 50));
        mask.Enabled = false;
        Assert.Equal("row", At(75, 50));

        row.LocalAngles = new Vector3(0, 0, 45);
        // The square is now 50 wide and stands on a corner, which reaches 35 from the centre at 50
        // 50. So 84 is still inside, while 74 74 would be hit only if the turn were ignored.
        row.LocalScale = new Vector3(0.5f);
        Assert.Equal("row", At(50, 84));
        Assert.Equal("back", At(74, 74));
        // Seen from the edge, the row has no width left to hit.
        row.LocalAngles = new Vector3(0, 90, 0);
        Assert.Equal("back", At(50, 50));

        row.LocalAngles = default;
        var group = view.AddComponent<CanvasGroup>();
        Assert.Equal("row", At(50, 50));
        // The setting on the parent also covers the row, and the touch goes through to what lies
        // behind.
        group.TakesTouches = false;
        Assert.Equal("back", At(50, 50));
    }

    [Fact]
    public void ATextIsTouchedOnlyIfItHasAControl()
    {
        Cover("back");
        var text = Box("text", 0, 0, 100, 100);
        text.AddComponent<Text>();
        Assert.Equal("back", At(50, 50));
        // The button makes its object's text touchable without a TouchArea.
        text.AddComponent<Button>();
        Assert.Equal("text", At(50, 50));
    }

    [Fact]
    public void AnErrorInOneHandlerDoesNotStopOthers()
    {
        var box = Cover("a");
        // Added first, so it throws before the second listener's turn. The error must not come out
        // of the frame either, or the script would stop there.
        box.AddComponent<PointerListener>().Add(PointerKind.Click, _ => throw new InvalidOperationException("on purpose"));
        Listen(box, PointerKind.Click);
        Assert.Equal("a Click", Events("tap 50 50"));
    }

    [Fact]
    public void AHandlerMayDestroyThePressedObject()
    {
        var box = Cover("a");
        Listen(box, PointerKind.Up, PointerKind.Click);
        // The object is gone before the release, so its Up and Click handlers must not run, and
        // the second tap finds nothing.
        box.AddComponent<PointerListener>().Add(PointerKind.Down, _ => box.Destroy());
        Assert.Equal("", Events("tap 50 50, tap 50 50"));
    }
}
