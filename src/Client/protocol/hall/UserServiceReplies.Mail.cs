/*
 * Registers the answers about letters: reading them is plain forwarding, while taking attachments
 * books their contents as an award before the views are told to update.
 */
using Client.Framework;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Mails and their attachments.
public sealed partial class UserServiceReplies
{
    private void AddMail()
    {
        Post(HallMessages.Letters);
        Post(HallMessages.Letter);
        // bGift selects the contents: 0 is a single property, 1 a list of goods, 2 one piece of
        // equipment. Other values give an empty award, which still counts as success.
        Books<CMD_GP_ReciveEmailAdjunctResult>(static gift => new(
            gift.bGift switch
            {
                0 => [new() { dwPropertyID = (ushort)gift.GamePropertyID, lPropertyCount = gift.GamePropertyCount }],
                1 => gift.Goods,
                _ => [],
            },
            gift.bGift == 2 ? [gift.EquipInfo] : []), tells: static _ => HallMessages.LetterTaken.Send());
        Books<CMD_GP_ReciveEmailAdjunctAllResult>(static result => result.bSuccessed
            ? new(result.GoodsInfo, result.EquipInfo)
            : Refused(result.szDescribeString), tells: static _ => HallMessages.LettersChanged.Send());
        // The explicit number overrides the record's own. This answer only announces the change
        // and books nothing.
        Reply<CMD_GP_ReciveEmailAdjunctAllResult>(390, _ => HallMessages.LettersChanged.Send());
    }
}
