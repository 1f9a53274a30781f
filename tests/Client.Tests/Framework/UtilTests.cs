/*
 * Checks the helpers that format amounts, convert between numbers of goods and items, and read
 * texts. Each is a plain function of its input, so the tests need no game or scene.
 */
using Client.Framework;
using Protocol;

namespace ClientTests.Framework;

public class UtilTests
{
    /// <summary>
    /// Amounts below 10000, negative ones included, stay as they are. The brief form cuts 12345678
    /// to 1千万 but rounds 99999 up to 10.0万; the full form keeps up to seven digits.
    /// </summary>
    [Theory]
    [InlineData(123456789, "1.2亿", "1.234568亿")]
    [InlineData(12345678, "1千万", "1234.568万")]
    [InlineData(3456789, "3百万", "345.6789万")]
    [InlineData(99999, "10.0万", "9.9999万")]
    [InlineData(10000, "1.0万", "1万")]
    [InlineData(9999.5, "9999.5", "9999.5")]
    [InlineData(-20000, "-20000", "-20000")]
    public void AmountsAreToldShortOrInFull(float amount, string brief, string full) =>
        Assert.Equal((brief, full), (Util.NumberChangeFormat(amount), Util.NumberChageToWan(amount)));

    /// <summary>
    /// No single offset fits: 4 becomes 100, 9 becomes 110 and 50 becomes 150, while 3 and 19 stay.
    /// Both directions are checked.
    /// </summary>
    [Theory]
    [InlineData(3, 3)]
    [InlineData(4, 100)]
    [InlineData(9, 110)]
    [InlineData(18, 119)]
    [InlineData(19, 19)]
    [InlineData(50, 150)]
    public void GoodsAndItemsCountApart(int goods, int item) =>
        Assert.Equal((item, goods), (Util.GoodIDToPropID(goods), Util.PropIDToGoodID(item)));

    [Fact]
    public void TheTableOfGoodsCountsLikeTheBag() =>
        Assert.All(typeof(Goods).GetNestedTypes().Where(t => t.GetField("Item") != null), t =>
            Assert.Equal(t.GetField("Item")!.GetRawConstantValue(), Goods.ItemOf((int)t.GetField("ID")!.GetRawConstantValue()!)));

    [Fact]
    public void TextsAreReadAndFormatted()
    {
        Assert.Equal("122", Util.GetNumber("a1b22c"));
        Assert.Equal("1.2.3", Util.GetNumber2("ver1.2.3"));
        Assert.Equal("**", Util.ChangeToStartStart("回收"));
        Assert.Equal("***", Util.ChangeToStartStart("代理商出"));
        // Goods are numbered by position from 1. Zero and unreadable entries are left out but
        // still counted, so 7 belongs to number 4.
        Assert.Equal(new() { [1] = 5, [4] = 7 }, Util.GoodsStrToGoodsCount("5,0,x,7"));
        Assert.Equal(8, Functions.StrLength("a?鱼鱼b"));
        // 3725 seconds are 1:02:05; the hour is dropped.
        Assert.Equal("02:05", Functions.TimeMMSS(3725));
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", Util.md5(""));
        // Unix time is shown eight hours ahead of UTC.
        Assert.Equal(new DateTime(1970, 1, 1, 8, 0, 0), Util.FormUnixTime(0));
    }
}
