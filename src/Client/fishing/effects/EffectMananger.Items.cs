/*
 * Shows items on their way to a seat, and awards that cover the screen. AddFlights ties message
 * numbers to handlers, and most items end in Fly, which borrows an object from a pool, runs one
 * sequence and returns it. Red packets and great awards go through Show instead, which loads a
 * template, clones it and destroys the copy when it is done. Those copies are looked up by name,
 * and HasRoomForBoss holds back boss announcements while one exists. Some messages carry a
 * CallFish action, which runs only after their animation.
 */
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Items that fish drop, and awards for the player.
public partial class EffectMananger
{
    /// <summary>
    /// GoodId that FlyItem sends to PlaySummon instead of an ordinary flight.
    /// </summary>
    private const int Summon = 30;
    /// <summary>
    /// Serves both as the file name of the template and as the name by which the copy is found, so
    /// the two must agree.
    /// </summary>
    private const string GreatAward = "Effect_AwardTip";

    private const string OpenedPacket = "EffectFishRedBag_Canvas";

    protected bool ShowsGreatAward => Find(GreatAward) != null;

    /// <summary>
    /// True until the banner is pressed, since only the press or a newer banner removes it.
    /// </summary>
    private bool ShowsPacket => Find(OpenedPacket) != null;

    private void AddFlights()
    {
        AddFlight(RoomMessages.FlyFlower, "Flower_Item", m => RoomSprite($"flower_{m.GoodId}"));
        AddFlight(RoomMessages.FlyBox, "Property_Item", m => RoomSprite($"box_{m.GoodId}"));
        AddFlight(RoomMessages.FlyDice, "Property_Item", HallSprite);
        AddFlight(RoomMessages.FlyNut, "Property_Item", HallSprite);
        AddFlight(RoomMessages.FlyCandyBomb, "Property_Item", HallSprite, pulse: 0.25);
        On(RoomMessages.FlyItem, FlyItem);
        // A gem has its own message type and is named by type and color, so it calls Fly directly
        // instead of going through AddFlight.
        On(RoomMessages.FlyGem, gem =>
        {
            Fly("Property_Item", RoomSprite($"luckston_{gem.stonType}_{gem.stonColor}"), gem.Pos, gem.m_chairId, gem.number);
        });
        On(RoomMessages.FlyTorpedo, PlayPropertyYuLeiEffect);
        On(RoomMessages.ShowTickets, PopAwardTip);
        On(RoomMessages.ShowPopItem, PlayEffectPopItem);
    }

    /// <summary>
    /// The sprite is looked up when the message arrives, not at registration, so it comes from the
    /// managers that exist at that moment.
    /// </summary>
    private void AddFlight(ushort id, string pool, Func<MsgPropertyData, Sprite?> sprite, double pulse = 0.2) =>
        On<MsgPropertyData>(id, item => Fly(pool, sprite(item), item.Pos, item.m_chairId, item.number, pulse));

    /// <summary>Lets an item fly to a seat. The player's own waits until no animation covers the room.</summary>
    private void FlyItem(MsgPropertyData item)
    {
        // Checks again every second by calling itself, until nothing covers the room. Items for
        // other seats fly at once.
        if (CoversRoom && item.m_chairId == GoldManager.OwnSeat) Tween.After(1, () => FlyItem(item), realTime: true, this);
        else if (item.GoodId == Summon) PlaySummon(item);
        else Fly("Property_Item", RoomSprite($"property{item.GoodId}") ?? HallSprite(item), item.Pos, item.m_chairId, item.number);
    }

    private static Sprite? RoomSprite(string name) => ButtonManager.Instance?.GetButtonManagerSprite(name);

    private static Sprite? HallSprite(MsgPropertyData item) => Hall.Hall.Instance?.GetHallAtlas($"property{item.GoodId}");

    /// <summary>Lets an item pulse above the fish and then spin to the seat.</summary>
    private void Fly(string pool, Sprite? sprite, Vector3 from, int seat, int number, double pulse = 0.2)
    {
        // Starts at scale 0, so the item stays invisible during the delay that opens the sequence.
        if (Take(pool, from + new Vector3(0, GoldManager.GoodsRise, 0), 0) is not { } item) return;
        // Without a sprite the image is off, but the number still flies to the seat.
        var image = item.GetComponent<Image>()!;
        (image.Sprite, image.Enabled) = (sprite, sprite != null);
        item.GetBelow<Text>()!.Value = number.ToString();
        var to = Define.PointArray[seat];
        var size = GoldManager.SizeOf(seat);
        // After the delay, the item grows to the seat's size in 0.2 seconds, pulses to 1.5 times
        // that and back twice, and shrinks to half on its way. With a pulse of 0.2 this takes 0.2
        // + 0.8 + 0.5 = 1.5 seconds; a pulse of 0.25 makes it 1.7.
        new Sequence()
            .Interval(GoldManager.GoodsDelay)
            .Append(item.TweenScale(size, 0.2).Ease(Ease.OutBack))
            .Append(item.TweenScale(1.5f * size, pulse).Loops(4, LoopKind.YoYo))
            .Append(item.TweenSpin(360, 0.25).Loops(2, LoopKind.Incremental))
            .Join(item.TweenScale(0.5f * size, 0.5))
            .Join(item.TweenMove(new Vector3(to, 0), 0.5))
            .OnComplete(() => Return(pool, item));
    }

    /// <summary>Lets the horn fly out of the seat to the place where it calls a fish.</summary>
    private void PlaySummon(MsgPropertyData summon)
    {
        if (Take("MagicItem", new Vector3(Define.PointArray[summon.m_chairId], 0)) is not { } magic) return;
        // Two turns of 2 seconds fill the same 4 seconds as the move, which is inserted at the
        // start to run alongside.
        new Sequence()
            .Append(magic.TweenSpin(360, 2).Loops(2, LoopKind.Incremental))
            .Insert(0, magic.TweenMove(summon.Pos, 4))
            .OnComplete(() =>
            {
                // Read before the return, because afterwards the object belongs to the pool and
                // may be moved.
                var at = magic.LocalPosition;
                Return("MagicItem", magic);
                if (Take("Effect_CallFish", at) is not { } call) return;
                call.GetBelow<Skeleton>()!.Play("animation", whenComplete: () =>
                {
                    Return("Effect_CallFish", call);
                    // The fish is called only when the second animation has ended.
                    summon.CallFish?.Invoke();
                });
            });
    }

    /// <summary>Fills the screen with torpedoes, which then fly to the seat.</summary>
    private void PlayPropertyYuLeiEffect(MsgPropertyData msg)
    {
        const string pool = "YuLei_Item";
        // A grid of 77 torpedoes, 120 apart, filled column by column: number 9 is in column 1 and
        // row 2, at (120, 240).
        const int columns = 11, rows = 7, step = 120;
        var root = GetHolon("Effect_YuLeiRoot")!;
        root.Active = true;
        var seat = new Vector3(Define.PointArray[msg.m_chairId], 0);
        for (var i = 0; i < columns * rows; i++)
        {
            // If the pool runs out, the volley goes on with the torpedoes placed so far.
            if (ObjectPool.GetSingleton().GetOut(pool) is not { } item) break;
            var (column, row) = (i / rows, i % rows);
            item.Name = $"{column}-{row}";
            item.SetParent(root, keepWorld: false);
            // The last flight shrank the torpedo to 0, so the scale must be restored.
            item.LocalScale = Vector3.One;
            item.LocalPosition = new Vector3(column * step, row * step, 0);
            item.Find("Image")!.GetComponent<SpriteRenderer>()!.Sprite = RoomSprite($"property{msg.GoodId}");
            var sparks = item.Find("fx_yulei/Particle System")!;
            // Switched on again because each flight switches the sparks off at 3.2 seconds, just
            // before the torpedo arrives at 3.3.
            sparks.Active = true;
            new Sequence()
                .Interval(2.5)
                .Append(item.TweenScale(0, 0.8))
                .Join(item.TweenMove(seat, 0.8))
                .Insert(3.2, () => sparks.Active = false)
                .OnComplete(() => Return(pool, item));
        }
        // A new volley cancels the hiding planned by an earlier one, which would otherwise cut it
        // short. The timer for CallFish doesn't use this id, so the earlier volley still makes its
        // call.
        Tween.Kill(root);
        Tween.After(3.5, () => root.Active = false, realTime: true, this, root);
        Tween.After(3.5, () => msg.CallFish?.Invoke(), realTime: true, this);
    }

    /// <summary>Shows a number that rises from a seat, or a picture instead of 0.</summary>
    private void PlayEffectPopItem(MsgPopItemData msg)
    {
        var seat = Define.PointArray[msg.m_chairId];
        if (Take("Effect_PopItem", new Vector3(seat, 0)) is not { } pop) return;
        // Ends a movement left from an earlier use before the new one starts.
        Tween.KillTarget(pop);
        var (text, picture) = (pop.Find("Effect_PopText")!, pop.Find("Effect_PopImage")!);
        text.Active = msg.number != 0;
        picture.Active = msg.number == 0;
        text.GetComponent<Text>()!.Value = msg.number.ToString();
        picture.GetComponent<SpriteRenderer>()!.Sprite = GetEffectSPrite(msg.spriteName);
        // Seats 0 and 1 move the number down by 100, the others up by 100.
        pop.TweenY(seat.Y + (msg.m_chairId < 2 ? -100 : 100), 1.5).OnComplete(() => Return("Effect_PopItem", pop));
    }

    private void PopAwardTip(int tickets)
    {
        var tip = GetHolon("Empty_JiangJuanTip")!;
        // While a tip is visible, further ones are dropped, and the first number stays for its
        // five seconds.
        if (tip.Active) return;
        tip.Active = true;
        tip.Find("bg/tips")!.GetComponent<Text>()!.Value = $"恭喜您获得{tickets}奖卷";
        Tween.After(5, () => tip.Active = false, realTime: true, tip);
    }

    /// <summary>Shows how much gold the player got from somebody's red packet. The banner stays until it is pressed.</summary>
    private void PlayRedBagEffect(MsgInt64String msg) => Show($"{OpenedPacket}.prefab", banner =>
    {
        // Hides a boss's name and, if it was still on its band, queues it again. It then waits
        // until this banner is gone.
        DelayAnnouncement();
        var coins = SeatItem.InCoins(msg.value);
        banner.GetBelow<Button>()!.Clicked += banner.Destroy;
        // The name stands between color tags, so it is escaped to keep its own characters from
        // being read as markup.
        banner.FindBelow("tip")!.GetComponent<Text>()!.Value = $"恭喜你抢到<color=#F8F801>{TextLayout.Escape(msg.strValue)}</color>发出的红包，获得金币<color=#F8F801>{coins}</color>";
        banner.Find("Canvas/red_num1")!.GetComponent<Text>()!.Value = coins.ToString();
        var figure = banner.GetBelow<Skeleton>()!;
        figure.Play("redbag_banner1", whenComplete: () => figure.Play("redbag_banner2", whenComplete: () => figure.Play("redbag_banner3")));
    });

    /// <summary>Shows a great award, counted up in the middle of the screen.</summary>
    private void ShowAwardTip(long gold) => Show($"{GreatAward}.prefab", tip =>
    {
        DelayAnnouncement();
        var number = SeatItem.InCoins(gold);
        SoundManager.Hush(MedalHush);
        // 99999 still uses the smaller score with the icon; 100000 switches to score2 and hides
        // the icon.
        var isGreat = number > 99999;
        var back = tip.GetBelow<Image>()!.Object;
        back.LocalScale = Vector3.Zero;
        back.Find("icon")!.Active = back.Find("score")!.Active = !isGreat;
        back.Find("score2")!.Active = isGreat;
        var score = back.Find(isGreat ? "score2" : "score")!.GetComponent<Text>()!;
        score.Value = "0";
        // The upper bound is exclusive, so the label ends in 1, 2 or 3.
        var label = $"get_special_fish_lable{Host.Current.Random.Next(1, 4)}";
        ShowPicture(back.Find("Image")!, GetEffectSPrite(label), label);
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[29]}");
        // The count begins at 0.1 seconds, while the sign is still growing. The punch, a pause of
        // one second and the shrinking follow. Destroying the sign at the end also makes
        // ShowsGreatAward false, which lets a waiting boss be announced.
        new Sequence()
            .Append(back.TweenScale(1, 0.3).Ease(Ease.OutBack))
            .Insert(0.1, Tween.Value(0, number, Motion.CountSeconds, value => score.Value = value.ToString()))
            .Append(score.Object.TweenPunchScale(new Vector3(0.25f, 0.25f, 0), 0.3, 10, 0.3f))
            .Interval(1)
            .Callback(() => tip.Find("particle")?.GetComponent<Particles>()?.Stop())
            .Append(back.TweenScale(0, 0.2).Ease(Ease.InBack))
            .Owner(tip)
            .OnComplete(tip.Destroy);
    });

    /// <summary>Shows a template over the whole screen. It replaces an earlier copy of the same template.</summary>
    private void Show(string template, Action<SceneObject> play) => ResourceFactory.LoadRes(true, Effects, template, value =>
    {
        // If nothing was loaded, play isn't called, and an earlier copy stays as it is.
        if (value is not [SceneObject found, ..]) return;
        // Removed at once rather than later, so that a search by name doesn't meet the old copy
        // beside the new one.
        Find(found.Name)?.DestroyNow();
        var copy = found.Clone(Object);
        (copy.AnchorMin, copy.AnchorMax) = (Vector2.Zero, Vector2.One);
        (copy.SizeDelta, copy.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        play(copy);
    });

    /// <summary>Shows a scanner while a torpedo is aimed.</summary>
    private void PlayEffectYuleiSm()
    {
        // Only one scanner may exist, because StopEffectYuleiSm removes a single object by this
        // name.
        if (Find("Effect_Scan") != null)
        {
            Log.Error("已存在Effect_Scan");
            return;
        }
        ResourceFactory.LoadRes(true, Effects, "Effect_Scan.prefab", value =>
        {
            if (value is not [SceneObject template, ..]) return;
            var scan = template.Clone(Object);
            scan.LocalPosition = new Vector3(Define.Screen / 2, 0);
            scan.GetBelow<Skeleton>()!.Play("torpedo_mzsm", loop: true);
        });
    }

    /// <summary>
    /// Does nothing if no scanner is there.
    /// </summary>
    private void StopEffectYuleiSm() => Find("Effect_Scan")?.Destroy();
}
