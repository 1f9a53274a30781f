using System.Runtime.CompilerServices;
using System.Numerics;
using Client.Framework;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A light that runs round fourteen prizes, for players with a high enough noble level. A ranking shows who has drawn most.</summary>
public sealed class LuckyTorDialog() : FestivalDialog("Empty_LuckyTor_BG", Activities.LuckyWheel)
{
    /// <summary>Number of draws after which the tasks start again.</summary>
    private const int TaskRound = 180;

    /// <summary>Space that the reward of a task takes below the bar.</summary>
    private const float TaskWidth = 100;

    /// <summary>Positions of the slots, clockwise from the upper left corner.</summary>
    private static readonly Vector2[] LTLightPos =
    [
        new(-189, 147), new(-96, 147), new(-3, 147), new(90, 147), new(183, 147), new(183, 49), new(183, -49),
        new(183, -147), new(90, -147), new(-3, -147), new(-96, -147), new(-189, -147), new(-189, -49), new(-189, 49),
    ];

    private int MyLuckTorCout;
    private long beiLv = 10_000_000;
    private int useProperty = Goods.Gold.ID;

    /// <summary>The slot on which the light has stopped, counted from 1.</summary>
    private int ltLightIdx = 2;

    protected override string TimeText => "Text_LuckyTor_Time";

    protected override string Wait => "请等待转盘结束";

    private string CostName => Define.GoodsName(useProperty);

    private long MyPropertyCount => useProperty == Goods.Gold.ID ? Me.m_UserScore : Held(useProperty);

    /// <summary>Keeps the dialog invisible until its data shows that the player may enter. Without data, it closes.</summary>
    public override void Show()
    {
        base.Show();
        Panel!.Active = false;
    }

    public void OnClickTor(int count)
    {
        if (Me.m_MemberOrder < curActivityInfo.wMemberOrder)
            NobleLevels.Refuse($"贵族{curActivityInfo.wMemberOrder}及贵族{curActivityInfo.wMemberOrder}以上开放此功能");
        else if (MyPropertyCount < count * beiLv)
            GlobalTip.Instance?.ShowMessageBoxOkCanel($"{CostName}数量不足!,请先充值");
        else Stake((uint)count, 0, result => PlayResult(result, count), (useProperty, count * beiLv));
    }

    public void OnClickMyRecord() => Ask<CMD_GP_ActiveRecordResult>(Records, ShowMyRecords);

    /// <summary>Hook for scripts: the price of a draw is known, and will be shown next.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void RefreshBeiLv()
    {
    }

    protected override void OnFirstRun()
    {
        KeepPage(Load);
        Ask(List, (answer, _) =>
        {
            ReceiveActivityList(answer);
            Ask<CMD_GP_SendActivityUserInfo>(CMD_Send.Activity(Activities.LuckyWheel), Open, GiveUp);
        }, GiveUp);
        BindPart("Button_TorRule", "Empty_LuckyTor_Rule", "Button_LuckyTor_Rule_Close");
        Bind("Button_LuckyTor_Record_Close", () => OpenPart("Empty_LuckyTor_Record", false));
    }

    private void GiveUp() => Close();

    protected override void Init(CMD_GP_SendActivityUserInfo data)
    {
        var least = curActivityInfo.wMemberOrder;
        if (Me.m_MemberOrder < least)
        {
            NobleLevels.Refuse($"您还未达到贵族{least},暂无法进入！");
            OnClickExit();
            return;
        }
        var info = data.LuckTorInfo!;
        (beiLv, useProperty) = (info.dwPropNum, (int)info.dwPropID);
        Panel!.Active = true;
        RefreshBeiLv();

        var (once, ten) = (Util.NumberChageToWan(beiLv), Util.NumberChageToWan(10 * beiLv));
        Write("Text_LuckTor_Rule", $"1、在活动期间内，贵族{least}及贵族{least}以上等级的玩家可以通过消耗{CostName}抽取丰厚奖励;\n" +
            $"2、转盘单抽一次需要消耗{once}{CostName}，每次十连抽消耗{ten}{CostName};\n" +
            "3、当玩家抽奖次数累计到指定次数可在排行榜下方领取对应累计次数的额外奖励，每领完一轮可再次领取;");
        Write("Text_TorOnce", once);
        Write("Text_TorTen", ten);
        foreach (var name in new[] { "Image_LuckyTorUse_One", "Image_LuckyTorUse_Ten" })
            SetPicture(name, Hall.Instance?.GetHallAtlas($"property{useProperty}"));

        var slots = GetHolon("LuckTorItems")!.Children;
        for (var k = 0; k < LTLightPos.Length; k++)
            ShowGoods(slots[k].Find("Image"), slots[k].Find("Text"), info.GoodsInfo[k].dwPropertyID, Amount(info.GoodsInfo[k].lPropertyCount));
        var (bar, free) = (GetHolon("Slider_Task")!, 0f);
        var goals = info.LuckTorTask.wTaskPro;
        for (var i = 0; i < goals.Length; i++)
        {
            Write($"Text_Tor_SliderNumber{i + 1}", $"{goals[i]}");
            var (task, reward) = (GetHolon($"Task{i + 1}")!, info.LuckTorTask.GoodsInfo[i]);
            ShowGoods(task.Find("Image"), task.Find("Number"), reward.dwPropertyID, Util.NumberChageToWan(reward.lPropertyCount));
            // Each reward stands where the bar reaches it, if that leaves room for the others.
            var reached = Math.Clamp(bar.Size.X * goals[i] / TaskRound, free, bar.Size.X - ((goals.Length - 1 - i) * TaskWidth));
            task.AnchoredPosition = task.AnchoredPosition with { X = bar.AnchoredPosition.X - (bar.Size.X / 2) + reached };
            free = reached + TaskWidth;
        }
        MyLuckTorCout = info.LuckTorMyRecord.nMyLuckTorCout;
        RefreshRank(info.TopLuckTorInfo, info.LuckTorMyRecord);
    }

    protected override void Refresh()
    {
        GetUIComponent<Slider>("Slider_Task")?.Value = MyLuckTorCout % TaskRound;
        Write("Count_Task", $"{MyLuckTorCout}");
        // The records already contain what the light is going to show.
        GetUIComponent<Button>("Button_TorMyRecord")?.Interactable = !ltIsPlaying;
    }

    /// <summary>Moves the light to the winning slot, which the server counts from 1. Then loads the ranking again.</summary>
    private void PlayResult(CMD_GP_ActivityResult result, int draws)
    {
        MyLuckTorCout += draws;
        Refresh();
        var light = GetHolon("Image_TorLight")!;
        light.Active = true;
        var slots = LTLightPos.Length;
        LightRun.Start(light, ltLightIdx, result.wRecordIndex[0] + (7 * slots) - 1, 4, Ease.InOutCirc, step => new Vector3(LTLightPos[step % slots], 0)).OnComplete(() =>
        {
            ltLightIdx = result.wRecordIndex[0];
            // If a new day has begun meanwhile, the end of the draw loads more than the ranking, and mustn't be overtaken.
            SendLoadActivity();
            Finish();
        });
    }

    private void ShowMyRecords(CMD_GP_ActiveRecordResult records)
    {
        ShowPart("Empty_LuckyTor_Record", true);
        GetHolon("Text_TorNoRecord")?.Active = records.RecordList.Length == 0;
        FillRows("TorRecordContent", "Empty_LuckyTorRecordItem", records.RecordList, (row, record) =>
        {
            var goods = record.GoodsInfo[0];
            ShowGoods(row.Find("AwardObj/Image"), row.Find("AwardObj/Number"), goods.dwPropertyID, Amount(goods.lPropertyCount));
            Write(row, "Text_RecordTime", record.szInsertDate);
        });
    }

    private void RefreshRank(tagTopLuckTorInfo top, tagLuckTorMyRecord mine)
    {
        Write("Text_TorSelfRank", $"您当前的排名是：{(mine.nMyLuckTorCout < 1 ? "未上榜" : $"{mine.wMyTopNum}名")}");
        FillRows("TorRankContent", "Empty_LuckyTorRankItem", Enumerable.Range(0, Math.Min(top.wTopCount, top.szNickName.Length)), (row, i) =>
        {
            var cup = row.Find("Image_Cup")!;
            cup.Active = i < 3;
            if (i < 3) cup.GetComponent<Image>()!.Sprite = Bundles.Sprite($"ui_捕鱼大赛/level{i + 1}");
            Write(row, "Text_Rank", i < 3 ? "" : $"{i + 1}");
            Write(row, "Text_NickName", TextLayout.Escape(top.szNickName[i]));
            Write(row, "Text_Count", $"{top.nLuckTorCount[i]}次");
        });
    }
}
