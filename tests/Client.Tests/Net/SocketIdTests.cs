/*
 * Tests the connections that NetManager keeps by number: what the owner of an id is told, in which
 * order, and what it no longer hears after closing, reconnecting or being erased. The constructor
 * adds an event listener and a packet handler for one id, and both write to the same list,
 * statuses and sub commands mixed. Open connects to the Peer and clears the list. Told then plays
 * frames and returns the list, whereas Ends waits without frames, so that events pile up in the
 * queue and a test can act before they are handled.
 */
using System.Net;
using System.Net.Sockets;
using Client.Net;
using Protocol;
using static Client.Net.NetManager.Status;

namespace ClientTests.Net;

public sealed class SocketIdTests : NetTests
{
    private const int Id = 45;

    private readonly Peer _peer = new();
    private readonly List<object> _told = [];

    public SocketIdTests()
    {
        Net.AddEvent(Id, (_, status) => _told.Add(status));
        Net.RegisterHandler(Id, 201, Hear);
    }

    public override void Dispose()
    {
        // Patience is static, and one test shortens it, so the next test must find four seconds
        // again.
        NetSocket.Patience = TimeSpan.FromSeconds(4);
        base.Dispose();
        _peer.Dispose();
    }

    private void Hear(Packet packet) => _told.Add((int)packet.SubCmd);

    /// <summary>Plays frames until the connection's owner has heard this many events, and a few more to notice surplus ones.</summary>
    private List<object> Told(int count)
    {
        Until(() => _told.Count >= count);
        // Without these frames a second, unwanted report would go unseen. Told(0) uses them alone,
        // to show that nothing more comes.
        Frames(5);
        return _told;
    }

    private void Open()
    {
        Net.Connect(Id, "127.0.0.1", _peer.Port);
        _peer.Accept();
        Assert.Equal([Connected], Told(1));
        // Tests that start with Open expect just what follows the connection.
        _told.Clear();
    }

    /// <summary>Waits for the end of a connection. Everything that it received is then queued for the next frame.</summary>
    private void Ends(int id) => Assert.True(SpinWait.SpinUntil(() => !Net.IsConnectionVaild(id), 30_000));

    private static byte[] Reply(int sub, int length = 4) => TCP_Head.Packet(201, sub, new byte[length]);

    [Fact]
    public void RequestsArriveInOrderAndOneWithoutARecordStillHasABody()
    {
        Open();
        Net.SendToSvr(Id, 201, 1, [7, 8]);
        Net.SendToSvr(Id, 201, 2);
        Frames(1);
        Net.SendToSvr(Id, 201, 3, []);
        // Closing right after sending must not lose the three packets, which the peer reads only
        // now.
        Net.CloseConnect(Id);
        Assert.Equal("0000C900010007 08".Replace(" ", ""), Convert.ToHexString(_peer.Read()[4..]));
        // From byte 5 on there are 15 bytes: one of the size, four of the commands and a body of
        // ten zeros. A request without a record gets this body, while an empty array, as in the
        // third, sends the header alone.
        Assert.Equal("00C900020000000000000000000000"[..30], Convert.ToHexString(_peer.Read()[5..]));
        Assert.Equal("C9000300", Convert.ToHexString(_peer.Read()[6..]));
        Assert.True(_peer.IsLeft());
        // The owner closed the connection itself and isn't told of it.
        Assert.Empty(Told(0));
    }

    /// <summary>
    /// Here a packet with a wrong checksum still reaches the handler. The sizes are written by
    /// hand, low byte first: 9 is less than a header, and 16 * 65536 + 1 = 1,048,577 is too large.
    /// A bad size ends the connection, so Reply(2) after it is not heard.
    /// </summary>
    public static TheoryData<string, Action<Peer>, object[]> Servers => new()
    {
        { "three packets in one write", p => p.Send(Reply(1), Reply(2), Reply(3)), [1, 2, 3] },
        { "one byte at a time", p => { foreach (var b in Reply(1)) p.Send([b]); p.Send(Reply(2)); }, [1, 2] },
        { "wrong checksum", p => { var bad = Reply(1); bad[1]++; p.Send(bad, Reply(2)); }, [1, 2] },
        { "nobody listens to the command", p => p.Send(TCP_Head.Packet(9, 9, []), Reply(2)), [2] },
        { "the longest packet", p => p.Send(Reply(1, TCP_Head.MaxSize - TCP_Head.HeaderSize)), [1] },
        { "size too small", p => p.Send(Reply(1), [1, 0, 9, 0, 0, 0], Reply(2)), [1, Disconnected] },
        { "size too large", p => p.Send([1, 0, 1, 0, 16, 0]), [Disconnected] },
        { "reply, then the end", p => { p.Send(Reply(1)); p.Close(); }, [1, Disconnected] },
        { "half a packet, then the end", p => { p.Send(Reply(1)[..7]); p.Close(); }, [Disconnected] },
    };

    [Theory]
    [MemberData(nameof(Servers))]
    public void TheOwnerIsToldWhatTheServerDoes(string what, Action<Peer> serve, object[] told)
    {
        Open();
        serve(_peer);
        Assert.True(told.SequenceEqual(Told(told.Length)), $"{what}: {string.Join(' ', _told)}");
        // The id stays connected exactly in those rows that expect no Disconnected.
        Assert.Equal(!told.Contains(Disconnected), Net.IsConnectionVaild(Id));
    }

    [Theory]
    [InlineData("127.0.0.1")]
    [InlineData("no.such.host.invalid")]
    [InlineData("nonsense")]
    public void AnAttemptThatCannotSucceedIsReportedOnce(string host)
    {
        Net.Connect(Id, host, Peer.NobodysPort);
        Assert.Equal([Disconnected], Told(1));
    }

    [Fact]
    public void AnAttemptWithoutAnAnswerEnds()
    {
        // A listener whose queue is full leaves further connections without an answer.
        using var full = new Socket(SocketType.Stream, ProtocolType.Tcp);
        full.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        full.Listen(0);
        var address = (IPEndPoint)full.LocalEndPoint!;
        using var first = new TcpClient();
        first.Connect(address);

        // Set before connecting, so the unanswered attempt ends after 0.3 seconds.
        NetSocket.Patience = TimeSpan.FromSeconds(0.3);
        Net.Connect(Id, "127.0.0.1", address.Port);
        Assert.Equal([Disconnected], Told(1));
    }

    [Fact]
    public void OnlyTheNewestAttemptIsHeard()
    {
        using var other = new Peer();
        Open();
        _peer.Close();
        Ends(Id);
        Net.Connect(Id, "127.0.0.1", other.Port); // the end of the first connection is still queued
        Net.Connect(Id, "no.such.host.invalid", 1);
        Net.Connect(Id, "127.0.0.1", other.Port);
        // Neither the queued end of the first connection nor the failure of the unknown host is
        // told, as a newer attempt has replaced both.
        Assert.Equal([Connected], Told(1));
    }

    [Fact]
    public void WhatCameBeforeTheCloseIsStillHandled()
    {
        Open();
        _peer.Send(Reply(1));
        _peer.Close();
        Ends(Id);
        Net.CloseConnect(Id);
        // The reply was queued before the owner closed, so it is handled, but the end of the
        // connection is not reported.
        Assert.Equal([1], Told(1));
    }

    [Fact]
    public void AnErasedOwnerHearsNothingMore()
    {
        using var other = new Peer();
        Open();
        Net.AddEvent(Id + 1, (_, status) => _told.Add(status));
        Net.RegisterHandler(Id + 1, 201, Hear);
        Net.Connect(Id + 1, "127.0.0.1", other.Port);
        other.Accept();
        Assert.Equal([Connected], Told(1));
        // The erasure happens while events of both ids are queued. It has to come before those of
        // Id + 1 are handled, or reply 1 would be in the list.
        Net.RegisterHandler(Id, 202, _ => Net.EraseEvent(Id + 1));
        other.Send(Reply(1));
        _peer.Send(TCP_Head.Packet(202, 1, []));
        foreach (var peer in new[] { other, _peer }) peer.Close();
        Ends(Id);
        Ends(Id + 1);
        // Connected is left from the opening of Id + 1, and Disconnected is the end of Id; the
        // reply and the end of the erased one are missing.
        Assert.Equal([Connected, Disconnected], Told(0));
    }

    [Fact]
    public void AHandlerThatFailsOrLeavesDoesNotAffectOthers()
    {
        Open();
        Net.RegisterHandler(Id, 201, _ => throw new InvalidOperationException("broken"));
        // Hear was registered in the constructor already, yet each reply is heard once, in spite
        // of the handler that throws.
        Net.RegisterHandler(Id, 201, Hear);
        _peer.Send(Reply(1), Reply(2));
        Assert.Equal([1, 2], Told(2));
        Net.UnRegisterHandler(Id, 201, Hear);
        Net.UnRegisterHandler(Id, 201, Hear);
        _peer.Send(Reply(3));
        // No event will announce reply 3, so the test gives it time to arrive; otherwise its
        // absence would prove nothing.
        Thread.Sleep(50);
        Assert.Equal([1, 2], Told(0));

        // Adding an event for an id in use closes its connection, without a report to either
        // listener.
        Net.AddEvent(Id, (_, status) => _told.Add(status));
        Assert.True(_peer.IsLeft());
        Assert.Equal([1, 2], Told(0));
    }
}
