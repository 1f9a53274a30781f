/*
 * Two rules are checked without a server or scene: which of the shop's prices can be bought before
 * and after the first payment, and which mistake in the delivery form is named.
 */
using Client.Hall;
using static Protocol.CMD_User_Service;

namespace ClientTests.Shop;

/// <summary>Which offers a player sees, and which input a form needs.</summary>
public sealed class ShopRuleTests
{
    /// <summary>A price with "!" is an offer for the first payment.</summary>
    [Theory]
    [InlineData("6 6! 30", 0, "6! 30")]
    [InlineData("6 6! 30", 1, "6 30")]
    [InlineData("6 12! 30", 0, "6 30")]
    [InlineData("6 6 6!", 0, "6! 6")]
    [InlineData("", 0, "")]
    public void TheFirstPaymentHasOffersOfItsOwn(string offers, byte paid, string buyable)
    {
        HallDataMgr.Instance.m_accountData.m_FirstPay = paid;
        var shop = new ShopData
        {
            m_tagShopItem = [.. offers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(offer => new tagFilledParameter
            {
                fPrice = float.Parse(offer.TrimEnd('!')), bFirstPay = offer.EndsWith('!'),
            })],
        };
        // Before the first payment a special offer replaces the first ordinary one of its price:
        // "6 6 6!" becomes "6! 6". Without such a partner, as 12!, it is left out. After the first
        // payment all special offers go.
        Assert.Equal(buyable, string.Join(' ', shop.getBuyableItem().Select(item => item.fPrice + (item.bFirstPay ? "!" : ""))));
    }

    /// <summary>
    /// Name, phone and address are checked in this order. The phone needs eleven digits, so ten
    /// digits and a letter fail too.
    /// </summary>
    [Theory]
    [InlineData("", "1", "", "请输入正确格式的姓名")]
    [InlineData("小海", "1380000123", "", "请输入11位手机号码")]
    [InlineData("小海", "1380000123a", "珊瑚路", "请输入11位手机号码")]
    [InlineData("小海", "13800001234", "", "请输入收奖地址")]
    [InlineData("小海", "13800001234", "珊瑚路", null)]
    public void AFormNamesItsFirstMistake(string recipient, string phone, string address, string? complaint) =>
        Assert.Equal(complaint, ExchangePanel.Complaint(recipient, phone, address));
}
