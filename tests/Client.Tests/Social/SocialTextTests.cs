/*
 * Checks the hall's wording for time away and its shortening of names.
 */
using Client.Hall;

namespace ClientTests.Social;

public sealed class SocialTextTests
{
    [Theory]
    [InlineData(30, "离线0分")]
    [InlineData(59 * 60, "离线59分")]
    [InlineData(3_600, "离线1小时")]
    [InlineData(29 * 3_600, "离线1天")]
    [InlineData(-5, "离线0分")]
    public void TheLargestUnitTellsHowLongSomebodyIsAway(int seconds, string text) =>
        Assert.Equal(text, GuildDialog.OfflineText(1_000_000 - seconds, 1_000_000));

    /// <summary>
    /// Seven characters stay whole; an eighth cuts the name to five and three dots.
    /// </summary>
    [Theory]
    [InlineData("一二三四五六七", "一二三四五六七")]
    [InlineData("一二三四五六七八", "一二三四五...")]
    public void LongNamesAreCutInTheRecordOfTheBag(string name, string shown) => Assert.Equal(shown, GuilBagRecordDialog.Shorten(name));
}
