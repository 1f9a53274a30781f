using Client.Framework;
using Engine;

namespace Client.Fishing.Fish3D;

// Death animations of the gods of the sea. Each covers the screen of the player who caught the god.
public sealed partial class EffectMananger
{
    /// <summary>Gods whose gold is counted up, with the seconds before, during and after the count.</summary>
    private static readonly Dictionary<int, (double Silent, double Counts, double Stays)> CountedGods = new()
    {
        [84] = (0.2, 3.8, 1.6),
        [85] = (1.7, 4.5, 1.2),
        [86] = (1.2, 3.7, 1.2),
        [87] = (1, 5.8, 1.2),
        [88] = (4.8, 5.4, 1.8),
    };

    /// <summary>Gods whose gold appears in pieces, with the length of the animation in seconds.</summary>
    private static readonly Dictionary<int, double> GodsInPieces = new() { [89] = 13.4, [90] = 10.5, [91] = 8.8, [92] = 8.5, [93] = 10 };

    /// <summary>Name of the template that is shown at the moment.</summary>
    private string? _openGod;

    public override bool CoversRoom => _openGod != null && _open.ContainsKey(_openGod);

    /// <summary>Length of a god's death animation. Its gold is the player's after that.</summary>
    internal static double SecondsOf(int god) =>
        CountedGods.TryGetValue(god, out var times) ? times.Silent + times.Counts + times.Stays : GodsInPieces.GetValueOrDefault(god, 8);

    /// <summary>Shows the death of a god, instead of that of another god. The same animation isn't started again.</summary>
    private void ShowGodDeath(MsgEffectData msg)
    {
        var kind = msg.m_fishKind;
        var show = $"Empty_Boss{kind}DeadEffect";
        if (_open.ContainsKey(show)) return;
        if (_openGod != null) Close(_openGod);
        _openGod = show;
        if (Open(show, kind) is not { } panel) return;

        // The player can't see what he would press behind it, such as a missile.
        panel.Object.GetBelow<Image>()!.CatchesTouches = true;
        DelayAnnouncement();
        Write(panel, "Text_Name", NameOf(kind));
        FollowTimeline(panel);
        if (CountedGods.TryGetValue(kind, out var times)) CountGold(panel, msg.m_score, times);
        else SplitGold(panel, msg.m_score);
        ShakeCramer();
        SoundManager.Hush(SecondsOf(kind));
        SoundManager.Play($"fish3d_sound2/god_{kind}");
        CloseAfter(SecondsOf(kind), show, panel);
    }

    /// <summary>Lets the panel's timeline control the god's animations and the shaking of the sea.</summary>
    private void FollowTimeline(Panel panel) => panel.Object.GetComponent<Timeline>()?.Event += word =>
    {
        if (word == "shake") ShakeCramer();
        else panel.Figure?.GetBelow<ModelRenderer>()?.CrossFade(word);
    };

    private static void CountGold(Panel panel, long score, (double Silent, double Counts, double Stays) times)
    {
        if (panel.Object.FindBelow("Text_Score")?.GetComponent<Text>() is not { } text) return;
        text.Value = "";
        Tween.Value(0L, score, times.Counts, value => text.Value = value.ToString()).Delay(times.Silent).Ease(Ease.OutQuad).Owner(panel.Object);
    }

    /// <summary>Writes an equal share of the gold on each piece, and the sum on the frame.</summary>
    private static void SplitGold(Panel panel, long score)
    {
        if (panel.Object.FindBelow("gold_group") is { } group)
            foreach (var piece in group.Children) piece.GetBelow<Text>()?.Value = $"+{score / group.Children.Count}";
        Write(panel, "Text_Score", score.ToString());
    }
}
