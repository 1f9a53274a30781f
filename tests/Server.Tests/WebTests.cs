/*
 * Tests the server's web side over real HTTP connections: how it copes with unfinished requests,
 * the entry of an invitation code, and the configuration with the addresses it hands out. Players
 * are registered through the game protocol first where a test needs them, and the results are
 * checked in the HTTP answers and in the server's own accounts.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Server.Tests;

public class WebTests : ServerTest
{
    [Fact]
    public async Task OrdersThatNeverComeHoldUpNobody()
    {
        // The connections are all open before the first byte is written, so the server has to hold
        // a hundred of them at once.
        TcpClient[] halves = [.. Enumerable.Range(0, 100).Select(_ => new TcpClient("127.0.0.1", Server.HttpPort))];
        // The header announces 99 bytes but only the 7 of "userid=" follow, so each request stays
        // 92 bytes short of its end.
        foreach (var half in halves)
            half.GetStream().Write("POST /order HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Length: 99\r\n\r\nuserid="u8);
        // Gives the server time to begin reading the unfinished requests before the clock starts.
        await Task.Delay(200);
        using var http = new HttpClient();
        var watch = Stopwatch.StartNew();
        Assert.NotEqual("", await http.GetStringAsync(Server.ConfigAddress));
        Assert.True(watch.Elapsed.TotalSeconds < 4, $"{watch.Elapsed}");
        foreach (var half in halves) half.Dispose();
    }

    [Fact]
    public async Task WhoHasInvitedAPlayerReadsThatHeHasCome()
    {
        using var client = Connect();
        var (friend, player) = (Server.Accounts.Find(Register(client, "ahai").dwUserID)!, Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!);
        // The signature is the lowercase hexadecimal MD5 of three parts joined without separators:
        // for game ID 1234 the text begins with 12341, and the password follows.
        var sign = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes($"{player.GameID}1{player.DynamicPassword}")));
        using var http = new HttpClient();
        // The same code is submitted twice. Both requests must be answered with success, yet the
        // friend may find only one letter about it, which Assert.Single checks below.
        for (var times = 0; times < 2; times++)
        {
            var answer = await http.GetStringAsync($"http://127.0.0.1:{Server.HttpPort}/changecode?id={player.GameID}&os=1&sign={sign}&code={friend.GameID}");
            Assert.Equal("邀请码提交成功！", JsonDocument.Parse(answer).RootElement.GetProperty("msg").GetString());
        }
        Assert.Single(friend.Letters, letter => letter.Text.Contains("xiaohai"));
    }

    [Fact]
    public async Task TheConfigurationHasEveryKeyThatClientsRequire()
    {
        string[] keys =
        [
            "LoginAddress", "ChatAddress", "ServerUrl", "ATAuthUrl", "Apkstore", "Appstore", "RankAddress", "SendCode",
            "SendChangeDataKey", "PasswordBack", "SpreadGetUrl", "SpreadGetUrlOnline", "SpreadImageUrl", "OrderAddress",
            "ExchangeInterfaceExmob", "ExchangeInterfaceExecard", "RedPacketUrl", "RealName", "WXPayRedirect", "HeepayUrl",
            "MinigameUrl", "HuaweiOrderSubmitUrl",
        ];
        using var http = new HttpClient();
        var config = JsonDocument.Parse(await http.GetStringAsync(Server.ConfigAddress + "?tick=1")).RootElement;
        // Sequences are compared by order and length too, so a key that is added, removed or moved
        // in the configuration must be changed in the list above as well.
        Assert.Equal(keys, config.EnumerateObject().Select(p => p.Name));

        // The address ends with the name of its parameter, so each request below only appends an
        // action, and the last one a further parameter.
        var look = config.GetProperty("ServerUrl").GetString() + "/ws/MobileInterface.ashx?action=";
        Assert.Equal("127.0.0.1", await http.GetStringAsync(look + "getuserip"));
        var service = JsonDocument.Parse(await http.GetStringAsync(look + "getservice")).RootElement;
        Assert.True(service.TryGetProperty("kefu", out _) && service.TryGetProperty("WePublic", out _));
        // The configured address is a format string that has to be filled in before it can be
        // requested.
        var invitation = string.Format(config.GetProperty("SpreadGetUrl").GetString()!, "Android1001");
        Assert.Contains("朋友", await http.GetStringAsync(invitation));
        Assert.True((await http.PostAsync(look + "uploaderrlog&sort=logon", new StringContent("log"))).IsSuccessStatusCode);
    }
}
