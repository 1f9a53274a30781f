namespace Engine;

/// <summary>Collects quads and hands them to the graphics card in as few calls as can be.</summary>
public sealed partial class Batch
{
}
