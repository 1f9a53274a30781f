using Engine;

namespace Client.Games.Small;

/// <summary>Empty component for small games that consist of scripts only.</summary>
public sealed class StonGame : Component
{
    protected override void OnFirstRun()
    {
    }

    protected override void OnFrame()
    {
    }
}
