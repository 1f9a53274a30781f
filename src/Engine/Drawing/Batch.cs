using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Collects the frame's quads in one array and hands them to the graphics card in as few calls as can be: a new call
/// begins only when the texture, the material, the clip, the view or the kind of blending changes.
/// </summary>
public sealed partial class Batch
{
    private const int MaxQuads = 8192;

    private readonly Vertex[] _vertices = new Vertex[MaxQuads * 4];
    private Call[] _calls = new Call[64];
    private int _quads;
    private int _callCount;
    private bool _sameCall;

    private Texture? _texture;
    private Material? _material;
    private Blend _blend;
    private View _view = View.Plain;
    private Vector4 _clip;
    private Vector2 _seenCentre, _seenHalf = new(float.PositiveInfinity);

    /// <summary>How many quads and calls the frame took so far.</summary>
    public int QuadCount { get; private set; }

    public int CallCount { get; private set; }

    public Material? Material
    {
        get => _material;
        set
        {
            if (_material == value) return;
            _material = value;
            _sameCall = false;
        }
    }

    public Blend Blend
    {
        get => _blend;
        set
        {
            // Adding is the normal way with a colour that covers nothing.
            if (_blend == Blend.Multiply != (value == Blend.Multiply)) _sameCall = false;
            _blend = value;
        }
    }

    /// <summary>Below 1 while a coarser picture than the window's is drawn; texts are not made anew for it.</summary>
    internal float Fineness { get; set; } = 1;

    /// <summary>Window pixels to a world pixel, and where the world begins.</summary>
    public View View
    {
        get => _view;
        set
        {
            if (_view == value) return;
            _view = value;
            _sameCall = false;
            FindSeen();
        }
    }

    /// <summary>The part of the window that may be drawn on: left, bottom, right and top in window pixels.</summary>
    public Vector4 Clip
    {
        get => _clip;
        set
        {
            if (_clip == value) return;
            _clip = value;
            _sameCall = false;
            FindSeen();
        }
    }

    /// <summary>What lies outside the clip costs nothing more.</summary>
    private void FindSeen()
    {
        var a = _view.ToWorld(new Vector2(_clip.X, _clip.Y));
        var b = _view.ToWorld(new Vector2(_clip.Z, _clip.W));
        _seenCentre = (a + b) / 2;
        _seenHalf = Vector2.Abs(b - a) / 2;
    }

    /// <summary>A picture over a rectangle (x, y, width, height) of an object's space.</summary>
    public void Quad(Sprite sprite, in Matrix4x4 world, Vector4 rect, Color tint) => Quad(sprite.Texture, world, rect, sprite.Points, tint);

    /// <summary>A part of a texture, given by its left, upper, right and lower ends from 0 to 1.</summary>
    public void Quad(Texture texture, in Matrix4x4 world, Vector4 rect, Vector4 points, Color tint)
    {
        var color = Multiplied(tint);
        Quad(texture, world, rect, points, color, color);
    }

    /// <summary>The same with one colour above and another below.</summary>
    public void Quad(Texture texture, in Matrix4x4 world, Vector4 rect, Vector4 points, Color top, Color bottom) =>
        Quad(texture, world, rect, points, Multiplied(top), Multiplied(bottom));

    /// <summary>A plain rectangle. It uses the white corner of the texture in use, so it does not end the call.</summary>
    public void Fill(in Matrix4x4 world, Vector4 rect, Color tint)
    {
        var texture = _texture is { WhitePoint: not null } ? _texture : Texture.White;
        var white = texture.WhitePoint!.Value;
        Quad(texture, world, rect, new Vector4(white, white.X, white.Y), tint);
    }

    private void Quad(Texture texture, in Matrix4x4 world, Vector4 rect, Vector4 points, uint top, uint bottom)
    {
        var right = new Vector3(world.M11, world.M12, world.M13) * rect.Z;
        var up = new Vector3(world.M21, world.M22, world.M23) * rect.W;
        var origin = new Vector3(
            (rect.X * world.M11) + (rect.Y * world.M21) + world.M41,
            (rect.X * world.M12) + (rect.Y * world.M22) + world.M42,
            (rect.X * world.M13) + (rect.Y * world.M23) + world.M43);

        var reachX = (MathF.Abs(right.X) + MathF.Abs(up.X)) / 2;
        var reachY = (MathF.Abs(right.Y) + MathF.Abs(up.Y)) / 2;
        if (MathF.Abs(origin.X + ((right.X + up.X) / 2) - _seenCentre.X) >= reachX + _seenHalf.X) return;
        if (MathF.Abs(origin.Y + ((right.Y + up.Y) / 2) - _seenCentre.Y) >= reachY + _seenHalf.Y) return;

        ref var v = ref Next(texture);
        v.At = origin;
        v.Point = new Vector2(points.X, points.W);
        v.Color = bottom;
        v = ref Unsafe.Add(ref v, 1);
        v.At = origin + right;
        v.Point = new Vector2(points.Z, points.W);
        v.Color = bottom;
        v = ref Unsafe.Add(ref v, 1);
        v.At = origin + right + up;
        v.Point = new Vector2(points.Z, points.Y);
        v.Color = top;
        v = ref Unsafe.Add(ref v, 1);
        v.At = origin + up;
        v.Point = new Vector2(points.X, points.Y);
        v.Color = top;
    }

    /// <summary>Four corners in world space, in their order around the figure; for discs and bent strips. A triangle names its last corner twice.</summary>
    public void Corners(Texture texture, in Corner a, in Corner b, in Corner c, in Corner d)
    {
        ref var v = ref Next(texture);
        Set(ref v, a);
        Set(ref Unsafe.Add(ref v, 1), b);
        Set(ref Unsafe.Add(ref v, 2), c);
        Set(ref Unsafe.Add(ref v, 3), d);

        void Set(ref Vertex vertex, in Corner corner)
        {
            vertex.At = corner.At;
            vertex.Point = corner.Point;
            vertex.Color = Multiplied(corner.Color);
        }
    }

    /// <summary>A solid figure, in front of all that was drawn before.</summary>
    internal void Figure(Solid solid, Color tint)
    {
        BeginCall(Texture.White);
        (_calls[_callCount - 1].Solid, _calls[_callCount - 1].Tint) = (solid, tint);
        _sameCall = false;
    }

    private ref Vertex Next(Texture texture)
    {
        if (!_sameCall || texture != _texture) BeginCall(texture);
        if (_quads == MaxQuads)
        {
            Submit();
            BeginCall(texture);
        }
        _calls[_callCount - 1].Quads++;
        QuadCount++;
        return ref _vertices[_quads++ * 4];
    }

    private void BeginCall(Texture texture)
    {
        if (_callCount == _calls.Length) Array.Resize(ref _calls, _callCount * 2);
        texture.Prepare();
        _calls[_callCount++] = new Call
        {
            Texture = texture,
            Material = _material,
            Multiply = _blend == Blend.Multiply,
            View = _view,
            Clip = _clip,
            First = _quads,
        };
        _texture = texture;
        _sameCall = true;
        CallCount++;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private uint Multiplied(Color c)
    {
        uint a = c.A;
        var cover = _blend == Blend.Add ? 0 : a;
        if (a == 255) return c.R | ((uint)c.G << 8) | ((uint)c.B << 16) | (cover << 24);
        return Of(c.R, a) | (Of(c.G, a) << 8) | (Of(c.B, a) << 16) | (cover << 24);

        static uint Of(uint part, uint a) => ((part * a) + 127) / 255;
    }

    /// <summary>Quads that one call to the graphics card draws.</summary>
    private struct Call
    {
        public Texture Texture;
        public Material? Material;
        public bool Multiply;
        public View View;
        public Vector4 Clip;
        public int First, Quads;

        /// <summary>Stands alone in its call.</summary>
        public Solid? Solid;
        public Color Tint;
    }
}
