using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Engine;
using Server;

namespace ClientTests.Room;

/// <summary>Shots hit a fish where the player sees it, whatever kind it is.</summary>
public sealed class HitAreaTests : IDisposable
{
    private readonly SteppedGame _game = new(habits: Habits.Quiet);

    public void Dispose() => _game.Dispose();

    /// <summary>Fins and tails may be outside of the area. Kinds that other rooms have are left out.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2, 75)]
    [InlineData("Button_HallFish3DNormal", 7, 93)]
    public void TheHitAreaIsAsLargeAsTheFish(string way, int level, int lastKind)
    {
        _game.LogOn();
        _game.Sit(way, level);
        var parts = new SortedDictionary<int, float>();
        for (var kind = 0; kind <= lastKind; kind++)
        {
            _game.Server.Execute($"fish {kind}");
            _game.Pass(0.3);
            foreach (var fish in FishManager.Instance!.m_dicFishItem.Values)
                if (fish.m_fFishData is { m_isSpecial: false } data && PartOf(fish, data) is { } part) parts[data.m_nFishKind] = part;
        }
        Assert.True(parts.Count > 40);
        Assert.All(parts, static part => Assert.InRange(part.Value, 0.6f, 1.4f));
    }

    /// <summary>Size of the hit area in relation to the picture, or its length in relation to the model. Null for a fish without them.</summary>
    private static float? PartOf(FishItem fish, FishItemData data)
    {
        var sea = FishManager.Instance!.Object.WorldScale.X;
        if (fish.Object.GetBelow<ModelRenderer>() is { Model: { } model } figure)
            return Math.Max(data.obbwidth, data.obbheight) * sea / (model.Length * MathF.Abs(figure.Object.WorldScale.X));
        if (fish.Object.FindBelow("Image_Fish")?.GetComponent<SpriteRenderer>() is not { Sprite: not null, Object.ActiveInHierarchy: true } picture) return null;
        var scale = picture.Object.WorldScale.X / sea;
        return MathF.Sqrt(data.obbwidth * data.obbheight / (picture.Size.X * picture.Size.Y * scale * scale));
    }
}
