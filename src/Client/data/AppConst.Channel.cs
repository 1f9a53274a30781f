namespace Client.Boot;

/// <summary>The sales channel of this installation, and which features it allows.</summary>
public static partial class AppConst
{
    private static readonly string[] Stores = ["QQ", "UC", "baidu", "oppo", "flyme", "huawei", "samsung", "mi", "anzhi", "qh360", "vivo"];

    /// <summary>Number of the sales channel, read from the installer's file "channel.txt".</summary>
    public static ushort Channel { get; set; } = 1001;

    /// <summary>Name of the channel for servers and download pages; its number if it has no name.</summary>
    public static string ChannelName => NameOf(Channel);

    /// <summary>Whether the game comes from an app store.</summary>
    public static bool IsOnlineChannel => Channel < 12;

    public static bool EnableWXRP => Channel is not (17 or 3010 or 3012);

    public static bool EnableShare => Channel is not (3010 or 3019);

    public static bool EnableDrawProbability => Channel == 3010;

    public static bool EnableCertification => Channel != 3010;

    public static bool EnableAppUpdate => Channel is not (17 or 3010);

    public static bool EnableContact => Channel != 3010;

    /// <summary>Reads a channel's name or number. Returns 0 if it is neither.</summary>
    public static ushort ParseChannel(string text)
    {
        text = text.Trim();
        if (ushort.TryParse(text, out var number)) return number;
        for (var channel = 1; channel <= 10000; channel++)
            if (NameOf(channel) == text) return (ushort)channel;
        return 0;
    }

    private static string NameOf(int channel) => channel switch
    {
        >= 1 and <= 11 => Stores[channel - 1],
        >= 12 and <= 199 => $"Android{channel - 11}",
        200 => "Fish",
        >= 1001 and <= 1300 => $"Android{channel}",
        >= 3000 and <= 3099 => $"Android{channel - 900}",
        10000 => "AppStore",
        _ => channel.ToString(),
    };
}
