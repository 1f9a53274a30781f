using Client.Fishing.GameFishRedPackage;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Fish;

public sealed class BossShowTests : IDisposable
{
    private readonly Sea _sea = new(gameType: 2);

    public void Dispose() => _sea.Dispose();

    private FishItem Catch(int id, int kind, params long[] scores)
    {
        var fish = _sea.Bring(id, kind)!;
        Sea.Play(0.1);
        var record = new CMD_S_CatchFish { fish_id = id, fish_kind = kind };
        scores.CopyTo(record.i64BossFishScore, 0);
        Sea.Send(32015, record);
        return fish;
    }

    [Theory]
    [InlineData(39, new long[] { 500, 300 }, 20)] // the boss comes, strikes twice and bows
    [InlineData(39, new long[] { 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1 }, 74)]
    [InlineData(37, new long[] { 100, 100, 100 }, 9.2)]
    [InlineData(39, new long[] { 0, 5 }, 0)]
    public void ABossDiesForAsLongAsItPays(int kind, long[] scores, double seconds)
    {
        var fish = Catch(1, kind, scores);
        Assert.Empty(_sea.Fish.m_dicFishItem);
        if (seconds > 0)
        {
            Sea.Play(seconds - 0.5);
            Assert.NotNull(fish.m_fFishData);
        }
        Sea.Play(1);
        Assert.Null(fish.m_fFishData);
    }

    [Theory]
    [InlineData(35)]
    [InlineData(39)]
    public void IceDoesNotHoldUpADeath(int kind)
    {
        _sea.Fish.IceStart(2, 60);
        var fish = Catch(1, kind, 100);
        Sea.Play(20);
        Assert.Null(fish.m_fFishData);
    }

    [Fact]
    public void TheNextBossTakesTheScreenFromTheOneBefore()
    {
        var first = Catch(1, 39, 500);
        Sea.Play(3);
        var second = Catch(2, 37, 500);
        Assert.Null(first.m_fFishData);
        Assert.NotNull(second.m_fFishData);
        Sea.Play(5);
        Assert.Null(second.m_fFishData);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABossMakesRoomForAGod(bool wave)
    {
        var boss = Catch(1, 39, 500, 300);
        Sea.Play(3);
        Sea.Send(32028, new CMD_S_SeaFishStart { nFishID = 2, nFishKind = 76, bBoss = wave });
        Sea.Play(1);
        Assert.NotEqual(39, boss.m_fFishData?.m_nFishKind);
    }
}
