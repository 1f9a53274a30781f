/*
 * Fills the shop's list, with one method for each kind of page. Each starts with BeginList, which
 * switches to the list view and empties it, and then adds a card per entry with the action for a
 * press. Most cards start a payment in money, but noble offers can also cost coupons, which are
 * exchanged without a payment page. The same fields mean different things by page: wConfigID or
 * cbPictureID may hold the number of the goods.
 */
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Pages with lists: gold, diamonds, daily gifts, items, glory cards, and offers for high noble levels.
public sealed partial class NewShopDialog
{
    private const byte ForCoupons = 3;

    /// <summary>Offset of the numbers of goods in exchanges. Lower numbers are cards.</summary>
    private const int FirstGoods = 100;

    /// <summary>
    /// Indexed by cbScene, so the scenes 0 to 3 are covered. A further scene needs its own entry,
    /// even an empty one.
    /// </summary>
    private static readonly string[] ListTips = ["", "温馨提示:贵族等级越高额外赠送越多哦！", "", "温馨提示:贵族等级越高额外赠送越多哦，每个礼包每日限购一次！"];

    /// <summary>
    /// The last parameter is the number of a Sale. It tells the kind of purchase that the ID
    /// belongs to.
    /// </summary>
    public void StartShopping(float money, ushort configid, int opstr) => Buy(money, configid, (Sale)opstr);

    /// <summary>Lists gold, diamonds or daily gifts.</summary>
    private void GenerateCannonTypeItems(CMD_GP_FilledConfigResult page)
    {
        var diamonds = page.cbScene == 2;
        // Pictures are numbered from the start of each scene's block: picture 2 is sprite 3 for
        // scene 1, 17 for diamonds and 52 for the rest.
        var firstPicture = page.cbScene switch { 1 => 1, 2 => 15, _ => 50 };
        BeginList(ListTips[page.cbScene]);
        GetHolon("Text_Shop_AllBought")?.Active = page.tagFilled.Length == 0;
        foreach (var entry in page.tagFilled)
        {
            AddItem(Art($"{entry.cbPictureID + firstPicture}"), diamonds ? Goods.Diamond.ID : Goods.Gold.ID,
                $"{(diamonds ? entry.nIngot : entry.lFilledCount)}",
                $"{entry.fPrice}元", entry.bFirstPay, () => StartShopping(entry.fPrice, entry.wConfigID, (int)Sale.Coins));
        }
    }

    /// <summary>
    /// Grouping keeps the order in which goods first appear: the IDs 5, 7, 5 become 5, 5, 7.
    /// </summary>
    private void GeneratePropertyTypeItems(CMD_GP_FilledConfigResult page)
    {
        BeginList("");
        // Different amounts of the same goods are listed next to each other.
        foreach (var entry in page.tagFilled.GroupBy(entry => entry.wConfigID).SelectMany(same => same))
        {
            var goods = entry.wConfigID;
            AddItem(BagItem.PictureOf((int)goods), null, $"{Define.GoodsName(goods)}{entry.lFilledCount}", $"{entry.fPrice}元", entry.bFirstPay,
                () => StartShopping(entry.fPrice, entry.wConfigID, (int)Sale.Prop));
        }
    }

    private void GenerateGloryVipItems(CMD_GP_FilledConfigResult page)
    {
        BeginList("荣耀会员期内可以完成荣誉任务、开启荣耀宝箱");
        foreach (var card in page.WalfareGift)
        {
            // The gift ID selects both the name and the picture. Any ID but 40 and 41 is named a
            // card for a year.
            var name = card.wGiftID switch { 40 => "周卡", 41 => "月卡", _ => "年卡" };
            AddItem(Art($"dhu_btn{card.wGiftID}"), null, $"荣耀{name}", $"{card.nPayPrice}元", first: false,
                () => StartShopping(card.nPayPrice, card.wGiftID, (int)Sale.Pack));
        }
    }

    private void GenerateSMTypeItems(CMD_GP_FilledConfigResult page)
    {
        BeginList("");
        foreach (var entry in page.tagFilled)
        {
            // Here cbPictureID is the ID of a prop, not a picture's number, and has to be
            // converted before the name and picture can be found.
            var goods = Util.PropIDToGoodID(entry.cbPictureID);
            var (name, coupons) = ($"{Define.GoodsName(goods)}x{entry.lFilledCount}", entry.IsIngotPay == ForCoupons);
            AddItem(BagItem.PictureOf((int)goods), null, name, $"{entry.fPrice}{(coupons ? "奖券" : "元")}", entry.bFirstPay, () =>
            {
                if (coupons) PayInCoupons(goods, name, entry.fPrice);
                else StartShopping(entry.fPrice, entry.wConfigID, (int)Sale.Noble);
            });
        }
    }

    private void PayInCoupons(int goods, string name, float price) =>
        GlobalTip.Instance?.ShowMessageBoxOkCanel($"您确定要消耗{price}奖券兑换{name}?", () =>
        {
            // Goods 12 are sent as index 112. The price is only shown in the question and not
            // sent. The dialog may have closed before the player agrees.
            if (IsAlive) Ask<CMD_GP_ExchangeScoreResult>(new CMD_GP_ExchangeScore { nExchangeCount = 1, wExchangeIndex = (ushort)(FirstGoods + goods) }, _ => { });
        });

    /// <summary>
    /// Has to run before any card is added. It also hides the text for a sold-out page, so
    /// GenerateCannonTypeItems sets that text afterwards.
    /// </summary>
    private void BeginList(string tip)
    {
        AnimSelectBtnType("Content");
        Util.ClearChild(ItemContent);
        GetHolon("Text_Shop_AllBought")?.Active = false;
        Write("Empty_NewShop_CoinTip", tip);
    }

    private void AddItem(Sprite? picture, int? icon, string amount, string price, bool first, Action buy) =>
        ShopCard.Add(ItemContent, picture, icon, amount, price, first, buy);
}
