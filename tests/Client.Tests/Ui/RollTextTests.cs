/*
 * Checks how RollText.Parse cuts a marked message into words and item pictures, joining the pieces
 * with | so that one string shows their order and borders.
 */
using Client.Ui;

namespace ClientTests.Ui;

public class RollTextTests
{
    /// <summary>
    /// A zero-width space after &lt; keeps a player's name from forming a tag, and an unknown fish
    /// number gets the general word.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a [player]Bo[/player] b", "a <color=#00FFFF>Bo</color> b")]
    [InlineData("[player]<size=99>[item]5[/item][/player]", "<color=#00FFFF><\u200Bsize=99>[item]5[/item]</color>")]
    [InlineData("[fish]0[/fish], [fish]1[/fish]", "<color=#FF0000>红鲷鱼</color>, <color=#FF0000>蓝鲷鱼</color>")]
    [InlineData("[fish]9999[/fish]", "<color=#FF0000>鱼</color>")]
    [InlineData("got [item]5[/item] now [item]8[/item]", "got |{5}| now |{8}")]
    [InlineData("[item]x[/item] [item]5 [player] [/fish]", "[item]x[/item] [item]5 [player] [/fish]")]
    public void MarksBecomeColoursNamesAndPictures(string message, string expected) =>
        Assert.Equal(expected, string.Join('|', RollText.Parse(message).Pieces.Select(p => p.Item == 0 ? p.Words : $"{{{p.Item}}}")));
}
