/*
 * Runs two card draws in which the server decides the prize and the client only reveals it. For
 * both, an Init method opens the page and fills it from ActivityData, a GetAward method places the
 * stake, and a Result method puts the won picture or prize under the cover before lifting it. The
 * sea beasts turn five cards per draw and are covered again when the next draw is accepted. A
 * fortune card is picked by the player, so it is kept in fuzhiGiftItem until the result arrives.
 * Both results must end in Finish or FinishAfter, which closes the draw.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Cards that hide the prizes: five sea beasts in activity 14, eighteen covered prizes in activity 29.
public sealed partial class NewActivityDialog
{
    private const int FZCards = 18;

    /// <summary>Part of the bar that is filled at each of the eight goals.</summary>
    private static readonly float[] FZ_ProgressValue = [0.045f, 0.112f, 0.18f, 0.284f, 0.423f, 0.586f, 0.773f, 0.96f];

    private SpriteAtlas? HSUI;

    /// <summary>The card that is being uncovered.</summary>
    private SceneObject? fuzhiGiftItem;

    // ---- sea beasts

    public void InitHaiShouZhaoHuan()
    {
        // Loaded on the first opening and kept, as HSResult takes the card pictures from it.
        HSUI ??= AtlasOf("ui_activity_hszh");
        var dsm = OpenPage(Activities.SeaBeasts, page =>
        {
            Bind(page.Find("Button_zhaohuan"), HSGetAward);
            BindPart(page.Find("Button_rule"), page.Find("LZPanelRule"), page.Find("LZPanelRule/close_rule"));
        });
        GetActivityBroadcast(Activities.SeaBeasts, false);
        RefreshCardMult(dsm);
    }

    public void RefreshCardMult(SceneObject dsm)
    {
        var data = ActivityData.SeaBeastInfo!;
        for (var k = 0; k < data.nSameValues.Length; k++)
        {
            // The values for equal cards are stored in tenths, so 25 is shown as 2.5倍. The animal
            // values on the right are whole multiples.
            Write(dsm, $"LZPanelRule/Empty_Rule/Left/bei_{k + 1}", $"{data.nSameValues[k] / 10f}倍");
            Write(dsm, $"LZPanelRule/Empty_Rule/Right/bei_{k + 1}", $"{data.nAnimalValues[k]}倍");
        }
    }

    /// <summary>Uses all collected quota for one draw.</summary>
    public void HSGetAward()
    {
        // The cards are covered only if the stake was accepted, so a refused draw leaves the
        // previous result visible.
        if (StakeItems(Activities.SeaBeasts, (int)Math.Min(Held(Goods.BeastQuota.ID), int.MaxValue), 1, "翻牌剩余次数为0!")) CoverHS(PageOf(Activities.SeaBeasts)!);
    }

    public void HSResult(CMD_GP_ActivityResult data)
    {
        var dsm = PageOf(Activities.SeaBeasts)!;
        for (var i = 0; i < data.wSecondRecordIndex.Length; i++)
        {
            var isLast = i == data.wSecondRecordIndex.Length - 1;
            var card = dsm.Find($"card_{i + 1}")!;
            card.GetComponent<Image>()?.Sprite = HSUI?.Get($"card_{data.wSecondRecordIndex[i]}");
            // The random part gives each cover its own value between 0.35 and 0.5. Several
            // callbacks run, but only that of the last index ends the draw, so it is ended once.
            Uncover(card.Find("num")!, 0.35 + (Host.Current.Random.NextDouble() * 0.15), () =>
            {
                if (isLast) FinishAfter(1, dsm);
            });
        }
    }

    public void HSRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.SeaBeasts, data, GetDSMRecordString);

    /// <summary>Covers the cards of the last draw again.</summary>
    private static void CoverHS(SceneObject dsm)
    {
        // The cards are named from 1. Both the angle and the visibility are reset, because
        // uncovering may have changed either.
        for (var i = 1; i <= 5; i++)
        {
            var cover = dsm.Find($"card_{i}/num")!;
            cover.LocalAngles = default;
            cover.Active = true;
        }
    }

    // ---- fortune cards

    public void InitFuZhiJinLai()
    {
        var data = ActivityData.TurnOverCard!;
        var dsm = OpenPage(Activities.FortuneCards);
        Write(dsm, "FZ_LastTime", $"上次开奖时间:{data.szLastUpdateTime}");
        // Padded with zeros to twelve digits: 4500 becomes 000000004500.
        Write(dsm, "FZ_AwardPool", $"{data.i64Storage:D12}");
        Write(dsm, "FZ_DayMoney", $"今日累计充值:<color=yellow>{data.nMyPayValue}元</color>");
        ShowFlips(dsm);
        GetActivityBroadcast(Activities.FortuneCards, false);
        RefreshPanelData(dsm);
        FZRefreshProgress(dsm);
    }

    public void RefreshPanelData(SceneObject dsm)
    {
        var (data, content) = (ActivityData.TurnOverCard!, dsm.Find("FZ_GiftContent")!);
        // Only the first wMyRecordCount entries count as records. DistinctBy keeps the first
        // record of a card, as ToDictionary would throw on a repeated index.
        var turned = data.TOCardRecord.Take(data.wMyRecordCount).DistinctBy(card => card.wTOIndex)
            .ToDictionary(card => (int)card.wTOIndex, card => card.GoodsInfo);
        FillRows(content, "Empty_Activity_FuZGiftItem", Enumerable.Range(1, FZCards), (card, n) =>
        {
            // The number n runs from 1 to 18 and is compared directly with wTOIndex, so it must
            // not be shifted to start at 0.
            Bind(card.Find("mask"), () => FZGetAward(n, card));
            card.Find("mask")!.Active = !turned.ContainsKey(n);
            if (turned.TryGetValue(n, out var prize)) ShowPrize(card, prize);
        });
    }

    public void FZRefreshProgress(SceneObject dsm)
    {
        var data = ActivityData.TurnOverCard!;
        for (var i = 0; i < FZ_ProgressValue.Length; i++)
        {
            Write(dsm, $"Empty_FZ_Progress/FZ_Text_Addtimes_{i}", $"+{data.nAddtimes[i]}");
            Write(dsm, $"Empty_FZ_Progress/FZ_Text_PayValue_{i}", $"{data.nPayValue[i]}元");
        }
        dsm.Find("Empty_FZ_Progress/FZ_Progress")?.GetComponent<Image>()?.FillAmount = FillOf(data.nMyPayValue, data.nPayValue);
    }

    /// <summary>Filled part of the bar of goals. It grows evenly between two goals, and is full after the last one.</summary>
    public static float FillOf(int paid, int[] goals)
    {
        // Goals have to ascend, with no more of them than FZ_ProgressValue has entries. The first
        // goal not yet exceeded ends the current section.
        var i = Array.FindIndex(goals, goal => goal >= paid);
        if (i < 0) return 1;
        var (from, start) = i == 0 ? (0, 0) : (goals[i - 1], FZ_ProgressValue[i - 1]);
        // With goals of 10 and 30 and 20 paid, i is 1 and the bar is at 0.045 + 0.067 * 10 / 20 =
        // 0.0785. The first check avoids a division by zero when a goal is 0 or equals the one
        // before.
        return goals[i] <= from ? start : start + ((FZ_ProgressValue[i] - start) * (paid - from) / (goals[i] - from));
    }

    public void FZGetAward(int index, SceneObject dsm)
    {
        // The card is remembered only after an accepted stake, so a refused tap can't replace the
        // one that waits for its result.
        if (ActivityData.TurnOverCard!.nMyTOCardTimes < 1) GlobalTip.Instance?.ShowErrorTip("翻牌剩余次数为0!");
        else if (Stake(Activities.FortuneCards, (uint)index, 0)) fuzhiGiftItem = dsm;
    }

    public void FZResult(CMD_GP_ActivityResult data)
    {
        ActivityData.TurnOverCard!.nMyTOCardTimes--;
        ShowFlips(PageOf(Activities.FortuneCards)!);
        // The page may have been closed or refilled in the meantime. The draw still has to be
        // finished, just without the animation.
        if (fuzhiGiftItem is not { IsAlive: true } card)
        {
            Finish();
            return;
        }
        // The prize must be in place before the mask moves, or the card would be empty while it is
        // uncovered.
        ShowPrize(card, data.GoodsInfo[0]);
        Uncover(card.Find("mask")!, 0.35, Finish);
    }

    public void FZRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.FortuneCards, data, GetDSMRecordString);

    private void ShowFlips(SceneObject dsm) => Write(dsm, "FZ_Count", $"剩余翻牌次数:<color=yellow>{ActivityData.TurnOverCard!.nMyTOCardTimes}次</color>");

    private static void ShowPrize(SceneObject card, tagGoodsInfo prize) =>
        ShowGoods(card.Find("Image"), card.Find("Text"), prize.dwPropertyID, Util.NumberChageToWan(prize.lPropertyCount));
}
