using Client.Boot;
using Client.Framework;
using Protocol;

namespace Client.Hall;

/// <summary>The player's own account, wallet, seat and equipment.</summary>
public sealed class CAccountData
{
    public string m_pAccounts = "";
    /// <summary>The password's digest, as nearly every request to the hall carries it.</summary>
    public string m_szPassword = "";
    public string m_pNickName = "";
    /// <summary>Address of the head picture.</summary>
    public string m_pUserIcon = "";
    /// <summary>Made by the server for this session: logs on to rooms and chat, and signs web pages.</summary>
    public string m_dynamicpass = "";
    public string m_netSupervise = "";
    public string m_pPhoneNum = "";
    public ushort m_wChairID;
    public ushort m_wTableID;
    public uint m_dwUserID;
    /// <summary>The number that players know each other by.</summary>
    public int m_dwGameID;
    /// <summary>Game kind of the last or current server.</summary>
    public ushort m_dwKindID;
    public long m_dwServer;
    /// <summary>Own status in the room: below 2 not seated, 5 still playing.</summary>
    public byte m_cbStatus;
    public short m_wFaceID;
    public short m_wCustom;
    public byte m_cbGender;
    public double m_AwardTicket;
    public uint m_Channel;
    public long m_RoomCard;
    public long m_UserJade;
    /// <summary>VIP level.</summary>
    public ushort m_MemberOrder;
    public long m_PayCurrency;
    public long m_TodayPayCurrency;
    /// <summary>0 while the player has never paid.</summary>
    public byte m_FirstPay;
    public bool FirstExchangePacket2;
    public bool FirstExchangePacket5;
    public long OffLineTimes;
    /// <summary>Activity points.</summary>
    public ushort wlively;
    public int m_isBanker;
    /// <summary>Of a private table.</summary>
    public string m_roomCardId = "";
    public bool bOnceGift;
    public bool bDayGiftShop;
    public int dwGrowLevelID;
    public long dwExperience;
    public bool bWiseManGift;
    /// <summary>VIP draws left.</summary>
    public ushort cbVipLotteryTimes;
    /// <summary>Highest cannon multiple.</summary>
    public int nUserGunMul;
    /// <summary>Gold caught since the logon.</summary>
    public long HaveCatchFishScore;
    public string m_LuckTreasureCycleInfo = "";
    public string m_WaterFishCycleInfo = "";
    /// <summary>The aquarium's cycle that the player took part in last.</summary>
    public string m_JoinWaterFishCycleInfo = "";
    /// <summary>Whether the activity centre opens on <see cref="nCurOutActivityID"/>.</summary>
    public bool bOpenInActivity = true;
    public int nCurOutActivityID;
    /// <summary>Whether the shop opens on <see cref="nCurOutShopTagId"/>.</summary>
    public bool bOpenInShop = true;
    public byte nCurOutShopTagId = 1;
    /// <summary>Cannon skin in use.</summary>
    public int dwFireID;
    public bool bMysteriousGift;
    public uint dwRecommendID;
    /// <summary>Bits of the special cannons owned.</summary>
    public long i64CannonData;
    /// <summary>Bits of the wings owned.</summary>
    public long i64WingData;
    public int curUseCannonId;
    public int curUseWingId;

    /// <summary>Gold.</summary>
    public long m_UserScore { get; private set; }

    /// <summary>Gold in the bank.</summary>
    public long m_UserInsure { get; private set; }

    /// <summary>Diamonds.</summary>
    public long m_Ingot { get; private set; }

    public double m_RedPackage { get; private set; }

    /// <summary>Proves to web services who asks.</summary>
    public string WebSign => Util.md5($"{m_dwGameID}{Device.OS}{m_dynamicpass}");

    /// <summary>Players on the far side of the table see it turned around.</summary>
    public bool NeedFilp => m_wChairID < 2;

    /// <summary>The purse as a server tells it. What it does not tell stays.</summary>
    public void SetPurse(long? gold = null, long? bank = null, long? diamonds = null, double? redPackets = null)
    {
        m_UserScore = gold ?? m_UserScore;
        m_UserInsure = bank ?? m_UserInsure;
        m_Ingot = diamonds ?? m_Ingot;
        m_RedPackage = redPackets ?? m_RedPackage;
    }

    /// <summary>Forgets what belongs to a table when the player leaves it.</summary>
    public void ResetEphemeralData()
    {
        m_isBanker = 0;
        m_roomCardId = "";
    }

    /// <summary>Names the player as the one who asks. His password proves it, where the request has no other.</summary>
    public Record Signed(Record request)
    {
        request.Asker = m_dwUserID;
        if (request.Proof == "") request.Proof = m_szPassword;
        return request;
    }
}
