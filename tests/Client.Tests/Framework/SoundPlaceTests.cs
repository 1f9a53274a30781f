/*
 * Plays a sound at the left edge, the middle and the right edge of the window and checks the side
 * it is heard from.
 */
using Client.Framework;
using Engine;

namespace ClientTests.Framework;

public sealed class SoundPlaceTests
{
    [Fact]
    public void ASoundComesFromItsPlaceInTheSea()
    {
        using var game = new SteppedGame();
        game.Play("wait Button_Login_Visitor 60");
        var sides = new List<int>();
        AudioClip.Heard += Hear;
        foreach (var x in new[] { 0, Window.Least.X / 2, Window.Least.X })
        {
            SoundManager.PlayAt(x, "fish_sound1/hit");
            game.Pass(0.1);
        }
        // The event is static, so a handler left on it would hear the sounds of later tests.
        AudioClip.Heard -= Hear;
        Assert.Equal([-1, 0, 1], sides);

        void Hear(AudioClip clip, float side) => sides.Add(MathF.Sign(side));
    }
}
