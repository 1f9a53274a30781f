using System.Diagnostics;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Engine;

namespace ClientTests.Net;

/// <summary>A client that is nothing but its connections.</summary>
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

    /// <param name="seconds">Of game time, for each frame.</param>
    protected static void Frames(int count, double seconds = 0.016)
    {
        for (; count > 0; count--)
        {
            Scene.Frame(seconds);
            Thread.Sleep(2);
        }
    }

    /// <summary>Plays frames until something has happened, or has had every chance to.</summary>
    protected static void Until(Func<bool> done, double seconds = 0.016)
    {
        var time = Stopwatch.StartNew();
        while (!done() && time.Elapsed.TotalSeconds < 30) Frames(1, seconds);
    }

    /// <summary>The same while the game's clock stands still: however busy the machine is, nothing gets late.</summary>
    protected static void Await(Func<bool> done) => Until(done, 0);
}
