using Engine;

namespace Client.Games.Small;

/// <summary>A part of a small game that is all script.</summary>
public sealed class StonGame : Component
{
    protected override void OnFirstRun()
    {
    }

    protected override void OnFrame()
    {
    }
}
