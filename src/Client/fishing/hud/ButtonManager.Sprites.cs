using Client.Boot;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Pictures of the room's controls, which seats and effects use, too.
public partial class ButtonManager
{
    // If atlases share a sprite name, the last one wins. Otherwise cannon titles would be replaced by pictures of the shop.
    private static readonly (string Bundle, string Atlas)[] Atlases =
    [
        ("ui_新商城", "ui_atlas_newshop"),
        ("fish_image15", "fishatlas15"),
        ("fish_image2", "Canon_sp3"),
        ("fish_image13", "FishImage13"),
        ("fish_image17", "ui_flower_atlas"),
        ("fish_image17", "ui_luckyston_atlas"),
        ("fish_image17", "ui_dice_atlas"),
    ];

    private readonly Dictionary<string, Sprite> m_ButtonSprite = [];

    /// <summary>The picture with this name, or null if there is none.</summary>
    public Sprite? GetButtonManagerSprite(string name) => m_ButtonSprite.GetValueOrDefault(name);

    private void LoadSpriteAtlas()
    {
        foreach (var (bundle, atlas) in Atlases)
        {
            ResourceFactory.LoadRes(true, bundle, atlas + ".spriteatlas", value =>
            {
                if (value is not [SpriteAtlas found, ..]) return;
                foreach (var sprite in found.Sprites) m_ButtonSprite[sprite.Name] = sprite;
            });
        }
    }
}
