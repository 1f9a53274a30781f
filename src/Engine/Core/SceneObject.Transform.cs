using System.Numerics;

namespace Engine;

/// <summary>Place and size of the object in pixels, y up and z away from the player; angles in degrees.</summary>
public sealed partial class SceneObject
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f);
    private Vector2 _anchored, _sizeDelta;
    private float _z;
    private Vector3 _angles;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world;
    private bool _worldKnown;
    private float _give = 1;
    private WindowFit _fit;

    /// <summary>Increases with each change that can affect the place or size of controls in a layout.</summary>
    internal int LayoutVersion { get; private set; }

    /// <summary>
    /// Point of the parent's rectangle that the object is attached to, from 0 to 1 from the lower left. If it differs from AnchorMax,
    /// the object stretches with its parent.
    /// </summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => SetRect(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => SetRect(ref _anchorMax, value);
    }

    /// <summary>Point of the object's own rectangle that lies at its position, from 0 to 1 from the lower left.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => SetRect(ref _pivot, value);
    }

    /// <summary>Distance from the anchor point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchored;
        set => Set(ref _anchored, value);
    }

    /// <summary>The object's size; if it stretches with its parent, the difference from the anchors' distance.</summary>
    public Vector2 SizeDelta
    {
        get => _fit == WindowFit.Covers ? Window.Design : _sizeDelta;
        set
        {
            if (_fit == WindowFit.Covers) Fit = WindowFit.None;
            SetRect(ref _sizeDelta, value);
        }
    }

    public WindowFit Fit
    {
        get => _fit;
        set
        {
            if (_fit == value) return;
            _fit = value;
            FollowWindow();
        }
    }

    /// <summary>The actual size, for any anchors.</summary>
    public Vector2 Size
    {
        get => _fit == WindowFit.Covers || _anchorMin == _anchorMax || _parent == null ? SizeDelta : (_parent.Size * (_anchorMax - _anchorMin)) + _sizeDelta;
        set => SizeDelta = _anchorMin == _anchorMax || _parent == null ? value : value - (_parent.Size * (_anchorMax - _anchorMin));
    }

    /// <summary>The object's rectangle relative to its position: x and y of the lower left corner, width, height.</summary>
    public Vector4 Rect
    {
        get
        {
            var size = Size;
            return new Vector4(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public Vector3 LocalPosition
    {
        get
        {
            var at = AnchorPoint + _anchored;
            return new Vector3(at, _z);
        }
        set
        {
            var anchored = new Vector2(value.X, value.Y) - AnchorPoint;
            if (anchored == _anchored && _z == value.Z) return;
            _anchored = anchored;
            _z = value.Z;
            TransformChanged();
        }
    }

    public Vector3 LocalAngles
    {
        get => _angles;
        set => Set(ref _angles, value);
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set => Set(ref _scale, value);
    }

    /// <summary>Extra scale around the rectangle's centre, for a control that reacts to the pointer. Independent of other animations.</summary>
    internal float Give
    {
        get => _give;
        set => Set(ref _give, value);
    }

    public Matrix4x4 World
    {
        get
        {
            if (_worldKnown) return _world;
            var local = WithStirs(LocalMatrix());
            if (_parent != null) local.Translation *= _parent.Spread;
            _world = _parent == null ? local : local * _parent.World;
            _worldKnown = true;
            return _world;
        }
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set
        {
            if (_parent == null) LocalPosition = value;
            else if (_parent.World.GetDeterminant() != 0) LocalPosition = _parent.ToLocal(value);
        }
    }

    /// <summary>Rotation around the z axis in the world, in degrees.</summary>
    public float WorldTurn
    {
        get
        {
            var world = World;
            return MathF.Atan2(world.M12, world.M11) * (180 / MathF.PI);
        }
        set
        {
            var turn = _parent == null ? value : value - _parent.WorldTurn;
            LocalAngles = _angles with { Z = _parent is { _fit: WindowFit.Spreads } ? Window.Unturned(turn) : turn };
        }
    }

    /// <summary>The object's scale multiplied by that of all its parents.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var scale = _scale;
            for (var o = _parent; o != null; o = o._parent) scale *= o._scale;
            return scale;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local * Spread, World);

    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) / Spread : Vector3.Zero;

    /// <summary>Factor by which the positions of the children are moved apart.</summary>
    private Vector3 Spread => _fit == WindowFit.Spreads ? new Vector3(Window.Stretch, 1) : Vector3.One;

    private Vector2 AnchorPoint
    {
        get
        {
            if (_parent == null) return _fit == WindowFit.Covers ? Window.Design * _pivot : Vector2.Zero;
            var size = _parent.Size;
            return size == Vector2.Zero ? Vector2.Zero : size * (_anchorMin + ((_anchorMax - _anchorMin) * _pivot) - _parent._pivot);
        }
    }

    private (Vector3 Position, float Turn, Vector3 Scale) WorldPlace
    {
        get => (WorldPosition, WorldTurn, WorldScale);
        set
        {
            var above = _parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(Divide(value.Scale.X, above.X), Divide(value.Scale.Y, above.Y), Divide(value.Scale.Z, above.Z));
            WorldTurn = value.Turn;
            WorldPosition = value.Position;

            static float Divide(float a, float b) => b == 0 ? a : a / b;
        }
    }

    private Matrix4x4 LocalMatrix()
    {
        var position = LocalPosition;
        var angles = _parent is { _fit: WindowFit.Spreads } ? _angles with { Z = Window.Turned(_angles.Z) } : _angles;
        Matrix4x4 m;
        if (angles == Vector3.Zero)
        {
            m = Matrix4x4.CreateScale(_scale);
        }
        else if (angles.X == 0 && angles.Y == 0)
        {
            var (sin, cos) = MathF.SinCos(angles.Z * (MathF.PI / 180));
            m = Matrix4x4.Identity;
            m.M11 = _scale.X * cos;
            m.M12 = _scale.X * sin;
            m.M21 = -_scale.Y * sin;
            m.M22 = _scale.Y * cos;
            m.M33 = _scale.Z;
        }
        else
        {
            var radians = angles * (MathF.PI / 180);
            m = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateRotationZ(radians.Z)
                * Matrix4x4.CreateRotationX(radians.X) * Matrix4x4.CreateRotationY(radians.Y);
        }
        if (_fit == WindowFit.Stretches) m *= Matrix4x4.CreateScale(new Vector3(Window.Stretch, 1));
        if (_fit == WindowFit.Widens) m *= Matrix4x4.CreateScale(Window.Stretch.X, 1, 1);
        if (_fit == WindowFit.Grows)
        {
            var growth = MathF.Max(Window.Stretch.X, Window.Stretch.Y);
            m *= Matrix4x4.CreateScale(growth);
            position.Y += ((Window.Least.Y * growth) - Window.Design.Y) / 2;
        }
        m.Translation = position;
        if (_give == 1) return m;
        var rect = Rect;
        return Matrix4x4.CreateScale(_give, _give, 1, new Vector3(rect.X + (rect.Z / 2), rect.Y + (rect.W / 2), 0)) * m;
    }

    private bool Set<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (field.Equals(value)) return false;
        field = value;
        TransformChanged();
        return true;
    }

    private void SetRect(ref Vector2 field, Vector2 value)
    {
        if (!Set(ref field, value)) return;
        RectChanged();
        LayoutChanged();
    }

    /// <summary>Moves the children along, because they are attached to this rectangle.</summary>
    private void RectChanged()
    {
        LayoutVersion++;
        foreach (var child in _children)
        {
            child.TransformChanged();
            if (child._anchorMin != child._anchorMax) child.RectChanged();
        }
    }

    /// <summary>Updates the places of everything below after the window's shape has changed.</summary>
    internal void FollowWindow()
    {
        _worldKnown = false;
        LayoutVersion++;
        foreach (var child in _children) child.FollowWindow();
    }

    private void TransformChanged()
    {
        if (!_worldKnown) return;
        _worldKnown = false;
        foreach (var child in _children) child.TransformChanged();
    }

    /// <summary>Marks the layouts above this object as changed.</summary>
    public void LayoutChanged()
    {
        for (var o = this; o != null; o = o._parent) o.LayoutVersion++;
    }

    private void CopyTransform(SceneObject other)
    {
        _anchorMin = other._anchorMin;
        _anchorMax = other._anchorMax;
        _pivot = other._pivot;
        _anchored = other._anchored;
        _sizeDelta = other._sizeDelta;
        _z = other._z;
        _angles = other._angles;
        _scale = other._scale;
        _fit = other._fit;
    }
}
