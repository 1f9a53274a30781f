/*
 * Runs a lottery on a ring of lamps. The server's data arrives in Init, which fills the ring and
 * stores the remaining draws. OnClickTurn stakes one draw, and PlayResult takes it off the count
 * and sends the light to the winning lamp. Refresh derives the state of the buttons from that
 * count and from whether a draw is playing, so it has to run after either changes.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A light that runs round a ring of flags. The tickets are part of a pack, which is offered when the player has none left.</summary>
public sealed class LuckBuningDialog() : FestivalDialog("Empty_LuckBuning_BG", Activities.Bunting)
{
    private tagActivityBunting luckBuning = new();
    private SceneObject[] _lamps = [];

    /// <summary>Index of the lamp on which the light has stopped.</summary>
    private int ltLightIdx;

    protected override string TimeText => "Text_LuckBuning_time";

    public void OnClickTurn()
    {
        if (luckBuning.nMyLottryTimes < 1) GlobalTip.Instance?.ShowErrorTip("幸运彩旗摇奖券数量不足!,请先充值。");
        else Stake(1, 0, PlayResult);
    }

    public void OnClickBuy() => Buy(luckBuning.nPayPrice, luckBuning.nGiftID, Sale.Pack);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        BindPart("Button_LuckBuning_Rule", "Empty_LuckBuning_rule", "Button_LuckBuning_RuleClose");
    }

    protected override void Init(CMD_GP_SendActivityUserInfo data)
    {
        luckBuning = data.LuckBuning!;
        // The clamp keeps a negative count from making Range throw, and limits the search to 100
        // names. The scene needs an unbroken row from LuckBuning1 on, because missing lamps are
        // left out and later ones would move down an index.
        _lamps = [.. Enumerable.Range(1, Math.Clamp(luckBuning.nMaxIndex, 0, 100)).Select(i => GetHolon($"LuckBuning{i}")).OfType<SceneObject>()];
        SetPicture("Image_LuckBuning_Result", Bundles.Get("ui_活动").FindSprite($"LuckBuning{luckBuning.nLuckIndex}"));
        Write("Text_LuckBuningTurnAward_Count", Util.NumberChageToWan(luckBuning.i64AwardGoods));
        Write("Text_LuckBuning_Number",
            $"系统总开奖次数个位数逢<color=red>“{luckBuning.nLuckNumber}”</color>额外获得金币<color=yellow>{Util.NumberChageToWan(luckBuning.i64SmallAwardGoods)}</color>");
        var pack = luckBuning.GoodsInfo;
        ShowGoods(GetHolon("Image_LuckBuningBuyAward"), GetHolon("Text_LuckBuningBuyAward_Count"), pack.dwPropertyID,
            Util.NumberChageToWan(pack.lPropertyCount));
        Write("Text_LuckBuning_BuyPrice", $"{luckBuning.nPayPrice}元礼包 ");
        SendGetActivityRecord();
    }

    /// <summary>Shows the remaining draws. The dialog can't be closed during a draw.</summary>
    protected override void Refresh()
    {
        Write("Text_LuckBuning_Count", $"剩余{luckBuning.nMyLottryTimes}次");
        // During the last draw the count is already 0, but the turn button stays in view,
        // disabled, until the light stops. Only then does the buy button replace it.
        var canDraw = luckBuning.nMyLottryTimes > 0 || ltIsPlaying;
        GetHolon("Button_LuckBuning_Turn")?.Active = canDraw;
        GetHolon("Button_LuckBuning_Buy")?.Active = !canDraw;
        GetUIComponent<Button>("Button_LuckBuning_Turn")?.Interactable = !ltIsPlaying;
        GetUIComponent<Button>("Button_LuckBuning_Close")?.Interactable = !ltIsPlaying;
    }

    private void PlayResult(CMD_GP_ActivityResult result)
    {
        // Stake was given no price, so the used ticket is deducted here, before Refresh shows the
        // count.
        luckBuning.nMyLottryTimes--;
        Refresh();
        // The server counts lamps from 1, so 3 becomes index 2. A 0 becomes -1 and is caught
        // below.
        var lamp = result.wRecordIndex[0] - 1;
        if (lamp < 0 || lamp >= _lamps.Length)
        {
            // Without a run of the light nothing else would end the draw.
            Finish();
            return;
        }
        LightRun.Round(GetHolon("Image_light_buning")!, _lamps, ltLightIdx, lamp, Finish);
        // Can change while the light is still running, because the run has already received its
        // old start. The next run begins here.
        ltLightIdx = lamp;
    }
}
