using static Protocol.CMD_Login;

namespace Server.Tests;

/// <summary>A fresh server that moves on while a client waits, and a way in.</summary>
public abstract class ServerTest : IDisposable
{
    protected const string Password = "0123456789abcdef0123456789abcdef";

    protected PracticeServer Server { get; set; } = Start();

    protected static PracticeServer Start(ServerOptions? options = null) =>
        PracticeServer.Start((options ?? new()) with
        {
            LoginPort = 0, ChatPort = 0, HttpPort = 0, Clock = new SteppedClock(new DateTime(2026, 6, 1, 10, 0, 0)), Seed = 1,
        });

    protected TestClient Connect(int? port = null) => new(Server, port ?? Server.LoginPort);

    protected CMD_MB_LogonSuccess Register(TestClient client, string account) =>
        client.Ask<CMD_MB_LogonSuccess>(192, 3, new CMD_MB_RegisterAccounts { szAccounts = account, szNickName = account, szLogonPass = Password }, 100);

    protected static CMD_MB_LogonAccounts Logon(string account, string password) => new() { szAccounts = account, szPassword = password };

    public virtual void Dispose()
    {
        Server.Dispose();
        GC.SuppressFinalize(this);
    }
}
