/*
 * Starts a practice server with its database in a temporary folder, fills its first room with
 * players who each shoot from a thread of their own, and then times registrations over a separate
 * connection. Run registers the players first, starts their threads and waits until the room
 * counts them all before it measures. The shared flag over ends the shooting. The threads are
 * joined before the server is disposed, and the folder is deleted only after that.
 */
using System.Diagnostics;
using Server;
using Server.Tests;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_Login;

namespace Bench;

/// <summary>Measures how long a request to the practice server takes while its tables are full of shooting players.</summary>
internal static class ServerBench
{
    private const int Shooters = 80, Questions = 60;
    private const string Password = "0123456789abcdef0123456789abcdef";

    /// <summary>
    /// With one shot in 0.2 s from each player, the 80 players send up to 400 shots a second.
    /// </summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.2);

    public static void Run(TextWriter output)
    {
        var folder = Directory.CreateTempSubdirectory("server").FullName;
        using (var server = PracticeServer.Start(new ServerOptions
        {
            LoginPort = 0, ChatPort = 0, HttpPort = 0, Database = Path.Combine(folder, "practice.db"),
        }))
        {
            var over = false;
            using var newcomer = new TestClient(server, server.LoginPort);
            // ToArray runs the registrations here, one after another, so that the players'
            // accounts exist before the first thread starts.
            var shooters = Enumerable.Range(0, Shooters).Select(i => Register(newcomer, $"shooter{i}"))
                .Select(player => new Thread(() => Shoot(server, player, () => over))).ToArray();
            foreach (var shooter in shooters) shooter.Start();
            while (server.Rooms[0].Players < Shooters) Thread.Sleep(10);

            var waits = new List<double>();
            for (var i = 0; i < Questions; i++)
            {
                var watch = Stopwatch.StartNew();
                Register(newcomer, $"new{i}");
                waits.Add(watch.Elapsed.TotalMilliseconds);
                // The pauses spread the 60 questions over at least 3 s, so that they don't all
                // fall into one moment of the shooting.
                Thread.Sleep(50);
            }
            over = true;
            foreach (var shooter in shooters) shooter.Join();
            output.Figure($"server: wait for an answer with {Shooters} shooting players", waits.Average(), "0.0 ms", atMost: 20);
        }
        Directory.Delete(folder, recursive: true);
    }

    private static CMD_MB_LogonSuccess Register(TestClient client, string account) =>
        client.Ask<CMD_MB_LogonSuccess>(192, 3, new CMD_MB_RegisterAccounts { szAccounts = account, szNickName = account, szLogonPass = Password }, 100);

    private static void Shoot(PracticeServer server, CMD_MB_LogonSuccess player, Func<bool> isOver)
    {
        using var room = new TestClient(server, server.Rooms[0].Port);
        room.Send(133, 2, new CMD_GR_LogonMobile { dwUserID = player.dwUserID, szDynamicPassword = player.szDynamicPasswd, wGameID = Room.Fish });
        room.Expect<CMD_GF_GameOption>(133, 102);
        room.Ask<CMD_GR_UserStatus>(164, 3, new CMD_GR_UserSitDown { wTableID = 0xFFFF, wChairID = 0xFFFF }, 102);
        room.Send(135, 1, new CMD_GF_GameOption());
        // Reads and drops what the server sends, so that its messages don't pile up while the
        // other thread shoots. It ends when Next returns null.
        var listener = new Thread(() => { while (room.Next() != null) { } });
        listener.Start();
        for (var shot = 1; !isOver(); shot++)
        {
            room.Send(232, 2, new CMD_C_UserFire { angle = 90, bullet_mulriple = 10, wBulletCount = 1, BulletId = [shot, 0, 0, 0, 0, 0, 0] });
            Thread.Sleep(Pause);
        }
        // The end of sending comes before the join, and the join before room is disposed, because
        // the listener reads from room until Next returns null.
        room.EndSending();
        listener.Join();
    }
}
