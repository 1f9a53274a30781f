using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture on the graphics card, or waiting to get there: it is uploaded when first drawn. Without pixels it is clear,
/// but for the white corner that serves for plain rectangles.
/// </summary>
public sealed class Texture(int width, int height) : IDisposable
{
    private const int Corner = 3;

    private const int LargestSide = 4096;

    /// <summary>Hundredths by which the larger of two copies is preferred.</summary>
    private const int Sharper = -50;

    /// <summary>Seconds after which a page that nobody saw leaves the graphics card. It comes back from its bundle.</summary>
    private const double Patience = 30;

    /// <summary>So many are unpacked ahead at the same time: each takes memory of its own meanwhile.</summary>
    private const int MostComing = 4;

    private static readonly List<(uint ID, int Bytes)> Dropped = [];
    private static readonly List<Texture> Pages = [];

    /// <summary>Pages on their way, and those that follow when there is room.</summary>
    private static readonly List<Texture> Coming = [], Expected = [];

    /// <summary>The last frame without all its pictures.</summary>
    private static long _missed = -2;

    private readonly Func<Stream>? _read;
    private byte[]? _pixels;

    /// <summary>The pixels of a page, in memory of its own, being unpacked beside the game.</summary>
    private Task<nint>? _unpacked;
    private uint _id;
    private bool _repeat;
    private bool _gone;
    private double _seenAt;

    /// <summary>Its pixels are read when it is first drawn, on any thread; the first 3 x 3 must be white.</summary>
    internal Texture(int width, int height, Func<Stream> read)
        : this(width, height)
    {
        _read = read;
    }

    ~Texture()
    {
        if (_id == 0) return;
        lock (Dropped) Dropped.Add((_id, Bytes));
    }

    /// <summary>Bytes of all pictures on the graphics card.</summary>
    public static long Memory { get; private set; }

    /// <summary>Whether the last picture lacked some parts, which are on their way.</summary>
    public static bool AreMissed => _missed >= Time.Frame - 1;

    public static Texture White { get; } = FromPixels(4, 4, Enumerable.Repeat((byte)255, 64).ToArray());

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>A point within white pixels, if its first 3 x 3 pixels are white: such a page serves for plain rectangles too.</summary>
    public Vector2? WhitePoint { get; private set; } = new Vector2(1.5f / width, 1.5f / height);

    /// <summary>Whether it goes on beyond its edges.</summary>
    public bool Repeat
    {
        get => _repeat;
        set
        {
            _repeat = value;
            if (_id != 0) SetEdges();
        }
    }

    /// <summary>Reads an encoded picture (PNG, JPEG, WebP); throws when it is none, or unpacks to more than a card can hold.</summary>
    public static Texture FromPng(ReadOnlySpan<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("this is no picture");
        if (Math.Max(codec.Info.Width, codec.Info.Height) > LargestSide)
            throw new InvalidDataException($"a picture of {codec.Info.Width} x {codec.Info.Height} is too large");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[info.BytesSize];
        SKCodecResult result;
        unsafe
        {
            fixed (byte* at = pixels) result = codec.GetPixels(info, (nint)at);
        }
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) throw new InvalidDataException($"the picture cannot be read: {result}");
        return FromPixels(info.Width, info.Height, pixels);
    }

    /// <summary>Takes over rows from above, four bytes a pixel, red first, colours multiplied with their cover.</summary>
    public static Texture FromPixels(int width, int height, byte[] pixels)
    {
        var texture = new Texture(width, height);
        texture.SetPixels(pixels);
        return texture;
    }

    /// <summary>It holds nothing before it is drawn on.</summary>
    internal static Texture ToDrawOn(int width, int height) => new(width, height) { WhitePoint = null };

    /// <summary>Replaces the whole picture; the array belongs to the texture until it is next drawn.</summary>
    public void SetPixels(byte[] pixels)
    {
        if (pixels.Length != Width * Height * 4) throw new ArgumentException($"{pixels.Length} bytes are no picture of {Width} x {Height}", nameof(pixels));
        _pixels = pixels;
        WhitePoint = StartsWhite(pixels) ? new Vector2(1.5f / Width, 1.5f / Height) : null;
    }

    /// <summary>Replaces a part of it at once.</summary>
    internal unsafe void SetPart(int x, int y, int width, int height, nint pixels)
    {
        if (Id == 0) return;
        using (Driver.Works()) Rlgl.UpdateTexture(_id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, (void*)pixels);
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        _pixels = null;
        _gone = true;
        Pages.Remove(this);
        Unload();
    }

    /// <summary>Its number on the graphics card; 0 without a window, and when its bundle was closed.</summary>
    internal uint Id
    {
        get
        {
            _seenAt = Time.Real;
            if (_pixels == null && _id != 0) return _id;
            if (_gone || !Window.IsOpen) return 0;
            Upload();
            return _id;
        }
    }

    /// <summary>
    /// Whether it can be drawn without a wait. If not, it is on its way, and its pictures appear some frames later: no page is
    /// worth that the whole game stands still.
    /// </summary>
    internal bool IsHere
    {
        get
        {
            if (_id != 0 || (_unpacked == null && !IsAway) || Window.Waits) return true;
            _seenAt = Time.Real;
            Miss();
            Prepare();
            return false;
        }
    }

    /// <summary>Whether it has still to be read.</summary>
    private bool IsAway => _id == 0 && _unpacked == null && _read != null && _pixels == null && !_gone && Window.HasScreen;

    /// <summary>This frame's picture lacks something that comes with a later one.</summary>
    internal static void Miss() => _missed = Time.Frame;

    /// <summary>Begins to unpack a page that is to be drawn, beside the game and beside others.</summary>
    internal void Prepare()
    {
        if (!IsAway) return;
        _seenAt = Time.Real;
        _unpacked = Task.Run(Unpack);
        Pages.Add(this);
        Coming.Add(this);
    }

    /// <summary>It will be drawn before long: it comes when no other has to.</summary>
    internal void Expect()
    {
        if (Coming.Count < MostComing) Prepare();
        else if (IsAway && !Expected.Contains(this)) Expected.Add(this);
    }

    /// <summary>Brings pages to the graphics card that have been unpacked: one, and more while the frame has time for it.</summary>
    internal static void Arrive()
    {
        while (Coming.Count < MostComing && Expected.Count > 0)
        {
            Expected[0].Prepare();
            Expected.RemoveAt(0);
        }
        while (Coming.Count > 0)
        {
            // What is missed on the screen comes first.
            if (Coming.Where(static page => page._unpacked!.IsCompleted).MaxBy(static page => page._seenAt) is not { } page) return;
            page.Upload();
            if (!Window.HasTime) return;
        }
    }

    private unsafe void Upload()
    {
        Prepare();
        fixed (byte* own = _pixels)
        {
            var pixels = own != null ? own : _unpacked != null ? (byte*)_unpacked.GetAwaiter().GetResult() : null;
            if (_id == 0)
            {
                var copies = _unpacked != null && own == null ? Copies : 1;
                using (Driver.Works()) _id = Rlgl.LoadTexture(pixels, Width, Height, PixelFormat.UncompressedR8G8B8A8, copies);
                if (pixels == null && WhitePoint != null) Clear();
                Memory += Bytes;
                Rlgl.TextureParameters(_id, Rlgl.TEXTURE_MIN_FILTER, copies > 1 ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
                Rlgl.TextureParameters(_id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
                if (copies > 1) Rlgl.TextureParameters(_id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, Sharper);
                SetEdges();
            }
            else
            {
                Rlgl.UpdateTexture(_id, 0, 0, Width, Height, PixelFormat.UncompressedR8G8B8A8, pixels);
            }
        }
        _pixels = null;
        Forget();
    }

    /// <summary>On the graphics card; the smaller copies of a page take a third more.</summary>
    private int Bytes => Width * Height * (_read == null ? 12 : 16) / 3;

    /// <summary>
    /// A page is mostly seen at less than half its size: copies of a half, a quarter and so on keep its edges smooth there. They
    /// lie behind it in memory, down to a single pixel.
    /// </summary>
    private int Copies => 1 + int.Log2(Math.Max(Width, Height));

    internal static unsafe void AddCopies(uint* from, int width, int height)
    {
        const uint Half = 0x00FF00FF, Round = 0x00020002;
        while (width > 1 || height > 1)
        {
            var to = from + (width * height);
            var (right, below) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
            var (w, h) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            for (var y = 0; y < h; y++)
            {
                var row = from + (2 * y * below);
                for (var x = 0; x < w; x++, row += 1 + right)
                {
                    var (a, b, c, d) = (row[0], row[right], row[below], row[below + right]);
                    var even = ((a & Half) + (b & Half) + (c & Half) + (d & Half) + Round) >> 2;
                    var odd = ((a >> 8) & Half) + ((b >> 8) & Half) + ((c >> 8) & Half) + ((d >> 8) & Half) + Round;
                    to[(y * w) + x] = (even & Half) | ((odd << 6) & ~Half);
                }
            }
            from = to;
            (width, height) = (w, h);
        }
    }

    /// <summary>Fills it with clear pixels, a few rows at a time, and the white corner.</summary>
    private unsafe void Clear()
    {
        const int Rows = 16;
        var pixels = new byte[Width * Rows * 4];
        fixed (byte* rows = pixels)
        {
            for (var y = 0; y < Height; y += Rows) SetPart(0, y, Width, Math.Min(Rows, Height - y), (nint)rows);
            pixels.AsSpan(0, Corner * Corner * 4).Fill(255);
            SetPart(0, 0, Corner, Corner, (nint)rows);
        }
    }

    /// <summary>What cannot be read is left in a colour that nobody overlooks.</summary>
    private unsafe nint Unpack()
    {
        var size = Width * Height * 4;

        // All copies together are a third of it, and a little for odd sides.
        var memory = (nint)NativeMemory.Alloc((nuint)((size * 4L / 3) + (16 * (Width + Height))));
        var rows = new Span<byte>((void*)memory, size);
        try
        {
            using var stream = _read!();
            for (int count; rows.Length > 0; rows = rows[count..])
                if ((count = stream.Read(rows)) == 0) throw new EndOfStreamException();
        }
        catch (Exception error)
        {
            Log.Error(error, "a picture is missing or damaged");
            MemoryMarshal.Cast<byte, uint>(rows).Fill(0xFFFF00FF);
        }
        AddCopies((uint*)memory, Width, Height);
        return memory;
    }

    private unsafe void Forget()
    {
        if (_unpacked != null) NativeMemory.Free((void*)_unpacked.GetAwaiter().GetResult());
        _unpacked = null;
        Coming.Remove(this);
    }

    private void Unload()
    {
        Forget();
        if (_id == 0) return;
        if (Window.IsOpen) Rlgl.UnloadTexture(_id);
        Memory -= Bytes;
        _id = 0;
    }

    /// <summary>Frees what the garbage collector found unused, and a page of a view that is long closed.</summary>
    internal static void FreeUnused()
    {
        lock (Dropped)
        {
            foreach (var (id, bytes) in Dropped)
            {
                Rlgl.UnloadTexture(id);
                Memory -= bytes;
            }
            Dropped.Clear();
        }
        // One a frame: a view that was left leaves many.
        if (Pages.FindIndex(static page => Time.Real - page._seenAt > Patience) is var old and >= 0)
        {
            Pages[old].Unload();
            Pages.RemoveAt(old);
        }
    }

    private void SetEdges()
    {
        var wrap = _repeat ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(_id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(_id, Rlgl.TEXTURE_WRAP_T, wrap);
    }

    private bool StartsWhite(byte[] pixels)
    {
        if (Width < Corner || Height < Corner) return false;
        for (var row = 0; row < Corner; row++)
            if (pixels.AsSpan(row * Width * 4, Corner * 4).ContainsAnyExcept((byte)255)) return false;
        return true;
    }
}
