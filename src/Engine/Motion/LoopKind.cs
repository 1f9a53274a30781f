namespace Engine;

public enum LoopKind
{
    /// <summary>Every run begins at the start value.</summary>
    Restart,

    /// <summary>Out, back, out, back.</summary>
    YoYo,

    /// <summary>Every run begins where the last one ended and goes as far again.</summary>
    Incremental,
}
