/*
 * Holds one prefab file name as a compile-time constant.
 */
namespace Client.Tables;

public static class ResFishName
{
    public const string WhacMole = "WhacMoleFour.prefab";
}
