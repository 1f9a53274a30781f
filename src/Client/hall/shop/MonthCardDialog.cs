/*
 * Sells three cards and hands out their goods. The first run asks for page 2, and the answer is
 * kept in _cards, from which RefreshMonthInfo draws a column per card. A delivered purchase only
 * changes the kept status and draws again, while a collected reward loads the page anew.
 */
using Client.Framework;
using Client.Ui;
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Cards for a week, a month and a year. The owner of a card gets goods every day.</summary>
public sealed class MonthCardDialog() : ServicePanel("Empty_WF_Bg")
{
    private const int CardPage = 2;

    /// <summary>Prefix of the names in the template, by card ID.</summary>
    private static readonly Dictionary<uint, string> Columns = new() { [2] = "WC", [3] = "MC", [4] = "YC" };

    private tagMonthCardItem[] _cards = [];

    public void Buy(float money, uint configID) => Buy(money, (int)configID, Sale.MonthCard);

    public void GetReward(int card)
    {
        Ask<CMD_GP_ReceiveMonthCardResult>(new CMD_GP_ReceiveMonthCard { dwCardID = (uint)card }, _ => LoadPageAgain());
    }

    /// <summary>
    /// The pattern holds only for a part that exists and is hidden, so each press toggles the
    /// rules.
    /// </summary>
    public void ShowOrHideRule() => ShowPart("Empty_MC_Rule_Bg", GetHolon("Empty_MC_Rule_Bg") is { Active: false });

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PurchaseDelivered, paid =>
        {
            // Purchases from other sales are left out before their gift ID is compared with card
            // IDs.
            if (paid.nApplySource == (int)Sale.MonthCard) ReceiveShopResult(paid);
        });
    }

    protected override void OnFirstRun()
    {
        // Until the list arrives, the buttons only report missing data. RefreshMonthInfo then
        // binds them to a price and a card.
        foreach (var column in Columns.Values) Bind($"Empty_{column}Bt_Buy", GlobalTip.TellNoData);
        SendMonthCardConfig(CardPage);
    }

    private void SendMonthCardConfig(int nScene) => AskForPage<CMD_GP_MonthCardInfoResult>(new CMD_GP_QueryMonthCardInfo { nScene = nScene }, list =>
    {
        _cards = list.MonthCardItem;
        RefreshMonthInfo();
    });

    private void ReceiveShopResult(CMD_GC_UserDomePayResult paid)
    {
        // The items are objects, so the new status is stored in _cards and the next refresh shows
        // it.
        foreach (var card in _cards)
            if (card.dwCardID == paid.nGiftID) card.dwCardStatus = 1;
        RefreshMonthInfo();
    }

    private void RefreshMonthInfo()
    {
        // Hides the columns of cards that the server did not list.
        foreach (var (id, column) in Columns) GetHolon($"Award_{column}")?.Parent?.Active = Array.Exists(_cards, card => card.dwCardID == id);
        foreach (var card in _cards)
        {
            if (!Columns.TryGetValue(card.dwCardID, out var column)) continue;
            // At most one of the three parts is visible: 0 before a purchase, 1 after a delivery,
            // 2 for taken. Another status hides them all.
            GetHolon($"Empty_{column}State_Unlock")?.Active = card.dwCardStatus == 0;
            GetHolon($"Empty_{column}State_Lock")?.Active = card.dwCardStatus == 1;
            GetHolon($"Empty_{column}State_Taken")?.Active = card.dwCardStatus == 2;
            GoodsRow.Fill(GetHolon($"Award_{column}"), Util.GoodsStrToGoodsCount(card.szGoods).Select(goods => (goods.Key, goods.Value)));
            Write($"Text_{column}_Coin", Util.NumberChageToWan(card.lProperty_Score_Single));
            Write($"Text_{column}_Price", $"{card.fPrice}元购买");
            Bind($"Empty_{column}Bt_Buy", () => Buy(card.fPrice, card.dwCardID));
        }
    }
}
