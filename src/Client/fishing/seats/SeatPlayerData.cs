using Client.Boot;
using Client.Boot.Scripts;
using Client.Hall;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A seat's player, money and cannon state. Used by the 2D and the 3D room.</summary>
public sealed class SeatPlayerData
{
    /// <summary>
    /// The last player here, who keeps his points in a match when the table is loaded again after a lost connection. The server doesn't repeat the
    /// points of others.
    /// </summary>
    private uint _lastPlayer;

    /// <summary>Player id; 0 for an empty seat.</summary>
    public uint m_nPlayerId { get; set; }

    public int m_nChairId { get; set; }

    public string m_sPlayerName { get; set; } = "";

    public string m_sUserIcon { get; set; } = "";

    public int m_sVip { get; set; }

    /// <summary>Whether the player is a robot of the server. This client then reports its hits.</summary>
    public bool bRobot { get; set; }

    // ---- money

    public long m_nCoinNum { get; set; }

    public long m_nDiamond { get; set; }

    public float m_nRedPacketNum { get; set; }

    public double m_nAwardNum { get; set; }

    public long i64MatchScore { get; set; }

    // ---- the cannon

    public Cannon Cannon { get; set; }

    // The two parts of `Cannon`, under the names that scripts use.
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

    /// <summary>Id of the cannon that is shown; -1 before the first one.</summary>
    public int connonId { get; set; } = -1;

    public long wingId { get; set; }

    /// <summary>Number of barrels for the present multiple, 1 to 3.</summary>
    public byte FireType { get; set; }

    /// <summary>The bullet multiple. <see cref="m_nCannonSelected"/> is its index in the room's list.</summary>
    public int m_nBullentMultiple { get; set; }

    public int m_nCannonSelected { get; set; }

    /// <summary>The highest unlocked bullet multiple.</summary>
    public int m_nBullentSelectMax { get; set; }

    /// <summary>The game multiple, another factor for every stake.</summary>
    public int m_nGameMulriple { get; set; }

    // Multiples that can be unlocked next, with their prices and awards.
    public int[] nNextBulletMul { get; set; } = [];

    public int[] nNextPrice { get; set; } = [];

    public int[] nNextAward { get; set; } = [];

    // ---- modes

    /// <summary>Bullets per shot: 1, or 3 while the shots scatter.</summary>
    public int wBulletCount { get; set; } = 1;

    public bool isScatterloa { get; set; }

    public bool violent { get; set; }

    /// <summary>Id of the fish that the seat is locked on; below 1 for none.</summary>
    public int m_nLockFish { get; set; } = -1;

    public void Init(UserData user, int multiple)
    {
        var info = user.m_tagUserInfo;
        var isBack = info.dwUserID == _lastPlayer;
        _lastPlayer = m_nPlayerId = info.dwUserID;
        m_nChairId = info.wChairID;
        m_sPlayerName = info.szNickName;
        m_sUserIcon = info.szUserIcon;
        m_sVip = info.cbMemberOrder;
        Cannon = new Cannon(i64GunType, m_sVip);
        m_nCoinNum = info.lScore;
        m_nDiamond = info.lIngot;
        m_nRedPacketNum = info.lRedPackage;
        m_nAwardNum = info.dAwardTicket;
        if (info.dwUserID == HallDataMgr.Instance.m_accountData.m_dwUserID) i64MatchScore = AppConst.MyMatchScore;
        else if (!isBack) i64MatchScore = 0;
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

    /// <summary>Cost of one bullet in gold, before rage and scattering.</summary>
    public long GetOneBullentExpendRedPacket() =>
        FishDataMgrRedpackage.Instance.m_gameConfig is { } config
            && (long)m_nBullentMultiple * m_nGameMulriple * config.exchange_ratio_userscore is not 0 and var cost ? cost : 1;

    private void TakeStoredCannon()
    {
        if (m_nPlayerId != HallDataMgr.Instance.m_accountData.m_dwUserID) return;
        if (ScrivUtilHelp.StowageGetInt($"{SeaRules.Current.CannonSetting}{m_nPlayerId}") is not -1 and var id) Cannon = Cannon.Of(id);
    }
}
