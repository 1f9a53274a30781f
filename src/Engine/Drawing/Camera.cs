using System.Numerics;

namespace Engine;

/// <summary>
/// Shows some of the layers. The object's local position moves the view; at (0, 0) it shows the design area. Layers without a camera,
/// such as the dialogs, are always shown.
/// </summary>
public sealed class Camera : Component
{
    private const float UsualSize = 5;

    private int _blurs;

    internal static List<Camera> All { get; } = [];

    /// <summary>First layer that this camera shows.</summary>
    public Layer From { get; set; } = Layer.Scene;

    public Layer To { get; set; } = Layer.RoomControls;

    /// <summary>Half of the visible height in units of 64 pixels. Smaller values zoom in.</summary>
    public float OrthographicSize { get; set; } = UsualSize;

    /// <summary>The part of the screen that the camera fills: x and y from the lower left, width, height, from 0 to 1.</summary>
    public Vector4 Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Whether objects with equal Order are drawn from far to near by their z, instead of in the order of the tree.</summary>
    public bool SortsByDepth { get; set; }

    /// <summary>Whether the edges of models are smoothed. Pictures have smooth edges of their own.</summary>
    public bool Smooths { get; set; }

    /// <summary>
    /// Whether frames wait for the pictures and letters that this camera shows, so that nothing appears in pieces. Layers without a
    /// camera, such as the dialogs, always do. The sea doesn't, because it would stop for each new fish.
    /// </summary>
    public bool ShowsWhole { get; set; }

    public bool IsBlurred => _blurs > 0;

    /// <summary>Blurs the view or ends that. Each dialog calls this when it opens and closes; the view is blurred until the last one has closed.</summary>
    public void Blur(bool on) => _blurs = Math.Max(0, _blurs + (on ? 1 : -1));

    /// <summary>Ends all blur, for when dialogs were removed without closing.</summary>
    public void ClearBlur() => _blurs = 0;

    /// <summary>Converts world coordinates to design coordinates, which the pointer uses.</summary>
    public Vector2 WorldToScreen(Vector3 world) => View.ToWindow(new Vector2(world.X, world.Y));

    public Vector3 ScreenToWorld(Vector2 screen) => new(View.ToWorld(screen), 0);

    /// <summary>Converts a point of the screen to the coordinates of an object that this camera shows.</summary>
    public Vector2 ScreenToLocal(Vector2 screen, SceneObject obj)
    {
        var local = obj.ToLocal(ScreenToWorld(screen));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>The camera that currently shows a layer. Null if the layer has none or is hidden.</summary>
    public static Camera? Of(Layer layer)
    {
        foreach (var camera in All)
            if (camera.IsRunning && camera.Shows(layer)) return camera;
        return null;
    }

    internal bool Shows(Layer layer) => layer >= From && layer <= To;

    /// <summary>Scale and offset from world to design coordinates.</summary>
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
