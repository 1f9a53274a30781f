using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Goods for the points of catches and gold.</summary>
internal static class PointsExchange
{
    /// <param name="ask">Takes the question whether the player wants to pay that.</param>
    public static void Fill(SceneObject item, tagCatchFishScoreShop entry, Action<string> ask)
    {
        var name = $"{Define.GoodsName(entry.nGoodsID)} {entry.lGoodsCount}";
        var (points, gold) = (Util.NumberChageToWan(entry.lCatchFishScore), Util.NumberChageToWan(entry.lGold));
        item.Find("Text_Name")!.GetComponent<Text>()!.Value = name;
        item.Find("Image_Item")!.GetComponent<Image>()!.Sprite = BagItem.PictureOf(entry.nGoodsID);
        item.Find("Price_n/Text_ScorePrice")!.GetComponent<Text>()!.Value = points;
        item.Find("Price_n/Text_Price")!.GetComponent<Text>()!.Value = gold;
        item.Find("Image_Vip")!.Active = entry.cbMemberOrder != 0;
        item.Find("Image_Vip")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"vip_{entry.cbMemberOrder}");
        item.Find("Price_n")!.GetComponent<Button>()!.Clicked += () => ask($"您确定要消耗{points}积分和{gold}金币兑换{name}?");
    }

    /// <summary>
    /// Takes what an exchange has changed: the server tells how much there is now, and the player is shown how much is new. Whether there is something to show; nothing when it was refused, which the player is told.</summary>
    public static bool? Take(CMD_GP_CatchFishChangeReuslt result)
    {
        if (result.lResultCode != 0)
        {
            GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
            return null;
        }
        var data = HallDataMgr.Instance;
        data.m_accountData.m_UserScore = result.lScore;
        var gain = result.wGoodID == Goods.Diamond.ID
            ? result.lIngot - data.m_accountData.m_Ingot
            : result.nPropCount - data.m_bag.GetValueOrDefault(Util.GoodIDToPropID(result.wGoodID));
        if (result.wGoodID < Goods.Diamond.ID || gain <= 0) return false;
        data.Receive((result.wGoodID, gain));
        return true;
    }
}
