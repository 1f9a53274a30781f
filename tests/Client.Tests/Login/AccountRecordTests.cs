/*
 * Checks the store of remembered accounts, which keeps one enciphered file for each account under
 * the cache folder and its key in the data folder, and the sign-in kept by Wechat. The tests write
 * through AccountRecord and then damage, age or delete the files themselves to see what is still
 * listed. BundleFolder is created before each test and disposed after it.
 */
using Client.Framework;
using Client.Login;
using ClientTests.Boot;
using Engine;

namespace ClientTests.Login;

public sealed class AccountRecordTests : IDisposable
{
    private readonly BundleFolder _folder = new();

    private static string Folder => Path.Combine(Host.Current.CacheFolder, "Account");

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void AccountsAreRememberedEncipheredUntilTheyAreDeleted()
    {
        var digest = Util.md5("secret");
        AccountRecord.AddOrUpdateAccountItem("abc", Util.md5("older"));
        // The same account is written twice. The second digest has to replace the first, so that
        // one entry remains.
        AccountRecord.AddOrUpdateAccountItem("abc", digest);
        AccountRecord.AddOrUpdateAccountItem("小海", digest);

        // One byte for the length, three for the account and 66 for the digest, padded to blocks of 16.
        var file = File.ReadAllBytes(Path.Combine(Folder, "abc"));
        // 1 + 3 + 66 is 70, and the next multiple of 16 is 80.
        Assert.Equal(80, file.Length);
        // Accounts are listed by the time of their last change, latest first. Both files were
        // written almost at once, so one is aged by a day to make the order certain.
        File.SetLastWriteTimeUtc(Path.Combine(Folder, "abc"), DateTime.UtcNow.AddDays(-1));
        Assert.Equal([new("小海", digest), new("abc", digest)], AccountRecord.GetCountRecord().Values);

        AccountRecord.DeleteAccountItem("abc");
        // Deleting an account that isn't stored must pass without an exception and leave the
        // others alone.
        AccountRecord.DeleteAccountItem("nobody");
        Assert.Equal("小海", Assert.Single(AccountRecord.GetCountRecord()).Key);
    }

    [Fact]
    public void DamagedFilesAreSkippedAndThoseOfAnotherInstallationToo()
    {
        AccountRecord.AddOrUpdateAccountItem("whole", "digest");
        File.WriteAllText(Path.Combine(Folder, "broken"), "no account");
        File.WriteAllText(Path.Combine(Folder, "empty"), "");
        Assert.Equal("whole", Assert.Single(AccountRecord.GetCountRecord()).Key);

        // Without the old key the earlier file can't be read and is passed over like a damaged
        // one. The next account is stored under a new key and is the only one listed.
        File.Delete(Path.Combine(Host.Current.DataFolder, "account.key"));
        Assert.Empty(AccountRecord.GetCountRecord());
        AccountRecord.AddOrUpdateAccountItem("new", "digest");
        Assert.Equal("new", Assert.Single(AccountRecord.GetCountRecord()).Key);
    }

    [Fact]
    public void WithoutAKeyNothingIsRememberedBeyondThisRun()
    {
        // A directory with the key's name stops the key from being read or written as a file.
        // Deciphering then gives an empty text, but an account added in this run is still listed.
        Directory.CreateDirectory(Path.Combine(Host.Current.DataFolder, "account.key"));
        Assert.Equal("", Wechat.Decryptor("c2VjcmV0"));
        AccountRecord.AddOrUpdateAccountItem("new", "digest");
        Assert.Equal("new", Assert.Single(AccountRecord.GetCountRecord()).Key);
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../settings.json")]
    [InlineData(@"a\b")]
    public void AnAccountThatIsNoFileNameTouchesNoFile(string account)
    {
        // The folder is made beforehand, because no account is stored here and GetFiles would
        // throw on a missing folder. The settings file lies one level above it, just where the
        // third name would lead.
        Directory.CreateDirectory(Folder);
        var settings = Path.Combine(Host.Current.CacheFolder, "settings.json");
        File.WriteAllText(settings, "{}");
        AccountRecord.AddOrUpdateAccountItem(account, "digest");
        AccountRecord.DeleteAccountItem(account);
        Assert.Equal("{}", File.ReadAllText(settings));
        Assert.Empty(Directory.GetFiles(Folder));
    }

    [Fact]
    public void ASignInByAnotherPlatformIsKeptUntilItIsCancelled()
    {
        Assert.False(Wechat.IsAuthorized(out _, out _, out _, out _));
        Wechat.Authorize(1, "union", "小海", "http://head");
        Assert.True(Wechat.IsAuthorized(out var sex, out var unionid, out var nickname, out var head));
        Assert.Equal((1, "union", "小海", "http://head"), (sex, unionid, nickname, head));
        Wechat.CancelAuthorize();
        // A cancelled sign-in also resets the out values, so a caller that ignores the result gets
        // 0 and an empty id.
        Assert.False(Wechat.IsAuthorized(out sex, out unionid, out _, out _));
        Assert.Equal((0, ""), (sex, unionid));

        // Characters outside ASCII don't survive the cipher and come back as a question mark. The
        // nickname above does come back whole.
        Assert.Equal("uni?on", Wechat.Decryptor(Wechat.Encryptor("uni海on")));
        Assert.Equal("", Wechat.Decryptor(""));
        // Text that isn't base64 gives an empty result and no exception.
        Assert.Equal("", Wechat.Decryptor("no base64!"));
    }
}
