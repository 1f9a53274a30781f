using System.Runtime.CompilerServices;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Bosses that players call: piranhas with the horn, and gods of the sea. Both use the same countdown.
public partial class ButtonManager
{
    /// <summary>Whether the name of a boss is shown. It appears in the place of the countdowns, which are hidden meanwhile.</summary>
    private bool IsBossAnnounced => GetHolon("Boss_Canvas")?.Active == true;

    /// <summary>Makes room for the name of a boss at once. The countdowns come back with their next second after it.</summary>
    internal void HideCountdowns() => HideAll("Image_FishPiranha", "Image_SeaFishBoss");

    public void InitCallBossButton(int item)
    {
        var count = Math.Max(Held(item), 0);
        Badge("Text_CallSeaFishBoss", count);
        Show("Text_CallSeaFishBoss", count > 0);
    }

    /// <summary>Enables or disables calls of sea gods. If the end of a call isn't reported, the button is enabled again after 15 seconds.</summary>
    public void SetCallSeaFishBossBtnState(bool show)
    {
        if (GetUIComponent<Button>("Button_CallSeaFishBoss") is not { } button) return;
        if (show) button.Decide(true);
        else button.Wait();
    }

    /// <summary>For scripts: called when a called god has left.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void EndCallSeaFishBoss()
    {
    }

    private void SetBtnPrianha(bool on)
    {
        if (on) Show(Skill.CallPiranha.Button, true);
    }

    /// <summary>Starts the countdown of a called piranha. Until it has left, nobody can call another.</summary>
    private void StartCallPrianha(int seconds, bool isOwn, bool isBoss)
    {
        if (isOwn) Start(Skill.CallPiranha, 0);
        if (seconds < 1)
        {
            if (isOwn) FreeIfIdle(Skill.CallPiranha.Button, Skill.CallPiranha.Mask);
            return;
        }
        if (!isBoss)
        {
            DataManager.Instance?.SetPiranhaTimeData(seconds, UpdatePrianhaTime);
            Show("Image_FishPiranha", false);
        }
        Cover(Skill.CallPiranha, seconds, isBoss ? EndCallPrianha : null);
        Enable(Skill.CallPiranha.Button, false);
    }

    private void EndCallPrianha() => Enable(Skill.CallPiranha.Button, true);

    private void UpdatePrianhaTime(int minutes, int seconds)
    {
        Write("PiranhaTime", $"{minutes:00}:{seconds:00}");
        Show("Image_FishPiranha", !IsBossAnnounced);
        if (minutes != 0 || seconds != 0) return;
        PirnahaOver();
        GlobalTip.Instance?.ShowFlyGameTips("食人鱼逃走了！下次加油吧");
    }

    private void PirnahaOver()
    {
        DataManager.Instance?.StopPiranhaTimes();
        Show("Image_FishPiranha", false);
        End(Skill.CallPiranha);
    }

    private void StartCallSeaFishBoss(CMD_S_SeaFishStart call)
    {
        if (call.wChairID == Data.m_accountData.m_wChairID) InitCallBossButton(call.nPropertyID);
        if (call.nTimes <= 0 || !call.bBoss) return;
        DataManager.Instance?.SetPiranhaTimeData(call.nTimes, UpdateSeaFishBossTime);
    }

    /// <summary>Ends the countdown after a god was caught. The server ends the call only later.</summary>
    internal void HideSeaFishBossTime()
    {
        DataManager.Instance?.StopPiranhaTimes();
        Show("Image_SeaFishBoss", false);
    }

    private void UpdateSeaFishBossTime(int minutes, int seconds)
    {
        Write("SeaFishBossTime", $"{minutes:00}:{seconds:00}");
        Show("Image_SeaFishBoss", !IsBossAnnounced);
        if (minutes != 0 || seconds != 0) return;
        SeaFishBossOver();
        GlobalTip.Instance?.ShowFlyGameTips("海神鱼逃走了！下次加油吧");
    }

    private void SeaFishBossOver()
    {
        HideSeaFishBossTime();
        EndCallSeaFishBoss();
    }
}
