using Client.Fishing.GameFishRedPackage;
using Client.Hall;
using Engine;
using Server;

namespace ClientTests.Room;

/// <summary>Whatever fish is caught, the player reads what it pays, and has it when the coins have arrived.</summary>
public sealed class CatchPayTests : IDisposable
{
    /// <summary>The stake of a catch that the console orders.</summary>
    private const int Stake = 1000;

    private readonly SteppedGame _game = new(habits: Habits.Quiet);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Button_HallClassic", 2, 47)]
    [InlineData("Button_HallFish3DNormal", 7, 31)]
    public void EachCatchShowsWhatItPays(string way, int level, int lastKind)
    {
        _game.LogOn();
        _game.Sit(way, level);
        var me = _game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;
        var seat = SeatManager.Instance!.GetMySelfSeat()!.Object;
        for (var kind = 0; kind <= lastKind; kind++)
        {
            // Who presses nothing for minutes has to leave.
            if (kind % 10 == 0) _game.Play("click Button_FishBtnsArrow", "pause 0.5");
            _game.Server.Execute($"fish {kind}");
            _game.Pass(2.5);
            _game.Server.Execute($"catch {kind}");
            var shown = new HashSet<string>();
            for (var moment = 0; moment < 15; moment++)
            {
                _game.Pass(0.4);
                shown.UnionWith(Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Text>()).Select(static text => text.Value.TrimStart('+')));
            }
            var pays = Species.Of(kind, deep: level > 5).Worth * Stake;
            Assert.True(shown.Contains($"{pays}"), $"nothing shows that fish {kind} pays {pays}");
            Assert.Equal($"{me.Gold}", Look.Read(seat, "Text_SeatCoin$3"));
        }
    }
}
