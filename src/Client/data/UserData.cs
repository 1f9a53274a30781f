/*
 * Keeps one player's record for the current room, built from a full or a short server record and
 * then changed in place by two kinds of update. One update moves the player between table, chair
 * and status; the other books the score. For the player's own record the score update also sets
 * the purse in the account data.
 */
using Client.Boot;
using Client.Tables;
using static Protocol.CMD_GR_USER;

namespace Client.Hall;

/// <summary>A player in the current room.</summary>
public sealed class UserData(tagMobileUserInfoHead head)
{
    /// <summary>
    /// Fields not named here, such as cbUserStatus and the win counts, are not taken from the short
    /// record; the updates below fill them.
    /// </summary>
    public UserData(tagMobileSmallUserInfo small)
        : this(new tagMobileUserInfoHead
        {
            cbMemberOrder = small.cbMemberOrder,
            dwUserID = small.dwUserID,
            szUserIcon = small.szUserIcon,
            szNickName = small.szNickName,
            lScore = small.lScore,
            lIngot = small.lIngot,
            dAwardTicket = small.dAwardTicket,
            lRedPackage = small.lRedPackage,
            wChairID = small.wChairID,
            wTableID = small.wTableID,
        })
    {
    }

    public tagMobileUserInfoHead m_tagUserInfo { get; } = head;

    public void UpdateData(CMD_GR_UserStatus userStatus)
    {
        m_tagUserInfo.wTableID = userStatus.UserStatus.wTableID;
        m_tagUserInfo.wChairID = userStatus.UserStatus.wChairID;
        m_tagUserInfo.cbUserStatus = userStatus.UserStatus.cbUserStatus;
    }

    /// <summary>Updates the player's score. Depending on the room, it counts gold or red packets.</summary>
    public void UpdateData(CMD_GR_MobileUserScore userScore)
    {
        var score = userScore.UserScore;
        var account = HallDataMgr.Instance.m_accountData;
        var own = userScore.dwUserID == account.m_dwUserID;
        if (SceneManager.Instance.m_waitAddRoom == GameServerKindID.FishCash || SceneManager.Instance.m_waitAddGame == GameServerKindID.LongHu)
        {
            // In the FishCash room dBean is taken as it is. Otherwise the game is LongHu and
            // lScore counts hundredths, so 250 becomes 2.5 red packets.
            var packets = SceneManager.Instance.m_waitAddRoom == GameServerKindID.FishCash ? score.dBean : score.lScore / 100f;
            m_tagUserInfo.lRedPackage = (float)packets;
            if (own) account.SetPurse(redPackets: packets);
        }
        else
        {
            m_tagUserInfo.lScore = score.lScore;
            if (own) account.SetPurse(gold: score.lScore);
        }
        m_tagUserInfo.dwWinCount = score.dwWinCount;
        m_tagUserInfo.dwLostCount = score.dwLostCount;
        m_tagUserInfo.dwDrawCount = score.dwDrawCount;
        m_tagUserInfo.dwFleeCount = score.dwFleeCount;
    }
}
