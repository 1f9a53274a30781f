using Client.Framework;
using Engine;
using Protocol;

namespace Client.Hall;

// Offers: the first recharge (2), packs in two parts (7), and gifts that show their real value (150).
public sealed partial class NewActivityDialog
{
    private const string BoughtToday = "今日已购买";

    private static readonly Color Gray = new(128, 128, 128);

    /// <summary>Prices of the packs in yuan.</summary>
    private static readonly float[] SuperShopPrices = [30, 98, 198, 328, 648];

    /// <summary>The chosen pack in two parts, from 1.</summary>
    private int _pack = 1;

    // ---- the first recharge

    public void InitFirstPay()
    {
        var page = OpenPage(Activities.FirstPay, made => Bind(made.Find("Button"), () => made.Find("Button")!.Active = false));
        ShowFirstPay(page);
        ShowActiveTime(Activities.FirstPay, page, "ActivityTime");
    }

    /// <summary>Shows the offer, or leads to the shop if it is over. The first payment ends it, whatever was bought.</summary>
    private static void ShowFirstPay(SceneObject page)
    {
        var isOpen = Data.AllowFirstPay;
        Write(page, "Gift_n", Data.m_shopData.FirstGift);
        Write(page, "Offer_n", isOpen ? "首次充值只要6元" : "首充特惠已结束");
        Write(page, "Once_n", isOpen ? "仅此一次，不要错过！" : "商城里还有更多好礼！");
        page.Find("GoFirstPay_n")!.GetBelow<Text>()!.Value = isOpen ? "立即充值" : "前往商城";
        page.Find("ActivityTime")!.Active = isOpen;
    }

    /// <summary>Opens the offer for the first payment, or the shop if the player has already used it.</summary>
    public void GoFirstPay() => Leave(Data.AllowFirstPay ? HallButtonClick.FirstPay : HallButtonClick.Shop);

    // ---- packs in two parts

    public void InitSuperShop()
    {
        // The player's purchases arrive before the offers, which can't be shown without them.
        if (ActivityUser is not { lResultCode: 0 }) return;
        var page = OpenPage(Activities.DoublePacks, SS =>
        {
            for (var p = 1; p <= SuperShopPrices.Length; p++)
            {
                var pack = p;
                Bind(SS.Find($"Empty_ASS_Git{pack}"), () => SuperShopSwitch(pack, SS));
                Bind(SS.Find($"Empty_ASS_Git{pack}_Content/GoPay"),
                    () => GoPay(SuperShopPrices[pack - 1], ActivityUser?.bCaoZhiLianChong[2 * (pack - 1)] == true, pack));
            }
        });
        ShowActiveTime(Activities.DoublePacks, page, "Empty_ASS_ActivityTime");
        SuperShopSwitch(_pack, page);
        StartCountdown(ActivityData.SuperPay!.i64UpdateTimes, page.Find("Empty_ASS_UpdateTime"));
    }

    public void SuperShopSwitch(int index, SceneObject SS)
    {
        _pack = index;
        for (var p = 1; p <= SuperShopPrices.Length; p++) SS.Find($"Empty_ASS_Git{p}_Content")!.Active = p == index;
        RefreshSuperShopGiftInfo(index, SS);
        ChangColor(index, SS);
        SS.Find("Empty_ASS_Select")!.LocalPosition = new(SS.Find($"Empty_ASS_Git{index}")!.LocalPosition.X, 180, 0);
    }

    /// <summary>Greys out the part of a pack that can't be bought now.</summary>
    public void ChangColor(int index, SceneObject SS)
    {
        var first = ActivityUser?.bCaoZhiLianChong[2 * (index - 1)] == true;
        var second = ActivityUser?.bCaoZhiLianChong[(2 * (index - 1)) + 1] == true;
        for (var k = 1; k <= 6; k++)
        {
            var isNext = k <= 3 ? !first : first && !second;
            foreach (var part in SS.Find($"Empty_ASS_Git{index}_Content/Pro{k}")!.GetAllBelow<Drawable>()) part.Color = isNext ? Color.White : Gray;
        }
    }

    public void RefreshSuperShopGiftInfo(int index, SceneObject SS)
    {
        var (data, p) = (ActivityData.SuperPay!, index - 1);
        var content = SS.Find($"Empty_ASS_Git{index}_Content")!;
        for (var k = 1; k <= 6; k++)
        {
            var s = k <= 3 ? 0 : 1;
            var (goods, count) = ((k - 1) % 3) switch
            {
                0 => (data.nGoodID1[p, s], data.nGoodCount1[p, s]),
                1 => (data.nGoodID2[p, s], data.nGoodCount2[p, s]),
                _ => (data.nGoodID3[p, s], data.nGoodCount3[p, s]),
            };
            var slot = content.Find($"Pro{k}")!;
            ShowGoods(slot.Find("Image"), slot.Find("Text"), goods, Util.NumberChageToWan(count));
        }
        var isOver = ActivityUser?.bCaoZhiLianChong[(2 * p) + 1] == true;
        Write(content, "GoPay/price", isOver ? BoughtToday : $"{data.nPayPrice[p, 0]}元购买");
        content.Find("GoPay")!.GetComponent<Button>()!.Interactable = !isOver;
    }

    /// <param name="flag">Whether the first part has already been bought.</param>
    public void GoPay(float price, bool flag, int index) => Buy(price, flag ? 2 * index : (2 * index) - 1, Sale.DoublePack);

    // ---- gifts that show their real value

    public void InitSuperGift()
    {
        var SGUI = AtlasOf("ui_activity_supergift");
        var page = OpenPage(Activities.SuperGifts);
        ShowActiveTime(Activities.SuperGifts, page, "Empty_Activity_Time/time");
        FillRows(page.Find("Empty_Activity_GiftList/Scroll View/Viewport/Content"), "Empty_Activity_SuperGift_Item", ActivityData.WalfareGift, (row, gift) =>
        {
            Write(row, "Text_BuyCount", $"{gift.wCurrentCount}/{gift.wAllCount}");
            Write(row, "Image_systemBg/Text", $"<color=#9FF0FD>总价值</color><color=#F8F1AC>{gift.nSysPrice}</color><color=#9FF0FD>元</color>");
            SetObjSprite(row.Find("Image_Title"), SGUI?.Get($"title_gift_{gift.wGiftID}"));
            Bind(row.Find("Button_Buy"), () => OnClickBuy(gift.wGiftID));
            if (gift.wCurrentCount >= gift.wAllCount)
            {
                row.Find("Button_Buy")!.GetComponent<Button>()!.Interactable = false;
                row.Find("Button_Buy")!.GetBelow<Text>()!.Value = BoughtToday;
            }
            for (var n = 1; n <= 4; n++)
            {
                var image = row.Find($"Award{n}/Image_Award{n}");
                ShowGoods(image, image?.Find("Text_Number"), gift.GoodsInfo[n - 1].dwPropertyID, Amount(gift.GoodsInfo[n - 1].lPropertyCount));
            }
        });
    }

    /// <summary>Buys a gift. All of them have the same price.</summary>
    public void OnClickBuy(int id) => Buy(888, id, Sale.Pack);
}
