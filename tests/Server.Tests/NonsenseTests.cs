/*
 * Sends random bytes under many command numbers to the login, chat and room ports, then puts one
 * ordinary question on a new connection, which shows that the server still answers.
 */
using Protocol;
using static Protocol.CMD_Login;

namespace Server.Tests;

public class NonsenseTests : ServerTest
{
    [Fact]
    public void NoRequestHoweverWrongFailsInsideTheServer()
    {
        uint user;
        using (var client = Connect()) user = Register(client, "xiaohai").dwUserID;

        // The fixed seed gives the same lengths and bytes in every run, so a failure can be
        // repeated.
        var random = new Random(5);
        (int Main, int[] Subs, int Port)[] requests =
        [
            (192, [2, 3, 4, 5, 6, 7], Server.LoginPort),
            (151, [303], Server.LoginPort),
            (201, [.. Enumerable.Range(100, 410)], Server.LoginPort),
            (1, [101], Server.ChatPort),
            (3, [122], Server.ChatPort),
            (133, [2], Server.Rooms[0].Port),
            (164, [3, 4, 10], Server.Rooms[0].Port),
            (135, [1], Server.Rooms[0].Port),
        ];
        foreach (var (main, subs, port) in requests)
        {
            foreach (var sub in subs)
            {
                using var client = Connect(port);
                for (var i = 0; i < 5; i++)
                {
                    // Lengths run from 0 to 399, so empty requests and ones too short for any user
                    // data occur as well.
                    var payload = new byte[random.Next(400)];
                    random.NextBytes(payload);
                    // With the right user and password, the server also reads the rest of the request.
                    if (payload.Length > 70) new Somebody { dwUserID = user, szPassword = Password }.ToBytes().CopyTo(payload, 0);
                    client.SendRaw(TCP_Head.Packet(main, sub, payload));
                }
            }
        }

        using var last = Connect();
        last.Ask<CMD_MB_PlatFormGameConfig>(192, 6, null, 103);
    }

    private sealed class Somebody : Protocol.Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            // These two fields open the payload in this order. CopyTo throws if the target is
            // shorter than the record, so short payloads stay wholly random.
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }
}
