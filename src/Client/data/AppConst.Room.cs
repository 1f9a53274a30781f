using Client.Room;
using Engine;

namespace Client.Boot;

// The room that is being played.
public static partial class AppConst
{
    public const ushort AnyTable = 0xFFFF;

    /// <summary>The session with the game server.</summary>
    public static GameService gameSvr { get; set; } = null!;

    /// <summary>The table to sit down at.</summary>
    public static ushort SelectTableID => Hall.RoomEntry.Current.Table;

    /// <summary>The torpedo that is chosen, by its property id; -1 for none.</summary>
    public static int boomPrepareId { get; set; } = -1;

    /// <summary>How many of them go off together.</summary>
    public static int boomUseCount { get; set; } = 1;

    /// <summary>Set by the login server: a lost table may be taken up again.</summary>
    public static bool EnableReconnect { get; set; } = true;

    /// <summary>Draws the fish.</summary>
    public static Camera? fishfishCamera { get; set; }

    /// <summary>Draws the room's controls.</summary>
    public static Camera? fishCamera { get; set; }

    /// <summary>Where the fish swim.</summary>
    public static SceneObject? FishManagerRect { get; set; }

    public static long MyMatchScore { get; set; }

    /// <summary>Seconds without a shot after which the player is asked whether he is still there; 0 for no limit.</summary>
    public static int IdleTime { get; set; }

    /// <summary>Whether coins fly when a fish is caught.</summary>
    public static bool EnableFishEffect { get; set; } = true;

    /// <summary>The table can be changed again so many seconds after the last one was entered.</summary>
    public static float ChangeRoomTime { get; set; } = 3;

    public static bool CanChangeRomm { get; set; } = true;
}
