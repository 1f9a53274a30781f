using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Lets the player choose a payment method.</summary>
public sealed class PaymentChooseDialog() : HallPanel("Empty_PaymentChoose_Bg")
{
    /// <summary>Price in yuan.</summary>
    public float m_nCurBuyDiamond;
    public string action = "creatpayorderid";
    public int m_goodId;
    /// <summary>Kind of purchase.</summary>
    public int opstr;

    private readonly double _opened = Time.Real;
    private bool _isChosen;

    /// <summary>Whether a click may still be part of a double click on the price.</summary>
    private bool IsTooEarly => Time.Real - _opened < 0.5;

    public void OnClickAli()
    {
        if (IsTooEarly) return;
        _isChosen = true;
        if (OnClickExit()) Pay(HallMessages.PayByAlipay);
    }

    /// <summary>Keeps the dialog open, so that the player can choose the other method.</summary>
    public void OnClickWX()
    {
        if (IsTooEarly) return;
        GlobalTip.Instance?.ShowFlyTips("微信充值已关闭，请选择支付宝充值！");
        Pay(HallMessages.PayByWeChat);
    }

    protected override HallSoundType ClosingSound => _isChosen ? HallSoundType.Click : HallSoundType.Close;

    protected override void OnFirstRun() => Write("Text_PaymentChoose_Price", $"￥{SDKFunctions.Price(m_nCurBuyDiamond)}");

    private void Pay(ushort way)
    {
        SendMsg(new Msg<int, int, float>(way, opstr, m_goodId, m_nCurBuyDiamond));
        AppConst.paymentback = true;
    }
}
