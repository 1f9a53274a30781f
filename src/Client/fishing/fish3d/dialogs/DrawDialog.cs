using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.Fish3D;

/// <summary>The draw for players with full stars. It shows the possible prizes, lets the player pick a red packet, and reveals the others.</summary>
public sealed class DrawDialog() : RoomDialog("Panel_Draw")
{
    private const int Tiers = 3;
    private const int MostPrizes = 8;
    private const int ShellRoom = 1;

    /// <summary>Seconds until all packets have been dealt and one can be picked.</summary>
    private const double DealSeconds = 2;

    private int index = -1;

    /// <summary>Number of the player's full stars - 1; negative without any.</summary>
    private int level;
    private int drawCount = MostPrizes;

    public void OnClickDraw()
    {
        Show("Panel_BonusDraw", false);
        Show("Panel_DrawDraw", true);
        for (var i = 0; i < drawCount; i++)
        {
            var packet = GetHolon($"DrawItem{i + 1}")!;
            packet.LocalScale = default;
            packet.TweenScale(1, 0.3).Ease(Ease.OutBack).Delay(i * DealSeconds / (drawCount + 1));
        }

        // The second press of a double click must not pick the packet that appears below the pointer.
        var packets = GetHolon("Panel_DrawDraw")!.GetOrAddComponent<CanvasGroup>();
        packets.TakesTouches = false;
        After(DealSeconds, () => packets.TakesTouches = true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Show("Panel_DrawDraw", false);
        drawCount = CountOf(0);
        if (drawCount < MostPrizes)
        {
            LayInThrees("BonusItem");
            LayInThrees("DrawItem");
        }
        for (var i = 1; i <= MostPrizes; i++)
        {
            var at = i - 1;
            Show($"DrawItem{i}", at < drawCount);
            Open(at, false);
            AddButtonListenser($"DrawItem{i}", () => Select(at));
        }
        for (var tier = 0; tier < Tiers; tier++)
        {
            var chosen = tier;
            AddButtonListenser($"BonusDrawStartIcon{tier + 1}", () => click(chosen));
            Show($"BonusDrawStartIcon{tier + 1}", tier == 0 || !SeatManager.HasOneStar);
        }
        if (SeatManager.HasOneStar) GetHolon("BonusDrawStartIcon1")?.LocalPosition = GetHolon("BonusDrawStartIcon2")!.LocalPosition;
        Follow(() => GetUIComponent<Image>("Image_progressPercent_Draw")?.FillAmount = SeatManager.Own?.EnergyPart ?? 0);
        Follow(static () => SeatManager.Own?.m_nRedpacketLevel, ShowStars);
    }

    /// <summary>Shows what can be drawn for the player's stars. Automatic fire can light more of them until a packet is picked.</summary>
    private void ShowStars()
    {
        if (index >= 0) return;
        level = (SeatManager.Own?.m_nRedpacketLevel ?? 0) - 1;
        Show("Button_Draw", level >= 0);
        Write("Text_DrawTip", level >= 0 ? $"您已点亮{level + 1}颗星，从{level + 1}星奖池中抽取" : "继续捕鱼，点亮星星即可抽奖");
        click(Math.Max(level, 0));
    }

    /// <summary>Arranges six items in two rows of three, in the middle of the space for eight.</summary>
    private void LayInThrees(string name)
    {
        SceneObject At(int i) => GetHolon($"{name}{i + 1}")!;
        var first = At(0).LocalPosition;
        var (across, down) = (At(1).LocalPosition - first, At(4).LocalPosition - first);
        for (var i = 0; i < 6; i++) At(i).LocalPosition = first + (across * ((i % 3) + 0.5f)) + (down * (i / 3));
    }

    private static RedPackConfig PrizeOf(int tier, int i) => Config?.redPackConfig[tier, i] ?? default;

    /// <summary>Number of prizes: six if the seventh is empty, otherwise eight.</summary>
    private static int CountOf(int tier) => PrizeOf(tier, 6).money == 0 ? 6 : MostPrizes;

    private static Sprite? IconOf(byte type) => Hall.Hall.Instance?.GetHallAtlas($"property{type}");

    /// <summary>Shows the prizes for a number of stars.</summary>
    private void click(int tier)
    {
        if (GetHolon("fx-xx") is { } mark && GetHolon($"BonusDrawStartIcon{tier + 1}") is { } icon) mark.LocalPosition = icon.LocalPosition;
        var count = CountOf(tier);
        for (var i = 0; i < MostPrizes; i++)
        {
            var row = GetHolon($"BonusItem{i + 1}")!;
            row.Active = i < count;
            Fill(row, PrizeOf(tier, i));
            var chance = row.Find("probability")!;
            chance.Active = AppConst.EnableDrawProbability;
            chance.GetComponent<Text>()!.Value = $"概率：{100f / count:0.00}%";
        }
    }

    private static void Fill(SceneObject place, RedPackConfig prize)
    {
        place.Find("Text")!.GetComponent<Text>()!.Value = Util.NumberChageToWan(prize.money);
        place.Find("Icon")!.GetComponent<Image>()!.Sprite = IconOf(prize.type);
    }

    private void Select(int i)
    {
        if (index >= 0) return;
        index = i;
        var hasShells = Config?.cbShell == ShellRoom;
        if (!hasShells && SceneManager.Instance.m_waitAddGame != GameServerKindID.FishBoom)
        {
            OnClickClose();
            return;
        }
        DataManager.Instance?.Ask<CMD_S_OpenRedPackage>(this, (hasShells ? TableRequests.OpenRedPacket : TableRequests.OpenTorpedoBox).Of(),
            SuccessOpenRedPacket, () => OnClickClose());
        RoomMessages.StarsSpent.Send();
    }

    /// <summary>Reveals the picked packet and then the others. The award's pop-up opens after the dialog has closed.</summary>
    private void SuccessOpenRedPacket(CMD_S_OpenRedPackage r, Award award)
    {
        var won = new RedPackConfig { type = r.cbType, money = r._nRedPackage };
        TurnUp(index, won);
        After(1.5, () => ShowOthers(won));
        After(3.5, Object.Destroy);
    }

    private void ShowOthers(RedPackConfig won)
    {
        var others = Enumerable.Range(0, drawCount).Select(i => PrizeOf(level, i)).ToList();
        var own = others.FindIndex(prize => prize.type == won.type && prize.money == won.money);
        others.RemoveAt(Math.Max(own, 0));
        var mixed = others.ToArray();
        Host.Current.Random.Shuffle(mixed);
        foreach (var (i, prize) in Enumerable.Range(0, drawCount).Where(i => i != index).Zip(mixed)) TurnUp(i, prize);
    }

    /// <summary>Turns a packet over and shows its prize.</summary>
    private void TurnUp(int i, RedPackConfig prize)
    {
        var packet = GetHolon($"DrawItem{i + 1}")!;
        Fill(packet.Find("Open")!, prize);
        new Sequence().Owner(packet)
            .Append(packet.TweenScale(new Vector3(0, 1, 1), 0.2).Ease(Ease.InQuad))
            .Callback(() => Open(i, true))
            .Append(packet.TweenScale(1, 0.3).Ease(Ease.OutBack));
    }

    private void Open(int i, bool on)
    {
        var packet = GetHolon($"DrawItem{i + 1}")!;
        packet.Find("Open")!.Active = on;
        packet.Find("Closed")!.Active = !on;
    }

    private void After(double seconds, Action action) => Tween.After(seconds, action, realTime: true, this);
}
