using System.Numerics;

namespace Engine;

/// <summary>Lets Escape press a button, unless something lies in front of it.</summary>
public sealed class EscapeKey : Component
{
    protected override void OnFrame()
    {
        var keys = Host.Current.Input.Keys;
        if (!keys.Contains(Key.Escape) || Pointer.Rests || !IsInFront()) return;
        // An open part of the panel is closed first, also if it leaves the panel's own button free.
        if (Object.Parent?.GetAllBelow<EscapeKey>().Exists(part => part.Object.Parent != Object.Parent && part.IsInFront()) == true) return;
        // What the button closes may have hidden another one like it.
        keys.Remove(Key.Escape);
        GetComponent<Button>()!.Click();
    }

    private bool IsInFront() => Pointer.Hit(Middle()) == Object;

    private Vector2 Middle()
    {
        var rect = Object.Rect;
        var world = Object.ToWorld(new(rect.X + (rect.Z / 2), rect.Y + (rect.W / 2), 0));
        return Camera.Of(Object.Layer)?.WorldToScreen(world) ?? new(world.X, world.Y);
    }
}
