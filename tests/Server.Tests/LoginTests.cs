/*
 * Drives logon, registration, password reset and the listing of bundles through client connections
 * and checks the answers. Messages go by a main and a sub number; Ask sends a request and returns
 * the answer with the sub number named last. A test that needs its own database or folder disposes
 * of the inherited Server and puts another in its place before it connects, since Connect has to
 * reach the new one.
 */
using System.Text.Json;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

public class LoginTests : ServerTest
{
    [Fact]
    public void ALogonSendsAllListsAndThenTheirEnd()
    {
        using var client = Connect();
        client.Send(192, 3, new CMD_MB_RegisterAccounts { szAccounts = "xiaohai", szLogonPass = Password });
        // An empty list gives (0, 0) as its last entry, so the loop starts; it ends at (151, 200),
        // or when the client has nothing more to read.
        var told = new List<(int, int)>();
        while (told.LastOrDefault() != (151, 200) && client.Next() is { } next) told.Add((next.Main, next.Sub));
        // Only the first six messages have a fixed order; the two below may come anywhere before
        // the end.
        Assert.Equal([(192, 100), (192, 110), (192, 111), (192, 112), (192, 113), (151, 100)], told.Take(6));
        Assert.Contains((151, 101), told);
        Assert.Contains((151, 103), told);
    }

    /// <summary>
    /// The first case is a known account with a wrong password, the second an unknown account with
    /// a valid one. Both must get the same code and text, so the answer doesn't tell which part was
    /// wrong.
    /// </summary>
    [Theory]
    [InlineData("xiaohai", "00000000000000000000000000000000")]
    [InlineData("nobody", Password)]
    public void ALogonNeedsAKnownAccountAndItsPassword(string account, string password)
    {
        using var client = Connect();
        Register(client, "xiaohai");
        var failure = client.Ask<CMD_MB_LogonFailure>(192, 2, Logon(account, password), 101);
        Assert.Equal((1, "账号或密码错误，请重新输入！"), (failure.lErrorCode, failure.szDescribeString));
    }

    [Fact]
    public void AnAccountNameCanOnlyBeTakenOnce()
    {
        using var client = Connect();
        Register(client, "xiaohai");
        var again = new CMD_MB_RegisterAccounts { szAccounts = "xiaohai", szLogonPass = Password };
        Assert.Contains("已被注册", client.Ask<CMD_MB_LogonFailure>(192, 3, again, 101).szDescribeString);
    }

    [Fact]
    public void AccountsAndWalletsOutliveTheServer()
    {
        var file = Path.GetTempFileName();
        try
        {
            // The inherited server has no part in this test; the next two share one file, one
            // after the other.
            Server.Dispose();
            Server = Start(new() { Database = file });
            using (var client = Connect()) Register(client, "xiaohai");
            Server.Execute("give xiaohai 1 234");
            // The first server has to be down before the second starts, so that what the second
            // knows can only come from the file.
            Server.Dispose();

            Server = Start(new() { Database = file });
            using var later = Connect();
            var success = later.Ask<CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100);
            // The 234 given by the console come on top of a new player's gold, and the flag is
            // false because the account was found, not created.
            Assert.Equal((new Player().Gold + 234, false), (success.lUserScore, success.cbNewRegister));
        }
        finally
        {
            // Runs when an assertion fails, too, and stops the server before its database is
            // deleted.
            Server.Dispose();
            File.Delete(file);
        }
    }

    [Fact]
    public void AVisitorIsKnownByTheDevice()
    {
        using var client = Connect();
        var visitor = new CMD_MB_LogonVisitor { szMachineID = "device" };
        var first = client.Ask<CMD_MB_LogonSuccess>(192, 5, visitor, 100);
        var second = client.Ask<CMD_MB_LogonSuccess>(192, 5, visitor, 100);
        Assert.Equal((first.dwUserID, false), (second.dwUserID, second.cbNewRegister));
        Assert.True(first.cbNewRegister);
    }

    [Fact]
    public void WhoTriesPasswordsIsSentAwayAfterAFew()
    {
        using (var client = Connect()) Register(client, "xiaohai");
        using (var guesser = Connect())
        {
            // Sends all guesses without reading, each padded to 32 digits: 7 becomes 31 zeros and
            // a 7. Afterwards exactly five refusals can be read before the connection yields
            // nothing more.
            for (var i = 0; i < 50; i++) guesser.Send(192, 2, Logon("xiaohai", $"{i:D32}"));
            var refusals = 0;
            while (guesser.Next() != null) refusals++;
            Assert.Equal(5, refusals);
        }
        // A fresh connection with the right password still gets in, so the guesses haven't locked
        // the account.
        using var owner = Connect();
        owner.Ask<CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100);
    }

    [Fact]
    public async Task AForgottenPasswordIsReplacedByCodeAndTheCodeIsGoodOnce()
    {
        using var client = Connect();
        Register(client, "xiaohai");
        using var http = new HttpClient();
        var config = await http.GetStringAsync(Server.ConfigAddress);
        // The configuration holds a format string; its placeholder is filled with the account name
        // below.
        var address = JsonDocument.Parse(config).RootElement.GetProperty("PasswordBack").GetString()!;
        var answer = await http.GetStringAsync(string.Format(address, "xiaohai"));
        var message = JsonDocument.Parse(answer).RootElement.GetProperty("msg").GetString()!;
        // Collects every digit of the message, so the text may contain no digits besides the code.
        var code = string.Concat(message.Where(char.IsAsciiDigit));

        string newPassword = new('a', 32);
        var reset = new CMD_GP_ResetLogonPass { szAccounts = "xiaohai", szPassword = newPassword, szVerKey = "000000" };
        // The wrong code is tried first, which also shows that a failed try doesn't use up the
        // real one.
        client.Ask<CMD_GP_OperateFailure>(201, 107, reset, 501);
        reset.szVerKey = code;
        Assert.Equal(9, client.Ask<CMD_GP_OperateSuccess>(201, 107, reset, 500).wModeID);
        // The same request that has just succeeded is now refused, as its code is spent.
        client.Ask<CMD_GP_OperateFailure>(201, 107, reset, 501);

        client.Ask<CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", newPassword), 100);
        client.Ask<CMD_MB_LogonFailure>(192, 2, Logon("xiaohai", Password), 101);
    }

    [Fact]
    public async Task BundlesAreListedWithTheirDigestAndNothingElseIsServed()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "hall_prefab"), "abc");
        Server.Dispose();
        Server = Start(new() { Bundles = folder });
        using var client = Connect();
        var list = client.Ask<CMD_MB_PlatFormGameResConfig>(192, 7, null, 104);
        // The digest is the SHA-1 of the three bytes "abc" in upper-case hexadecimal.
        Assert.Equal(("hall_prefab", "A9993E364706816ABA3E25717850C26C9CD0D89D", 3),
            (list.FileItem[0].szFileName, list.FileItem[0].szSha1Value, list.FileItem[0].iFileLength));

        using var http = new HttpClient();
        // The query after the file name must not keep the file from being found.
        Assert.Equal("abc", await http.GetStringAsync(list.szDownUrl[0] + "hall_prefab?tick=1"));
        // The slashes are escaped because HttpClient would otherwise resolve the dots itself and
        // ask for a different path.
        Assert.False((await http.GetAsync(list.szDownUrl[0] + "..%2F..%2Fetc%2Fpasswd")).IsSuccessStatusCode);
        Directory.Delete(folder, recursive: true);
    }
}
