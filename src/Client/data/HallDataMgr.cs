using Client.Framework;
using Client.Tables;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_GR_STATUS;
using static Protocol.CMD_Server_List;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// Data about the player who is logged on. Lists and dictionaries are cleared and reused for the next player, but the other
/// objects are replaced: read their properties each time instead of keeping the objects.
/// </summary>
public sealed partial class HallDataMgr : Singleton<HallDataMgr>
{
    /// <summary>Bets on the eight fish of the aquarium and the goods used for them, until they are sent.</summary>
    public ushort[] wAquerium = new ushort[8];
    public ushort[,] wUserGoodsID = new ushort[8, 5];
    public ushort[,] wUserGoodsCount = new ushort[8, 5];

    public CAccountData m_accountData { get; private set; } = new();

    public AdditionalData m_AddData { get; private set; } = new();

    public LoginSetting m_loginSetting { get; private set; } = new();

    public COption m_option { get; } = new();

    // ---- What the servers offer

    /// <summary>The game servers of the last search.</summary>
    public List<tagGameServer> m_dicRoom { get; } = [];

    /// <summary>The room levels, by the number of their picture.</summary>
    public Dictionary<ushort, tagGameServerLevel> m_levelRoom { get; } = [];

    /// <summary>The piranha rooms, in the order in which they are shown.</summary>
    public List<tagGamePrianhaScene> m_PiranhaRoom { get; } = [];

    public List<tagSmallGameServerConfig> m_SmallGame { get; } = [];

    public List<tagGameKind> m_listGameKind { get; } = [];

    /// <summary>The activities, by ID.</summary>
    public Dictionary<ushort, tagActivityParameter> activityInfo { get; } = [];

    /// <summary>The VIP levels; null until the server has sent them.</summary>
    public CMD_GP_MemberParameter? m_memberParameter { get; set; }

    public ShopData m_shopData { get; private set; } = new();

    /// <summary>What red packets can be exchanged for: gold, codes and goods. Null until the server has sent it.</summary>
    public List<List<tagRedPacketExchangeInfo>>? m_exchange { get; set; }

    /// <summary>Each cannon's bonus in percent, set by the room.</summary>
    public Dictionary<int, int> CannonAddFireInfo { get; } = [];

    // ---- What the player has

    /// <summary>Number of owned items, by property ID.</summary>
    public SortedDictionary<int, long> m_bag { get; } = [];

    /// <summary>Whether an item is shown in the bag, by property ID.</summary>
    public Dictionary<int, bool> showinBag { get; } = [];

    public SortedDictionary<int, tagNewPropertyItem> m_BagAll { get; } = [];

    public SevenDaysData m_SevenData { get; private set; } = new();

    public ActivityAwrdData m_ActivityData { get; private set; } = new();

    // ---- The room

    /// <summary>All players in the current room, by user ID.</summary>
    public Dictionary<uint, UserData> m_dicMobileUserInfo { get; } = [];

    /// <summary>Rules of matches, by table.</summary>
    public Dictionary<int, tagMobileMatchRulesValue> tableInfoMatchFish { get; } = [];

    // ---- Friends and guild

    public Dictionary<uint, tagSearchFriendInfo> m_FriendInfo { get; } = [];

    /// <summary>Requests for friendship, by user ID.</summary>
    public Dictionary<uint, CMD_GC_ApplyForNotify> m_ApplyFriend { get; } = [];

    /// <summary>The friend whose chat is open.</summary>
    public tagSearchFriendInfo? friendOfCurrentChatting { get; set; }

    public GuildData m_guildData { get; } = new();

    public LogonEchoData m_LogonEchoData { get; private set; } = new();

    /// <summary>Clears everything that belongs to the player, for the next one.</summary>
    public void Clear()
    {
        // The chats are saved under the player's name, so this comes first.
        SaveChats();
        friendOfCurrentChatting = null;
        (m_accountData, m_AddData, m_loginSetting) = (new(), new(), new());
        (m_shopData, m_SevenData, m_ActivityData, m_LogonEchoData) = (new(), new(), new(), new());
        m_bag.Clear();
        m_BagAll.Clear();
        showinBag.Clear();
        AwardData.Clear();
        AwardEuqipData.Clear();
        ReceiveDialog.items.Clear();
        m_dicMobileUserInfo.Clear();
        m_guildData.Clear();
        m_ApplyFriend.Clear();
        m_FriendInfo.Clear();
        m_levelRoom.Clear();
        m_PiranhaRoom.Clear();
        activityInfo.Clear();
    }
}
