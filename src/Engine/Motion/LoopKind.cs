namespace Engine;

public enum LoopKind
{
    /// <summary>Each run begins at the start value.</summary>
    Restart,

    /// <summary>Runs forwards and backwards in turn.</summary>
    YoYo,

    /// <summary>Each run begins where the previous one ended, and changes the value by the same amount.</summary>
    Incremental,
}
