/*
 * Registers the answers about wheel draws, treasure records and recommendation codes in the tables
 * that the whole class shares. Post passes a record on unchanged, while Books books an award first
 * and sends its message afterwards.
 */
using Client.Framework;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Festivals and lucky draws.
public sealed partial class UserServiceReplies
{
    private void AddEvents()
    {
        Post(HallMessages.Wheel);
        Books<CMD_GP_LuckyDrawResult>(result =>
        {
            var prize = result.PrizeItem;
            // A prize type is either one of two received tags or a property ID, so it is converted
            // to a goods ID before amounts are compared.
            var goods = prize.cbPrizeType switch
            {
                (byte)Goods.Gold.Received => Goods.Gold.ID,
                (byte)Goods.RedPacket.Received => Goods.RedPacket.ID,
                var item => Util.PropIDToGoodID(item),
            };
            // The award is added to these amounts, which then equal the new totals.
            Data.m_accountData.SetPurse(
                gold: result.lUserScore - (goods == Goods.Gold.ID ? prize.lPrizeQuota : 0),
                redPackets: result.dUserRedPacket - (goods == Goods.RedPacket.ID ? prize.lPrizeQuota : 0));
            // With 1500 gold reported and a prize of 200, the purse was set to 1300, and booking
            // this award makes it 1500.
            return Award.Goods(goods, prize.lPrizeQuota);
        }, told: HallMessages.WheelResult);
        Post(HallMessages.TreasureRecords);
        Books<CMD_GP_SetRecommedResult>(result =>
        {
            // A refusal books nothing, yet the message still goes out because of always, so
            // listeners must check dwResultCode.
            if (result.dwResultCode != 0) return Refused(result.szDescribeString);
            Data.m_accountData.dwRecommendID = result.dwRecommedKey;
            return new(result.GoodsInfo.Take(result.wGoodsCount));
        }, told: HallMessages.Recommended, always: true);
    }
}
