/*
 * Checks the piranha bosses that a horn calls and the small piranhas placed before the seats. Horn
 * sends the record that brings a boss, LineUp the one that places three small ones, and Ids shows
 * who is in the sea. The tests then send bites, a catch, a change of scene or the end message and
 * step the sea to see who moves, changes kind or leaves. LineUp comes after Horn in the tests that
 * use both.
 */
using System.Numerics;
using Client.Framework;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace ClientTests.Fish;

public sealed class PiranhaTests : IDisposable
{
    /// <summary>
    /// The fish number given to the boss in these tests, not its kind.
    /// </summary>
    private const int King = 1;
    private readonly Sea _sea = new();

    public void Dispose() => _sea.Dispose();

    /// <summary>
    /// Builds a path of two points at the same height, from x 500 to x 1436. By default the caller
    /// is chair 0 and the boss doesn't swim through.
    /// </summary>
    private static void Horn(int id, int kind, bool swimsThrough = false, ushort chair = 0)
    {
        var start = new CMD_S_UserPropertyStart
        {
            wChairID = chair, nPropertyID = Goods.CallSuperFish.Item, nTimes = 45, nFishID = id, nFishKind = kind, bBoss = swimsThrough, nPathCount = 2,
        };
        (start.Path[0], start.Path[1]) = (new FPoint { x = 500, y = 300 }, new FPoint { x = 1436, y = 300 });
        Sea.Send(32025, start);
    }

    /// <summary>Puts two piranhas in front of the player's seat, one of them dead, and one in front of another seat.</summary>
    private static void LineUp() => Sea.Send(32035, new CMD_S_SmallPiranhaInfo
    {
        SmallInfo =
        [
            new() { wChairID = 3, nFishID = [10, 0, 12], nFishKind = [49, 0, 49] },
            new() { wChairID = 0, nFishID = [0, 21, 0], nFishKind = [0, 49, 0] },
        ],
    });

    /// <summary>
    /// Sorted, because the order of a dictionary's keys isn't one to rely on.
    /// </summary>
    private int[] Ids => [.. _sea.Fish.m_dicFishItem.Keys.Order()];

    [Fact]
    public void TheKingHasTheSeaToHimselfAndSways()
    {
        _sea.Bring(5, 3);
        Horn(King, 51, chair: 0xFFFF);
        // Fish 5 was there before the horn and must be gone as soon as the king arrives.
        Assert.Equal([King], Ids);
        var king = _sea.Fish.m_dicFishItem[King];
        // The king is near x 664 at 2.75 seconds and near 472 four seconds later, so it moves back
        // and forth rather than leaving.
        Sea.Play(0.75 + 2);
        Assert.InRange(king.Place.X, 660, 668);
        Sea.Play(4);
        Assert.InRange(king.Place.X, 468, 476);
        Assert.True(_sea.Fish.IsInViewDic(King));
    }

    [Theory]
    [InlineData("time")]
    [InlineData("tide")]
    [InlineData("catch")]
    public void SmallPiranhasGoWithTheirBoss(string end)
    {
        Horn(King, 52);
        LineUp();
        // The zeros in the line-up are empty places, so only 10, 12 and 21 join the boss.
        Assert.Equal([King, 10, 12, 21], Ids);
        Sea.Play(1);
        _sea.Listen(RoomMessages.ShowLightning.Id);
        // The same outcome by three ways: the end message, a change of scene, or the catch of the
        // boss. The catch names fish 10 and also 99, which isn't in the sea; only one lightning is
        // expected.
        if (end == "time") RoomMessages.PiranhasEnd.Send();
        else if (end == "tide") Sea.Send(32018, new CMD_S_NewSwitchScene());
        else Sea.Send(32015, new CMD_S_CatchFish { chair_id = 3, fish_id = King, fish_kind = 52, nDieFishID = [10, 99, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0] });
        Sea.Play(1.3);
        Assert.Empty(Ids);

        // Piranhas that the catch names are struck by lightning; the others just leave.
        Assert.Equal(end == "catch" ? 1 : 0, _sea.Heard.Count);
    }

    [Fact]
    public void APiranhaTurnsGoldenWhenItsBiteHurts()
    {
        _sea.Listen(32219, 32133);
        Horn(King, 51);
        LineUp();
        var fish = _sea.Fish.m_dicFishItem[10];
        var rest = fish.Place;
        // This bite has no harm score, so after 1.2 seconds the fish is back at its place and
        // still of kind 49.
        Sea.Send(32036, new CMD_S_PiranhaAttack { wChairID = 3, nFishID = 10 });
        Sea.Play(1.2);
        Assert.Equal((49, rest), (fish.m_fFishData!.m_nFishKind, fish.Place));
        // With a score of 500 it must be more than 20 units away at half a second, and back after
        // 1.2 seconds as kind 50.
        Sea.Send(32036, new CMD_S_PiranhaAttack { wChairID = 3, nFishID = 10, nHarmScore = 500 });
        Sea.Play(0.5);
        Assert.True(Vector3.Distance(rest, fish.Place) > 20);
        Sea.Play(0.7);
        Assert.Equal((50, rest), (fish.m_fFishData!.m_nFishKind, fish.Place));
        Assert.Equal([32133, 32219, 32133], _sea.Ids);
    }

    [Fact]
    public void ABossThatSwimsThroughIsOneOfTheHorn()
    {
        // Swimming through, kind 54 must not appear at all, whereas kind 55 does and is marked as
        // a called boss.
        Horn(King, 54, swimsThrough: true);
        Assert.Empty(Ids);
        Horn(King, 55, swimsThrough: true);
        Assert.True(_sea.Fish.m_dicFishItem[King].m_fFishData!.m_CallBoss);
    }
}
