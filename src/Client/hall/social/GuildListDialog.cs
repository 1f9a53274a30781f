using System.Numerics;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>For players without a guild, who can search for one, apply, or found their own. The dialog closes when they have joined one.</summary>
public sealed class GuildListDialog() : GuildPanel("Panel_GuildList")
{
    /// <summary>Width of the bar for a full guild.</summary>
    private const float FullWidth = 648;

    /// <summary>Text of the last search.</summary>
    private string _asked = "";

    private SceneObject? List => GetUIComponent<ScrollView>("GuildListScrollView")?.Content;

    public void OnClickRefresh()
    {
        GetUIComponent<InputField>("InputField_Search_Guild")?.Value = "";
        Load("");
    }

    public void OnClickOpenCreat() => OpenForm(new());

    public void OnClickCreat() => Ask(ReadForm());

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.Guilds, Receive_GuildList_List);
        On(HallMessages.GuildChanged, () =>
        {
            if (!HallDataMgr.Instance.m_guildData.hasGuild) return;
            // A guild's leader may accept the player at any time, so the next press may still be meant for the list.
            Dialogs.RestAfterClosing(seconds: 0.7);
            Object.Destroy();
        });
    }

    protected override void OnFirstRun()
    {
        GetUIComponent<InputField>("InputField_Search_Guild")?.EndEdit += Search;
        Bind("Button_Creat", OnClickCreat);
        Rows.Fill<tagFishClubInfo>(List, [], Show);
        Load("");
    }

    /// <summary>Searches for guilds, unless the text is the same: a new list would swallow the click on a row that has ended the input.</summary>
    private void Search(string text)
    {
        if (text == _asked) return;
        Rows.Fill<tagFishClubInfo>(List, [], Show);
        Load(text);
    }

    private void Load(string text)
    {
        _asked = text;
        AskForPage(new CMD_GC_FisClubList { szClubSearch = text });
    }

    private void Receive_GuildList_List(CMD_GC_FishClubListInfo list)
    {
        HideRetry();
        Rows.Fill(List, list.FishClubInfo, Show);
        GetHolon("Text_NoGuild")?.Active = list.FishClubInfo.Length == 0;
    }

    private void Show(SceneObject row, tagFishClubInfo club)
    {
        Write(row, "Text_GuildName", club.szClubName);
        Write(row, "Text_GuildId", $"{club.dwClubID}");
        Write(row, "Text_GuildUserNum", $"{club.dwClubNumber}/{club.dwClubLimit}");
        var part = club.dwClubLimit == 0 ? 0 : Math.Min(1, (float)club.dwClubNumber / club.dwClubLimit);
        if (row.Find("Image_GuildUserNum") is { } bar) bar.Size = new Vector2(part * FullWidth, bar.Size.Y);
        row.Find("RawImage")?.GetComponent<Image>()?.Sprite = EmblemOf(club.wClubImgIndex);
        Bind(row.Find("Button_Join"), () => Ask(new CMD_GC_ApplyForClub { dwClubID = club.dwClubID }));
    }
}
