using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Catches that start a bonus game. The player's own is played, those of others are shown at their seats.
public partial class FishManager
{
    private const int BoxCards = 48;
    private const int RandomRoll = 66;
    private const int SeaCarnival = 70;
    private const int FirstSeaBoss = 76;

    /// <summary>How often the server has sent the table's status, which includes the player's bag.</summary>
    private int _statusCount;

    private void JudgeBonus(CMD_S_CatchFish record)
    {
        var own = IsOwn(record.chair_id);
        switch (record.fish_kind)
        {
            case >= FirstSeaBoss: JudgeEnterRandomRollSeaBoss(record, own); break;
            case SeaCarnival: JudgeEnterUnderWater(record, own); break;
            case RandomRoll: JudgeEnterRandomRoll(record, own); break;
            case BoxCards when own: MiniGameManager.Instance?.SetBoxCardData(record.i64BoxFish, record); break;
            case BoxCards: RoomMessages.CardsStart.Send(record.chair_id); break;
        }
    }

    private void JudgeEnterUnderWater(CMD_S_CatchFish record, bool own)
    {
        if (!own)
        {
            RoomMessages.CarnivalStarts.Send(record.chair_id);
            return;
        }
        if (Define.IsUnderWater)
        {
            Log.Info("已在海底狂欢中！！！");
            return;
        }
        MiniGameManager.Instance?.SetData(record.nLotteryIndex, record.nHappyIndex, record.nAwardScore, record.cbLotteryType, record);
        Define.IsUnderWater = true;
        RoomMessages.TouchesOn.Send(false);
    }

    protected void JudgeEnterRandomRoll(CMD_S_CatchFish record, bool own)
    {
        if (!own)
        {
            SeatManager.Instance?.OpenSeatRoll(Display(record.chair_id), record.cbRandPoint, record.fish_score);
            Tween.After(8, () => RoomMessages.TreasureAfterShow.Send(record), realTime: false, this);
            return;
        }
        if (Define.IsRandomRoll)
        {
            Log.Info("已在随机鱼中！！！");
            return;
        }
        MiniGameManager.Instance?.SetRandomRollData(record.cbRandPoint, record.fish_score, record.fish_kind, record);
        Define.IsRandomRoll = true;
        RoomMessages.TouchesOn.Send(false);
    }

    /// <summary>Starts the two wheels of a sea god: an amount, and a factor for it.</summary>
    private void JudgeEnterRandomRollSeaBoss(CMD_S_CatchFish record, bool own)
    {
        ButtonManager.Instance?.SetCallSeaFishBossBtnState(false);
        ButtonManager.Instance?.HideSeaFishBossTime();
        var award = record.SeaFishAward;
        var value = award.iAwardValue.ElementAtOrDefault(award.iAwardIndex);
        var times = award.dMulValue.ElementAtOrDefault(award.iMulIndex);
        Log.Info($"海神鱼召唤转盘配置:iAwardIndex={award.iAwardIndex},iMulIndex={award.iMulIndex},盘面数值={value},盘面倍数值:{times}");
        var score = (long)(times * value);
        if (own)
        {
            if (!IsBossScene && Config?.cbSmallGameType != 6) return;
            var (count, told) = (SeatOf(record.chair_id)?.Withhold(record.fish_score), _statusCount);
            SendMsg(new MsgPropertyDataExSeaBossDead(RoomMessages.ShowGodWheel, award.iAwardValue, award.dMulValue, award.iAwardIndex, award.iMulIndex,
                (int)score, () =>
                {
                    count?.Invoke();
                    OnWheelsStopped(record, told);
                }));
            return;
        }
        byte[] digits = [(byte)(score / 1000), (byte)(score % 1000 / 100), (byte)(score % 100 / 10), (byte)(score % 10)];
        SeatManager.Instance?.OpenSeaBossRoll(Display(record.chair_id), digits, score);
        Tween.After(14.5, () => EndCallOf(record.fish_id), realTime: false, this);
    }

    /// <summary>Adds torpedoes that came with the wheels, and ends the call. Without torpedoes, the server ends it.</summary>
    /// <param name="told">Value of <see cref="_statusCount"/> when the god was caught. If it has changed, the bag already contains the torpedoes.</param>
    private void OnWheelsStopped(CMD_S_CatchFish record, int told)
    {
        if (record.nGoodID is not (>= 4 and <= 8)) return;
        Log.Info($"爆出的道具:{record.nGoodID},数量:{record.nPropertyCount}");
        SendMsg(new MsgPropertyData(RoomMessages.FlyTorpedo, default, Display(record.chair_id), record.nGoodID, 1, () =>
        {
            if (told == _statusCount) TakeGoods(record);
            EndCallOf(record.fish_id);
        }));
    }
}
