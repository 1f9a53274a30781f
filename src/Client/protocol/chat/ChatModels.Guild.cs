using Client.Framework;
using Client.Hall;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// Requests that concern the player's guild and wealth, the aquarium and the quiz.
public sealed partial class ChatModels
{
    private static uint MyClub => HallDataMgr.Instance.m_guildData.userClubInfo.dwClubID;

    private void AddGuild()
    {
        On<MsgString>(15151, m => SendData(3, 114, new CMD_GC_FisClubList { szClubSearch = m.item ?? "" }, "CMD_GC_USER.SUB_GC_FISHCLUB_LIST"));
        On<Msg<CMD_GC_CreateFishClubID>>(15152, SendGuildCreatQuery);
        On<Msg<CMD_GC_CreateFishClubID>>(15155, SendGuildCreatQuery);
        On<MsgUInt>(15153, m => SendData(3, 101, new CMD_GC_ApplyForClub { dwUserID = Me.m_dwUserID, dwClubID = m.value }, "CMD_GC_USER.SUB_GC_APPLYFOR_CLUB"));
        OnGuild<MsgByte>(15154, m => SendData(3, 118, new CMD_GC_GetMemberList { dwUserID = Me.m_dwUserID, dwClubID = MyClub, cbStatus = m.value }, "CMD_GC_USER.SUB_GC_MEMBER_LIST"));
        OnGuild<MsgBase>(15156, _ => SendData(3, 117, new CMD_GC_QuitClub { dwUserID = Me.m_dwUserID, dwClubID = MyClub }, "CMD_GC_USER.SUB_GC_QUIT_CLUB"));
        OnGuild<Msg<CMD_GC_AuditMember>>(15157, m =>
        {
            m.value.dwApproverUserID = Me.m_dwUserID;
            m.value.dwClubID = MyClub;
            SendData(3, 119, m.value, "CMD_GC_USER.SUB_GC_AUDIT_MEMBER");
        });
        On<Msg<CMD_GC_ClubProp>>(15159, m =>
        {
            m.value.dwUserID = Me.m_dwUserID;
            SendData(3, 120, m.value, "CMD_GC_USER.SUB_GC_FISHCLUB_PROP");
        });
        OnGuild<MsgDwordArray>(15160, m => SendData(3, 121, new CMD_GC_ClubPropOperate
        {
            dwUniqueID = m.value[0],
            dwUserID = Me.m_dwUserID,
            dwClubID = MyClub,
            dwPropID = m.value[1],
            dwPropCount = m.value[2],
            cbStatus = (byte)m.value[3],
        }, "CMD_GC_USER.SUB_GC_CLUB_PROP_OPERATE"));
    }

    private void AddEvents()
    {
        On(15141, () => SendData(3, 122, new CMD_GC_UpdateUserInfo { dwUserID = Me.m_dwUserID }, "CMD_User_Service.CMD_GC_UpdateUserInfo"));
        On(15171, () => Send(8, 1, []));
        On(15172, () => SendData(8, 2, new CMD_GP_AqueriumBet
        {
            dwUserID = Me.m_dwUserID,
            szPassword = Me.m_szPassword,
            szCycleInfo = Me.m_WaterFishCycleInfo,
            wAquerium = HallDataMgr.Instance.wAquerium,
            wUserGoodsID = HallDataMgr.Instance.wUserGoodsID,
            wUserGoodsCount = HallDataMgr.Instance.wUserGoodsCount,
        }, "CMD_GC_LOGON.SUB_CS_C_BET_AQUERIUM"));
        On(15173, () => Send(8, 3, []));
        On<Msg<CMD_GC_UserAnswer>>(15174, m => SendData(3, 503, m.value));
    }

    /// <summary>What concerns the player's guild is not asked without one.</summary>
    private void OnGuild<T>(ushort id, Action<T> action)
        where T : MsgBase => On<T>(id, m =>
    {
        if (HallDataMgr.Instance.m_guildData.hasGuild) action(m);
    });

    private void SendGuildCreatQuery(Msg<CMD_GC_CreateFishClubID> msg) => SendData(3, 115, msg.value, "CMD_GC_USER.SUB_GC_CREATE_FISHCLUBID");
}
