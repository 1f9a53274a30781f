/*
 * Turns the server's wing list into wares for the equipment page, and prepares the buy button for
 * the wing a player looks at. Show gives every ware a callback to ShowPrice, which offers a month
 * and a day price through two toggles, or one action if bForver is set. Both kinds of price end in
 * StartShopping, which hands them to Payment together with the wing's gift ID.
 */
using Client.Login;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Shop page for wings, which are sold for a day, a month or permanently.</summary>
public sealed class NewWingShopDialog() : EquipmentPage("Wing")
{
    protected override long Owned => HallDataMgr.Instance.m_accountData.i64WingData;

    protected override bool KeepsButton => true;

    /// <summary>Shows all wings that this version contains.</summary>
    public void Show(tagWingInfo[] wings) => Show(
        from wing in wings
        where wing.i64WingData != 0 && Define.WingValue.ContainsKey(wing.i64WingData)
        let forever = wing.cbValidForever == 1
        select new Ware(wing.i64WingData, Define.WingValue[wing.i64WingData], wing.szWingName, forever, PCenterDialog.TimeLeft(forever, wing.dwVaildSecond),
            TextGet(wing), BonusOf(wing), wing.nForeverPrice, () => ShowPrice(wing)));

    protected override void GetDemo(int id, SceneObject root) => ConnonDemo.GetWingDemo(id, root);

    /// <summary>
    /// Scene 0 means a purchase: with bForver unset and a day price of 3, the text is "3元购买".
    /// </summary>
    private static string TextGet(tagWingInfo info) => info.cbGiveScene switch
    {
        0 => $"{(info.bForver ? info.nForeverPrice : info.nDayPrice)}元购买",
        1 => $"{ActivityName(info)}获取",
        2 => "荣耀会员",
        _ => "",
    };

    private static string BonusOf(tagWingInfo info) =>
        PCenterDialog.Describe(info.wAddProValue, info.wAddExp, info.wAddCatchScore, (info.wFireCount, info.wAddProForFire, info.wMaxFireAdd),
            (info.wCatchCount, info.wAddProForCatch, info.wMaxCatchAdd));

    private void ShowPrice(tagWingInfo info)
    {
        GetHolon("Empty_ToggleGroup")?.Active = !info.bForver;
        if (!info.bForver)
        {
            Offer("Toggle_Wing_2", info.nMonthPrice, info.wGiftID);
            Offer("Toggle_Wing_1", info.nDayPrice, info.wGiftID);
            // The price for a day is preselected for each pair of wings.
            GetUIComponent<Toggle>("Toggle_Wing_1")!.IsOn = true;
            // Sets the button directly, so that it shows the day price even if the assignment
            // above raises no change.
            SelectTogglBuy(info.nDayPrice, info.wGiftID);
            return;
        }
        switch (info.cbGiveScene)
        {
            case 0: SetBuy($"永久:{info.nForeverPrice}元", () => StartShopping(info.nForeverPrice, info.wGiftID)); break;
            case 1: SetBuy($"{ActivityName(info)}获取", null); break;
            default: SetBuy("荣耀殿堂获取", null); break;
        }
    }

    /// <summary>
    /// A cbGiveValue of 0 is looked up as activity 1. An activity that isn't in the table gets a
    /// general word.
    /// </summary>
    private static string ActivityName(tagWingInfo info) =>
        HallDataMgr.Instance.activityInfo.TryGetValue(Math.Max((ushort)1, info.cbGiveValue), out var activity) ? activity.szTaskName : "活动";

    private void Offer(string toggle, int price, ushort configid)
    {
        var option = GetUIComponent<Toggle>(toggle)!;
        // The two toggles are shared by all wings. Without this, handlers of the wing shown before
        // would still run, and could set its price and gift ID.
        option.ClearChanged();
        option.Changed += on =>
        {
            if (on) SelectTogglBuy(price, configid);
        };
    }

    private void SelectTogglBuy(int price, ushort configid) => SetBuy($"{price}元", () => StartShopping(price, configid));

    private void StartShopping(float money, ushort configid) => Payment.Show(money, configid, Sale.Wing);
}
