using System.Text.Json;

namespace Client.Boot;

/// <summary>Addresses of the servers, from the configuration that is downloaded at the start. {0}, {1} and so on are placeholders for values.</summary>
public static partial class AppConst
{
    public static string LoginAddress { get; set; } = "127.0.0.1";

    /// <summary>Address of the chat server, for scripts. The client itself uses the login server's address for chats.</summary>
    public static string ChatAddress { get; set; } = "127.0.0.1";

    /// <summary>Addresses of the web service: general requests, and those about an account.</summary>
    public static string ServerUrl { get; set; } = "http://127.0.0.1:18480";
    public static string ATAuthUrl { get; set; } = "http://127.0.0.1:18480";

    /// <summary>Download address of a new program version; {0} is the channel, {1} the version.</summary>
    public static string Apkstore { get; set; } = "";
    public static string Appstore { get; set; } = "";

    /// <summary>Address of the page that offers the game; {0} is the channel.</summary>
    public static string SpreadGetUrl { get; set; } = "";

    /// <summary>Like <see cref="SpreadGetUrl"/>, for the channels of app stores.</summary>
    public static string SpreadGetUrlOnline { get; set; } = "";
    public static string SpreadImageUrl { get; set; } = "";

    public static string RankAddress { get; set; } = "";

    // Text messages with codes, and what players confirm with them
    public static string SendCode { get; set; } = "";
    public static string SendChangeDataKey { get; set; } = "";
    public static string PasswordBack { get; set; } = "";
    public static string RealName { get; set; } = "";

    // Orders and exchanges
    public static string OrderAddress { get; set; } = "";
    public static string ExchangeInterfaceExmob { get; set; } = "";
    public static string ExchangeInterfaceExecard { get; set; } = "";
    public static string RedPacketUrl { get; set; } = "";
    public static string WXPayRedirect { get; set; } = "";
    public static string HeepayUrl { get; set; } = "";
    public static string MinigameUrl { get; set; } = "";
    public static string HuaweiOrderSubmitUrl { get; set; } = "";

    /// <summary>Sets all addresses. Throws <see cref="InvalidDataException"/> and changes nothing if the text isn't valid or an address is missing.</summary>
    public static void LoadServerConfig(string jsonData)
    {
        Dictionary<string, JsonElement> values;
        try
        {
            values = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(jsonData) ?? [];
        }
        catch (JsonException error)
        {
            throw new InvalidDataException("the server configuration is not a JSON object", error);
        }
        var missing = ServerFields.Keys.Except(values.Keys);
        if (missing.Any()) throw new InvalidDataException($"the server configuration lacks {string.Join(", ", missing)}");
        foreach (var (name, set) in ServerFields) set(values[name].ToString());
    }

    private static readonly Dictionary<string, Action<string>> ServerFields = new()
    {
        [nameof(LoginAddress)] = v => LoginAddress = v,
        [nameof(ChatAddress)] = v => ChatAddress = v,
        [nameof(ServerUrl)] = v => ServerUrl = v,
        [nameof(ATAuthUrl)] = v => ATAuthUrl = v,
        [nameof(Apkstore)] = v => Apkstore = v,
        [nameof(Appstore)] = v => Appstore = v,
        [nameof(RankAddress)] = v => RankAddress = v,
        [nameof(SendCode)] = v => SendCode = v,
        [nameof(SendChangeDataKey)] = v => SendChangeDataKey = v,
        [nameof(PasswordBack)] = v => PasswordBack = v,
        [nameof(SpreadGetUrl)] = v => SpreadGetUrl = v,
        [nameof(SpreadGetUrlOnline)] = v => SpreadGetUrlOnline = v,
        [nameof(SpreadImageUrl)] = v => SpreadImageUrl = v,
        [nameof(OrderAddress)] = v => OrderAddress = v,
        [nameof(ExchangeInterfaceExmob)] = v => ExchangeInterfaceExmob = v,
        [nameof(ExchangeInterfaceExecard)] = v => ExchangeInterfaceExecard = v,
        [nameof(RedPacketUrl)] = v => RedPacketUrl = v,
        [nameof(RealName)] = v => RealName = v,
        [nameof(WXPayRedirect)] = v => WXPayRedirect = v,
        [nameof(HeepayUrl)] = v => HeepayUrl = v,
        [nameof(MinigameUrl)] = v => MinigameUrl = v,
        [nameof(HuaweiOrderSubmitUrl)] = v => HuaweiOrderSubmitUrl = v,
    };
}
