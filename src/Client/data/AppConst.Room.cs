using Client.Room;
using Engine;

namespace Client.Boot;

// State of the room in which the player is.
public static partial class AppConst
{
    public const ushort AnyTable = 0xFFFF;

    /// <summary>The connection to the game server.</summary>
    public static GameService gameSvr { get; set; } = null!;

    /// <summary>The table at which the player wants to sit down.</summary>
    public static ushort SelectTableID => Hall.RoomEntry.Current.Table;

    /// <summary>Property ID of the selected torpedo; -1 for none.</summary>
    public static int boomPrepareId { get; set; } = -1;

    /// <summary>Number of torpedoes that are fired together.</summary>
    public static int boomUseCount { get; set; } = 1;

    /// <summary>Whether players can return to a table after a lost connection. Set by the login server.</summary>
    public static bool EnableReconnect { get; set; } = true;

    /// <summary>The camera that draws the fish.</summary>
    public static Camera? fishfishCamera { get; set; }

    /// <summary>The camera that draws the room's controls.</summary>
    public static Camera? fishCamera { get; set; }

    /// <summary>The object that contains all fish.</summary>
    public static SceneObject? FishManagerRect { get; set; }

    public static long MyMatchScore { get; set; }

    /// <summary>Seconds without a shot after which the player is asked to confirm being there; 0 for no limit.</summary>
    public static int IdleTime { get; set; }

    /// <summary>Whether coins fly when a fish is caught.</summary>
    public static bool EnableFishEffect { get; set; } = true;

    /// <summary>Seconds after entering a table before the player can change to another.</summary>
    public static float ChangeRoomTime { get; set; } = 3;

    public static bool CanChangeRomm { get; set; } = true;
}
