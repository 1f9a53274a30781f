/*
 * Plays pointer input on a scroll view and measures how far its content has moved. The constructor
 * builds the same list for the tests: ten buttons make a height of 400 in a window of 100, so 300
 * pixels can be scrolled. Results are read from Scrolled, the view's position and the click
 * counter that the buttons share.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Controls;

public sealed class ScrollViewTests : ControlTests
{
    private readonly ScrollView _view;
    private readonly SceneObject _content;
    private int _clicks;

    /// <summary>A view of 100 x 100 pixels that shows ten buttons with a height of 40, scrolled to the top.</summary>
    public ScrollViewTests()
    {
        _view = Control<ScrollView>("view", 0, 0, 100, 100);
        _content = Box("Content", 0, 0, 100, 100, _view.Object);
        _content.AddComponent<Column>().FitHeight = true;
        for (var i = 0; i < 10; i++) Control<Button>($"{i}", 0, 0, 100, 40, _content).Clicked += () => _clicks++;
        // In this frame the column stacks the buttons and gives the content its height of 400,
        // which the scroll to the top depends on.
        Scene.Frame(0.01);
        _view.ToTop();
    }

    /// <summary>Distance by which the content was scrolled.</summary>
    private float Scrolled => _content.WorldPosition.Y + (_content.Size.Y / 2) - 100;

    [Fact]
    public void PositionsCountFromTheBottom()
    {
        Assert.Equal((0f, 1f), (Scrolled, _view.Position.Y));
        // Position.Y is 1 at the top and 0 at the bottom, so 0.5 scrolls half of the 300 pixels.
        _view.Position = new Vector2(0, 0.5f);
        Assert.Equal(150, Scrolled, 0.01f);
        _view.ToBottom();
        Assert.Equal((300f, 0f), (Scrolled, _view.Position.Y));
    }

    [Fact]
    public void ADragOnAButtonMovesTheListAndGlidesOn()
    {
        // The first move of 20 only turns the press into a drag, so a movement of 60 scrolls 40.
        Hands.Play("press 50 10, move 50 30, move 50 50, move 50 70");
        Assert.Equal(40, Scrolled, 0.01f);
        Hands.Play("release, wait 0.1");
        Assert.InRange(Scrolled, 50, 299);
        Assert.Equal(0, _clicks);
        Hands.Play("press 50 50");
        var stopped = Scrolled;
        Hands.Play("wait 0.2, release");
        Assert.Equal(stopped, Scrolled);
        Assert.Equal(1, _clicks);
    }

    [Fact]
    public void ADragOutOfTheWindowEndsAtItsEdge()
    {
        _view.Position = new Vector2(0, 0.5f);
        Hands.Play("press 50 60, move 50 40, move 50 0");
        // The list follows the pointer from 40 to the edge at 0, so 150 becomes 110.
        var atEdge = Scrolled;
        Hands.Play("move 50 -80, move 50 -300");
        Assert.Equal((110f, 110f), (atEdge, Scrolled));
    }

    [Fact]
    public void AListPulledBeyondItsEndSpringsBack()
    {
        Hands.Play("press 50 90, move 50 70, move 50 10");
        Assert.InRange(Scrolled, -50, -10);
        Hands.Play("release, wait 1");
        Assert.Equal(0, Scrolled, 0.01f);
    }

    [Fact]
    public void TheWheelStopsAtTheEnd()
    {
        Hands.Play("move 50 50, wheel -1, wait 0.5");
        Assert.Equal(_view.WheelStep, Scrolled, 0.5f);
        Hands.Play("wheel 5, wait 0.5");
        Assert.Equal(0, Scrolled, 0.01f);
    }

    [Fact]
    public void ContentThatCodeMovesStaysAndRaisesChanged()
    {
        var positions = new List<float>();
        _view.Changed += position => positions.Add(position.Y);
        Scene.Frame(0.01);
        positions.Clear();
        // 120 of 300 pixels are 0.4 from the top, which gives the position 0.6.
        _content.AnchoredPosition += new Vector2(0, 3 * 40);
        Hands.Play("wait 0.5");
        Assert.Equal(120, Scrolled, 0.01f);
        Assert.Equal([0.6f], positions.Select(p => MathF.Round(p, 3)));
    }

    [Fact]
    public void AListShorterThanItsWindowStaysAtTheTop()
    {
        // Counts down, so that a removed child can't shift those still to come.
        for (var i = 9; i > 0; i--) _content.Children[i].Destroy();
        Hands.Play("wait 1");
        Assert.Equal((0f, 1f), (MathF.Round(Scrolled, 2), _view.Position.Y));
        Assert.Equal("0", Pointer.Hit(new Vector2(50, 90))?.Name);
    }
}
