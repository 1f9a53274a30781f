using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>What can be bought for money.</summary>
public sealed class ShopData
{
    /// <summary>Offers for the first payment may be shown.</summary>
    public bool m_bAllowFirstPay;
    public tagFilledParameter[] m_tagShopItem = [];
}
