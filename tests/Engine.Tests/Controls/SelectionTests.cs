using System.Numerics;
using Engine;

namespace EngineTests.Controls;

/// <summary>Buttons, toggles, sliders and drop-downs.</summary>
public sealed class SelectionTests : ControlTests
{
    private readonly List<string> _told = [];

    private string Told()
    {
        var text = string.Join(" ", _told);
        _told.Clear();
        return text;
    }

    [Fact]
    public void AButtonGivesWayAtOnceAndRunsItsActionsInOrder()
    {
        var button = Control<Button>("a", 0, 0, 100, 50);
        void Say() => _told.Add("say");
        button.Clicked += Say;
        button.Clicked += Say;
        button.Clicked += () => button.Clicked += () => _told.Add("late");
        Hands.Play("press 50 25");
        Assert.True(button.Object.World.M11 < 1);
        Hands.Play("release");
        Assert.Equal("say say", Told());
        button.Clicked -= Say;
        Hands.Play("tap 50 25");
        Assert.Equal("say late", Told());
        Hands.Play("move 200 200, wait 1");
        Assert.Equal(1, button.Object.World.M11);
    }

    [Fact]
    public void ADisabledButtonAndOneOutOfUseDoNothing()
    {
        var parent = Control<Button>("parent", 0, 0, 100, 50);
        parent.Clicked += () => _told.Add("parent");
        var button = Control<Button>("a", 0, 0, 100, 50, parent.Object);
        button.Clicked += () => _told.Add("button");
        button.Interactable = false;
        Hands.Play("tap 50 25");
        Assert.Equal("", Told());
        button.Interactable = true;
        button.Enabled = false;
        Hands.Play("tap 50 25");
        Assert.Equal("parent", Told());
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        var group = new SceneObject("group").AddComponent<ToggleGroup>();
        Toggle Make(string name, float x)
        {
            var toggle = Control<Toggle>(name, x, 0, 50, 50, group.Object);
            toggle.Changed += on => _told.Add($"{name}{(on ? "+" : "-")}");
            return toggle;
        }

        var (a, b) = (Make("a", 0), Make("b", 100));
        a.IsOn = true;
        a.IsOn = true;
        Assert.Equal("a+", Told());
        a.IsOn = false;
        Assert.True(a.IsOn);
        Assert.Equal("", Told());
        Hands.Play("tap 125 25, tap 125 25");
        Assert.Equal("a- b+", Told());
        Assert.Same(b, group.On);

        // Only while it is shown does a group have its say.
        group.SetActive(false);
        a.IsOn = true;
        b.IsOn = false;
        a.IsOn = false;
        Assert.Equal("a+ b- a-", Told());
        group.SetActive(true);
        Assert.False(group.AnyOn);
    }

    [Fact]
    public void ASliderKeepsItsValueWithinItsEndsAndTellsOfIt()
    {
        var slider = Control<Slider>("a", 100, 0, 200, 20);
        slider.Whole = true;
        slider.Max = 10;
        slider.Value = 8;
        slider.Changed += value => _told.Add($"{value}");
        slider.Value = 8;
        slider.Max = 5;
        slider.Value = 99;
        Assert.Equal("5", Told());
        Hands.Play("press 140 10, move 900 10, release");
        Assert.Equal("1 5", Told());
    }

    [Fact]
    public void ADropdownOpensAListAboveEverythingAndTellsOfANewChoice()
    {
        var dropdown = Control<Dropdown>("a", 100, 300, 200, 40);
        Control<Button>("below", 100, 200, 200, 100).Clicked += () => _told.Add("below");
        dropdown.Options = [new("x1倍"), new("x2倍"), new("x5倍")];
        dropdown.Value = 2;
        dropdown.Changed += index => _told.Add($"{index}");
        dropdown.Value = 2;
        Hands.Play("tap 200 320, tap 200 240");
        Assert.Equal("1", Told());
        Assert.False(dropdown.IsOpen);
        Hands.Play("tap 200 320, tap 800 600, tap 200 240");
        Assert.Equal("below", Told());
        dropdown.Options = [new("一")];
        Assert.Equal("0", Told());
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
        var copy = template.Clone().GetComponent<Slider>()!;
        copy.Value = 3;
        Assert.Equal(0.75f, copy.Object.Children[0].AnchorMax.X);
        Assert.Equal(1, slider.Value);
        Assert.Equal(0.25f, fill.AnchorMax.X);
    }
}
