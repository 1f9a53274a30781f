/*
 * Steps a Flipbook of three one-letter sprites through the scene, one interval per frame, and
 * reads the shown letters as a string. Play shows "a" at once, so the first frame already moves on
 * to "b".
 */
using Engine;

namespace EngineTests.Motion;

public sealed class FlipbookTests : IDisposable
{
    public FlipbookTests() => Scene.Reset();

    public void Dispose() => Scene.Reset();

    [Fact]
    public void SpritesChangeInTimeUntilTheLastRoundIsOver()
    {
        var renderer = new SceneObject("a").AddComponent<SpriteRenderer>();
        var book = renderer.AddComponent<Flipbook>();
        var completed = 0;
        book.Completed += () => completed++;
        book.Sprites = [.. "abc".Select(c => Sprite.Whole(c.ToString(), new Texture(1, 1)))];
        book.Interval = 0.1f;
        book.Rounds = 2;
        book.Play();
        Assert.Equal("bca", Play(3));
        book.Pause();
        Assert.Equal("aa", Play(2));
        book.Resume();
        // The second round had reached "a" before the pause; "b" and "c" finish it, and the last
        // sprite then stays.
        Assert.Equal("bccc", Play(4));
        Assert.Equal(1, completed);
        book.Stop();
        Assert.Equal("a", Play(1));
        book.Play(7); // an index beyond the last sprite starts with the first
        Assert.Equal("a", renderer.Sprite!.Name);

        string Play(int frames)
        {
            var seen = "";
            for (var i = 0; i < frames; i++)
            {
                Scene.Frame(0.1);
                seen += renderer.Sprite!.Name;
            }
            return seen;
        }
    }
}
