using Client.Boot;
using Client.Boot.Scripts;
using Client.Hall;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Who sits in a seat, what he owns, and how he shoots. Both rooms use it, the 2D and the 3D one.</summary>
public sealed class SeatPlayerData
{
    /// <summary>0 for an empty seat.</summary>
    public uint m_nPlayerId { get; set; }

    public int m_nChairId { get; set; }

    public string m_sPlayerName { get; set; } = "";

    public string m_sUserIcon { get; set; } = "";

    public int m_sVip { get; set; }

    /// <summary>Played by the server; this client reports its hits.</summary>
    public bool bRobot { get; set; }

    // ---- money

    public long m_nCoinNum { get; set; }

    public long m_nDiamond { get; set; }

    public float m_nRedPacketNum { get; set; }

    public double m_nAwardNum { get; set; }

    public long i64MatchScore { get; set; }

    // ---- the cannon

    public Cannon Cannon { get; set; }

    // The same in two parts, as scripts know it.
    public long i64GunType
    {
        get => Cannon.Gun;
        set => Cannon = Cannon with { Gun = value };
    }

    public int m_FortLevel
    {
        get => Cannon.Level;
        set => Cannon = Cannon with { Level = value };
    }

    /// <summary>The cannon that is shown; -1 before the first.</summary>
    public int connonId { get; set; } = -1;

    public long wingId { get; set; }

    /// <summary>Barrels of the present multiple, 1 to 3.</summary>
    public byte FireType { get; set; }

    /// <summary>What one bullet stakes, and its place among the room's multiples.</summary>
    public int m_nBullentMultiple { get; set; }

    public int m_nCannonSelected { get; set; }

    /// <summary>The highest that the player has unlocked.</summary>
    public int m_nBullentSelectMax { get; set; }

    /// <summary>Multiplies every stake once more.</summary>
    public int m_nGameMulriple { get; set; }

    // What can be unlocked next, each with its price and its award.
    public int[] nNextBulletMul { get; set; } = [];

    public int[] nNextPrice { get; set; } = [];

    public int[] nNextAward { get; set; } = [];

    // ---- modes

    /// <summary>Bullets of a shot: 1, or 3 when they scatter.</summary>
    public int wBulletCount { get; set; } = 1;

    public bool isScatterloa { get; set; }

    public bool violent { get; set; }

    /// <summary>The fish that the seat aims at; below 1 for none.</summary>
    public int m_nLockFish { get; set; } = -1;

    public void Init(UserData user, int multiple)
    {
        var info = user.m_tagUserInfo;
        m_nPlayerId = info.dwUserID;
        m_nChairId = info.wChairID;
        m_sPlayerName = info.szNickName;
        m_sUserIcon = info.szUserIcon;
        m_sVip = info.cbMemberOrder;
        Cannon = new Cannon(i64GunType, m_sVip);
        m_nCoinNum = info.lScore;
        m_nDiamond = info.lIngot;
        m_nRedPacketNum = info.lRedPackage;
        m_nAwardNum = info.dAwardTicket;
        i64MatchScore = info.dwUserID == HallDataMgr.Instance.m_accountData.m_dwUserID ? AppConst.MyMatchScore : 0;
        Log.Info($"初始化座位金币:{m_nCoinNum} 名字：{m_sPlayerName}  奖券：{m_nRedPacketNum} ,_nCannonMultiple = {multiple}");

        m_nBullentMultiple = m_nBullentSelectMax = multiple;
        violent = isScatterloa = false;
        wBulletCount = FireType = 1;
        if (SeaRules.Current.RemembersCannon) TakeStoredCannon();
    }

    public void Reset()
    {
        m_nPlayerId = 0;
        m_nChairId = 0;
        m_sUserIcon = m_sPlayerName = "";
        wBulletCount = 1;
        violent = bRobot = false;
    }

    /// <summary>The coins of one bullet, before rage and scattering.</summary>
    public long GetOneBullentExpendRedPacket() =>
        FishDataMgrRedpackage.Instance.m_gameConfig is { } config
            && (long)m_nBullentMultiple * m_nGameMulriple * config.exchange_ratio_userscore is not 0 and var cost ? cost : 1;

    private void TakeStoredCannon()
    {
        if (m_nPlayerId != HallDataMgr.Instance.m_accountData.m_dwUserID) return;
        if (ScrivUtilHelp.StowageGetInt($"{SeaRules.Current.CannonSetting}{m_nPlayerId}") is not -1 and var id) Cannon = Cannon.Of(id);
    }
}
