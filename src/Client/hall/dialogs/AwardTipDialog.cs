/*
 * Builds the award pop-up from AwardData and AwardEuqipData in HallDataMgr, which callers fill
 * before it opens. OnFirstRun chooses a layout by the number of awards, adds an item for each, and
 * lets PopIn bring them in one by one. Hall messages can change the button or the title while it
 * is open. OnClosing sends pieces flying to the counters and then empties both collections, so
 * that the next pop-up starts with nothing.
 */
using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Shows what the player has just received. When it closes, coins fly to their counter.</summary>
public sealed class AwardTipDialog() : HallPanel("AT_Bg")
{
    private const int Widest = 1020;

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Makes the button lead into a fishing room. Another one then closes the dialog, for players who want to stay in the hall.</summary>
    public void ChangeBtn()
    {
        if (GetUIComponent<Button>("Empty_AwardTip_Btn") is not { } button) return;
        // The handler from OnCreated only closes the dialog. It has to go, or a click would run it
        // together with FastStart.
        button.ClearClicked();
        button.Clicked += FastStart;
        button.Object.GetBelow<Text>()?.Value = "进入渔场";
        button.GetComponent<Shortcut>()?.Only = Key.Enter;
        GetHolon("Empty_AwardTip_Close")?.Active = true;
    }

    /// <summary>Shows the title for awards from a prize pool.</summary>
    public void PoolAward()
    {
        GetHolon("Empty_AwardTip_PoolTitle")?.Active = true;
        GetHolon("Empty_AwardTip_CommonTitle")?.Active = false;
    }

    /// <summary>
    /// The awards must be cleared before OnClickExit, since OnClosing starts a flight for each id
    /// that is left. If the dialog refuses to close, no room is entered.
    /// </summary>
    public void FastStart()
    {
        // Coins would fly over the loading view, where there is no purse.
        Data.AwardData.Clear();
        if (!OnClickExit()) return;
        RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish2));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.AwardButtons, ChangeBtn);
        On(HallMessages.PoolAward, PoolAward);
        On(HallMessages.CloseAward, () => OnClickExit());
        GetUIComponent<Button>("Empty_AwardTip_Btn")?.Clicked += () => OnClickExit();
    }

    protected override void OnFirstRun()
    {
        // All is also true for an empty collection, so the text for a lost draw appears both when
        // there are no awards and when each amount is 0.
        GlobalTip.Instance?.HideFlyTips();
        // A lost draw is shown, too.
        if (Data.AwardEuqipData.Count == 0 && Data.AwardData.Values.All(static amount => amount == 0))
        {
            Write("Empty_AwardTip_CommonTitle", "本次没有中奖");
            GetHolon("Empty_AwardTip_Btn")?.GetBelow<Text>()?.Value = "知道了";
        }
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[12]}");
        var template = Bundles.Template("hall_prefab/AwardTip_Item.prefab");
        // Has to be known before the first call of Add, which picks the parent and the size of an
        // item by it.
        var count = Data.AwardData.Count + Data.AwardEuqipData.Count;
        var shown = 0;
        foreach (var (id, amount) in Data.AwardData) Add(id, $"{(Award.AtTable ? SeatItem.Shown(id, amount) : amount):0.00}", fragment: false);
        // Fragments show an amount. Other equipment shows its days, or that it is permanent when
        // the count is 0.
        foreach (var (id, item) in Data.AwardEuqipData)
            Add(id, item.IsFragment ? $"{item.AwardCount:0.00}" : item.AwardCount > 0 ? $"{item.AwardCount}天" : "永久", item.IsFragment);
        // Up to 4 awards stand in one row, up to 14 in two, and more in three; the integer
        // divisions round the columns up. 7 awards make 4 columns, so wide is 520 and the panel
        // 600 by 350. A single award would give 220, which is raised to 320. The list gets wider
        // than 1020 from 31 awards on: 11 columns make 1045, and the grid is scaled to about 0.98.
        var wide = count > 14 ? 95 * ((count + 2) / 3) : count > 4 ? 130 * ((count + 1) / 2) : 140 * count;
        var size = new Vector2(Math.Clamp(wide + 80, 320, Widest + 80), count > 4 ? 350 : 310);
        GetHolon("Empty_AwardTip_Panel")?.SizeDelta = size;
        GetHolon("Empty_AwardTip_Close")?.AnchoredPosition = (size / 2) - new Vector2(12, 5);
        if (count > 4 && GetUIComponent<Grid>("Empty_AwardTip_GridContent") is { } grid)
        {
            grid.Rows = count > 14 ? 3 : 2;
            grid.Spacing = count > 14 ? new Vector2(-35, -36) : new Vector2(0, 10);
            // A wider list is scaled down to fit the window.
            if (wide > Widest) grid.Object.LocalScale = new Vector3((float)Widest / wide);
        }

        void Add(int id, string text, bool fragment)
        {
            var item = template.Clone(GetHolon(count > 4 ? "Empty_AwardTip_GridContent" : "Empty_AwardTip_HorizontalContent"));
            PopIn(item, shown++, count > 14 ? 0.56f : count > 4 ? 0.8f : 1);
            item.Find("Fragment")!.Active = fragment;
            SetIcon(item, Hall.Instance?.GetHallAtlas($"property{id}"));
            var number = item.Find("Text_Count")!.GetComponent<Text>()!;
            number.Value = text;
            if (count > 14) number.FontSize = 32;
            var light = item.GetBelow<Skeleton>()!;
            // The first animation plays once, and the second then repeats while the item is shown.
            light.Play("fx_lingjiang_a1", whenComplete: () => light.Play("fx_lingjiang_a2", loop: true));
        }
    }

    /// <summary>Lets the prizes appear one after the other, each with a higher note.</summary>
    private static void PopIn(SceneObject prize, int index, float size)
    {
        // The fifth prize, index 4, waits 0.32 seconds. The pitch rises with the index up to 7 and
        // then stays, so a long list doesn't get ever shriller.
        var wait = 0.08 * index;
        prize.LocalScale = Vector3.Zero;
        prize.TweenScale(size, 0.28).Ease(Ease.OutBack).Delay(wait);
        Tween.After(wait, () => SoundManager.PlayAt(Window.Least.X / 2, "fish_sound1/clink", 0.6f, GoldManager.Semitones(2 * Math.Min(index, 7))),
            realTime: false, prize);
    }

    protected override void OnClosing()
    {
        // The pieces hang on the dialog's parent, because the dialog itself is about to go. Ids
        // other than gold, diamonds and red packets start no flight.
        foreach (var id in Data.AwardData.Keys) AwardFlight.Start(Object.Parent!, Panel, id);
        Data.AwardData.Clear();
        Data.AwardEuqipData.Clear();
    }
}
