using Engine;
using Protocol;
using static Client.Games.GameWhacMole.WhacMoleDefine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

/// <summary>
/// Checks the numbers of chairs, scenes and holes in packets of the whack-a-mole server. Fields that don't count in a packet may hold anything.
/// </summary>
internal static class WhacMoleDoor
{
    /// <summary>Returns whether all numbers are valid. If not, it writes a line to the log.</summary>
    public static bool Admits(Record record)
    {
        var sound = record switch
        {
            CMD_PM_S_SendMoleScene r => IsScene(r.wSceneType),
            CMD_PM_S_ServerConfigFour r => IsChair(r.wMyChairID) && r.nBaseScore.All(static cost => cost > 0),
            CMD_PM_S_SendMole r => IsScene(r.wSceneType),
            CMD_PM_S_AttackResult { bAttackSuccess: false } => true,
            CMD_PM_S_AttackResult r => IsChair(r.wChairID) && IsScene(r.wSceneType) && (!r.bSwitchScene || IsScene(r.wNextScene))
                && r.nHoleID >= 0 && r.nHoleID < HolesOf(r.wSceneType) && r.nMoleID is >= 0 and <= Boss
                && r.nLevelIndex is >= 0 and < Hammers && (r.nMoleID is not (Thunder or Bomb) || r.nFuntionHoleID.All(static hole => hole < HOLE_COUNT)),
            CMD_PM_S_UserAction r => IsChair(r.wChairID),
            CMD_PM_S_UpdateScore r => IsChair(r.wChairID),
            _ => true,
        };
        if (!sound) Log.Warn($"{record.GetType().Name} contains a chair, a scene or a hole that doesn't exist");
        return sound;
    }

    public static int HolesOf(int scene) => scene == BossField ? BossHoles : HOLE_COUNT;

    private static bool IsChair(int chair) => chair < Seats;

    private static bool IsScene(int scene) => scene <= BossField;
}
