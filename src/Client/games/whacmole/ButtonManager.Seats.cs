using Client.Framework;
using Client.Hall;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

// Who sits at the table, and what each has. Seats are numbered as they are shown.
public sealed partial class ButtonManager
{
    /// <summary>From here on a fortune is longer than the plate when it is written out.</summary>
    private const long MostWritten = 10_000_000_000;

    /// <summary>What the server said last of each seat; coins that still fly are in it.</summary>
    private readonly long[] _coins = new long[Seats];

    /// <summary>Shows what a seat has now or, when that is not the beginning of it, what it has just won.</summary>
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

    /// <summary>What a seat will have when its coins have landed. The player can already spend it.</summary>
    public void Expect(int seat, long score)
    {
        _coins[seat] = score;
        if (seat == Self) Data.m_accountData.SetPurse(gold: score);
    }

    /// <summary>Coins have landed. The seat may have paid and won since they set out, so it shows what was said last.</summary>
    public void Pay(int seat, long gain)
    {
        RefreshMyCoin(seat, gain, false);
        RefreshMyCoin(seat, _coins[seat], true);
    }

    public void ShowCoinAdd(int chairId, long score) => SendMsg(new MsgInt64Int(MoleMessages.ShowWonCoins, score, chairId));

    /// <param name="chairid">As the server numbers it.</param>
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

    /// <summary>Somebody sits down or stands up; the player himself only to leave.</summary>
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
