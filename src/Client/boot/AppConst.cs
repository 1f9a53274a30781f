using Client.Net;
using Client.Tables;

namespace Client.Boot;

/// <summary>What holds for the whole program: addresses, versions, the device and the state of the connections.</summary>
public static partial class AppConst
{
    private static readonly string[] s_stores = ["QQ", "UC", "baidu", "oppo", "flyme", "huawei", "samsung", "mi", "anzhi", "qh360", "vivo"];

    public static string LoginAddress { get; set; } = "127.0.0.1";
    public static int LoginPort { get; set; } = 18400;
    public static string ChatAddress { get; set; } = "127.0.0.1";
    public static int ChartPort { get; set; } = 18500;

    // Base addresses of the web service.
    public static string ServerUrl { get; set; } = "http://127.0.0.1:18480";
    public static string ATAuthUrl { get; set; } = "http://127.0.0.1:18480";

    // How players reach the people behind the game.
    public static string ServerQQ { get; set; } = "";
    public static string WXGZH { get; set; } = "";

    /// <summary>All connections of the client.</summary>
    public static NetManager Network => Framework.TellurSingleton<NetManager>.Instance;

    public static Hall.GameList gameList { get; set; } = null!;

    /// <summary>Whether the message-driven connection to the hall is open.</summary>
    public static bool BlConnect => CMD_Send.Hall.Connected;

    /// <summary>The chat connection was closed on purpose and stays so.</summary>
    public static bool ChatDontReconRTL { get; set; }

    /// <summary>Of the program.</summary>
    public static float VERSION { get; set; } = 3.6f;

    /// <summary>Of its bundles.</summary>
    public static string RESVERSION { get; set; } = "p1.0";

    /// <summary>Where the program was published.</summary>
    public static ushort Channel { get; set; } = 1001;

    /// <summary>As the servers count logons.</summary>
    public static string ChannelName => Channel switch
    {
        >= 1 and <= 11 => s_stores[Channel - 1],
        <= 199 => $"Android{Channel - 11}",
        200 => "Fish",
        10000 => "AppStore",
        >= 3000 and <= 3099 => $"Android{Channel - 900}",
        _ => $"Android{Channel}",
    };

    // What the device is known by.
    public static string IDFA { get; set; } = "";
    public static string IMEI { get; set; } = "";
    public static string OAID { get; set; } = "";

    /// <summary>The client's external address, as the last logon named it.</summary>
    public static string AddressIp { get; set; } = "";

    /// <summary>The installed version is the one that a store is reviewing.</summary>
    public static bool IsShenHe { get; }

    // What the settings say about sound.
    public static bool BackgroundMusic { get; set; } = true;
    public static bool Audio { get; set; } = true;
    public static float MusicVolume { get; set; } = 0.5f;
    public static float EffectVolume { get; set; } = 0.5f;

    /// <summary>From a logon until the server lists are complete.</summary>
    public static bool MDM_MB_LOGON { get; set; }

    /// <summary>Cleared while a lost connection must not be opened again.</summary>
    public static bool ReLink { get; set; } = true;

    // What was chosen in the hall.
    public static GameRoomType GameRoomType { get; set; }
    public static FishType FishType { get; set; } = FishType.Fish_2D;
    public static bool Use3DFish => FishType == FishType.Fish_3D;
    public static GameServerServerLevel gameLevelCurrent { get; set; }

    /// <summary>Entered when the present game ends; <see cref="GameServerServerLevel.FishUnUse"/> is none.</summary>
    public static GameServerServerLevel NextLevel { get; set; } = GameServerServerLevel.FishUnUse;
}
