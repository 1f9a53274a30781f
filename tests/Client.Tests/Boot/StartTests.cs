/*
 * Checks the steps of a start that judge what comes from outside: the server's configuration, the
 * channel text, bundle names and fetched bundles, and also the log file. The tests call static
 * members directly and run no whole game. Since that state outlives a test, Dispose resets the
 * channel, and the configuration test restores its own values.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Client.Boot;
using Engine;
using Protocol;

namespace ClientTests.Boot;

public sealed class StartTests : IDisposable
{
    private readonly BundleFolder _folder = new();

    public void Dispose()
    {
        AppConst.Channel = 1001;
        _folder.Dispose();
    }

    [Fact]
    public async Task AConfigurationIsTakenWholeOrNotAtAll()
    {
        // Port 0 lets the system pick free ports, so the test can't clash with another server. The
        // address is then asked of the server.
        using var server = Server.PracticeServer.Start(new() { LoginPort = 0, ChatPort = 0, HttpPort = 0 });
        using var http = new HttpClient();
        var good = await http.GetStringAsync(server.ConfigAddress);
        var values = JsonSerializer.Deserialize<Dictionary<string, object?>>(good)!;
        var before = AppConst.ServerUrl;
        try
        {
            values["ServerUrl"] = "http://other";
            values.Remove("RealName");
            foreach (var bad in new[] { "", "[]", "null", "<html/>", JsonSerializer.Serialize(values) })
                Assert.Throws<InvalidDataException>(() => AppConst.LoadServerConfig(bad));
            Assert.Equal(before, AppConst.ServerUrl);

            // A value may be null but not missing: null is accepted and read as an empty text.
            values["RealName"] = null;
            AppConst.LoadServerConfig(JsonSerializer.Serialize(values));
            Assert.Equal(("http://other", ""), (AppConst.ServerUrl, AppConst.RealName));
        }
        finally
        {
            // Loading good sets ServerUrl as well, so the address from before has to be put back
            // after it.
            AppConst.LoadServerConfig(good);
            (AppConst.ServerUrl, AppConst.ATAuthUrl) = (before, before);
        }
    }

    /// <summary>
    /// Names and numbers lead to the same channel: " 3010\n" is trimmed and gives 3010 with the
    /// name "Android2110". A number without a name, like 5000, is its own name, and "abc" gives 0.
    /// </summary>
    [Theory]
    [InlineData("Android2110", 3010, "Android2110", false)]
    [InlineData(" 3010\n", 3010, "Android2110", false)]
    [InlineData("vivo", 11, "vivo", true)]
    [InlineData("Android6", 17, "Android6", false)]
    [InlineData("5000", 5000, "5000", true)]
    [InlineData("abc", 0, "0", true)]
    public void AChannelIsANameOrANumber(string text, int channel, string name, bool updates)
    {
        // Must come first, as the name and the update switch are read for the current channel.
        AppConst.Channel = AppConst.ParseChannel(text);
        Assert.Equal((channel, name, updates), (AppConst.Channel, AppConst.ChannelName, AppConst.EnableAppUpdate));
    }

    /// <summary>
    /// A plain file name passes, also with Chinese letters. Either slash, a drive colon, ".." and
    /// the empty name are refused, as they could lead out of the folder or to no file.
    /// </summary>
    [Theory]
    [InlineData("ui_幸运夺宝", true)]
    [InlineData("../settings.json", false)]
    [InlineData("a/b", false)]
    [InlineData(@"..\a", false)]
    [InlineData("c:a", false)]
    [InlineData("..", false)]
    [InlineData("", false)]
    public void AServerNamesOnlyFilesOfTheBundleFolder(string name, bool safe) => Assert.Equal(safe, BundleStore.IsSafe(name));

    [Fact]
    public void OnlyAWholeFileReplacesABundle()
    {
        // "new bundle", "old bundle" and "bad bundle" are all 10 bytes long, so the length can't
        // tell them apart and the hash has to.
        var bytes = Encoding.UTF8.GetBytes("new bundle");
        var item = new CMD_Login.GameResItem { szFileName = "one", iFileLength = bytes.Length, szSha1Value = Convert.ToHexString(SHA1.HashData(bytes)) };
        Directory.CreateDirectory(AssetBundleManager.pathStorage);
        File.WriteAllText(AssetBundleManager.pathStorage + "one", "old bundle");
        Assert.False(BundleStore.ValidateAB(item));

        // A download is first written under its Incoming name. Accept refuses this one, and the
        // old bundle must stay as it was.
        File.WriteAllText(BundleStore.Incoming(item), "bad bundle");
        Assert.False(BundleStore.Accept(item));
        Assert.Equal("old bundle", File.ReadAllText(AssetBundleManager.pathStorage + "one"));

        File.WriteAllBytes(BundleStore.Incoming(item), bytes);
        Assert.True(BundleStore.Accept(item));
        Assert.True(BundleStore.ValidateAB(item));
    }

    [Fact]
    public void TheLogCleansUpBehindItselfAndNeverFails()
    {
        LogToFile.Log("一行");
        var today = Assert.Single(LogToFile.Files);
        Assert.EndsWith("] 一行\r\n", File.ReadAllText(today));

        var old = Path.Combine(LogToFile.path, "log-20200101.txt");
        var other = Path.Combine(LogToFile.path, "other.txt");
        foreach (var file in new[] { old, other })
        {
            File.WriteAllText(file, "");
            // Both files get the same age of 49 hours, so only the name can decide that one goes
            // and the other stays.
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddHours(-49));
        }
        LogToFile.Clean();
        Assert.True(!File.Exists(old) && File.Exists(other) && File.Exists(today));

        Directory.Delete(LogToFile.path, recursive: true);
        // A file where the folder should be makes writing fail.
        File.WriteAllText(LogToFile.path, "in the way");
        // This listener writes each reported error to the log file, which can't be written. The
        // test passes only if that neither throws nor goes round in circles.
        Log.Written += WriteErrors;
        LogToFile.Log("lost");
        Log.Written -= WriteErrors;

        static void WriteErrors(LogKind kind, string text, string stack)
        {
            if (kind == LogKind.Error) LogToFile.Write(text);
        }
    }
}
