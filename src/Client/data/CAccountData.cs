using Client.Boot;
using Client.Framework;
using Protocol;
using static Client.Hall.AccountWatch;

namespace Client.Hall;

/// <summary>
/// The player's own account, wallet, seat and equipment. Views that show any of it follow it, so that whoever changes it need not
/// tell anybody.
/// </summary>
public sealed class CAccountData
{
    public string m_pAccounts = "";
    /// <summary>The password's digest, as nearly every request to the hall carries it.</summary>
    public string m_szPassword = "";
    public string m_pNickName { get; set => Set(ref field, value); } = "";
    /// <summary>Address of the head picture.</summary>
    public string m_pUserIcon { get; set => Set(ref field, value); } = "";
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
    public double m_AwardTicket { get; set => Set(ref field, value); }
    public uint m_Channel;
    public long m_RoomCard;
    public long m_UserJade;
    /// <summary>VIP level.</summary>
    public ushort m_MemberOrder { get; set => Set(ref field, value); }
    public long m_PayCurrency { get; set => Set(ref field, value); }
    public long m_TodayPayCurrency { get; set => Set(ref field, value); }
    /// <summary>0 while the player has never paid.</summary>
    public byte m_FirstPay { get; set => Set(ref field, value); }
    public bool FirstExchangePacket2 { get; set => Set(ref field, value); }
    public bool FirstExchangePacket5 { get; set => Set(ref field, value); }
    public long OffLineTimes;
    /// <summary>Activity points.</summary>
    public ushort wlively { get; set => Set(ref field, value); }
    public int m_isBanker;
    /// <summary>Of a private table.</summary>
    public string m_roomCardId = "";
    public bool bOnceGift;
    public bool bDayGiftShop;
    public int dwGrowLevelID { get; set => Set(ref field, value); }
    public long dwExperience { get; set => Set(ref field, value); }
    public bool bWiseManGift;
    /// <summary>VIP draws left.</summary>
    public ushort cbVipLotteryTimes { get; set => Set(ref field, value); }
    /// <summary>Highest cannon multiple.</summary>
    public int nUserGunMul { get; set => Set(ref field, value); }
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
    public int dwFireID { get; set => Set(ref field, value); }
    public bool bMysteriousGift;
    public uint dwRecommendID;
    /// <summary>Bits of the special cannons owned.</summary>
    public long i64CannonData { get; set => Set(ref field, value); }
    /// <summary>Bits of the wings owned.</summary>
    public long i64WingData { get; set => Set(ref field, value); }
    public int curUseCannonId { get; set => Set(ref field, value); }
    public int curUseWingId { get; set => Set(ref field, value); }

    /// <summary>Gold.</summary>
    public long m_UserScore { get; private set => Set(ref field, value); }

    /// <summary>Gold in the bank.</summary>
    public long m_UserInsure { get; private set => Set(ref field, value); }

    /// <summary>Diamonds.</summary>
    public long m_Ingot { get; private set => Set(ref field, value); }

    public double m_RedPackage { get; private set => Set(ref field, value); }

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
