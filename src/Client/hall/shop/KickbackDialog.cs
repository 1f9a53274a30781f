using Client.Boot;
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The rebate box, which fills while the player plays. A full box opens for free, others for a payment.</summary>
public sealed class KickbackDialog() : ServicePanel("Panel_SC")
{
    private const int BreakPrice = 10;

    /// <summary>Whether the player has gone to pay. If so, the box breaks when it has been emptied.</summary>
    private bool Break;

    /// <summary>Content of the box in the server's last answer.</summary>
    private long _gold;

    public void OnClickBreak()
    {
        Buy(BreakPrice, 0, Sale.Recharge, "creatpayorderidplayactivity");
        AppConst.paymentback = true;
        Break = true;
    }

    public void OnClickOut()
    {
        Break = false;
        Ask<CMD_GP_ReceiveKickbackResult>(new CMD_GP_ReceiveKickback(), static _ => { });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.KickbackPaid, OnBoxOpened);
    }

    protected override void OnFirstRun()
    {
        Follow(() => Write("Text_CurrentVip", $"{Me.m_MemberOrder}"));
        IsGood(true);
        AskForBox();
    }

    protected override void OnFocus(bool focused)
    {
        if (focused) LoadPageAgain();
    }

    /// <summary>The server has opened the box, after a press or by itself when a payment has arrived.</summary>
    private void OnBoxOpened(CMD_GP_ReceiveKickbackResult result)
    {
        LoadPageAgain();
        if (result.bSuccess) BreakPaid();
    }

    private void BreakPaid()
    {
        if (!Break) return;
        Break = false;
        PlayBreakAnima();
    }

    private void AskForBox() => AskForPage<CMD_GP_KickbackInfoResult>(new CMD_GP_QueryKickbackInfo(), ReceiveRecord);

    private void ReceiveRecord(CMD_GP_KickbackInfoResult box)
    {
        Write("Text_PayInfo", $"{box.lKickBackPropress}/{box.lKickBackStandard}");
        GetUIComponent<Image>("Image_VipExp")?.FillAmount = box.lKickBackStandard > 0 ? (float)box.lKickBackPropress / box.lKickBackStandard : 1;
        // A full box opens for free, and an empty one is worth nothing, so there is nothing to pay.
        GetUIComponent<Button>("Button_Break")?.Interactable = box.lKickBackPropress > 0 && box.lKickBackPropress < box.lKickBackStandard;
        if (box.lKickBackPropress < _gold) BreakPaid();
        _gold = box.lKickBackPropress;
    }

    private void IsGood(bool good)
    {
        GetHolon("good")?.Active = good;
        GetHolon("bad")?.Active = !good;
        GetHolon("Open")?.Active = !good;
    }

    private void PlayBreakAnima()
    {
        if (GetHolon("good") is { } box) box.TweenShakeTurn(new(0, 0, 14), 0.8).OnComplete(() => IsGood(false));
    }
}
