/*
 * Checks the scenes in which many fish come at once: tides that are filled up over several frames,
 * and bursts that come in stages. Each test sends a scene message, and the fish must get numbers
 * in a row from fish_strat_id. A player who comes late gets the same scene through message 32021
 * and must end up with the same numbers.
 */
using Client.Fishing.GameFishRedPackage;
using static Protocol.CMD_FishServer;

namespace ClientTests.Fish;

public sealed class TideTests : IDisposable
{
    private readonly Sea _sea = new();

    public void Dispose() => _sea.Dispose();

    /// <summary>
    /// Sorted by number, so the first and last entries are the first and last fish of the tide.
    /// </summary>
    private (int Id, int Kind)[] Fish => [.. _sea.Fish.m_dicFishItem.Select(f => (f.Key, f.Value.m_fFishData!.m_nFishKind)).Order()];

    /// <summary>
    /// Ten fish come with the message and ten more with each frame. The 225 fish need 22 further
    /// frames, and 1.5 seconds have 30. A scene that is not known, such as 7, brings none.
    /// </summary>
    [Theory]
    [InlineData(0, 225, 40, 2)]
    [InlineData(2, 184, 31, 0)]
    [InlineData(3, 87, 28, 3)]
    [InlineData(7, 0, 0, 0)]
    public void ATideComesTenFishAFrame(int scene, int count, int first, int last)
    {
        Sea.Send(32164, new CMD_S_NewSwitchScene { scene_kind = scene, fish_strat_id = 1000 });
        Assert.Equal(Math.Min(10, count), Fish.Length);
        Sea.Play(1.5);
        Assert.Equal(Enumerable.Range(1000, count), Fish.Select(f => f.Id));
        if (count > 0) Assert.Equal((first, last), (Fish[0].Kind, Fish[^1].Kind));
    }

    [Fact]
    public void WhoComesLateSeesTheTideWhereItIsAndNoneOfTheDead()
    {
        var running = new CMD_S_FishArrayInfo
        {
            isFishArray = 1, initSwitchScene = new() { scene_kind = 0, fish_strat_id = 1000 }, dieFishCount = 2, passTime = 10_000,
        };
        (running.dieFishId[0], running.dieFishId[1]) = (1000, 1001);
        Sea.Send(32021, running);
        // The first two fish are dead, so the list starts with 1002. Ten seconds at 5100 / 125 =
        // 40.8 pixels make the 408 subtracted below.
        Sea.Play(0.05);
        Assert.Equal((1002, 12), Fish[0]);

        // The tide moves by 5100 pixels in 125 seconds.
        Assert.Equal(1600 + (120 * MathF.Cos(MathF.PI / 5)) - 408, _sea.Fish.m_dicFishItem[1002].Object.LocalPosition.X, 8f);
    }

    /// <summary>
    /// The first two stages have 16 fish each. Whoever comes late starts with stage 2 at 500 + 16 =
    /// 516, as if stage 1 had been counted.
    /// </summary>
    [Theory]
    [InlineData(false, 500, 516)]
    [InlineData(true, 516, 532)]
    public void FishBurstOutInStagesWithNumbersInARow(bool late, int first, int second)
    {
        var scene = new CMD_S_NewSwitchScene { scene_kind = 1, fish_strat_id = 500 };
        if (late) Sea.Send(32021, new CMD_S_FishArrayInfo { initSwitchScene = scene });
        else Sea.Send(32164, scene);
        var stage = late ? 2 : 1;
        Sea.Send(32019, new CMD_S_SceneStage { nStageIndex = stage });
        Sea.Send(32019, new CMD_S_SceneStage { nStageIndex = stage + 1 });
        // A stage that doesn't exist must add no fish and do no harm.
        Sea.Send(32019, new CMD_S_SceneStage { nStageIndex = 99 });
        Assert.Equal(first, Fish[0].Id);
        Assert.Equal(second, Fish[16].Id);
        // The entry is the kind that opens the second stage sent: 8 for stage 2, 11 for stage 3.
        // Index 0 is never used.
        Assert.Equal(new[] { 0, 8, 11 }[stage], Fish[16].Kind);
        Assert.Equal(PathManager.BurstBefore(stage + 1) - PathManager.BurstBefore(stage - 1), Fish.Length);
    }
}
