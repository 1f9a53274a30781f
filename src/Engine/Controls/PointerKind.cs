namespace Engine;

/// <summary>What can happen to an object under the player's hands.</summary>
public enum PointerKind
{
    Enter,
    Exit,

    /// <summary>A press on something that can be dragged; it may still become a click.</summary>
    PrepareDrag,
    Down,
    Up,
    Click,
    BeginDrag,
    Drag,
    EndDrag,

    /// <summary>Something was dragged here and let go.</summary>
    Drop,
    Scroll,
    Select,

    /// <summary>Each frame while it is selected.</summary>
    UpdateSelected,
    Deselect,

    /// <summary>An arrow key, while it is selected.</summary>
    Move,

    /// <summary>Enter, while it is selected.</summary>
    Submit,

    /// <summary>Escape, while it is selected.</summary>
    Cancel,
}
