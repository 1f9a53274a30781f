/*
 * Sells gold for money and exchanges red packets for gold, money, phone credit and cards.
 * OnFirstRun opens page 0 and registers AskForGold, whose answer makes InitUIShopCoin rebuild the
 * gold cards. If more than gold is sold, it also fills the other three pages once, from the
 * exchange options in HallDataMgr and from two fixed tables. A click on a card leads to the
 * inherited purchase and exchange methods or to CardExchange; only phone credit needs a second
 * step, in which the player types a number.
 */
using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The older shop: gold for money, and exchanges of red packets. At a table, and while a store reviews this version, it only sells gold. During
/// the review, the store handles the payment.
/// </summary>
public sealed class ShopDialog() : RedPacketPanel("Panel_Shop")
{
    /// <summary>Prefixes of the names of the buttons for the pages. Each page has one button for its selected state, and one for the other.</summary>
    private static readonly string[] Tabs = ["Button_Shop", "Button_RedPackage_ExCoin", "Button_RedPackage", "Button_Goods"];

    /// <summary>Phone credit with its ID in the exchange service, and its price in red packets. <see cref="Cards"/> has the cards.</summary>
    private static readonly (int Id, string Name, int Price, int Picture)[] Credits =
    [
        (2, "2元话费", 2, 50), (13, "10元话费", 10, 51), (16, "50元话费", 50, 10), (17, "100元话费", 100, 11),
    ];

    /// <summary>
    /// The columns are those of Credits, and the ID goes to the exchange service. A picture number
    /// becomes part of a sprite name: 20 is looked up as ExAw_20.
    /// </summary>
    private static readonly (int Id, string Name, int Price, int Picture)[] Cards =
    [
        (3, "100元京东卡", 100, 20), (4, "200元京东卡", 200, 1), (5, "100元加油卡", 100, 21), (6, "200元加油卡", 200, 22), (11, "爱奇艺月卡", 20, 4),
        (12, "爱奇艺季卡", 58, 5), (9, "腾讯视频月卡", 20, 7), (10, "腾讯视频季卡", 58, 8), (7, "优酷月卡", 20, 24), (8, "优酷季卡", 58, 25),
    ];

    /// <summary>
    /// Index of the open page, 0 to 3. It starts at -1, which no page has, so that the first
    /// SwitchTabPage(0) isn't skipped as a repeated click.
    /// </summary>
    private int m_nCurSelect = -1;

    /// <summary>The chosen phone credit, while the player types the phone number.</summary>
    private (int Id, int Price) _credit;

    private bool SellsOnlyGold => InRoom || AppConst.IsShenHe;

    /// <summary>
    /// The price is the only thing that tells which card was clicked.
    /// </summary>
    public void StartShopping(float money)
    {
        if (AppConst.IsShenHe)
        {
            // Buy isn't called in this case; the receiver of the message gets just the price.
            HallMessages.BuyFromStore.Send(money);
        }
        else Buy(money, 0, Sale.Recharge);
    }

    public void OnClick1() => SwitchTabPage(0);

    public void OnClick2() => SwitchTabPage(1);

    public void OnClick3() => SwitchTabPage(2);

    public void OnClick4() => SwitchTabPage(3);

    /// <summary>
    /// The index counts from 0, but the objects of the pages count from 1: index 2 shows shop3.
    /// </summary>
    public void SwitchTabPage(int index)
    {
        if (index == m_nCurSelect) return;
        m_nCurSelect = index;
        foreach (var (i, tab) in Tabs.Index())
        {
            // While only gold is sold, the buttons of the other pages stay hidden, so they can't
            // lead to the pages that OnFirstRun left empty.
            GetHolon($"{tab}_0")?.Active = i != index && !SellsOnlyGold;
            GetHolon($"{tab}_1")?.Active = i == index;
            GetHolon($"shop{i + 1}")?.Active = i == index;
        }
    }

    /// <summary>Requests credit for the phone number that was typed.</summary>
    public void OnClickPutPhone()
    {
        // Sends the ID and price that OnClickPhoneCredit stored, so that method must run first.
        CardExchange.Ask(this, AppConst.ExchangeInterfaceExmob, _credit.Id, FieldOf("Panel_Phone").Value, _credit.Price, _ => ClosePart("Panel_Phone"));
    }

    public void CopyResult() => ShareUtil.copy_text_to_clipboard(FieldOf("Panel_Result").Value);

    public void ClosePart(string part) => ShowPart(part, false);

    protected override void OnFirstRun()
    {
        Follow(UpdateUserInfo);
        SwitchTabPage(0);
        // The gift for the first payment is sold only once, and nobles get more gold.
        Follow(() => (Me.m_FirstPay, Me.m_MemberOrder), AskForGold);
        if (SellsOnlyGold) return;
        InitUIRedPackageExCoin();
        InitUIRedPackage();
        InitUIGoods();
    }

    private static Sprite? Art(string picture) => Bundles.Get("ui_新商城").FindSprite(picture);

    private SceneObject ListOf(int page) => GetHolon($"shop{page}_Content")!;

    /// <summary>
    /// The part must exist and contain an InputField, because the result is used without a null
    /// check.
    /// </summary>
    private InputField FieldOf(string part) => GetHolon(part)!.FindBelow("InputField")!.GetComponent<InputField>()!;

    private void UpdateUserInfo()
    {
        Write("Text_Coin_Num_Shop", $"{Me.m_UserScore}");
        Write("Text_Redpacket_Num_Shop", $"{Me.m_RedPackage:0.00}");
    }

    /// <summary>
    /// InitUIShopCoin ignores the answer and reads m_shopData, which must therefore be up to date
    /// before the callback runs.
    /// </summary>
    private void AskForGold() => AskForPage<CMD_GP_FilledConfigResult>(new CMD_GP_LoadFilledConfig { nScene = ShopData.GoldPage }, _ => InitUIShopCoin());

    private void InitUIShopCoin()
    {
        // This can run again after a later answer; without clearing, the cards would be listed
        // twice.
        Util.ClearChild(ListOf(1));
        foreach (var item in HallDataMgr.Instance.m_shopData.getBuyableItem())
        {
            // Picture IDs count from 0 and sprite names from 1, so ID 0 shows sprite 1. If there
            // is no such sprite, ShopCard shows the picture of gold instead.
            var card = ShopCard.Add(ListOf(1), Art($"{item.cbPictureID + 1}"), Goods.Gold.ID, CustomNum.StringNumber3(item.lFilledCount), $"￥{item.fPrice}",
                item.bFirstPay, () => StartShopping(item.fPrice));
            if (item.lBundledCount > 0) card.Tell("Bonus_n", $"<color=white>多送</color>\n{CustomNum.StringNumber2(item.lBundledCount)}");
        }
    }

    private void InitUIRedPackageExCoin()
    {
        var gold = Art("1");
        Fill(2, HallDataMgr.Instance.m_exchange?[0], option => (gold, $"{option.lPropertyCount}"), OnClickRedPackageExCoinButton);
    }

    private void InitUIRedPackage()
    {
        var money = BagItem.PictureOf(Goods.RedPacket.ID);
        Fill(3, HallDataMgr.Instance.m_exchange?[1], option => (money, $"{option.lPropertyCount}元"), OnClickBuyButton);
    }

    private void InitUIGoods()
    {
        foreach (var (id, name, price, picture) in Credits) AddGoods(name, price, picture, () => OnClickPhoneCredit(id, price));
        foreach (var (id, name, price, picture) in Cards) AddGoods(name, price, picture, () => OnClickRedPackage(id, price));
    }

    /// <summary>
    /// Without options, the page stays empty. The action gets the option's position in the list,
    /// which the click handlers use to look it up again, so the order must not change in between.
    /// </summary>
    private void Fill(int page, List<tagRedPacketExchangeInfo>? options, Func<tagRedPacketExchangeInfo, (Sprite? Picture, string Gain)> tell, Action<int> take)
    {
        foreach (var (i, option) in (options ?? []).Index())
        {
            var (picture, gain) = tell(option);
            ShopCard.Add(ListOf(page), picture, null, gain, $"{option.fRedPacket}红包", first: false, () => take(i));
        }
    }

    private void AddGoods(string name, int price, int picture, Action take) =>
        ShopCard.Add(ListOf(4), Art($"ExAw_{picture}"), null, name, $"{price}红包", first: false, take);

    private bool HasPhone() => HasPhone("您需绑定手机号才能使用红包");

    private void OnClickRedPackageExCoinButton(int id)
    {
        // The checks run from left to right and stop at the first that fails, so nothing is taken
        // unless all of them pass.
        if (HasPhone() && GoldOption(id) is { } option && CanPay(option)) TakeGold(option);
    }

    private void OnClickBuyButton(int id)
    {
        // Unlike for gold, the phone number is checked only after the option was found and may be
        // taken.
        if (MoneyOption(id) is { } option && MayTake(option) && HasPhone() && CanPay(option)) TakeMoney(option);
    }

    private void OnClickPhoneCredit(int gid, int rp)
    {
        // Nothing is requested yet: the choice waits here until OnClickPutPhone sends it with the
        // number.
        _credit = (gid, rp);
        FieldOf("Panel_Phone").Value = "";
        ShowPart("Panel_Phone", true);
    }

    private void OnClickRedPackage(int gid, int rp)
    {
        CardExchange.Ask(this, AppConst.ExchangeInterfaceExecard, gid, "", rp, answer =>
        {
            // Without a card in the answer, there is nothing to copy, and the result panel stays
            // closed.
            if (answer.Card is not { } password) return;
            FieldOf("Panel_Result").Value = password;
            ShowPart("Panel_Result", true);
        });
    }
}
