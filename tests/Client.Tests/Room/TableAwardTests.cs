using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using ClientTests.Dialogs;
using Engine;
using Server;

namespace ClientTests.Room;

/// <summary>What players claim or draw at a table is what the server adds to their purse, and where a draw stops is what it pays.</summary>
public sealed class TableAwardTests : IDisposable
{
    private const string Place = "VariableDialog/Empty_PopDialogManager", Picture = "the picture property";

    private readonly SteppedGame _game = new(habits: Habits.Quiet);

    public TableAwardTests() => _game.LogOn();

    public void Dispose() => _game.Dispose();

    private Player Me => _game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;

    /// <summary>Gold, diamonds and goods that the server has for the player.</summary>
    private Dictionary<int, long> Held => new(
        from item in Me.Bag
        where Item.Find(item.Key) != null
        select KeyValuePair.Create(Item.Find(item.Key)!.Goods, (long)item.Value)) { [Protocol.Goods.Gold.ID] = Me.Gold, [Protocol.Goods.Diamond.ID] = Me.Diamonds };

    /// <summary>Each line tells how an award is won. In front, it names the light of a draw and the squares over which it runs.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2, """
        : server reward, pause 1, click Button_OnlineReward, pause 1, click online_1/get
        : server beside 1, pause 1, click Button_MyFlower_Exchange, pause 1, click Button_CFlower_ChangeAll
        : server beside 2, pause 1, click Button_MyBox_Exchange, pause 1, click Button_BoxOpen_2
        : server beside 3, pause 1, click Button_LuckSton_Exchange
        Image_LuckDice_Light Image: server beside 4, pause 1, click Button_LuckDice_Open, pause 1, click Button_LuckDice_Attack
        PopRedBag_Light PopRedBag_: server draw, pause 1, click Button_GetRedbag, pause 1, click PopRedBag_Go
        """)]
    [InlineData("Button_HallFish3DNormal", 9, """
        Box_Shine item: server energy, pause 1, click Button_redPackage_Box
        """)]
    public void WhatIsWonIsShown(string way, int level, string deeds)
    {
        Me.Gold = 30_000_000;
        HallRequests.ReadPurse.Send();
        _game.Pass(1);
        _game.Sit(way, level);
        foreach (var deed in deeds.Split('\n'))
        {
            var (draw, steps) = (deed.Split(": ")[0].Split(' '), deed.Split(": ")[1].Split(", "));
            _game.Play(steps[..^1]);
            var before = Held;
            _game.Play(steps[^1]);
            var square = "";
            _game.PlayUntil(() =>
            {
                if (draw is [var light, var squares]) square = SquareAt(light, squares) ?? square;
                return Scene.Find($"{Place}/Empty_AwardTip") is { Active: true };
            }, deed);
            _game.Pass(1.5);

            var awards = Awards();
            Assert.NotEmpty(awards);
            foreach (var (goods, count) in Held)
                if (count != before.GetValueOrDefault(goods)) Assert.Contains((goods, count - before.GetValueOrDefault(goods)), awards);
            // The first square of the dice game shows a house instead of its prize.
            if (draw.Length == 2 && !square.Contains("icon_home")) Assert.Contains(awards, award => IsSquareOf(award, square));
            MoneyAgrees();
            foreach (var open in Scene.Find(Place)!.GetAllBelow<Dialog>().ToArray()) open.Object.DestroyNow();
        }
    }

    [Fact]
    public void EachRewardForStayingIsTheOneOfItsRow()
    {
        _game.Sit();
        for (var number = 1; number <= 4; number++)
        {
            _game.Play("server reward", "pause 1", "click Button_OnlineReward", "pause 1");
            var row = HallPages.Shown(Look.Find($"online_{number}"), pictures: true).Values;
            _game.Play($"click online_{number}/get", "wait Empty_AwardTip", "pause 1.5");
            var (goods, count) = Assert.Single(Awards());
            Assert.Contains($"{Picture}{goods}", row);
            Assert.Contains($"\"{count:0}\"", row);
            _game.Play("clear Empty_PopDialogManager");
        }
    }

    [Fact]
    public void ANewLevelShowsItsGifts()
    {
        _game.Sit();
        var before = Held;
        _game.Play("server level", "wait Empty_PopLevelUp", "pause 1");
        var shown = string.Join(" ", HallPages.Shown(Look.Find("propertyGroup"), pictures: true).Values);
        var gifts = Held.Where(held => held.Value != before.GetValueOrDefault(held.Key)).ToArray();
        Assert.True(gifts.Length > 1);
        Assert.All(gifts, gift => Assert.Contains($"{Picture}{gift.Key} \"{gift.Value - before.GetValueOrDefault(gift.Key)}\"", shown));
    }

    /// <summary>It appears when the question is answered. If the player leaves the table, its gifts are shown in the hall.</summary>
    [Fact]
    public void ANewLevelWaitsBehindAQuestion()
    {
        _game.Sit();
        _game.Play("click Button_FishBtnsArrow", "pause 1");
        foreach (var (answer, shown) in new[] { ("cancel", "Empty_PopLevelUp"), ("ok", "Empty_AwardTip") })
            _game.Play("clear Empty_PopDialogManager", "click Button_FishBtnsReturn", "wait Text_ErrorTip1", "server level", "pause 2",
                "gone Empty_PopLevelUp 0", $"click Group_okcancel/Button_{answer}", $"wait {shown} 3");
    }

    [Fact]
    public void TwoNewLevelsThatWaitedAreShownOneAfterTheOther()
    {
        _game.Sit();
        _game.Play("click Button_FishBtnsArrow", "pause 1", "click Button_FishBtnsReturn", "wait Text_ErrorTip1", "server level", "server level", "pause 2",
            "click Group_okcancel/Button_cancel");
        foreach (var level in new[] { 2, 3 })
            _game.Play("wait Empty_PopLevelUp 4", "pause 2", $"expect Empty_PopLevelUp/level {level}", "click Empty_PopLevelUp/Button", "gone Empty_PopLevelUp 1");
    }

    [Fact]
    public void ANewLevelWaitsForATreasureBoxAndItsAward()
    {
        Me.Gold = 30_000_000;
        HallRequests.ReadPurse.Send();
        _game.Pass(1);
        _game.Sit("Button_HallFish3DNormal", 9);
        _game.Play("server energy", "pause 1", "click Button_redPackage_Box", "pause 0.5", "server level", "wait Empty_AwardTip 10", "gone Empty_PopLevelUp 0",
            "pause 2", "gone Empty_PopLevelUp 0", "clear Empty_PopDialogManager", "wait Empty_PopLevelUp 2");
    }

    /// <summary>The page of cannons offers the next multiple, and its button buys it.</summary>
    [Fact]
    public void ABetterCannonIsBoughtFromItsPage()
    {
        Me.Diamonds = 5_000;
        HallRequests.ReadPurse.Send();
        _game.Pass(1);
        _game.Sit();
        RoomMessages.ShowCannonUpgrade.Send();
        _game.Pass(1);
        var page = Look.Find("Empty_FortUpgrade")!;
        var (offered, price, diamonds) = (Look.Read(page.FindBelow("item_2"), "Text"), int.Parse(Look.Read(page.FindBelow("item_2"), "price")), Me.Diamonds);
        _game.Play("click Empty_FortUpgrade/bg/item_2/Button_no", "pause 1.5");
        Assert.Equal(($"解锁{Me.GunMultiple}倍炮", diamonds - price), (offered, Me.Diamonds));
        MoneyAgrees();
    }

    [Fact]
    public void ReliefIsCountedOnce()
    {
        Me.Gold = 0;
        HallRequests.ReadPurse.Send();
        _game.Play("pause 1", "clear Empty_Dialog");
        _game.Sit(level: 1);
        _game.Play("clear Empty_PopDialogManager", "click Empty_Bankruptcy/bg/close", "gone Empty_Bankruptcy");
        _game.Play("click Empty_NoMoneyTip", "gone Empty_NoMoneyTip", "pause 3");
        Assert.NotEqual(0, Me.Gold);
        MoneyAgrees();
    }

    /// <summary>Each pack of the quick recharge pays the gold and the bonus that it shows: first a new player, then a noble one.</summary>
    [Fact]
    public void AQuickPackPaysWhatItSays()
    {
        _game.Sit();
        Assert.Equal(0, Buy(1));
        _game.Server.Execute($"vip {Me.UserID} 6");
        Assert.NotEqual(0, Buy(1));
        Assert.NotEqual(0, Buy(2));

        // Buys a pack, checks that its gold has arrived, and returns the bonus that it showed.
        decimal Buy(int pack)
        {
            _game.Play("clear Empty_PopDialogManager", "clear Empty_Dialog");
            Client.Ui.Dialogs.Open<FastRechargeDialog>();
            _game.Pass(1);
            var button = Look.Find($"Button_ShopContent_{pack}");
            var (gold, bonus, before) = (Amount(Look.Read(button, "Text_Number")), Amount(Look.Read(button, "Text_Number2")), Me.Gold);
            _game.Play($"click Button_ShopContent_{pack}", "wait Empty_PaymentChoose", "pause 0.6", "click Button_PaymentChoose_PayAli", "gone Empty_PaymentChoose",
                "server pay", "pause 1");
            Assert.Equal(Me.Gold - before, gold + bonus);
            return bonus;
        }

        // Reads an amount such as 1万5, in which the digits behind the unit are its decimals.
        static decimal Amount(string text) =>
            decimal.Parse(text.Replace("万", text.EndsWith('万') ? "" : "."), CultureInfo.InvariantCulture) * (text.Contains('万') ? 10_000 : 1);
    }

    /// <summary>Equipment that is put on or taken off in the bag leaves the other as it is.</summary>
    [Fact]
    public void WhatIsChosenInTheBagIsWorn()
    {
        _game.Server.Execute($"vip {Me.UserID} 4");
        Me.Equip(Equipment.Wing, 1);
        Me.Equip(Equipment.Cannon, 2);
        _game.Sit();
        _game.Play("server wear 2 1", "server wear 1 2", "pause 1");
        Choose("Button_Wing_0", "Button_UnEquip");
        Assert.Equal("wing 0, cannon 2", Worn());
        Choose("Button_Wing_0", "Button_Equip");
        Assert.Equal("wing 1, cannon 2", Worn());
        Choose("Cannon_3/Button_Select", "Button_Equip");
        Assert.Equal("wing 1, cannon 0 of level 3", $"{Worn()} of level {Me.VipCannon}");

        void Choose(string first, string then) => _game.Play("click Button_fort$2", "pause 1.5", $"click {first}", "pause 0.8", $"click {then}", "pause 1");

        string Worn() => $"wing {Me.Wing}, cannon {Me.Cannon}";
    }

    /// <summary>The seat and the purse show what the server has.</summary>
    private void MoneyAgrees()
    {
        var seat = SeatManager.Instance!.GetMySelfSeat()!.Object;
        var account = HallDataMgr.Instance.m_accountData;
        Assert.Equal((Me.Gold, Me.Gold, Me.Diamonds), (long.Parse(Look.Read(seat, "Text_SeatCoin$3")), account.m_UserScore, account.m_Ingot));
    }

    /// <summary>Goods and amounts in the open pop-up, where each amount follows the picture of its goods.</summary>
    private static (int Goods, decimal Count)[] Awards()
    {
        var shown = HallPages.Shown(Scene.Find($"{Place}/Empty_AwardTip"), pictures: true).Values.ToArray();
        return
        [
            .. from part in shown.Index()
            where part.Item.StartsWith(Picture, StringComparison.Ordinal)
            select (int.Parse(part.Item[Picture.Length..]), decimal.Parse(shown[part.Index + 1].Trim('"'), CultureInfo.InvariantCulture)),
        ];
    }

    /// <summary>What the square shows at which the light of a draw is.</summary>
    private static string? SquareAt(string light, string squares)
    {
        var parts = Scene.Find(Place)!.GetAllBelow<Component>().Select(static part => part.Object).ToArray();
        if (Array.Find(parts, part => part.Name == light) is not { } at) return null;
        var square = parts.Where(part => part != at && part.Name.StartsWith(squares, StringComparison.Ordinal) && char.IsDigit(part.Name[^1]))
            .MinBy(part => Vector3.Distance(part.WorldPosition, at.WorldPosition));
        return string.Join(" ", HallPages.Shown(square, pictures: true).Values);
    }

    /// <summary>Some squares show only the picture of their goods.</summary>
    private static bool IsSquareOf((int Goods, decimal Count) award, string square) => Regex.Match(square, "\"([0-9.]+)") is { Success: true } number
        ? decimal.Parse(number.Groups[1].Value, CultureInfo.InvariantCulture) == award.Count
        : square.EndsWith($"{Picture}{award.Goods}", StringComparison.Ordinal);
}
