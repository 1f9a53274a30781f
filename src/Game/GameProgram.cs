using Client;
using Client.Boot;
using Engine;
using Server;

namespace Game;

/// <summary>Opens the window and plays.</summary>
public static class GameProgram
{
    /// <summary>Runs beside the game when no other server is set.</summary>
    public static PracticeServer? Server { get; private set; }

    /// <summary>Plays until the player quits. Without a start of its own, the game begins at its beginning.</summary>
    public static int Run(GameOptions options, Action? start = null)
    {
        var host = Host.Current;
        if (options.DataFolder != null) host.DataFolder = Path.GetFullPath(options.DataFolder);
        host.Settings = new Settings(Path.Combine(host.DataFolder, "settings.json"));
        host.BundleFolder = FindBundles();
        ComponentNames.Add(typeof(ClientAssembly).Assembly);
        Window.Speed = options.Speed;
        Window.Run("捕鱼", start ?? Start, options.Width, options.Height);
        Server?.Dispose();
        host.Settings.Save();
        return 0;
    }

    private static void Start()
    {
        if (ClientSettings.Current.ServerPath == "") StartServer(Window.Speed);
        BootScene.Build();
    }

    /// <summary>On free ports, so that several games can run at once.</summary>
    private static void StartServer(double speed)
    {
        Directory.CreateDirectory(Host.Current.DataFolder);
        Server = PracticeServer.Start(new ServerOptions
        {
            LoginPort = 0,
            ChatPort = 0,
            HttpPort = 0,
            Speed = speed,
            Database = Path.Combine(Host.Current.DataFolder, "practice.db"),
            Log = text => Log.Info($"server: {text}"),
        });
        ClientSettings.Current = ClientSettings.Current with { ServerPath = Server.ConfigAddress };
        (AppConst.LoginPort, AppConst.ChartPort) = (Server.LoginPort, Server.ChatPort);
    }

    /// <summary>Beside the program, or where the build puts them in the sources' folder.</summary>
    public static string FindBundles()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            foreach (var place in new[] { "bundles", Path.Combine("artifacts", "bundles") })
            {
                var found = Path.Combine(folder.FullName, place);
                if (Directory.Exists(found)) return found;
            }
        }
        throw new DirectoryNotFoundException("there are no bundles: build the game with \"dotnet build\"");
    }
}
