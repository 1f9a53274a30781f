using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>Effects that only the 3D room has: announcements with 3D fish, frost, and celebrations of great catches.</summary>
public sealed partial class EffectMananger : GameFishRedPackage.EffectMananger
{
    private const string Effects3D = "fish3d_effect";
    private const double AlarmSeconds = 5;
    private const double TipSeconds = 3;
    private const double LeftSeconds = 4;
    private const string Leaving = "Boss_Out";
    private const string Alarm = "Boss_Alarm";
    private const string Tip = "Boss_Tip";

    /// <summary>Pixels by which a tip is lowered while a boss is being announced: below the large band, and below the plate that it becomes.</summary>
    private const float BelowBand = 294, BelowPlate = 110;

    private const string Frost = "Frost";

    /// <summary>Panels that are drawn in front of others, from back to front. A dying god is in front of them all.</summary>
    private static readonly string[] InFront = [Pig, .. Enumerable.Range(0, 4).Select(static seat => $"{SeatScore}{seat}")];

    /// <summary>The open panels, by template. There is never more than one of each.</summary>
    private readonly Dictionary<string, Panel> _open = [];
    private bool _isLeavingSoon;

    /// <summary>Chairs that have frozen the sea. While there is any, frost covers the edges of the screen.</summary>
    private readonly HashSet<int> _freezing = [];

    public EffectMananger()
    {
        var drawn = Shows[EffectId.FishDead22_65];
        Shows[EffectId.FishDead22_65] = m => (IsTicket(m.m_fishKind) ? drawn : ShowScore)(m);
        Shows[EffectId.BoomPrepare] = _ => GetHolon("Image_BoomPrepare")?.Active = true;
        Stops[EffectId.BoomPrepare] = _ => GetHolon("Image_BoomPrepare")?.Active = false;
        Shows[EffectId.IceEffect] = m => Freeze(m.m_chairId, true);
        Stops[EffectId.IceEffect] = m => Freeze(m.m_chairId, false);
        Shows[EffectId.BoomEffect] = ShowTorpedo;
        Shows[EffectId.BossAlarmEffect] = m => AnnounceBoss(m.m_fishKind);
        Shows[EffectId.BossComeTipEffect] = m => AnnounceFish(m.m_fishKind);
        Shows[EffectId.BossOut2Effect] = _ => TellLeaving("即将离开，抓紧开炮！", 0);
        Shows[EffectId.BossOut1Effect] = _ => TellLeaving("游走了，下次再来！", LeftSeconds);
        Shows[EffectId.BigFishDeadEffect] = ShowBigWin;
        Shows[EffectId.ScoreImage] = ShowScore;
        Shows[EffectId.BossDeadFullScreenEffect] = ShowGodDeath;
        Shows[EffectId.PigEffect] = ShowPig;
    }

    /// <summary>An open panel. Its 3D figure is returned to the pool when it closes.</summary>
    private sealed record Panel(SceneObject Object, SceneObject? Figure, int Kind);

    /// <summary>Closes the notice that the super boss is about to leave, once it has gone.</summary>
    public void ReSetBossTips()
    {
        if (_isLeavingSoon) Close(Leaving);
    }

    /// <summary>
    /// Hides what has to make room for something else: the notice that the super boss is leaving for another fish's name or a great win, and
    /// a great win for the winnings from a wheel, which are shown for a shorter time.
    /// </summary>
    protected override void OnFrame()
    {
        _open.GetValueOrDefault(Leaving)?.Object.Active = HasRoomForBoss && !_open.ContainsKey(Alarm) && !_open.ContainsKey(Tip);
        _open.GetValueOrDefault(BigWin)?.Object.Active = !_open.ContainsKey(PlateWin);
    }

    protected override void OnDestroyed()
    {
        _open.Clear();
        base.OnDestroyed();
    }

    /// <summary>Opens a panel, and closes an open one with the same template. Returns null if the template doesn't exist.</summary>
    private Panel? Open(string template, int kind)
    {
        Close(template);
        ResourceFactory.LoadRes(true, Effects3D, template + ".prefab", value =>
        {
            if (value is not [SceneObject found]) return;
            var obj = found.Clone(Object);
            Place(obj, new Vector3(Tables.Define.Screen / 2, 0));
            _open[template] = new Panel(obj, PutFigure(obj.FindBelow("Figure_n"), kind), kind);

            foreach (var name in InFront.Append(_openGod ?? "")) _open.GetValueOrDefault(name)?.Object.SetAsLastSibling();
        });
        return _open.GetValueOrDefault(template);
    }

    private void Close(string template)
    {
        if (!_open.Remove(template, out var panel)) return;
        if (panel.Figure != null) ObjectPool.GetSingleton().RecoverObj(FishItem.ModelOf(panel.Kind), panel.Figure);
        panel.Object.Destroy();
    }

    private void CloseAfter(double seconds, string template, Panel panel) => Tween.After(seconds, () =>
    {
        if (_open.GetValueOrDefault(template) == panel) Close(template);
    }, realTime: true, this);

    /// <summary>Puts the 3D model of a fish into a frame, as large as it fits.</summary>
    internal static SceneObject? PutFigure(SceneObject? frame, int kind)
    {
        if (frame == null || ObjectPool.GetSingleton().GetOut(FishItem.ModelOf(kind)) is not { } figure) return null;
        figure.SetParent(frame, keepWorld: false);
        figure.LocalPosition = Vector3.Zero;
        var size = figure.Find("physics")?.Size ?? Vector2.One;
        var scale = Math.Min(frame.Size.X / size.X, frame.Size.Y / size.Y);
        figure.LocalScale = new Vector3(scale, scale, 1);
        if (figure.GetBelow<ModelRenderer>() is { } model)
        {
            (model.Color, model.Ice, model.TimeScale) = (Color.White, 0, 1);
            model.Play();
        }
        FishItem.WriteTickets(figure, kind);
        // The pooled model may still have mirrored text, from a fish that swam to the left.
        figure.GetBelow<Text>()?.Object.LocalScale = FishItem.UprightText;
        return figure;
    }

    private void Freeze(int chair, bool on)
    {
        if (on ? !_freezing.Add(chair) || _freezing.Count > 1 : !_freezing.Remove(chair) || _freezing.Count > 0) return;
        Close(Frost);
        if (!on || Open(Frost, 0)?.Object is not { } frost) return;

        // Drawn behind cannons and purses, so that they stay visible.
        if (GameFishRedPackage.SeatManager.Instance is { } seats) frost.SetParent(seats.Object, keepWorld: true);
        frost.SetAsFirstSibling();
    }

    private static void Write(Panel panel, string name, string text) => panel.Object.FindBelow(name)?.GetComponent<Text>()?.Value = text;

    internal static string NameOf(int kind) => Tables.Define.FishName(Tables.Define.Fish3DNameForKind, kind);

    // ---- announcements

    internal override void HideAnnouncements()
    {
        Close(Alarm);
        Close(Tip);
    }

    /// <summary>Great wins are shown in the same place.</summary>
    protected override bool HasRoomForBoss => HasRoomForPig && !_open.ContainsKey(BigWin) && !ShowsGreatAward;

    private void AnnounceBoss(int kind)
    {
        if (!HasRoomForBoss)
        {
            AnnounceLater(kind, () => AnnounceBoss(kind));
            return;
        }
        Close(Tip);
        Announced(kind, () => AnnounceBoss(kind));
        Announce(Alarm, kind, "来袭", AlarmSeconds);
    }

    /// <summary>Announces a special fish, after the end of a god who covers the room.</summary>
    private void AnnounceFish(int kind)
    {
        if (!CoversRoom) Announce(Tip, kind, "出现", TipSeconds);
        else Tween.When(() => !CoversRoom, double.PositiveInfinity, () =>
        {
            if (FishManager.Instance?.Stays(kind) == true) AnnounceFish(kind);
        }, this);
    }

    private void Announce(string template, int kind, string what, double seconds)
    {
        if (Open(template, kind) is not { } panel) return;
        Write(panel, "Text_Name", NameOf(kind) + what);
        Write(panel, "Text_BossMuilt", WorthOf(kind));
        if (template == Alarm) SoundManager.Play("fish_sound1/sfx_alarm");
        else if (_open.GetValueOrDefault(Alarm)?.Object.Find("Plate") is { } alarm)
            panel.Object.Find("Band")?.LocalPosition -= new Vector3(0, alarm.LocalScale.X > 0.9f ? BelowBand : BelowPlate, 0);
        CloseAfter(seconds, template, panel);
    }

    /// <param name="seconds">0 to keep the notice until the next one.</param>
    private void TellLeaving(string what, double seconds)
    {
        _isLeavingSoon = seconds == 0;
        if (Open(Leaving, FishItem.SuperBoss) is not { } panel) return;
        Write(panel, "Text_Name", NameOf(FishItem.SuperBoss) + what);
        if (seconds > 0) CloseAfter(seconds, Leaving, panel);
    }

    /// <summary>The lowest and the highest payout of a kind, as text.</summary>
    private static string WorthOf(int kind)
    {
        if (FishDataMgrRedpackage.Instance.m_gameConfig is not { } config) return "";
        var (least, most) = (config.fish_multiple[kind], config.dFishMaxMultiple[kind]);
        return least != most ? $"{least}-{most}" : most == -1 ? "∞" : $"{most}";
    }
}
