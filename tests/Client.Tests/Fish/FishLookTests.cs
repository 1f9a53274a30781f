/*
 * Brings fish into a running game and inspects what is drawn for them. The constructor logs on and
 * takes a seat, since FishManager must be there before Bring can be used. Bring asks the server
 * for a kind and steps the game until that fish appears; LookOf turns its sprites and texts into
 * one sorted line. The tests compare these lines across kinds, and follow the flash of a hit, the
 * ring of a target and the growth of a swelling fish.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Client.Fishing.GameFishRedPackage;
using Client.Hall;
using Client.Tables;
using Engine;
using Server;

namespace ClientTests.Fish;

/// <summary>What a living fish looks like: its own pictures, and the marks of what happens to it.</summary>
public sealed partial class FishLookTests : IDisposable
{
    /// <summary>Kinds that are drawn as another fish, on a plate or in a ring, or with a number of tickets.</summary>
    private static readonly int[] Carry = [24, 27, 29, 30, 38, 47, 59, 61, 69];

    private readonly SteppedGame _game = new(habits: Habits.Quiet);

    public FishLookTests()
    {
        _game.LogOn();
        _game.Sit();
    }

    public void Dispose() => _game.Dispose();

    private FishItem Bring(int kind)
    {
        // The fish already present are remembered, so an older one of the same kind isn't taken
        // for the new one.
        var before = FishManager.Instance!.m_dicFishItem.Keys.ToHashSet();
        _game.Server.Execute($"fish {kind}");
        FishItem? fish = null;
        // When nothing matches, FirstOrDefault gives an empty pair whose Value is null, and the
        // game plays on.
        _game.PlayUntil(() => (fish = FishManager.Instance!.m_dicFishItem.FirstOrDefault(one => !before.Contains(one.Key) && one.Value.m_fFishData?.m_nFishKind == kind).Value) != null,
            $"a fish of kind {kind}");
        _game.Pass(0.1);
        return fish!;
    }

    /// <summary>The pictures of a fish, without the numbers of their frames, and what is written on it.</summary>
    private static string LookOf(FishItem fish) => string.Join(' ', fish.Object.GetAllBelow<SpriteRenderer>().Select(static part => Frame.Replace(part.Sprite?.Name ?? "", ""))
        .Concat(fish.Object.GetAllBelow<Text>().Select(static text => text.Value)).Order());

    /// <summary>
    /// Matches the number at the end of a sprite's name: fish6_12 becomes fish6, so the moment of
    /// the animation doesn't change the look.
    /// </summary>
    [GeneratedRegex(@"_\d+$")]
    private static partial Regex Frame { get; }

    [Fact]
    public void NoKindLooksLikeAnother()
    {
        var looks = Species.Common.ToDictionary(static species => species.Kind, species => LookOf(Bring(species.Kind)));
        Assert.Equal(looks.Count, looks.Values.Distinct().Count());
        // Pictures count from one and kinds from zero: kind 5 must show fish6. The kinds in Carry
        // are exempt.
        Assert.All(looks.Where(static look => !Carry.Contains(look.Key)), static look => Assert.Contains($"fish{look.Key + 1}", look.Value.Split(' ')));
        // The texts begin with a digit, so sorting puts them before the names of the pictures, at
        // index 0.
        Assert.Equal(["1张奖券", "2张奖券"], new[] { 59, 61 }.Select(kind => looks[kind].Split(' ')[0]));
    }

    [Fact]
    public void AHitFishFlashesAndATargetHasARing()
    {
        var fish = Bring(12);
        // The fish must be in sight before its looks are judged.
        _game.PlayUntil(() => FishManager.Instance!.GetDicInView().ContainsValue(fish), "the fish in sight");
        var picture = fish.Object.FindBelow("Image_Fish")!.GetComponent<SpriteRenderer>()!;
        var me = HallDataMgr.Instance.m_accountData.m_wChairID;
        // The starting state: no tint, and no ring object until a fish is first made a target.
        Assert.Equal((Color.White, null), (picture.Color, Look.Find("Image_Fouce")));
        fish.OnCrashFishEnter();
        _game.Pass(0.3);
        // The tint shows 0.3 seconds after the hit and must have worn off a second later.
        Assert.NotEqual(Color.White, picture.Color);
        _game.Pass(1);
        Assert.Equal(Color.White, picture.Color);
        fish.SetFouceActive(me, true);
        _game.Pass(0.5);
        var ring = Look.Find("Image_Fouce")!;
        // Measured in the plane only; depth is left out, and the ring must lie within 60 units of
        // the fish.
        var way = ring.LocalPosition - fish.Object.LocalPosition;
        Assert.True(ring.Active && new Vector2(way.X, way.Y).Length() < 60);
        fish.SetFouceActive(me, false);
        // Tested without a step in between: the ring is hidden at once, while its object remains.
        Assert.False(ring.Active);
    }

    [Fact]
    public void ASwellingFishSaysWhatItIsWorth()
    {
        var fish = Bring(67);
        // Measured before the multiplier is set, as the growth by more than 1.3 times is relative
        // to it.
        var size = fish.Object.FindBelow("Image_Fish")!.LocalScale.X;
        fish.SetPZMulti(180);
        _game.Pass(1.5);
        Assert.Equal("180", Look.Read(fish.Object, "Text_n"));
        Assert.True(fish.Object.FindBelow("Image_Fish")!.LocalScale.X > size * 1.3f);
    }
}
