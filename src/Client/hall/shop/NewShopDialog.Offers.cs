/*
 * Shows limited gifts and cannon packs one at a time, and opens the pages for cannons and wings.
 * For offers, the Generate methods store the server's list and step by 0, which draws the offer
 * shown last. The arrows step by -1 or 1 through the same methods: Step finds the place and sets
 * the arrows, then ShowOffer draws the offer and binds its button. For equipment, the owned items
 * are stored in the account first, and Equipment then finds or creates the page that shows the
 * goods.
 */
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Pages that show one offer at a time, and the pages for cannons and wings, which are separate components.
public sealed partial class NewShopDialog
{
    /// <summary>Number of prizes that fill the page at normal size.</summary>
    private const float PrizesAtFullSize = 4.7f;

    /// <summary>Index of the offer shown last, by page.</summary>
    private readonly Dictionary<int, int> _offers = [];

    /// <summary>
    /// The server's last lists, kept so that the arrows need no new request.
    /// </summary>
    private tagPropertyGift[] listLimitGift = [];
    private tagWalfareGift[] listCannonUp = [];

    /// <param name="index">Step to another offer: -1, 0 or 1.</param>
    public void OnSwicthLimitGiftPage(int index)
    {
        if (!Step(4, index, listLimitGift.Length, out var place)) return;
        var gift = listLimitGift[place];
        ShowOffer($"limitgift_tag_{gift.nGiftID}", $"limitgift_tip_{gift.nGiftID}", gift.GoodsInfo.Take(gift.wGoodCount), gift.fPrice,
            () => BuyLimitGift(gift.fPrice, gift.nGiftID));
    }

    public void OnSwicthCannonUpPage(int index)
    {
        if (!Step(8, index, listCannonUp.Length, out var place)) return;
        var pack = listCannonUp[place];
        ShowOffer($"cannon_up_{pack.wGiftID}", null, pack.GoodsInfo.Take(pack.wItemCount), pack.nPayPrice, () => BuyCannonUp(pack.nPayPrice, pack.wGiftID));
    }

    /// <summary>
    /// Names its own kind of order, which BuyCannonUp does not.
    /// </summary>
    public void BuyLimitGift(float money, int configid) => Buy(money, configid, Sale.Gift, "creatpayorderidmonthcard");

    public void BuyCannonUp(float money, int configid) => Buy(money, configid, Sale.Pack);

    /// <summary>Shows the previous or next offer of the current page. Called by the arrows.</summary>
    public void OnClickStep(int index)
    {
        // Anything but page 4 is treated as page 8, so a third page with arrows needs its own
        // branch.
        if (curSelectIndex == 4) OnSwicthLimitGiftPage(index);
        else OnSwicthCannonUpPage(index);
    }

    private void GenerateLimitGiftItems(CMD_GP_FilledConfigResult page)
    {
        listLimitGift = page.PropertyGift;
        AnimSelectBtnType("Type_Show");
        OnSwicthLimitGiftPage(0);
    }

    private void GenerateCannonUpItems(CMD_GP_FilledConfigResult page)
    {
        listCannonUp = page.WalfareGift;
        AnimSelectBtnType("Type_Show");
        OnSwicthCannonUpPage(0);
    }

    /// <summary>
    /// Moves within a page's offers and returns false if there are none, in which case the caller
    /// must not use the place.
    /// </summary>
    private bool Step(int page, int by, int count, out int place)
    {
        // Stops at the ends instead of going round: with 3 offers, a step of 1 from 2 stays at 2.
        // A remembered place is also pulled back if the list has become shorter. The inner
        // Math.Max keeps the upper bound from being -1 for an empty list, for which Math.Clamp
        // would throw.
        _offers[page] = place = Math.Clamp(_offers.GetValueOrDefault(page) + by, 0, Math.Max(0, count - 1));
        GetHolon("Button_Left")?.Active = place > 0;
        GetHolon("Button_Right")?.Active = place < count - 1;
        GetHolon("Offer_Shop")?.Active = count > 0;
        GetHolon("Text_Shop_NoOffer")?.Active = count == 0;
        return count > 0;
    }

    /// <summary>
    /// The goods are enumerated several times, so they must be a repeatable sequence, as Take on an
    /// array is. The scale counts all goods, including the torpedo: 3 prizes would give 1.57 and
    /// are limited to 1.3, 4 give about 1.18 and 5 give 0.94.
    /// </summary>
    private void ShowOffer(string title, string? tip, IEnumerable<tagGoodsInfo> goods, float price, Action buy)
    {
        SetTitle("Image_Tag", title);
        SetTitle("Image_Tag2", tip);
        // The strongest torpedo is highlighted.
        var torpedo = goods.Where(IsTorpedo).MaxBy(one => one.dwPropertyID);
        // Without a torpedo, MaxBy returns null and nothing is left out. If there are several, the
        // weaker ones stay in this row.
        GoodsRow.Fill(GetHolon("Award"), goods.Where(one => one != torpedo));
        ShowTorpedo(torpedo);
        Write("Text_Buy_Price", $"{price}元购买");
        Bind("Button_Buy", buy);

        // A few prizes are enlarged to fill the same width.
        GetHolon("Offer_Prizes")?.LocalScale = new(Math.Min(1.3f, PrizesAtFullSize / goods.Count()));
        if (GetHolon("Offer_Shop") is not { } offer) return;
        // Starts slightly smaller and springs to full size, so that each step is visible as a
        // change.
        offer.LocalScale = new(0.94f, 0.94f, 1);
        offer.TweenScale(1, 0.2).Ease(Ease.OutBack);
    }

    /// <summary>
    /// Relies on the torpedoes having consecutive IDs. ShowOffer takes the highest one as the
    /// strongest.
    /// </summary>
    private static bool IsTorpedo(tagGoodsInfo goods) => goods.dwPropertyID is >= Goods.BronzeTorpedo.ID and <= Goods.NuclearTorpedo.ID;

    /// <summary>Shows the torpedo after the other prizes, with its name instead of a count.</summary>
    private void ShowTorpedo(tagGoodsInfo? torpedo)
    {
        GetHolon("Award_Torpedo")?.Active = torpedo != null;
        if (torpedo == null) return;
        SetPicture("Award_Torpedo_Image", BagItem.PictureOf(torpedo.dwPropertyID));
        // A single torpedo shows just its name, and 3 of them add "x3".
        Write("Award_Torpedo_Name", Define.GoodsName(torpedo.dwPropertyID) + (torpedo.lPropertyCount > 1 ? $"x{torpedo.lPropertyCount}" : ""));
    }

    private void SetTitle(string place, string? picture)
    {
        // Cannon packs pass no tip, so its place is hidden instead of keeping the picture of a
        // limited gift.
        var sprite = picture == null ? null : Art(picture);
        GetHolon(place)?.Active = sprite != null;
        SetPicture(place, sprite);
    }

    private void GenarateCannonItems(CMD_GP_FilledConfigResult page)
    {
        // Has to be set before Show, because the cannon page compares each cannon with the owned
        // ones.
        Me.i64CannonData = page.i64EquipData;
        // Stores the fire bonus by gun ID in the shared hall data. Cannons with a bonus of 0 or
        // without a known ID change nothing there.
        foreach (var cannon in page.CannonInfo)
            if (cannon.cbAddFire != 0 && Define.SpecialGunValue.TryGetValue(cannon.i64CannonData, out var id))
                HallDataMgr.Instance.CannonAddFireInfo[id] = cannon.cbAddFire;
        ((NewCannonShopDialog)Equipment("Empty_NewShopType_CannonShop", typeof(NewCannonShopDialog))).Show(page.CannonInfo);
    }

    private void GenarateWingItems(CMD_GP_FilledConfigResult page)
    {
        Me.i64WingData = page.i64EquipData;
        ((NewWingShopDialog)Equipment("Empty_NewShopType_WingShop", typeof(NewWingShopDialog))).Show(page.WingInfo);
    }

    /// <summary>Shows a page for equipment. It is created the first time and then kept.</summary>
    private EquipmentPage Equipment(string name, Type kind)
    {
        var host = AnimSelectBtnType("Type_Cannon");
        // The pages share one host, so showing one means hiding its siblings. This also shows a
        // kept page again.
        foreach (var other in host.Children) other.Active = other.Name == name;
        if (host.Find(name)?.GetComponent<EquipmentPage>() is { } known) return known;
        var page = (EquipmentPage)Bundles.Template($"hall_prefab/{name}.prefab").Clone(host).AddComponent(kind);
        // Needed only once, since a kept page has returned above with its callback already set.
        page.CallBackHallSound = CallBackHallSound;
        return page;
    }
}
