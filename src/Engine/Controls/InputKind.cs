namespace Engine;

/// <summary>What can be typed into a field, and how it is shown.</summary>
public enum InputKind
{
    Plain,
    Password,

    /// <summary>A password that the player wants to read.</summary>
    VisiblePassword,

    /// <summary>Only digits.</summary>
    Number,

    /// <summary>Several lines, wrapped at the field's width. Enter begins a new one.</summary>
    Lines,
}
