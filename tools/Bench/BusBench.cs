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
        new SceneObject("bus").AddComponent<MsgCenter>().AddManagers();
        // Each of another class, as in the game: calls to a single class would soon be no virtual calls any more.
        PellamBase[] listeners =
        [
            Add<Ear<bool>>(), Add<Ear<byte>>(), Add<Ear<char>>(), Add<Ear<short>>(), Add<Ear<ushort>>(),
            Add<Ear<int>>(), Add<Ear<uint>>(), Add<Ear<long>>(), Add<Ear<float>>(), Add<Ear<double>>(),
        ];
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
            var postedTime = Time(() => sender.SendMsg(new MsgInt(Id, 1)), out var all);
            if (round == 0) continue;
            (direct, posted, size) = (Math.Min(direct, directTime), Math.Min(posted, postedTime), all - own);
        }
        output.Figure("bus: ten direct calls", direct, "0.0 ns");
        output.Figure("bus: a message to ten listeners", posted, "0.0 ns");
        output.Figure("bus: the message against the calls", posted / direct, "0.00 times", atMost: 3);
        output.Figure("bus: allocated beside the message", size, "0 bytes", atMost: 0);
    }

    private static T Add<T>()
        where T : Component, new() => new SceneObject("listener").AddComponent<T>();

    private static double Time(Action post, out long bytes)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Posts; i++) post();
        var nanoseconds = watch.Elapsed.TotalNanoseconds / Posts;
        bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Posts;
        return nanoseconds;
    }

    private sealed class Ear<TKind> : HallBase
    {
        private long _sum;

        public override void ProcessEvent(MsgBase tmpMsg) => _sum += ((MsgInt)tmpMsg).value;

        protected override void OnCreated() => RegisterSelf(this, msgIds = [Id]);
    }
}
