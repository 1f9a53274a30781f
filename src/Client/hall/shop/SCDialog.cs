namespace Client.Hall;

/// <summary>The gift for the first payment.</summary>
public sealed class SCDialog() : HallPanel("Panel_SC")
{
    private const int Price = 6;

    public void Hide() => OnClickExit();

    public void OnClickBuy() => Payment.Show(Price, 0, 0, "creatpayorderid");
}
