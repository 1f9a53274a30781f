using System.Diagnostics;
using Client.Framework;
using Engine;

namespace Bench;

/// <summary>A message to ten listeners: posted on the bus, and handed to each of them directly.</summary>
public static class BusBench
{
    private const int Posts = 2_000_000;
    private const ushort Id = 26000;

    public static void Run(TextWriter output)
    {
        new SceneObject("bus").AddComponent<HallManagerMsg>();
        var listeners = new PellamBase[10];
        for (var i = 0; i < listeners.Length; i++) listeners[i] = new SceneObject("listener").AddComponent<Ear>();
        var sender = (Ear)listeners[0];

        // The first round warms up; the best of the others counts.
        var (direct, posted, size) = (double.MaxValue, double.MaxValue, 0L);
        for (var round = 0; round < 6; round++)
        {
            var directTime = Time(() =>
            {
                var message = new MsgInt(Id, 1);
                foreach (var listener in listeners) listener.ProcessEvent(message);
            }, out var own);
            var postedTime = Time(() => sender.SendMsg(new MsgInt(Id, 1)), out var all);
            if (round == 0) continue;
            (direct, posted, size) = (Math.Min(direct, directTime), Math.Min(posted, postedTime), all - own);
        }
        output.Figure("bus: ten direct calls", $"{direct:0.0} ns");
        output.Figure("bus: a message to ten listeners", $"{posted:0.0} ns");
        output.Figure("bus: the message against the calls", $"{posted / direct:0.00} times", "at most 3");
        output.Figure("bus: allocated beside the message", $"{size} bytes", "0");
    }

    private static double Time(Action post, out long bytes)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Posts; i++) post();
        var nanoseconds = watch.Elapsed.TotalNanoseconds / Posts;
        bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Posts;
        return nanoseconds;
    }

    private sealed class Ear : HallBase
    {
        private long _sum;

        public override void ProcessEvent(MsgBase tmpMsg) => _sum += ((MsgInt)tmpMsg).value;

        protected override void OnCreated() => RegisterSelf(this, msgIds = [Id]);
    }
}
