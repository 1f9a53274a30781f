using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Room;

/// <summary>Whoever wins, the amount appears at his seat, and nowhere else.</summary>
public sealed class WinPlaceTests : IDisposable
{
    /// <summary>The picture of a great fish is in the middle before it flies to the seat, and a card counts the player's catches.</summary>
    private static readonly string[] Elsewhere = ["Big_Fish", "GetAward_bg", "Empty_GoldManager"];

    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Button_HallClassic", 2, 22)]
    [InlineData("Button_HallFish3DNormal", 7, 31)]
    public void EachWinIsShownAtItsSeat(string way, int level, int kind)
    {
        _game.LogOn();
        _game.Sit(way, level);
        var told = Ear.For(RoomMessages.FishCaught.Id).Heard;
        for (var chair = 0; chair < 4; chair++)
        {
            HashSet<(string Text, int Chair)> shown;
            CMD_S_CatchFish[] caught;
            do
            {
                _game.Play($"server fish {kind}", "pause 4");
                told.Clear();
                _game.Play($"server catch {kind} {chair}", "pause 0.1");
                var won = $"{Caught().FirstOrDefault()?.fish_score}";
                shown = [];
                for (var moment = 0; moment < 25; moment++)
                {
                    _game.Pass(0.2);
                    foreach (var text in Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Text>()))
                        if (text.Color.A > 0 && text.Value.Contains(won) && !Array.Exists(Elsewhere, text.Object.Path.Contains))
                            shown.Add((text.Name, Nearest(text)));
                }
                caught = Caught();
            }
            // Somebody else can catch the fish first, and a neighbour's next catch is added to the amount at his seat.
            while (caught is not [var only] || only.fish_kind != kind);
            Assert.Equal(2, shown.Count);
            Assert.All(shown, one => Assert.Equal(chair, one.Chair));

            CMD_S_CatchFish[] Caught() =>
                [.. told.OfType<Msg<CMD_S_CatchFish>>().Select(static message => message.value).Where(record => record.chair_id == chair)];
        }
    }

    /// <summary>News of a fish stand above the middle, where they leave the sea and the player's own cannon free.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2, 66, "Boss_TipCanvas/Plate_n")]
    [InlineData("Button_HallFish3DNormal", 7, 69, "Boss_Tip/Band/Text_Name")]
    [InlineData("Button_HallFish3DNormal", 7, 93, "Boss_Alarm/Plate/Holon/Text_Name")]
    public void ASpecialFishIsAnnouncedAbove(string way, int level, int kind, string words)
    {
        _game.LogOn();
        _game.Sit(way, level);
        _game.Play($"server fish {kind}", $"wait {words} 5", "pause 2.4");
        var place = EffectMananger.Instance!.Object.FindBelow(words.Split('/')[0])!.Find(words[(words.IndexOf('/') + 1)..])!.WorldPosition.Y;
        Assert.InRange(place, Window.Design.Y * 0.55f, Window.Design.Y);
    }

    private static int Nearest(Text text) =>
        SeatManager.Instance!.m_listSeat.MinBy(seat => Vector3.Distance(seat.Object.WorldPosition, text.Object.WorldPosition))!.m_SeatData.m_nChairId;
}
