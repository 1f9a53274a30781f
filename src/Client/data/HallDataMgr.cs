using Client.Framework;
using Client.Tables;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_GR_STATUS;
using static Protocol.CMD_Server_List;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// What the client knows of the player who is logged on. Its lists and maps stay the same objects for the whole run: they are
/// cleared and filled again. His records are new ones for the next player, so ask for them each time.
/// </summary>
public sealed partial class HallDataMgr : Singleton<HallDataMgr>
{
    /// <summary>Bets on the aquarium's eight fish, and the goods staked on them, until they are sent.</summary>
    public ushort[] wAquerium = new ushort[8];
    public ushort[,] wUserGoodsID = new ushort[8, 5];
    public ushort[,] wUserGoodsCount = new ushort[8, 5];

    public CAccountData m_accountData { get; private set; } = new();

    public AdditionalData m_AddData { get; private set; } = new();

    public LoginSetting m_loginSetting { get; private set; } = new();

    public COption m_option { get; } = new();

    // ---- what the servers offer

    /// <summary>The room servers of the last question.</summary>
    public List<tagGameServer> m_dicRoom { get; } = [];

    /// <summary>The levels of the rooms, by their picture.</summary>
    public Dictionary<ushort, tagGameServerLevel> m_levelRoom { get; } = [];

    /// <summary>In the order in which players see them.</summary>
    public List<tagGamePrianhaScene> m_PiranhaRoom { get; } = [];

    public List<tagSmallGameServerConfig> m_SmallGame { get; } = [];

    public List<tagGameKind> m_listGameKind { get; } = [];

    /// <summary>By activity id.</summary>
    public Dictionary<ushort, tagActivityParameter> activityInfo { get; } = [];

    /// <summary>The VIP levels; nothing until the server has told them.</summary>
    public CMD_GP_MemberParameter? m_memberParameter { get; set; }

    public ShopData m_shopData { get; private set; } = new();

    /// <summary>What red packets can be exchanged for: gold, codes, goods. Nothing until the server has told it.</summary>
    public List<List<tagRedPacketExchangeInfo>>? m_exchange { get; set; }

    /// <summary>The bonus of a cannon in percent, by cannon, as the room has set it.</summary>
    public Dictionary<int, int> CannonAddFireInfo { get; } = [];

    // ---- what the player has

    /// <summary>Count held, by property id.</summary>
    public SortedDictionary<int, long> m_bag { get; } = [];

    /// <summary>Whether the bag shows an item.</summary>
    public Dictionary<int, bool> showinBag { get; } = [];

    public SortedDictionary<int, tagNewPropertyItem> m_BagAll { get; } = [];

    public SevenDaysData m_SevenData { get; private set; } = new();

    public ActivityAwrdData m_ActivityData { get; private set; } = new();

    // ---- the room

    /// <summary>Everybody in the current room, by user id.</summary>
    public Dictionary<uint, UserData> m_dicMobileUserInfo { get; } = [];

    /// <summary>The rules of a match, by table.</summary>
    public Dictionary<int, tagMobileMatchRulesValue> tableInfoMatchFish { get; } = [];

    // ---- friends and guild

    public Dictionary<uint, tagSearchFriendInfo> m_FriendInfo { get; } = [];

    /// <summary>Who asks to become a friend, by user id.</summary>
    public Dictionary<uint, CMD_GC_ApplyForNotify> m_ApplyFriend { get; } = [];

    /// <summary>Whose chat is open.</summary>
    public tagSearchFriendInfo? friendOfCurrentChatting { get; set; }

    public GuildData m_guildData { get; } = new();

    public LogonEchoData m_LogonEchoData { get; private set; } = new();

    /// <summary>Forgets what belongs to the player who leaves.</summary>
    public void Clear()
    {
        // They are kept under his name.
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
        Define.HaveEnterGame = false;
    }
}
