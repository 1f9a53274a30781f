/*
 * Checks how HttpWeb and the helpers built on it fetch texts, files and pictures, against a local
 * practice server or a Peer whose replies each test writes byte by byte. A test starts a request
 * whose callbacks store into _answer, then calls Answer, which plays frames until something is
 * stored. Where a Peer is used, the test itself must accept the connection and send the response
 * before it waits for the answer. HttpWeb.Patience, the default proxy and the AppConst addresses
 * are static and outlive a single test.
 */
using System.Text;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Engine;
using Server;

namespace ClientTests.Net;

public sealed class HttpWebTests : NetTests
{
    private readonly PracticeServer _server = PracticeServer.Start(new ServerOptions { LoginPort = 0, ChatPort = 0, HttpPort = 0 });
    /// <summary>
    /// Null means that no callback has run yet, so a test that waits twice has to set it back to
    /// null in between.
    /// </summary>
    private string? _answer;

    public override void Dispose()
    {
        // Some tests shorten this static limit to 0.3 seconds, which would otherwise carry over to
        // the tests that run after them.
        HttpWeb.Patience = TimeSpan.FromSeconds(10);
        // The base class cancels pending requests, so this comes before the server they may still
        // be talking to is stopped.
        base.Dispose();
        _server.Dispose();
    }

    private string Answer()
    {
        // Frames must be played here because callbacks arrive on the main thread, which is this
        // one. If _answer is already set, no frame is played.
        Until(() => _answer != null);
        return _answer!;
    }

    [Fact]
    public void AnswersComeOnTheMainThread()
    {
        var main = Environment.CurrentManagedThreadId;
        // The callback puts its own thread number before the text, so on thread 12 the answer has
        // to begin with "12 {".
        HttpWeb.DownloadText(_server.ConfigAddress, text => _answer = $"{Environment.CurrentManagedThreadId} {text}");
        Assert.StartsWith($"{main} {{", Answer());
    }

    [Fact]
    public void AFailureIsToldWithoutTheSecretsInTheAddress()
    {
        var log = "";
        Engine.Log.Written += Listen;
        HttpWeb.DownloadText($"http://127.0.0.1:{_server.HttpPort}/nowhere?token=hidden", _ => _answer = "success", error => _answer = error);
        Assert.Equal("服务器出错（404），请稍后重试", Answer());
        Engine.Log.Written -= Listen;
        Assert.Contains("/nowhere", log);
        Assert.DoesNotContain("hidden", log);

        void Listen(Engine.LogKind kind, string text, string stack) => log += text;
    }

    /// <summary>The server may close the old connection just when an order is on its way. Some orders are sent as an address, without a form.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachRequestGetsANewConnection(bool isForm)
    {
        using var server = new Peer();
        for (var i = 0; i < 2; i++)
        {
            // Without this, the second round would find "paid" from the first and pass without
            // waiting for its own response.
            _answer = null;
            var address = $"http://127.0.0.1:{server.Port}/order";
            if (isForm) HttpWeb.PostText(address, "price=6", text => _answer = text, error => _answer = error);
            else HttpWeb.DownloadText(address, text => _answer = text, error => _answer = error);
            // The response below has a length and doesn't ask to close, so HTTP/1.1 would allow
            // the connection to be reused. In that case no second caller would appear and this
            // wait would fail.
            Until(() => server.HasCaller);
            Assert.True(server.HasCaller, $"form {i + 1} came over an old connection");
            server.Accept();
            Until(() => server.HasData);
            server.Send("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\npaid"u8.ToArray());
            Assert.Equal("paid", Answer());
        }
    }

    /// <summary>The practice server must be reached although the system names a proxy, here one that doesn't run.</summary>
    [Fact]
    public void RequestsToThisMachineUseNoProxy()
    {
        var (before, log) = (HttpClient.DefaultProxy, "");
        Engine.Log.Written += Listen;
        HttpClient.DefaultProxy = new System.Net.WebProxy($"http://127.0.0.1:{Peer.NobodysPort}");
        try
        {
            HttpWeb.DownloadText(_server.ConfigAddress, text => _answer = text, error => _answer = error);
            Assert.StartsWith("{", Answer());
            _answer = null;
            HttpWeb.DownloadText("http://fishing.invalid/", text => _answer = text, error => _answer = error);
            Assert.Equal("连接失败，请检查网络后重试", Answer());
            Assert.Contains("127.0.0.1", log);
        }
        finally
        {
            HttpClient.DefaultProxy = before;
            Engine.Log.Written -= Listen;
        }

        void Listen(Engine.LogKind kind, string text, string stack) => log += text;
    }

    /// <summary>
    /// The same two characters take four bytes in the GB encodings and six in UTF-8. The last two
    /// rows show that a quoted charset is understood and that an unknown one is read as UTF-8.
    /// </summary>
    [Theory]
    [InlineData("gb2312", "C4E3BAC3")]
    [InlineData("GBK", "C4E3BAC3")]
    [InlineData("\"utf8\"", "E4BDA0E5A5BD")]
    [InlineData("nonsense", "E4BDA0E5A5BD")]
    public void AServiceMayAnswerInAnotherEncoding(string name, string text)
    {
        using var service = new Peer();
        HttpWeb.DownloadText($"http://127.0.0.1:{service.Port}/", answer => _answer = answer, error => _answer = error);
        service.Accept();
        var bytes = Convert.FromHexString(text);
        service.Send([.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Type: text/plain; charset={name}\r\nContent-Length: {bytes.Length}\r\n\r\n"), .. bytes]);
        Assert.Equal("你好", Answer());
    }

    [Fact]
    public void AFileIsThereWhenItIsComplete()
    {
        var path = Path.Combine(Engine.Host.Current.DataFolder, "config.json");
        // The file is read inside the callback, so it must be completely written and closed by the
        // time success is reported.
        HttpWeb.DownloadFile(_server.ConfigAddress, path, () => _answer = File.ReadAllText(path));
        Assert.StartsWith("{", Answer());
    }

    [Fact]
    public void AFileThatIsLongerThanAnnouncedIsRejected()
    {
        var path = Path.Combine(Engine.Host.Current.DataFolder, "endless");
        // The configuration is longer than the 10 bytes announced, so the download must fail and
        // leave nothing at the path.
        HttpWeb.DownloadFile(_server.ConfigAddress, path, () => _answer = "success", _ => _answer = "rejected", length: 10);
        Assert.Equal("rejected", Answer());
        Assert.False(File.Exists(path));
    }

    [Fact]
    public void AFileThatStopsComingIsGivenUp()
    {
        using var stalling = new Peer();
        HttpWeb.Patience = TimeSpan.FromSeconds(0.3);
        HttpWeb.DownloadFile($"http://127.0.0.1:{stalling.Port}/", Path.Combine(Engine.Host.Current.DataFolder, "part"), () => _answer = "success",
            _ => _answer = "given up");
        stalling.Accept();
        // Only 3 of the 100 announced bytes come, so the time limit must also cover the body, not
        // just the wait for headers.
        stalling.Send("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nabc"u8.ToArray());
        Assert.Equal("given up", Answer());
    }

    [Fact]
    public void ATextThatDoesNotBeginToComeIsGivenUp()
    {
        using var silent = new Peer();
        HttpWeb.Patience = TimeSpan.FromSeconds(0.3);
        HttpWeb.DownloadText($"http://127.0.0.1:{silent.Port}/", _ => _answer = "success", error => _answer = error);
        Assert.Equal("连接超时", Answer());
    }

    [Fact]
    public void ASilentServiceKeepsOnlyTheFirstLogonWaiting()
    {
        using var silent = new Peer();
        (AppConst.ATAuthUrl, AppConst.AddressIp) = ($"http://127.0.0.1:{silent.Port}", "");
        Util.GetExternalIP(ip => _answer += $"first {ip} ");
        // Game time decides here: after 2.9 seconds nothing is told, and at 3.1 the first caller
        // gets 127.0.0.1. The second call is then answered at once, without another frame.
        Scene.Frame(2.9);
        Assert.Null(_answer);
        Scene.Frame(0.2);
        Util.GetExternalIP(ip => _answer += $"second {ip}");
        Assert.Equal("first 127.0.0.1 second 127.0.0.1", _answer);

        // The request outlives the wait of its caller, and its late answer still replaces the
        // address for later calls.
        silent.Accept();
        silent.Send("HTTP/1.1 200 OK\r\nContent-Length: 7\r\n\r\n9.8.7.6"u8.ToArray());
        Until(() => AppConst.AddressIp == "9.8.7.6");
        Util.GetExternalIP(ip => _answer = ip);
        Assert.Equal("9.8.7.6", _answer);
    }

    /// <summary>The player may have changed the network, or the service may have failed at the first logon.</summary>
    [Fact]
    public void APublicAddressThatHasChangedIsKnownAtTheSecondLogonAfterIt()
    {
        var address = "1.1.1.1";
        // The lambda captures the variable, not its value, so the assignment further down changes
        // what the service answers.
        using var web = new WebStub((_, _) => Encoding.ASCII.GetBytes(address));
        (AppConst.ATAuthUrl, AppConst.AddressIp) = (web.Address, "127.0.0.1");
        Util.GetExternalIP(ip => _answer = ip);
        Assert.Equal("127.0.0.1", _answer);
        Until(() => AppConst.AddressIp == address);
        address = "2.2.2.2";
        // Each call tells the address already known and asks for a new one in the background, so a
        // change shows one call later.
        Util.GetExternalIP(ip => _answer = ip);
        Assert.Equal("1.1.1.1", _answer);
        Until(() => AppConst.AddressIp == address);
    }

    [Fact]
    public void AnInvalidAddressCountsAsAMissingPicture()
    {
        // The bracket is never closed, so no URI can be made of this. The failure must reach the
        // error callback instead of being thrown at the caller.
        HttpWeb.DownloadTexture("http://[", _ => _answer = "success", _ => _answer = "none");
        Assert.Equal("none", Answer());
    }

    [Fact]
    public void ABlockingPostAnswersOrGivesUp()
    {
        Assert.NotEmpty(Functions.HttpPost($"http://127.0.0.1:{_server.HttpPort}/realname", "name=x"));
        using var silent = new Peer();
        HttpWeb.Patience = TimeSpan.FromSeconds(0.3);
        // A blocking post has no error callback, so running out of time shows as an empty string.
        Assert.Equal("", Functions.HttpPost($"http://127.0.0.1:{silent.Port}/", "name=x"));
    }

    /// <summary>
    /// The first number is the result, the second must be a number but isn't kept, and everything
    /// after the second comma is the message, further commas included. Anything else gives null.
    /// </summary>
    [Theory]
    [InlineData("1,0,order,5", 1, "order,5")]
    [InlineData("0,7,", 0, "")]
    [InlineData("<html>", null, null)]
    [InlineData("1,x,y", null, null)]
    public void ThePaymentServicesAnswerIsRead(string answer, int? result, string? msg)
    {
        var read = HttpResult.Parse(answer);
        Assert.Equal((result, msg), (read?.result, read?.msg));
    }
}
