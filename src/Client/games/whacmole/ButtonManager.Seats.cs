using Client.Framework;
using Client.Hall;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

// Players at the table and their coins. Seat numbers are those on the screen, not the server's.
public sealed partial class ButtonManager
{
    /// <summary>From this amount on, a number is too long for its field and is shortened.</summary>
    private const long MostWritten = 10_000_000_000;

    /// <summary>Coins of each seat, as last reported by the server. Coins that are still flying are included.</summary>
    private readonly long[] _coins = new long[Seats];

    /// <summary>Shows the balance of a seat, or the amount that it has just won.</summary>
    public void RefreshMyCoin(int chairId, long score, bool isInit)
    {
        if (!isInit)
        {
            if (score > 0) ShowCoinAdd(chairId, score);
            return;
        }
        Expect(chairId, score);
        Write($"WhacMole_MyCoin{chairId}", score < MostWritten ? $"{score:0,00}" : Util.NumberChageToWan(score));
    }

    /// <summary>Sets the balance that a seat has after its coins have landed. The player can already spend it.</summary>
    public void Expect(int seat, long score)
    {
        _coins[seat] = score;
        if (seat == Self) Data.m_accountData.SetPurse(gold: score);
    }

    /// <summary>Shows a win after its coins have landed, and the seat's latest balance.</summary>
    public void Pay(int seat, long gain)
    {
        RefreshMyCoin(seat, gain, false);
        RefreshMyCoin(seat, _coins[seat], true);
    }

    public void ShowCoinAdd(int chairId, long score) => SendMsg(new MsgInt64Int(MoleMessages.ShowWonCoins, score, chairId));

    /// <param name="chairid">Number of the chair on the server.</param>
    public void InitOtherUserInfo(int chairid)
    {
        var seat = WhacMoleFour.Instance!.GetUserViewId(chairid);
        var player = WhacMoleFour.Instance.GetPlayersData.GetValueOrDefault(chairid);
        ShowSeat(seat, taken: player != null);
        if (player != null) SitDown(seat, player);
    }

    private void ShowSeat(int seat, bool taken)
    {
        Show($"Empty_Wait{seat}", !taken);
        Show($"Image_PlayerHead{seat}", taken);
    }

    /// <summary>Handles a player who sits down or stands up. For the player's own chair, it can only mean leaving.</summary>
    public void OnReceivedOtherEnter(CMD_PM_S_UserAction userAction)
    {
        if (userAction.wChairID == WhacMoleFour.Instance!.MyChairId) ExitGame();
        else InitOtherUserInfo(userAction.wChairID);
    }

    public void RefreshOtherUserHummerUI(int chairid, int nLevelIndex) =>
        GetUIComponent<Image>($"Image_PlayerHummerUI{chairid}")?.OverrideSprite = WhacMoleFour.Instance!.WhacMoleUI?.Get($"OtherHummer{nLevelIndex + 1}");

    private void SitDown(int seat, PlayerData player)
    {
        WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>($"Image_PlayerHead{seat}"), player.szUserIcon);
        Write($"WhacMole_NickName{seat}", player.szNickName);
        RefreshMyCoin(seat, player.i64Gold, true);
        HideDice(seat);
    }
}
