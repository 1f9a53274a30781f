/*
 * Loads the prizes of a wheel with six slots, charges a draw in gold or red packet money, and runs
 * a light to the slot named in the server's reply. The configuration fills the slots and the
 * prices, and the draw buttons stay disabled until it arrives. A click sends the request, the
 * reply starts the light, and OnFetchPrize then shows the prize. _isDrawing is set for that time,
 * so that a configuration received meanwhile doesn't enable the buttons.
 */
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A wheel of six prizes that costs gold or red packet money. Lamps flash one after the other until the first draw.</summary>
public sealed class LuckyTurningDialog() : ServicePanel("Panel_LuckyTurning")
{
    private const int Slots = 6;
    private const long ManyCoins = 1_000_000;

    private CMD_GP_PrizeConfig? configs;

    /// <summary>Whether a prize is being drawn, from the click until it is shown.</summary>
    private bool _isDrawing;

    /// <param name="type">Payment for the draw: 0 for gold, 1 for red packet money.</param>
    public void OnClickLuckDraw(int type)
    {
        // Prices come from the last configuration received, which is there once the buttons are
        // enabled. A balance equal to the price is enough: at a price of 100, 100 passes and 99
        // gives the tip.
        if (type == 1 && Me.m_RedPackage < configs!.fChargeRedPacket) GlobalTip.Instance?.ShowFlyTips("红包数量不足");
        else if (type == 0 && Me.m_UserScore < configs!.lChargeScore) GlobalTip.Instance?.ShowFlyTips("金币数量不足。");
        else
        {
            SetDrawing(true);
            Ask<CMD_GP_LuckyDrawResult>(new CMD_GP_LuckyDrawStart { dwFeeType = (uint)type }, (result, award) => Spin(result.PrizeItem, award),
                () => SetDrawing(false));
        }
    }

    protected override void OnFirstRun()
    {
        AskForPage<CMD_GP_PrizeConfig>(new CMD_GP_LoadPrizeConfig(), ReceiveTurningConfig);
        SetDrawButtons(false);
        GetHolon("Image_Light_LuckyTurning")!.Active = false;
        var lamps = GetHolon("fx-go")!.Children;
        var idle = new Sequence();
        // Each lamp adds a pause and then its particles to one sequence, so the lamps take turns.
        // The sequence repeats until Spin kills it by the id "Box".
        foreach (var lamp in lamps) idle.Interval(2).Callback(() => lamp.GetComponent<Particles>()?.Play());
        idle.Loops(-1).Id("Box").Owner(this);
    }

    private void SetDrawing(bool on)
    {
        _isDrawing = on;
        SetDrawButtons(!on);
    }

    private void SetDrawButtons(bool on)
    {
        GetUIComponent<Button>("Button_coin")?.Interactable = on;
        GetUIComponent<Button>("Button_rp")?.Interactable = on;
    }

    private void ReceiveTurningConfig(CMD_GP_PrizeConfig config)
    {
        configs = config;
        Write("Text_CoinPrice", CustomNum.StringNumber2(config.lChargeScore));
        Write("Text_RpPrice", $"{config.fChargeRedPacket:0.##}元");
        foreach (var prize in config.PrizeItem)
        {
            // Indexes from 0 to 5 have a slot, and SlotOf would find no object for a higher one.
            if (prize.cbPrizeIndex >= Slots) continue;
            var amount = CustomNum.StringNumber2(prize.lPrizeQuota);
            var (icon, text) = prize.cbPrizeType switch
            {
                Goods.Gold.Received => (prize.lPrizeQuota <= ManyCoins ? "coin" : "coins", $"金币{amount}"),
                Goods.RedPacket.Received => ("redpacket", $"红包券{amount}元"),
                var torpedo when BoomConfig.boomConfigs.TryGetValue(torpedo, out var kind) => ($"hall_image6/itemicon_{torpedo}", kind.name + amount),
                _ => ("", ""),
            };
            if (icon == "") continue;
            var slot = SlotOf(prize.cbPrizeIndex);
            slot.Find("Item_imageInfo")!.GetComponent<Image>()!.Sprite = Bundles.Sprite(icon);
            Write(slot, "Item_TextInfo", text);
        }
        // The page is also loaded after a purchase, which can arrive during a draw.
        SetDrawButtons(!_isDrawing);
    }

    /// <summary>
    /// Prizes count from 0 and the objects from 1, so index 0 is Empty_LuckyTurning_Item_1.
    /// </summary>
    private SceneObject SlotOf(int index) => GetHolon($"Empty_LuckyTurning_Item_{index + 1}")!;

    /// <summary>Moves the light round seven times, and then to the prize.</summary>
    private void Spin(tagPrizeItem prize, Award award)
    {
        SetDrawing(true);
        Tween.Kill("Box");
        var light = GetHolon("Image_Light_LuckyTurning")!;
        light.Active = true;
        // Seven rounds are 42 steps, so prize 3 ends at step 45, and 45 % 6 is slot 3 again. The
        // light rests there for a second before the prize is shown.
        LightRun.Start(light, 0, (prize.cbPrizeIndex % Slots) + (7 * Slots), 4, Ease.InOutCirc, step => SlotOf(step % Slots).LocalPosition)
            .OnComplete(() => Tween.After(1, () => OnFetchPrize(prize, award), realTime: true, this));
    }

    private void OnFetchPrize(tagPrizeItem prize, Award award)
    {
        award.Leave();
        GetHolon("Image_Light_LuckyTurning")!.Active = false;
        // The prize has to be in the list before the dialog opens. The buttons are enabled last,
        // when the light is already hidden.
        ReceiveDialog.items.Add(new(prize.cbPrizeType, prize.lPrizeQuota));
        Dialogs.Open<ReceiveDialog>();
        SetDrawing(false);
    }
}
