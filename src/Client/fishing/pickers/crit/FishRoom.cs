using Client.Fishing.Pickers;

namespace Client.Fishing.GameFishCrit;

/// <summary>The way into the 3D rooms where shots can hit harder.</summary>
public sealed class FishRoom : FishRoomShell
{
    protected override Type Page => typeof(FishRoomMain);
}
