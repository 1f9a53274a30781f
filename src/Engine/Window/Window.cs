using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The native window, the main loop and the input.</summary>
public static partial class Window
{
    private static readonly Batch Batch = new();
    private static readonly DrawPass Pass = new();
    private static readonly Stopwatch Clock = new();
    private static readonly List<string> Shots = [];
    private static TimeSpan _last, _began, _due;
    private static bool _focused = true, _minimized;
    private static Vector2 _pixels;

    /// <summary>The name by which Linux knows the program. The library takes the window's first title for it, and it can't contain Chinese.</summary>
    private const string ClassName = "Fishing";

    /// <summary>Last error that the library reported while it opened the window.</summary>
    private static string _problem = "";

    /// <summary>Longest time in seconds that one frame plays. After a longer pause, for example when the machine slept, the rest is skipped.</summary>
    private const double LongestFrame = 1;

    /// <summary>
    /// Milliseconds between two polls of the input. macOS needs a shorter time, because only the last event between two polls is
    /// known there.
    /// </summary>
    private static readonly int PollInterval = OperatingSystem.IsMacOS() ? 3 : 8;

    /// <summary>Time in each frame for work that could also wait. The game itself needs less than a quarter of it.</summary>
    private static readonly TimeSpan Spare = TimeSpan.FromMilliseconds(4);

    /// <summary>Longest time in seconds for which a new view waits for its textures and letters.</summary>
    private const double LongestWait = 1;

    /// <summary>Seconds in which a new view may look complete although most of it can't be seen yet.</summary>
    private const double FirstFrames = 0.1;

    /// <summary>Time until which the last picture stays if the next one would be incomplete.</summary>
    private static double _keptUntil;

    /// <summary>Whether the screen still shows the last view, because the new one is incomplete.</summary>
    internal static bool KeepsPicture { get; private set; }

    /// <summary>Size in pixels for which all views are designed.</summary>
    public static Vector2 Least { get; } = new(1136, 640);

    /// <summary>
    /// Size of the area in which views are laid out. In a wider or higher window, it is larger than <see cref="Least"/> in one
    /// direction.
    /// </summary>
    public static Vector2 Design { get; private set; } = Least;

    /// <summary>Ratio of <see cref="Design"/> to <see cref="Least"/>.</summary>
    public static Vector2 Stretch => Design / Least;

    /// <summary>Converts a direction from the designed area to the stretched one.</summary>
    public static float Turned(float degrees) => Turned(degrees, Stretch);

    /// <summary>Converts a direction from the stretched area back to the designed one.</summary>
    public static float Unturned(float degrees) => Turned(degrees, Vector2.One / Stretch);

    private static float Turned(float degrees, Vector2 stretch)
    {
        if (stretch == Vector2.One || degrees == 0) return degrees;
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return MathF.Atan2(sin * stretch.Y, cos * stretch.X) * (180 / MathF.PI);
    }

    /// <summary>Raised when <see cref="Design"/> has changed.</summary>
    public static event Action? Reshaped;

    public static bool IsOpen { get; private set; }

    /// <summary>Whether there is a window, or will be in a moment.</summary>
    internal static bool HasScreen { get; private set; }

    /// <summary>Whether this frame has time left for work that could also wait. Always true in a stepped game.</summary>
    public static bool HasTime => Host.Current.IsStepped || Clock.Elapsed - _began < Spare;

    /// <summary>Whether the frame waits for missing textures and letters now: the first frame does, screenshots, and dialogs.</summary>
    internal static bool Waits => Host.Current.IsStepped || Shots.Count > 0 || Time.Frame <= 1 || Batch.IsWhole;

    /// <summary>Raised after the input was read. Tours replace it here.</summary>
    public static event Action? BeforeFrame;

    /// <summary>Name of the graphics card. Empty until the window is open.</summary>
    public static string GraphicsCard { get; private set; } = "";

    /// <summary>Length of a frame in seconds.</summary>
    public const double Step = 1.0 / Time.TargetFrameRate;

    /// <summary>Speed of the game relative to real time.</summary>
    public static double Speed { get; set; } = 1;

    /// <summary>Whether frames are computed, but not sent to the graphics card, to measure the game's own work.</summary>
    public static bool IsRehearsal { get; set; }

    /// <summary>Time that the last frame took, without waiting for the next one.</summary>
    public static TimeSpan Work { get; private set; }

    /// <summary>Number of quads in the last frame, and of the calls that drew them.</summary>
    public static (int Quads, int Calls) Drawn => (Batch.QuadCount, Batch.CallCount);

    /// <summary>Opens the window while the scene is built on another thread, then runs the game until it ends.</summary>
    public static void Run(string title, Action start, int width = 1136, int height = 640)
    {
        HasScreen = true;
        ReturnMemory();
        AudioDevice.Open();

        // Without a graphics card, opening the window takes half a second.
        var scene = Task.Run(() =>
        {
            start();
            foreach (var root in Scene.RootObjects) Ahead.BringPictures(root).Count();
        });
        try
        {
            Open(title, width, height);
            scene.GetAwaiter().GetResult();
            while (!Scene.QuitRequested) Frame();
            Scene.Quit();
        }
        finally
        {
            AudioDevice.Close();
            Close();
        }
    }

    /// <summary>
    /// Makes Linux return large blocks of memory as soon as they are free. Unpacking pages needs several megabytes on several
    /// threads, and Linux would keep them for each thread.
    /// </summary>
    private static unsafe void ReturnMemory()
    {
        const int LeastReturned = -3;
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out var set))
            ((delegate* unmanaged<int, int, int>)set)(LeastReturned, 512 << 10);
    }

    public static void Open(string title, int width = 1136, int height = 640)
    {
        Face.Prepare();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow);
        unsafe
        {
            Raylib.SetTraceLogCallback(&OnLibraryLog);
            Raylib.InitWindow(width, height, ClassName);
            Raylib.SetTraceLogCallback(null);
        }
        Raylib.SetWindowTitle(title);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize((int)Least.X / 2, (int)Least.Y / 2);

        // The library would divide the mouse position by the initial scale, which is wrong after the window was resized.
        Raylib.SetMouseScale(1, 1);
        if (OperatingSystem.IsWindows())
        {
            ReadMessages();
            FitScreen();
        }
        _pixels = RenderSize;
        IsOpen = HasScreen = true;
        Scene.Draw += Draw;
        Clock.Restart();
        _last = _began = _due = TimeSpan.Zero;
    }

    /// <summary>
    /// Runs and shows one frame, then waits until the next one is due. A stepped game doesn't wait, draws only screenshots and what
    /// is watched, and can run without a window.
    /// </summary>
    public static void Frame()
    {
        if (_isHeld) Measure();
        else if (IsOpen) ReadInput();
        if (IsOpen) Host.Current.Input.BeginFrame();
        if (Host.Current.IsStepped)
        {
            BeforeFrame?.Invoke();
            Scene.Frame(Step * Speed);
            return;
        }
        if (Raylib.IsWindowMinimized() != _minimized) Scene.Pause(_minimized = !_minimized);
        if (Raylib.IsWindowFocused() != _focused) Scene.Focus(_focused = !_focused);
        AudioDevice.Open();
        BeforeFrame?.Invoke();
        _began = Clock.Elapsed;
        var passed = (_began - _last).TotalSeconds;
        Scene.Frame(Math.Min(passed, LongestFrame) * Speed, Math.Max(passed - LongestFrame, 0) * Speed);
        _last = _began;
        Work = Clock.Elapsed - _began;
        KeepsPicture = Texture.AreMissed && Time.Real < _keptUntil;
        // A view that is complete isn't held up by what loads behind it. Its first frames don't count, because much of it only grows or rises then.
        if (!KeepsPicture && Time.Real > _keptUntil - LongestWait + FirstFrames) _keptUntil = 0;
        if (KeepsPicture) EndUnseen();
        else if (!_minimized) Raylib.SwapScreenBuffer();
        if (_isHeld) return;
        _due += TimeSpan.FromSeconds(Step);
        if (_due < Clock.Elapsed) _due = Clock.Elapsed;
        while (_due - Clock.Elapsed is { TotalMilliseconds: >= 1 } left)
        {
            Thread.Sleep(Math.Min((int)left.TotalMilliseconds, PollInterval));
            ReadInput();
        }
    }

    /// <summary>Makes the driver finish a frame that isn't shown, which only reading from it does. Otherwise, such frames would pile up in memory.</summary>
    private static unsafe void EndUnseen() => Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));

    /// <summary>Keeps the last picture on the screen until a new view is complete, so that it doesn't appear in pieces.</summary>
    public static void AwaitView() => _keptUntil = Time.Real + LongestWait;

    public static void Resize(int width, int height)
    {
        if (!IsOpen)
        {
            TakeShape(new(width, height));
            return;
        }
        Raylib.SetWindowSize(width, height);

        // The drawing area is only resized when a frame is shown, which a stepped game doesn't do.
        Raylib.SwapScreenBuffer();
    }

    public static void Close()
    {
        if (!IsOpen) return;
        Scene.Draw -= Draw;
        IsOpen = HasScreen = false;
        Raylib.CloseWindow();
    }

    /// <summary>
    /// Receives the library's log while the window opens. Only this log contains the name of the graphics card, and the reason if
    /// there is no window.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void OnLibraryLog(int level, sbyte* format, sbyte* values)
    {
        var line = Logging.GetLogMessage((nint)format, (nint)values);
        if (line.Split("> Renderer:") is [_, var card]) GraphicsCard = card.Trim();
        else if (level >= (int)TraceLogLevel.Warning) Log.Warn(line);
        var error = line.Split(["GLFW: Error: ", " Description: "], StringSplitOptions.None);
        if (error is [_, _, var reason]) _problem = reason;

        // These errors mean that OpenGL is missing or too old, that there is no suitable pixel format, or no screen. The library crashes after them.
        if (error is [_, "65542" or "65543" or "65545", _]) GiveUp("需要支持 OpenGL 3.3 的显卡。请更新显卡驱动程序，然后重试。");
        else if (error is [_, "65550", _] || line.StartsWith("GLFW: Failed to initialize", StringComparison.Ordinal)) GiveUp("没有可用的屏幕。");
    }

    /// <summary>Ends the program with a message. The library doesn't notice that it has no window, and would crash.</summary>
    private static void GiveUp(string why)
    {
        var text = $"无法打开游戏窗口：{why}（{_problem}）";
        Log.Error(text);
        Notice.Show(text);
        Environment.Exit(1);
    }

    /// <summary>Saves a picture of the whole window as PNG after the next frame was drawn.</summary>
    public static void Shoot(string file) => Shots.Add(file);

    internal static string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Scale from design coordinates to pixels of the window.</summary>
    internal static View View => new(_pixels / Design, Vector2.Zero);

    /// <summary>
    /// Adapts <see cref="Design"/> to the shape of the window. Differences below 1 % are stretched instead, so that 16:9 uses the
    /// original size.
    /// </summary>
    public static void TakeShape(Vector2 pixels)
    {
        if (pixels.X < 1 || pixels.Y < 1) return;
        var wider = pixels.X / pixels.Y / (Least.X / Least.Y);
        var design = MathF.Abs(wider - 1) < 0.01f ? Least : Least * new Vector2(MathF.Max(wider, 1), MathF.Max(1 / wider, 1));
        if (design == Design) return;
        Design = design;
        foreach (var root in Scene.RootObjects) root.FollowWindow();
        Reshaped?.Invoke();
    }

    private static void Draw()
    {
        if (_minimized || (Host.Current.IsStepped && Shots.Count == 0 && !Drawable.IsWatched)) return;
        if (!IsRehearsal)
        {
            Texture.FreeUnused();
            Texture.Arrive();
            Ahead.Run();
            Rlgl.Viewport(0, 0, (int)_pixels.X, (int)_pixels.Y);
            Rlgl.ClearColor(0, 0, 0, 255);
            using (Driver.Works()) Rlgl.ClearScreenBuffers();
        }
        Pass.Draw(Batch, _pixels, View);
        foreach (var file in Shots) Save(file);
        Shots.Clear();
    }

    private static unsafe void Save(string file)
    {
        var (width, height) = ((int)_pixels.X, (int)_pixels.Y);
        var pixels = Rlgl.ReadScreenPixels(width, height);
        try
        {
            using var picture =
                new SkiaSharp.SKPixmap(new SkiaSharp.SKImageInfo(width, height, SkiaSharp.SKColorType.Rgba8888, SkiaSharp.SKAlphaType.Opaque), (nint)pixels);
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            using var stream = File.Create(file);
            picture.Encode(stream, SkiaSharp.SKEncodedImageFormat.Png, 100);
        }
        finally
        {
            Raylib.MemFree(pixels);
        }
    }
}
