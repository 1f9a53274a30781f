/*
 * Maintains the player's guild in HallDataMgr: its info, its members and its applicants. AddGuild
 * registers the handlers; most of them update this data or show the server's text, then send a
 * message so that views read it again. The hasGuild flag set here also decides whether ChatModels
 * sends requests that need a guild.
 */
using Client.Framework;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// The player's guild, as reported by the server.
public sealed partial class ChatReplies
{
    /// <summary>
    /// The code with which the server rejects leaving. ReceiveLeave treats other codes as having
    /// left.
    /// </summary>
    private const int Refused = 3;

    private static Hall.GuildData Guild => Data.m_guildData;

    private void AddGuild()
    {
        Reply<CMD_GC_UserOnlineStatusNotify>(ReceiveStatus);
        Reply<CMD_GC_ClubMemberNotify>(ReceiveMember);
        On(3, 4, "CMD_GC_USER.SUB_GC_CLUB_DISMISS_NOTIFY", _ =>
        {
            Guild.Clear();
            Tip?.HideLoadingTip();
            HallMessages.GuildChanged.Send();
            Fly("渔会已解散");
        });
        On(3, 5, "CMD_GC_USER.SUB_GC_CLUB_PROP_NOTIFY", _ => Post(HallMessages.GuildNewsOn, HallMessages.GuildBagChanged));
        On(3, 6, "CMD_GC_USER.SUB_GC_PROP_ALLGET_NOTIFY", _ => HallMessages.GuildBagEmptied.Send());
        Reply<CMD_GC_UserClubInfo>(club =>
        {
            (Guild.hasGuild, Guild.userClubInfo) = (true, club);
            HallMessages.GuildChanged.Send();
        });
        Reply<CMD_GC_ClubMemberInfo>(list =>
        {
            foreach (var person in list.MemberInfo)
            {
                // Status 0 is an applicant, 1 a member, and other values are skipped. Nobody is
                // removed here, so people from earlier lists remain.
                if (person.cbStatus == 0) Guild.tagClubAuditInfo[person.dwUserID] = person;
                else if (person.cbStatus == 1) Guild.tagClubMemberInfo[person.dwUserID] = person;
            }
            HallMessages.GuildMembers.Send();
        });
        Pass(HallMessages.Guilds);
        Reply<CMD_GC_FishClubID_Result>(result =>
        {
            if (result.lResultCode != 0)
            {
                Tip?.ShowErrorTip(result.szDescribeString);
                return;
            }
            Fly(result.szDescribeString);
            // Only a result of 0 gets here. The handler takes no totals from it, so the purse is
            // requested anew.
            HallRequests.ReadPurse.Send();
        });
        // Nothing to do, but without an entry Receive would log these as unhandled.
        foreach (var end in new[] { 326, 333 }) On(3, end, "CMD_GC_USER.SUB_S_USER_MEMBER_FINISH", static _ => { });
        Reply<CMD_GC_ClubEcho>(static echo => Fly(TextLayout.Escape(echo.szDescribeString)));
        // The same record type serves several commands, so the sub command must be given to keep
        // their handlers apart.
        Reply<CMD_GC_ClubEcho>(328, ReceiveLeave);
        Reply<CMD_GC_ClubEcho>(329, static echo => Fly(echo.szDescribeString));
        Pass(HallMessages.GuildBag);
        Reply<CMD_GC_ClubPropOperateEcho>(echo =>
        {
            Fly(echo.szDescribeString);
            // The two arrays run in parallel, and the counts are what is left, not what was used:
            // with 10 in the bag and 3 reported, the bag then holds 3. Stored before GuildBagDone,
            // so that receivers see the new counts.
            for (var i = 0; i < echo.dwPropID.Length; i++) Data.m_bag[(int)echo.dwPropID[i]] = echo.dwLeftPropCount[i];
            HallMessages.GuildBagDone.Send(echo);
        });
        Pass(332, HallMessages.GuildApplicants);
    }

    private void ReceiveStatus(CMD_GC_UserOnlineStatusNotify status)
    {
        // People who aren't in the member list are ignored, without a message.
        if (!Guild.tagClubMemberInfo.TryGetValue(status.dwUserID, out var member)) return;
        member.cbMainStatus = status.cbMainStatus;
        // The time of arrival on this device, set at each change of status, because the handler
        // takes no time from the packet.
        member.LastLogonDate = Util.GetUnixTime();
        HallMessages.GuildMembers.Send();
    }

    private void ReceiveMember(CMD_GC_ClubMemberNotify change)
    {
        var person = change.tagClubMemberInfo;
        // A value of 0 means removal. If it concerns the player, the whole guild is cleared,
        // otherwise just that member.
        if (change.cbAddOrDelete == 0 && person.dwUserID == Me.m_dwUserID)
        {
            Guild.Clear();
            Fly("您已被踢出渔会");
        }
        else if (change.cbAddOrDelete == 0)
        {
            Guild.tagClubMemberInfo.Remove(person.dwUserID);
        }
        else if (person.cbStatus == 0)
        {
            Guild.tagClubAuditInfo[person.dwUserID] = person;
        }
        else if (person.cbStatus == 1)
        {
            Guild.tagClubMemberInfo[person.dwUserID] = person;
            // An accepted applicant moves from one list to the other, and would otherwise be in
            // both.
            Guild.tagClubAuditInfo.Remove(person.dwUserID);
        }
        HallMessages.GuildMembers.Send();
    }

    private void ReceiveLeave(CMD_GC_ClubEcho echo)
    {
        Tip?.HideLoadingTip();
        if (echo.lErrorCode == Refused)
        {
            // Withdraws the wish to leave, so that a later answer doesn't clear a guild the player
            // still belongs to.
            Guild.IsLeaving = false;
            Tip?.ShowErrorTip(echo.szDescribeString);
            return;
        }
        Fly(echo.szDescribeString);
        // The answer may arrive after the guild's dialog was closed.
        if (Guild.IsLeaving) Guild.Clear();
        HallMessages.GuildLeft.Send();
    }
}
