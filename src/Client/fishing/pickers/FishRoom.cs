using Client.Fishing.Pickers;

namespace Client.Fishing.GameFish;

/// <summary>View with the levels of the 2D fishing room.</summary>
public sealed class FishRoom : FishRoomShell
{
    protected override Type Page => typeof(FishRoomMain);
}
