using Client.Framework;
using Engine;

namespace Client.Fishing.Fish3D;

// How the gods die: each in a show of its own, over the whole screen of who has caught it.
public sealed partial class EffectMananger
{
    /// <summary>Their gold is counted: seconds before it, while it lasts, and after it.</summary>
    private static readonly Dictionary<int, (double Silent, double Counts, double Stays)> Counted = new()
    {
        [84] = (0.2, 3.8, 1.6),
        [85] = (1.7, 4.5, 1.2),
        [86] = (1.2, 3.7, 1.2),
        [87] = (1, 5.8, 1.2),
        [88] = (4.8, 5.4, 1.8),
    };

    /// <summary>These leave it piece by piece, in so many seconds.</summary>
    private static readonly Dictionary<int, double> Pieced = new() { [89] = 13.4, [90] = 10.5, [91] = 8.8, [92] = 8.5, [93] = 10 };

    /// <summary>The show that is on.</summary>
    private string? _god;

    public override bool CoversRoom => _god != null && _open.ContainsKey(_god);

    /// <summary>Another god takes the place of the one that is shown; the same one does not begin again.</summary>
    private void ShowGodDeath(MsgEffectData msg)
    {
        var kind = msg.m_fishKind;
        var show = $"Empty_Boss{kind}DeadEffect";
        if (_open.ContainsKey(show)) return;
        if (_god != null) Close(_god);
        _god = show;
        if (Open(show, kind) is not { } panel) return;
        Write(panel, "Text_Name", NameOf(kind));
        Direct(panel);
        var seconds = Counted.TryGetValue(kind, out var times)
            ? Count(panel, msg.m_score, times)
            : Share(panel, msg.m_score, Pieced.GetValueOrDefault(kind, 8));
        ShakeCramer();
        SoundManager.Hush(seconds);
        SoundManager.Play($"fish3d_sound2/god_{kind}");
        CloseAfter(seconds, show, panel);
    }

    /// <summary>The show's own clock says what the god does, and when the sea trembles.</summary>
    private void Direct(Panel panel) => panel.Object.GetComponent<Timeline>()?.Event += word =>
    {
        if (word == "shake") ShakeCramer();
        else panel.Figure?.GetBelow<ModelRenderer>()?.CrossFade(word);
    };

    private static double Count(Panel panel, long score, (double Silent, double Counts, double Stays) times)
    {
        if (panel.Object.FindBelow("Text_Score")?.GetComponent<Text>() is { } text)
        {
            text.Value = "";
            Tween.Value(0L, score, times.Counts, value => text.Value = value.ToString()).Delay(times.Silent).Ease(Ease.OutQuad).Owner(panel.Object);
        }
        return times.Silent + times.Counts + times.Stays;
    }

    /// <summary>Each piece tells its part, and the frame all of it.</summary>
    private static double Share(Panel panel, long score, double seconds)
    {
        if (panel.Object.FindBelow("gold_group") is { } group)
            foreach (var piece in group.Children) piece.GetBelow<Text>()?.Value = $"+{score / group.Children.Count}";
        Write(panel, "Text_Score", score.ToString());
        return seconds;
    }
}
