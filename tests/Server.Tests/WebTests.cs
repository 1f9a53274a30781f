using System.Text.Json;
using Xunit;

namespace Server.Tests;

public class WebTests : ServerTest
{
    [Fact]
    public async Task The_configuration_has_every_key_that_clients_require()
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
        Assert.Equal(keys, config.EnumerateObject().Select(p => p.Name));

        var look = config.GetProperty("ServerUrl").GetString() + "/ws/MobileInterface.ashx?action=";
        Assert.Equal("127.0.0.1", await http.GetStringAsync(look + "getuserip"));
        var service = JsonDocument.Parse(await http.GetStringAsync(look + "getservice")).RootElement;
        Assert.True(service.TryGetProperty("kefu", out _) && service.TryGetProperty("WePublic", out _));
        Assert.True((await http.PostAsync(look + "uploaderrlog&sort=logon", new StringContent("log"))).IsSuccessStatusCode);
    }
}
