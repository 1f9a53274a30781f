using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>A picture on the graphics card, or waiting to get there: it is uploaded when first drawn.</summary>
public sealed class Texture(int width, int height) : IDisposable
{
    private static readonly List<uint> Dropped = [];

    private readonly Func<byte[]>? _read;
    private byte[]? _pixels;
    private uint _id;
    private bool _repeat;
    private bool _gone;

    /// <summary>Its pixels are read when it is first drawn; the first 3 x 3 must be white.</summary>
    internal Texture(int width, int height, Func<byte[]> read)
        : this(width, height)
    {
        _read = read;
        WhitePoint = new Vector2(1.5f / width, 1.5f / height);
    }

    ~Texture()
    {
        if (_id == 0) return;
        lock (Dropped) Dropped.Add(_id);
    }

    public static Texture White { get; } = FromPixels(4, 4, Enumerable.Repeat((byte)255, 64).ToArray());

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>A point within white pixels; a page whose first 3 x 3 pixels are white serves for plain rectangles too.</summary>
    public Vector2? WhitePoint { get; private set; }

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

    /// <summary>Reads an encoded picture (PNG, JPEG, WebP); throws when it is none.</summary>
    public static Texture FromPng(ReadOnlySpan<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("this is no picture");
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
        if (Id != 0) Rlgl.UpdateTexture(_id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, (void*)pixels);
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        _pixels = null;
        _gone = true;
        if (_id != 0 && Window.IsOpen) Rlgl.UnloadTexture(_id);
        _id = 0;
    }

    /// <summary>Its number on the graphics card; 0 without a window, and when its bundle was closed.</summary>
    internal unsafe uint Id
    {
        get
        {
            if (_pixels == null && _id != 0) return _id;
            if (_gone || !Window.IsOpen) return 0;
            _pixels ??= _read?.Invoke();
            fixed (byte* pixels = _pixels)
            {
                if (_id != 0)
                {
                    Rlgl.UpdateTexture(_id, 0, 0, Width, Height, PixelFormat.UncompressedR8G8B8A8, pixels);
                }
                else
                {
                    _id = Rlgl.LoadTexture(pixels, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
                    Rlgl.TextureParameters(_id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
                    Rlgl.TextureParameters(_id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
                    SetEdges();
                }
            }
            _pixels = null;
            return _id;
        }
    }

    /// <summary>Frees what the garbage collector found unused.</summary>
    internal static void FreeDropped()
    {
        lock (Dropped)
        {
            foreach (var id in Dropped) Rlgl.UnloadTexture(id);
            Dropped.Clear();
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
        if (Width < 3 || Height < 3) return false;
        for (var row = 0; row < 3; row++)
            if (pixels.AsSpan(row * Width * 4, 12).ContainsAnyExcept((byte)255)) return false;
        return true;
    }
}
