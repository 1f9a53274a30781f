/*
 * Shows how far the player is from the next treasure draw and which prizes it holds, with a way to
 * leave anyway. The first run reads the progress from ButtonManager, picks a tier, and fills the
 * bar, the tip and six prizes from that tier. Without this information the panel stays as it is.
 */
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Asks a player who wants to leave to stay, because the next treasure is near.</summary>
public sealed class ExitDialog() : RoomDialog("Empty_FishExit_Panel")
{
    private static readonly string[] Treasures = ["普通宝藏", "青铜宝藏", "白银宝藏", "黄金宝藏", "白金宝藏", "至尊宝藏"];

    public static string GetAwardName(byte tier) => Treasures.ElementAtOrDefault(tier) ?? "";

    public void ExitAction()
    {
        // Set before the message goes out, so its handlers find the level already changed.
        AppConst.NextLevel = GameServerServerLevel.FishUnUse;
        RoomMessages.ToHall.Send();
        LogToFile.Log("ExitDiaLog Send Request_To_Fish_BackToHall");
    }

    protected override void OnFirstRun()
    {
        if (ButtonManager.Instance?.SearchInfo is not { } info) return;
        var tier = 0;
        // Until enough prize fish are caught, their number is the goal and tier 0 supplies the
        // prizes. With 3 of 10, the tip asks for 7 more.
        if (info.nCatchAwardFishCount < info.nAwardStartCount)
        {
            ShowProgress(info.nCatchAwardFishCount, info.nAwardStartCount, $"只要再积累{info.nAwardStartCount - info.nCatchAwardFishCount}条奖金鱼就可以{Treasures[0]}抽奖了");
        }
        else
        {
            var score = info.m_i64CatchAwardFishScore;
            tier = TierFor(score, info.nCondition);
            var missing = info.nCondition[tier] - score;
            ShowProgress(score, info.nCondition[tier], missing < 1 ? $"您已经可以{Treasures[tier]}抽奖了" : $"只要再积累{missing}奖金就可以{Treasures[tier]}抽奖了");
        }
        for (var i = 0; i < 6; i++)
        {
            var prize = GetHolon($"Empty_FishExit_Pro{i + 1}")!;
            prize.Find("property")!.GetComponent<Image>()!.OverrideSprite = Hall.Hall.Instance?.GetHallAtlas($"property{info.nGoodsID[tier, i]}");
            prize.GetBelow<Text>()!.Value = $"{info.nGoodsCount[tier, i]}";
        }
    }

    /// <summary>Index of the first treasure that is still out of reach, or of the highest one.</summary>
    public static int TierFor(long score, int[] conditions)
    {
        // With conditions 100 and 500, a score of 50 gives 0, 200 gives 1, and 600, which passes
        // both, gives 1 again. In that last case the missing amount is negative and the tip says
        // that the draw is ready.
        var next = Array.FindIndex(conditions, needed => needed > score);
        return next > 0 ? next : Math.Max(0, Array.FindLastIndex(conditions, needed => needed <= score));
    }

    private void ShowProgress(long have, long need, string tip)
    {
        Write("Empty_FishExit_ProgressTxt", $"{have}/{need}");
        // A goal of 0 or less counts as reached, which also avoids dividing by zero. The cast
        // keeps the fraction: 3 of 10 fills 0.3.
        GetUIComponent<Image>("Empty_FishExit_Progress")?.FillAmount = need <= 0 ? 1 : (float)have / need;
        Write("Empty_FishExit_Tip", tip);
    }
}
