using Protocol;

namespace Client.Hall;

/// <summary>The player's guild, its members, and who asks to join it; both by user id.</summary>
public sealed class GuildData
{
    public bool hasGuild;

    /// <summary>The player has asked to leave it.</summary>
    public bool IsLeaving;

    public CMD_GC_USER.CMD_GC_UserClubInfo userClubInfo = new();

    /// <summary>Whether the player leads it.</summary>
    public bool IsBoss => hasGuild && userClubInfo.dwUserID == HallDataMgr.Instance.m_accountData.m_dwUserID;

    public Dictionary<uint, CMD_GC_USER.tagClubMemberInfo> tagClubMemberInfo { get; } = [];

    public Dictionary<uint, CMD_GC_USER.tagClubMemberInfo> tagClubAuditInfo { get; } = [];

    public void Clear()
    {
        hasGuild = IsLeaving = false;
        userClubInfo = new();
        tagClubMemberInfo.Clear();
        tagClubAuditInfo.Clear();
    }
}
