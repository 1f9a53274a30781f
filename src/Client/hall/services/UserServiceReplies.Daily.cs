using Client.Framework;
using Client.Tables;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Gifts for every day, tasks, relief and contests.
public sealed partial class UserServiceReplies
{
    private const int ActivityPoints = 19;

    /// <summary>Under which the award pop-up shows activity points.</summary>
    private const int ActivityPicture = 97;

    private void AddDaily()
    {
        Post<CMD_GP_CheckInInfo>(221, 26031);
        Reply<CMD_GP_CheckInResult>(223, result =>
        {
            SendMsg(new Msg<ushort, bool>(26030, result.wSeriesDate, result.bSuccessed));
            if (result.bSuccessed) Winnings.Give([new() { dwPropertyID = (ushort)result.nGoodID, lPropertyCount = result.nGoodCount }]);
            else GlobalTip.Instance?.ShowFlyTips(result.szNotifyContent);
        });
        Books<CMD_GP_TaskResult>(245, result => result.bSuccessed ? TaskAward(result) : Refused(result.szNotifyContent), told: 26076);
        Post<CMD_GP_TaskParameter>(246, 26073);
        _replies[247] = _ => SendMsg(new MsgBase(26074));
        Books<CMD_GP_LivelyAwardResult>(829, result => result.nResultCode == 0 ? OpenBox(result.wLivelyIndex - 1) : Refused(result.szDescribeString), told: 26119);
        Post<CMD_GR_GiftForDayResult>(827, 26102);
        Post<CMD_GP_OffLineAwardResult>(825, 26034);
        Post<CMD_GP_ActivityResult>(475, 26079);
        Post<CMD_GP_GiveResiterGiftResult>(832, 26087);

        Post<CMD_GP_BaseEnsureParamter>(262, 26039);
        Reply<CMD_GP_BaseEnsureResult>(263, result =>
        {
            if (!result.bSuccessed)
            {
                GlobalTip.Instance?.ShowFlyTips(result.szNotifyContent);
                return;
            }
            ReceiveGold(Data.m_accountData.m_UserScore + result.lGameScore);
            SendMsg(new Msg<CMD_GP_BaseEnsureResult>(26040, result));
        });
        Post<CMD_GP_GoldFishInfoResult>(605, 26088);
        Reply<CMD_GP_ReceiveGoldFishResult>(607, result =>
        {
            ReceiveGold(result.lScore);
            SendMsg(new MsgBase(26089));
        });

        Post<CMD_GP_TopAwardList>(809, 26033);
        Post<tagTopCatchInfo>(811, 26032);
        Post<CMD_GP_OpenMatchResult>(842, 26175);
        Post<CMD_GP_WorshipResult>(844, 26177);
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
        if (slot < 0 || slot >= boxes.bGiveLivelyAward.Length) return Award.Nothing();
        boxes.bGiveLivelyAward[slot] = true;
        return new(boxes.LivelyAwardInfo[slot].GoodsInfo.Take(boxes.LivelyAwardInfo[slot].wGoodsCount));
    }

    /// <summary>Sets the player's gold to its new total, and shows what that brought.</summary>
    private void ReceiveGold(long total)
    {
        UpdateSingleItemNumAndDispalyReceiveDialog(Goods.Gold.Received, total, 1);
        SendMsg(new MsgBase(26121));
    }
}
