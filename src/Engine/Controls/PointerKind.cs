namespace Engine;

/// <summary>Kinds of pointer and keyboard events that objects can receive.</summary>
public enum PointerKind
{
    Enter,
    Exit,

    /// <summary>Pressed on something that can be dragged. This may still become a click.</summary>
    PrepareDrag,
    Down,
    Up,
    Click,
    BeginDrag,
    Drag,
    EndDrag,

    /// <summary>Another object was dragged here and released.</summary>
    Drop,
    Scroll,
    Select,

    /// <summary>Sent in each frame while the object is selected.</summary>
    UpdateSelected,
    Deselect,

    /// <summary>An arrow key was pressed while the object is selected.</summary>
    Move,

    /// <summary>Enter was pressed while the object is selected.</summary>
    Submit,

    /// <summary>Escape was pressed while the object is selected.</summary>
    Cancel,
}
