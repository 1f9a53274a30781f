namespace Engine;

/// <summary>What keys can change. Moves, turns and scales count from how the part stands when nothing plays.</summary>
public enum MotionKind
{
    Move,
    Turn,
    Scale,

    /// <summary>Colour and cover.</summary>
    Color,

    /// <summary>Cover alone, 0 to 1.</summary>
    Alpha,
    Sprite,
    Show,
}
