/*
 * Drives the server through its text console and checks what connected clients then receive.
 * Server.Execute runs one line and returns its answer as text, so a wrong line can be checked
 * without a client. The fault tests run a command first and connect afterwards, then read either
 * whole packets with Expect, Ask and Next, or raw bytes with ReceiveSome.
 */
using Protocol;
using static Protocol.CMD_CM_SYSTEM;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_Login;

namespace Server.Tests;

public class ConsoleTests : ServerTest
{
    [Fact]
    public void MessagesAndGoodsFromTheConsoleReachTheChat()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        using var chat = ConnectToChat(player.dwUserID, player.szDynamicPasswd);

        Server.Execute("say 欢迎 大家");
        Assert.Equal("欢迎 大家", chat.Expect<CMD_CM_SystemMessage>(3, 401).szString);
        Server.Execute("echo 4");
        Assert.Equal(4, chat.Expect<tagMessageEcho>(3, 501).cbMessageType);
        Server.Execute("give xiaohai 4 2");
        var goods = chat.Expect<CMD_GC_UserDomePayResult>(3, 510).GoodsInfo[0];
        Assert.Equal((4, 2), ((int)goods.dwPropertyID, (int)goods.lPropertyCount));
        // The line shows the ways to fill a packet: a plain field, one element by its index,
        // quotes around text with spaces, and a comma list for an array. The list 1,2,3,4 starts
        // at index 0, which is why cbLuckyBagType[3] must be 4.
        Server.Execute("send CMD_GC_UserDomePayResult nGiftID=7 nItemCount=2 GoodsInfo[1].lPropertyCount=3 szLuckBagTime[0]=\"in 3 days\" cbLuckyBagType=1,2,3,4");
        var made = chat.Expect<CMD_GC_UserDomePayResult>(3, 510);
        Assert.Equal((7, 3, "in 3 days", 4), (made.nGiftID, (int)made.GoodsInfo[1].lPropertyCount, made.szLuckBagTime[0], (int)made.cbLuckyBagType[3]));
        Assert.Equal("CMD_CM_SystemMessage has no wKind", Server.Execute("send CMD_CM_SystemMessage wKind=1"));
        Server.Execute("kick xiaohai");
        // A null packet means that the connection has ended.
        Assert.Null(chat.Next());
    }

    [Theory]
    [InlineData("dance", "no command \"dance\"")]
    [InlineData("vip", "vip USER LEVEL")]
    [InlineData("late soon", "late SECONDS")]
    [InlineData("give xiaohai much gold", "more goods and counts may follow")]
    [InlineData("room 12345 full", "no room of level 12345")]
    [InlineData("update nowhere lua", "no folder \"nowhere\"")]
    [InlineData("update . lua", "has no lua")]
    public void AWrongLineIsToldWhatIsWrongWithIt(string line, string answer)
    {
        Assert.Contains(answer, Server.Execute(line));
        // Contains would also pass if the whole help text came back and held the expected words,
        // so the answer must differ from it.
        Assert.NotEqual(PracticeServer.Help, Server.Execute(line));
    }

    [Fact]
    public void ConnectionsAreAcceptedAgainAfterNormal()
    {
        Server.Execute("refuse");
        Assert.Throws<IOException>(() => Connect());
        Server.Execute("normal");
        using var client = Connect();
        client.Ask<CMD_MB_PlatFormGameConfig>(192, 6, null, 103);
    }

    [Theory]
    [InlineData("trickle")]
    [InlineData("burst")]
    [InlineData("normal")]
    public void PacketsArriveWholeFromSmallPiecesAndFromBursts(string fault)
    {
        Server.Execute(fault);
        using var client = Connect();
        // Both requests go out before either answer is read, so that two answers can be under way
        // together.
        client.Send(192, 6);
        client.Send(192, 7);
        client.Expect<CMD_MB_PlatFormGameConfig>(192, 103);
        client.Expect<CMD_MB_PlatFormGameResConfig>(192, 104);
    }

    [Fact]
    public void EachFaultDamagesWhatItsNameSays()
    {
        Server.Execute("bad-check");
        using (var client = Connect())
        {
            client.Send(192, 6);
            Assert.Throws<InvalidDataException>(() => client.Next());
        }
        Server.Execute("bad-size 9");
        using (var client = Connect())
        {
            client.Send(192, 6);
            var head = new byte[10];
            // The header is read raw to see the size it claims, which is the 9 given to the
            // command.
            client.ReceiveSome(head);
            Assert.Equal(9u, TCP_Head.SizeIn(head));
        }
        Server.Execute("half");
        using (var client = Connect())
        {
            client.Send(192, 6);
            var bytes = new byte[100];
            // The tuple is evaluated from left to right: the first read gets 15 bytes, the second
            // gets 0, which marks the end of the stream.
            Assert.Equal((15, 0), (client.ReceiveSome(bytes), client.ReceiveSome(bytes)));
        }
        Server.Execute("close-after-reply");
        using (var client = Connect())
        {
            client.Ask<CMD_MB_PlatFormGameConfig>(192, 6, null, 103);
            Assert.Null(client.Next());
        }
    }
}
