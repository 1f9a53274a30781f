using Client.Fishing.Pickers;

namespace Client.Fishing.GameFishCrit;

/// <summary>View with the levels of the 3D rooms, in which shots can hit critically.</summary>
public sealed class FishRoom : FishRoomShell
{
    protected override Type Page => typeof(FishRoomMain);
}
