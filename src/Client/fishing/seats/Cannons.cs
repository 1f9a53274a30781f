using Client.Boot;
using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>
/// The cannons of the room that is open. Those of the VIP levels have numbers and names of their own in the 3D room, and
/// the looks of the 2D room's.
/// </summary>
internal static class Cannons
{
    public static int IdOf(long gunType, int vipLevel) => AppConst.Use3DFish ? Tables.Fish3D.Define.CannonId(gunType, vipLevel) : Define.CannonId(gunType, vipLevel);

    public static ConnonData Of(int id) => AppConst.Use3DFish ? Tables.Fish3D.ConnonConfig.Of(id) : ConnonConfig.Of(id);

    /// <summary>The VIP level that a cannon comes with.</summary>
    public static int LevelOf(int id) => AppConst.Use3DFish ? Tables.Fish3D.Define.CannonVIPLevelForSkin[id] : Define.CannonVIPLevelForSkin[id];

    /// <summary>The number that pictures have for a cannon.</summary>
    public static int LookOf(int id) => Tables.Fish3D.Define.CannonVIPLevelForSkin.TryGetValue(id, out var level) ? Define.CannonSkinForVIPLevel[level] : id;
}
