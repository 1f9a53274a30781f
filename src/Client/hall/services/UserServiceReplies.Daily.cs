/*
 * Registers the replies for sign-in, tasks, activity boxes, relief, gold fish and contests, and
 * books what they bring. AddDaily runs once, when the service is created. Replies entered with
 * Books return an award, which is booked before the success is told, or null for a refusal; the
 * others act on the player's data themselves or just pass the record on. Gold paid outside of
 * Books goes through ReceiveGold, which wants the new total and not the gain.
 */
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Gifts for every day, tasks, relief and contests.
public sealed partial class UserServiceReplies
{
    /// <summary>
    /// Award type that is added to the account's activity points instead of being handed out as
    /// goods.
    /// </summary>
    private const int ActivityPoints = 19;

    /// <summary>Under which the award pop-up shows activity points.</summary>
    private const int ActivityPicture = 97;

    private void AddDaily()
    {
        Post(HallMessages.SignInDays);
        Reply<CMD_GP_CheckInResult>(result =>
        {
            // Sent for a refusal as well, with the flag that tells the two apart; the award or the
            // tip follows.
            SendMsg(new Msg<ushort, bool>(HallMessages.SignedIn, result.wSeriesDate, result.bSuccessed));
            if (result.bSuccessed) Winnings.Give([new() { dwPropertyID = (ushort)result.nGoodID, lPropertyCount = result.nGoodCount }]);
            else GlobalTip.Instance?.ShowFlyTips(result.szNotifyContent);
        });
        Books<CMD_GP_TaskResult>(result => result.bSuccessed ? TaskAward(result) : Refused(result.szNotifyContent), told: HallMessages.TaskResult);
        Post(HallMessages.Tasks);
        _replies[247] = _ => HallMessages.TasksComplete.Send();
        // Boxes are numbered from 1 in the answer and from 0 in the arrays: index 3 opens slot 2.
        Books<CMD_GP_LivelyAwardResult>(result => result.nResultCode == 0 ? OpenBox(result.wLivelyIndex - 1) : Refused(result.szDescribeString), told: HallMessages.LivelyAward);
        Post(HallMessages.SevenDaysAward);
        Post(HallMessages.OfflineAward);
        Post(HallMessages.ActivityResult);
        Post(HallMessages.NewPlayerAward);

        Post(HallMessages.Relief);
        Reply<CMD_GP_BaseEnsureResult>(result =>
        {
            if (!result.bSuccessed)
            {
                GlobalTip.Instance?.ShowFlyTips(result.szNotifyContent);
                return;
            }
            // The answer holds only the gain, so it is added to the present gold: 500 and a relief
            // of 200 make a total of 700. The gold fish reply below passes its score as the total.
            ReceiveGold(Data.m_accountData.m_UserScore + result.lGameScore);
            HallMessages.ReliefPaid.Send(result);
        });
        Post(HallMessages.GoldFish);
        Reply<CMD_GP_ReceiveGoldFishResult>(result =>
        {
            ReceiveGold(result.lScore);
            HallMessages.GoldFishTaken.Send();
        });

        Post(HallMessages.ContestAwards);
        Post(HallMessages.ContestPlaces);
        Post(HallMessages.Match);
        Post(HallMessages.Worshipped);
    }

    /// <summary>Tasks of the day bring activity points.</summary>
    private static Award TaskAward(CMD_GP_TaskResult result)
    {
        if (result.lAwardType != ActivityPoints) return Award.Goods(result.lAwardType, result.lAwardCount);
        Data.m_accountData.wlively += (ushort)result.lAwardCount;
        return Award.Points(ActivityPicture, result.lAwardCount);
    }

    private static Award OpenBox(int slot)
    {
        var boxes = Data.m_ActivityData.data;
        // An index outside the array gives an empty award and not null, so Books still treats the
        // answer as a success and tells it.
        if (slot < 0 || slot >= boxes.bGiveLivelyAward.Length) return Award.Nothing();
        boxes.bGiveLivelyAward[slot] = true;
        // The list of goods may be longer than what is valid in it, so only the first wGoodsCount
        // entries are given.
        return new(boxes.LivelyAwardInfo[slot].GoodsInfo.Take(boxes.LivelyAwardInfo[slot].wGoodsCount));
    }

    /// <summary>Sets the player's gold to its new total, and shows what that brought.</summary>
    private void ReceiveGold(long total)
    {
        UpdateSingleItemNumAndDispalyReceiveDialog(Goods.Gold.Received, total, 1);
        HallMessages.WalletChanged.Send();
    }
}
