/*
 * Collects sprites from eight atlases in one dictionary, which GetHallAtlas reads. OnFirstRun
 * calls LoadSprites, which lists for each atlas the names wanted; Names builds them from number
 * ranges, and Load stores the sprites when the atlas arrives. Until then, a lookup gives null.
 */
using Client.Boot;
using Client.Tables;
using Engine;

namespace Client.Hall;

// Pictures of goods, cannons, levels and bullets by name, for all dialogs and rooms.
public sealed partial class Hall
{
    private readonly Dictionary<string, Sprite> m_HallProperty = [];

    /// <summary>The picture with this name, or null if there is none.</summary>
    public Sprite? GetHallAtlas(string name) => m_HallProperty.GetValueOrDefault(name);

    private void LoadSprites()
    {
        Load("ui_common", "property_atlas",
            Names("property{0}", (1, 46), (91, 101), (120, 122), (1000, 1000), (2001, 2001), (3001, 3011), (5001, 5011), (8001, 8006), (10000, 10004),
                (20001, 20007)).Append("probg1"));
        Load("ui_活动", "ui_activity_list", Names("ActivityList{0}", (1, 25), (27, 35), (150, 150)));
        Load("ui_task", "ui_task_atlas", Names("AwardBox{0}_1", (1, 5)).Concat(Names("AwardBox{0}_2", (1, 5))));
        // Both ends count, so this asks for vip_0 to vip_(Max_VipLevel + 1), one level more than
        // the run of cannons below.
        Load("ui_新商城", "ui_atlas_newshop", Names("ExAw_{0}", (1, 12), (14, 49), (103, 110)).Concat(Names("vip_{0}", (0, Define.Max_VipLevel + 1))));
        Load("ui_hall", "hall_atlas", Names("load{0}", (1, 3)));
        Load("ui_vip", "ui_cannon_atlas", Names("Cannon_{0}", (0, Define.Max_VipLevel), (2001, 2001), (3001, 3001)));
        Load("ui_vip", "ui_vip_atlas", Names("viplevel_{0}", (0, Define.Max_VipLevel + 1)));
        (int, int)[] shots = [(1, 10), (12, 15), (21, 23), (3007, 3009)];
        // Number 11 joins only the first series: zidan11_1 is requested, zidan11_2 and zidan11_3
        // are not.
        Load("fish_image2", "Canon_sp", Names("zidan{0}_1", [.. shots, (11, 11)]).Concat(Names("zidan{0}_2", shots)).Concat(Names("zidan{0}_3", shots)));
    }

    private static IEnumerable<string> Names(string format, params (int First, int Last)[] numbers)
    {
        foreach (var (first, last) in numbers)
            for (var number = first; number <= last; number++) yield return string.Format(format, number);
    }

    private void Load(string bundle, string atlas, IEnumerable<string> names) => ResourceFactory.LoadRes(false, bundle, atlas + ".spriteatlas", value =>
    {
        // An empty result, or one that does not start with an atlas, adds nothing, so its names
        // keep giving null.
        if (value is not [SpriteAtlas found, ..]) return;
        foreach (var name in names)
            if (found.Get(name) is { } sprite) m_HallProperty[name] = sprite;
    });
}
