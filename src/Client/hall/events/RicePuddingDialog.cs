/*
 * Makes dumplings from three materials and plays one animation for each of them. OnClickRice
 * checks the materials and sends the request through Stake, and PlayResult turns the kinds in the
 * reply into a queue. DoAnimRice takes one kind, fills the arrows, shows the dumpling and calls
 * itself until the queue is empty, and then Finish ends the play. Init supplies the names and
 * multiples of the kinds.
 */
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Leaves, rice and straw are made into dumplings. Each is worth gold depending on its kind, which is shown afterwards.</summary>
public sealed class RicePuddingDialog() : FestivalDialog("Empty_RicePudding_BG", Activities.Dumplings)
{
    private const string rule0 = "活动期间 每充值满20元 可随机获得一个活动道具（粽叶，糯米，草绳）集齐三种道具可进行“包粽子”\n";
    private const string rule2 = "奖励=粽子倍数x100000金币";
    private const int Arrows = 3;

    /// <summary>Materials for a dumpling, and the text that shows the count of each.</summary>
    private static readonly (int Goods, string Text)[] Materials = [(Goods.Leaf.ID, "Text_ZY"), (Goods.Rice.ID, "Text_MI"), (Goods.Straw.ID, "Text_CS")];

    /// <summary>
    /// Starts as an empty object instead of null, so it can be read before the data arrives.
    /// </summary>
    private tagActivityRicePudding _kinds = new();

    protected override string TimeText => "Text_Rice_Time";

    protected override string TimeLabel => "";

    public void OnClickRice(int count)
    {
        // A dumpling takes one of each material. With 3 leaves, 3 rice and 2 straw, a count of 3
        // is refused and 2 is accepted.
        if (Materials.Any(material => Held(material.Goods) < count)) GlobalTip.Instance?.ShowMessageBoxOkCanel("材料不足!,请先充值");
        else Stake((uint)count, 0, PlayResult, [.. Materials.Select(material => (material.Goods, (long)count))]);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        GetHolon("Image_RiceResult")?.Active = false;
        // Shows the counts of materials without waiting for the event's data.
        Refresh();
    }

    protected override void Init(CMD_GP_SendActivityUserInfo data)
    {
        _kinds = data.RicePudding!;
        Write("Text_Rice_Rule", rule0 + string.Concat(_kinds.szRicePudding.Zip(_kinds.wMul, (name, multiple) => $"{name} {multiple}倍\n")) + rule2);
        SendGetActivityRecord();
    }

    protected override void Refresh()
    {
        foreach (var (goods, text) in Materials)
        {
            Write(text, $"{Held(goods)}/1");
            GetUIComponent<Text>(text)?.Color = Held(goods) > 0 ? Ready : Lacking;
        }
    }

    private void PlayResult(CMD_GP_ActivityResult result)
    {
        Refresh();
        // The list ends at the first 0: 2, 5, 0, 0 gives two dumplings, of kinds 2 and 5.
        DoAnimRice(new Queue<int>(result.wSecondRecordIndex.TakeWhile(kind => kind > 0).Select(kind => (int)kind)));
    }

    protected override string GetRecordString(tagActiveRecord data) => NewActivityDialog.GetDSMRecordString(data);

    /// <summary>Fills the arrows from the materials to the dumpling, once for each dumpling.</summary>
    private void DoAnimRice(Queue<int> kinds)
    {
        if (!kinds.TryDequeue(out var kind))
        {
            // The award would cover the last dumpling.
            Tween.After(1, Finish, realTime: false, this);
            return;
        }
        var arrows = new Sequence();
        for (var i = 0; i < Arrows; i++)
        {
            var arrow = GetUIComponent<Image>($"Arrow{i}")!;
            arrow.FillAmount = 0;
            // Inserted at time 0, so the arrows fill together and not one after the other.
            arrows.Insert(0, arrow.TweenFill(1, 1).Ease(Ease.InOutCirc));
        }
        arrows.Owner(this).OnComplete(() =>
        {
            RefreshResult(kind);
            DoAnimRice(kinds);
        });
    }

    private void RefreshResult(int resultId)
    {
        var result = GetHolon("Image_RiceResult")!;
        result.Active = true;
        result.GetComponent<Image>()!.Sprite = Bundles.Get("ui_活动").FindSprite($"ricepudding_{resultId}");
        // Stops the growth of the previous dumpling before the scale is set back.
        Tween.KillTarget(result);
        result.LocalScale = new(0.4f, 0.4f, 1);
        result.TweenScale(1, 0.3).Ease(Ease.OutBack);
        // Kinds count from 1 and names from 0, so kind 2 has the name at index 1. A kind without a
        // name gives empty text.
        Write("Text_RiceResult", _kinds.szRicePudding.ElementAtOrDefault(resultId - 1) ?? "");
    }
}
