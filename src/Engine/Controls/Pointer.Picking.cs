using System.Numerics;

namespace Engine;

/// <summary>Finds the object under a point, considering drawing order, cameras and masks.</summary>
public static partial class Pointer
{
    private static readonly List<Graphic> Graphics = [];

    /// <summary>The topmost object that can be touched at a point in design coordinates.</summary>
    public static SceneObject? Hit(Vector2 point)
    {
        Graphic? top = null;
        foreach (var graphic in Graphics)
        {
            if (!graphic.IsRunning || !Catches(graphic) || !See(graphic.Object.Layer, point, out var world)) continue;
            if (FromWorld(graphic.Object, world) is not { } local || !graphic.Contains(local) || !IsReachable(graphic.Object, world)) continue;
            if (top == null || IsInFront(graphic, top)) top = graphic;
        }
        return top?.Object;
    }

    /// <summary>Whether an event in the middle of an object would reach it.</summary>
    internal static bool Reaches(SceneObject obj, PointerKind kind) => Taker(Hit(MiddleOf(obj)), kind) == obj;

    /// <summary>The middle of an object in design coordinates.</summary>
    internal static Vector2 MiddleOf(SceneObject obj)
    {
        var rect = obj.Rect;
        var world = obj.ToWorld(new(rect.X + (rect.Z / 2), rect.Y + (rect.W / 2), 0));
        return Camera.Of(obj.Layer)?.WorldToScreen(world) ?? new(world.X, world.Y);
    }

    /// <summary>Converts a point from design coordinates to those of an object. Null if no camera shows the object, or if it has no visible area.</summary>
    public static Vector2? ToLocal(SceneObject obj, Vector2 point) => See(obj.Layer, point, out var world) ? FromWorld(obj, world) : null;

    /// <summary>Converts a point of the screen to world coordinates of a layer. False if no camera shows the layer there.</summary>
    private static bool See(Layer layer, Vector2 point, out Vector2 world)
    {
        world = point;
        var claimed = false;
        foreach (var camera in Camera.All)
        {
            if (!camera.Shows(layer)) continue;
            claimed = true;
            var place = (point / Window.Design) - new Vector2(camera.Viewport.X, camera.Viewport.Y);
            if (!camera.IsRunning || place.X < 0 || place.Y < 0 || place.X > camera.Viewport.Z || place.Y > camera.Viewport.W) continue;
            var seen = camera.ScreenToWorld(point);
            world = new Vector2(seen.X, seen.Y);
            return true;
        }
        return !claimed;
    }

    private static Vector2? FromWorld(SceneObject obj, Vector2 world)
    {
        var m = obj.World;
        var determinant = (m.M11 * m.M22) - (m.M12 * m.M21);
        if (MathF.Abs(determinant) < 1e-6f) return null;
        var x = world.X - m.M41;
        var y = world.Y - m.M42;
        return new Vector2(((x * m.M22) - (y * m.M21)) / determinant, ((y * m.M11) - (x * m.M12)) / determinant);
    }

    internal static void Add(Graphic graphic)
    {
        graphic.PointerSlot = Graphics.Count;
        Graphics.Add(graphic);
    }

    internal static void Remove(Graphic graphic)
    {
        if (graphic.PointerSlot < 0) return;
        var last = Graphics[^1];
        Graphics[graphic.PointerSlot] = last;
        last.PointerSlot = graphic.PointerSlot;
        Graphics.RemoveAt(Graphics.Count - 1);
        graphic.PointerSlot = -1;
    }

    /// <summary>Whether a graphic stops the pointer. A text does so only if another component on its object handles pointer events.</summary>
    private static bool Catches(Graphic graphic)
    {
        if (graphic.CatchesTouches) return true;
        if (graphic is not Text) return false;
        foreach (var component in graphic.Object.ComponentList)
            if (component is IPointerTarget && component.IsRunning) return true;
        return false;
    }

    private static bool IsReachable(SceneObject obj, Vector2 world)
    {
        for (var o = obj; o != null; o = o.Parent)
        {
            foreach (var component in o.ComponentList)
            {
                if (!component.Enabled) continue;
                if (component is CanvasGroup { TakesTouches: false }) return false;
                if (component is Mask && o != obj && !IsInRect(o, world)) return false;
            }
        }
        return true;
    }

    private static bool IsInRect(SceneObject obj, Vector2 world)
    {
        if (FromWorld(obj, world) is not { } local) return false;
        var rect = obj.Rect;
        return local.X >= rect.X && local.Y >= rect.Y && local.X < rect.X + rect.Z && local.Y < rect.Y + rect.W;
    }

    // ---- drawing order

    private static bool IsInFront(Graphic a, Graphic b)
    {
        var layers = a.Object.Layer - b.Object.Layer;
        if (layers != 0) return layers > 0;

        // Orders are compared only within the innermost sorting group that contains both.
        var group = CommonGroup(a.Object, b.Object);
        var orders = OrderIn(group, a) - OrderIn(group, b);
        return orders != 0 ? orders > 0 : IsLater(a, b);
    }

    private static SceneObject? CommonGroup(SceneObject a, SceneObject b)
    {
        for (var o = a; o != null; o = o.Parent)
            if (IsGroup(o) && IsWithin(b, o)) return o;
        return null;
    }

    private static int OrderIn(SceneObject? group, Graphic graphic)
    {
        var order = graphic.Order;
        for (var o = graphic.Object; o != group && o != null; o = o.Parent)
            foreach (var component in o.ComponentList)
                if (component is SortingGroup { Enabled: true } sorted) order = sorted.Order;
        return order;
    }

    private static bool IsGroup(SceneObject obj)
    {
        foreach (var component in obj.ComponentList)
            if (component is SortingGroup { Enabled: true }) return true;
        return false;
    }

    private static bool IsWithin(SceneObject obj, SceneObject above)
    {
        for (var o = obj; o != null; o = o.Parent)
            if (o == above) return true;
        return false;
    }

    private static bool IsLater(Graphic a, Graphic b)
    {
        if (a.Object == b.Object) return a.Object.ComponentList.IndexOf(a) > a.Object.ComponentList.IndexOf(b);
        var (x, y) = (a.Object, b.Object);
        var (xDepth, yDepth) = (Depth(x), Depth(y));
        for (var i = xDepth; i > yDepth; i--) x = x.Parent!;
        for (var i = yDepth; i > xDepth; i--) y = y.Parent!;
        if (x == y) return xDepth > yDepth;
        while (x.Parent != y.Parent) (x, y) = (x.Parent!, y.Parent!);
        return x.SiblingIndex > y.SiblingIndex;
    }

    private static int Depth(SceneObject obj)
    {
        var depth = 0;
        for (var o = obj.Parent; o != null; o = o.Parent) depth++;
        return depth;
    }
}
