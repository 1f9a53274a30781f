namespace Engine;

/// <summary>Lets Enter and Escape press a button, unless something lies in front of it.</summary>
public sealed class Shortcut : Component
{
    /// <summary>The only key that presses the button; null for both.</summary>
    public Key? Only { get; set; }

    /// <summary>The menu that the button opens and closes. The keys press the button only while the menu can be seen.</summary>
    public SceneObject? Closes { get; set; }

    protected override void OnFrame()
    {
        var keys = Host.Current.Input.Keys;
        var pressed = keys.FindIndex(key => Only is { } only ? key == only : key is Key.Enter or Key.Escape);
        if (pressed < 0 || Pointer.Rests || !IsInFront()) return;
        // An open part of the panel is closed first, also if it leaves the panel's own button free.
        if (Object.Parent?.GetAllBelow<Shortcut>().Exists(part => part.Object.Parent != Object.Parent && part.IsInFront()) == true) return;
        // What the button closes may have hidden another one like it.
        keys.RemoveAt(pressed);
        Pointer.Tell(Object, PointerKind.Click);
    }

    /// <summary>Whether a click on the middle of the button would press it.</summary>
    private bool IsInFront() =>
        IsRunning && (Closes == null || IsSeen(Closes)) && Pointer.Reaches(Object, PointerKind.Click);

    /// <summary>Whether a menu is open: some are hidden when they are closed, others leave the screen.</summary>
    private static bool IsSeen(SceneObject menu) => menu.ActiveInHierarchy && Pointer.MiddleOf(menu).X > 0;
}
