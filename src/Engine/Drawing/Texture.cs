using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture for the graphics card. It is uploaded when it is first drawn. Without pixels it is transparent, except for a white
/// corner that is used to draw plain rectangles.
/// </summary>
public sealed class Texture(int width, int height) : IDisposable
{
    private const int Corner = 3;

    private const int LargestSide = 4096;

    /// <summary>Mipmap bias in hundredths. Below 0, the larger of two mipmaps is preferred.</summary>
    private const int Sharper = -50;

    /// <summary>Seconds after which an unused page is removed from the graphics card. If needed again, it is read from its bundle.</summary>
    private const double Patience = 30;

    /// <summary>Maximum number of pages that are unpacked ahead at the same time, because each needs extra memory meanwhile.</summary>
    private const int MostComing = 4;

    private static readonly List<(uint ID, int Bytes)> Dropped = [];
    private static readonly List<Texture> Pages = [];

    /// <summary>Pages that are being unpacked, and those that follow.</summary>
    private static readonly List<Texture> Coming = [], Expected = [];

    /// <summary>Last frame in which a texture or letter was missing.</summary>
    private static long _missed = -2;

    private readonly Func<Stream>? _read;
    private byte[]? _pixels;

    /// <summary>Pixels of a page while it is unpacked on another thread, in unmanaged memory.</summary>
    private Task<nint>? _unpacked;
    private uint _id;
    private bool _repeat;
    private bool _disposed;
    private double _seenAt;

    /// <summary>Creates a texture whose pixels are read when it is first drawn, on any thread. The first 3 x 3 pixels have to be white.</summary>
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

    /// <summary>Memory of all textures on the graphics card, in bytes.</summary>
    public static long Memory { get; private set; }

    /// <summary>Whether the last frame lacked textures that are still being loaded.</summary>
    public static bool AreMissed => _missed >= Time.Frame - 1;

    /// <summary>Whether pictures are being loaded ahead.</summary>
    internal static bool AreComing => Coming.Count + Expected.Count > 0;

    public static Texture White { get; } = FromPixels(4, 4, Enumerable.Repeat((byte)255, 64).ToArray());

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>A point within white pixels, used to draw plain rectangles. Null if the first 3 x 3 pixels aren't white.</summary>
    public Vector2? WhitePoint { get; private set; } = new Vector2(1.5f / width, 1.5f / height);

    /// <summary>Whether the picture repeats beyond its edges.</summary>
    public bool Repeat
    {
        get => _repeat;
        set
        {
            _repeat = value;
            if (_id != 0) SetEdges();
        }
    }

    /// <summary>Reads a PNG, JPEG or WebP picture. Throws if the data are no picture, or if it is too large for a graphics card.</summary>
    public static Texture FromPng(ReadOnlySpan<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("the data are not a picture");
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

    /// <summary>Creates a texture from pixels: rows from the top, four bytes a pixel (RGBA), colours multiplied by opacity. The array is kept.</summary>
    public static Texture FromPixels(int width, int height, byte[] pixels)
    {
        var texture = new Texture(width, height);
        texture.SetPixels(pixels);
        return texture;
    }

    /// <summary>Creates a texture for drawing on. Its content is undefined until then.</summary>
    internal static Texture ToDrawOn(int width, int height) => new(width, height) { WhitePoint = null };

    /// <summary>Replaces the whole picture. The array must not be changed until the texture has been drawn.</summary>
    public void SetPixels(byte[] pixels)
    {
        if (pixels.Length != Width * Height * 4) throw new ArgumentException($"{pixels.Length} bytes don't fit a picture of {Width} x {Height}", nameof(pixels));
        _pixels = pixels;
        WhitePoint = StartsWhite(pixels) ? new Vector2(1.5f / Width, 1.5f / Height) : null;
    }

    /// <summary>Replaces a part of the picture right away.</summary>
    internal unsafe void SetPart(int x, int y, int width, int height, nint pixels)
    {
        if (Id == 0) return;
        using (Driver.Works()) Rlgl.UpdateTexture(_id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, (void*)pixels);
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        _pixels = null;
        _disposed = true;
        Pages.Remove(this);
        Unload();
    }

    /// <summary>The texture's number on the graphics card. 0 without a window, or after Dispose.</summary>
    internal uint Id
    {
        get
        {
            _seenAt = Time.Real;
            if (_pixels == null && _id != 0) return _id;
            if (_disposed || !Window.IsOpen) return 0;
            Upload();
            return _id;
        }
    }

    /// <summary>
    /// Whether the texture can be drawn right away. If not, it is loaded in the background and appears some frames later, so that the
    /// game doesn't stop for it.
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

    /// <summary>Whether the pixels still have to be read.</summary>
    private bool IsAway => _id == 0 && _unpacked == null && _read != null && _pixels == null && !_disposed && Window.HasScreen;

    /// <summary>Notes that something is missing in this frame and will be drawn in a later one.</summary>
    internal static void Miss() => _missed = Time.Frame;

    /// <summary>Starts unpacking the page on another thread.</summary>
    internal void Prepare()
    {
        if (!IsAway) return;
        _seenAt = Time.Real;
        _unpacked = Task.Run(Unpack);
        Pages.Add(this);
        Coming.Add(this);
    }

    /// <summary>Notes that the texture will soon be drawn, so that it is unpacked when no other one is waiting.</summary>
    internal void Expect()
    {
        if (Coming.Count < MostComing) Prepare();
        else if (IsAway && !Expected.Contains(this)) Expected.Add(this);
    }

    /// <summary>Uploads a page that has been unpacked, and more of them if the frame has time left.</summary>
    internal static void Arrive()
    {
        while (Coming.Count < MostComing && Expected.Count > 0)
        {
            Expected[0].Prepare();
            Expected.RemoveAt(0);
        }
        while (Coming.Count > 0)
        {
            // Pages that are needed on the screen right now come first.
            if (Coming.Where(static page => page._unpacked!.IsCompleted).MaxBy(static page => page._seenAt) is not { } page) return;
            page.Upload();
            if (!Window.HasTime && !Window.KeepsPicture) return;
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

    /// <summary>Size on the graphics card. The mipmaps of a page add a third.</summary>
    private int Bytes => Width * Height * (_read == null ? 12 : 16) / 3;

    /// <summary>
    /// Number of mipmaps, the full size included. Pages are mostly drawn at less than half their size, where mipmaps keep edges
    /// smooth. They follow the picture in memory, down to a single pixel.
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

    /// <summary>Fills the texture with transparent pixels, some rows at a time, and the corner with white.</summary>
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

    /// <summary>Reads and unpacks the pixels. Missing ones become bright magenta, to be noticed.</summary>
    private unsafe nint Unpack()
    {
        var size = Width * Height * 4;

        // All mipmaps together need a third of the picture's size, and a little more for odd sizes.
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

    /// <summary>Frees textures that the garbage collector has found, and one page that hasn't been drawn for a while.</summary>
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
        // Only one page in each frame, because a closed view leaves many.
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
