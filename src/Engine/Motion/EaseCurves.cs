/*
 * Turns a part of the elapsed time into progress, one formula for each Ease. At settles 0 and 1
 * itself, so both ends are exact even where a formula would miss them slightly. In between, mostly
 * just one direction has a formula: the other is mirrored as 1 - f(1 - t), and the InOut variants
 * join two half-sized copies at 0.5.
 */
namespace Engine;

/// <summary>
/// An unknown ease throws only strictly between 0 and 1, because At checks the ends first.
/// </summary>
public static class EaseCurves
{
    /// <summary>Makes a "back" curve overshoot by a tenth.</summary>
    private const double Overshoot = 1.70158;

    /// <summary>Progress after a part of the time, both from 0 to 1.</summary>
    public static double At(this Ease ease, double t) => t <= 0 ? 0 : t >= 1 ? 1 : ease switch
    {
        Ease.Linear => t,
        Ease.InSine => InSine(t),
        Ease.OutSine => 1 - InSine(1 - t),
        Ease.InOutSine => 0.5 - (Math.Cos(Math.PI * t) / 2),
        Ease.InQuad => t * t,
        Ease.OutQuad => t * (2 - t),
        Ease.InOutQuad => Power(2, t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - Math.Pow(1 - t, 3),
        Ease.InOutCubic => Power(3, t),
        Ease.InQuart => Math.Pow(t, 4),
        Ease.OutQuart => 1 - Math.Pow(1 - t, 4),
        Ease.InOutQuart => Power(4, t),
        Ease.InExpo => InExpo(t),
        Ease.OutExpo => 1 - InExpo(1 - t),
        Ease.InOutExpo => t < 0.5 ? InExpo(t * 2) / 2 : 1 - (InExpo(2 - (t * 2)) / 2),
        Ease.InCirc => InCirc(t),
        Ease.OutCirc => 1 - InCirc(1 - t),
        Ease.InOutCirc => t < 0.5 ? InCirc(t * 2) / 2 : 1 - (InCirc(2 - (t * 2)) / 2),
        Ease.InBack => InBack(t, Overshoot),
        Ease.OutBack => 1 - InBack(1 - t, Overshoot),
        Ease.InOutBack => t < 0.5 ? InBack(t * 2, Overshoot * 1.525) / 2 : 1 - (InBack(2 - (t * 2), Overshoot * 1.525) / 2),
        Ease.InElastic => 1 - OutElastic(1 - t, 0.3),
        Ease.OutElastic => OutElastic(t, 0.3),
        Ease.InOutElastic => t < 0.5 ? (1 - OutElastic(1 - (t * 2), 0.45)) / 2 : (1 + OutElastic((t * 2) - 1, 0.45)) / 2,
        Ease.InBounce => 1 - OutBounce(1 - t),
        Ease.OutBounce => OutBounce(t),
        Ease.InOutBounce => t < 0.5 ? (1 - OutBounce(1 - (t * 2))) / 2 : (1 + OutBounce((t * 2) - 1)) / 2,
        _ => throw new ArgumentOutOfRangeException(nameof(ease)),
    };

    /// <summary>
    /// With n = 2, 0.25 gives 0.125 and 0.75 gives 0.875.
    /// </summary>
    private static double Power(int n, double t) => t < 0.5 ? Math.Pow(t * 2, n) / 2 : 1 - (Math.Pow(2 - (t * 2), n) / 2);

    private static double InSine(double t) => 1 - Math.Cos(Math.PI / 2 * t);

    /// <summary>
    /// Without the guard, 0 would give 2^-10, about 0.001.
    /// </summary>
    private static double InExpo(double t) => t <= 0 ? 0 : Math.Pow(2, 10 * (t - 1));

    /// <summary>
    /// Needs t up to 1; beyond that the root is NaN.
    /// </summary>
    private static double InCirc(double t) => 1 - Math.Sqrt(1 - (t * t));

    /// <summary>
    /// Negative until t reaches overshoot / (overshoot + 1), about 0.63 for 1.70158.
    /// </summary>
    private static double InBack(double t, double overshoot) => t * t * (((overshoot + 1) * t) - overshoot);

    /// <summary>
    /// A fading sine around 1; a longer period means fewer swings.
    /// </summary>
    private static double OutElastic(double t, double period) =>
        t <= 0 ? 0 : 1 + (Math.Pow(2, -10 * t) * Math.Sin((t - (period / 4)) * (2 * Math.PI) / period));

    /// <summary>
    /// Since 7.5625 is 2.75 squared, the first arc reaches 1 at 1 / 2.75, where the first hop takes
    /// over.
    /// </summary>
    private static double OutBounce(double t) => t switch
    {
        < 1 / 2.75 => 7.5625 * t * t,
        < 2 / 2.75 => Hop(t - (1.5 / 2.75), 0.75),
        < 2.5 / 2.75 => Hop(t - (2.25 / 2.75), 0.9375),
        _ => Hop(t - (2.625 / 2.75), 0.984375),
    };

    /// <summary>
    /// Here t is the distance from the hop's middle, where the value dips to floor.
    /// </summary>
    private static double Hop(double t, double floor) => (7.5625 * t * t) + floor;
}
