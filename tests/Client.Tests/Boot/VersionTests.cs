/*
 * Checks the questions that the client asks the login server at its start, and what it logs when
 * nobody answers. The constructor builds the few components that VersionService needs, without a
 * whole game, and collects the log in _log. The tests run scene frames until an answer or a
 * message is there.
 */
using Client.Boot;
using Client.Framework;
using Client.Login;
using Client.Net;
using Client.Ui;
using ClientTests.Net;
using Engine;

namespace ClientTests.Boot;

public sealed class VersionTests : IDisposable
{
    private readonly BundleFolder _folder = new();
    private readonly int _port = AppConst.LoginPort;
    private readonly List<string> _log = [];

    public VersionTests()
    {
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        boot.AddComponent<NetManager>();
        boot.AddComponent<GlobalTip>();
        AppConst.LoginNetMsg = boot.AddComponent<LoginSvrNetMsg>();
        Log.Written += Hear;
    }

    /// <summary>
    /// Stops listening first, then undoes the static port and version list, which would reach other
    /// tests.
    /// </summary>
    public void Dispose()
    {
        Log.Written -= Hear;
        AppConst.LoginPort = _port;
        AppConst.versionDic.Clear();
        _folder.Dispose();
    }

    private void Hear(LogKind kind, string text, string stack)
    {
        // The lock allows lines to come from another thread while the test counts.
        lock (_log) _log.Add(text);
    }

    private int Count(string part)
    {
        lock (_log) return _log.Count(l => l.Contains(part));
    }

    [Fact]
    public void TheServerTellsVersionsAndBundles()
    {
        using var server = Server.PracticeServer.Start(new() { LoginPort = 0, ChatPort = 0, HttpPort = 0 });
        AppConst.LoginPort = server.LoginPort;
        var service = new SceneObject("start").AddComponent<VersionService>();
        service.SendABRequest();
        // The answer comes over the network, so frames must run until abDic is filled. The
        // versions are asked for only after that.
        BundleFolder.PlayUntil(() => service.abDic != null);
        service.SendVerRequest("test");
        BundleFolder.PlayUntil(() => AppConst.versionDic.ContainsKey("android_appversion"));
        Assert.Equal(AppConst.VERSION, AppConst.versionDic["android_appversion"]);
    }

    [Fact]
    public void FiveFailedConnectionsAreTold()
    {
        AppConst.LoginPort = Peer.NobodysPort;
        new SceneObject("start").AddComponent<VersionService>().SendABRequest();
        // Each turn moves the game on by 0.1 seconds but sleeps about a millisecond, so its
        // waiting times pass quickly. The real limit is 40 seconds.
        for (var end = DateTime.UtcNow.AddSeconds(40); Count("与服务器连接失败") == 0 && DateTime.UtcNow < end; Thread.Sleep(1)) Scene.Frame(0.1);
        Assert.Equal(1, Count("与服务器连接失败"));
        // Five attempts are logged, but the failure is told once, and not once per attempt.
        Assert.Equal(5, Count("connect to server"));
    }
}
