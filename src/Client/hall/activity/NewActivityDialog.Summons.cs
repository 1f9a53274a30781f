/*
 * Runs five activities that share one course: an Init method opens the page and asks for the
 * rolling texts about other players' prizes, a button stakes items through StakeItems or Stake,
 * and a result method plays the server's answer and leads to Finish, which ends the draw. Buttons
 * and prize previews are set up when a page is made, not when it is opened again. Capsules and
 * pearls share PlayThenFinish, capsules and blessings share PreviewTwo. Result methods that
 * animate need their page to be shown, and the one for eggs also relies on OPCount from the stake.
 */
using System.Numerics;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Simple draws: eggs that are smashed (3), capsules (17), a light board (15), pearls (18) and the dragon's blessing (20).
public sealed partial class NewActivityDialog
{
    /// <summary>
    /// Must equal the length of LTLightPos, and must not exceed the children of Items or the prizes
    /// sent, because all of them are indexed up to this number.
    /// </summary>
    private const int LTSlots = 14;

    /// <summary>Positions of the slots, clockwise from the upper left corner.</summary>
    private static readonly Vector2[] LTLightPos =
    [
        new(-305, 146.5f), new(-152.5f, 146.5f), new(0.5f, 146.5f), new(153.5f, 146.5f), new(306, 146.5f),
        new(306, 34.5f), new(306, -79), new(306, -191),
        new(153.5f, -191), new(0.5f, -191), new(-152.5f, -191), new(-305, -191),
        new(-305, -79), new(-305, 34.5f),
    ];

    /// <summary>Button and position of the eggs for each number of hammers.</summary>
    private static readonly Dictionary<int, (string Button, float X)> Eggs =
        new() { [10] = ("Button_0", -177), [3] = ("Button_1", 90), [1] = ("Button_2", 353) };

    /// <summary>The slot on which the light has stopped.</summary>
    private int ltLightIdx = 2;
    private SpriteAtlas? LZUI;

    // ---- dragon eggs

    public void InitShenMiLongDan()
    {
        // The callback runs when the page is made, so opening it again neither binds the buttons
        // twice nor restarts the preview.
        OpenPage(Activities.DragonEggs, dsm =>
        {
            foreach (var (count, egg) in Eggs) Bind(dsm.Find(egg.Button), () => SMLGetAward(count));
            SMLForgeLight(dsm);
        });
        GetActivityBroadcast(Activities.DragonEggs, false);
    }

    /// <summary>
    /// Preview runs this callback at once, and then whenever the group has faded out. Row k shows
    /// one of the seven prizes in its own row of the table. The data is read anew each time, so a
    /// reload shows at the next change.
    /// </summary>
    public void SMLForgeLight(SceneObject dsm) => Preview(dsm.Find("Empty_SMLForge"), () =>
    {
        var data = ActivityData.ShenMiLongDan!;
        for (var k = 0; k < 3; k++)
        {
            var (row, i) = (dsm.Find($"Empty_SMLForge/Empty_Forge{k}")!, Pick(7));
            ShowGoods(row.Find("Image"), row.Find("Text"), data.nGoodID[k, i], Util.NumberChageToWan(data.nGoodCount[k, i]));
        }
    });

    /// <summary>
    /// The count is a key of Eggs: 10, 3 or 1. No offers are passed, so a lack of hammers brings a
    /// tip without a way to the shop.
    /// </summary>
    public void SMLGetAward(int count) => StakeItems(Activities.DragonEggs, count, 1, "锤子不足!");

    public void SMLResult(CMD_GP_ActivityResult data)
    {
        var dsm = PageOf(Activities.DragonEggs)!;
        var hoe = dsm.Find("Hoe")!;
        // Stake sets OPCount from the cost before it calls a result method, so it tells which egg
        // was chosen: 3 gives Button_1 at x = 90. A number that is not a key of Eggs would throw.
        var (name, x) = Eggs[OPCount];
        hoe.AnchoredPosition = new(x, 20);
        // One of the possible prizes above a broken egg would look like the one that was won.
        var prizes = dsm.Find("Empty_SMLForge")!;
        prizes.Active = false;
        Strike(hoe, new(0, 180, 16), new(0, 180, -40), () =>
        {
            var egg = dsm.Find(name)!;
            var crack = egg.FindBelow("Crack")!;
            crack.Active = true;
            egg.TweenShakeTurn(new(0, 0, 15), 1).Ease(Ease.InQuart).OnComplete(() =>
            {
                // Only the hammer goes now. The crack stays until the delayed step below, which
                // also brings back the prizes hidden above.
                hoe.Active = false;
                Finish();
                // A new egg lies there when the award has covered the broken one.
                Tween.After(0.4, () => (crack.Active, prizes.Active) = (false, true), realTime: false, dsm);
            });
        });
    }

    public void SMLDRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.DragonEggs, data, GetDSMRecordString);

    // ---- the light board

    public void InitLuckTurnning()
    {
        var data = ActivityData.LuckLotter!;
        var items = OpenPage(Activities.LightBoard, lt =>
        {
            Bind(lt.Find("Button_1"), () => LTGetAward(1));
            Bind(lt.Find("Button_2"), () => LTGetAward(5));
        }).Find("Items")!;
        // The children must be in the order of LTLightPos, because the light finds its place by
        // the same index as the prize. The prizes are written at each opening, as the data may be
        // new.
        for (var k = 0; k < LTSlots; k++)
            ShowGoods(items.Children[k].Find("Image"), items.Children[k].Find("Text"), data.nGoodID[k], $"{data.nGoodCount[k]}");
        GetActivityBroadcast(Activities.LightBoard, false);
    }

    public void LTGetAward(int count)
    {
        // Checked here to show a message box; without offers, StakeItems would show a plain tip.
        if (Held(Goods.WheelTicket.ID) < count) GlobalTip.Instance?.ShowMessageBoxOkCanel("奖券数量不足!,请先充值");
        else Stake(Activities.LightBoard, (uint)count, 0, cost: (Goods.WheelTicket.ID, count));
    }

    /// <summary>Moves the light round the board five times, and then to the winning slot.</summary>
    public void LTResult(CMD_GP_ActivityResult data)
    {
        // An index beyond the board wraps round: 15 becomes slot 1.
        var slot = data.wRecordIndex[0] % LTSlots;
        // Steps count on through the laps, and the remainder turns them back into slots. From slot
        // 2 to slot 9 the run goes from 2 to 9 + 70 = 79, which is 77 steps, and 79 % 14 is 9
        // again.
        LightRun.Start(PageOf(Activities.LightBoard)!.Find("Image_Light")!, ltLightIdx, slot + (5 * LTSlots), 4, Ease.InOutCirc, step => new Vector3(LTLightPos[step % LTSlots], 0)).OnComplete(() =>
        {
            // The next run starts from here. Without this, the light would first jump back to its
            // old slot.
            ltLightIdx = slot;
            Finish();
        });
    }

    public void LTRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.LightBoard, data, GetLTRecordString);

    /// <summary>Text about a prize that names only the first goods.</summary>
    public static string GetLTRecordString(tagActiveRecord data) =>
        $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”{data.szRecordDes},获得<color=yellow>{CountAndName(data.GoodsInfo[0])}</color>";

    // ---- capsules

    public void InitChaoJiNiuDan() => RefreshND(OpenPage(Activities.Capsules, page =>
    {
        Bind(page.Find("ND_One"), () => OnClickAtack(1));
        Bind(page.Find("ND_Five"), () => OnClickAtack(5));
        // Passes a function instead of the arrays, so that each change of the preview reads the
        // current ActivityData.
        PreviewTwo(page, () => (ActivityData.NiuDan!.nGoodID, ActivityData.NiuDan.nGoodCount));
    }), Held(Goods.CapsuleCard.ID));

    public void RefreshND(SceneObject Dragon, long outNum)
    {
        Write(Dragon, "ND_MyProCount", $"{outNum}");
        Dragon.GetBelow<Skeleton>()?.Play("fx_niudan");
        GetActivityBroadcast(Activities.Capsules, false);
    }

    public void OnClickAtack(int count) => StakeItems(Activities.Capsules, count, 0, "扭蛋卡不足!");

    public void NDKillResult(CMD_GP_ActivityResult data) => PlayThenFinish(Activities.Capsules, "fx_niudan");

    public void NDRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.Capsules, data, GetDSMRecordString);

    // ---- pearls

    public void InitZhaoHuanLongZhu()
    {
        LZUI ??= AtlasOf("ui_activity_longzhu");
        var dsm = OpenPage(Activities.Pearls, page =>
        {
            Bind(page.Find("Button_zhaohuan"), LZGetAward);
            BindPart(page.Find("Button_rule"), page.Find("LZPanelRule"), page.Find("LZPanelRule/close_rule"));
        });
        // The hand is hidden by its scale, not by Active, and LZAward later lets it grow from
        // zero.
        dsm.Find("LZAward")!.LocalScale = Vector3.Zero;
        GetActivityBroadcast(Activities.Pearls, false);
    }

    /// <summary>Uses all pearls for one draw.</summary>
    public void LZGetAward()
    {
        // The limit keeps the cast to int from overflowing. With no pearls the count is 0, but
        // StakeItems asks for at least one and shows the tip. The previous hand is hidden only if
        // the stake succeeds.
        if (StakeItems(Activities.Pearls, (int)Math.Min(Held(Goods.Pearl.ID), int.MaxValue), 1, "开启剩余次数为0!")) LZAward(PageOf(Activities.Pearls)!, null);
    }

    public void LZResult(CMD_GP_ActivityResult data)
    {
        var dsm = PageOf(Activities.Pearls)!;
        ReturnCardType(data.wRecordIndex, dsm);
        // The first value is the multiple. The second counts the kinds from 1 but the sprites
        // count from 0, so 1 shows cardtype_0.
        LZAward(dsm, (data.wSecondRecordIndex[0], data.wSecondRecordIndex[1] - 1));
        PlayThenFinish(Activities.Pearls, "LZBDH2");
    }

    /// <summary>Shows the cards. The lower four bits of a card are its stars, the upper ones its colour. Stops at an invalid card.</summary>
    public void ReturnCardType(ushort[] _data, SceneObject dsm)
    {
        for (var i = 0; i < _data.Length; i++)
        {
            // For example, 21 gives 21 & 15 = 5 stars and 21 >> 4 = colour 1.
            var (stars, color) = (_data[i] & 15, _data[i] >> 4);
            // This leaves 1 to 6, 17 to 22 and 33 to 38 as valid cards. At any other value, such
            // as 0, this card and those after it keep their pictures.
            if (stars is 0 or > 6 || color > 2) return;
            var card = dsm.Find($"card_{i}")!;
            card.GetComponent<Image>()?.Sprite = LZUI?.Get($"color_{color}");
            SetObjSprite(card.Find("num"), LZUI?.Get($"star_{stars}"));
        }
    }

    /// <summary>Shows the kind and multiple of a hand of cards, or hides them for null.</summary>
    public void LZAward(SceneObject dsm, (int Multiple, int Kind)? hand)
    {
        var panel = dsm.Find("LZAward")!;
        // Hiding and showing scale the same panel, so a tween that is still running would work
        // against the new one.
        Tween.KillTarget(panel);
        if (hand is not { } shown)
        {
            panel.TweenScale(0, 0.2).Ease(Ease.InBack);
            return;
        }
        // Hiding may have been cut short, so the panel is set to zero to grow from nothing.
        panel.LocalScale = Vector3.Zero;
        panel.TweenScale(1, 0.2).Ease(Ease.OutBack);
        SetObjSprite(panel.Find("Image"), LZUI?.Get($"cardtype_{shown.Kind}"));
        Write(panel, "Text", $"{shown.Multiple}");
    }

    public void LZRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.Pearls, data, GetDSMRecordString);

    // ---- blessings

    public void InitShenLongQiFu()
    {
        OpenPage(Activities.Blessings, page =>
        {
            Bind(page.Find("Button_1"), () => OnClickQiFu(1));
            Bind(page.Find("Button_5"), () => OnClickQiFu(5));
            PreviewTwo(page, () => (ActivityData.ZhaoHuanDragon!.nGoodID, ActivityData.ZhaoHuanDragon.nGoodCount));
        });
        GetActivityBroadcast(Activities.Blessings, false);
    }

    public void OnClickQiFu(int count) => StakeItems(Activities.Blessings, count, 0, "祈福卡不足!");

    /// <summary>
    /// There is no animation to wait for, so the draw ends as soon as the answer arrives.
    /// </summary>
    public void SLQFResult(CMD_GP_ActivityResult data) => Finish();

    public void QFRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.Blessings, data, GetDSMRecordString);

    // ---- shared by several activities

    private static void PreviewTwo(SceneObject page, Func<(ushort[] Goods, int[] Counts)> prizes) => Preview(page.Find("ND_PropertyContent"), () =>
    {
        // Goods and counts are parallel, so one index serves both, and there must be at least one
        // prize. The two slots are drawn independently and can show the same prize.
        var (goods, counts) = prizes();
        for (var k = 1; k <= 2; k++)
        {
            var (slot, j) = (page.Find($"ND_PropertyContent/ND_Property{k}")!, Pick(goods.Length));
            ShowGoods(slot.Find("Image"), slot.Find("Text"), goods[j], Util.NumberChageToWan(counts[j]));
        }
    });

    /// <summary>Plays an animation on all figures of a page, and then ends the draw.</summary>
    private void PlayThenFinish(int activity, string animation)
    {
        var figures = PageOf(activity)!.GetAllBelow<Skeleton>();
        // Counted before the first animation starts, so that one which completes at once can't end
        // the draw while others are still to be started.
        var left = figures.Count;
        // Without figures no callback would come, and the draw would stay open.
        if (left == 0) Finish();
        foreach (var figure in figures)
        {
            figure.Play(animation, whenComplete: () =>
            {
                // The figure that completes last ends the draw, however long the others took: with
                // three figures, left goes to 2, 1 and 0.
                if (--left == 0) Finish();
            });
        }
    }
}
