using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Data for the fish book, which counts kinds from 1.
public partial class FishManager
{
    public static readonly Dictionary<int, string> FlowerNames = new() { [72] = "黑桃", [73] = "红桃", [74] = "梅花", [75] = "方片", [76] = "皇冠" };

    private static readonly int[] list_FishPopItems = [.. Enumerable.Range(1, 38), 40, 52, 53, 54, 56, 57, 58, 59, .. FlowerNames.Keys];

    private SpriteAtlas? FishPopAtlas;

    /// <summary>Lowest and highest payout at this table, for each kind in the book.</summary>
    public Dictionary<int, FishPopMuiltData> dic_FishPopItemsDetail { get; } = [];

    /// <summary>Picture from the fish book, or null if it has none.</summary>
    public Sprite? GetFishPopAtals(string name) =>
        (FishPopAtlas ??= Bundles.Get("fish_image17").Load<SpriteAtlas>("ui_fishpop_atlas.spriteatlas"))?.Get(name);
}
