using Client.Fishing.Pickers;

namespace Client.Fishing.Fish3D;

/// <summary>View with the levels of the 3D fishing room.</summary>
public sealed class FishRoom : FishRoomShell
{
    protected override Type Page => typeof(FishRoomMain);
}
