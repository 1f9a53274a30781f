using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>What can be bought for money.</summary>
public sealed class ShopData
{
    /// <summary>Offers for the first payment may be shown.</summary>
    public bool m_bAllowFirstPay;
    public tagFilledParameter[] m_tagShopItem = [];

    /// <summary>What this player can buy: before his first payment, what is offered for that in place of its like.</summary>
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
