using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_GR_USER;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Base class for the dialogs of a room's side games, with a main page, the week's ranking, and the rules.</summary>
public abstract class RankedDialog(string panel, RankedParts parts) : HallPanel(panel)
{
    private const int Medals = 3;

    private bool showrule;

    /// <summary>Whether the ranking is open.</summary>
    private bool _showsRanking;

    protected static FishManager? Sea => FishManager.Instance;

    protected static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;

    protected static Sprite? PictureOf(string name) => ButtonManager.Instance?.GetButtonManagerSprite(name);

    /// <summary>Opens the main page (0) or the ranking (1), which is loaded again each time.</summary>
    public void OnSelectUpType(int index)
    {
        Write(parts.Title, parts.Titles[index]);
        if (GetHolon(string.Format(parts.Tab, index)) is { } tab) GetHolon(parts.Mark)?.TweenX(tab.LocalPosition.X, 0.15);
        GetHolon(string.Format(parts.Page, 0))?.Active = index == 0;
        GetHolon(string.Format(parts.Page, 1))?.Active = index == 1;
        if (index != 0)
        {
            AskForRanking();
            return;
        }
        if (_showsRanking) EndWait();
        _showsRanking = false;
        RefreshPanelData();
    }

    public void OnClickRule()
    {
        showrule = !showrule;
        ShowPart(parts.Rule, showrule);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.WeekRanking, ReceiveRewardMoneyTop);
    }

    protected virtual string NobleOf(int level) => $"贵族{level}";

    /// <summary>Fills the main page.</summary>
    protected abstract void RefreshPanelData();

    protected void AskForRanking()
    {
        _showsRanking = true;
        AskForPage(() => RoomRequests.AskWeekRanking.Send(parts.Kind));
    }

    protected static string Range(long min, long max) =>
        min == max ? Util.NumberChageToWan(min) : $"{Util.NumberChageToWan(min)}-{Util.NumberChageToWan(max)}";

    protected override void OnFirstRun() => OnSelectUpType(0);

    /// <summary>Loads the ranking again if it is open. The main page shows what the table has sent.</summary>
    protected override void LoadPageAgain()
    {
        if (_showsRanking) base.LoadPageAgain();
    }

    private void ReceiveRewardMoneyTop(CMD_GR_RewardMoneyTop top)
    {
        if (_showsRanking) EndWait();
        if (GetHolon(parts.MyScore) is { } own)
        {
            Say(own, "score", Util.NumberChageToWan(top.i64RewardMoney));
            ShowRank(own, top.wRank, "未上榜");
        }
        if (GetHolon(parts.List) is not { } list) return;
        foreach (var (i, place) in top.RewardMoneyTopArray.Index())
        {
            var row = list.Find($"Item_{i}") ?? AddRow(list, i);
            ShowRank(row, i + 1, "");
            row.Find("Image_name")!.Active = i < Medals;
            Say(row, "Text_Name", TextLayout.Escape(place.szNickName));
            Say(row, "Text_Vip", NobleOf(place.wMemberOrder));
            Say(row, "Text_Score", Util.NumberChageToWan(place.i64RewardMoney));
            row.Find("Award/Image")!.GetComponent<Image>()!.Sprite = Hall.Hall.Instance?.GetHallAtlas($"property{place.wGoodsID}");
            Say(row, "Award/Number", Util.NumberChageToWan(place.nGoodsCount));

            // At the beginning of a week, some places are still empty.
            row.Find("Text_Vip")!.Active = row.Find("Text_Score")!.Active = place.szNickName != "";
            row.Find("Award")!.Active = place.wGoodsID != 0;
        }
    }

    private SceneObject AddRow(SceneObject list, int place)
    {
        var row = Bundles.Template($"hall_prefab/{parts.Row}.prefab").Clone(list);
        row.Name = $"Item_{place}";
        return row;
    }

    /// <summary>Shows a medal for the first three places, and a number for the others.</summary>
    private static void ShowRank(SceneObject row, int rank, string without)
    {
        var hasMedal = rank is >= 1 and <= Medals;
        row.Find("Image_Rank")!.Active = hasMedal;
        row.Find("Text_Rank")!.Active = !hasMedal;
        if (hasMedal) row.Find("Image_Rank")!.GetComponent<Image>()!.Sprite = PictureOf($"level_{rank}");
        else Say(row, "Text_Rank", rank == 0 ? without : $"{rank}");
    }

    protected static void Say(SceneObject place, string part, string text) => place.Find(part)!.GetComponent<Text>()!.Value = text;
}
