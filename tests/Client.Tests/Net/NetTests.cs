using System.Diagnostics;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Engine;

namespace ClientTests.Net;

/// <summary>Base class for tests of a client that has connections but no views.</summary>
public abstract class NetTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("net").FullName;
    private readonly Machine _machine;

    protected NetTests()
    {
        Scene.Reset();
        Log.ToConsole = false;
        Host.Current = _machine = new Machine { DataFolder = _folder };
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        Net = boot.AddComponent<NetManager>();
    }

    protected NetManager Net { get; }

    protected void Unplug() => _machine.Net = Reachability.None;

    public virtual void Dispose()
    {
        HttpWeb.Http.CancelPendingRequests();
        Scene.Reset();
        HallDataMgr.Instance.Clear();
        Host.Current = new Host();
        Directory.Delete(_folder, true);
    }

    private sealed class Machine : Host
    {
        public Reachability Net { get; set; } = Reachability.Lan;

        public override Reachability Reachability => Net;
    }

    /// <param name="seconds">Game time of each frame.</param>
    protected static void Frames(int count, double seconds = 0.016)
    {
        for (; count > 0; count--)
        {
            Scene.Frame(seconds);
            Thread.Sleep(2);
        }
    }

    /// <summary>Plays frames until a condition holds, and fails after 30 seconds.</summary>
    protected static void Until(Func<bool> done, double seconds = 0.016)
    {
        var time = Stopwatch.StartNew();
        for (; !done(); Frames(1, seconds)) Assert.True(time.Elapsed.TotalSeconds < 30, "What the test waits for did not happen within 30 seconds.");
    }

    /// <summary>Waits for a condition while game time stands still, so that no request times out on a busy machine.</summary>
    protected static void Await(Func<bool> done) => Until(done, 0);
}
