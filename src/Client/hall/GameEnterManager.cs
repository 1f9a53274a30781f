using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_Server_List;

namespace Client.Hall;

/// <summary>Finds the fishing level that suits the player's gold and cannon.</summary>
public sealed class GameEnterManager : HallBase
{
    public static GameEnterManager? Instance { get; private set; }

    /// <summary>The level that was requested last.</summary>
    public GameServerServerLevel m_level => RoomEntry.Current.Level;

    /// <summary>Whether this version may play: only the current one and the one under store review may. Otherwise, asks the player to update.</summary>
    public static bool IsUpToDate()
    {
        if (AppConst.VERSION == AppConst.versionDic.GetValueOrDefault("android_audit_appversion")
            || AppConst.VERSION == AppConst.versionDic.GetValueOrDefault("android_appversion")) return true;
        GlobalTip.Instance?.ShowErrorTip("发现最新版本，请重启游戏进行更新。", Host.Current.Quit);
        return false;
    }

    public void EnterServer(GameServerServerLevel level) => RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, level));

    public void FastStart()
    {
        var levels = HallDataMgr.Instance.m_levelRoom.Values;
        var me = HallDataMgr.Instance.m_accountData;
        if (levels.Count == 0) GlobalTip.Instance?.ShowErrorTip("服务器未开启,请稍候再试");
        else if (Choose(levels, me.m_UserScore, me.nUserGunMul) is { } level) EnterServer(level);
        else GlobalTip.Instance?.ShowFlyTips("当前没有合适的游戏场可进入");
    }

    /// <summary>The most expensive level open to the player. Beginners' cannons stay in the first one.</summary>
    internal static GameServerServerLevel? Choose(IEnumerable<tagGameServerLevel> levels, long score, int gun)
    {
        tagGameServerLevel? best = null;
        // Levels with a higher image ID belong to other rooms.
        foreach (var level in levels.Where(static one => one.wImgID is >= 1 and <= 5))
        {
            var min = level.i64MinEnterScore;
            var dearer = min >= (best?.i64MinEnterScore ?? 0);
            var rich = score >= min;
            var fits = (level.i64MaxEnterScore == 0 && gun >= level.nMinGunlvl && rich && dearer)
                || (level.wImgID == 1
                    ? gun < level.nMaxGunlvl || (dearer && rich && score <= level.i64MaxEnterScore)
                    : dearer && rich && gun >= level.nMinGunlvl);
            if (fits) best = level;
        }
        return best?.wImgID switch
        {
            null => null,
            1 => GameServerServerLevel.Fish1,
            3 => GameServerServerLevel.Fish3,
            4 => GameServerServerLevel.Fish4,
            5 => GameServerServerLevel.Fish5,
            _ => GameServerServerLevel.Fish2,
        };
    }

    protected override void OnCreated() => Instance = this;
}
