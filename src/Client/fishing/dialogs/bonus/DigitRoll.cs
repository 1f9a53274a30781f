using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Four reels of digits that stop one after the other, from right to left.</summary>
/// <param name="reels">Object with the strips "RRroll1" to "RRroll4", and the digits "RRtarget1" to "RRtarget4" that replace them at the end.</param>
/// <param name="height">Height of one digit on the strips, in pixels.</param>
internal sealed class DigitRoll(SceneObject reels, float height)
{
    private const int Reels = 4;

    /// <summary>Seconds in which a strip passes once.</summary>
    private const double Pass = 0.5;

    /// <param name="whenStopped">Called once, when all reels have stopped.</param>
    public void Start(byte[] digits, Action whenStopped)
    {
        for (var i = 0; i < Reels; i++)
        {
            var (at, strip, digit) = (i, Part("RRroll", i), Part("RRtarget", i));
            strip.Active = true;
            digit.Active = false;
            strip.LocalPosition = strip.LocalPosition with { Y = 0 };
            digit.LocalPosition = digit.LocalPosition with { Y = height };
            strip.TweenY(-10 * height, Pass).Ease(Ease.Linear).Loops(2 * (6 - i)).OnComplete(() => Stop(at, digits[at], whenStopped));
        }
    }

    public void Reset()
    {
        for (var i = 0; i < Reels; i++) SetDigit(Part("RRtarget", i).Find("num")!, 0);
    }

    private void Stop(int reel, byte value, Action whenStopped)
    {
        var digit = Part("RRtarget", reel);
        Part("RRroll", reel).Active = false;
        digit.Active = true;
        SetDigit(digit.Find("num")!, value);
        if (reel > 0)
        {
            digit.TweenY(0, 1).Ease(Ease.OutElastic);
            return;
        }
        SetDigit(digit.Find("t1F/t1")!, (value + 1) % 10);
        new Sequence().Owner(digit)
            .Append(digit.TweenY(-height * 1.05f, 2).Ease(Ease.OutBack))
            .Append(digit.TweenY(0, 1.5).Ease(Ease.OutElastic))
            .Interval(1)
            .OnComplete(whenStopped);
    }

    private SceneObject Part(string name, int reel) => reels.Find($"{name}{reel + 1}")!;

    private static void SetDigit(SceneObject place, int value)
    {
        if (MiniGameManager.Instance?.m_RollSprite.GetValueOrDefault($"{value}") is { } sprite) place.GetComponent<Image>()!.Sprite = sprite;
    }
}
