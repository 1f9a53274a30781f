/*
 * Plays two draws whose result is a row of reels, three for wealth and four for the lucky number.
 * An Init method opens the page, binds its buttons when the page is made, and puts the reels at
 * rest. A turn stakes items through StakeItems or Stake, and the result method hands the indexes
 * from the server to SpinReels. The last reel to land calls Finish, which ends the draw.
 * ActivityData.LotteryMamon must be set before the wealth page is opened.
 */
using System.Numerics;
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Reels that stop one after the other: symbols of wealth in activity 5, digits of a lucky number in activity 19.
public sealed partial class NewActivityDialog
{
    /// <summary>
    /// Both atlases are loaded when their page first opens, and kept for later. While one is null,
    /// its symbols are null too, and SetObjSprite leaves the old picture on the reel.
    /// </summary>
    private SpriteAtlas? LwUI;
    private SpriteAtlas? LNUI;

    // ---- the reels of wealth

    public void InitLotteryMamon()
    {
        LwUI ??= AtlasOf("ui_Acturnwealth_atlas");
        RefreshLm(OpenPage(Activities.WealthReels, page =>
        {
            Bind(page.Find("btn_rule"), ShowLmRule);
            Bind(page.Find("btn_buy"), GoPayLm);
            Bind(page.Find("Turn_one"), () => LmTurn(1));
            Bind(page.Find("Turn_five"), () => LmTurn(5));
        }));
    }

    public void RefreshLm(SceneObject obj)
    {
        var data = ActivityData.LotteryMamon!;
        Write(obj, "AwardPool", $"{data.i64Storage}");
        Write(obj, "LastTime", $"上次开奖池时间:{data.szLastUpdateTime}");
        RestReels(obj, 3);
        GetActivityBroadcast(Activities.WealthReels, false);
    }

    /// <summary>
    /// The index is the number of coins: it is the stake and, as no info is given, also the value
    /// sent to the server.
    /// </summary>
    public void LmTurn(int index) => StakeItems(Activities.WealthReels, index, 0, "幸运币数量不足!,是否购买", ActivityData.LotteryMamon!.PropertyGift);

    public void LmTurnResult(CMD_GP_ActivityResult msg)
    {
        var (page, data) = (PageOf(Activities.WealthReels)!, ActivityData.LotteryMamon!);
        // Must come before the assignment below. If the new pool were stored first, both values
        // would be equal, and ActivityScrollNum would return without changing the text.
        ActivityScrollNum(data.i64Storage, msg.i64Storage, page.Find("AwardPool")?.GetComponent<Text>());
        data.i64Storage = msg.i64Storage;
        // Sprite names count from 1, so record index 0 shows pic_lunpanboss1.
        SpinReels(page, 3, 300, -175, 100, reel => LwUI?.Get($"pic_lunpanboss{msg.wRecordIndex[reel] + 1}"));
    }

    public void ShowLmRule()
    {
        var panel = Panel!;
        // The panel is made on first use and afterwards just shown again. The multiples are
        // written each time, since a reload replaces ActivityData.
        if (panel.Find("Empty_Activity_TurnGodRule") is not { } rule)
        {
            rule = Make("Empty_Activity_TurnGodRule", panel);
            Bind(rule.Find("bg/btn_close"), HideLmRule);
            Bind(rule.Find("bg/btn_Get"), GoPayLm);
        }
        rule.Active = true;
        for (var i = 0; i < 5; i++) Write(rule, $"bg/fish{i}", $"{ActivityData.LotteryMamon!.nMammonMul[i]}");
    }

    public void HideLmRule() => Panel?.Find("Empty_Activity_TurnGodRule")?.Active = false;

    public void GoPayLm()
    {
        // The page's own button also leads here, when the rule panel may not exist yet.
        Panel?.Find("Empty_Activity_TurnGodRule")?.Active = false;
        GetActivityProperty(Activities.WealthReels, ActivityData.LotteryMamon!.PropertyGift);
    }

    public void LMRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.WealthReels, data, GetRecordString);

    // ---- the lucky number

    public void InitLuckNumber()
    {
        LNUI ??= AtlasOf("ui_activity_shuzi");
        RefreshLN(OpenPage(Activities.LuckyNumber, page =>
        {
            Bind(page.Find("Turn_one"), () => LNTurn(1));
            Bind(page.Find("Turn_five"), () => LNTurn(5));
        }));
    }

    public void RefreshLN(SceneObject obj)
    {
        RestReels(obj, 4);
        GetActivityBroadcast(Activities.LuckyNumber, false);
    }

    public void LNTurn(int index)
    {
        // StakeItems would show a plain tip here, as there are no offers; this check brings up a
        // message box instead.
        if (Held(Goods.StarCoin.ID) < index) Ui.GlobalTip.Instance?.ShowMessageBoxOkCanel("星币数量不足!");
        else Stake(Activities.LuckyNumber, (uint)index, 0, cost: (Goods.StarCoin.ID, index));
    }

    /// <summary>
    /// The sprites are named after the digits themselves, so there is no offset as with the wealth
    /// symbols.
    /// </summary>
    public void LNTurnResult(CMD_GP_ActivityResult msg) =>
        SpinReels(PageOf(Activities.LuckyNumber)!, 4, 525, -495, 14, reel => LNUI?.Get($"{msg.wSecondRecordIndex[reel]}"));

    public void LNRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.LuckyNumber, data, GetDSMRecordString);

    // ---- shared by both activities

    private static void RestReels(SceneObject page, int count)
    {
        // The scene objects are numbered from 1. This is the same state in which SpinReels leaves
        // a reel that has stopped.
        for (var i = 1; i <= count; i++)
        {
            page.Find($"mask/Lm_content{i}")!.Active = false;
            page.Find($"mask/result{i}")!.Active = true;
        }
    }

    /// <summary>Spins the reels. Each stops one round later than the previous one, and its symbol drops into place.</summary>
    /// <param name="from">Height at which a strip starts each round. It ends at <paramref name="to"/>.</param>
    /// <param name="drop">Distance that a symbol drops.</param>
    private void SpinReels(SceneObject page, int count, float from, float to, float drop, Func<int, Sprite?> symbol)
    {
        for (var i = 0; i < count; i++)
        {
            // The callbacks below run after the loop, when i already equals count, so each reel
            // keeps its own copy of the index.
            var (reel, strip, result) = (i, page.Find($"mask/Lm_content{i + 1}")!, page.Find($"mask/result{i + 1}")!);
            // If the symbol is still dropping from an earlier draw, that tween would go on moving
            // it.
            Tween.KillTarget(result);
            result.Active = false;
            strip.Active = true;
            // A round takes 0.35 seconds. Reel 0 makes 5 rounds and stops after 1.75 seconds; reel
            // 3 makes 8 and stops after 2.8.
            Tween.Value(from, to, 0.35, y => strip.LocalPosition = strip.LocalPosition with { Y = y }).Loops(reel + 5).Id(strip).Target(strip).OnComplete(() =>
            {
                strip.Active = false;
                result.Active = true;
                result.LocalPosition = new Vector3(result.LocalPosition.X, drop, 0);
                SetObjSprite(result, symbol(reel));
                SoundManager.Play("hall_sound1/tick");
                var landing = result.TweenY(0, 0.5);
                // The reels stop in order, so the last one ends the draw when its symbol has
                // landed. With four reels that is after 2.8 + 0.5 = 3.3 seconds.
                if (reel == count - 1) landing.OnComplete(Finish);
            });
        }
    }
}
