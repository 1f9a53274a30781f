using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The offers of the shop that cost real money.</summary>
public sealed class ShopData
{
    /// <summary>Number of the shop's page with gold.</summary>
    public const int GoldPage = 1;

    /// <summary>Whether offers for a first payment can be shown.</summary>
    public bool m_bAllowFirstPay;
    public tagFilledParameter[] m_tagShopItem = [];

    /// <summary>What the first payment brings, with the server's amount as soon as it is known.</summary>
    public string FirstGift => m_tagShopItem.FirstOrDefault(static item => item is { bFirstPay: true, fPrice: SCDialog.Price }) is { } first
        ? $"{CustomNum.StringNumber2(first.lFilledCount + first.lBundledCount)}金币"
        : "海量金币";

    /// <summary>The offers for this player. Before the first payment, special offers replace the normal ones of the same price.</summary>
    public tagFilledParameter[] getBuyableItem()
    {
        var items = m_tagShopItem.Where(item => !item.bFirstPay).ToArray();
        if (HallDataMgr.Instance.m_accountData.m_FirstPay != 0) return items;
        foreach (var first in m_tagShopItem.Where(item => item.bFirstPay))
        {
            var place = Array.FindIndex(items, item => item.fPrice == first.fPrice);
            if (place >= 0) items[place] = first;
        }
        return items;
    }
}
