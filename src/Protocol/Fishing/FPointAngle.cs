namespace Protocol;

/// <summary>Position and direction of a fish in a formation. The angle is in radians.</summary>
public record struct FPointAngle(float x, float y, float angle);
