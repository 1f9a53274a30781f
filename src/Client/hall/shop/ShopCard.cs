using Engine;

namespace Client.Hall;

/// <summary>Adds goods to a list as cards. Both the picture and the price can be clicked.</summary>
internal static class ShopCard
{
    /// <param name="icon">Goods whose picture is shown before the amount, or null if the amount already names them.</param>
    public static SceneObject Add(SceneObject list, Sprite? picture, int? icon, string amount, string price, bool first, Action buy)
    {
        var item = Bundles.Template("hall_prefab/Empty_NewShop_Item2.prefab").Clone(list);
        var place = list.Children.Count - 1;
        item.Name = $"Empty_Shop_Item{place}";
        var goods = icon is { } kind ? BagItem.PictureOf(kind) : null;
        // Servers may number more pictures than there are.
        item.Find("Image_Item/Picture_n")!.GetComponent<Image>()!.Sprite = picture ?? goods;
        item.Find("Amount_n/Image_Award")!.Active = icon != null;
        item.Find("Amount_n/Image_Award")!.GetComponent<Image>()!.Sprite = goods;
        item.Find("Amount_n/Text_Award")!.GetComponent<Text>()!.Value = amount;
        item.Find("Image_Award_Bg/Text_Price")!.GetComponent<Text>()!.Value = price;
        item.Find("Image_FirstPay")!.Active = first;
        item.Find("Image_Item")!.GetComponent<Button>()!.Clicked += buy;
        item.Find("Image_Award_Bg")!.GetComponent<Button>()!.Clicked += buy;
        // The cards appear one after the other.
        item.LocalScale = new(0, 0, 1);
        item.TweenScale(1, 0.2).Ease(Ease.OutBack).Delay(0.03 * place);
        return item;
    }

    /// <summary>Shows a text in a part of the card that is usually hidden.</summary>
    public static void Tell(this SceneObject item, string part, string text)
    {
        item.Find(part)!.Active = true;
        item.Find(part)!.GetBelow<Text>()!.Value = text;
    }
}
