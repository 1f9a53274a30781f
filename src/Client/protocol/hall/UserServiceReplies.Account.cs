/*
 * Keeps the stored account in step with the server's answers. AddAccount registers handlers for
 * answers that bring data, while Accept deals with those that only confirm, reading the new values
 * from the request that was sent. Both ways lead personal details through FileDetails into
 * m_AddData. Other changes go to the account, the login settings or the bag.
 */
using Client.Framework;
using Client.Login;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// The player's account: personal details, bank password, real name, level and equipment.
public sealed partial class UserServiceReplies
{
    private void AddAccount()
    {
        Reply<CMD_GP_UserIndividual>(ReceiveDetails);
        Books<CMD_GP_UserInsureEnableResult>(result =>
        {
            // Zero means refusal: the stored flag stays as it was, and the server's text goes into
            // the refusal.
            if (result.cbInsureEnabled == 0) return Refused(result.szDescribeString);
            Data.m_loginSetting.m_cbInsureEnable = result.cbInsureEnabled;
            return Award.Nothing();
        }, told: HallMessages.SecondPasswordSet);
        Post(HallMessages.NickName);
        Post(HallMessages.Levels);
        Post(HallMessages.Cannons);
        Post(HallMessages.Wings);
        Post(HallMessages.RoomCards);
        Reply<CMD_GP_CertificationResult>(static result => RealName.Receive(result.cbUserView));
    }

    /// <summary>Handles answers that only report success. The changes are taken from the request.</summary>
    internal static void Accept(Record done)
    {
        // Requests without a case below change nothing here.
        var me = Data.m_accountData;
        switch (done)
        {
            case CMD_GP_ModifyIndividual change:
                // Runs before the search for a nickname, so that a change of address, which has
                // none, is filed too.
                FileDetails(change.Details);
                // Without a nickname among the details, the name stays and no card is used up.
                if (Array.Find(change.Details, static detail => detail.wDataDecribe == tagDataDescribe.NickName) is not { } name) break;
                me.m_pNickName = name.szText;
                // A new nickname costs one card, which is taken from the local bag here.
                Data.m_bag.IncrementalUpdate(Goods.NickNameCard.Item, -1);
                break;
            case CMD_GP_ModifyMobileWrite phone:
                me.m_pPhoneNum = phone.szMobileWrite;
                // An empty number marks the phone as unbound (0), any other as bound (1).
                Data.m_loginSetting.m_cbBindEnabled = phone.szMobileWrite == "" ? (byte)0 : (byte)1;
                break;
            case CMD_GP_ModifyInsurePass:
                Data.m_loginSetting.m_cbInsureEnable = 1;
                break;
            case CMD_GP_PresentedProperty gift:
                // Given items leave the bag: a gift of 3 changes the count by -3.
                Data.m_bag.IncrementalUpdate(gift.GamePropertyID, -gift.GamePropertyCount);
                HallMessages.BagChanged.Send();
                break;
            // One item becomes two of the ID just below: splitting ID 50 takes away one of 50 and
            // adds two of 49. This relies on neighbouring IDs belonging to neighbouring sizes.
            case CMD_GP_SplitTorpedo split:
                Data.m_bag.IncrementalUpdate((int)split.dwPropertyID, -1);
                Data.m_bag.IncrementalUpdate((int)split.dwPropertyID - 1, 2);
                HallMessages.BagChanged.Send();
                break;
        }
    }

    private static void ReceiveDetails(CMD_GP_UserIndividual player)
    {
        // Details of another player are dropped, as m_AddData holds only the player's own.
        if (player.dwUserID == Data.m_accountData.m_dwUserID) FileDetails(player.Details);
    }

    /// <summary>
    /// Copies each text to the field for its kind. Kinds that aren't in the list keep their old
    /// text, unknown kinds are skipped, and if a kind occurs twice the later text stays. The
    /// nickname shown from m_accountData isn't set here; Accept does that.
    /// </summary>
    private static void FileDetails(tagDataDescribe[] details)
    {
        var me = Data.m_AddData;
        foreach (var detail in details)
        {
            switch (detail.wDataDecribe)
            {
                case tagDataDescribe.Account: me.a_account = detail.szText; break;
                case tagDataDescribe.NickName: me.a_nickname = detail.szText; break;
                case tagDataDescribe.Note: me.a_note = detail.szText; break;
                case tagDataDescribe.Write: me.a_write = detail.szText; break;
                case tagDataDescribe.QQ: me.a_qq = detail.szText; break;
                case tagDataDescribe.Email: me.a_email = detail.szText; break;
                case tagDataDescribe.SeatPhone: me.a_seatphone = detail.szText; break;
                case tagDataDescribe.MobilePhone: me.a_mobilephone = detail.szText; break;
                case tagDataDescribe.RealName: me.a_realname = detail.szText; break;
                case tagDataDescribe.Address: me.a_address = detail.szText; break;
            }
        }
    }
}
