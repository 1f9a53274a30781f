/*
 * Walks through the lists of runes, cannons and wings as a player would and compares the page with
 * the server's data. The constructor logs on and enriches the player; each test then changes that
 * player on the server, opens a page on the right tab through Open and presses row after row.
 * Press lets half a second pass after a click, so that its effects are there when the texts or the
 * player are read.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using Server;

namespace ClientTests.Dialogs;

/// <summary>Each rune, cannon and wing of a list can be looked at and put on, and shows the bonus that the server gives for it.</summary>
public sealed class EquipmentTests : IDisposable
{
    private readonly SteppedGame _game = new();
    private readonly HallPages _hall;

    public EquipmentTests()
    {
        _hall = new(_game);
        _game.LogOn();
        _hall.Enrich();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachRuneTellsItsBonusAndIsPutOn()
    {
        var glory = _hall.Player.Glory;
        for (var rune = 0; rune < GloryRune.All.Length; rune++) glory.RuneLevels[rune] = 1 + (rune % 7);
        var page = Open("Empty_GloryVip", "GloryVip_Tab6");
        foreach (var (i, rune) in GloryRune.All.Index())
        {
            var row = page.FindBelow("Empty_GloryVip_Runes_Content")!.Children[i];
            Assert.Equal(rune.Name, Look.Read(row, "Text_GloryVip_Runes_name"));
            Press(row.Find("Empty_GloryVip_RunesBg")!);
            Assert.Equal(rune.Name, Look.Read(page, "Text_GloryVip_Runes_UpTip"));
            Press(page.FindBelow("Button_GloryVIp_Preview_Equip")!);
            // The runes that are put on form a mask with one bit each, so rune 3 alone gives 8.
            Assert.Equal(1L << i, glory.Runes);
            Assert.Equal(Bonus(i), Number("Text_GloryVip_Preview_Function"));
            // Raising the level on the server makes Bonus return what the page, which is not
            // opened again, announces for the next level.
            glory.RuneLevels[i]++;
            Assert.Equal(Bonus(i), Number("Text_GloryVip_Preview_NextEffect"));
            Press(page.FindBelow("Button_GloryVIp_Preview_UnEquip")!);
            Assert.Equal(0, glory.Runes);
        }

        // Kind 2 shows its bonus as it is; the others are kept in hundredths, so 250 is shown as
        // 2.5.
        decimal Bonus(int rune) => GloryRune.BonusOf(_hall.Player, (RunePower)rune) / (GloryRune.All[rune].Kind == 2 ? 1m : 100m);

        decimal Number(string text) => HallPages.Numbers(Look.Read(page, text)).Single();
    }

    [Theory]
    [InlineData("PCenter_RightButton_1", "PCenter_ConnonContent", "PCenter_Text_ConnonName", "PCenter_Text_ConnonAddFire")]
    [InlineData("PCenter_RightButton_2", "PCenter_WingContent", "PCenter_Text_WingName", "PCenter_Text_WingAddType")]
    public void EachPieceTellsItsNameAndBonus(string tab, string list, string name, string bonus)
    {
        (_hall.Player.Cannons, _hall.Player.Wings) = (0xFFFF, 0xFFFF);
        var page = Open("Empty_NewPCenter", tab);
        // A cannon without extra fire expects an empty text, which any text contains. A wing's
        // wAddExp is in hundredths of a percent: 500 reads 5%.
        var known = Equipment.CannonShop(_hall.Player).Select(static cannon => (cannon.szCannonName, cannon.cbAddFire == 0 ? "" : $"{cannon.cbAddFire}%"))
            .Concat(Equipment.WingShop(_hall.Player).Select(static wing => (wing.szWingName, $"{wing.wAddExp / 100}%"))).ToDictionary();
        var rows = page.FindBelow(list)!.Children.ToArray();
        Assert.True(rows.Length > 3);
        foreach (var row in rows)
        {
            Press(row);
            Assert.Equal(Look.Read(row, "Text_Name"), Look.Read(page, name));
            Assert.Contains(known[Look.Read(row, "Text_Name")], Look.Read(page, bonus));
        }
    }

    private SceneObject Open(string template, string tab)
    {
        var open = _hall.Open(Array.Find(HallPanelKind.All, kind => kind.Template == template)!)!.Object;
        Press(open.FindBelow(tab)!);
        _game.Pass(0.5);
        return open;
    }

    private void Press(SceneObject button)
    {
        button.GetComponent<Button>()!.Click();
        _game.Pass(0.5);
    }
}
