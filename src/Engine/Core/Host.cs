using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Engine;

/// <summary>What the game needs from the machine: clock, network, clipboard, folders. Tests replace it.</summary>
public class Host
{
    private const int SendTimeout = 6000;

    /// <summary>
    /// Detects a lost connection: after 20 quiet seconds it is tested, and 15 seconds later it counts as lost. The system's default
    /// of two hours is too long for a player whose address has changed, and for routers, which forget quiet connections after some
    /// minutes.
    /// </summary>
    private static readonly (SocketOptionName Option, int Value)[] KeepAlive =
    [
        (SocketOptionName.TcpKeepAliveTime, 20), (SocketOptionName.TcpKeepAliveInterval, 5), (SocketOptionName.TcpKeepAliveRetryCount, 3),
    ];

    public static Host Current { get; set; } = new();

    public Random Random { get; set; } = new();

    public virtual TimeProvider Clock => TimeProvider.System;

    /// <summary>Whether tests or tours drive the game frame by frame, without waiting for the real clock.</summary>
    public virtual bool IsStepped => false;

    public Settings Settings { get; set; } = new();

    public InputState Input { get; } = new();

    /// <summary>
    /// The folder for accounts, settings and everything else that the game saves. It is created on first use, because another one may
    /// be chosen.
    /// </summary>
    public string DataFolder { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "fishing");

    public string CacheFolder => Path.Combine(DataFolder, "cache");

    public string BundleFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "bundles");

    /// <summary>The kind of network. Any connection counts as a LAN.</summary>
    public virtual Reachability Reachability => Network.IsThere ? Reachability.Lan : Reachability.None;

    /// <summary>Opens a connection. Writing to it fails after a few seconds if the other side accepts nothing.</summary>
    public virtual async Task<Stream> Connect(string address, int port, CancellationToken cancelled)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, SendTimeout = SendTimeout };
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
            foreach (var (option, value) in KeepAlive) socket.SetSocketOption(SocketOptionLevel.Tcp, option, value);
            await socket.ConnectAsync(address, port, cancelled).ConfigureAwait(false);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>The system's clipboard while a window is open, otherwise a text in memory.</summary>
    public virtual string Clipboard
    {
        get => Window.IsOpen ? Window.Clipboard : field;
        set
        {
            if (Window.IsOpen) Window.Clipboard = value;
            field = value;
        }
    } = "";

    /// <summary>
    /// Opens a web page in the browser. False if the browser can't be started, and for other addresses: they could start programs.
    /// </summary>
    public bool OpenBrowser(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warn("only web addresses are opened in the browser");
            return false;
        }
        try
        {
            Browse(uri.AbsoluteUri);
            return true;
        }
        catch (Exception error)
        {
            Log.Error(error, "the browser could not be opened");
            return false;
        }
    }

    /// <summary>Starts the browser with a web address.</summary>
    protected virtual void Browse(string address)
    {
        var start = OperatingSystem.IsWindows()
            ? new System.Diagnostics.ProcessStartInfo(address) { UseShellExecute = true }
            : new System.Diagnostics.ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address]);
        System.Diagnostics.Process.Start(start)?.Dispose();
    }

    /// <summary>Asks the program to end after this frame.</summary>
    public virtual void Quit() => Scene.QuitRequested = true;

    /// <summary>Caches whether there is a network, because asking the system takes too long for each frame.</summary>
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
