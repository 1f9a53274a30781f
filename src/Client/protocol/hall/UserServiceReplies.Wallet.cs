using Client.Boot;
using Client.Framework;
using Client.Login;
using Client.Tables;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Changes to gold, diamonds, red packets, bank and bag. They are stored before any message is sent.
public sealed partial class UserServiceReplies
{
    private void AddWallet()
    {
        Reply<CMD_GP_UserInsureInfo>(bank =>
        {
            Data.m_accountData.SetPurse(bank.lUserScore, bank.lUserInsure);
            HallMessages.BankKnown.Send(bank);
        });
        Books<CMD_GP_UserInsureSuccess>(bank =>
        {
            Data.m_accountData.SetPurse(bank.lUserScore, bank.lUserInsure);
            return Award.Nothing();
        }, told: HallMessages.BankDone);
        Reply<CMD_GP_UserInsureFailure>(failure =>
        {
            HallMessages.BankRefused.Send(failure);
            GlobalTip.Instance?.ShowFlyTips(failure.szDescribeString);
        });
        Reply<CMD_GP_QueryBagListResult>(bag =>
        {
            // At a table, the room reports items over its own connection. Handling both would count items twice.
            if (Award.AtTable) return;
            LoginSvrNetMsg.FileBag(bag);
            HallMessages.BagChanged.Send();
        });
        Books<CMD_GP_PayGoodsResult>(ReceivePurchase, tells: static result => HallMessages.ItemBought.Send(result.nPropID));
        Books<CMD_GP_UserFireTorpedoResult>(ReceiveUse, told: HallMessages.TorpedoSold);
        Reply<CMD_GP_QueryUserGoldResult>(ReceiveWealth);
    }

    /// <summary>Books a purchase. The server reports the new total, and the award shows the difference.</summary>
    private static Award? ReceivePurchase(CMD_GP_PayGoodsResult result)
    {
        if (result.nResultID == 1)
        {
            GlobalTip.Instance?.ShowErrorTip(result.szDescribeString);
            return null;
        }
        Data.m_accountData.SetPurse(diamonds: result.lIngot);
        return Award.Goods(result.nGoodsID, result.nGoodsCount - Data.m_bag.GetValueOrDefault(result.nPropID));
    }

    private Award? ReceiveUse(CMD_GP_UserFireTorpedoResult result)
    {
        if (!result.bSuccess) return Refused(result.szDescribeString);
        UpdateSingleItemNumAndDispalyReceiveDialog(result.dwPropertyID, result.lPropertyCount, 100);
        return Award.Nothing();
    }

    /// <summary>Sets an amount to its new total, and shows the difference as an award.</summary>
    /// <param name="id">A <see cref="ReceivedTag"/>, or the property ID of a torpedo.</param>
    /// <param name="unit">Number of units in one red packet.</param>
    private void UpdateSingleItemNumAndDispalyReceiveDialog(uint id, long num, int unit)
    {
        var me = Data.m_accountData;
        var amount = 0m;
        if (id == Goods.RedPacket.Received)
        {
            amount = ((decimal)num / unit) - (decimal)me.m_RedPackage;
            me.SetPurse(redPackets: (double)num / unit);
        }
        else if (id == Goods.Gold.Received)
        {
            amount = num - me.m_UserScore;
            me.SetPurse(gold: num);
        }
        else if (BoomConfig.IsBoom((int)id))
        {
            amount = num - Data.m_bag.GetValueOrDefault((int)id);
            Data.m_bag[(int)id] = num;
        }
        ReceiveDialog.items.Add(new ReceiveDialog.Item(id, amount));
        Dialogs.Open<ReceiveDialog>();
    }

    private void ReceiveWealth(CMD_GP_QueryUserGoldResult wealth)
    {
        var me = Data.m_accountData;
        var hasDiamonds = wealth.lUserIngot > 0;
        me.SetPurse(gold: wealth.lUserScore, diamonds: hasDiamonds ? wealth.lUserIngot : null, redPackets: wealth.lUserRedPackage);
        // Some servers leave the field for diamonds empty. The chat server tells them, too.
        if (!hasDiamonds && AppConst.chatModels is { IsOpen: true }) HallRequests.AskWealth.Send();
        me.m_PayCurrency = wealth.lPayCurrency;
        NobleLevels.Raise(wealth.lPayCurrency);
        me.m_TodayPayCurrency = wealth.lTodayPayCurrency;
        me.m_FirstPay = wealth.FirstPay;
        Data.m_loginSetting.cbUserView = wealth.cbUserView;
        Data.m_loginSetting.bCertification = wealth.bCertification;
        Data.m_loginSetting.bVisitorMode = wealth.bVisitorMode;
    }
}
