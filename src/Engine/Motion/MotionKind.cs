namespace Engine;

/// <summary>Properties that keyframes can change. Move, Turn and Scale are relative to the part's normal position.</summary>
public enum MotionKind
{
    Move,
    Turn,
    Scale,

    /// <summary>Colour and opacity.</summary>
    Color,

    /// <summary>Only the opacity, from 0 to 1.</summary>
    Alpha,
    Sprite,
    Show,
}
