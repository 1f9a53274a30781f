/*
 * Checks the odds of the moles and their coming and going on a MoleField alone, without server or
 * client. Random gets a fixed seed, so a run can be repeated, and time is a number that the caller
 * passes in. Put places a mole by hand, Strike hits a hole, and Stir brings the field to a given
 * time and returns numbers of holes.
 */
using static Protocol.CMD_WhacMoleServer;

namespace Server.Tests;

public class MoleFieldTests
{
    /// <summary>
    /// Runs from 1 to Boss; a kind with a higher number would not be tested.
    /// </summary>
    public static TheoryData<int> Kinds => [.. Enumerable.Range(1, MoleKind.Boss)];

    /// <summary>Whichever mole players aim at, they get back a little less than they pay.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void NoMoleIsABetterTargetThanTheOthers(int kind)
    {
        var field = new MoleField(new Random(kind));
        // The boss is measured on his own field, the other kinds on the meadow.
        field.Begin(kind == MoleKind.Boss ? MoleField.BossField : MoleField.Meadow);
        long paid = 0;
        const int Strikes = 400_000;
        for (var i = 0; i < Strikes; i++)
        {
            // Hole 6 is empty after a hit. Its neighbours are put back as well, with kinds 2, 5
            // and 6, so that a mole that takes others along finds them each time.
            if (field[6] == null)
            {
                foreach (var hole in new[] { 0, 3, 4 }) field.Put(hole, MoleKind.All[2 + hole], 0);
                field.Put(6, MoleKind.All[kind], 0);
            }
            paid += field.Strike(6, 0)!.Won;
        }
        // The average per strike is a share of the price of one strike; the little above 1 leaves
        // room for chance.
        Assert.InRange(paid / (double)Strikes, 0.9, 1.02);
    }

    [Fact]
    public void ThunderTakesItsNeighboursAlongAndPaysForAll()
    {
        var field = new MoleField(new Random(1));
        field.Put(2, MoleKind.All[MoleKind.Thunder], 0);
        field.Put(5, MoleKind.All[7], 0);
        field.Put(9, MoleKind.All[MoleKind.Box], 0);
        var blow = field.Strike(2, 0, surely: true)!;
        // Only the mole in hole 5 goes along; the box in hole 9 stays up and isn't paid for.
        Assert.Equal([5], blow.Others);
        Assert.Equal(MoleKind.All[MoleKind.Thunder].Worth + MoleKind.All[7].Worth, blow.Won);
        Assert.True(field[2] == null && field[5] == null && field[9] != null);
        // The hole is empty by now, and a strike at an empty hole gives null instead of a blow.
        Assert.Null(field.Strike(2, 0));
    }

    /// <summary>Clients show for a while how the neighbours are beaten, and would show the next moles in their holes as beaten.</summary>
    [Theory]
    [InlineData(MoleKind.Thunder)]
    [InlineData(MoleKind.Bomb)]
    public void NoMoleComesWhereLightningOrABombStillStrikes(int kind)
    {
        var field = new MoleField(new Random(1));
        foreach (var hole in new[] { 0, 1, 2, 3, 4, 5 }) field.Put(hole, MoleKind.All[1], 100);
        field.Put(6, MoleKind.All[kind], 100);
        var struck = field.Strike(6, 10, surely: true)!.Others;
        Assert.Equal(6, struck.Length);
        // After the strike at 10 the struck holes must stay quiet up to 11.5. From 13 on, each has
        // to be used again before 60; what happens at 12 is left open.
        for (var now = 10.0; now < 12; now += 0.5) Assert.Empty(field.Stir(now).Intersect(struck));
        var later = new List<int>();
        for (var now = 13.0; now < 60; now += 0.5) later.AddRange(field.Stir(now));
        Assert.Empty(struck.Except(later));
    }

    [Fact]
    public void TheBossWaitsInHisHoleAndTheFieldStaysBusy()
    {
        var field = new MoleField(new Random(1));
        field.Begin(MoleField.BossField);
        for (var now = 0.0; now < 100; now += 0.5)
        {
            Assert.All(field.Stir(now), hole => Assert.InRange(hole, 0, 6));
            Assert.Equal(MoleKind.Boss, field[6]?.Kind.ID);
        }
        // The same field begins anew, and its time may start at 0 again. The first Stir must
        // already bring up at least four moles.
        field.Begin(MoleField.Meadow);
        field.Stir(0);
        Assert.InRange(Enumerable.Range(0, HoleCount).Count(hole => field[hole] != null), 4, HoleCount);
    }
}
