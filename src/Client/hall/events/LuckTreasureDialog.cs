/*
 * Lets the player stake missiles on the prizes of a cycle and shows the records of past cycles.
 * Init rebuilds the prize rows from the server's data and starts a countdown, whose end loads the
 * data again and so leads back to Init. The buttons of a row change the chosen count, which LTJoin
 * checks and stakes; PlayResult then updates that row without a reload. The three dictionaries
 * share the prize number as their key, and the rows and prizes have to be filled together.
 */
using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Prizes that are drawn at the end of a cycle. Each nuclear missile that the player stakes is one chance.</summary>
public sealed class LuckTreasureDialog() : FestivalDialog("Empty_LuckTreasure_BG", Activities.Treasure)
{
    /// <summary>
    /// Rows of the current prizes by prize number. The next two fields hold the data of each prize, and the number of missiles chosen for it.
    /// </summary>
    private readonly Dictionary<int, SceneObject> dicBetItems = [];
    private readonly Dictionary<int, tagLuckTreasureNew> dicLuckTreasureBetListNew = [];
    /// <summary>
    /// Outlives a reload within the same cycle, unlike the rows. A prize without an entry counts as
    /// 0.
    /// </summary>
    private readonly Dictionary<int, int> dicBetCount = [];
    private tagLuckTreasureCycle cur_Cycle = new();

    protected override string Wait => "请等待本次参与完成！";

    private long Missiles => Held(Goods.NuclearTorpedo.ID);

    public void OnClickTheNewRecord() => ShowRecords(own: false);

    public void OnClickSelfJoinRecord() => ShowRecords(own: true);

    /// <summary>Hook for scripts: the player agrees to buy missing missiles.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void OnClickBuy()
    {
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PurchaseCredited, Refresh);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        BindPart("Button_LuckTreasure_Rule", "Empty_LuckTreasure_Rule", "Button_LuckTreasure_Rule_Close");
        // The number of missiles comes from the player's bag, so it can be shown before the server
        // has answered.
        Refresh();
        OnClickTheNewRecord();
    }

    protected override void Init(CMD_GP_SendActivityUserInfo data)
    {
        // Has to compare before the new cycle is stored. Choices made for an old cycle mustn't
        // carry over to the prizes of the next one.
        if (cur_Cycle.szCycleInfo != data.LuckTreasureCycle!.szCycleInfo) dicBetCount.Clear();
        cur_Cycle = data.LuckTreasureCycle;
        dicBetItems.Clear();
        dicLuckTreasureBetListNew.Clear();
        Write("Text_LuckTreasure_Time", $"当前期号:<color=yellow>{cur_Cycle.szCycleInfo}</color>");
        // The time is a 64-bit number. Clamping it first keeps the cast from wrapping a large
        // value into a wrong or negative one.
        SetDrawTimeByTime((int)Math.Clamp(cur_Cycle.i64LutteryDrawTime, 0, int.MaxValue));
        FillRows("LuckTreasure_Page", "Empty_LuckTreasure_Item", cur_Cycle.LuckTreasureNew, (row, prize) =>
        {
            int index = prize.wIndex;
            // The row isn't in the dictionary yet, so names start with BetItem0.
            row.Name = $"BetItem{dicBetItems.Count}";
            (dicBetItems[index], dicLuckTreasureBetListNew[index]) = (row, prize);
            ShowGoods(row.Find("Image_GoodImage"), row.Find("Image_GoodImage/Text_GoodCount"), prize.GoodsInfo.dwPropertyID,
                $"x{Amount(prize.GoodsInfo.lPropertyCount)}");
            // Looks up the row and the prize by number, so both must have been stored above.
            RefreshItem(index);
            ShowBet(row, dicBetCount.GetValueOrDefault(index));
            Bind(row.Find("Button_Bet_Add"), () => Choose(index, 1));
            Bind(row.Find("Button_Bet_Sup"), () => Choose(index, -1));
            // Reads the count at the time of the click, not the one from when the row was filled.
            Bind(row.Find("Button_Bet_Now"), () => LTJoin(dicBetCount.GetValueOrDefault(index), index));
        });
    }

    /// <summary>
    /// Needs to cover only the missiles, which can change without a reload. The rows are kept up to
    /// date by Init, Choose and PlayResult.
    /// </summary>
    protected override void Refresh() => Write("Text_DuoBao", $"{Missiles}");

    /// <summary>
    /// The result holds the prize number first, then the number of chances that were added. A prize
    /// that is no longer listed is skipped, but the draw still ends with Finish.
    /// </summary>
    private void PlayResult(CMD_GP_ActivityResult result)
    {
        GlobalTip.Instance?.ShowFlyTips("参与成功！");
        int index = result.wRecordIndex[0];
        if (dicLuckTreasureBetListNew.TryGetValue(index, out var prize))
        {
            prize.wMeBetTimes += result.wRecordIndex[1];
            prize.wFinishTimes += result.wRecordIndex[1];
            // The chance in hundredths of a percent, rounded down: 3 of 40 stakes give 750, which
            // RefreshItem shows as 7.50% and as 0.075 on the slider. Max prevents a division by
            // zero.
            prize.wPro = (ushort)(10_000 * prize.wMeBetTimes / Math.Max(1, (int)prize.wFinishTimes));
            RefreshItem(index);
            // Replaces the text that RefreshItem has just written to the same place, so it has to
            // come second.
            Write(dicBetItems[index], "Text_Cycle_MeBetTimes", $"(我已参与<color=yellow>{prize.wMeBetTimes}</color>人次)");
            dicBetItems[index].TweenPunchScale(new(0.1f, 0.1f, 0), 0.4);
        }
        // A new stake changes the player's own list, so it is loaded again if its tab is open.
        if (GetHolon("Tab_Self_On") is { Active: true }) ShowRecords(own: true);
        Finish();
    }

    private void RefreshItem(int index)
    {
        var (row, prize) = (dicBetItems[index], dicLuckTreasureBetListNew[index]);
        Write(row, "Text_Cycle_MeBetTimes", $"我已参与:<color=yellow>{prize.wMeBetTimes}</color>人次");
        Write(row, "Slider_BetTimes/Text_FinishTimes", $"总参与:<color=yellow>{prize.wFinishTimes}</color>人次");
        Write(row, "Text_ZJGL", $"中奖概率:{prize.wPro / 100.0:0.00}%");
        row.Find("Slider_BetTimes")?.GetComponent<Slider>()?.Value = prize.wPro / 10_000f;
    }

    private void Choose(int index, int more)
    {
        // Stops at 0 but has no upper limit here; LTJoin compares the count with the missiles
        // held.
        var count = dicBetCount[index] = Math.Max(0, dicBetCount.GetValueOrDefault(index) + more);
        ShowBet(dicBetItems[index], count);
    }

    private static void ShowBet(SceneObject row, int count)
    {
        Write(row, "Text_BetValue", $"{count}");
        // At 0 there is nothing to take back. Each row must contain this button, unlike the parts
        // that are looked up with a null check.
        row.Find("Button_Bet_Sup")!.GetComponent<Button>()!.Interactable = count > 0;
    }

    /// <summary>
    /// Checks for an empty choice first, since 0 missiles would pass the second check. The prize
    /// number goes to the server as the operation, and one missile is paid per chance.
    /// </summary>
    private void LTJoin(int count, int index)
    {
        if (count == 0)
        {
            GlobalTip.Instance?.ShowErrorTip("请选择参与次数");
            return;
        }
        if (Missiles < count)
        {
            GlobalTip.Instance?.ShowMessageBoxOkCanel("核导弹数量不足!,请先充值", OnClickBuy);
            return;
        }
        Me.m_LuckTreasureCycleInfo = cur_Cycle.szCycleInfo;
        Stake((uint)count, index, PlayResult, (Goods.NuclearTorpedo.ID, count));
    }

    /// <summary>Counts down to the draw, then loads its result and the next cycle. Waits at least a second, because the server may need a moment.</summary>
    private void SetDrawTimeByTime(int seconds)
    {
        seconds = Math.Max(1, seconds);
        // Each load starts a countdown. If the previous one went on, both would write to the same
        // text and both would load at their end.
        Tween.Kill("LuckTreasureTime");
        // Start value and duration are the same number, so with linear easing the value falls by
        // one a second. For example, 3725 is shown as 1时2分5秒.
        Tween.Value(seconds, 0, seconds,
            left => Write("Text_LuckTreasure_DrawTime", $"开奖倒计时:<color=yellow>{left / 3600 % 24}时{left / 60 % 60}分{left % 60}秒</color>"))
            .Ease(Ease.Linear).Id("LuckTreasureTime").Owner(this).OnComplete(() =>
            {
                // The answer runs Init again, which starts the countdown of the next cycle.
                SendLoadActivity();
                ShowRecords(own: false);
            });
    }

    // ---- winners, and the player's own stakes

    private void ShowRecords(bool own)
    {
        GetHolon("Empty_LuckTreasure_AwardRoot")?.Active = !own;
        GetHolon("Empty_LuckTreasure_Record")?.Active = own;
        GetHolon("Tab_New_On")?.Active = !own;
        GetHolon("Tab_Self_On")?.Active = own;
        // User ID 0 asks for the winners, the player's own ID for their stakes. The tabs have
        // already switched, and the list is filled when the answer arrives.
        AskAside<CMD_GP_LuckTreasureRecordResult>(new CMD_GP_LuckTreasureRecord { dwUserID = own ? Me.m_dwUserID : 0 }, ReceiveRecordResult);
    }

    /// <summary>
    /// Goes by the type in the answer, not by the open tab. If the player switches tabs meanwhile,
    /// a late answer still fills the list it belongs to.
    /// </summary>
    private void ReceiveRecordResult(CMD_GP_LuckTreasureRecordResult records)
    {
        if (records.cbRecordType == 1)
        {
            GetHolon("LuckTreasure_NoDraw")?.Active = records.otherRecord.Length == 0;
            FillRows("LuckTreasure_AwardList", "Empty_LuckTreasure_AwardItem", records.otherRecord, (row, record) =>
            {
                ShowGoods(row.Find("Award"), row.Find("Award/Text"), record.GoodsInfo.dwPropertyID, $"x{record.GoodsInfo.lPropertyCount}");
                Write(row, "Cycle", $"{record.szCycleInfo}期");
                Write(row, "Time", record.szTime);
            });
        }
        else if (records.cbRecordType == 2)
        {
            GetHolon("Text_LuckTreasure_Record")?.Active = records.selfRecord.Length == 0;
            FillRows("LuckTreasure_RecordList", "Empty_LuckTreasure_RecordItem", records.selfRecord, (row, record) =>
            {
                Write(row, "CycleInfo", record.szCycleInfo);
                Write(row, "Count", $"{record.wBetTimes}");
                Write(row, "Time", record.szTime);
            });
        }
    }
}
