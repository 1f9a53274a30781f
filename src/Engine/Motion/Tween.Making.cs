namespace Engine;

public abstract partial class Tween
{
    // Whole numbers are rounded at every step and end exactly.
    public static ValueTween<int> Value(int from, int to, double seconds, Action<int> set) => Value(Values.Int, from, to, seconds, set);

    public static ValueTween<long> Value(long from, long to, double seconds, Action<long> set) => Value(Values.Long, from, to, seconds, set);

    public static ValueTween<float> Value(float from, float to, double seconds, Action<float> set) => Value(Values.Float, from, to, seconds, set);

    public static ValueTween<double> Value(double from, double to, double seconds, Action<double> set) => Value(Values.Double, from, to, seconds, set);

    /// <summary>
    /// Calls once, after some seconds of real or of game time. The call dies with its owner, a component or an
    /// object; one without an owner outlives every view.
    /// </summary>
    public static Sequence After(double seconds, Action action, bool realTime, object? owner, object? id = null) =>
        Wait(seconds, realTime, owner, id).OnComplete(action);

    /// <summary>Calls again and again, first after one interval; the schedule does not drift with the frames.</summary>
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
