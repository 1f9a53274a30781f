using System.Collections;
using System.Globalization;
using Client;
using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using Server;

namespace Game;

/// <summary>Starts the game and its practice server.</summary>
public static class GameProgram
{
    private static Task<PracticeServer?>? _server;

    /// <summary>The first exception of the practice server, if there was one.</summary>
    public static string? ServerFault { get; private set; }

    /// <summary>The practice server. Null if another server is configured.</summary>
    public static PracticeServer? Server => _server?.GetAwaiter().GetResult();

    /// <summary>Runs the game until the player quits. <paramref name="start"/> can open another first scene.</summary>
    public static int Run(GameOptions options, Action? start = null)
    {
        Notice.ShowCrashes();
        Begin(options);
        Window.Run("澄屿捕鱼", () =>
        {
            Build(options, start);
            Window.SetIcon(typeof(GameProgram).Assembly.GetManifestResourceStream("icon.ico")!);
        }, options.Width, options.Height);
        End();
        return 0;
    }

    /// <summary>Applies the options to the host: data folder, settings, clock and random numbers.</summary>
    public static void Begin(GameOptions options)
    {
        // An environment variable can switch the player's region on again. Numbers in files would then be read with its comma.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        // Templates set each property only a few times. Calling setters by reflection is then faster than compiling code for them first.
        AppContext.SetSwitch("Switch.System.Reflection.ForceInterpretedInvoke", true);
        var folder = Path.GetFullPath(options.DataFolder ?? Host.Current.DataFolder);
        KeepPrivate(folder);
        var settings = new Settings(Path.Combine(folder, "settings.json"));
        if (!options.Greets) settings.Set(Client.Login.Login.Agreed, 1);
        if (options.Step) Host.Current = new SteppedHost(settings);
        var host = Host.Current;
        (host.DataFolder, host.Settings) = (folder, settings);
        LogToFile.Listen();
        if (options.Seed is { } seed) host.Random = new Random(seed);
        host.BundleFolder = FindBundles();
        Window.Speed = options.Speed;
    }

    /// <summary>Builds the first scene and starts the practice server.</summary>
    public static void Build(GameOptions options, Action? start = null)
    {
        // The server starts in the background while the bundles are opened.
        BootScene.StartServer = () =>
        {
            // The first screen calls this again for other mistakes, while the server runs.
            if (_server is not ({ IsCompleted: false } or { Result: not null })) _server = Scene.Background(Task.Run(() => TryServer(options)));
        };
        if (start == null)
        {
            BootScene.StartServer();
            DownloadTrial.Begin();
        }
        foreach (var bundle in new[] { "kit", "intro_prefab" }) Bundles.Prepare(bundle);
        ComponentNames.Add(typeof(ClientAssembly).Assembly);
        (start ?? BootScene.Build)();
    }

    public static void End()
    {
        // Without this line at its end, a log shows that the game crashed.
        LogToFile.Log("游戏正常关闭");
        Server?.Dispose();
        _server = null;
        DownloadTrial.End();
        (Host.Current as SteppedHost)?.Dispose();
        Host.Current.Settings.Save();
    }

    /// <summary>Starts the practice server. If that fails, the first screen shows the reason and a retry button.</summary>
    private static PracticeServer? TryServer(GameOptions options)
    {
        try
        {
            return StartServer(options);
        }
        catch (Exception error)
        {
            Log.Error(error, "the practice server did not start");
            var reason = (error as AccountsException)?.Problem switch
            {
                AccountsProblem.InUse => "游戏已经在运行，请先关闭另一个窗口。",
                AccountsProblem.Held => "存档正被其他程序使用，请关闭该程序后重试。",
                AccountsProblem.DiskFull => "磁盘空间不足，请清理磁盘后重试。",
                AccountsProblem.NoAccess => $"没有权限读写存档，请检查文件夹：\n{Host.Current.DataFolder}",
                _ => "练习场无法启动，请重试。详细原因见日志。",
            };
            Scene.Post(() => MsgCenter.Instance?.erroTip?.Show(reason, BootScene.StartServer));
            return null;
        }
    }

    /// <summary>Starts the practice server on free ports, so that several games can run at the same time.</summary>
    private static PracticeServer? StartServer(GameOptions options)
    {
        if (ClientSettings.Current is { ServerPath: not "" } or { Problem: not null } || WireSettings.Current.Problem != null) return null;
        ServerFault = null;
        var server = PracticeServer.Start(new ServerOptions
        {
            LoginPort = 0,
            ChatPort = 0,
            HttpPort = 0,
            Speed = Window.Speed,
            Greets = options.Greets,
            Clock = Host.Current.Clock,
            Seed = options.Seed,
            Habits = options.Habits,
            Database = Path.Combine(Host.Current.DataFolder, "practice.db"),
            SavingFailed = problem => Scene.Post(() => Scene.StartRoutine(Tell(problem == AccountsProblem.Held
                ? "存档正被其他程序使用，无法保存。请关闭该程序。"
                : "存档无法保存，请检查磁盘空间"))),
            Log = text => Log.Info($"server: {text}"),
            Failed = (error, doing) =>
            {
                ServerFault ??= $"{doing}: {error}";
                Log.Error(error, $"the practice server failed at {doing}");
            },
        });
        if (Host.Current is SteppedHost stepped) stepped.Server = server;
        Scene.Post(() =>
        {
            ClientSettings.Current = ClientSettings.Current with { ServerPath = server.ConfigAddress };
            (AppConst.LoginPort, AppConst.ChartPort) = (server.LoginPort, server.ChatPort);
            if (server.DamagedAccounts is not { } file) return;
            var now = server.AccountsAreRestored ? "已恢复到最近的备份" : "将重新开始";
            MsgCenter.Instance?.StartRoutine(Tell($"练习场的存档已损坏，{now}。\n旧存档保存为{Path.GetFileName(file)}"));
        });
        return server;
    }

    /// <summary>Denies other users access to the folder, which contains accounts, addresses and chats.</summary>
    private static void KeepPrivate(string folder)
    {
        const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        try
        {
            Directory.CreateDirectory(folder);
            if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(folder, Owner);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"the data folder can't be protected from other users: {error.Message}");
        }
    }

    /// <summary>Shows a message as soon as the game can show messages.</summary>
    private static IEnumerator Tell(string text)
    {
        while (GlobalTip.Instance == null) yield return null;
        GlobalTip.Instance.ShowErrorTip(text);
    }

    /// <summary>Finds the bundles: beside the program, or in the build output when it runs from the sources.</summary>
    /// <exception cref="StartException">There are no bundles.</exception>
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
        throw new StartException("游戏文件不完整：缺少文件夹“bundles”。请重新安装游戏。");
    }
}
