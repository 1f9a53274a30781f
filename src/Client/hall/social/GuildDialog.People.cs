/*
 * Shows the members and the applicants from the shared guild data, and sends the leader's
 * decisions about them. UpdateGuildPeople redraws both lists and the marks for news. Accepting,
 * rejecting and removing all end in Decide, which sends one kind of request with a different
 * status. An applicant leaves the local list as soon as the leader decides, whereas a removed
 * member stays in it until the data changes elsewhere.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

// Members of the guild, and players who want to join.
public sealed partial class GuildDialog
{
    private const byte Accept = 1;
    private const byte Reject = 2;
    /// <summary>
    /// Sent in the same status field as Accept and Reject, so the three values must stay distinct.
    /// </summary>
    private const byte Remove = 4;
    private const byte SecondRank = 2;
    private const byte LeaderRank = 3;

    /// <summary>
    /// Positions of the columns in the list of members, from the right. The leader's list has one more column, with buttons to remove members.
    /// </summary>
    private static readonly float[] Columns = [-100, -242, -354];
    /// <summary>
    /// Must have as many entries as Columns, because PlaceColumns reads both with the same index.
    /// </summary>
    private static readonly float[] LeadersColumns = [-152, -240, -330];

    /// <summary>Text that tells how long a member has been offline.</summary>
    internal static string OfflineText(long lastLogon, long now)
    {
        // A logon time later than the local clock counts as zero, which reads as 0 minutes. Only
        // the largest unit is shown: 90000 seconds are 1 day and 1 hour, and give 1 day.
        var away = TimeSpan.FromSeconds(Math.Max(0, now - lastLogon));
        return away.Days > 0 ? $"离线{away.Days}天" : away.Hours > 0 ? $"离线{away.Hours}小时" : $"离线{away.Minutes}分";
    }

    /// <summary>
    /// Puts the first name at the first position, and so on. The header and the member rows both
    /// use it, so they must name their columns in the same order, with no more than three names.
    /// </summary>
    private static void PlaceColumns(SceneObject row, params string[] texts)
    {
        for (var i = 0; i < texts.Length; i++) row.Find(texts[i])?.SetAnchoredPositionX((Guild.IsBoss ? LeadersColumns : Columns)[i]);
    }

    private void UpdateGuildPeople()
    {
        // The argument is ignored: Search reads the input field itself, so a text that the player
        // has typed still filters the updated list.
        Search("");
        UpdateGuildAuditUI();
        ShowTips();
    }

    /// <summary>Lists members whose name or ID contains the search text, the highest rank first.</summary>
    private void Search(string _)
    {
        var words = GetUIComponent<InputField>("InputField_Search")?.Value ?? "";
        var members = Guild.tagClubMemberInfo.Values
            .Where(member => member.szNickName.Contains(words, StringComparison.OrdinalIgnoreCase) || $"{member.dwGameID}".Contains(words))
            .OrderByDescending(member => member.cbUserRight);
        Rows.Fill(GetUIComponent<ScrollView>("ScrollView_Member")?.Content, [.. members], ShowMember);
    }

    private void ShowMember(SceneObject row, tagClubMemberInfo member)
    {
        ShowPerson(row, member);
        row.Find("Image_1")?.Active = member.cbUserRight == LeaderRank;
        row.Find("Image_2")?.Active = member.cbUserRight == SecondRank;
        Write(row, "Text_offline", member.cbMainStatus == 1 ? "在线" : OfflineText(member.LastLogonDate, Util.GetUnixTime()));
        PlaceColumns(row, "Text_offline", "Text_vip", "Text_id");
        row.Find("Button")?.Active = Guild.IsBoss && member.cbUserRight != LeaderRank;
        // The name is escaped because a player chose it, and markup in it could otherwise change
        // how the question looks.
        Bind(row.Find("Button"), () => Confirm($"确定将“{TextLayout.Escape(member.szNickName)}”移出渔会？", () => Decide(member, Remove)));
    }

    private static void ShowPerson(SceneObject row, tagClubMemberInfo person)
    {
        Portrait.Show(row.Find("RawImage"), person.szUserIcon, person.dwUserID == Me.m_dwUserID ? null : person.dwFaceID);
        Write(row, "Text_name", person.szNickName);
        Write(row, "Text_id", $"{person.dwGameID}");
        Write(row, "Text_vip", $"{person.wMemberOrder}");
    }

    private void UpdateGuildAuditUI()
    {
        GetHolon("Text_NoAudit")?.Active = Guild.tagClubAuditInfo.Count == 0;
        Rows.Fill(GetUIComponent<ScrollView>("ScrollView_Audit")?.Content, [.. Guild.tagClubAuditInfo.Values], (row, person) =>
        {
            ShowPerson(row, person);
            Write(row, "Text_date", $"{Util.FormUnixTime(person.LastLogonDate):yyyy/MM/dd HH:mm:ss}");
            Bind(row.Find("Button_ok"), () => Audit(person, Accept));
            Bind(row.Find("Button_cancel"), () => Audit(person, Reject));
        });
    }

    private void Audit(tagClubMemberInfo person, byte decision)
    {
        // Removing the entry first makes sure that a person is decided about once: a second press
        // on a stale row finds nothing and sends no request.
        if (!Guild.tagClubAuditInfo.Remove(person.dwUserID))
        {
            GlobalTip.Instance?.ShowFlyTips("数据有误，请重启APP。");
            return;
        }
        Decide(person, decision);
        UpdateGuildAuditUI();
        ShowTips();
        // The next applicant has moved up: a double click would decide about him, too.
        Dialogs.RestAfterClosing();
    }

    private void Decide(tagClubMemberInfo person, byte decision) =>
        Ask(new CMD_GC_AuditMember
        {
            dwApproverUserID = Me.m_dwUserID, dwClubID = Guild.userClubInfo.dwClubID, dwApplicantUserID = person.dwUserID, cbStatus = decision,
        });
}
