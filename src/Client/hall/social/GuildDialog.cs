using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>
/// The player's guild: notice, members and bag. The leader also sees applications and settings. The dialog shows the guild in the player's
/// data, and closes when the player has left it.
/// </summary>
public sealed partial class GuildDialog() : GuildPanel("Panel_Guild")
{
    private const int Tabs = 4;
    private const int Activities = 1;

    private int m_nCurSelect = -1;

    private static GuildData Guild => HallDataMgr.Instance.m_guildData;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>Place for the button that tries again. Only the bag has to be loaded.</summary>
    protected override SceneObject RetryPlace => GetHolon("content3") ?? base.RetryPlace;

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        if (!Guild.hasGuild) Object.Destroy();
        else base.ProcessEvent(tmpMsg);
    }

    /// <summary>Opens a page: 0 members, 1 not available yet, 2 bag, 3 applications.</summary>
    public void OnClickTab(int index)
    {
        if (index == Activities) GlobalTip.Instance?.ShowFlyTips("暂未开放");
        else SwitchTabPage(index);
    }

    public void OnClickLeaveGuild()
    {
        Confirm(Guild.IsBoss ? "会长退出后将解散渔会" : "确定退出码？", () =>
        {
            Guild.IsLeaving = true;
            Ask(new CMD_GC_QuitClub { dwUserID = Me.m_dwUserID, dwClubID = Guild.userClubInfo.dwClubID });
        });
    }

    public void OnClickSettingGuild() => OpenForm(Guild.userClubInfo);

    /// <summary>Saves the settings, and the notice as it stands in its field: the server may still be saving it.</summary>
    public void OnClickSubmitSetting()
    {
        ShowPart("Panel_GuildCreat", false);
        var settings = ReadForm();
        settings.dwClubID = Guild.userClubInfo.dwClubID;
        settings.szClubNote = Typed("Input_Notice_Edit");
        Ask(settings);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.GuildChanged, UpdateGuildInfoUI);
        On(HallMessages.GuildMembers, UpdateGuildPeople);
        On(HallMessages.GuildLeft, _ =>
        {
            Object.Destroy();
            Guild.Clear();
        });
        AddBag();
    }

    protected override void OnFirstRun()
    {
        Bind("Button_Creat", OnClickSubmitSetting);
        GetUIComponent<InputField>("InputField_Search")?.Changed += Search;
        GetUIComponent<InputField>("Input_Notice_Edit")?.EndEdit += OnEditNotice;
        foreach (var part in new[] { "Button_SettingGuild", "Input_Notice_Edit", "GuildMenu_4", "Button_WithdrawAll" }) GetHolon(part)?.Active = Guild.IsBoss;
        foreach (var part in new[] { "Button_Deposit", "Scroll_Notice" }) GetHolon(part)?.Active = !Guild.IsBoss;
        PlaceColumns(GetHolon("GuilMemberListHeader")!, "Text (9)", "Text (4)", "Text (3)");
        GetHolon("GuilMemberListHeader")!.Find("Text (10)")!.Active = Guild.IsBoss;
        UpdateGuildInfoUI();
        UpdateGuildPeople();
        UpdateGuildBagUI();
        SwitchTabPage(0);
        QueryBag();
        Follow(() => string.Join(' ', HallDataMgr.Instance.m_bag), UpdateDepositUI);
        // The server doesn't report when a member gets another name or level.
        Follow(() => (Me.m_pNickName, Me.m_MemberOrder), () => HallRequests.AskMembers.Send(1));
    }

    private void UpdateGuildInfoUI()
    {
        var club = Guild.userClubInfo;
        Write("Text_GuildName", club.szClubName);
        Write("Text_GuildDetail", $"编号:{club.dwClubID}\n人数:{club.dwClubNumber}/{club.dwClubLimit}\n加入条件:贵族{club.cbMemOrderLimit}");
        Write("Text_Notice", club.szClubNote);
        // News from the server must not replace what the leader is typing.
        if (GetUIComponent<InputField>("Input_Notice_Edit") is { HasFocus: false } notice) notice.Value = club.szClubNote;
        SetPicture("RawImage_GuildIcon", EmblemOf(club.wClubImgIndex));
    }

    /// <summary>Saves the notice, without changing the settings. This doesn't block the player, or the press that ends the editing would be lost.</summary>
    private void OnEditNotice(string text)
    {
        var club = Guild.userClubInfo;
        if (text == club.szClubNote) return;
        Ask(new CMD_GC_CreateFishClubID
        {
            dwClubID = club.dwClubID,
            szClubName = club.szClubName,
            cbMemOrderLimit = club.cbMemOrderLimit,
            wClubImgIndex = club.wClubImgIndex,
            cbClubAudit = club.cbAudit,
            szClubNote = text,
        }, static () => GlobalTip.Instance?.ShowFlyTips("连接超时"), isAside: true);
    }

    private void SwitchTabPage(int index)
    {
        if (index == m_nCurSelect) return;
        m_nCurSelect = index;
        for (var tab = 0; tab < Tabs; tab++)
        {
            GetHolon($"Button_{tab}_0")?.Active = tab != index;
            GetHolon($"Button_{tab}_1")?.Active = tab == index;
            if (tab != Activities) GetHolon($"content{tab + 1}")?.Active = tab == index;
        }
    }

    /// <summary>Marks waiting items and applications for the leader, here and in the hall.</summary>
    private void ShowTips()
    {
        var (items, applicants) = (Guild.IsBoss && _bag.Count > 0, Guild.IsBoss && Guild.tagClubAuditInfo.Count > 0);
        GetHolon("Tip_Exclamation_2")?.Active = items;
        GetHolon("Tip_Exclamation_3")?.Active = applicants;
        (items || applicants ? HallMessages.GuildNewsOn : HallMessages.GuildNewsOff).Send();
    }
}
