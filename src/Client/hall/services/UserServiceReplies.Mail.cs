using Client.Framework;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Letters, and what lay in them.
public sealed partial class UserServiceReplies
{
    private void AddMail()
    {
        Post<CMD_GP_QueryEmailListResult>(334, 26047);
        Post<CMD_GP_QueryEmailItemResult>(336, 26048);
        Reply<CMD_GP_ReciveEmailAdjunctResult>(338, gift =>
        {
            ReceiveGifts(
                gift.bGift switch
                {
                    0 => [new() { dwPropertyID = (ushort)gift.GamePropertyID, lPropertyCount = gift.GamePropertyCount }],
                    1 => gift.Goods,
                    _ => [],
                },
                gift.bGift == 2 ? [gift.EquipInfo] : []);
            SendMsg(new MsgBase(26049));
        });
        Reply<CMD_GP_ReciveEmailAdjunctAllResult>(388, result =>
        {
            GlobalTip.Instance?.HideLoadingTip();
            if (!result.bSuccessed)
            {
                GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
                return;
            }
            ReceiveGifts(result.GoodsInfo, result.EquipInfo);
            SendMsg(new MsgBase(26050));
        });
        _replies[390] = _ => SendMsg(new MsgBase(26050));
    }

    /// <summary>Adds gifts to what the player has, and shows them.</summary>
    private void ReceiveGifts(tagGoodsInfo[] goods, tagEquipInfo[] equipment)
    {
        Data.Receive(goods.Select(gift => ((int)gift.dwPropertyID, (decimal)gift.lPropertyCount)));
        foreach (var gift in equipment) Data.RefreshCannonAndWing(gift.cbEquipType, gift.cbFragment, gift.i64EquipValue, gift.wFragmentCount);
        SendMsg(new MsgBase(26121));
        SendMsg(new MsgInt(26006, (int)HallButtonClick.AwardTip));
    }
}
