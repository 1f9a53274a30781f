/*
 * Handles messages of the table by switching clocks and a rules window on and off. The countdown
 * to the boss runs on the counter in WhacMoleFour and shows its numbers on a mask, while the
 * clocks of the box scene and the boss's field are tweens kept in two fields. Start and Stop work
 * on such a field together with the badge of the same clock, so the two must always be passed as a
 * pair.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;

namespace Client.Games.GameWhacMole;

/// <summary>Displays over the room: the countdown to the boss, the time left in a scene, and the rules.</summary>
public sealed class PopDialogManager : WhacMoleBase
{
    private const string BoxTime = "BoxPointTime";
    private const int BossCountdown = 3;

    /// <summary>Message that answers scripts that load the shop's template.</summary>
    private const ushort Shop = 36032;

    /// <summary>Names of the tabs in the rules.</summary>
    private static readonly string[] Pages = ["Rule", "Multi", "Sp"];

    /// <summary>
    /// Only Stop sets these fields back to null, so a clock that ran out is still referenced here.
    /// </summary>
    private Tween? BoxDelay;
    private Tween? BossDelay;

    public CallBackWhacHoleSound? CallBackFishSound { get; set; }

    protected override void OnCreated()
    {
        AddBehaviour();
        Dialogs.OpenOver(Object, inRoom: true, Dialogs.PlayInRoom);
        On(MoleMessages.CountToBoss, ShowDelayTime);
        On(MoleMessages.CountScene, ShowPointDelayTime);
        // EffectManager also sends this when the boss explodes, so that his clock doesn't go on
        // above the effects.
        On(MoleMessages.StopCount, ClearDelayTime);
        On(MoleMessages.OpenRules, ShowRule);
        On<HunkAssetResBack>(Shop, _ => Dialogs.Open(HallButtonClick.Shop));
    }

    /// <summary>Counts down for three seconds in which nobody can strike, and then changes the scene.</summary>
    private void ShowDelayTime(Action switchScene)
    {
        var mask = Find("DayTimeMask")!;
        var label = mask.Find("DayTimeTxt")?.GetComponent<Text>();
        mask.Active = true;
        // Written at once, so that no number from an earlier countdown shows until the counter
        // first calls back.
        label?.Value = BossCountdown.ToString();
        WhacMoleFour.Instance!.CountTimeStart(BossCountdown, left =>
        {
            if (!IsAlive) return;
            CallBackFishSound?.Invoke(WhacSoundType.MaskTime);
            label?.Value = left.ToString();
        }, switchScene, () => mask.Active = false);
    }

    /// <summary>Stops all countdowns, because the server has sent the remaining time again.</summary>
    private void ClearDelayTime()
    {
        WhacMoleFour.Instance!.CountTimeStop();
        Find("DayTimeMask")?.Active = false;
        Stop(ref BossDelay, "BossPointTime");
    }

    /// <summary>
    /// Going from BoxScene to BossField, for example, stops the box clock and starts the boss
    /// clock. A scene that is neither stops both and starts none.
    /// </summary>
    private void ShowPointDelayTime(int scene, int seconds)
    {
        if (scene != BoxScene) Stop(ref BoxDelay, BoxTime);
        if (scene != BossField) Stop(ref BossDelay, "BossPointTime");
        if (scene == BoxScene) Start(ref BoxDelay, BoxTime, seconds);
        else if (scene == BossField) Start(ref BossDelay, "BossPointTime", seconds);
    }

    private void Start(ref Tween? delay, string name, int seconds)
    {
        // A repeated message for the same scene replaces its clock. Otherwise two tweens would
        // write to one label.
        Stop(ref delay, name);
        if (name == BoxTime) LogToFile.Log($"宝箱倒计时：{seconds}");
        var badge = Find(name)!;
        var label = badge.Find("Times")?.GetComponent<Text>();
        badge.Active = true;
        delay = Tween.Value((float)seconds, 1f, seconds, left => label?.Value = MathF.Floor(left).ToString())
            .Ease(Ease.Linear).Target(badge).OnComplete(() => badge.Active = false);
    }

    private void Stop(ref Tween? delay, string name)
    {
        delay?.Kill();
        delay = null;
        Find(name)?.Active = false;
    }

    private void ShowRule() => ResourceFactory.LoadRes(true, WhacMoleFour.Bundle, "WhacHole_Rule.prefab", value =>
    {
        if (value[0] is not SceneObject template) return;
        var rules = template.Clone(Object);
        Press("Btn_Close", () =>
        {
            CallBackFishSound?.Invoke(WhacSoundType.Close);
            rules.Destroy();
        });
        foreach (var page in Pages) Press($"Btn_{page}", () => Turn(page));

        void Press(string name, Action action) => rules.FindBelow(name)?.GetComponent<Button>()?.Clicked += action;

        // The button of the shown page can't be pressed, the others can. Nothing calls this on
        // opening, so the prefab determines the first page.
        void Turn(string shown)
        {
            foreach (var page in Pages)
            {
                rules.FindBelow($"Btn_{page}")?.GetComponent<Button>()?.Interactable = page != shown;
                rules.FindBelow($"Content_{page}")?.Active = page == shown;
            }
        }
    });
}
