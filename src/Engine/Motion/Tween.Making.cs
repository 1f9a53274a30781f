namespace Engine;

public abstract partial class Tween
{
    // Whole numbers are rounded in each step, and the end value is exact.
    public static ValueTween<int> Value(int from, int to, double seconds, Action<int> set) => Value(Values.Int, from, to, seconds, set);

    public static ValueTween<long> Value(long from, long to, double seconds, Action<long> set) => Value(Values.Long, from, to, seconds, set);

    public static ValueTween<float> Value(float from, float to, double seconds, Action<float> set) => Value(Values.Float, from, to, seconds, set);

    public static ValueTween<double> Value(double from, double to, double seconds, Action<double> set) => Value(Values.Double, from, to, seconds, set);

    /// <summary>
    /// Calls an action once after some seconds, by the real clock or the game's. The call is cancelled if its owner, a component or
    /// an object, is destroyed. Without an owner it survives a change of view.
    /// </summary>
    public static Sequence After(double seconds, Action action, bool realTime, object? owner, object? id = null) =>
        Wait(seconds, realTime, owner, id).OnComplete(action);

    /// <summary>
    /// Calls an action as soon as something is ready, and after the longest time in seconds if it isn't. The first look comes after a few
    /// frames, because missing textures are only noticed when they are drawn.
    /// </summary>
    public static void When(Func<bool> isReady, double longest, Action action, object? owner, object? id = null)
    {
        const double Interval = 0.05;
        var end = Time.Real + longest;
        Look();

        void Look() => After(Interval, () =>
        {
            if (isReady() || Time.Real >= end) action();
            else Look();
        }, realTime: true, owner, id);
    }

    /// <summary>Calls an action repeatedly, the first time after one interval. The times don't depend on the frame rate.</summary>
    public static Sequence Every(double seconds, Action action, bool realTime, object? owner, object? id = null) =>
        Wait(seconds, realTime, owner, id).Insert(0, action).Loops(-1).Delay(seconds);

    private static Sequence Wait(double seconds, bool realTime, object? owner, object? id)
    {
        var wait = new Sequence().Interval(seconds).Owner(owner);
        if (realTime) wait.RealTime();
        return id == null ? wait : wait.Id(id);
    }

    private static ValueTween<T> Value<T>(Values<T> values, T from, T to, double seconds, Action<T> set)
        where T : struct => new ValueTween<T>(values, null, null, set, to, seconds).From(from);
}
