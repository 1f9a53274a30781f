using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Hall;

/// <summary>Shows items of the bag as in the item table, or else like the goods of the shop.</summary>
internal static class BagItem
{
    public static Sprite? Icon(int id) =>
        Bundles.Get("hall_image6").FindSprite($"itemicon_{id}") ?? Hall.Instance?.GetHallAtlas($"property{GoodsOf(id)}");

    /// <summary>The picture of goods. A few have theirs only among the items of the bag.</summary>
    public static Sprite? PictureOf(int goods) => Hall.Instance?.GetHallAtlas($"property{goods}") ?? Icon(Util.GoodIDToPropID(goods));

    public static string Name(int id) => ItemConfig.ItemConfigs.TryGetValue(id, out var item) ? item.name : Define.GoodsName(GoodsOf(id));

    public static string Description(int id) => ItemConfig.ItemConfigs.TryGetValue(id, out var item) ? item.description : Define.GoodsTip(GoodsOf(id));

    /// <summary>The goods id of an item. That of ore is its number in the bag, because the other one belongs to moon cakes.</summary>
    public static int GoodsOf(int id) => Define.Ores.ContainsKey(id) ? id : Util.PropIDToGoodID(id);
}
