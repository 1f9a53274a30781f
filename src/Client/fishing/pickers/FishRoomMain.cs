using Client.Fishing.Pickers;
using Client.Hall;
using Client.Tables;
using static Protocol.CMD_Server_List;

namespace Client.Fishing.GameFish;

/// <summary>Levels of the 2D room. Higher ones require a better cannon.</summary>
public sealed class FishRoomMain : LevelPage
{
    private protected override RoomControls Controls => RoomControls.Flat;

    protected override IReadOnlyDictionary<int, GameServerServerLevel> Levels { get; } = new Dictionary<int, GameServerServerLevel>
    {
        [1] = GameServerServerLevel.Fish1,
        [2] = GameServerServerLevel.Fish2,
        [3] = GameServerServerLevel.Fish3,
        [4] = GameServerServerLevel.Fish4,
        [5] = GameServerServerLevel.Fish5,
    };

    protected override bool IsUnlocked(tagGameServerLevel room) => Account.nUserGunMul >= room.nMinGunlvl;

    protected override string? Refusal(tagGameServerLevel room) => Refusal(room, Account.m_UserScore, Account.nUserGunMul);

    /// <summary>Why a room refuses a player, or null. The first level accepts low cannons with any amount of gold.</summary>
    internal static string? Refusal(tagGameServerLevel room, long score, int cannon)
    {
        var rich = score >= room.i64MinEnterScore;
        var armed = cannon >= room.nMinGunlvl;
        if (room.i64MaxEnterScore == 0)
        {
            if (!rich) return $"需要{room.i64MinEnterScore}金币才可进入！";
            return armed ? null : "您不符合进场条件！";
        }
        if (room.wImgID == 1) return cannon < room.nMaxGunlvl || (rich && score <= room.i64MaxEnterScore) ? null : "您的金币不符合进场条件!";
        return rich && armed ? null : "您不符合进场条件！";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        AddButtonListenser("FishRoom_Btn_FastStart", () => onClickEnterGame(QuickLevel()));
        AddButtonListenser("FishRoom_Btn_Prinaha", () => OpenPanel((int)HallButtonClick.CannibalValley));
    }

    /// <summary>Level for the quick start: the second, or if it refuses the player, a suitable one.</summary>
    private GameServerServerLevel QuickLevel() => Find(GameServerServerLevel.Fish2) is { } room && Refusal(room) != null
        && GameEnterManager.Choose(HallDataMgr.Instance.m_levelRoom.Values, Account.m_UserScore, Account.nUserGunMul) is { } level
            ? level
            : GameServerServerLevel.Fish2;
}
