using Engine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

// The five hammers, and the progress towards the boss.
public sealed partial class ButtonManager
{
    private const double BarSeconds = 0.75;

    /// <summary>Vertical position at which a bar is off the screen.</summary>
    private const float OutOfSight = -200;

    /// <summary>Number of the chosen hammer.</summary>
    public byte CurSelectIndex { get; private set; }

    /// <summary>Whether the game repeats the player's strikes automatically.</summary>
    public bool ContinuityStatue { get; private set; }

    public void HummerSelect(byte index)
    {
        CurSelectIndex = index;
        for (var i = 0; i < Hammers; i++)
        {
            Show($"Btn_Line{i + 1}", i == index);
            Show($"Box_Progress_Icon{i + 1}", i == index);
        }
    }

    public void SetHummerBtnStatue(bool flag)
    {
        for (var i = 0; i < Hammers; i++) Enable($"Button_Hummer{i}", flag);
    }

    public void SetContinuity(bool flag)
    {
        ContinuityStatue = flag;
        Show("Button_Play", !flag);
        Show("Button_Cancel", flag);
        Host.Current.Settings.Set("WhacHoleContinueStatue", flag ? 1 : 0);
        Host.Current.Settings.Save();
    }

    /// <summary>Shows the progress towards the boss. Strikes of all players and all hammers count.</summary>
    public void RefreshAttackCount(int index, int progress)
    {
        if (Config is not { } config) return;
        config.nAttackProgress = progress;
        RefreshHammerProgress();
    }

    private void RefreshHammerProgress()
    {
        var part = WhacMoleFour.Instance!.GetCurProgress();
        GetUIComponent<Slider>("Box_Progress_Slider")?.Part = part;
        Write("Box_Progress_Point0Txt", Config!.nAttackProgress.ToString());
        Write("Box_Progress_Point3Txt", Config.nBossBoxTask.ToString());
        Write("Progroess1", $"{part * 100:0.#}%");
        Write("HummerBg2Progroess", $"{part * 100:0.#}%");
    }

    /// <summary>Shows the hammers at the start of a scene, and makes them available.</summary>
    private void SwitchHummer()
    {
        GetHolon("Hummer_Bg1")?.TweenAnchoredY(0, BarSeconds);
        GetHolon("Hummer_Bg2")?.TweenAnchoredY(OutOfSight, BarSeconds);
        SetHummerBtnStatue(true);
    }
}
