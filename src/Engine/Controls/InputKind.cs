namespace Engine;

/// <summary>What a field takes and how it shows it.</summary>
public enum InputKind
{
    Plain,
    Password,

    /// <summary>Digits only.</summary>
    Number,

    /// <summary>Long texts, broken at the field's width.</summary>
    Lines,
}
