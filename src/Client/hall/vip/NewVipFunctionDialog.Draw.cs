/*
 * Fills the monthly draw and plays its result. RefreshRewardsInfo writes the cells and collects
 * the unlocked ones in two lists, which Run later uses as the track for its lights. A claim goes
 * out through LuckyGetReward, and its answer reaches ShowDraw, which marks the draw as used,
 * starts the lights and shows the award when the gift light has finished.
 */
using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// The monthly draw: one light runs over the gifts unlocked by the player's level, another over the multiples.
public sealed partial class NewVipFunctionDialog
{
    private const int Cells = 5;
    private const int Rounds = 8;

    /// <summary>Unlocked cells with gifts. <see cref="unlockMag"/> contains those with multiples.</summary>
    private readonly List<SceneObject> unlockGift = [];
    private readonly List<SceneObject> unlockMag = [];

    /// <summary>Cell from which the light over the gifts starts.</summary>
    private int giftLightIdx;

    public void LuckyGetReward() => ClaimInHall(NobleFunction, 0);

    /// <summary>Last step of a light: several rounds, and then to the drawn cell.</summary>
    internal static int EndOfRun(int drawn, int cells) => drawn + (Rounds * cells) - 1;

    private void RefreshRewardsInfo(tagVipFuntion data)
    {
        // Both lists are rebuilt on each refresh; without clearing, cells would be entered twice
        // and the lights would stop at wrong places.
        unlockGift.Clear();
        unlockMag.Clear();
        var draw = data.VipMonthLuckGift;
        for (var i = 0; i < Cells; i++)
        {
            SetPicture($"Image_LuckyGift_BG_{i}", BagItem.PictureOf(draw.GoodsInfo[i].dwPropertyID));
            Write($"Text_LuckyGift_AwardCount_{i}", Util.NumberChageToWan(draw.GoodsInfo[i].lPropertyCount));
            Write($"Text_LuckyMag_AwardCount_{i}", $"{draw.wAwardMul[i]}");
            ShowLock("Gift", i, draw.wGoodsVipRight[i], unlockGift);
            ShowLock("Mag", i, draw.wMulVipRight[i], unlockMag);
        }
        ChangeGetRewardBtnState(data);
    }

    private void ShowLock(string kind, int i, int level, List<SceneObject> open)
    {
        Write($"Text_Lucky{kind}_Mask_{i}", $"贵族{level}\n解锁");
        GetHolon($"Empty_Lucky{kind}_Mask_{i}")?.Active = Me.m_MemberOrder < level;
        if (Me.m_MemberOrder >= level && GetHolon($"Empty_Lucky{kind}_Image_{i}") is { } cell) open.Add(cell);
    }

    private void ChangeGetRewardBtnState(tagVipFuntion data)
    {
        // The level for the first gift decides whether the draw is locked. A used draw shows only
        // the first mask, even if the level is too low, so the two masks never appear together.
        var (open, locked) = (data.cbVipLuckGiftStatus == 0, Me.m_MemberOrder < data.VipMonthLuckGift.wGoodsVipRight[0]);
        GetUIComponent<Button>("Button_Lucky_GetReward")?.Interactable = open && !locked;
        GetHolon("Mask_Lucky_GetReward")?.Active = !open;
        GetHolon("Mask_Lucky_UnLock")?.Active = open && locked;
    }

    private void ShowDraw(tagVipFuntion data, CMD_GP_RewardFuntionResult result, Award award)
    {
        data.cbVipLuckGiftStatus = 1;
        GetUIComponent<Button>("Button_Lucky_GetReward")?.Interactable = false;
        var (gift, multiple) = ((int)Math.Min(result.wRecordIndex[0], Cells), (int)Math.Min(result.wRecordIndex[1], Cells));
        // This light gets an empty callback because the award must be shown once, by the gift
        // light.
        if (multiple > 0) Run("Image_LuckyMag_Mask", unlockMag, 0, multiple, () => { });
        Run("Image_LuckyGift_Mask", unlockGift, giftLightIdx, gift, () =>
        {
            award.Show();
            ChangeGetRewardBtnState(data);
        });
        // Set after Run has received the old value, so the next run starts from here.
        giftLightIdx = gift;
    }

    /// <summary>Moves a light round to the drawn cell, where it blinks.</summary>
    private void Run(string name, List<SceneObject> cells, int from, int drawn, Action then)
    {
        // With fewer than two cells there is nothing to run over, so the callback is called at
        // once and the award still appears.
        if (GetHolon(name) is not { } light || cells.Count < 2)
        {
            then();
            return;
        }
        light.Active = true;
        light.LocalScale = new(1);
        Tween.Value(from, EndOfRun(drawn, cells.Count), 4, at => light.AnchoredPosition = cells[at % cells.Count].AnchoredPosition)
            .Ease(Ease.InOutCirc).Owner(light)
            .OnComplete(() => Tween.Value(0, 2, 0.15, at => light.Active = at >= 1).Ease(Ease.InOutSine).Loops(6).Id(light).Owner(Object).OnComplete(then));
    }
}
