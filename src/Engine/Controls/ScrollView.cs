using System.Numerics;

namespace Engine;

/// <summary>A scrollable area. It is moved by dragging, by the wheel or by code.</summary>
public class ScrollView : Component, IPointerTarget
{
    private static readonly Vector2 Middle = new(0.5f);

    private Vector2 _speed, _wheel, _grabbed, _start;
    private Vector4 _seen;
    private bool _dragging;

    /// <summary>The area through which the content is visible. Default: the child "Viewport", otherwise the object itself.</summary>
    public SceneObject? Viewport { get; set; }

    /// <summary>The part that scrolls. Default: the viewport's child "Content", otherwise its first child with a layout.</summary>
    public SceneObject? Content { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Whether the content can be dragged beyond its ends and then springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Whether the content keeps moving for a moment after a drag.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Pixels for one notch of the wheel.</summary>
    public float WheelStep { get; set; } = 80;

    /// <summary>Raised with the new position when the content has moved or changed its size.</summary>
    public event Action<Vector2>? Changed;

    public void ClearChanged() => Changed = null;

    /// <summary>Scroll position from 0 to 1 on each axis: x = 0 is the left end, y = 1 the top.</summary>
    [NotCopied]
    public Vector2 Position
    {
        get
        {
            if (!Prepare(out var view, out var content)) return Vector2.UnitY;
            var hidden = new Vector2(content.Z - view.Z, content.W - view.W);
            return new Vector2(
                hidden.X > 0.01f ? Math.Clamp((view.X - content.X) / hidden.X, 0, 1) : 0,
                hidden.Y > 0.01f ? Math.Clamp((view.Y - content.Y) / hidden.Y, 0, 1) : 1);
        }
        set
        {
            Layouts.Finish();
            if (!Prepare(out var view, out var content)) return;
            Stop();
            var left = view.X - (Math.Max(0, content.Z - view.Z) * value.X);
            var bottom = content.W > view.W ? view.Y - ((content.W - view.W) * value.Y) : view.Y + view.W - content.W;
            Move(new Vector2(left - content.X, bottom - content.Y));
        }
    }

    /// <summary>Visible part of the content's height, from 0 to 1.</summary>
    public float SeenPart => Prepare(out var view, out var content) && content.W > view.W ? view.W / content.W : 1;

    /// <summary>Ends all movement.</summary>
    public void Stop() => _speed = _wheel = Vector2.Zero;

    public void ToTop() => Position = new Vector2(0, 1);

    public void ToBottom() => Position = Vector2.Zero;

    public virtual bool Takes(PointerKind kind) =>
        kind is PointerKind.PrepareDrag or PointerKind.BeginDrag or PointerKind.Drag or PointerKind.EndDrag or PointerKind.Scroll;

    public virtual void OnPointer(PointerKind kind, PointerData data)
    {
        if (!Prepare(out var view, out var content)) return;
        switch (kind)
        {
            case PointerKind.PrepareDrag:
                Stop();
                break;
            case PointerKind.BeginDrag:
                _dragging = true;
                _grabbed = data.In(Viewport!);
                _start = new Vector2(content.X, content.Y);
                break;
            case PointerKind.Drag when _dragging:
                var wanted = _start + data.In(Viewport!) - _grabbed;
                var back = Back(view, content with { X = wanted.X, Y = wanted.Y });
                if (Elastic) back = new Vector2(Resist(back.X, view.Z), Resist(back.Y, view.W));
                Move(wanted + back - new Vector2(content.X, content.Y));
                break;
            case PointerKind.EndDrag:
                _dragging = false;
                if (!Inertia) _speed = Vector2.Zero;
                break;
            case PointerKind.Scroll:
                _speed = Vector2.Zero;
                _wheel += (Vertical ? -Vector2.UnitY : Vector2.UnitX) * (data.Wheel * WheelStep);
                break;
        }
    }

    protected override void OnEnabled() => Layouts.Add(this);

    protected override void OnDisabled()
    {
        Layouts.Remove(this);
        _dragging = false;
        Stop();
    }

    /// <summary>Moves the anchor of centred content to its upper left corner, so that it grows to the right and down.</summary>
    protected override void OnCreated()
    {
        if (!Prepare(out var view, out var content) || Content!.AnchorMin != Middle || Content.AnchorMax != Middle || Content.Pivot != Middle) return;
        Content.AnchorMin = Content.AnchorMax = Content.Pivot = Vector2.UnitY;
        Content.AnchoredPosition = new Vector2(content.X - view.X, content.Y + content.W - view.Y - view.W);
    }

    protected override void OnFirstRun()
    {
        if (!Prepare(out _, out _)) return;
        if (Viewport!.GetComponent<Mask>() == null) Viewport.AddComponent<Mask>();

        // Without a graphic, the view couldn't be dragged at the gaps between its rows.
        if (Object.GetComponent<Graphic>() == null) AddComponent<TouchArea>();
    }

    /// <summary>Moves the content in each frame, after all layouts are up to date.</summary>
    internal void Step()
    {
        if (!Prepare(out var view, out var content)) return;
        var seconds = Time.RealDelta;
        if (_dragging)
        {
            // Average speed of the drag, with which the content goes on after its release. It drops to 0 while the pointer rests.
            var moved = new Vector2(content.X - _seen.X, content.Y - _seen.Y);
            if (seconds > 0) _speed = Vector2.Lerp(_speed, moved / seconds, Math.Min(1, seconds * 12));
        }
        else
        {
            Move(_seen == default ? Back(view, content) : Glide(view, content, seconds));
        }
        if (!Prepare(out view, out content) || content == _seen) return;
        _seen = content;
        Changed?.Invoke(Position);
    }

    private Vector2 Glide(Vector4 view, Vector4 content, float seconds)
    {
        var back = Back(view, content);
        _speed.X *= MathF.Pow(back.X == 0 ? 0.135f : 1e-8f, seconds);
        _speed.Y *= MathF.Pow(back.Y == 0 ? 0.135f : 1e-8f, seconds);
        if (_speed.LengthSquared() < 4) _speed = Vector2.Zero;

        var turned = _wheel.LengthSquared() < 1 ? _wheel : _wheel * (1 - MathF.Exp(-18 * seconds));
        _wheel -= turned;
        var move = (_speed * seconds) + turned;

        // Unlike a drag, the wheel never moves the content beyond its ends.
        var after = Back(view, content with { X = content.X + move.X, Y = content.Y + move.Y });
        if (!Elastic || turned != Vector2.Zero) return move + after;
        return move + (back.LengthSquared() < 0.25f ? back : back * (1 - MathF.Exp(-12 * seconds)));
    }

    /// <summary>Distance back to the nearest valid position. Content that is smaller than the view belongs in the upper left corner.</summary>
    private Vector2 Back(Vector4 view, Vector4 content)
    {
        var left = view.X - content.X;
        var right = left + view.Z - content.Z;
        var bottom = view.Y - content.Y;
        var top = bottom + view.W - content.W;
        return new Vector2(
            !Horizontal ? 0 : content.Z <= view.Z ? left : Math.Clamp(0, right, left),
            !Vertical ? 0 : content.W <= view.W ? top : Math.Clamp(0, top, bottom));
    }

    /// <summary>Reduces the movement beyond an end: the further the content is pulled, the less it follows.</summary>
    private static float Resist(float back, float length)
    {
        var beyond = MathF.Abs(back);
        return back - (MathF.Sign(back) * (1 - (1 / ((beyond * 0.55f / length) + 1))) * length);
    }

    private void Move(Vector2 by)
    {
        by = new Vector2(Horizontal ? by.X : 0, Vertical ? by.Y : 0);
        if (by != Vector2.Zero) Content!.AnchoredPosition += by;
    }

    /// <summary>Finds viewport and content, and their rectangles in the viewport's coordinates. False if one is missing.</summary>
    private bool Prepare(out Vector4 view, out Vector4 content)
    {
        view = content = default;
        Viewport ??= Find("Viewport") ?? Object;
        Content ??= Viewport.Find("Content") ?? Viewport.Children.FirstOrDefault(static child => child.GetComponent<Layout>() != null);
        if (!Content.Lives() || !Viewport.Lives()) return false;
        view = Viewport.Rect;
        var rect = Content.Rect;
        var at = Content.LocalPosition;
        var scale = Content.LocalScale;
        content = new Vector4(at.X + (rect.X * scale.X), at.Y + (rect.Y * scale.Y), rect.Z * scale.X, rect.W * scale.Y);
        return true;
    }
}
