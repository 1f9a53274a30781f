/*
 * Shows the first payment's gift and starts its purchase, using one price for both the text and
 * the order.
 */
using Client.Framework;
using Protocol;

namespace Client.Hall;

/// <summary>Sells the gift for the first payment.</summary>
public sealed class SCDialog() : HallPanel("Panel_SC")
{
    internal const int Price = 6;

    public void Hide() => OnClickExit();

    public void OnClickBuy() => Buy(Price, 0, Sale.Recharge);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Writes the text again when shop data arrives, as the gift may have changed since the
        // first run.
        On(HallMessages.ShopPage, ShowGift);
        On(HallMessages.PurchaseDelivered, () =>
        {
            // Deliveries that leave m_FirstPay at 0 keep the dialog open.
            if (HallDataMgr.Instance.m_accountData.m_FirstPay != 0) OnClickExit();
        });
    }

    protected override void OnFirstRun() => ShowGift();

    private void ShowGift() => Write("Text_SC_Gift", $"首次充值，{Price}元到手{HallDataMgr.Instance.m_shopData.FirstGift}！");
}
