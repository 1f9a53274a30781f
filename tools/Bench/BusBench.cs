/*
 * Measures what the message bus costs beyond plain virtual calls. Run sets up the bus, creates ten
 * listeners that register for the same id, and then times both ways in alternation within each
 * round, so that both meet similar conditions. Time yields nanoseconds and bytes per call, from
 * which the ratio and the additional allocation are reported with their limits.
 */
using System.Diagnostics;
using Client.Framework;
using Engine;

namespace Bench;

/// <summary>Compares a message to ten listeners on the bus with ten direct calls.</summary>
public static class BusBench
{
    private const int Posts = 2_000_000;
    private const ushort Id = 26000;

    public static void Run(TextWriter output)
    {
        // The managers come before the listeners, because these register themselves in OnCreated.
        new SceneObject("bus").AddComponent<MsgCenter>().AddManagers();
        // The listeners have different classes, as in the game. Virtual calls to a single class would be optimised.
        PellamBase[] listeners =
        [
            Add<Listener<bool>>(), Add<Listener<byte>>(), Add<Listener<char>>(), Add<Listener<short>>(), Add<Listener<ushort>>(),
            Add<Listener<int>>(), Add<Listener<uint>>(), Add<Listener<long>>(), Add<Listener<float>>(), Add<Listener<double>>(),
        ];
        // The sender is itself one of the ten listeners.
        var sender = (HallBase)listeners[0];

        // The first round warms up; the best of the others counts.
        var (direct, posted, size) = (double.MaxValue, double.MaxValue, 0L);
        for (var round = 0; round < 6; round++)
        {
            var directTime = Time(() =>
            {
                var message = new MsgInt(Id, 1);
                foreach (var listener in listeners) listener.ProcessEvent(message);
            }, out var own);
            // Both ways create one message per call, so the difference between their bytes leaves
            // only what the bus itself allocates. The size reported is that of the last round, not
            // the smallest.
            var postedTime = Time(() => sender.SendMsg(new MsgInt(Id, 1)), out var all);
            if (round == 0) continue;
            (direct, posted, size) = (Math.Min(direct, directTime), Math.Min(posted, postedTime), all - own);
        }
        output.Figure("bus: ten direct calls", direct, "0.0 ns");
        output.Figure("bus: a message to ten listeners", posted, "0.0 ns");
        output.Figure("bus: message compared with the calls", posted / direct, "0.00 times", atMost: 3);
        output.Figure("bus: allocated in addition to the message", size, "0 bytes", atMost: 0);
    }

    private static T Add<T>()
        where T : Component, new() => new SceneObject("listener").AddComponent<T>();

    /// <summary>
    /// The bytes are divided as integers, so a one-off allocation disappears: anything below
    /// 2,000,000 bytes in a whole round counts as 0 per call. The cost of calling the delegate is
    /// part of both times.
    /// </summary>
    private static double Time(Action post, out long bytes)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Posts; i++) post();
        var nanoseconds = watch.Elapsed.TotalNanoseconds / Posts;
        bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Posts;
        return nanoseconds;
    }

    /// <summary>
    /// The type parameter isn't used inside; it only makes each listener a class of its own.
    /// </summary>
    private sealed class Listener<TKind> : HallBase
    {
        private long _sum;

        public override void ProcessEvent(MsgBase tmpMsg) => _sum += ((MsgInt)tmpMsg).value;

        protected override void OnCreated() => RegisterSelf(this, msgIds = [Id]);
    }
}
