/*
 * Runs an event with three pages: moon cakes made from materials, offers paid in moon cakes, and
 * wishes paid with cards. Init fills the pages and keeps the server's data in _festival, the state
 * that the other methods share. A click sends a request through Stake, PlayResult books costs and
 * winnings in that same object, and Refresh derives counts and button states from it. A wish also
 * runs a light over the cards before Finish is called, while the other results finish at once.
 */
using System.Numerics;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The mid-autumn festival: materials from fishing are made into moon cakes, which are exchanged for goods, and a tree gives random prizes.</summary>
public sealed class MidAutumnDialog() : FestivalDialog("Empty_MidAutumn_BG", Activities.MidAutumn)
{
    /// <summary>
    /// These operations are sent with a request and compared with wRecordIndex[0] of its result, so
    /// the server has to use the same values.
    /// </summary>
    private const int Make = 1;
    private const int Exchange = 2;
    private const int Wish = 3;
    /// <summary>
    /// One index stands for the same material in nUseGood, in nNutFruitCount and in the objects
    /// goods0 to goods6.
    /// </summary>
    private const int Nuts = 7;

    /// <summary>Number of remaining exchanges that means unlimited.</summary>
    private const int Unlimited = 9_999;

    /// <summary>
    /// The position in this list is the page number, which also selects the rule text and the menu
    /// button. The three have to keep the same order.
    /// </summary>
    private static readonly string[] Pages = ["Empty_MidAutumn_Make", "Empty_MidAutumn_Exchange", "Empty_MidAutumn_Tree"];

    private static readonly string[] dicPageRule =
    [
        "活动规则:\n1、活动期间在任意渔场捕获鱼有概率掉落制作月饼的材料。（ 核桃 腰果 巴旦木 瓜子 花生 芝麻 面粉）\n2、使用材料制作月饼。获取更多好礼。",
        "活动规则:\n1、活动期间使用月饼可以兑换丰富的奖励，更有特殊炮台哦。\n2、每日0点刷新兑换次数和物品。",
        "活动规则:\n1、活动期间充值每满10元获得一张许愿卡。\n2、使用许愿卡可以随机获取许愿树上的奖励。",
    ];

    /// <summary>
    /// Null until the first data arrives. PlayResult changes its counts in place, so a result needs
    /// no reload.
    /// </summary>
    private tagActivityMidAutumn? _festival;
    private SceneObject[] _recipes = [];
    private SceneObject[] _cards = [];
    /// <summary>
    /// -1 means that no page has been opened, so that OpenPage(0) isn't mistaken for a repeated
    /// click.
    /// </summary>
    private int _page = -1;

    /// <summary>Index of the card on which the light has stopped.</summary>
    private int ltLightIdx;

    protected override string TimeText => "Text_MidAutumn_time";

    /// <summary>Opens the dialog. Blossoms fall as soon as it has its full size.</summary>
    public override void Show()
    {
        base.Show();
        Tween.After(0.2, () => GetHolon("Empty_MidAutumn_Effect")?.Active = true, realTime: false, this);
    }

    protected override void OnClosing() => GetHolon("Empty_MidAutumn_Effect")?.Active = false;

    /// <summary>Opens a page from the menu at the left.</summary>
    public void OnClickLeftButton(int page)
    {
        if (_festival != null) OpenPage(page);
        else GlobalTip.TellNoData();
    }

    public void OnclickTreeSwitch()
    {
        // The pattern also fails while there is no data, so Stake is reached only with at least
        // one card.
        if (_festival is not { i64CardCount: > 0 }) GlobalTip.Instance?.ShowErrorTip("许愿卡不足，请先充值!");
        else Stake(0, Wish, result => PlayResult(result, 0), (Goods.WishCard.ID, 1));
    }

    /// <param name="number">Number of the offer, from 1.</param>
    public void OnClickExchange(int number) => AskFor(Exchange, number);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        BindPart("Button_MidAutumn_Rule", "Empty_MidAutumn_rule", "Button_MidAutumn_RuleClose");
        // The number of cards is the array length in an empty protocol object, so the cards can be
        // looked up before any data has arrived.
        _cards = [.. Enumerable.Range(0, new tagMidAutumnTree().wIndex.Length).Select(i => GetHolon($"TreeCard{i}")!)];
        foreach (var page in Pages) GetHolon(page)!.Active = false;
    }

    protected override void Init(CMD_GP_SendActivityUserInfo data)
    {
        _festival = data.MidAutumn!;
        // Only the first data opens a page. Later data leaves the player on the page that was
        // chosen.
        if (_page < 0) OpenPage(0);
        var recipes = new List<SceneObject>();
        FillRows("Make_MidAutumn_Content", "Empty_MidAutumn_Make_Item", _festival.MakeMoonCake, (row, recipe) =>
        {
            recipes.Add(row);
            // Counted after the row is added, so the first recipe is number 1. The variable
            // belongs to this call, and each button therefore sends its own number.
            var number = recipes.Count;
            row.Name = $"MoonCakeItem_{number}";
            for (var i = 0; i < recipe.GoodsInfo.Length; i++)
            {
                var award = row.Find($"Award{i}")!;
                // Only the first wAwardCount entries are real awards. With a count of 2, Award0
                // and Award1 are shown and the rest are hidden.
                award.Active = i < recipe.wAwardCount;
                ShowGoods(award.Find("Image"), award.Find("Text"), recipe.GoodsInfo[i].dwPropertyID, Util.NumberChageToWan(recipe.GoodsInfo[i].lPropertyCount));
            }
            for (var nut = 0; nut < Nuts; nut++) row.FindBelow($"goods{nut}")!.Active = recipe.nUseGood[nut] > 0;
            Bind(row.Find("Button_Exchange"), () => AskFor(Make, number));
        });
        // Rows keep the order of MakeMoonCake, because Refresh pairs the two lists by position.
        _recipes = [.. recipes];
        ShowExchanges(_festival.MoonCakeChange);
        ShowTree(_festival.MidAutumnTree);
        SendGetActivityRecord();
    }

    protected override void Refresh()
    {
        if (_festival is not { } festival) return;
        Write("Text_MoonCakeCount", $"{festival.i64MoonCakeCount - Hidden(Goods.MoonCake.ID)}");
        Write("Text_MidAutumn_CardCount", $"{festival.i64CardCount - Hidden(Goods.WishCard.ID)}");
        foreach (var (row, recipe) in _recipes.Zip(festival.MakeMoonCake))
        {
            Write(row, "Text_ChangeCount", $"今日剩余次数:<color={(recipe.wChangeCount == 0 ? "red" : "yellow")}>{recipe.wChangeCount}</color>");
            // A recipe can be made if tries are left, nothing is playing and no material is short.
            // A material that isn't needed has a need of 0 and so doesn't block it.
            var can = recipe.wChangeCount > 0 && !ltIsPlaying;
            for (var nut = 0; nut < Nuts; nut++)
            {
                var (has, needs) = (festival.nNutFruitCount[nut], recipe.nUseGood[nut]);
                Write(row.FindBelow($"goods{nut}")!, "Text", has < needs ? $"<color=red>{has}</color>/{needs}" : $"{has}/{needs}");
                can &= has >= needs;
            }
            row.Find("Button_Exchange")!.GetComponent<Button>()!.Interactable = can;
        }
        foreach (var (i, entry) in festival.MoonCakeChange.Index())
        {
            var left = entry.wChangeCount;
            // Offer 0 has its own wording while some are left: 3 gives "剩余3次" there and "今日剩余3次"
            // for the others. From 9,999 up the text stays empty.
            var text = left >= Unlimited ? "" : $"{(i == 0 && left > 0 ? "剩余" : "今日剩余")}<color={(left == 0 ? "red" : "yellow")}>{left}</color>次";
            Write(i == 0 ? "HasCount_EquipExchnage" : $"Text_HasCount_Exchnage{i}", text);
            if (i > 0) GetHolon($"HasCount_Exchnage{i}")?.Active = left < Unlimited;
            GetUIComponent<Button>(i == 0 ? "Button_EquipExchange" : $"Button_Exchange{i}")?.Interactable = left > 0
                && festival.i64MoonCakeCount >= entry.nChangePrice && !ltIsPlaying;
        }
        // The dialog can't be closed by its button during a play, nor can a second wish be
        // started.
        foreach (var button in new[] { "Button_MidAutumn_xuyuan", "Button_MidAutumn_Close" }) GetUIComponent<Button>(button)?.Interactable = !ltIsPlaying;
        ShowMenu();
    }

    /// <param name="number">Index of the recipe or the offer, from 0.</param>
    private void PlayResult(CMD_GP_ActivityResult result, int number)
    {
        var festival = _festival!;
        // Winnings are booked for each kind of operation, since moon cakes and wish cards can
        // themselves be among the awards.
        festival.i64MoonCakeCount += Won(Goods.MoonCake.ID);
        festival.i64CardCount += Won(Goods.WishCard.ID);
        switch (result.wRecordIndex[0])
        {
            case Make:
                var recipe = festival.MakeMoonCake[number];
                // The costs are deducted here from the recipe's own needs: 5 of a material with a
                // need of 2 leaves 3.
                for (var nut = 0; nut < Nuts; nut++) festival.nNutFruitCount[nut] -= recipe.nUseGood[nut];
                if (recipe.wChangeCount > 0) recipe.wChangeCount--;
                break;
            case Exchange:
                var entry = festival.MoonCakeChange[number];
                festival.i64MoonCakeCount -= entry.nChangePrice;
                // An unlimited offer isn't counted down. One step from 9,999 to 9,998 would make
                // it look limited.
                if (entry.wChangeCount is > 0 and < Unlimited) entry.wChangeCount--;
                break;
            // A card index beyond the tree has no place for the light, so such a result goes
            // straight to Finish.
            case Wish when result.wRecordIndex[1] < _cards.Length:
                festival.i64CardCount--;
                // Shows the spent card at once, before the light starts to move.
                Refresh();
                var from = ltLightIdx;
                // Stored before the run, so that the next wish starts from the card where this one
                // stops.
                ltLightIdx = result.wRecordIndex[1];
                LightRun.Round(GetHolon("Image_light_tree")!, _cards, from, ltLightIdx, Finish);
                // The light calls Finish when it arrives, so leaving here prevents a second call.
                return;
        }
        Finish();

        // Entries after cbAwardCount aren't part of the result. If the same goods occur twice,
        // with 2 and 3, the sum is 5.
        long Won(int goods) => result.GoodsInfo.Take(result.cbAwardCount).Where(one => one.dwPropertyID == goods).Sum(one => one.lPropertyCount);
    }

    /// <summary>
    /// The nickname is escaped because it is put into text that uses color markup.
    /// </summary>
    protected override string GetRecordString(tagActiveRecord data) =>
        $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”许愿获得{(data.wItemCount == 0 ? "奖励！" : $"<color=yellow>{FirstOf(data)}</color>")}";

    private void AskFor(int operation, int number)
    {
        // The server gets numbers from 1, while PlayResult indexes from 0: offer 3 is entry 2.
        // Without data nothing is sent.
        if (_festival != null) Stake((uint)number, operation, result => PlayResult(result, number - 1));
    }

    private void OpenPage(int page)
    {
        // A click on the open page is ignored, so its animation doesn't start again.
        if (page == _page) return;
        _page = page;
        for (var i = 0; i < Pages.Length; i++)
        {
            var shown = GetHolon(Pages[i])!;
            // A page that is left while still growing must stop its tween, or that would go on
            // changing the scale set below.
            Tween.KillTarget(shown);
            shown.Active = i == page;
            if (i != page) continue;
            shown.LocalScale = Vector3.Zero;
            shown.TweenScale(1, 0.2).Ease(Ease.OutBack);
        }
        Write("Text_MidAutumn_Rule", dicPageRule[page]);
        ShowMenu();
    }

    /// <summary>Highlights the selected page in the menu. Pages can't be changed during a draw.</summary>
    private void ShowMenu()
    {
        for (var i = 0; i < Pages.Length; i++)
        {
            var button = GetHolon($"Empty_MidAutumn_Button{i}")!;
            button.GetComponent<Image>()!.Sprite = Bundles.Sprite(i == _page ? "side_on" : "side_off");
            button.GetComponent<Button>()!.Interactable = !ltIsPlaying;
        }
    }

    private void ShowExchanges(tagMoonCakeChange[] entries)
    {
        // Entry 0 is the special cannon and has its own objects. The others are plain goods, whose
        // objects are numbered from 1 like their entries, so the array may not be empty.
        var gun = entries[0].EquipInfo;
        Write("Price_EquipExchange", $"{entries[0].nChangePrice}");
        // With cbFragment at 0 the count is a number of days, such as "7天". Otherwise the bare
        // number is shown.
        Write("Time_EquipExchnage", $"{gun.wFragmentCount}{(gun.cbFragment == 0 ? "天" : "")}");
        if (Define.SpecialGunValue.TryGetValue(gun.i64EquipValue, out var cannon) && GetHolon("Empty_MidAutumn_CannonRoot") is { } stage)
        {
            // Removes the cannon of earlier data. Going from the end keeps the remaining indexes
            // valid while children disappear.
            for (var i = stage.Children.Count - 1; i >= 0; i--) stage.Children[i].DestroyNow();
            ConnonDemo.GetIdle(cannon, stage);
            Write("Name_EquipExchnage", ConnonConfig.Of(cannon).name);
            Write("Description_EquipExchnage", ConnonConfig.Of(cannon).description);
        }
        for (var i = 1; i < entries.Length; i++)
        {
            var goods = entries[i].GoodsInfo;
            ShowGoods(GetHolon($"Award_Exchnage{i}"), GetHolon($"Text_AwardCount{i}"), goods.dwPropertyID, $"x{Util.NumberChageToWan(goods.lPropertyCount)}");
            Write($"Price_Exchnage{i}", $"{entries[i].nChangePrice}");
        }
    }

    private void ShowTree(tagMidAutumnTree tree)
    {
        for (var i = 0; i < _cards.Length; i++)
        {
            // Equal limits show one number, and different ones a range such as "5-10".
            var (least, most) = (Util.NumberChageToWan(tree.i64MinCount[i]), Util.NumberChageToWan(tree.i64MaxCount[i]));
            ShowGoods(_cards[i].Find("Image"), _cards[i].Find("Text"), tree.wGoodsID[i], least == most ? most : $"{least}-{most}");
        }
    }
}
