using System.Collections.Concurrent;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_Login;

namespace Server.Tests;

/// <summary>Starts a stepped server for each test, and registers players. An exception inside the server fails the test.</summary>
public abstract class ServerTest : IDisposable
{
    protected const string Password = "0123456789abcdef0123456789abcdef";

    private readonly ConcurrentQueue<string> _failures = [];

    protected ServerTest() => Server = Start();

    protected PracticeServer Server { get; set; }

    protected PracticeServer Start(ServerOptions? options = null) =>
        PracticeServer.Start((options ?? new()) with
        {
            LoginPort = 0, ChatPort = 0, HttpPort = 0, Clock = new SteppedClock(new DateTime(2026, 6, 1, 10, 0, 0)), Seed = 1,
            Failed = (error, doing) => _failures.Enqueue($"{doing}: {error}"),
        });

    protected TestClient Connect(int? port = null) => new(Server, port ?? Server.LoginPort);

    /// <summary>Opens the chat connection of a player who is logged on.</summary>
    /// <param name="password">What the logon has returned.</param>
    protected TestClient ConnectToChat(uint user, string password)
    {
        var chat = Connect(Server.ChatPort);
        chat.Ask<CMD_GC_LogonEcho>(1, 101, new CMD_GC_MB_LogonByUserID { dwUserID = user, szPassword = password }, 200);
        return chat;
    }

    protected CMD_MB_LogonSuccess Register(TestClient client, string account) =>
        client.Ask<CMD_MB_LogonSuccess>(192, 3, new CMD_MB_RegisterAccounts { szAccounts = account, szNickName = account, szLogonPass = Password }, 100);

    protected static CMD_MB_LogonAccounts Logon(string account, string password) => new() { szAccounts = account, szPassword = password };

    public virtual void Dispose()
    {
        Server.Dispose();
        Assert.Empty(_failures);
        GC.SuppressFinalize(this);
    }
}
