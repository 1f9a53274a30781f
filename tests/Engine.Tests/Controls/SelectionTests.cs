/*
 * Works the controls by played taps, drags and keys as well as from code, and checks which events
 * they raise. Handlers append short words to a shared list, and TakeEvents joins and empties it,
 * so an assertion sees just what happened since the one before. An empty text therefore proves
 * that nothing was raised.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Controls;

/// <summary>Tests buttons, toggles, sliders and drop-downs.</summary>
public sealed class SelectionTests : ControlTests
{
    private readonly List<string> _events = [];

    private string TakeEvents()
    {
        var text = string.Join(" ", _events);
        _events.Clear();
        return text;
    }

    [Fact]
    public void AButtonShrinksAtOnceAndRunsItsActionsInOrder()
    {
        var button = Control<Button>("a", 0, 0, 100, 50);
        void Say() => _events.Add("say");
        button.Clicked += Say;
        button.Clicked += Say;
        // A click adds one more handler while the handlers are running. It must not run within the
        // same click, so "late" first appears with the second one.
        button.Clicked += () => button.Clicked += () => _events.Add("late");
        Hands.Play("press 50 25");
        Assert.True(button.Object.World.M11 < 1);
        Hands.Play("release");
        Assert.Equal("say say", TakeEvents());
        // Takes away one of the two equal handlers, so the second click gives one "say".
        button.Clicked -= Say;
        Hands.Play("tap 50 25");
        Assert.Equal("say late", TakeEvents());
        Hands.Play("move 200 200, wait 1");
        Assert.Equal(1, button.Object.World.M11);
    }

    [Fact]
    public void ADisabledButtonAndOneOutOfUseDoNothing()
    {
        var parent = Control<Button>("parent", 0, 0, 100, 50);
        parent.Clicked += () => _events.Add("parent");
        var button = Control<Button>("a", 0, 0, 100, 50, parent.Object);
        button.Clicked += () => _events.Add("button");
        button.Interactable = false;
        // A button that isn't interactable still catches the tap, so the parent below it gets
        // nothing.
        Hands.Play("tap 50 25");
        Assert.Equal("", TakeEvents());
        button.Interactable = true;
        button.Enabled = false;
        // With the component off, the same tap passes through to the parent.
        Hands.Play("tap 50 25");
        Assert.Equal("parent", TakeEvents());
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        var group = new SceneObject("group").AddComponent<ToggleGroup>();
        Toggle Make(string name, float x)
        {
            var toggle = Control<Toggle>(name, x, 0, 50, 50, group.Object);
            toggle.Changed += on => _events.Add($"{name}{(on ? "+" : "-")}");
            return toggle;
        }

        var (a, b) = (Make("a", 0), Make("b", 100));
        a.IsOn = true;
        a.IsOn = true;
        Assert.Equal("a+", TakeEvents());
        // The group refuses to switch off its only toggle that is on, and no event is raised.
        a.IsOn = false;
        Assert.True(a.IsOn);
        Assert.Equal("", TakeEvents());
        // The first tap switches over to b, with the event of a before that of b. The second would
        // switch b off and is refused.
        Hands.Play("tap 125 25, tap 125 25");
        Assert.Equal("a- b+", TakeEvents());
        Assert.Same(b, group.On);

        // A hidden group doesn't limit its toggles.
        group.SetActive(false);
        a.IsOn = true;
        b.IsOn = false;
        a.IsOn = false;
        Assert.Equal("a+ b- a-", TakeEvents());
        // Showing the group again doesn't switch on a toggle by itself, so none is on.
        group.SetActive(true);
        Assert.False(group.AnyOn);
    }

    [Fact]
    public void AToggleShowsThePartOfItsState()
    {
        var switches = new SceneObject("switch");
        var (on, off) = (new SceneObject("On", switches), new SceneObject("Off", switches));
        // The toggle is given no references: it finds its parts among the children that are
        // already there.
        var toggle = switches.AddComponent<Toggle>();
        Assert.Equal((false, true), (on.Active, off.Active));
        toggle.IsOn = true;
        Assert.Equal((true, false), (on.Active, off.Active));
    }

    [Fact]
    public void ASliderKeepsItsValueInRangeAndRaisesChanged()
    {
        var slider = Control<Slider>("a", 100, 0, 200, 20);
        slider.Whole = true;
        slider.Max = 10;
        slider.Value = 8;
        slider.Changed += value => _events.Add($"{value}");
        slider.Value = 8;
        // The lower maximum pulls the value from 8 to 5, which raises the one event. 99 is then
        // limited to 5 as well, so nothing changes.
        slider.Max = 5;
        slider.Value = 99;
        Assert.Equal("5", TakeEvents());
        // The slider reaches from 100 to 300: 140 is a fifth of the way, and a fifth of 5 is 1.
        // Far beyond the right end the value stays at 5.
        Hands.Play("press 140 10, move 900 10, release");
        Assert.Equal("1 5", TakeEvents());
    }

    [Fact]
    public void ADropdownOpensAListAboveEverythingAndRaisesChanged()
    {
        var dropdown = Control<Dropdown>("a", 100, 300, 200, 40);
        var label = dropdown.Label = new SceneObject("Chosen", dropdown.Object).AddComponent<Text>();
        Control<Button>("below", 100, 200, 200, 100).Clicked += () => _events.Add("below");
        dropdown.Options = [new("x1倍"), new("x2倍"), new("x5倍")];
        dropdown.Value = 2;
        dropdown.Changed += index => _events.Add($"{index}");
        dropdown.Value = 2;
        // The first tap opens the list. The second hits its entry 1, although the button "below"
        // lies at the same place.
        Hands.Play("tap 200 320, tap 200 240");
        Assert.Equal(("1", "x2倍"), (TakeEvents(), label.Value));
        Assert.False(dropdown.IsOpen);
        // A tap elsewhere closes the list, after which the button under it can be reached again.
        Hands.Play("tap 200 320, tap 800 600, tap 200 240");
        Assert.Equal("below", TakeEvents());
        // Index 1 no longer exists in the shorter list, so the value falls back to 0 and this is
        // reported.
        dropdown.Options = [new("一")];
        Assert.Equal("0", TakeEvents());
    }

    [Fact]
    public void EscapeClosesAnOpenListBeforeTheDialog()
    {
        var close = Control<Button>("close", 250, 500, 40, 40);
        close.AddComponent<Shortcut>();
        close.Clicked += () => _events.Add("closed");
        var dropdown = Control<Dropdown>("a", 100, 300, 200, 40);
        dropdown.Options = [new("x1倍"), new("x2倍")];
        dropdown.Open();
        // The open list uses up the first key press, and only the second one reaches the shortcut
        // of the button.
        Hands.Keys("Escape");
        Assert.Equal((false, ""), (dropdown.IsOpen, TakeEvents()));
        Hands.Keys("Escape");
        Assert.Equal("closed", TakeEvents());
    }

    [Fact]
    public void ACopyOfAControlHasPartsOfItsOwn()
    {
        var template = SceneObject.CreateHeld("slider");
        template.Size = new Vector2(100, 20);
        var fill = SceneObject.CreateHeld("Fill");
        fill.SetParent(template, keepWorld: false);
        var slider = template.AddComponent<Slider>();
        slider.Fill = fill;
        slider.Max = 4;
        slider.Value = 1;
        // The copied slider must point to the copied fill. If it kept the old reference, its value
        // of 3 out of 4 would stretch the template's fill to 0.75.
        var copy = template.Clone().GetComponent<Slider>()!;
        copy.Value = 3;
        Assert.Equal(0.75f, copy.Object.Children[0].AnchorMax.X);
        Assert.Equal(1, slider.Value);
        Assert.Equal(0.25f, fill.AnchorMax.X);
    }
}
