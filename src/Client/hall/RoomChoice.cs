using Client.Boot;
using Client.Tables;
using static Client.Tables.GameServerServerLevel;

namespace Client.Hall;

/// <summary>The room that the player wants to enter.</summary>
/// <param name="Level"><see cref="Undefined"/> stands for any level.</param>
/// <param name="Server">ID of the server; 0 stands for any.</param>
public sealed record RoomChoice(GameServerKindID Kind, GameServerServerLevel Level, ushort Table = AppConst.AnyTable, ushort Server = 0)
{
    public static readonly RoomChoice None = new(0, Undefined);

    public FishType Sea =>
        Level is Fish3D1 or Fish3D2 or Fish3D3 or Fish3D4 or Fish3D5 or Fish3D6 or Fish3D7 or Fish3D8 or Fish3D9 ? FishType.Fish_3D : FishType.Fish_2D;
}
