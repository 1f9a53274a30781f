using Client.Boot;
using Client.Framework;
using Protocol;
using static Client.Hall.AccountWatch;

namespace Client.Hall;

/// <summary>The player's account, purse, seat and equipment. Changes of the properties update all views that show them.</summary>
public sealed class CAccountData
{
    public string m_pAccounts = "";
    /// <summary>Hash of the password, which nearly every request to the hall contains.</summary>
    public string m_szPassword = "";
    public string m_pNickName { get; set => Set(ref field, value); } = "";
    /// <summary>Address of the player's avatar.</summary>
    public string m_pUserIcon { get; set => Set(ref field, value); } = "";
    /// <summary>Session password from the server, for logons to rooms and chat, and for signing web requests.</summary>
    public string m_dynamicpass = "";
    public string m_netSupervise = "";
    public string m_pPhoneNum = "";
    public ushort m_wChairID;
    public ushort m_wTableID;
    public uint m_dwUserID;
    /// <summary>The ID that other players see.</summary>
    public int m_dwGameID;
    /// <summary>Game kind of the last or current server.</summary>
    public ushort m_dwKindID;
    public long m_dwServer;
    /// <summary>The player's status in the room: below 2 not seated, 5 still in a game.</summary>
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
    /// <summary>Whether the player has ever paid; 0 for never.</summary>
    public byte m_FirstPay { get; set => Set(ref field, value); }
    public bool FirstExchangePacket2 { get; set => Set(ref field, value); }
    public bool FirstExchangePacket5 { get; set => Set(ref field, value); }
    public long OffLineTimes;
    /// <summary>Activity points.</summary>
    public ushort wlively { get; set => Set(ref field, value); }
    public int m_isBanker;
    /// <summary>Code of the private table.</summary>
    public string m_roomCardId = "";
    public bool bOnceGift;
    public bool bDayGiftShop;
    public int dwGrowLevelID { get; set => Set(ref field, value); }
    public long dwExperience { get; set => Set(ref field, value); }
    public bool bWiseManGift;
    /// <summary>VIP draws that are left.</summary>
    public ushort cbVipLotteryTimes { get; set => Set(ref field, value); }
    /// <summary>The highest multiple that the player's cannon can use.</summary>
    public int nUserGunMul { get; set => Set(ref field, value); }
    /// <summary>Gold from catches since the logon.</summary>
    public long HaveCatchFishScore;
    public string m_LuckTreasureCycleInfo = "";
    public string m_WaterFishCycleInfo = "";
    /// <summary>The last round of the aquarium in which the player took part.</summary>
    public string m_JoinWaterFishCycleInfo = "";
    /// <summary>Whether the activity centre opens with the activity <see cref="nCurOutActivityID"/>.</summary>
    public bool bOpenInActivity = true;
    public int nCurOutActivityID;
    /// <summary>Whether the shop opens with the page <see cref="nCurOutShopTagId"/>.</summary>
    public bool bOpenInShop = true;
    public byte nCurOutShopTagId = 1;
    /// <summary>The cannon skin in use.</summary>
    public int dwFireID { get; set => Set(ref field, value); }
    public bool bMysteriousGift;
    public uint dwRecommendID;
    /// <summary>Bit mask of the special cannons that the player owns.</summary>
    public long i64CannonData { get; set => Set(ref field, value); }
    /// <summary>Bit mask of the wings that the player owns.</summary>
    public long i64WingData { get; set => Set(ref field, value); }
    /// <summary>Grows with each cannon or wing that the player is given, also if it only prolongs one that he has.</summary>
    public int EquipmentGifts { get; set => Set(ref field, value); }
    public int curUseCannonId { get; set => Set(ref field, value); }
    public int curUseWingId { get; set => Set(ref field, value); }

    /// <summary>Gold.</summary>
    public long m_UserScore { get; private set => Set(ref field, value); }

    /// <summary>Gold in the bank; 0 until the server has told it.</summary>
    public long m_UserInsure { get; private set => Set(ref field, value); }

    /// <summary>Whether the server has told the bank's balance. Some servers do so only when they are asked with the second password.</summary>
    public bool BankIsKnown { get; private set => Set(ref field, value); }

    /// <summary>Diamonds.</summary>
    public long m_Ingot { get; private set => Set(ref field, value); }

    public double m_RedPackage { get; private set => Set(ref field, value); }

    /// <summary>Signature with which web services recognize the player.</summary>
    public string WebSign => Util.md5($"{m_dwGameID}{Device.OS}{m_dynamicpass}");

    /// <summary>Whether the table is shown rotated, because the player sits on its far side.</summary>
    public bool NeedFilp => m_wChairID < 2;

    /// <summary>Sets the amounts that a server has reported. Those that are null stay the same.</summary>
    public void SetPurse(long? gold = null, long? bank = null, long? diamonds = null, double? redPackets = null)
    {
        m_UserScore = gold ?? m_UserScore;
        m_UserInsure = bank ?? m_UserInsure;
        BankIsKnown |= bank != null;
        m_Ingot = diamonds ?? m_Ingot;
        m_RedPackage = redPackets ?? m_RedPackage;
    }

    /// <summary>Called at the logon, which doesn't tell the bank's balance.</summary>
    public void ForgetBank() => (m_UserInsure, BankIsKnown) = (0, false);

    /// <summary>Resets what belongs to a table when the player leaves it.</summary>
    public void ResetEphemeralData()
    {
        m_isBanker = 0;
        m_roomCardId = "";
    }

    /// <summary>Adds the player's ID to a request, and the password if it has no other proof.</summary>
    public Record Signed(Record request)
    {
        request.Asker = m_dwUserID;
        if (request.Proof == "") request.Proof = m_szPassword;
        return request;
    }
}
