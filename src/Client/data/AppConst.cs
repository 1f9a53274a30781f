using Client.Net;
using Client.Tables;
using Engine;
using Protocol;

namespace Client.Boot;

/// <summary>What holds for the whole program: addresses, versions, the device and what the player chose.</summary>
public static partial class AppConst
{
    public static int LoginPort { get; set; } = 18400;
    public static int ChartPort { get; set; } = 18500;

    // How players reach the people behind the game.
    public static string ServerQQ { get; set; } = ClientSettings.Current.ServerQQ;
    public static string WXGZH { get; set; } = "";

    /// <summary>All connections of the client.</summary>
    public static NetManager Network => Framework.TellurSingleton<NetManager>.Instance;

    public static Hall.GameList gameList { get; set; } = null!;
    public static Chat.ChatModels? chatModels { get; set; }

    public static Login.LoginSvrNetMsg LoginNetMsg { get; set; } = null!;

    /// <summary>Whether the message-driven connection to the hall is open.</summary>
    public static bool BlConnect => Network.Hall.IsConnected;

    /// <summary>The chat connection was closed on purpose and stays so.</summary>
    public static bool ChatDontReconRTL { get; set; }

    /// <summary>Cleared while a lost connection must not be opened again.</summary>
    public static bool ReLink { get; set; } = true;

    /// <summary>From a logon until the server lists are complete.</summary>
    public static bool MDM_MB_LOGON { get; set; }

    /// <summary>Of the program. The test servers have one of their own.</summary>
    public static float VERSION => ClientSettings.Current.ServerID == 1 ? 2.1f : 3.6f;

    /// <summary>Of its bundles.</summary>
    public static string RESVERSION { get; set; } = "p1.0";

    /// <summary>Versions that the login server has announced: "android_appversion", "android_resversion", "android_audit_appversion".</summary>
    public static Dictionary<string, float> versionDic { get; } = [];

    /// <summary>The installed version is the one that a store is reviewing.</summary>
    public static bool IsShenHe => versionDic.GetValueOrDefault("android_audit_appversion") == VERSION;

    // Bundles of games that are fetched when the player asks for them.
    public static List<CMD_Login.GameResItem> downloadGameFish3DList { get; } = [];
    public static List<CMD_Login.GameResItem> downloadGameDaodanList { get; } = [];

    /// <summary>A downloaded bundle is whole, but not for this program: at the next start, all are fetched anew.</summary>
    public static bool ABBuildTargetError
    {
        get => Host.Current.Settings.GetInt(nameof(ABBuildTargetError)) != 0;
        set => Host.Current.Settings.Set(nameof(ABBuildTargetError), value ? 1 : 0);
    }

    /// <summary>Where bundles are fetched, and where from when that fails.</summary>
    public static string[] szDownUrl { get; set; } = [];

    // What the device is known by.
    public static string IDFA => Device.Id;
    public static string IMEI { get; set; } = "";
    public static string OAID { get; set; } = "";

    /// <summary>Where a phone keeps a newer package of the game that it has fetched.</summary>
    public static string APKSavePath => Path.Combine(Engine.Host.Current.DataFolder, "Fish.apk");

    /// <summary>The client's external address, when it is known.</summary>
    public static string AddressIp { get; set; } = "";

    /// <summary>The player has gone to pay: when he comes back, his wallet is read again.</summary>
    public static bool paymentback { get; set; }

    // What the settings say about sound.
    public static bool BackgroundMusic { get; set; } = true;
    public static bool Audio { get; set; } = true;
    public static float MusicVolume { get; set; } = 0.5f;
    public static float EffectVolume { get; set; } = 0.5f;

    /// <summary>Which levels the hall's picker shows.</summary>
    public static GameRoomType GameRoomType { get; set; }

    // The room that is being entered or played.
    public static FishType FishType => Hall.RoomEntry.Current.Sea;
    public static bool Use3DFish => FishType == FishType.Fish_3D;
    public static GameServerServerLevel gameLevelCurrent => Hall.RoomEntry.Current.Level;

    /// <summary>Entered when the present game ends; <see cref="GameServerServerLevel.FishUnUse"/> is none.</summary>
    public static GameServerServerLevel NextLevel { get; set; } = GameServerServerLevel.FishUnUse;

    /// <summary>Whether the player sees the network's delay.</summary>
    public static bool EnablePIng { get; set; }

    /// <summary>What the publisher has to tell players.</summary>
    public static Login.ChannelVarianceData channelVarianceData => field ??= Login.ChannelVarianceData.Load();
}
