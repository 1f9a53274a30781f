using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Checks chairs and kinds of fish in packets from the game server, so that the room can use them as array indexes.</summary>
internal static class FishingDoor
{
    private const int Chairs = 4;

    /// <summary>Returns false and logs a warning if the record names a chair or a kind of fish that doesn't exist.</summary>
    public static bool Admits(Record record)
    {
        var sound = record switch
        {
            CMD_S_FishTrace r => IsKind(r.fish_kind) && Moves(r),
            CMD_S_UserFire r => IsChair(r.chair_id),
            CMD_S_CatchFish r => IsChair(r.chair_id) && IsKind(r.fish_kind),
            CMD_S_CatchSweepFish r => IsChair(r.chair_id) && IsKind(r.fish_kind),
            CMD_S_CatchSweepFishResult r => IsChair(r.chair_id) && IsKind(r.fish_kind),
            CMD_S_UserFireTorpedo r => IsChair(r.chairId),
            CMD_S_UserEnterTable r => IsChair(r.wChairID),
            CMD_S_GameUserInfo r => IsChair(r.chairId),
            CMD_S_UserTreasure r => IsChair(r.wChairID),
            CMD_S_LockTimeStart r => IsChair(r.chair_id),
            CMD_S_LockTimeEnd r => IsChair(r.chair_id),
            CMD_S_ReceiveCallFish r => IsChair(r.chair_id),
            CMD_S_UserPropertyStart r => IsChairOrNone(r.wChairID) && (r.nFishID == 0 || IsKind(r.nFishKind)),
            CMD_S_UserPropertyEnd r => IsChairOrNone(r.wChairID),
            CMD_S_UserPropertyError r => IsChair(r.wChairID),
            CMD_S_SeaFishStart r => IsChair(r.wChairID) && IsKind(r.nFishKind),
            CMD_S_TorStatus r => IsChair(r.wChairID),
            CMD_S_EquipCannon r => IsChair(r.wChairID),
            CMD_S_ReachEquipValid r => IsChair(r.wChairID),
            CMD_S_SeeHappyEnd r => IsChair(r.wChairID),
            CMD_S_PiranhaAttack r => IsChair(r.wChairID) && r.nIndexForPlayer is >= 0 and < 3,
            CMD_S_SmallPiranhaInfo r => r.SmallInfo.All(static group =>
                group.nFishID.Zip(group.nFishKind).All(fish => fish.First == 0 || (IsChair(group.wChairID) && IsKind(fish.Second)))),
            CMD_S_HitPiranhaBoss r => IsChair(r.wChairID),
            CMD_S_OpenRedPackageBox r => IsChair(r.wChairID) && r.cbIndex < r.PropItemBox.Length,
            CMD_S_FishBossComing r => IsKind(r.nFishKind),
            _ => true,
        };
        if (!sound) Log.Warn($"{record.GetType().Name} names a chair or a kind of fish that does not exist");
        return sound;
    }

    public static bool IsChair(int chair) => chair is >= 0 and < Chairs;

    /// <summary>A skill may belong to nobody.</summary>
    private static bool IsChairOrNone(int chair) => IsChair(chair) || chair == FishManager.NoChair;

    public static bool IsKind(int kind) => kind is >= 0 and < (int)FishKind.FISH_KIND_COUNT;

    /// <summary>Whether a path has enough different points. On a truncated one, the fish would stay in a corner.</summary>
    private static bool Moves(CMD_S_FishTrace trace) =>
        trace.init_count1 is >= 0 and <= 10 && trace.init_count2 is >= 0 and <= 10
        && (trace.init_count1 == 0 || trace.init_pos1.AsSpan(0, trace.init_count1).ContainsAnyExcept(trace.init_pos1[0]));
}
