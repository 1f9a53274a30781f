namespace Engine;

/// <summary>A joint that swings about one axis for as long as a clip plays.</summary>
/// <param name="Axis">0 to 2 for x, y and z.</param>
/// <param name="Degrees">To each side.</param>
/// <param name="Rate">Times a second.</param>
/// <param name="Phase">0 to 1, where it begins.</param>
internal readonly record struct ModelSwing(int Node, int Axis, float Degrees, float Rate, float Phase);
