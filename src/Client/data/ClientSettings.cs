using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Client.Boot;

/// <summary>
/// What belongs to one installation and to nobody's source: addresses, ports and the secrets of other platforms. Read from
/// "client.json" beside the program, where each value can stand; without a secret its way to sign in is off.
/// </summary>
public sealed record ClientSettings
{
    private static readonly string File = Path.Combine(AppContext.BaseDirectory, "client.json");

    /// <summary>People write it by hand: comments are welcome, and a misspelled setting is a mistake.</summary>
    private static readonly JsonSerializerOptions s_json = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public static ClientSettings Current { get; set; } = Load();

    /// <summary>Where the server configuration is fetched; {0} stands for its number. Without one, a practice server runs beside the game.</summary>
    public string ServerPath
    {
        get;
        init
        {
            field = value;
            IsLocal = Uri.TryCreate(value, UriKind.Absolute, out var server) && server.IsLoopback;
        }
    } = "";

    /// <summary>The servers are on the machine itself, where no network is needed.</summary>
    public bool IsLocal { get; private init; }

    /// <summary>For templates with an older loading screen: the folder where bundles and their list lie.</summary>
    public string HotfixUrl { get; init; } = "";

    /// <summary>Which server configuration; 1 is the test servers' with the version that belongs to it.</summary>
    public int ServerID { get; init; } = 1;

    /// <summary>Customer service, until the web service names another.</summary>
    public string ServerQQ { get; init; } = "";

    /// <summary>Where the network's delay is measured.</summary>
    public string PingIp { get; init; } = "127.0.0.1";

    /// <summary>Pictures of players from another platform; {0} stands for the picture.</summary>
    public string WXHeadAddress { get; init; } = "";

    // Where players from other platforms are looked up, and as whom we ask there.
    public string WechatAddress { get; init; } = "";
    public string QQAddress { get; init; } = "";
    public string WechatAppId { get; init; } = "";
    public string WechatAppSecret { get; init; } = "";
    public string QQAppId { get; init; } = "";
    public string QQAppSecret { get; init; } = "";

    /// <summary>Lets a phone find out its own number.</summary>
    public string PhoneLoginKey { get; init; } = "";

    /// <summary>Where older ways to pay post their orders, and by which name they know the game.</summary>
    public string WechatOrderAddress { get; init; } = "";
    public string PackageName { get; init; } = "";

    /// <summary>By which a phone's store knows the game when something is bought there.</summary>
    public string StoreKey { get; init; } = "";

    /// <summary>Key (32 bytes) and vector (16) of the cipher of the scripts, in Base64. They only keep curious eyes away.</summary>
    public string ScriptKey { get; init; } = "";
    public string ScriptVector { get; init; } = "";

    /// <summary>Downloaded scripts run only when signed with the private half of this key; without one, none do.</summary>
    public string ScriptPublicKey { get; init; } = "";

    /// <summary>What is wrong with the file, in the player's language; the first screen tells it, and nothing starts.</summary>
    [JsonIgnore]
    public string? Problem { get; private init; }

    public static ClientSettings Load()
    {
        try
        {
            return System.IO.File.Exists(File) ? JsonSerializer.Deserialize<ClientSettings>(HeldFile.Read(File, System.IO.File.ReadAllText), s_json) ?? new() : new();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "client.json");
            return new()
            {
                Problem = error is not JsonException { LineNumber: { } line } wrong ? "client.json 无法读取"
                    : wrong.Path is ['$', '.', .. var setting] ? $"client.json 第{line + 1}行有错误：{setting}"
                    : $"client.json 第{line + 1}行有错误",
            };
        }
    }
}
