using Client.Framework;
using Protocol;

namespace Client.Hall;

/// <summary>Sells the gift for the first payment.</summary>
public sealed class SCDialog() : HallPanel("Panel_SC")
{
    private const int Price = 6;

    public void Hide() => OnClickExit();

    public void OnClickBuy() => Buy(Price, 0, Sale.Recharge);

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PurchaseDelivered, () =>
        {
            if (HallDataMgr.Instance.m_accountData.m_FirstPay != 0) OnClickExit();
        });
    }
}
