namespace Engine;

/// <summary>A joint that swings around an axis as long as a clip plays.</summary>
/// <param name="Axis">The axis: 0 for x, 1 for y, 2 for z.</param>
/// <param name="Degrees">Largest angle to each side.</param>
/// <param name="Rate">Swings a second.</param>
/// <param name="Phase">Phase at the start, from 0 to 1.</param>
internal readonly record struct ModelSwing(int Node, int Axis, float Degrees, float Rate, float Phase);
