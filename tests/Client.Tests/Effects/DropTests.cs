using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Engine;

namespace ClientTests.Effects;

/// <summary>What a fish drops flies to the seat of its catcher, with its own picture and number.</summary>
public sealed class DropTests : IDisposable
{
    private readonly SteppedGame _game = new(habits: Server.Habits.Quiet);

    public DropTests()
    {
        _game.LogOn();
        _game.Sit();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachDropHasItsOwnPictureAndFliesToItsCatcher()
    {
        (ushort Message, int Goods, string Picture)[] drops =
        [
            .. Enumerable.Range(1, 5).Select(static suit => ((ushort)RoomMessages.FlyFlower, suit, $"flower_{suit}")),
            .. Enumerable.Range(1, 4).Select(static box => ((ushort)RoomMessages.FlyBox, box, $"box_{box}")),
            .. new[] { 4, 5, 6, 7, 8, 9, 10 }.Select(static goods => ((ushort)RoomMessages.FlyItem, goods, $"property{goods}")),
            (RoomMessages.FlyDice, 1000, "property1000"),
            (RoomMessages.FlyCandyBomb, 22, "property22"),
        ];
        var canvas = Scene.Find("Empty_EffectManager")!;
        foreach (var (i, (message, goods, picture)) in drops.Index())
        {
            var seat = i % 4;
            MsgCenter.Send(new MsgPropertyData(message, new Vector3(560, 300, 0), seat, goods, i + 1, null));
            _game.Pass(0.8);
            var item = Assert.Single(canvas.Children, static part => part.Active && part.Name.EndsWith("_Item", StringComparison.Ordinal));
            Assert.Equal((picture, $"{i + 1}"), (item.GetComponent<Image>()!.Sprite?.Name, item.GetBelow<Text>()!.Value));
            _game.PlayUntil(() => !item.Active || Vector2.Distance(new(item.LocalPosition.X, item.LocalPosition.Y), Define.PointArray[seat]) < 30, picture);
            Assert.True(item.Active, $"{picture} has never reached seat {seat}.");
            _game.Pass(0.5);
        }
    }

    [Theory]
    [InlineData(2, 5, "*7")]
    [InlineData(4, 4, "*30")]
    public void TwoDiceSayWhatTheyPay(int first, int second, string times)
    {
        EffectMananger.Show(EffectId.FishDead69, new Vector3(0, first, 0), 2, second, 69);
        _game.Pass(5);
        Assert.Equal(times, Look.Read(Look.Find("Effect_FishDead69"), "Text"));
    }

    /// <summary>The catch itself doesn't contain the new balance, so the server has to tell it.</summary>
    [Fact]
    public void TheGoldForAFlowerArrives() => _game.Play("server beside 1", "server fish 75", "pause 1", "server catch 75", "pause 1", "purse 5");
}
