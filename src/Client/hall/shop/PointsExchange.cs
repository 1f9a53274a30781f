using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Shows offers that cost points of catches, and gold.</summary>
internal static class PointsExchange
{
    /// <param name="ask">Called with the question whether the player accepts the price.</param>
    /// <param name="inWan">Whether to show all prices in units of ten thousand, even low ones.</param>
    public static void Fill(SceneObject item, tagCatchFishScoreShop entry, Action<string> ask, bool inWan = false)
    {
        var name = $"{Define.GoodsName(entry.nGoodsID)}{(inWan ? "" : " ")}{entry.lGoodsCount}";
        var (points, gold) = (Tell(entry.lCatchFishScore), Tell(entry.lGold));
        item.Find("Text_Name")!.GetComponent<Text>()!.Value = name;
        item.Find("Image_Item")!.GetComponent<Image>()!.Sprite = BagItem.PictureOf(entry.nGoodsID);
        item.Find("Price_n/Text_ScorePrice")!.GetComponent<Text>()!.Value = points;
        item.Find("Price_n/Text_Price")!.GetComponent<Text>()!.Value = gold;
        item.Find("Image_Vip")!.Active = entry.cbMemberOrder != 0;
        item.Find("Image_Vip")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"vip_{entry.cbMemberOrder}");
        item.Find("Price_n")!.GetComponent<Button>()!.Clicked += () => ask($"您确定要消耗{points}积分和{gold}金币兑换{name}?");

        string Tell(long price) => inWan ? $"{price / 10_000f}万" : Util.NumberChageToWan(price);
    }
}
