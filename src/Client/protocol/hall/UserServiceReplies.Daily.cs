using Client.Framework;
using Client.Tables;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Daily gifts, tasks, relief and contests.
public sealed partial class UserServiceReplies
{
    private const int ActivityPoints = 19;

    /// <summary>Picture with which the award pop-up shows activity points.</summary>
    private const int ActivityPicture = 97;

    private void AddDaily()
    {
        Reply<CMD_GP_CheckInInfo>(static days =>
        {
            if (Data.m_loginSetting.HasSignedIn && !days.bTodayChecked) BeginNextDay();
            Data.m_loginSetting.bChenckIN = Data.m_loginSetting.HasSignedIn = days.bTodayChecked;
            HallMessages.SignInDays.Send(days);
        });
        Books<CMD_GP_CheckInResult>(result =>
        {
            if (!result.bSuccessed) return Refused(result.szNotifyContent);
            Data.m_loginSetting.bChenckIN = Data.m_loginSetting.HasSignedIn = true;
            return Award.Goods(result.nGoodID, result.nGoodCount);
        }, tells: static result => HallMessages.SignedIn.Send(result.wSeriesDate, result.bSuccessed), always: true);
        Books<CMD_GP_TaskResult>(result => result.bSuccessed ? TaskAward(result) : Refused(result.szNotifyContent), told: HallMessages.TaskResult);
        Post(HallMessages.Tasks);
        Post(HallMessages.TaskProgress);
        Post(HallMessages.TaskGroups);
        Post(HallMessages.TaskGroup);
        Reply<CMD_GP_ReceiveGameTaskAwardResult>(static result =>
        {
            HallMessages.GroupTaskResult.Send(result);
            GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
        });
        _replies[247] = _ => HallMessages.TasksComplete.Send();
        Books<CMD_GP_LivelyAwardResult>(result => result.nResultCode == 0 ? OpenBox(result.wLivelyIndex - 1) : Refused(result.szDescribeString),
            told: HallMessages.LivelyAward, always: true);
        Books<CMD_GR_GiftForDayResult>(static result => result.dwResultCode == 0 ? GiftOf(result.wDayID) : Refused(result.szDescribeString),
            told: HallMessages.SevenDaysAward, always: true);
        Books<CMD_GP_OffLineAwardResult>(static result =>
        {
            Data.m_accountData.OffLineTimes = 0;
            // A total that isn't higher brings nothing. It isn't stored either, as nobody loses gold by being offline.
            if (result.lScore <= Data.m_accountData.m_UserScore) return Award.Nothing();
            // The award is added to this amount, which then equals the new total.
            Data.m_accountData.SetPurse(gold: result.lScore - result.AwardScore);
            return Award.Goods(Goods.Gold.ID, result.AwardScore);
        }, told: HallMessages.OfflineAward);
        Books<CMD_GP_GiveResiterGiftResult>(static result =>
        {
            if (result.dwResultCode != 0) return Refused(result.szDescribeString);
            Data.m_loginSetting.bResiterGift = true;
            return new(Enumerable.Range(0, Math.Min(result.wAwardCount, result.wGoodsID.Length)).Select(i => new tagGoodsInfo
            {
                dwPropertyID = result.wGoodsID[i], lPropertyCount = result.nGoodsCount[i],
            }));
        }, told: HallMessages.NewPlayerAward, always: true);

        Post(HallMessages.Relief);
        Books<CMD_GP_BaseEnsureResult>(result =>
        {
            if (!result.bSuccessed) return Refused(result.szNotifyContent);
            ReceiveGold(Data.m_accountData.m_UserScore + result.lGameScore);
            return Award.Nothing();
        }, told: HallMessages.ReliefPaid);
        Post(HallMessages.GoldFish);
        Books<CMD_GP_ReceiveGoldFishResult>(result =>
        {
            ReceiveGold(result.lScore);
            HallMessages.GoldFishTaken.Send();
            return Award.Nothing();
        });

        Post(HallMessages.ContestAwards);
        Post(HallMessages.ContestPlaces);
        Post(HallMessages.Match);
        Books<CMD_GP_WorshipResult>(static result => result.dwResultCode == 0
            ? new(result.GoodsInfo.Take(result.wGoodsCount))
            : Refused(result.szDescribeString), told: HallMessages.Worshipped, always: true);
    }

    /// <summary>Daily tasks can also bring activity points.</summary>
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

    /// <summary>
    /// Stores the gifts of the first seven days. If their day has changed, a new day begins for all views. The logon has told whether the first
    /// week is over; it never begins again.
    /// </summary>
    private static void ReceiveWeek(CMD_GP_NewPlayGiftForDay gifts)
    {
        var before = Data.m_SevenData.data;
        Data.m_SevenData.data = gifts;
        var session = Data.m_loginSetting;
        if (before != null && before.wDayID != gifts.wDayID)
        {
            BeginDay();
            session.bShowGiftForDay &= gifts.wDayID > 0 && gifts.wDayID <= gifts.bGiveGiftForDay.Length;
            session.bTodayGive = false;
        }
        session.bTodayGive |= gifts.bGiveGiftForDay.ElementAtOrDefault(gifts.wDayID - 1);
    }

    /// <summary>Called when tasks or signing in have begun anew. Some servers tell the day's gift and boxes only at the logon.</summary>
    internal static void BeginNextDay()
    {
        BeginDay();
        if (Data.m_SevenData.data is not { wDayID: > 0 } gifts) return;
        gifts.wDayID++;
        Data.m_loginSetting.bShowGiftForDay &= gifts.wDayID <= gifts.bGiveGiftForDay.Length;
        Data.m_loginSetting.bTodayGive = false;
    }

    /// <summary>Called when the server's answers show that its day has changed.</summary>
    private static void BeginDay()
    {
        NobleLevels.BeginDay();
        Data.m_accountData.wlively = 0;
        // The first flag belongs to no box.
        Data.m_ActivityData.data.bGiveLivelyAward.AsSpan(1).Clear();
        Data.m_loginSetting.bChenckIN = Data.m_loginSetting.HasSignedIn = false;
        Data.m_loginSetting.FinishedTasks = [];
        AccountWatch.OutdatePages();
    }

    /// <summary>The gift for one of the first seven days. Missed gifts can't be collected later.</summary>
    private static Award GiftOf(int day)
    {
        var gifts = Data.m_SevenData.data;
        if (gifts == null || day < 1 || day > gifts.bGiveGiftForDay.Length) return Award.Nothing();
        Data.m_loginSetting.bTodayGive = gifts.bGiveGiftForDay[day - 1] = true;
        var equipment = new tagEquipInfo
        {
            cbEquipType = (byte)gifts.wEquipType[day - 1], i64EquipValue = gifts.i64EquipValue[day - 1], wFragmentCount = gifts.wValidDay[day - 1],
        };
        return new(Enumerable.Range(0, 5).Select(place => gifts.GoodsInfo[day - 1, place]),
            Define.EquipmentOf(equipment.cbEquipType, equipment.i64EquipValue) == 0 ? [] : [equipment]);
    }

    /// <summary>Sets the player's gold to a new total, and shows the difference as an award.</summary>
    private void ReceiveGold(long total) => UpdateSingleItemNumAndDispalyReceiveDialog(Goods.Gold.Received, total, 1);
}
