/*
 * Pins down what the fish tables answer: sizes for hits, points to aim at, places for dropped
 * coins, names and voices. Most expectations are plain numbers, so a changed table shows up here
 * and has to be confirmed by hand. The last test compares the fish book's pictures with the 2D
 * names.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Client.Tables;
using ClientTests.Boot;
using Define3D = Client.Tables.Fish3D.Define;

namespace ClientTests.Tables;

public class FishTablesTests
{
    /// <summary>Servers can send unknown kinds of fish, so every table has an answer for them.</summary>
    [Theory]
    [InlineData(int.MinValue)]
    [InlineData(-1)]
    [InlineData(94)]
    [InlineData(int.MaxValue)]
    public void AKindOutsideTheTablesIsAnswered(int kind)
    {
        // An unknown kind gets a middling size, no points to aim at, the plain word for fish as
        // its name, and no voice.
        Assert.Equal((112, 75), Define.HitBox(kind, smallPiranha: false));
        Assert.Empty(Define.Anchors(kind, hornBoss: true));
        Assert.Equal("鱼", Define.FishName(Define.Fish2DNameForKind, kind));
        Assert.Equal("鱼", FishConfig.NameOf(kind));
        Assert.Null(Client.Tables.Fish3D.SFXResName.Voice(kind));
    }

    /// <summary>
    /// The flag gives a number a second meaning: 52 is 350 by 350 as a boss, but 172 by 82 as a
    /// small piranha. A small piranha 57 has no size at all.
    /// </summary>
    [Theory]
    [InlineData(0, false, 37, 26)]
    [InlineData(52, false, 350, 350)]
    [InlineData(52, true, 172, 82)]
    [InlineData(57, false, 400, 400)]
    [InlineData(57, true, 0, 0)]
    [InlineData(83, false, 120, 120)]
    public void BulletsHitThreeQuartersOfAFishAndAllOfACalledBoss(int kind, bool smallPiranha, int width, int height) =>
        Assert.Equal((width, height), Define.HitBox(kind, smallPiranha));

    [Fact]
    public void ABigFishStaysInSightWhileAnEndOfItIsOnTheScreen()
    {
        // Turning leaves small errors in the coordinates, so they are rounded before the
        // comparison. Null means that no point is on the screen.
        Vector2? Aim(Vector2[] anchors, float x, float y, float angle) =>
            Define.VisibleAnchor(anchors, new(x, y), angle, 1, Define.Screen) is { } at ? new(MathF.Round(at.X), MathF.Round(at.Y)) : null;

        // The fish is 50 outside at the left, but turned by 180 degrees it has a point 100 further
        // right, at 50.
        Assert.Equal(new Vector2(50, 300), Aim(Define.Anchors(15, false), -50, 300, 180));
        Assert.Null(Aim(Define.Anchors(14, false), -1, 300, 0));
        Assert.Null(Aim(Define.Anchors(54, false), -1, 300, 0));
        Assert.Equal(new Vector2(100, 300), Aim(Define.Anchors(52, true), -200, 300, 0));

        // This fish has three points to aim at. Mirrored and turned round, the second is the first on the screen.
        Assert.Equal(new Vector2(1096, 16), Aim(Define3D.fish_bounding_box_anchor_extend[2], 1200, 100, 180));
    }

    [Fact]
    public void EveryCatchHasAPlaceForEachOfItsCoins()
    {
        for (var kind = 0; kind < (int)FishKind.FISH_KIND_COUNT; kind++)
        {
            // The 2D kinds from 22 on share one entry, so kind 50 drops 30 coins like kind 22.
            Assert.Equal(Define.GlodCnt[Math.Min(kind, 22)], Define.CoinDrop(kind).Count);
            Assert.Equal(Define3D.GlodCnt[kind], Define3D.CoinDrop(kind).Length);
        }
        Assert.Equal([10, 30, 30, 0], new[] { 0, 22, 50, -1 }.Select(kind => Define.CoinDrop(kind).Count));
        Assert.Equal([23, 25, 0, 15, 0], new[] { 19, 30, 59, 99, 100 }.Select(kind => Define3D.CoinDrop(kind).Length));
        Assert.Equal([5, 10], new[] { 21, 22 }.Select(kind => Define.DiamondDrop(kind).Count));
        // Only the tags 4 to 8 drop coins, from 8 up to 16 in steps of two; 3 and 9 lie outside.
        Assert.Equal([0, 8, 10, 12, 14, 16, 0], Enumerable.Range(3, 7).Select(tag => Define.TorpedoCoinDrop(tag).Length));

        // Counts alone wouldn't notice coins that have moved, so one place of each table is
        // checked.
        Assert.Equal(new Vector2(-49, -54), Define.CoinDrop(0)[0]);
        Assert.Equal(new Vector2(204, -38), Define.TorpedoCoinDrop(8)[^1]);
        Assert.Equal(new Vector2(-148, 14), Define3D.CoinDrop(30)[0]);
    }

    /// <summary>A picture in the fish book is made of drawings, and the last one's title names the fish.</summary>
    [Fact]
    public void TheFishBookShowsEachFishThatItMeans()
    {
        var pictures = Directory.GetFiles(Path.Combine(BundleFolder.Content("fish_image17"), "ui_fishpop_atlas"), "fish_*.svg");
        Assert.NotEmpty(pictures);
        foreach (var picture in pictures)
        {
            // Cuts off the five characters of fish_ and counts from 0: fish_12 is kind 11.
            var kind = int.Parse(Path.GetFileNameWithoutExtension(picture)[5..]) - 1;
            var drawing = Regex.Matches(File.ReadAllText(picture), "href=\"(.+?)\"")[^1].Groups[1].Value;
            var title = Regex.Match(File.ReadAllText(Path.Combine(Path.GetDirectoryName(picture)!, drawing)), "<title>(.+?)</title>").Groups[1].Value;
            // The title may end with the word for fish where the table's name goes on differently,
            // so only the beginning has to agree.
            Assert.StartsWith(title.TrimEnd('鱼'), Define.Fish2DNameForKind[kind]);
        }
    }
}
