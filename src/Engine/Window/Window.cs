using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The native window, its loop and its input. The design space takes its shape.</summary>
public static partial class Window
{
    private static readonly Batch Batch = new();
    private static readonly DrawPass Pass = new();
    private static readonly Stopwatch Clock = new();
    private static readonly List<string> Shots = [];
    private static TimeSpan _last, _began, _due;
    private static bool _focused = true, _minimized;
    private static Vector2 _pixels;

    /// <summary>The last error that the library has reported while it opened the window.</summary>
    private static string _problem = "";

    /// <summary>After a longer stop, as when the machine slept, the game goes on instead of playing what it missed.</summary>
    private const double LongestFrame = 1;

    /// <summary>
    /// Milliseconds between two looks at the player's hands. Windows and Linux tell all that they did meanwhile; on macOS there is
    /// only what the library keeps, the last of it.
    /// </summary>
    private static readonly int LongestRest = OperatingSystem.IsMacOS() ? 3 : 8;

    /// <summary>What a frame takes on of work that could wait; the game itself needs less than a quarter of it.</summary>
    private static readonly TimeSpan Spare = TimeSpan.FromMilliseconds(4);

    /// <summary>The space in which everything is drawn up.</summary>
    public static Vector2 Least { get; } = new(1136, 640);

    /// <summary>The space in which everything is laid out: that one, and in a wider or higher window more of it.</summary>
    public static Vector2 Design { get; private set; } = Least;

    /// <summary>How much wider and higher it is than it was drawn up.</summary>
    public static Vector2 Stretch => Design / Least;

    /// <summary>Where a way at such an angle leads when all places are drawn apart.</summary>
    public static float Turned(float degrees) => Turned(degrees, Stretch);

    /// <summary>The angle at which such a way was drawn up.</summary>
    public static float Unturned(float degrees) => Turned(degrees, Vector2.One / Stretch);

    private static float Turned(float degrees, Vector2 stretch)
    {
        if (stretch == Vector2.One || degrees == 0) return degrees;
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return MathF.Atan2(sin * stretch.Y, cos * stretch.X) * (180 / MathF.PI);
    }

    /// <summary>The design space has another shape.</summary>
    public static event Action? Reshaped;

    public static bool IsOpen { get; private set; }

    /// <summary>Whether there is a window, or will be in a moment.</summary>
    internal static bool HasScreen { get; private set; }

    /// <summary>Whether this frame can still take on what could wait; a stepped game always has the time.</summary>
    public static bool HasTime => Host.Current.IsStepped || Clock.Elapsed - _began < Spare;

    /// <summary>Whether a picture must have all its parts: the first one, and what is photographed.</summary>
    internal static bool Waits => Host.Current.IsStepped || Shots.Count > 0 || Time.Frame <= 1;

    /// <summary>The player's hands were read; a tour puts its own in their place.</summary>
    public static event Action? BeforeFrame;

    /// <summary>Nothing before the window is open.</summary>
    public static string GraphicsCard { get; private set; } = "";

    /// <summary>The length of a frame that is stepped.</summary>
    public const double Step = 1.0 / Time.TargetFrameRate;

    /// <summary>How much faster than the player's clock the game runs.</summary>
    public static double Speed { get; set; } = 1;

    /// <summary>Whether frames are made as ever, but not handed to the graphics card: what they take then is our own work.</summary>
    public static bool IsRehearsal { get; set; }

    /// <summary>What the last frame took, without the wait for the next one.</summary>
    public static TimeSpan Work { get; private set; }

    /// <summary>Quads of the last frame and the calls that drew them.</summary>
    public static (int Quads, int Calls) Drawn => (Batch.QuadCount, Batch.CallCount);

    /// <summary>Opens the window, meanwhile builds the scene, and plays until the game is asked to end.</summary>
    public static void Run(string title, Action start, int width = 1136, int height = 640)
    {
        HasScreen = true;
        ReturnMemory();

        // Without a graphics card a window takes half a second, in which this thread touches nothing else.
        var scene = Task.Run(() =>
        {
            AudioDevice.Open();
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
    /// Pages of pictures take megabytes for a moment, on several threads: so large a piece goes back to the system when it is
    /// free. By itself, Linux would keep it for each thread.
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
            Raylib.SetTraceLogCallback(&Hear);
            Raylib.InitWindow(width, height, title);
            Raylib.SetTraceLogCallback(null);
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize((int)Least.X / 2, (int)Least.Y / 2);

        // The library would divide the mouse's place by the scale at the start, which is wrong once the window has changed its size.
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
    /// Plays and shows one frame, then waits until the next one is due. Stepped, it does not wait, draws only what is photographed,
    /// and can do without a window.
    /// </summary>
    public static void Frame()
    {
        if (_isHeld) Measure();
        else if (IsOpen) ReadInput();
        if (Host.Current.IsStepped)
        {
            BeforeFrame?.Invoke();
            Scene.Frame(Step * Speed);
            return;
        }
        if (Raylib.IsWindowMinimized() != _minimized) Scene.Pause(_minimized = !_minimized);
        if (Raylib.IsWindowFocused() != _focused) Scene.Focus(_focused = !_focused);
        BeforeFrame?.Invoke();
        _began = Clock.Elapsed;
        var passed = (_began - _last).TotalSeconds;
        Scene.Frame(Math.Min(passed, LongestFrame) * Speed, Math.Max(passed - LongestFrame, 0) * Speed);
        _last = _began;
        Work = Clock.Elapsed - _began;
        if (!_minimized) Raylib.SwapScreenBuffer();
        if (_isHeld) return;
        _due += TimeSpan.FromSeconds(Step);
        if (_due < Clock.Elapsed) _due = Clock.Elapsed;
        while (_due - Clock.Elapsed is { TotalMilliseconds: >= 1 } left)
        {
            Thread.Sleep(Math.Min((int)left.TotalMilliseconds, LongestRest));
            ReadInput();
        }
    }

    public static void Resize(int width, int height)
    {
        Raylib.SetWindowSize(width, height);

        // What is drawn upon grows with the swap of a frame, and a stepped game makes none.
        Raylib.SwapScreenBuffer();
    }

    public static void Close()
    {
        if (!IsOpen) return;
        Scene.Draw -= Draw;
        IsOpen = HasScreen = false;
        Raylib.CloseWindow();
    }

    /// <summary>The library's log while the window opens: nothing else names the graphics card, or the reason why there is no window.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Hear(int level, sbyte* format, sbyte* values)
    {
        var line = Logging.GetLogMessage((nint)format, (nint)values);
        if (line.Split("> Renderer:") is [_, var card]) GraphicsCard = card.Trim();
        else if (level >= (int)TraceLogLevel.Warning) Log.Warn(line);
        var error = line.Split(["GLFW: Error: ", " Description: "], StringSplitOptions.None);
        if (error is [_, _, var reason]) _problem = reason;

        // No OpenGL, an older version of it, no such pixels and no screen are the library's last words before it crashes.
        if (error is [_, "65542" or "65543" or "65545" or "65550", _] || line.StartsWith("GLFW: Failed to initialize", StringComparison.Ordinal)) GiveUp();
    }

    /// <summary>The library itself doesn't notice that it has no window, and would crash in a moment.</summary>
    private static void GiveUp()
    {
        Notice.Show(OperatingSystem.IsWindows()
            ? $"无法打开游戏窗口：需要支持 OpenGL 3.3 的显卡。请更新显卡驱动程序，然后重试。\n\n{_problem}"
            : $"no window could be opened: is there a screen? ({_problem})");
        Environment.Exit(1);
    }

    /// <summary>Saves a picture of the whole window, as PNG, when the frame has been drawn.</summary>
    public static void Shoot(string file) => Shots.Add(file);

    internal static string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>From the design space to the window's pixels.</summary>
    internal static View View => new(_pixels / Design, Vector2.Zero);

    /// <summary>Gives the design space the shape of so many pixels. A hundredth is stretched: nobody sees that, and 16:9 is what was drawn up.</summary>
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
        if (_minimized || (Host.Current.IsStepped && Shots.Count == 0)) return;
        Texture.FreeUnused();
        Texture.Arrive();
        Ahead.Run();
        Rlgl.Viewport(0, 0, (int)_pixels.X, (int)_pixels.Y);
        Rlgl.ClearColor(0, 0, 0, 255);
        using (Driver.Works()) Rlgl.ClearScreenBuffers();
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
