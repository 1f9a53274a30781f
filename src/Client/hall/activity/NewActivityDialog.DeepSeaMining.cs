/*
 * Lets the player dig for ore with pickaxes, then forge or sell it. The three actions are stakes
 * of the same activity, told apart by Dig, Forge and Sell, and their answers all arrive in
 * DSMResult, which picks the animation by OPSub. Each branch there ends in Settle, which finishes
 * the action and shows the new amounts. The ores are counted with Held, while dsmShopNum holds the
 * amounts chosen in the shop. Kinds of ore are indexed from 0 in the arrays, but the shop's
 * requests number them from 2.
 */
using System.Numerics;
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity 9: pickaxes dig ore, which can be forged into a prize or sold for gold.
public sealed partial class NewActivityDialog
{
    private const int Dig = 1, Forge = 2, Sell = 3;

    /// <summary>Item ID of the first of three kinds of ore.</summary>
    private const int Ore = 120;

    /// <summary>Number of ores of each kind that a prize costs.</summary>
    private static readonly int[] ForgeOre = [5, 3, 1];

    /// <summary>
    /// Gold for one ore of each kind, in the same order as ForgeOre.
    /// </summary>
    private static readonly int[] dsmSellPrice = [100_000, 500_000, 1_000_000];

    /// <summary>Position of the rock for each number of pickaxes.</summary>
    private static readonly Dictionary<int, Vector2> Rocks = new() { [1] = new(-177, 7), [5] = new(90, -24), [10] = new(353, 7) };

    /// <summary>Number of ores of each kind that the player wants to sell.</summary>
    private readonly int[] dsmShopNum = new int[3];

    public void InitDeepSeaMining()
    {
        var data = ActivityData.SeaMining!;
        var mine = OpenPage(Activities.Mining, dsm =>
        {
            DSMForgeLight(dsm.Find("Empty_DSMForge"));
            DSMForgeLight(dsm.Find("Empty_Forge/Image/Holon"));
            // Each pair is the number of a button and the pickaxes it uses. The counts are also
            // the keys of Rocks, so a new count needs a position there.
            foreach (var (button, count) in new[] { (1, 1), (2, 5), (3, 10) }) Bind(dsm.Find($"Button_{button}"), () => DSMGetAward(count));
            Bind(dsm.Find("Button_BuyHoe"), () => GetActivityProperty(Activities.Mining, ActivityData.SeaMining!.PropertyGift));
            Bind(dsm.Find("Empty_Forge/Button"), DSMForge);
            BindPart(dsm.Find("Button_OpenForge"), dsm.Find("Empty_Forge"), dsm.Find("Empty_Forge/Button_Close"));
            BindPart(dsm.Find("Button_OpenShop"), dsm.Find("Empty_Shop"), dsm.Find("Empty_Shop/Button_Close"));
            for (var kind = 0; kind < 3; kind++)
            {
                // The copy is needed because the handlers run after the loop, and all of them
                // would see kind as 3.
                var (index, row) = (kind, dsm.Find($"Empty_Shop/Holon_{kind + 1}")!);
                Bind(row.Find("Holon/Button_Add"), () => Choose(1));
                Bind(row.Find("Holon/Button_Sub"), () => Choose(-1));
                Bind(row.Find("Button"), () => DSMSell(index + 2));

                void Choose(int value) => DSMShopAddSub(index, value, dsm);
            }
        });
        // The pool and the amounts are written at each opening, as they may have changed since the
        // page was made.
        DSMJiangchi(mine, data.i64Storage, data.szLastUpdateTime);
        UpdateDSMNum(mine);
        GetActivityBroadcast(Activities.Mining, false);
    }

    public void DSMGetAward(int count) => StakeItems(Activities.Mining, count, 1, "矿镐数量不足!,是否购买", ActivityData.SeaMining!.PropertyGift, sub: Dig);

    public void DSMForge()
    {
        // Yields 5 of item 120, 3 of item 121 and 1 of item 122. The same list serves for the
        // check and as the cost of the stake.
        var cost = ForgeOre.Select((count, kind) => (Ore + kind, Count: (long)count)).ToArray();
        if (Array.TrueForAll(cost, ore => Held(ore.Item1) >= ore.Count)) Stake(9, 0, 5, Forge, cost: cost);
        else Ui.GlobalTip.Instance?.ShowMessageBoxOkCanel("矿石数量不足,请先挖矿");
    }

    /// <summary>Changes how many ores are to be sold, between 0 and those in the bag.</summary>
    public void DSMShopAddSub(int index, int value, SceneObject dsm)
    {
        // A value of 0 changes nothing by itself but applies the limit again: with 4 chosen and
        // only 2 left in the bag, 2 remain. UpdateDSMNum relies on this.
        var held = Held(Ore + index);
        var count = dsmShopNum[index] = (int)Math.Clamp(dsmShopNum[index] + value, 0, held);
        dsm.Find($"Empty_Shop/Holon_{index + 1}/Holon/Button_Add")!.GetComponent<Button>()!.Interactable = count < held;
        dsm.Find($"Empty_Shop/Holon_{index + 1}/Holon/Button_Sub")!.GetComponent<Button>()!.Interactable = count > 0;
        Write(dsm, $"Empty_Shop/Holon_{index + 1}/Holon/Text", $"{count}");
        // Shown in units of 10,000: three ores of the second kind give 3 * 500,000 / 10,000 =
        // 150万. Without the cast to long, 2,148 ores of the third kind would already overflow an
        // int.
        Write(dsm, $"Empty_Shop/Holon_{index + 1}/Text_Get", $"可获得金币：{(long)count * dsmSellPrice[index] / 10_000}万");
    }

    /// <param name="op">Number of the kind of ore in the protocol, from 2 to 4.</param>
    public void DSMSell(int op)
    {
        // Turns the protocol's number back into an index and an item: 3 becomes index 1 and item
        // 121.
        var (count, item) = (dsmShopNum[op - 2], Ore + op - 2);
        // The bag is checked again, because its content can have changed since the amount was
        // chosen.
        if (count == 0) Ui.GlobalTip.Instance?.ShowFlyTips("不能出售0个矿石哦~");
        else if (Held(item) < count) Ui.GlobalTip.Instance?.ShowFlyTips("您的矿石不足哦~");
        else Stake(Activities.Mining, (uint)count, op, Sell, cost: (item, count));
    }

    public void DSMResult(CMD_GP_ActivityResult data)
    {
        var dsm = PageOf(Activities.Mining)!;
        switch (OPSub)
        {
            case Sell:
                // Must precede Settle, which writes the chosen amounts to the shop and would
                // otherwise show those just sold.
                Array.Clear(dsmShopNum);
                Settle();
                break;
            case Forge:
                var light = dsm.Find("Empty_Forge/Image/Image_Light")!.GetComponent<Image>()!;
                // One of the possible prizes at the end of the light would look like the one that was won.
                var prizes = dsm.Find("Empty_Forge/Image/Holon")!;
                prizes.Active = false;
                light.SetActive(true);
                light.FillAmount = 0;
                // The light fills once from empty. Only then do the previewed prizes return and
                // the draw end.
                light.TweenFill(1, 1).OnComplete(() =>
                {
                    light.SetActive(false);
                    prizes.Active = true;
                    Settle();
                });
                break;
            default:
                var hoe = dsm.Find("Hoe")!;
                // For a count without an entry, the pickaxe stays where it was last.
                if (Rocks.TryGetValue(OPCount, out var rock)) hoe.AnchoredPosition = rock;
                // The pickaxe stays visible for another 0.5 after the hit, so that the sparks can
                // be seen before the new pool is shown.
                Strike(hoe, Vector3.Zero, new(0, 0, 64), () => Tween.After(0.5, () =>
                {
                    hoe.Active = false;
                    // The pool comes from this result, but the time of the last draw is the one
                    // loaded with the page.
                    DSMJiangchi(dsm, data.i64Storage, ActivityData.SeaMining!.szLastUpdateTime);
                    Settle();
                }, realTime: true, dsm));
                break;
        }

        void Settle()
        {
            Finish();
            UpdateDSMNum(dsm);
        }
    }

    public void DSMRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.Mining, data, GetDSMRecordString);

    public static void DSMJiangchi(SceneObject dsm, long i64score, string szLastUpdateTime)
    {
        Write(dsm, "Text_jiangchi", $"{i64score}");
        Write(dsm, "Text_time", $"上次开奖时间:{szLastUpdateTime}");
    }

    /// <summary>Shows the possible prizes one after another.</summary>
    public void DSMForgeLight(SceneObject? holon) => Preview(holon, () =>
    {
        var (data, i) = (ActivityData.SeaMining!, Pick(12));
        ShowGoods(holon!.Find("Image"), holon.Find("Text"), data.nGoodID[i], $"{NameOf(data.nGoodID[i])}{data.nGoodCount[i]}");
    });

    public void UpdateDSMNum(SceneObject dsm)
    {
        // Refreshes the page, the forge and the shop together, since all three show the same ores.
        for (var kind = 0; kind < 3; kind++)
        {
            var held = Held(Ore + kind);
            Write(dsm, $"Text_Mineral{kind + 1}", $"{held}");
            Write(dsm, $"Empty_Forge/Image/Text_{kind + 1}", $"{held}/{ForgeOre[kind]}");
            Write(dsm, $"Empty_Shop/Holon_{kind + 1}/Text_Num", $"您拥有{held}个");
            DSMShopAddSub(kind, 0, dsm);
        }
    }

    /// <summary>Swings a tool, and shows sparks when it hits.</summary>
    private void Strike(SceneObject tool, Vector3 from, Vector3 to, Action whenHit)
    {
        var (image, sparks) = (tool.Find("Image")!, tool.Find("Fx")!);
        tool.Active = true;
        sparks.Active = false;
        // The previous swing left the picture turned, so it has to go back to the start.
        image.LocalAngles = from;
        image.TweenTurn(to, 0.5).Ease(Ease.InQuart).OnComplete(() =>
        {
            sparks.Active = true;
            SoundManager.Play("hall_sound1/blow");
            whenHit();
        });
    }
}
