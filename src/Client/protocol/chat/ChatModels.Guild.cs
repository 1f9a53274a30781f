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
        On<MsgString>(15151, m => SendData(new CMD_GC_FisClubList { szClubSearch = m.item ?? "" }));
        On<Msg<CMD_GC_CreateFishClubID>>(15152, SendGuildCreatQuery);
        On<Msg<CMD_GC_CreateFishClubID>>(15155, SendGuildCreatQuery);
        On<MsgUInt>(15153, m => SendData(new CMD_GC_ApplyForClub { dwClubID = m.value }));
        OnGuild<MsgByte>(15154, m => SendData(new CMD_GC_GetMemberList { dwClubID = MyClub, cbStatus = m.value }));
        OnGuild<MsgBase>(15156, _ => SendData(new CMD_GC_QuitClub { dwUserID = Me.m_dwUserID, dwClubID = MyClub }));
        OnGuild<Msg<CMD_GC_AuditMember>>(15157, m =>
        {
            m.value.dwApproverUserID = Me.m_dwUserID;
            m.value.dwClubID = MyClub;
            SendData(m.value);
        });
        On<Msg<CMD_GC_ClubProp>>(15159, m => SendData(m.value));
        OnGuild<MsgDwordArray>(15160, m => SendData(new CMD_GC_ClubPropOperate
        {
            dwUniqueID = m.value[0],
            dwClubID = MyClub,
            dwPropID = m.value[1],
            dwPropCount = m.value[2],
            cbStatus = (byte)m.value[3],
        }));
    }

    private void AddEvents()
    {
        On(15141, () => SendData(new CMD_GC_UpdateUserInfo()));
        On(HallRequests.LookIntoAquarium, () => Send(8, 1, []));
        On(15172, () => SendData(new CMD_GP_AqueriumBet
        {
            szCycleInfo = Me.m_WaterFishCycleInfo,
            wAquerium = HallDataMgr.Instance.wAquerium,
            wUserGoodsID = HallDataMgr.Instance.wUserGoodsID,
            wUserGoodsCount = HallDataMgr.Instance.wUserGoodsCount,
        }));
        On(HallRequests.LeaveAquarium, () => Send(8, 3, []));
        On<Msg<CMD_GC_UserAnswer>>(15174, m => SendData(m.value));
    }

    /// <summary>What concerns the player's guild is not asked without one.</summary>
    private void OnGuild<T>(ushort id, Action<T> action)
        where T : MsgBase => On<T>(id, m =>
    {
        if (HallDataMgr.Instance.m_guildData.hasGuild) action(m);
    });

    private void SendGuildCreatQuery(Msg<CMD_GC_CreateFishClubID> msg) => SendData(msg.value);
}
