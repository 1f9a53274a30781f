using Protocol;

namespace Client.Hall;

/// <summary>The player's guild, its members and the players who want to join, both by user ID.</summary>
public sealed class GuildData
{
    public bool hasGuild;

    /// <summary>Whether the player has asked to leave the guild.</summary>
    public bool IsLeaving;

    public CMD_GC_USER.CMD_GC_UserClubInfo userClubInfo = new();

    /// <summary>Whether the player leads the guild.</summary>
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
