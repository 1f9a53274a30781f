/*
 * Sends requests to open one kind of box or all of them, and plays the animations before it shows
 * the award. Ask and Open work around _isOpening: from the request until the animation is over,
 * the buttons are off and new counts are not drawn, and SetOpening(false) then draws whatever has
 * come in. Box kinds count from 1, with 4 for the keys, while the config arrays start at 0.
 * RankedDialog supplies the tabs, the ranking and the rules.
 */
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Opens boxes of three kinds with keys; fish drop both.</summary>
public sealed class ChangeBoxDialog() : RankedDialog("Empty_ChangeBox_Bg", Parts)
{
    private const int Boxes = 3;
    private const int Keys = 4;

    private static readonly RankedParts Parts =
        new("Empty_Bxxs_Type{0}", "Button_BxxsC_Type_{0}", "Empty_BxxsC_Image_Mask", "Text_BxxsCType_Mask", "Empty_CBox_Rule",
        "Empty_Bxxs_MyScore", "Empty_BxxsType1_Content", "Empty_ChangeBoxType0_Item", 2, "我的宝箱", "积分排行");

    /// <summary>Whether a box is being opened. The numbers then change when it is open.</summary>
    private bool _isOpening;

    /// <summary>
    /// Kinds run from 1 to 3, so kind 1 reads BoxInfos[0]. The keys are checked first, so a player
    /// who lacks both is told only about the keys.
    /// </summary>
    public void OnClickChangeOne(int kind)
    {
        if (Config is not { } config) return;
        var keys = config.BoxInfos[kind - 1].wKeyCount;
        if (Held(Keys) < keys) GlobalTip.Instance?.ShowErrorTip($"宝箱钥匙不足{keys}个，无法打开");
        else if (Held(kind) < 1) GlobalTip.Instance?.ShowErrorTip($"未拥有{ButtonManager.boxsTag[kind - 1]}，无法打开");
        else Ask(0, (byte)kind);
    }

    public void OnClickChangeAll() => Ask(1, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        On(RoomMessages.BoxesChanged, (_, _, _) =>
        {
            if (!_isOpening) RefreshPanelData();
        });
    }

    protected override void OnFirstRun()
    {
        if (Config is { } config)
        {
            var most = config.BoxInfos.Select(box => box.nMaxCount).ToArray();
            Write("Text_Bxxs_Rule", string.Join("\n",
                $"1、渔场打中鱼有几率爆出宝箱或宝箱钥匙。宝箱钥匙最多携带{most[3]}个，青铜宝箱最多携带{most[0]}个，白银宝箱最多携带{most[1]}个，黄金宝箱最多携带{most[2]}个。",
                "2、10倍以下的鱼掉落青铜宝箱,10-50倍的鱼掉落白银宝箱,黄金鱼掉落黄金宝箱,所有鱼都有可能掉落宝箱钥匙。",
                "3、宝箱等级越高消耗的宝箱钥匙越多，奖励越丰富。",
                "4、购买宝箱福袋后打开宝箱可获得宝箱积分加成。",
                "5、宝箱积分越高奖励越丰富。",
                "6、每周结算一次宝箱积分，每周比赛的奖励会在第二周周一00: 05点发放。"));
            // The fourth entry of BoxInfos belongs to the keys, whose maximum is most[3] above.
            // Take leaves it out, as this loop writes only the values of boxes.
            foreach (var (i, box) in config.BoxInfos.Take(Boxes).Index())
            {
                Write($"Text_BxxsType0_KeyConsume_{i + 1}", $"{box.wKeyCount}");
                Write($"Text_BxxsType0_BoxScore_{i + 1}", Range(box.nMinBoxScore, box.nMaxBoxScore));
                Write($"Text_BxxsType0_BoxCoin_{i + 1}", Range(box.nMinGold, box.nMaxGold));
            }
        }
        base.OnFirstRun();
    }

    protected override void RefreshPanelData()
    {
        for (var kind = 1; kind <= Keys; kind++) Write($"Text_BxxsType0_NowBoxCount_{kind}", $"{Held(kind)}/{Config?.BoxInfos[kind - 1].nMaxCount}");
        for (var kind = 1; kind <= Boxes; kind++)
        {
            // Without a config the price counts as 0 keys, and the colour then depends on the
            // boxes alone.
            var opens = Held(kind) > 0 && Held(Keys) >= (Config?.BoxInfos[kind - 1].wKeyCount ?? 0);
            GetUIComponent<Text>($"Text_BxxsType0_NowBoxCount_{kind}")?.Color = opens ? Ready : Lacking;
        }
        GetUIComponent<Button>("Button_CBox_ChangeAll")?.Interactable = Held(Keys) > 0 && Enumerable.Range(1, Boxes).Any(kind => Held(kind) > 0);
    }

    private static int Held(int kind) => Sea?.MyBox.GetValueOrDefault(kind) ?? 0;

    private void Ask(byte all, byte kind)
    {
        SetOpening(true);
        DataManager.Instance?.Ask<CMD_S_OpenBox>(this, TableRequests.OpenBoxes.Of(all, kind), Open, () => SetOpening(false));
    }

    /// <summary>Disables the buttons while a box is being opened.</summary>
    private void SetOpening(bool on)
    {
        _isOpening = on;
        foreach (var name in new[] { "Button_Bxxs_Close", "Button_BoxOpen_1", "Button_BoxOpen_2", "Button_BoxOpen_3", "Button_BxxsC_Type_1",
            "Button_CBox_ChangeAll" })
            GetUIComponent<Button>(name)?.Interactable = !on;
        // The loop has switched on the button for opening all as well. The refresh must follow it,
        // to switch that button off again when keys or boxes are lacking.
        if (!on) RefreshPanelData();
    }

    private void Open(CMD_S_OpenBox opened, Award award)
    {
        var seconds = 0.0;
        for (var kind = 1; kind <= Boxes; kind++)
        {
            // Kinds that were not opened or have no skeleton are passed over. If none is left,
            // seconds stays 0 and the award does not wait.
            if (opened.wBoxUse[kind - 1] == 0 || GetHolon($"Skelda_Box_{kind}")?.GetBelow<Skeleton>() is not { } box) continue;
            seconds = 0.9;
            // The last animation loops and so has no end to wait for. The award follows the fixed
            // 0.9 seconds instead.
            box.Play("animation", whenComplete: () => box.Play("animation2", whenComplete: () => box.Play("animation3", loop: true)));
            PlayBoxSound();
        }
        Tween.After(seconds, () =>
        {
            SetOpening(false);
            award.Show();
        }, realTime: false, this);
    }

    private void PlayBoxSound() => SoundManager.Play("fish_sound1/14");
}
