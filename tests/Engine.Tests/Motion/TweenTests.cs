using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class TweenTests : IDisposable
{
    private readonly List<string> _heard = [];

    public TweenTests() => Scene.Reset();

    public void Dispose() => Scene.Reset();

    private string Heard()
    {
        var text = string.Join(" ", _heard);
        _heard.Clear();
        return text;
    }

    private Action Say(string word) => () => _heard.Add(word);

    /// <summary>Plays frames of so many seconds and notes a value after each.</summary>
    private static string Play(double frame, int frames, Func<object> value)
    {
        var seen = new List<string>();
        for (var i = 0; i < frames; i++)
        {
            Scene.Frame(frame);
            seen.Add(value() is float f ? MathF.Round(f, 3).ToString() : value().ToString()!);
        }
        return string.Join(" ", seen);
    }

    [Theory]
    [InlineData(1, LoopKind.Restart, "2.5 5 7.5 10 10 10 10 10 10")]
    [InlineData(2, LoopKind.Restart, "2.5 5 7.5 0 2.5 5 7.5 10 10")]
    [InlineData(2, LoopKind.YoYo, "2.5 5 7.5 10 7.5 5 2.5 0 0")]
    [InlineData(2, LoopKind.Incremental, "2.5 5 7.5 10 12.5 15 17.5 20 20")]
    [InlineData(-1, LoopKind.YoYo, "2.5 5 7.5 10 7.5 5 2.5 0 2.5")]
    public void LoopsOfATweenAndOfASequenceOfIt(int runs, LoopKind kind, string expected)
    {
        var obj = new SceneObject("a");
        obj.TweenX(10, 0.4).Ease(Ease.Linear).Loops(runs, kind).OnComplete(Say("done"));
        Assert.Equal(expected, Play(0.1, 9, () => obj.LocalPosition.X));
        Assert.Equal(runs < 0 ? "" : "done", Heard());
        Tween.KillTarget(obj);

        obj.LocalPosition = Vector3.Zero;
        new Sequence().Append(obj.TweenX(10, 0.4).Ease(Ease.Linear)).Loops(runs, kind).OnComplete(Say("done"));
        Assert.Equal(expected, Play(0.1, 9, () => obj.LocalPosition.X));
        Assert.Equal(runs < 0 ? "" : "done", Heard());
    }
}
