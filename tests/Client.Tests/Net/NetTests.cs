using System.Diagnostics;
using Client.Framework;
using Client.Net;
using Engine;

namespace ClientTests.Net;

/// <summary>A client that is nothing but its connections.</summary>
public abstract class NetTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("net").FullName;

    protected NetTests()
    {
        Scene.Reset();
        Log.ToConsole = false;
        Host.Current = new Host { DataFolder = _folder };
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        Net = boot.AddComponent<NetManager>();
    }

    protected NetManager Net { get; }

    public virtual void Dispose()
    {
        Scene.Reset();
        Host.Current = new Host();
        Directory.Delete(_folder, true);
    }

    protected static void Frames(int count)
    {
        for (; count > 0; count--)
        {
            Scene.Frame(0.016);
            Thread.Sleep(2);
        }
    }

    /// <summary>Plays frames until something has happened, or has had every chance to.</summary>
    protected static void Until(Func<bool> done)
    {
        var time = Stopwatch.StartNew();
        while (!done() && time.Elapsed.TotalSeconds < 5) Frames(1);
    }
}
