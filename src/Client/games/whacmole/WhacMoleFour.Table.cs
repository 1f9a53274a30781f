using Client.Framework;
using Client.Ui;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

// State of the table, and its players.
public sealed partial class WhacMoleFour
{
    private readonly Dictionary<int, PlayerData> dicPlayersData = [];

    /// <summary>Whether the server has already sent the table. When it does so again, as after a lost connection, old effects and countdowns are removed.</summary>
    private bool _isKnown;

    /// <summary>Prices and chair of the player; null until the server has sent them.</summary>
    public CMD_PM_S_ServerConfigFour? ConfigData { get; private set; }

    public int MyChairId { get; private set; }

    /// <summary>Players at the table, by the server's chair numbers.</summary>
    public IReadOnlyDictionary<int, PlayerData> GetPlayersData => dicPlayersData;

    /// <summary>Converts the server's chair number into the seat on the screen. The player's own seat is always the last.</summary>
    public int GetUserViewId(int _chairid) => (_chairid - MyChairId + 3) % WhacMoleDefine.Seats;

    /// <summary>Price of a strike with the chosen hammer.</summary>
    public int GetCurBaseScore() => ConfigData?.nBaseScore[ButtonManager.Instance?.CurSelectIndex ?? 0] ?? 0;

    /// <summary>Progress towards the boss, from 0 to 1.</summary>
    public float GetCurProgress() => ConfigData is { nBossBoxTask: > 0 } config ? (float)config.nAttackProgress / config.nBossBoxTask : 0;

    private void ReceiveGameConfig(CMD_PM_S_ServerConfigFour config)
    {
        ConfigData = config;
        GlobalTip.Instance?.EndWait(this);
        MyChairId = config.wMyChairID;
        _touches.TakesTouches = true;
        ButtonManager.Instance?.SetBtnConfig();
        ShowOthers();
    }

    private void ReceiveRoomInfo(CMD_PM_S_SendMoleScene info)
    {
        var isToldAgain = _isKnown;
        _isKnown = true;
        dicPlayersData.Clear();
        for (var chair = 0; chair < WhacMoleDefine.Seats; chair++)
            if (info.cbExists[chair] == 1) dicPlayersData[chair] = new PlayerData(info.szNickName[chair], info.szUserIcon[chair], info.i64Gold[chair]);
        ShowOthers();
        var caves = CaveManager.Instance!;
        if (info.wSceneType != WhacMoleDefine.BossField && !info.bBossEnd) GlobalTip.Instance?.ShowErrorTip("鼠老大已经被打死,场景即将切换，请等待。。。");
        caves.PreCreateHamster(info);
        if (isToldAgain)
        {
            MoleMessages.StopCount.Send();
            MoleMessages.ClearEffects.Send();
        }
        caves.SendSwitchBossScene(info.wSceneType, (int)info.dwBossLeaveTime);
    }

    /// <summary>Shows the other players. The server may send them before it tells the player's own chair, on which their places depend.</summary>
    private void ShowOthers()
    {
        for (var chair = 0; chair < WhacMoleDefine.Seats; chair++)
            if (chair != MyChairId) ButtonManager.Instance?.InitOtherUserInfo(chair);
    }

    private void ReceiveOtherEnter(CMD_PM_S_UserAction user)
    {
        if (user.cbSitOrStandUp == 1) dicPlayersData[user.wChairID] = new PlayerData(user.szNickName, user.szUserIcon, user.i64Gold);
        else dicPlayersData.Remove(user.wChairID);
        ButtonManager.Instance?.OnReceivedOtherEnter(user);
    }

    private void ReceiveUserScore(CMD_PM_S_UpdateScore score) => ButtonManager.Instance?.RefreshMyCoin(GetUserViewId(score.wChairID), score.lUserScore, true);
}
