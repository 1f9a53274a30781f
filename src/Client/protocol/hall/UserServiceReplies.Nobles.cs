/*
 * Registers the answers about VIP levels and the hall of glory. Most are stored or forwarded as
 * they come. Welfare gifts go through ReceiveWelfare, which updates the player's data itself,
 * while rewards of functions are returned as awards for Books to add.
 */
using Client.Framework;
using Client.Login;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Benefits of VIP levels, and the hall of glory.
public sealed partial class UserServiceReplies
{
    private void AddNobles()
    {
        Reply<CMD_GP_MemberParameter>(LoginSvrNetMsg.FileMembers);
        Post(HallMessages.NobleWelfare);
        Post(HallMessages.NobleWelfarePlayer);
        Books<CMD_GP_VipWelfareResult>(result => ReceiveWelfare(result.VipWelfareItem), told: HallMessages.NobleWelfareTaken);
        Post(HallMessages.Functions);
        Post(HallMessages.FunctionsRefused);
        Books<CMD_GP_RewardFuntionResult>(static result =>
        {
            // The rune function succeeds with an empty award, which differs from null: null marks
            // a refusal. Otherwise the counts in the answer limit how many array entries are
            // awarded.
            if (result.bSuccessed)
                return result.wFuntionID == GloryVipDialog.RuneFunction
                    ? Award.Nothing()
                    : new(result.GoodsInfo.Take(result.cbAwardCount), result.EquipInfo.Take(result.cbEquipInfoCount));
            GlobalTip.Instance?.ShowErrorTip(result.szNotifyContent);
            return null;
        }, told: HallMessages.FunctionTaken, always: true);
        Post(HallMessages.GloryVip);
    }

    /// <summary>
    /// Converts the gift to a goods ID and an amount, and returns an empty award so that Books
    /// doesn't add the gift a second time.
    /// </summary>
    private Award ReceiveWelfare(tagVipWelfare gift)
    {
        // The amount of red packets is given in tenths.
        var (goods, count) = gift.cbItemType switch
        {
            Goods.Gold.Received => (Goods.Gold.ID, (decimal)gift.lItemQuota),
            Goods.RedPacket.Received => (Goods.RedPacket.ID, gift.lItemQuota / 10m),
            var item => (Util.PropIDToGoodID((int)item), gift.lItemQuota),
        };
        // A red packet quota of 25 arrives here as 2.5, while gold and other goods keep their
        // quota.
        Data.RefreshPropertyAndWealth(goods, count);
        ReceiveDialog.items.Add(new ReceiveDialog.Item(gift.cbItemType, gift.lItemQuota));
        Dialogs.Open<ReceiveDialog>();
        return Award.Nothing();
    }
}
