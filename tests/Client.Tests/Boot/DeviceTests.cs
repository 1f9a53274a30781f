/*
 * Checks that Device.Id stays the same through damaged, locked and older files, and that Settings
 * objects sharing one file keep each other's changes. The number is kept twice in the data folder,
 * in "machine" and in settings.json, and each copy must be able to restore the other. Start plays
 * the part of a new launch: it reads the settings afresh and then asks for the number.
 */
using Client.Boot;
using Engine;

namespace ClientTests.Boot;

/// <summary>The machine's number is all that identifies a visitor, so it must not get lost.</summary>
public sealed class DeviceTests : IDisposable
{
    private readonly BundleFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    private static string SettingsFile => Path.Combine(Host.Current.DataFolder, "settings.json");

    private static string Start()
    {
        Host.Current.Settings = new Settings(SettingsFile);
        return Device.Id;
    }

    [Theory]
    [InlineData("machine", "")]
    [InlineData("machine", "0123456789abcdef0123456789abcdef")]
    [InlineData("machine", null)]
    [InlineData("settings.json", "")]
    [InlineData("settings.json", "{\"volume\":")]
    [InlineData("settings.json", "[1]")]
    [InlineData("settings.json", null)]
    public void TheMachineNumberSurvivesDamageToOneOfItsFiles(string file, string? content)
    {
        var id = Start();
        for (var again = 0; again < 2; again++)
        {
            // The second file is damaged right after the first was, so the number survives only if
            // the Start in between repaired the first. The second round checks in the same way
            // that the other file was repaired too.
            foreach (var damaged in new[] { file, file == "machine" ? "settings.json" : "machine" })
            {
                var path = Path.Combine(Host.Current.DataFolder, damaged);
                if (content == null) File.Delete(path);
                else File.WriteAllText(path, content);
                Assert.Equal(id, Start());
            }
        }
    }

    [Theory]
    [InlineData("machine")]
    [InlineData("settings.json")]
    public void NothingIsWrittenOverAFileThatAnotherProgramHolds(string file)
    {
        var id = Start();
        Host.Current.Settings.Set("volume", 3);
        Host.Current.Settings.Set("name", "old");
        Host.Current.Settings.Save();
        using (new FileStream(Path.Combine(Host.Current.DataFolder, file), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Assert.Equal(id, Start());
            Host.Current.Settings.Set("name", "new");
            Host.Current.Settings.Save();
        }
        // If settings.json was the file held, these settings were created while it could not be
        // read. Saving now must add "new" and still keep the volume of 3 that is on disk.
        Host.Current.Settings.Save();
        Assert.Equal(id, Start());
        Assert.Equal((3, "new"), (Host.Current.Settings.GetInt("volume"), Host.Current.Settings.GetText("name")));
    }

    [Theory]
    [InlineData("}")]
    [InlineData(",\"volume\":\"")]
    public void TheMachineNumberIsTakenFromTheSettingsOfAnOlderVersion(string rest)
    {
        Directory.CreateDirectory(Host.Current.DataFolder);
        // The second case leaves the JSON cut off inside a string, so the number has to be found
        // in text that does not parse.
        File.WriteAllText(SettingsFile, "{\"machine\":\"0123456789abcdef0123456789abcdef\"" + rest);
        Assert.Equal("0123456789abcdef0123456789abcdef", Start());
        File.Delete(SettingsFile);
        // With the settings gone, the number can only come from the copy that the first Start
        // made.
        Assert.Equal("0123456789abcdef0123456789abcdef", Start());
    }

    /// <summary>A new number would make the visitor another player, and be written over the old one.</summary>
    [Fact]
    public void NoNumberIsMadeWhileTheOnlyCopyCannotBeRead()
    {
        var id = Start();
        File.Delete(Path.Combine(Host.Current.DataFolder, "machine"));
        using (new FileStream(SettingsFile, FileMode.Open, FileAccess.Read, FileShare.None)) Assert.Throws<IOException>(Start);
        // Start is not called again, so the settings created while the file was locked must find
        // the number once it is free.
        Assert.Equal(id, Device.Id);
    }

    /// <summary>A second game says that the first must be closed, and is used when that is done.</summary>
    [Fact]
    public void EachGameSavesOnlyWhatItHasChanged()
    {
        Start();
        var (first, second) = (new Settings(SettingsFile), new Settings(SettingsFile));
        first.Set("volume", 0);
        first.Remove("machine");
        first.Save();
        second.Set("cannon", 3);
        second.Save();
        var later = new Settings(SettingsFile);
        // The default of 1 tells a saved 0 from a missing volume. The second save must neither
        // drop that 0 nor bring back "machine", which it had read before the first removed it.
        Assert.Equal((0, 3, false), (later.GetInt("volume", 1), later.GetInt("cannon"), later.Has("machine")));
    }
}
