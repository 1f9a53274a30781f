using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_CM_SYSTEM;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// Announcements to all players, delivered purchases, and games over the chat server.
public sealed partial class ChatReplies
{
    /// <summary>Size of an announcement without the last field, the kind of the room.</summary>
    private const int ShortEcho = 228;

    private void AddNews()
    {
        Reply<CMD_GC_UpdateUserInfoResult>(wealth =>
        {
            Me.m_AwardTicket = wealth.dAwardTicket;
            Me.SetPurse(gold: wealth.lScore, diamonds: wealth.lIngot, redPackets: wealth.dRedPackage);
        });
        Reply<CMD_GC_GameUpdateNotify>(ReceiveVersion);
        On(3, 401, null, packet =>
        {
            if (Data.m_loginSetting.m_bStartGame is GameState.Hall or GameState.CardRoom or GameState.FishRoom or GameState.ReadpacketRoom or GameState.Game)
                ReceiveSystemMessage(packet.Read<CMD_CM_SystemMessage>());
        });
        On(3, 501, null, static packet => Array.ForEach(packet.ReadAll<tagMessageEcho>(ShortEcho), static echo => Tip?.ProductGlobalMsg(echo)));
        Pass(HallMessages.QuizOffered, RoomMessages.QuizOffered);
        Reply<CMD_GS_UserAnswerResult>(static verdict =>
        {
            var award = new Award(verdict.GoodsInfo.Take(verdict.lErrorCode == 0 ? verdict.wGoodsCount : 0));
            award.Book();
            HallMessages.BagChanged.Send();
            HallMessages.QuizAnswered.Send(verdict);
            award.Show();
        });
        Reply<CMD_GC_UserDomePayResult>(ReceiveDelivery);
        On(3, 511, null, _ =>
        {
            Data.m_loginSetting.m_cbSeeEmailCount++;
            HallMessages.LettersWait.Send();
        });
    }

    /// <summary>Costs and winnings of these games are added to the player's data before their dialogs are informed.</summary>
    private void AddGames()
    {
        Book(HallMessages.PalaceEntered, entered =>
        {
            if (entered.dwResult == 0) Me.SetPurse(gold: entered.i64UserScore);
        });
        Book(HallMessages.PalaceAttacked, attack =>
        {
            if (attack.dwResult == 0) Me.SetPurse(gold: attack.i64UserScore);
        }, static attack =>
        {
            // If the dialog has been closed in the meantime, the player still hears of his prize.
            if (Scene.FindFirst<DragonPlayingDialog>() is not { ShowsFights: true }) Award.Goods(Goods.Gold.ID, attack.dwResult == 0 ? attack.nAttackAwardScore : 0).Show();
        });
        Book(HallMessages.PalaceBoxOpened, box =>
        {
            if (box.dwResult == 0) Me.SetPurse(gold: box.i64UserScore);
        }, static box => Award.Goods(Goods.Gold.ID, box.dwResult == 0 ? box.i64AwardScore : 0).Show());
        Pass(HallMessages.PalaceRecords);
        Pass(HallMessages.Aquarium);
        Book(HallMessages.AquariumBet, bet =>
        {
            if (!bet.bSuccessed) return;
            for (var fish = 0; fish < Data.wUserGoodsID.GetLength(0); fish++)
                for (var food = 0; food < Data.wUserGoodsID.GetLength(1); food++)
                    Data.RefreshPropertyAndWealth(Data.wUserGoodsID[fish, food], -Data.wUserGoodsCount[fish, food]);
            // The packet contains the new total, so gold that was used as food isn't subtracted again.
            Me.SetPurse(gold: bet.i64Score);
        });
        Book(HallMessages.AquariumOpened, opened => Me.SetPurse(gold: Me.m_UserScore + opened.i64AwardScore));

        void Book<T>(Message<T> message, Action<T> book, Action<T>? tell = null)
            where T : Record, new() => Reply<T>(answer =>
        {
            book(answer);
            message.Send(answer);
            tell?.Invoke(answer);
        });
    }

    private void ReceiveVersion(CMD_GC_GameUpdateNotify notice)
    {
        if (notice.fAppVer == AppConst.VERSION && $"p{notice.fResVer:G7}" == AppConst.RESVERSION) return;
        RoomMessages.ToHall.Send();
        Tip?.ShowErrorTip(Define.ChanglDefault, Host.Current.Quit);
    }

    private static void ReceiveSystemMessage(CMD_CM_SystemMessage message)
    {
        if (message.szString == "")
        {
            LogToFile.Log($"[S]CMD_GC_USER.SUB_GC_SYSTEM_MESSAGE 描述是null的 类型：{message.wType}");
            return;
        }
        LogToFile.Log($"[S]CMD_GC_USER.SUB_GC_SYSTEM_MESSAGE:{message.szString}");
        Tip?.ShowRollMsg(message.szString);
    }

    private void ReceiveDelivery(CMD_GC_UserDomePayResult delivery)
    {
        LogToFile.LogServer($"[S]CMD_GC_USER.SUB_GC_USER_PAYDOME_RESULT 收到充值结果时间：{DateTime.Now:yyyyMMdd HH:mm:ss}");
        NobleLevels.Change(delivery.wMemberOrder);
        Me.i64CannonData = delivery.i64CannonData;
        Me.i64WingData = delivery.i64WingData;
        // Gifts arrive in the same packet, but don't count as a payment.
        if (delivery.dMemberExp > Me.m_PayCurrency) Me.m_FirstPay = 1;
        Me.m_PayCurrency = delivery.dMemberExp;
        var award = new Award(delivery.GoodsInfo, delivery.EquipInfo.Take(delivery.wEquipCount));
        award.Book();
        HallMessages.BagChanged.Send();
        RoomMessages.PurchaseDelivered.Send(delivery);
        MoleMessages.PurchaseDelivered.Send(delivery);
        RoomMessages.VipChanged.Send();
        HallMessages.PurchaseDelivered.Send(delivery);
        award.Show();
        if (!award.IsEmpty)
        {
            HallMessages.PurchaseCredited.Send();
            // The purse is read again, because an answer that arrived at the same time may already have included the purchase.
            HallRequests.ReadPurse.Send();
        }

        // Comes last, because receivers of the message compare the delivery with the earlier cannon.
        Me.nUserGunMul = delivery.nGunMul;
    }
}
