/*
 * Shows four rankings from a single answer, so switching between them needs no new request.
 * GenerateRankPanel stores the answer and selects the ranking in _ranking again, which keeps the
 * player's choice when the page reloads; OnSelectGloryType sets it back to 0. SelectRankType turns
 * the index into a period and a which, the two indexes into the server's tables, and fills the
 * player's own place and then the rows. Rows are created once and refilled afterwards.
 */
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// The best thirty players of this season, the last season, this week and the last week.
public sealed partial class GloryVipDialog
{
    private const int Medals = 3;

    /// <summary>
    /// The position matches the number in the button's name. Period is 1 for seasons and 0 for
    /// weeks; Which is 0 for the current one and 1 for the last.
    /// </summary>
    private static readonly (string Title, int Period, int Which)[] Rankings = [("本赛季排行", 1, 0), ("上赛季排行", 1, 1), ("本周排行", 0, 0), ("上周排行", 0, 1)];

    private tagGloryTop? myTagGloryTopData;

    /// <summary>Index of the open ranking.</summary>
    private int _ranking;

    public void OnSelectRankType(int index)
    {
        // Only a choice by index scrolls to the top; a reload goes straight to SelectRankType and
        // leaves the list where it is.
        SelectRankType(index);
        GetHolon("Empty_GloryVip_Rank_Content")?.GetAbove<ScrollView>()?.ToTop();
    }

    private void GenerateRankPanel(tagGloryTop top)
    {
        myTagGloryTopData = top;
        Write("Text_GloryVip_RankTip", $"本赛季起止时间:{top.szQuarterDate[0]}-{top.szQuarterDate[1]}");
        SelectRankType(_ranking);
    }

    private void SelectRankType(int index)
    {
        // Before the first answer there is nothing to show, and the choice is not remembered
        // either.
        if (myTagGloryTopData is not { } top) return;
        _ranking = index;
        for (var i = 0; i < Rankings.Length; i++) GetUIComponent<Button>($"Button_GloryVip_Rank_{i}")?.Interactable = i != index;
        GetHolon("Empty_GloryVip_RankType_Select")?.TweenX(GetHolon($"Button_GloryVip_Rank_{index}")!.LocalPosition.X, 0.15);
        var (title, period, which) = Rankings[index];
        Write("Text_GloryVip_RankType_Name", title);

        ShowPlace(GetHolon("Empty_GloryVip_MyRank")!, "GloryVip_MyRank", top.cbMyTopNum[period, which]);
        Write("Text_GloryVip_MyName", TextLayout.Escape(Me.m_pNickName));
        Write("Text_GloryVip_MyGloryPoint", $"{top.i64MyGloryScore[period, which]}");
        // Places must be filled in ascending order, because RowOf can only append the next row.
        // GloryTopAward needs an entry for each of these places too.
        for (var i = 0; i < top.GloryTopUser.Length; i++) FillPlace(RowOf(i), i, top, period, which);
    }

    private SceneObject RowOf(int place)
    {
        var content = GetHolon("Empty_GloryVip_Rank_Content")!;
        // Reuses the row at this position. Otherwise the new row lands at the end, which is the
        // right position only if place equals the number of rows.
        if (place < content.Children.Count) return content.Children[place];
        var row = Bundles.Template("hall_prefab/Empty_GloryVip_Rank_Item.prefab").Clone(content);
        row.Name = $"Empty_Glory_Rank_Item{place}";
        return row;
    }

    private static void FillPlace(SceneObject row, int place, tagGloryTop top, int period, int which)
    {
        var (award, user) = (top.GloryTopAward[place], top.GloryTopUser[place]);
        // The names lie in a flat array, unlike the tables with two indexes: last week is 0 * 2 +
        // 1 = 1, and this season is 1 * 2 + 0 = 2.
        var name = user.szNickName[(period * 2) + which];
        ShowPlace(row, "GloryVip_Item1_Rank", place + 1);
        // Awards depend on the period alone, so the current and the last season show the same
        // ones.
        row.FindBelow("Empty_GloryVip_Item1_Reward1")!.Find("Image")!.GetComponent<Image>()!.Sprite = BagItem.PictureOf(award.GoodsInfo[period].dwPropertyID);
        Write(row, "Text_GloryVip_GloryReward1", Framework.Util.NumberChageToWan(award.GoodsInfo[period].lPropertyCount));
        Write(row, "Text_GloryVip_GloryReward2", $"{award.nExtremeRunes[period]}");
        row.FindBelow("Empty_GloryVip_Item1_Reward2")!.Active = award.nExtremeRunes[period] > 0;
        // A place without a player still shows its award.
        Write(row, "Text_GloryVip_Item1_Vip", name == "" ? "" : $"贵族{user.wMemberOrder[period, which]}");
        Write(row, "Text_GloryVip_Item1_Name", name == "" ? "虚位以待" : TextLayout.Escape(name));
        Write(row, "Text_GloryVip_Item1_GloryPoint", name == "" ? "" : $"{user.i64GloryScore[period, which]}");
    }

    /// <summary>Shows a place as a number, or as a medal for the first three.</summary>
    private static void ShowPlace(SceneObject row, string name, int place)
    {
        var medal = row.FindBelow($"Image_{name}")!;
        // Place 0 means unranked and must not get a medal. Place 2 shows the sprite "level2",
        // place 4 the text "4", and place 0 the text for unranked.
        medal.Active = place is > 0 and <= Medals;
        if (medal.Active) medal.GetComponent<Image>()!.Sprite = Bundles.Get("ui_捕鱼大赛").FindSprite($"level{place}");
        row.FindBelow($"Text_{name}")!.Active = !medal.Active;
        Write(row, $"Text_{name}", place == 0 ? "未上榜" : $"{place}");
    }
}
