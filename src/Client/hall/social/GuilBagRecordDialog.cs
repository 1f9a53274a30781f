/*
 * Requests the guild's bag with status 1 and lists the entries that come back, both taken and
 * untaken. The answer arrives as the GuildBag message, not through a callback of the request, so
 * the handler is registered in OnCreated before OnFirstRun asks.
 */
using Client.Framework;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>History of the guild's bag: who has put in what, and who has taken it. Opens above the guild's dialog.</summary>
public sealed class GuilBagRecordDialog() : ChatPanel("Panel_GuildBagRecode")
{
    private const int LongestName = 7;
    private const int ShortName = 5;

    /// <summary>
    /// Seven characters stay whole, while eight become the first five and three dots.
    /// </summary>
    internal static string Shorten(string name) => name.Length > LongestName ? $"{name[..ShortName]}..." : name;

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.GuildBag, list =>
        {
            // GuildDialog listens to the same message and uses status 0 for its own list, so each
            // dialog must skip the other's answers.
            if (list.cbStatus != 1) return;
            HideRetry();
            GetHolon("Text_NoRecode")?.Active = list.ClubPropInfo.Length == 0;
            Rows.Fill(GetUIComponent<ScrollView>("ScrollViewRecode")?.Content, list.ClubPropInfo, Show);
        });
    }

    protected override void OnFirstRun()
    {
        Rows.Fill<tagClubPropInfo>(GetUIComponent<ScrollView>("ScrollViewRecode")?.Content, [], Show);
        AskForPage(new CMD_GC_ClubProp { dwClubID = HallDataMgr.Instance.m_guildData.userClubInfo.dwClubID, cbStatus = 1 });
    }

    private static void Show(SceneObject row, tagClubPropInfo item)
    {
        // A taker's ID of 0 means that the item is still in the bag; the row then shows the time
        // of the deposit and no taker.
        var isTaken = item.dwGetUserID != 0;
        Write(row, "Text", $"{Util.FormUnixTime(isTaken ? item.dwGetPropDate : item.dwCreateDate):yyyy/MM/dd HH:mm:ss}");
        Write(row, "Text (1)", $"{BagItem.Name((int)item.dwPropID)}*{item.dwPropCount}");
        Write(row, "Text (2)", $"{item.dwClubID}");
        Write(row, "Text (3)", isTaken ? $"{Shorten(item.szGetNickName)}({item.dwGetGameID})" : "");
        Write(row, "Text (4)", isTaken ? "已领取" : "未领取");
        Write(row, "Text (5)", $"{Shorten(item.szGiveNickName)}({item.dwGiveGameID})");
    }
}
