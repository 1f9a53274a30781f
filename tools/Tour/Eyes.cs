using System.Numerics;
using Engine;

namespace Tour;

/// <summary>Finds the objects that a tour names, and reads their texts.</summary>
internal static class Eyes
{
    /// <summary>
    /// The frontmost active object with a name or path. A part in brackets stands for any object that shows a text or a picture: in
    /// "Empty_Mail/[欢迎]/Button", the button of the letter with this title.
    /// </summary>
    public static SceneObject? Find(string name) => FindAll(name).FirstOrDefault();

    /// <summary>All active objects with a name or path, the frontmost first.</summary>
    private static IEnumerable<SceneObject> FindAll(string name)
    {
        var path = name.Split('/');
        var found = new List<SceneObject>();
        foreach (var root in Scene.RootObjects) Walk(root);
        found.Reverse();
        return found.OrderByDescending(o => o.Layer);

        void Walk(SceneObject o)
        {
            if (!o.Active) return;
            if (IsAt(path, o)) found.Add(o);
            foreach (var child in o.Children) Walk(child);
        }
    }

    /// <summary>Whether this is the end of an object's path.</summary>
    private static bool IsAt(ReadOnlySpan<string> path, SceneObject? o)
    {
        if (path.IsEmpty) return true;
        if (o == null) return false;
        return path[^1] is ['[', .. var shown, ']'] ? IsAt(path[..^1], o.Parent) && Shows(o, shown) : o.Name == path[^1] && IsAt(path[..^1], o.Parent);
    }

    private static bool Shows(SceneObject o, string what) =>
        o.GetAllBelow<Text>().Any(text => text.Value.Contains(what, StringComparison.Ordinal)) || o.GetAllBelow<Image>().Any(image => image.Sprite?.Name == what);

    /// <summary>The text that an object shows: the content of its text field, or else all its texts.</summary>
    public static string Read(string name) => Find(name) is not { } obj ? "" :
        obj.GetBelow<InputField>()?.Value ?? string.Join(" ", obj.GetAllBelow<Text>().Select(t => t.Value));

    /// <summary>A point at which an object with this name can be pressed. If there is none, the reason is returned.</summary>
    public static (Vector2? At, string Why) PlaceOf(string name)
    {
        string? why = null;
        foreach (var obj in FindAll(name))
        {
            var place = PlaceOf(obj);
            if (place.At != null) return place;
            why ??= place.Why;
        }
        return (null, why ?? Missing(name));
    }

    public static (Vector2? At, string Why) PlaceOf(SceneObject obj)
    {
        var at = MiddleOf(obj);
        if (!IsInside(at))
            return (null, $"\"{obj.Path}\" lies outside the window, at {at.X:0}, {at.Y:0}");
        var hit = Pointer.Hit(at);
        for (var o = hit; o != null; o = o.Parent)
            if (o == obj) return (at, "");
        return (null, hit == null ? $"\"{obj.Path}\" cannot be touched at {at.X:0}, {at.Y:0}" : $"\"{hit.Path}\" lies in front of \"{obj.Path}\"");
    }

    /// <summary>How a list has to be dragged to show an object that it contains, and from where; null if there is no such list.</summary>
    public static (Vector2 From, Vector2 Way)? WayTo(string name)
    {
        if (Find(name) is not { } obj) return null;
        for (var o = obj.Parent; o != null; o = o.Parent)
        {
            if (o.GetComponent<ScrollView>() is not { Viewport: { } view } list) continue;
            var middle = MiddleOf(view);
            var half = middle - PointIn(view, 0);
            var way = (middle - MiddleOf(obj)) * new Vector2(list.Horizontal ? 1 : 0, list.Vertical ? 1 : 0);
            return Math.Abs(way.X) > half.X || Math.Abs(way.Y) > half.Y ? (middle, Vector2.Clamp(way, -half, half)) : null;
        }
        return null;
    }

    /// <summary>The centre of an object in design coordinates.</summary>
    public static Vector2 MiddleOf(SceneObject obj) => PointIn(obj, 0.5f);

    public static bool IsInside(Vector2 at) => at.X >= 0 && at.Y >= 0 && at.X <= Window.Design.X && at.Y <= Window.Design.Y;

    /// <summary>A point between the lower left corner of an object, 0, and its upper right one, 1.</summary>
    public static Vector2 PointIn(SceneObject obj, float part)
    {
        var rect = obj.Rect;
        var world = obj.ToWorld(new Vector3(rect.X + (rect.Z * part), rect.Y + (rect.W * part), 0));
        return Camera.Of(obj.Layer)?.WorldToScreen(world) ?? new Vector2(world.X, world.Y);
    }

    /// <summary>Error message for an object that doesn't exist, with similar names.</summary>
    public static string Missing(string name)
    {
        var names = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var root in Scene.RootObjects)
            foreach (var component in root.GetAllBelow<Component>())
                if (component.Name.Contains(name[..Math.Min(name.Length, 8)], StringComparison.OrdinalIgnoreCase)) names.Add(component.Name);
        return $"there is no active \"{name}\"; " + (names.Count == 0 ? "no name is similar" : "there are " + string.Join(", ", names.Take(12)));
    }
}
