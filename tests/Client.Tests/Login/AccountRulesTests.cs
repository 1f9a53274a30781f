/*
 * Pins down rules of the account dialogs as tables of input and expected result, by calling the
 * checks and formatters directly. No dialog, scene or server is started, so each case depends on
 * its arguments alone.
 */
using Client.Login;
using Client.Net;
using static Protocol.CMD_User_Service;

namespace ClientTests.Login;

/// <summary>Which input the account dialogs accept, and how they format what they show.</summary>
public sealed class AccountRulesTests
{
    /// <summary>
    /// The region and birthday are judged before the check digit: both bad cases also end in a
    /// wrong digit, yet their own fault is told. Fifteen digits are widened first: 110105 491231
    /// 002 gains the century 19 and the check character x. The holder's sex follows the digit
    /// before the check character, odd for a man.
    /// </summary>
    [Theory]
    [InlineData("11010119900307775", false, "身份证位数不正确")]
    [InlineData("110101199003077758", true, "北京,1990-03-07,男")]
    [InlineData("110101199003077759", false, "非法证号")]
    [InlineData("110101199002307758", false, "非法生日")]
    [InlineData("900101199003077758", false, "非法地区")]
    [InlineData("11010519491231002X", false, "身份证输入错误")]
    [InlineData("11010519491231002x", true, "北京,1949-12-31,女")]
    [InlineData("11010119900307775\n", false, "身份证输入错误")]
    [InlineData("110105491231002", true, "北京,1949-12-31,女 your Card ID:11010519491231002x")]
    [InlineData("110105491331002", false, "非法生日")]
    public void AnIdentityNumberTellsOfItsHolder(string card, bool good, string message)
    {
        var check = new CdCardCheck();
        // The tuple is evaluated from left to right, so Check has run before ErrMsg is read.
        Assert.Equal((good, message), (check.Check(card), check.ErrMsg));
    }

    /// <summary>
    /// A null fault means that the password is accepted. The underscore passes, although the
    /// message speaks of letters and digits.
    /// </summary>
    [Theory]
    [InlineData("", "secret1", "请输入密码")]
    [InlineData("short", "short", "密码只能使用6-8位英文或数字")]
    [InlineData("ninechars", "ninechars", "密码只能使用6-8位英文或数字")]
    [InlineData("with-it", "with-it", "密码只能使用6-8位英文或数字")]
    [InlineData("secret1", "secret2", "密码不一致")]
    [InlineData("_ecret1", "_ecret1", null)]
    public void ASecondPasswordIsShortAndPlain(string password, string again, string? fault) => Assert.Equal(fault, Pwd2Dialog.Fault(password, again));

    [Theory]
    [InlineData("阿海", true)]
    [InlineData("  海  ", false)]
    [InlineData("\u200B\u200B\u200B", false)]
    [InlineData("1234567890123456789012345678901", false)]
    public void ANicknameIsVisibleTrimmedAndShort(string name, bool good) => Assert.Equal(good, Protocol.NickNames.IsGood(name));

    /// <summary>
    /// Spaces are trimmed before counting. Ten digits come back unmasked.
    /// </summary>
    [Theory]
    [InlineData(" 13900001234 ", "139****1234")]
    [InlineData("1390000123", "1390000123")]
    public void APhoneIsShownMasked(string phone, string shown) => Assert.Equal(shown, PCenterDialog.PhoneChange(phone, '*'));

    /// <summary>
    /// 90061 seconds are 86400 + 3600 + 60 + 1, and the last second is dropped.
    /// </summary>
    [Theory]
    [InlineData(true, 5u, "永久")]
    [InlineData(false, 59u, "<1分钟")]
    [InlineData(false, 90_061u, "1天1时1分")]
    public void TimeLeftIsToldInDays(bool forever, uint seconds, string text) => Assert.Equal(text, PCenterDialog.TimeLeft(forever, seconds));

    [Fact]
    public void AWingTellsOnlyWhatItAdds()
    {
        Assert.Equal("", PCenterDialog.Describe(new tagWingInfoForUser()));
        // The values are hundredths of a percent: 150 gives 1.5%, 10 gives 0.1%. Entries of zero
        // add no line.
        Assert.Equal("普通鱼捕获概率加成1.5%\n每发射100发子弹捕鱼概率+0.1%（最高+2%）\n", PCenterDialog.Describe(new tagWingInfoForUser
        {
            wAddProValue = [0, 150, 0, 0, 0, 0], wFireCount = 100, wAddProForFire = 10, wMaxFireAdd = 200,
        }));
    }

    /// <summary>
    /// The code may be a number or a string of digits. Without a usable code the whole answer is
    /// null, even if it has a message.
    /// </summary>
    [Theory]
    [InlineData("""{"code":"0","msg":"好"}""", 0, "好")]
    [InlineData("""{"code":1,"msg":null}""", 1, "")]
    [InlineData("""{"code":"x","msg":""}""", null, null)]
    [InlineData("""{"msg":"好"}""", null, null)]
    [InlineData("[1]", null, null)]
    [InlineData("<html>", null, null)]
    public void AWebServiceAnswersWithACodeAndWords(string text, int? code, string? msg) =>
        Assert.Equal((code, msg), (WebAnswer.Parse(text)?.Code, WebAnswer.Parse(text)?.Msg));

    /// <summary>
    /// The lone brace in the address must survive, which string.Format would refuse.
    /// </summary>
    [Fact]
    public void WhatIsTypedStaysOneValueOfAnAddress() =>
        Assert.Equal("http://x?a=1%262&b={&c=%7B1%7D", WebAnswer.Address("http://x?a={0}&b={&c={1}", "1&2", "{1}"));
}
