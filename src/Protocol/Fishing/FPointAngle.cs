namespace Protocol;

/// <summary>A point of a formation, and where the fish at it is heading, in radians.</summary>
public record struct FPointAngle(float x, float y, float angle);
