using System.Numerics;
using Engine;

namespace Tour;

/// <summary>Finds the objects that a tour names, and reads their texts.</summary>
internal static class Eyes
{
    /// <summary>The frontmost active object with a name or path.</summary>
    public static SceneObject? Find(string name) => FindAll(name).FirstOrDefault();

    /// <summary>All active objects with a name or path, the frontmost first.</summary>
    private static IEnumerable<SceneObject> FindAll(string name)
    {
        var last = name[(name.LastIndexOf('/') + 1)..];
        var found = new List<SceneObject>();
        foreach (var root in Scene.RootObjects) Walk(root);
        found.Reverse();
        return found.OrderByDescending(o => o.Layer);

        void Walk(SceneObject o)
        {
            if (!o.Active) return;
            if (o.Name == last && (last == name || o.Path == name || o.Path.EndsWith("/" + name, StringComparison.Ordinal))) found.Add(o);
            foreach (var child in o.Children) Walk(child);
        }
    }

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

    /// <summary>The centre of an object in design coordinates.</summary>
    public static Vector2 MiddleOf(SceneObject obj)
    {
        var rect = obj.Rect;
        var world = obj.ToWorld(new Vector3(rect.X + (rect.Z / 2), rect.Y + (rect.W / 2), 0));
        return Camera.Of(obj.Layer)?.WorldToScreen(world) ?? new Vector2(world.X, world.Y);
    }

    public static bool IsInside(Vector2 at) => at.X >= 0 && at.Y >= 0 && at.X <= Window.Design.X && at.Y <= Window.Design.Y;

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
