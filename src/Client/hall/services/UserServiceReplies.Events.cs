/*
 * Registers the replies for the wheel, treasure records and recommendations. Only a draw on the
 * wheel changes the player's data, and it does so before its result is told.
 */
using Client.Framework;
using Client.Tables;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Festivals and lucky draws with records of their own.
public sealed partial class UserServiceReplies
{
    private void AddEvents()
    {
        Post(HallMessages.Wheel);
        Reply<CMD_GP_LuckyDrawResult>(result =>
        {
            (Data.m_accountData.m_UserScore, Data.m_accountData.m_RedPackage) = (result.lUserScore, result.dUserRedPacket);
            var prize = result.PrizeItem;
            // Gold and red packets were set to their new totals above; a prize of a boom type is
            // added to the bag by its quota.
            if (BoomConfig.IsBoom(prize.cbPrizeType)) Data.m_bag.IncrementalUpdate(prize.cbPrizeType, prize.lPrizeQuota);
            HallMessages.WheelResult.Send(result);
        });
        Post(HallMessages.TreasureRecords);
        Post(HallMessages.Recommended);
    }
}
