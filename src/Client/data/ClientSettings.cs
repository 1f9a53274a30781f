using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Client.Boot;

/// <summary>
/// Settings of one installation: addresses, ports and secrets of other platforms, read from "client.json" beside the program.
/// Without its secret, a way to sign in is switched off.
/// </summary>
public sealed record ClientSettings
{
    private static readonly string File = Path.Combine(AppContext.BaseDirectory, "client.json");

    /// <summary>The file is written by hand, so comments are allowed, and a misspelled setting is an error.</summary>
    private static readonly JsonSerializerOptions JsonOptions = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public static ClientSettings Current { get; set; } = Load();

    /// <summary>Address of the server configuration; {0} is its number. If it is empty, a practice server runs beside the game.</summary>
    public string ServerPath
    {
        get;
        init
        {
            field = value;
            IsLocal = Uri.TryCreate(value, UriKind.Absolute, out var server) && server.IsLoopback;
        }
    } = "";

    /// <summary>Whether the servers run on this machine, so that no network is needed.</summary>
    public bool IsLocal { get; private init; }

    /// <summary>For the older loading screen: address of the folder with the bundles and their list.</summary>
    public string HotfixUrl { get; init; } = "";

    /// <summary>Number of the server configuration. 1 selects the test servers and the program version that they expect.</summary>
    public int ServerID { get; init; } = 1;

    /// <summary>Contact of the customer service, until the web service returns another.</summary>
    public string ServerQQ { get; init; } = "";

    /// <summary>Address to which the network delay is measured.</summary>
    public string PingIp { get; init; } = "127.0.0.1";

    /// <summary>Address of avatars from another platform; {0} is the picture.</summary>
    public string WXHeadAddress { get; init; } = "";

    // Services that look up players of other platforms, and the client's IDs there
    public string WechatAddress { get; init; } = "";
    public string QQAddress { get; init; } = "";
    public string WechatAppId { get; init; } = "";
    public string WechatAppSecret { get; init; } = "";
    public string QQAppId { get; init; } = "";
    public string QQAppSecret { get; init; } = "";

    /// <summary>Key for a service that tells a phone its own number.</summary>
    public string PhoneLoginKey { get; init; } = "";

    /// <summary>Address to which older ways of paying send their orders, and the game's name there.</summary>
    public string WechatOrderAddress { get; init; } = "";
    public string PackageName { get; init; } = "";

    /// <summary>The game's key in a phone's store, for purchases there.</summary>
    public string StoreKey { get; init; } = "";

    /// <summary>Key (32 bytes) and initialization vector (16 bytes) for decrypting scripts, in Base64. They only prevent casual reading.</summary>
    public string ScriptKey { get; init; } = "";
    public string ScriptVector { get; init; } = "";

    /// <summary>Public key for the signature of downloaded scripts. Without it, no downloaded script runs.</summary>
    public string ScriptPublicKey { get; init; } = "";

    /// <summary>What is wrong with the file, for the player; null if it is valid. The first screen shows it and the start ends there.</summary>
    [JsonIgnore]
    public string? Problem { get; private init; }

    public static ClientSettings Load()
    {
        try
        {
            return System.IO.File.Exists(File) ? JsonSerializer.Deserialize<ClientSettings>(HeldFile.Read(File, System.IO.File.ReadAllText), JsonOptions) ?? new() : new();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "client.json can't be read");
            return new()
            {
                Problem = error is not JsonException { LineNumber: { } line } wrong ? "client.json 无法读取"
                    : wrong.Path is ['$', '.', .. var setting] ? $"client.json 第{line + 1}行有错误：{setting}"
                    : $"client.json 第{line + 1}行有错误",
            };
        }
    }
}
