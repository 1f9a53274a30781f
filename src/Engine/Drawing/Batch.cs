using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Collects quads in one array and draws them in as few calls as possible. A new call begins only when texture, material, clip, view
/// or blending changes.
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

    /// <summary>Number of quads in this frame so far.</summary>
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
            // Normal and Add share one blending mode: for Add, the vertices' alpha is 0.
            if (_blend == Blend.Multiply != (value == Blend.Multiply)) _sameCall = false;
            _blend = value;
        }
    }

    /// <summary>
    /// Resolution of the current picture relative to the window's. Below 1 for the blurred background, so that texts reuse their
    /// letters there.
    /// </summary>
    internal float Fineness { get; set; } = 1;

    /// <summary>Whether the frame waits for the pictures and letters of what is drawn now: see <see cref="Camera.ShowsWhole"/>.</summary>
    internal bool IsWhole
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _sameCall = false;
        }
    }

    /// <summary>Scale and offset from world coordinates to pixels of the window.</summary>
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

    /// <summary>The part of the window that can be drawn on: left, bottom, right and top in pixels.</summary>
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

    /// <summary>Finds the visible part of the world, so that quads outside are skipped.</summary>
    private void FindSeen()
    {
        var a = _view.ToWorld(new Vector2(_clip.X, _clip.Y));
        var b = _view.ToWorld(new Vector2(_clip.Z, _clip.W));
        _seenCentre = (a + b) / 2;
        _seenHalf = Vector2.Abs(b - a) / 2;
    }

    /// <summary>The area of everything that was drawn since a number of quads, in pixels of the window: left, bottom, right and top.</summary>
    internal Vector4 AreaSince(int quads)
    {
        var (from, to) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var vertex in _vertices.AsSpan(0, _quads * 4)[^Math.Min(_quads * 4, (QuadCount - quads) * 4)..])
        {
            var at = _view.ToWindow(new Vector2(vertex.At.X, vertex.At.Y));
            (from, to) = (Vector2.Min(from, at), Vector2.Max(to, at));
        }
        return new Vector4(from, to.X, to.Y);
    }

    /// <summary>Draws a sprite on a rectangle (x, y, width, height) in an object's coordinates.</summary>
    public void Quad(Sprite sprite, in Matrix4x4 world, Vector4 rect, Color tint) => Quad(sprite.Texture, world, rect, sprite.Points, tint);

    /// <summary>Draws a part of a texture, given by its left, top, right and bottom edges from 0 to 1.</summary>
    public void Quad(Texture texture, in Matrix4x4 world, Vector4 rect, Vector4 points, Color tint)
    {
        var color = Multiplied(tint);
        Quad(texture, world, rect, points, color, color);
    }

    /// <summary>Draws a part of a texture with a gradient from the top to the bottom colour.</summary>
    public void Quad(Texture texture, in Matrix4x4 world, Vector4 rect, Vector4 points, Color top, Color bottom) =>
        Quad(texture, world, rect, points, Multiplied(top), Multiplied(bottom));

    /// <summary>Draws a plain rectangle. It uses the white corner of the current texture, so that no new call is needed.</summary>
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

    /// <summary>
    /// Draws a quad by its corners in world coordinates, in order around its edge, for discs and bent strips. For a triangle, the
    /// last corner is given twice.
    /// </summary>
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

    /// <summary>Draws a solid model in front of everything drawn before.</summary>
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
            IsWhole = IsWhole,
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

    /// <summary>A group of quads that the graphics card draws with one call.</summary>
    private struct Call
    {
        public Texture Texture;
        public Material? Material;
        public bool Multiply;
        public View View;
        public Vector4 Clip;
        public int First, Quads;

        /// <summary>Whether the frame waits for missing textures instead of leaving them out.</summary>
        public bool IsWhole;

        /// <summary>A 3D model. It is always drawn by a call of its own.</summary>
        public Solid? Solid;
        public Color Tint;
    }
}
