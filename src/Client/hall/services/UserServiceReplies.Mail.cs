/*
 * Registers the replies for letters and adds their attachments to what the player has. The answers
 * for one letter and for all letters come in different shapes; both are brought into a list of
 * goods and a list of equipment for ReceiveGifts.
 */
using Client.Framework;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Letters, and what lay in them.
public sealed partial class UserServiceReplies
{
    private void AddMail()
    {
        Post(HallMessages.Letters);
        Post(HallMessages.Letter);
        Reply<CMD_GP_ReciveEmailAdjunctResult>(gift =>
        {
            // bGift selects the source: 0 is a single property, 1 a list of goods, 2 one piece of
            // equipment. With any other value both lists are empty, but the award dialog is still
            // opened and LetterTaken still sent.
            ReceiveGifts(
                gift.bGift switch
                {
                    0 => [new() { dwPropertyID = (ushort)gift.GamePropertyID, lPropertyCount = gift.GamePropertyCount }],
                    1 => gift.Goods,
                    _ => [],
                },
                gift.bGift == 2 ? [gift.EquipInfo] : []);
            HallMessages.LetterTaken.Send();
        });
        Reply<CMD_GP_ReciveEmailAdjunctAllResult>(result =>
        {
            GlobalTip.Instance?.HideLoadingTip();
            if (!result.bSuccessed)
            {
                GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
                return;
            }
            ReceiveGifts(result.GoodsInfo, result.EquipInfo);
            HallMessages.LettersChanged.Send();
        });
        // The same record under sub 390 books nothing; it only tells that the letters have
        // changed.
        Reply<CMD_GP_ReciveEmailAdjunctAllResult>(390, _ => HallMessages.LettersChanged.Send());
    }

    /// <summary>Adds gifts to what the player has, and shows them.</summary>
    private void ReceiveGifts(tagGoodsInfo[] goods, tagEquipInfo[] equipment)
    {
        // Goods and equipment are booked first, so that the wallet message and the dialog come
        // when the player's data is up to date.
        Data.Receive(goods.Select(gift => ((int)gift.dwPropertyID, (decimal)gift.lPropertyCount)));
        foreach (var gift in equipment) Data.RefreshCannonAndWing(gift.cbEquipType, gift.cbFragment, gift.i64EquipValue, gift.wFragmentCount);
        HallMessages.WalletChanged.Send();
        HallMessages.OpenDialog.Send((int)HallButtonClick.AwardTip);
    }
}
