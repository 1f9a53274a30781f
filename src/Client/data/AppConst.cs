using Client.Net;
using Client.Tables;
using Engine;
using Protocol;

namespace Client.Boot;

/// <summary>Global state of the program: addresses, versions, the device and the player's choices.</summary>
public static partial class AppConst
{
    public static int LoginPort { get; set; } = 18400;
    public static int ChartPort { get; set; } = 18500;

    // Contacts of the customer service
    public static string ServerQQ { get; set; } = ClientSettings.Current.ServerQQ;
    public static string WXGZH { get; set; } = "";

    /// <summary>All connections of the client.</summary>
    public static NetManager Network => Framework.TellurSingleton<NetManager>.Instance;

    public static Hall.GameList gameList { get; set; } = null!;
    public static Chat.ChatModels? chatModels { get; set; }

    public static Login.LoginSvrNetMsg LoginNetMsg { get; set; } = null!;

    /// <summary>Whether a connection for single requests to the hall is open.</summary>
    public static bool BlConnect => Network.Hall.IsConnected;

    /// <summary>Whether the chat connection was closed on purpose and must not be opened again.</summary>
    public static bool ChatDontReconRTL { get; set; }

    /// <summary>Whether lost connections may be opened again.</summary>
    public static bool ReLink { get; set; } = true;

    /// <summary>Whether a logon is under way, until the server lists are complete.</summary>
    public static bool MDM_MB_LOGON { get; set; }

    /// <summary>Version of the program. The test servers expect another one.</summary>
    public static float VERSION => ClientSettings.Current.ServerID == 1 ? 2.1f : 3.6f;

    /// <summary>Version of the bundles.</summary>
    public static string RESVERSION { get; set; } = "p1.0";

    /// <summary>Versions that the login server has announced: "android_appversion", "android_resversion", "android_audit_appversion".</summary>
    public static Dictionary<string, float> versionDic { get; } = [];

    /// <summary>Whether an app store is reviewing this version of the program.</summary>
    public static bool IsShenHe => versionDic.GetValueOrDefault("android_audit_appversion") == VERSION;

    // Bundles that are downloaded only when the player wants to play their game
    public static List<CMD_Login.GameResItem> downloadGameFish3DList { get; } = [];
    public static List<CMD_Login.GameResItem> downloadGameDaodanList { get; } = [];

    /// <summary>Whether a downloaded bundle is intact but doesn't fit this program. The next start then downloads all bundles again.</summary>
    public static bool ABBuildTargetError
    {
        get => Host.Current.Settings.GetInt(nameof(ABBuildTargetError)) != 0;
        set => Host.Current.Settings.Set(nameof(ABBuildTargetError), value ? 1 : 0);
    }

    /// <summary>Two addresses from which bundles are downloaded, in turn.</summary>
    public static string[] szDownUrl { get; set; } = [];

    // IDs of the device
    public static string IDFA => Device.Id;
    public static string IMEI { get; set; } = "";
    public static string OAID { get; set; } = "";

    /// <summary>Path at which phones store a downloaded update of the game.</summary>
    public static string APKSavePath => Path.Combine(Engine.Host.Current.DataFolder, "Fish.apk");

    /// <summary>The player's public IP address; empty until it is known.</summary>
    public static string AddressIp { get; set; } = "";

    /// <summary>Whether the player has gone to a payment page. The purse is read again when the player returns.</summary>
    public static bool paymentback { get; set; }

    // Sound settings
    public static bool BackgroundMusic { get; set; } = true;
    public static bool Audio { get; set; } = true;
    public static float MusicVolume { get; set; } = 0.5f;
    public static float EffectVolume { get; set; } = 0.5f;

    /// <summary>The kind of rooms that the room picker shows.</summary>
    public static GameRoomType GameRoomType { get; set; }

    // The room that the player is entering or playing in
    public static FishType FishType => Hall.RoomEntry.Current.Sea;
    public static bool Use3DFish => FishType == FishType.Fish_3D;
    public static GameServerServerLevel gameLevelCurrent => Hall.RoomEntry.Current.Level;

    /// <summary>The level to enter when the current game ends; <see cref="GameServerServerLevel.FishUnUse"/> for none.</summary>
    public static GameServerServerLevel NextLevel { get; set; } = GameServerServerLevel.FishUnUse;

    /// <summary>Whether to show the network delay.</summary>
    public static bool EnablePIng { get; set; }

    /// <summary>Texts that differ between the game's publishers.</summary>
    public static Login.ChannelVarianceData channelVarianceData => field ??= Login.ChannelVarianceData.Load();
}
