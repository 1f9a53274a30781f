/*
 * Shows the top payers inside the contest dialog. In the newer layout, ReceiveList passes replies
 * for this ranking to RefreshLuckyTor, which fills the full list through ShowAll and, for today's
 * list, also the player's own panel, the leading places, the respect button and the rules text. A
 * reply is taken for the day in curSelectMoreTHTpye, so that field is set before the request goes
 * out. Places and rows are reused, so each fill has to overwrite or hide what an earlier one left.
 */
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// The players who paid most today: the first five with their equipment, a list of all, and a button to pay them respect, which brings gold.
public sealed partial class FishContestDialog
{
    private const int Shown = 5;

    /// <summary>No cannon. 0 is the ID of the first one.</summary>
    private const int NoCannon = -1;

    private readonly List<SceneObject> _tycoonRows = [];

    /// <summary>The list of top payers that is shown: 0 for today, 1 for yesterday.</summary>
    private int curSelectMoreTHTpye;

    /// <summary>
    /// Closing goes back to 0 so that the next reply counts as today's again; with 1, it would
    /// leave the front page as it was.
    /// </summary>
    public void OpenMoreTHRank(bool show)
    {
        GetHolon("Empty_FC_MoreTHRank")?.Active = show;
        if (show) MoreTHRankSwichPage(0);
        else curSelectMoreTHTpye = 0;
    }

    /// <summary>
    /// The list number is also the operation ID of the request and selects the button that the mark
    /// slides to.
    /// </summary>
    public void MoreTHRankSwichPage(int list)
    {
        curSelectMoreTHTpye = list;
        Write("Text_MoreTHRankType_Mask", list == 0 ? "今日大佬" : "昨日大佬");
        Slide("Empty_FC_MoreTH_Mask", $"Button_FC_MoreTHType_{list}");
        GetUIComponent<ScrollView>("Empty_FC_MoreTHScroll")?.ToTop();
        Load(ContestRules.Tycoons, list);
    }

    public void OnClickWorship() => Ask<CMD_GP_WorshipResult>(new CMD_GP_Worship(), _ => GetHolon("Button_FC_THmobai1")?.Active = false);

    private void RefreshLuckyTor(tagActivityRechargeTop top)
    {
        // Yesterday's reply must not touch the front page, the respect button or the threshold in
        // the rules, which all describe today.
        if (curSelectMoreTHTpye == 0)
        {
            GetHolon("Button_FC_THmobai1")?.Active = top.cbGive == 0;
            _rules.SetTycoons(top.nTopThreshold, top.nTopInfoCount);
            var mine = GetHolon("Empty_FC_RankMyItem")!;
            ShowHead(mine, Me.m_MemberOrder, Me.m_pUserIcon, top.nMyPayValue);
            ShowWorn(mine, Me.curUseCannonId, Me.curUseWingId);
            mine.Find("Text_Rank")!.GetComponent<Text>()!.Value = top.wRankID == 0 ? "未上榜" : $"第{top.wRankID}名";
            // The array may hold fewer players than there are places; a missing one arrives as
            // null and leaves its place empty.
            for (var i = 0; i < Shown; i++) ShowTycoon(GetHolon($"Empty_FC_RankItem{i + 1}")!, top.RechargeTopInfo.ElementAtOrDefault(i), top.nTopThreshold);
        }
        ShowAll(top);
    }

    private static void ShowTycoon(SceneObject slot, tagRechargeTopInfo? who, int threshold)
    {
        // Being in the list isn't enough: with a threshold of 1000, a player who paid 800 leaves
        // the place empty, while exactly 1000 takes it.
        var isTaken = who != null && who.nPayValue >= threshold;
        slot.Find("Image_HeadInfo")!.Active = isTaken;
        slot.Find("Text_FC_TH_RankNullTip")!.Active = !isTaken;
        if (!isTaken)
        {
            // Equipment hangs beside Image_HeadInfo, not below it, so hiding that part wouldn't
            // remove what the previous player wore.
            ShowWorn(slot, NoCannon, 0);
            return;
        }
        ShowHead(slot, who!.wMemberOrder, who.szUserIcon, who.nPayValue);
        slot.Find("Image_HeadInfo/Text_Name")!.GetComponent<Text>()!.Value = TextLayout.Escape(who.szNickName);
        // A negative nVipCannonValue makes the noble level take its place, and a wing value that
        // the table doesn't contain becomes 0, which shows no wing.
        ShowWorn(slot, Define.CannonId(who.i64CannonValue, who.nVipCannonValue < 0 ? who.wMemberOrder : who.nVipCannonValue),
            Define.WingValue.TryGetValue(who.i64WingValue, out var wing) ? wing : 0);
    }

    private static void ShowHead(SceneObject slot, int vip, string icon, int paid)
    {
        var head = slot.Find("Image_HeadInfo")!;
        head.Find("Text_Vip")!.GetComponent<Text>()!.Value = $"贵族{vip}";
        head.Find("Text_THValue")!.GetComponent<Text>()!.Value = $"土豪值:{paid}";
        WebImageDataMgr.Instance.ShowHead(head.Find("head")!.GetComponent<Image>(), icon);
        ResourceFactory.LoadVipBorder(vip, head.Find("head/headBroad")!, 85, 85);
    }

    private static void ShowWorn(SceneObject slot, int cannon, int wing)
    {
        var (cannonRoot, wingRoot) = (slot.Find("CannonRoot")!, slot.Find("WingRoot")!);
        // ToArray takes a snapshot, so that destroying children can't disturb the enumeration over
        // them.
        foreach (var old in cannonRoot.Children.Concat(wingRoot.Children).ToArray()) old.DestroyNow();
        // Wing and cannon are put on in separate calls, so a missing asset for one doesn't cost
        // the player the other.
        if (wing > 0) Put(() => ConnonDemo.GetWingDemo(wing, wingRoot));
        if (cannon != NoCannon) Put(() => ConnonDemo.GetIdle(cannon, cannonRoot));

        // Equipment that this version doesn't contain leaves its place empty, instead of breaking the page.
        static void Put(Action wear)
        {
            try
            {
                wear();
            }
            catch (AssetException missing)
            {
                Log.Error(missing, "equipment can't be shown");
            }
        }
    }

    /// <summary>
    /// Rows are hidden, not destroyed, when a list is shorter: after 10 players, a list of 6 hides
    /// the rows with index 6 to 9, and a later list of 12 clones only two more.
    /// </summary>
    private void ShowAll(tagActivityRechargeTop top)
    {
        var template = Bundles.Template("hall_prefab/Empty_FC_THItem.prefab");
        while (_tycoonRows.Count < top.RechargeTopInfo.Length)
        {
            var row = template.Clone(GetHolon("Empty_FC_MoreTHContent"));
            row.Name = $"Pc_THItem{_tycoonRows.Count}";
            _tycoonRows.Add(row);
        }
        for (var i = 0; i < _tycoonRows.Count; i++)
        {
            _tycoonRows[i].Active = i < top.RechargeTopInfo.Length;
            if (_tycoonRows[i].Active) Fill(_tycoonRows[i], i + 1, top.RechargeTopInfo[i], top.RechargeTopInfo[i]);
        }
        // Ranks count from 1, and 0 means unlisted. Rank 3 takes its prize from element 2; rank 0
        // asks for element -1, for which ElementAtOrDefault returns null, as it does beyond the
        // end of the list.
        Fill(GetHolon("Empty_FC_THMyItem")!, top.wRankID, new() { wMemberOrder = Me.m_MemberOrder, szNickName = Me.m_pNickName, nPayValue = top.nMyPayValue },
            top.RechargeTopInfo.ElementAtOrDefault(top.wRankID - 1));
    }

    /// <param name="prize">The row that contains the prize for this place.</param>
    private static void Fill(SceneObject row, int place, tagRechargeTopInfo who, tagRechargeTopInfo? prize)
    {
        // The player and the prize are separate because the own row is built locally without goods
        // and borrows the prize from the list; the other rows pass one entry for both.
        ShowPlace(row, Parts, place);
        Write(row, "Vip_Level", $"{who.wMemberOrder}");
        Write(row, "nickname", TextLayout.Escape(who.szNickName));
        Write(row, "score", Util.NumberChageToWan(who.nPayValue));
        // Prize and equipment parts are switched before either return, so a reused row can't keep
        // showing those of its former player.
        row.Find("property")!.Active = row.Find("number")!.Active = prize != null;
        var wear = prize == null ? 0 : Define.EquipmentOf(prize.cbEquipType, prize.i64EquipValue);
        row.Find("equip")!.Active = wear != 0;
        if (prize == null) return;
        // A prize needs at least one goods entry, and the first is the one shown.
        row.Find("property")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"property{prize.GoodsInfo[0].dwPropertyID}");
        Write(row, "number", Util.NumberChageToWan(prize.GoodsInfo[0].lPropertyCount));
        if (wear == 0) return;
        row.Find("equip")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"property{wear}");
        row.Find("equip/fragment")!.Active = prize.cbFragment == 1;
        // For type 3, wValidDay is a number of pieces, otherwise a number of days with 0 for
        // permanent: 7 gives 7个 for type 3 and 7天 for other types.
        Write(row, "equip/equipDay", prize.cbEquipType == 3 ? $"{prize.wValidDay}个" : prize.wValidDay == 0 ? "永久" : $"{prize.wValidDay}天");
    }
}
