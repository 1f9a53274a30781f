using static Client.Hall.AccountWatch;

namespace Client.Hall;

/// <summary>Flags of the session, most of them from the logon reply.</summary>
public sealed class LoginSetting
{
    public bool m_bCancel;
    /// <summary>The bank has its password.</summary>
    public byte m_cbInsureEnable;
    /// <summary>A phone is bound.</summary>
    public byte m_cbBindEnabled;
    /// <summary>Mails that wait to be read.</summary>
    public int m_cbSeeEmailCount;
    public bool m_cbNewRegister;
    /// <summary>Red packets that can be withdrawn.</summary>
    public float m_fExtractRedPacket;
    /// <summary>Gold that can be withdrawn.</summary>
    public long m_lExtractScore;
    public LoginType m_loginType;
    public GameState m_bStartGame = GameState.Login;
    /// <summary>Sit down right after the next room logon.</summary>
    public bool m_bGameLoginThenSit;
    public uint dwRechargeChannel;
    public string[] szRechargeParam = [];
    public uint dwRechargeChannelAlipay;
    public string[] szRechargeParamAlipay = [];
    /// <summary>Notice of the official account.</summary>
    public string wxgzh = "";
    public byte m_cbGameStatus;
    /// <summary>The room server that was chosen.</summary>
    public string m_roomAddress = "";
    public ushort m_roomPort;
    public ushort m_Gametype;
    public uint m_RoomRule;
    public int m_TableCount;
    public int m_ChairCount;
    /// <summary>Real name: 0 not certified, 1 certified, 2 a minor.</summary>
    public byte cbUserView;
    /// <summary>The real name is required of this account.</summary>
    public bool bCertification;
    public bool bVisitorMode;
    public bool bTodayGive { get; set => Set(ref field, value); }
    public bool bShowGiftForDay { get; set => Set(ref field, value); }
    public bool bChenckIN { get; set => Set(ref field, value); }
    /// <summary>The award of a task, or a box, waits.</summary>
    public bool bTaskFinish { get; set => Set(ref field, value); }
    public bool bResiterGift;
    /// <summary>Awards taken for levels of the cannon and of the player.</summary>
    public byte[] wGunLvlUpAwardRecord = new byte[10];
    public byte[] wPlayLvlUpAwardRecord = new byte[21];
    public bool bMissileSwitch;
    public bool bShowFishScoreTop;
    public bool bPing;
    public long i64FuntionOnOff;
}
