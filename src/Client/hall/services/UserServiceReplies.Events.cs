using Client.Framework;
using Client.Tables;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Festivals and lucky draws with records of their own.
public sealed partial class UserServiceReplies
{
    private void AddEvents()
    {
        Post<CMD_GP_PrizeConfig>(491, 26061);
        Reply<CMD_GP_LuckyDrawResult>(493, result =>
        {
            (Data.m_accountData.m_UserScore, Data.m_accountData.m_RedPackage) = (result.lUserScore, result.dUserRedPacket);
            var prize = result.PrizeItem;
            if (BoomConfig.IsBoom(prize.cbPrizeType)) Data.m_bag.IncrementalUpdate(prize.cbPrizeType, prize.lPrizeQuota);
            SendMsg(new Msg<CMD_GP_LuckyDrawResult>(26062, result));
        });
        Post<CMD_GP_LuckTreasureRecordResult>(834, 26164);
        Post<CMD_GP_SetRecommedResult>(840, 26176);
    }
}
