/*
 * Measures how many packets of 64 bytes a second reach an echo loop in the same process and come
 * back, once through a plain socket and once through NetSocket. Run lets the system choose a free
 * port and measures both ways in turn, with a new connection each time. Echo serves one connection
 * at a time, so each measurement has to close its own before the next can get answers.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Client.Net;
using Protocol;

namespace Bench;

/// <summary>Sends small packets to an echo server and back, through the client's connection and through a plain socket.</summary>
public static class WireBench
{
    private const int Packets = 200_000;
    private const int PacketSize = 64;

    public static void Run(TextWriter output)
    {
        using var echo = new TcpListener(IPAddress.Loopback, 0);
        echo.Start();
        // Not awaited, because the loop in Echo ends only with an exception, such as the one from
        // accepting after the listener is disposed.
        _ = Echo(echo);
        var port = ((IPEndPoint)echo.LocalEndpoint).Port;

        // The first round warms up; the best of the others counts, because other programs can only slow it down.
        double bare = 0, connection = 0;
        long before = 0;
        for (var round = 0; round < 4; round++)
        {
            var bareRate = Packets / ThroughSocket(port).TotalSeconds;
            var connectionRate = Packets / ThroughConnection(port).TotalSeconds;
            if (round == 0)
            {
                // Taken after the first round, so that what is allocated only once doesn't count
                // as growth. The forced collection leaves out garbage.
                before = GC.GetTotalMemory(true);
                continue;
            }
            bare = Math.Max(bare, bareRate);
            connection = Math.Max(connection, connectionRate);
        }
        var grown = GC.GetTotalMemory(true) - before;

        output.Figure($"wire: {Packets} packets there and back through a bare socket", bare, "0 a second");
        output.Figure("wire: through the client's connection", connection, "0 a second");
        output.Figure("wire: connection compared with the bare socket", connection / bare, "0.00 times", atLeast: 0.5);
        output.Figure($"wire: additional memory after {3 * Packets} packets", grown / 1024, "0 KB", atMost: 64);
    }

    private static TimeSpan ThroughConnection(int port)
    {
        var socket = new NetSocket(checksums: true);
        // The loop after this call takes a first item from the socket before the watch starts, so
        // it isn't counted as an echoed packet.
        socket.Connect("127.0.0.1", port);
        while (!socket.TryTake(out _)) Thread.Yield();

        // Shorter by the header, so that a whole packet has the same 64 bytes as in ThroughSocket.
        var payload = new byte[PacketSize - Record.HeaderSize];
        var watch = Stopwatch.StartNew();
        var received = 0;
        for (var sent = 0; sent < Packets; sent++)
        {
            if (!socket.Send(TCP_Head.Packet(201, 450, payload))) throw new IOException("the connection broke");
            while (socket.TryTake(out _)) received++;
        }
        while (received < Packets)
        {
            if (socket.TryTake(out _)) received++;
            else Thread.Yield();
        }
        watch.Stop();
        socket.Close();
        return watch.Elapsed;
    }

    private static TimeSpan ThroughSocket(int port)
    {
        // Without NoDelay, the system could hold small packets back to join them, which would
        // distort the rate.
        using var client = new TcpClient("127.0.0.1", port) { NoDelay = true };
        var packet = new byte[PacketSize];
        var watch = Stopwatch.StartNew();
        // Reads while the packets are sent. Otherwise the 12.8 MB of answers would fill the
        // buffers, the echo would stop reading, and Send would block.
        var reading = Task.Run(() =>
        {
            var buffer = new byte[32_768];
            // TCP keeps no packet boundaries, so bytes are counted and not packets.
            for (var left = Packets * PacketSize; left > 0;) left -= client.Client.Receive(buffer);
        });
        for (var sent = 0; sent < Packets; sent++) client.Client.Send(packet);
        reading.Wait();
        return watch.Elapsed;
    }

    private static async Task Echo(TcpListener listener)
    {
        while (true)
        {
            using var client = await listener.AcceptSocketAsync();
            var buffer = new byte[32_768];
            // Receiving 0 bytes means that the other side has finished, which leads back to
            // accepting. One send may take only a part, so the inner loop repeats it with the
            // rest.
            while (await client.ReceiveAsync(buffer) is int received and > 0)
                for (var sent = 0; sent < received;) sent += await client.SendAsync(buffer.AsMemory(sent, received - sent));
        }
    }
}
