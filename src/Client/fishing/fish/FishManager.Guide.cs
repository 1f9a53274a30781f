using Engine;

namespace Client.Fishing.GameFishRedPackage;

// What the fish book tells. It numbers the kinds from 1.
public partial class FishManager
{
    public static readonly Dictionary<int, string> FlowerNames = new() { [72] = "黑桃", [73] = "红桃", [74] = "梅花", [75] = "方片", [76] = "皇冠" };

    private static readonly int[] list_FishPopItems = [.. Enumerable.Range(1, 38), 40, 52, 53, 54, 56, 57, 58, 59, .. FlowerNames.Keys];

    private SpriteAtlas? FishPopAtlas;

    /// <summary>What each kind in the book pays here.</summary>
    public Dictionary<int, FishPopMuiltData> dic_FishPopItemsDetail { get; } = [];

    /// <summary>Nothing for a kind that the book has no picture of.</summary>
    public Sprite? GetFishPopAtals(string name) =>
        (FishPopAtlas ??= Bundles.Get("fish_image17").Load<SpriteAtlas>("ui_fishpop_atlas.spriteatlas"))?.Get(name);
}
