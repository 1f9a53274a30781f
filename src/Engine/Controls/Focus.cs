using System.Numerics;

namespace Engine;

/// <summary>The selected object, which receives keyboard input.</summary>
public static class Focus
{
    private static SceneObject? _selected;

    public static SceneObject? Selected => _selected is { ActiveInHierarchy: true } ? _selected : null;

    /// <summary>Selects an object, or none. The previous object is notified first.</summary>
    public static void Select(SceneObject? obj)
    {
        var before = Selected;
        if (before == obj) return;
        _selected = null;
        if (before != null) Pointer.Tell(before, PointerKind.Deselect);
        if (_selected != null || obj is not { ActiveInHierarchy: true }) return;
        _selected = obj;
        Pointer.Tell(obj, PointerKind.Select);
    }

    /// <summary>Clears the selection without an event when the selected object is deactivated.</summary>
    internal static void Forget(SceneObject obj)
    {
        if (_selected == obj) _selected = null;
    }

    internal static void Step(InputState input)
    {
        // Tab goes to a field even if a button is selected, because each button stays selected after a press.
        if (input.Keys.Contains(Key.Tab) && Selected?.GetComponent<InputField>() == null)
        {
            FirstField()?.TakeFocus();
            return;
        }
        if (Selected is not { } selected) return;
        Pointer.Tell(selected, PointerKind.UpdateSelected);
        foreach (var key in input.Keys)
        {
            if (Selected != selected) return;
            switch (key)
            {
                case Key.Enter: Pointer.Tell(selected, PointerKind.Submit); break;
                case Key.Escape: Pointer.Tell(selected, PointerKind.Cancel); break;
                case Key.Left: Move(-Vector2.UnitX); break;
                case Key.Right: Move(Vector2.UnitX); break;
                case Key.Up: Move(Vector2.UnitY); break;
                case Key.Down: Move(-Vector2.UnitY); break;
            }
        }

        void Move(Vector2 direction)
        {
            Pointer.Data.Movement = direction;
            Pointer.Tell(selected, PointerKind.Move);
        }
    }

    /// <summary>The first text field that nothing covers.</summary>
    private static InputField? FirstField() => Scene.RootObjects.SelectMany(static root => root.GetAllBelow<InputField>())
        .FirstOrDefault(static field => field.IsRunning && field.Interactable && Pointer.Reaches(field.Object, PointerKind.Down));
}
