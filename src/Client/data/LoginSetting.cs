using static Client.Hall.AccountWatch;

namespace Client.Hall;

/// <summary>Flags of the session, most of them from the answer to the logon.</summary>
public sealed class LoginSetting
{
    public bool m_bCancel;
    /// <summary>Whether a bank password is set.</summary>
    public byte m_cbInsureEnable;
    /// <summary>Whether a phone number is linked.</summary>
    public byte m_cbBindEnabled;
    /// <summary>Number of unread mails.</summary>
    public int m_cbSeeEmailCount;
    public bool m_cbNewRegister;
    /// <summary>Red packets that can be withdrawn.</summary>
    public float m_fExtractRedPacket;
    /// <summary>Gold that can be withdrawn.</summary>
    public long m_lExtractScore;
    public LoginType m_loginType;
    public GameState m_bStartGame = GameState.Login;
    /// <summary>Whether to sit down immediately after the next logon to a room.</summary>
    public bool m_bGameLoginThenSit;
    public uint dwRechargeChannel;
    public string[] szRechargeParam = [];
    public uint dwRechargeChannelAlipay;
    public string[] szRechargeParamAlipay = [];
    /// <summary>Text about the official account.</summary>
    public string wxgzh = "";
    public byte m_cbGameStatus;
    /// <summary>Address of the chosen game server.</summary>
    public string m_roomAddress = "";
    public ushort m_roomPort;
    public ushort m_Gametype;
    public uint m_RoomRule;
    public int m_TableCount;
    public int m_ChairCount;
    /// <summary>Real-name check: 0 not verified, 1 verified, 2 a minor.</summary>
    public byte cbUserView;
    /// <summary>Whether this account must verify the player's real name.</summary>
    public bool bCertification;
    public bool bVisitorMode;
    public bool bTodayGive { get; set => Set(ref field, value); }
    public bool bShowGiftForDay { get; set => Set(ref field, value); }
    public bool bChenckIN { get; set => Set(ref field, value); }
    /// <summary>Whether an answer since the logon has confirmed today's signing in. If a later one denies it, a new day has begun.</summary>
    public bool HasSignedIn;
    /// <summary>The daily tasks that were finished in the last list. If one of them isn't any more, a new day has begun.</summary>
    public int[] FinishedTasks = [];
    /// <summary>Whether the award of a task or an activity box can be collected.</summary>
    public bool bTaskFinish { get; set => Set(ref field, value); }
    public bool bResiterGift;
    /// <summary>Awards collected for levels of the cannon and of the player.</summary>
    public byte[] wGunLvlUpAwardRecord = new byte[10];
    public byte[] wPlayLvlUpAwardRecord = new byte[21];
    public bool bMissileSwitch;
    public bool bShowFishScoreTop;
    public bool bPing;
    public long i64FuntionOnOff;
}
