using Client.Login;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Base class of dialogs that exchange red packets for gold, or for money, which is paid by a code in the mail.</summary>
public abstract class RedPacketPanel(string panel) : ServicePanel(panel)
{
    /// <summary>Amount that each player can exchange only once.</summary>
    private const float FirstAmount = 2;

    protected static tagRedPacketExchangeInfo? GoldOption(int place) => HallDataMgr.Instance.m_exchange?[0].ElementAtOrDefault(place);

    protected static tagRedPacketExchangeInfo? MoneyOption(int place) => HallDataMgr.Instance.m_exchange?[1].ElementAtOrDefault(place);

    /// <param name="otherwise">Message for players without a phone number.</param>
    protected bool HasPhone(string otherwise)
    {
        if (Session.m_cbBindEnabled != 0) return true;
        GlobalTip.Instance?.ShowFlyTips(otherwise);
        Dialogs.Open<BindPhoneDialog>();
        return false;
    }

    /// <summary>Price of an option. Without the conversion to decimal, 0.3 would become slightly more than the player has.</summary>
    private static double CostOf(tagRedPacketExchangeInfo option) => (double)(decimal)option.fRedPacket;

    protected static bool CanPay(tagRedPacketExchangeInfo option)
    {
        if (Me.m_RedPackage >= CostOf(option)) return true;
        GlobalTip.Instance?.ShowFlyTips("红包数量不足");
        return false;
    }

    protected static bool MayTake(tagRedPacketExchangeInfo option)
    {
        if (option.fRedPacket != FirstAmount || !Me.FirstExchangePacket2) return true;
        GlobalTip.Instance?.ShowFlyTips("每位玩家仅限领取1次，请选择其他金额！");
        return false;
    }

    protected void TakeGold(tagRedPacketExchangeInfo option) => Ask<CMD_GP_RedPacketExchangeResult>(new CMD_GP_RedPacketExchangeStart
    {
        dwConfigID = option.dwConfigID,
        fRedPacket = option.fRedPacket,
        dwPropertyID = option.dwPropertyID,
        lPropertyCount = option.lPropertyCount,
    }, static _ => { });

    protected void TakeMoney(tagRedPacketExchangeInfo option) =>
        Ask<CMD_GP_ExChange_RedPackage_Code_Result>(new CMD_GP_ExChange_RedPackage_Code { fRedPackageMoney = option.fRedPacket }, static (_, _) => { }, otherwise: null, booked: () =>
        {
            Award.SetMoney(redPackets: Me.m_RedPackage - CostOf(option));
            Me.FirstExchangePacket2 |= option.fRedPacket == FirstAmount;
            Me.FirstExchangePacket5 |= option.fRedPacket == 5;
        });
}
