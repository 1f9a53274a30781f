using Client.Fishing.Pickers;

namespace Client.Fishing.GameFish;

/// <summary>The way into the 2D fishing room.</summary>
public sealed class FishRoom : FishRoomShell
{
    protected override Type Page => typeof(FishRoomMain);
}
