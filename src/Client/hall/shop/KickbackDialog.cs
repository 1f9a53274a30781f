using Client.Boot;
using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The rebate box: it fills while its owner plays. Full it opens for nothing, earlier for money.</summary>
public sealed class KickbackDialog() : HallPanel("Panel_SC")
{
    private const int BreakPrice = 10;

    /// <summary>The player has gone to pay for it, so that it breaks when it opens.</summary>
    private bool Break;

    public void OnClickBreak()
    {
        Click();
        Payment.Show(BreakPrice, 0, 0, "creatpayorderidplayactivity");
        AppConst.paymentback = true;
        Break = true;
    }

    public void OnClickOut()
    {
        Click();
        Break = false;
        SendMsg(new MsgBase(15117));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.Kickback, ReceiveRecord);
        On(HallMessages.KickbackPaid, taken =>
        {
            AskForBox();
            if (taken.bSuccess) PlayBreakAnima();
        });
        On(HallMessages.PurchaseDelivered, () =>
        {
            // It is paid: what is in it comes at once.
            if (!Break) return;
            Break = false;
            SendMsg(new MsgBase(15117));
        });
    }

    protected override void OnFirstRun()
    {
        SetText("Text_CurrentVip", $"{HallDataMgr.Instance.m_accountData.m_MemberOrder}");
        IsGood(true);
        AskForBox();
    }

    protected override void OnFocus(bool focused)
    {
        if (focused) AskForBox();
    }

    private void AskForBox() => SendMsg(new MsgBase(15116));

    private void ReceiveRecord(CMD_GP_KickbackInfoResult box)
    {
        SetText("Text_PayInfo", $"{box.lKickBackPropress}/{box.lKickBackStandard}");
        GetUIComponent<Image>("Image_VipExp")?.FillAmount = box.lKickBackStandard > 0 ? (float)box.lKickBackPropress / box.lKickBackStandard : 1;
    }

    private void IsGood(bool good)
    {
        GetHolon("good")?.Active = good;
        GetHolon("bad")?.Active = !good;
    }

    private void PlayBreakAnima()
    {
        if (GetHolon("good") is { } box) box.TweenShakeTurn(new(0, 0, 14), 0.8).OnComplete(() => IsGood(false));
    }
}
