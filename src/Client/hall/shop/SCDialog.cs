using Client.Framework;
using Protocol;

namespace Client.Hall;

/// <summary>Sells the gift for the first payment.</summary>
public sealed class SCDialog() : HallPanel("Panel_SC")
{
    private const int Price = 6;

    /// <summary>ID of the gift in the shop, which sells it only as a first payment.</summary>
    private const int Pack = 7;

    public void Hide() => OnClickExit();

    public void OnClickBuy() => Buy(Price, Pack, Sale.Coins);

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PurchaseDelivered, () =>
        {
            if (HallDataMgr.Instance.m_accountData.m_FirstPay != 0) OnClickExit();
        });
    }
}
