/*
 * Compares the client's sound tables with the content folder on disk: each listed name must have a
 * .sound file in the bundle folder it is paired with.
 */
using Flat = Client.Tables.SFXResName;
using Round = Client.Tables.Fish3D.SFXResName;

namespace ClientTests.Tables;

public sealed class SoundTablesTests
{
    public static TheoryData<string, string[]> Lists => new()
    {
        { "fish_sound1", [.. Flat.Music_Game, .. Flat.FishGame_Effect] },
        { "fish_sound2", [.. Flat.FishSpecial, .. Flat.FishGame_FishVoice] },
        { "fishboss_sound2", Flat.BossSceneFishGame_Effect },
        { "fish3d_sound1", Round.Music_Game },
        { "fish3d_sound2", [.. Round.FishGame_Fishd.Where(name => name != "")] },
    };

    [Theory]
    [MemberData(nameof(Lists))]
    public void EverySoundOfTheTablesIsInItsBundle(string bundle, string[] names)
    {
        // Climbs from the test's output folder to the nearest ancestor that holds a content
        // folder.
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(root.FullName, "content"))) root = root.Parent!;
        // The table's own extension is swapped, so "a.mp3" would be looked up as "a.sound".
        var missing = names.Where(name => !File.Exists(Path.Combine(root.FullName, "content", bundle, Path.ChangeExtension(name, ".sound"))));
        Assert.Empty(missing);
    }
}
