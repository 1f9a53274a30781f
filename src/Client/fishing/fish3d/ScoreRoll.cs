/*
 * Writes a score into a text through one tween that rebuilds the whole string at each step.
 */
using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>Shows a number with digits that roll like those of a slot machine, longer from left to right.</summary>
internal static class ScoreRoll
{
    private const double Second = 0.3;
    private const int Rounds = 3;
    private const long Most = 9_999_999_999;

    public static void Roll(Text text, long score)
    {
        var digits = Math.Min(score, Most).ToString();
        var shown = new char[digits.Length];
        // Ends an earlier roll on this text, so that two tweens don't write to it in turn.
        Tween.KillTarget(text);
        Tween.Value(0f, (float)(digits.Length * Second), digits.Length * Second, seconds =>
        {
            for (var i = 0; i < shown.Length; i++)
            {
                var part = Ease.InOutCubic.At(Math.Min(1, seconds / ((i + 1) * Second)));
                // Digit i settles after (i + 1) * 0.3 seconds and 3 * (i + 1) full turns. A 7 in
                // second place runs from 0 to 67, and 67 % 10 leaves 7.
                var rolled = part * ((digits[i] - '0') + (10 * Rounds * (i + 1)));
                // The small addition keeps a product just below a whole number from being cut to
                // the digit before.
                shown[i] = (char)('0' + ((int)(rolled + 1e-4) % 10));
            }
            text.Value = new string(shown);
        }).Ease(Ease.Linear).Target(text).Owner(text);
    }
}
