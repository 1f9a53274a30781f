using static Protocol.CMD_Server_List;

namespace Client.Fishing.Pickers;

/// <summary>Levels of the 3D room, which require a minimum of gold but no particular cannon.</summary>
public abstract class DeepLevelPage : LevelPage
{
    private protected override RoomControls Controls => RoomControls.Deep;

    protected override string? Refusal(tagGameServerLevel room)
    {
        if (Account.m_UserScore >= room.i64MinEnterScore) return null;
        return room.i64MaxEnterScore != 0 ? "您不符合进场条件！" : $"需要{room.i64MinEnterScore}金币才可进入！";
    }
}
