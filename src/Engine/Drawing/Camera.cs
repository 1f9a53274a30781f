using System.Numerics;

namespace Engine;

/// <summary>
/// Shows some of the layers. Its object's local position moves the view; at (0, 0) it shows the design space.
/// A layer that no camera claims is always shown, and so are the dialogs.
/// </summary>
public sealed class Camera : Component
{
    private const float UsualSize = 5;

    private int _blurs;

    internal static List<Camera> All { get; } = [];

    /// <summary>The first and the last layer it shows.</summary>
    public Layer From { get; set; } = Layer.Scene;

    public Layer To { get; set; } = Layer.RoomControls;

    /// <summary>Half of the height it shows, in units of 64 pixels; less is nearer.</summary>
    public float OrthographicSize { get; set; } = UsualSize;

    /// <summary>The part of the screen it fills: x, y from the lower left, width and height, 0 to 1.</summary>
    public Vector4 Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Whether things of one order number are drawn from far to near, by their z, instead of in the order of the tree.</summary>
    public bool SortsByDepth { get; set; }

    /// <summary>Whether the edges of solid figures are smoothed; pictures are smooth by themselves.</summary>
    public bool Smooths { get; set; }

    public bool IsBlurred => _blurs > 0;

    /// <summary>Each dialog that opens asks for blur and takes it back when it closes; the last one clears the picture.</summary>
    public void Blur(bool on) => _blurs = Math.Max(0, _blurs + (on ? 1 : -1));

    /// <summary>For when the dialogs that asked for it are gone.</summary>
    public void ClearBlur() => _blurs = 0;

    /// <summary>From the world to the design space, where the pointer is.</summary>
    public Vector2 WorldToScreen(Vector3 world) => View.ToWindow(new Vector2(world.X, world.Y));

    public Vector3 ScreenToWorld(Vector2 screen) => new(View.ToWorld(screen), 0);

    /// <summary>A point of the screen in the space of an object that this camera shows.</summary>
    public Vector2 ScreenToLocal(Vector2 screen, SceneObject obj)
    {
        var local = obj.ToLocal(ScreenToWorld(screen));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>The camera that shows a layer now; none when it is shown plainly or not at all.</summary>
    public static Camera? Of(Layer layer)
    {
        foreach (var camera in All)
            if (camera.IsRunning && camera.Shows(layer)) return camera;
        return null;
    }

    internal bool Shows(Layer layer) => layer >= From && layer <= To;

    /// <summary>From the world to the design space.</summary>
    internal View View
    {
        get
        {
            var position = Object.LocalPosition;
            var zoom = UsualSize / OrthographicSize * Viewport.W;
            var middle = new Vector2(Viewport.X + (Viewport.Z / 2), Viewport.Y + (Viewport.W / 2)) * Window.Design;
            return new View(new Vector2(zoom), middle - (((Window.Design / 2) + new Vector2(position.X, position.Y)) * zoom));
        }
    }

    protected override void OnCreated() => All.Add(this);

    protected override void OnDestroyed() => All.Remove(this);
}
