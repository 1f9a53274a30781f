using System.Numerics;

namespace Engine;

/// <summary>Lets Escape press a button, unless something lies in front of it.</summary>
public sealed class EscapeKey : Component
{
    protected override void OnFrame()
    {
        var keys = Host.Current.Input.Keys;
        if (!keys.Contains(Key.Escape) || Pointer.Rests || Pointer.Hit(Middle()) != Object) return;
        // What the button closes may have hidden another one like it.
        keys.Remove(Key.Escape);
        GetComponent<Button>()!.Click();
    }

    private Vector2 Middle()
    {
        var rect = Object.Rect;
        var world = Object.ToWorld(new(rect.X + (rect.Z / 2), rect.Y + (rect.W / 2), 0));
        return Camera.Of(Object.Layer)?.WorldToScreen(world) ?? new(world.X, world.Y);
    }
}
