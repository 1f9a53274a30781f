/*
 * Turns hall requests about guild, purse, aquarium and quiz into packets for the chat server.
 * OnCreated calls AddGuild and AddEvents once to register the handlers, and the packets are built
 * later, when a request arrives. Records go through SendData, which signs them, and commands
 * without a body go straight to Send. Both end in Send, which queues while the logon isn't
 * accepted.
 */
using Client.Framework;
using Client.Hall;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// Requests about the player's guild and purse, the aquarium and the quiz.
public sealed partial class ChatModels
{
    /// <summary>
    /// Read when a request is handled, not when it is registered, so the ID follows a change of
    /// guild.
    /// </summary>
    private static uint MyClub => HallDataMgr.Instance.m_guildData.userClubInfo.dwClubID;

    private void AddGuild()
    {
        On(HallRequests.FindGuilds, name => SendData(new CMD_GC_FisClubList { szClubSearch = name ?? "" }));
        On(HallRequests.CreateGuild, SendData);
        On(HallRequests.ChangeGuild, SendData);
        On(HallRequests.JoinGuild, id => SendData(new CMD_GC_ApplyForClub { dwClubID = id }));
        OnGuild(HallRequests.AskMembers, status => SendData(new CMD_GC_GetMemberList { dwClubID = MyClub, cbStatus = status }));
        OnGuild(HallRequests.LeaveGuild, () => SendData(new CMD_GC_QuitClub { dwUserID = Me.m_dwUserID, dwClubID = MyClub }));
        OnGuild(HallRequests.DecideOnMember, decision =>
        {
            decision.dwApproverUserID = Me.m_dwUserID;
            decision.dwClubID = MyClub;
            SendData(decision);
        });
        On(HallRequests.AskGuildBag, SendData);
        // The array holds unique ID, prop ID, count and status in this order, so it needs at least
        // four elements.
        OnGuild(HallRequests.UseGuildBag, use => SendData(new CMD_GC_ClubPropOperate
        {
            dwUniqueID = use[0],
            dwClubID = MyClub,
            dwPropID = use[1],
            dwPropCount = use[2],
            cbStatus = (byte)use[3],
        }));
    }

    private void AddEvents()
    {
        On(HallRequests.AskWealth, () => SendData(new CMD_GC_UpdateUserInfo()));
        On(HallRequests.LookIntoAquarium, () => Send(8, 1, []));
        // The goods must stay unchanged in HallDataMgr until the answer, because ChatReplies then
        // subtracts these same arrays from the player's goods.
        On(HallRequests.BetInAquarium, () => SendData(new CMD_GP_AqueriumBet
        {
            szCycleInfo = Me.m_WaterFishCycleInfo,
            wAquerium = HallDataMgr.Instance.wAquerium,
            wUserGoodsID = HallDataMgr.Instance.wUserGoodsID,
            wUserGoodsCount = HallDataMgr.Instance.wUserGoodsCount,
        }));
        On(HallRequests.LeaveAquarium, () => Send(8, 3, []));
        On(HallRequests.AnswerQuiz, SendData);
    }

    /// <summary>Sends a request about the player's guild, unless there is none.</summary>
    private void OnGuild<T>(Message<T> request, Action<T> send) => On(request, value =>
    {
        // Without a guild at this moment, the request is dropped with neither packet nor tip.
        if (HallDataMgr.Instance.m_guildData.hasGuild) send(value);
    });

    private void OnGuild(Message request, Action send) => On(request, () =>
    {
        if (HallDataMgr.Instance.m_guildData.hasGuild) send();
    });
}
