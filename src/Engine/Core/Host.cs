using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Engine;

/// <summary>What the game takes from the machine. A test sets its own.</summary>
public class Host
{
    private const int SendTimeout = 6000;

    /// <summary>
    /// A line that has been quiet for 20 seconds is tried, and 15 seconds later it is lost. The system's own two hours are too long for
    /// a player whose address has changed, and for routers, which forget a quiet line after some minutes.
    /// </summary>
    private static readonly (SocketOptionName Option, int Value)[] s_keepAlive =
    [
        (SocketOptionName.TcpKeepAliveTime, 20), (SocketOptionName.TcpKeepAliveInterval, 5), (SocketOptionName.TcpKeepAliveRetryCount, 3),
    ];

    public static Host Current { get; set; } = new();

    public Random Random { get; set; } = new();

    public virtual TimeProvider Clock => TimeProvider.System;

    /// <summary>Frames follow one another whatever the player's clock says, and nothing happens between them.</summary>
    public virtual bool IsStepped => false;

    public Settings Settings { get; set; } = new();

    public InputState Input { get; } = new();

    /// <summary>Accounts, settings and whatever else the game saves. Not made before it is used, as another folder may be chosen.</summary>
    public string DataFolder { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "fishing");

    public string CacheFolder => Path.Combine(DataFolder, "cache");

    public string BundleFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "bundles");

    /// <summary>Any network counts as a LAN.</summary>
    public virtual Reachability Reachability => Network.IsThere ? Reachability.Lan : Reachability.None;

    /// <summary>Opens a connection. Who writes to it waits a few seconds at most.</summary>
    public virtual async Task<Stream> Connect(string address, int port, CancellationToken cancelled)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, SendTimeout = SendTimeout };
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
            foreach (var (option, value) in s_keepAlive) socket.SetSocketOption(SocketOptionLevel.Tcp, option, value);
            await socket.ConnectAsync(address, port, cancelled).ConfigureAwait(false);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>The machine's own as long as a window is open.</summary>
    public virtual string Clipboard
    {
        get => Window.IsOpen ? Window.Clipboard : field;
        set
        {
            if (Window.IsOpen) Window.Clipboard = value;
            field = value;
        }
    } = "";

    public virtual void OpenBrowser(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warn("only web addresses are opened in the browser");
            return;
        }
        try
        {
            var start = OperatingSystem.IsWindows()
                ? new System.Diagnostics.ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true }
                : new System.Diagnostics.ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [uri.AbsoluteUri]);
            System.Diagnostics.Process.Start(start)?.Dispose();
        }
        catch (Exception error)
        {
            Log.Error(error, "no browser was opened");
        }
    }

    /// <summary>Asks the program to end after this frame.</summary>
    public virtual void Quit() => Scene.QuitRequested = true;

    /// <summary>The machine tells when this changes, as asking takes too long for each frame.</summary>
    private static class Network
    {
        private static volatile bool _isThere;

        static Network()
        {
            NetworkChange.NetworkAvailabilityChanged += static (_, now) => _isThere = now.IsAvailable;
            _isThere = NetworkInterface.GetIsNetworkAvailable();
        }

        public static bool IsThere => _isThere;
    }
}
