/*
 * Compares the tables of cannons, wings and fish with the files in the content folder. The first
 * tests turn table entries into file names and pass them to Missing, whose result must be empty,
 * so a failure lists the files that are absent. The others open drawings and prefabs as XML and
 * check that titles, numbers of pictures and skins agree with the tables or the file names.
 */
using System.Xml.Linq;
using Client.Tables;
using ClientTests.Boot;
using Define3D = Client.Tables.Fish3D.Define;

namespace ClientTests.Tables;

/// <summary>The game's content has every picture, model and sound that a seat or a sea can need.</summary>
public sealed class ContentTests
{
    /// <summary>
    /// Both ends are included: the levels run from 0 to Max_VipLevel, hence the + 1.
    /// </summary>
    private static IEnumerable<int> Levels => Enumerable.Range(0, Define.Max_VipLevel + 1);

    /// <summary>
    /// Gun type 0 stands for no special cannon, so CannonId goes by the level. The special ones are
    /// added from their own table.
    /// </summary>
    [Fact]
    public void EveryCannonHasItsFigureItsBulletAndItsNet() => Assert.Empty(Missing(
        Levels.Select(level => Define.CannonId(0, level)).Concat(Levels.Select(level => Define3D.CannonId(0, level))).Concat(Define.SpecialGunValue.Values)
            .SelectMany(FilesOf)));

    [Fact]
    public void EveryCannonWingAndRuneHasItsPicture() => Assert.Empty(Missing(
        [.. Define.SpecialGunValue.Values.Concat(Define.WingIdName.Keys).Concat(Define.GloryRunesValue.Values)
            .Select(id => $"ui_common/property_atlas/property{id}.svg"),
        .. Define.WingIdName.Keys.Select(id => $"hall_wings/wing{id}.prefab")]));

    /// <summary>The kinds 59 to 65 carry tickets, and share one model.</summary>
    [Fact]
    public void EveryFishOfThe3DSeaHasItsFigure() => Assert.Empty(Missing(
        Define.Fish3DNameForKind.Keys.Select(kind => $"fish3d_image5/{(kind is > 59 and <= 65 ? 59 : kind):00}.prefab")));

    /// <summary>
    /// Range takes a start and a count, so these are the kinds 84 to 93.
    /// </summary>
    [Fact]
    public void EveryGodHasADeathAndASoundOfItsOwn() => Assert.Empty(Missing(
        Enumerable.Range(84, 10).SelectMany(kind => new[] { $"fish3d_effect/Empty_Boss{kind}DeadEffect.prefab", $"fish3d_sound2/god_{kind}.sound" })));

    /// <summary>A drawing names its fish and says how many pictures show it swimming. Two kinds of piranha have the numbers of other fish.</summary>
    [Theory]
    [InlineData("fish_spriteatlas", 75)]
    [InlineData("fishboss_spriteatlas", 15)]
    public void EachFishSwimsUnderItsOwnName(string bundle, int kinds)
    {
        var (names, frames) = bundle == "fish_spriteatlas" ? (Define.Fish2DNameForKind, Define.ActiveFish) : (Define.BossScenFishNameForKind, Define.ActiveBSFish);
        for (var kind = 0; kind < kinds; kind++)
        {
            // Files count from 1 and kinds from 0, so kind 0 is fish1.svg. A kind whose drawing
            // isn't found exactly once is passed over, not reported.
            if (kind is 54 or 55 || Directory.GetFiles(BundleFolder.Content(bundle), $"fish{kind + 1}.svg", SearchOption.AllDirectories) is not [var file]) continue;
            var drawing = XDocument.Load(file).Root!;
            // Name and number are joined into one text, so that a failure shows both. A drawing
            // without data-frames counts as one picture.
            Assert.Equal($"{drawing.Elements().First(static part => part.Name.LocalName == "title").Value}, {drawing.Attribute("data-frames")?.Value ?? "1"} pictures",
                $"{names[kind]}, {frames[kind]} pictures");
        }
    }

    /// <summary>Figures share their bones, and differ by their skins alone.</summary>
    [Fact]
    public void EachFigureHasItsOwnSkin()
    {
        // Pairs the name that a figure should have with the skin it wears; they are compared at
        // the end.
        var skins = new List<(string Name, string Skin)>();
        foreach (var bundle in new[] { "fish_image2", "fish3d_image2" })
            foreach (var file in Directory.GetFiles(BundleFolder.Content(bundle), "cannon*.prefab"))
                if (XDocument.Load(file).Root!.Attribute("figure.skin")?.Value is { } skin) skins.Add((Path.GetFileNameWithoutExtension(file), skin));
        // The number in the file name belongs to a god: fish_84 has to wear a skin called god84.
        foreach (var file in Directory.GetFiles(BundleFolder.Content("fish_item_prefab"), "fish_*.prefab"))
            skins.AddRange(SkinsIn(XDocument.Load(file).Root!).Select(skin => (Path.GetFileNameWithoutExtension(file).Replace("fish_", "god", StringComparison.Ordinal), skin)));
        foreach (var figure in XDocument.Load(BundleFolder.Content("fish_redpackage_prefab/FishItem.prefab")).Descendants("Object"))
        {
            // Splits a name at its underscores, with the number last. An object with no skin or
            // several, such as a parent of many figures, is skipped. For example, fish_boss_3
            // becomes fish4, since skins count from 1 there, while another family with 3 becomes
            // boss3.
            if (figure.Attribute("name")?.Value.Split('_') is not [.. var family, var kind] || SkinsIn(figure).ToArray() is not [var skin]) continue;
            skins.Add((family is ["fish", "boss"] ? $"fish{int.Parse(kind) + 1}" : $"boss{kind}", skin));
        }
        // Assert.All passes on an empty list, so without this a moved folder or renamed attribute
        // could go unnoticed.
        Assert.True(skins.Count > 40);
        Assert.All(skins, static one => Assert.Equal(one.Name, one.Skin.Split('/')[^1]));

        static IEnumerable<string> SkinsIn(XElement part) => part.Descendants("skeleton").Select(static figure => figure.Attribute("skin")?.Value).OfType<string>();
    }

    private static IEnumerable<string> FilesOf(int cannon)
    {
        var bundle = Define.CannonBundle(cannon);
        yield return $"{bundle}/cannon{cannon}.prefab";
        // A cannon below 2000 with its own bullet is a single model; the others are put together
        // from three drawings.
        if (cannon < 2000 && Define.HasOwnBullet(cannon)) yield return $"{bundle}/cannon{cannon}.model";
        else foreach (var part in new[] { "barrel", "ring", "head" }) yield return $"{bundle}/cannon{cannon}_{part}.svg";
        yield return $"{bundle}/net{cannon}.svg";
        // Shared bullets count from 1, so cannon 9 needs zidan10_1.svg. A cannon with its own
        // bullet needs a prefab only if the bullet is of the normal type, not a laser, for
        // instance.
        if (!Define.HasOwnBullet(cannon)) yield return $"{bundle}/Canon_sp/zidan{cannon + 1}_1.svg";
        else if (Client.Tables.Fish3D.ConnonConfig.Of(cannon).bulletTpye == ConnonBulletAvatarType.Normal) yield return $"{bundle}/bullet{cannon}.prefab";
    }

    private static IEnumerable<string> Missing(IEnumerable<string> files) => files.Where(file => !File.Exists(BundleFolder.Content(file)));
}
