using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.Fish3D;

// How great catches are celebrated.
public sealed partial class EffectMananger
{
    private const string BigWin = "Big_Fish";
    private const string GodDeath = "God_Death";
    private const string Pig = "Effect_Pig";
    private const double Hold = 3;

    /// <summary>The gods die for so long while their gold is counted.</summary>
    private const double CountSeconds = 4;

    /// <summary>In the middle of the screen, and then off to the seat that won it.</summary>
    private void ShowBigWin(MsgEffectData msg)
    {
        // The super boss pays again and again: the sea stays in view.
        if (msg.m_fishKind == FishItem.SuperBoss)
        {
            ShowScore(msg);
            return;
        }
        if (msg.m_score < 0 || Open(BigWin, msg.m_fishKind) is not { } panel) return;
        Write(panel, "Text_Name", NameOf(msg.m_fishKind));
        if (msg.m_chairId == GoldManager.OwnSeat) SoundManager.Hush(MedalHush);
        if (panel.Object.FindBelow("Text_ScoreBoss")?.GetComponent<Text>() is { } score) ScoreRoll.Roll(score, msg.m_score);
        FlyToSeat(panel.Object, msg.m_chairId, () => Close(BigWin));
    }

    private static void FlyToSeat(SceneObject obj, int seat, Action whenThere)
    {
        var purse = Tables.Define.PointCoinArray[seat];
        obj.LocalScale = Vector3.Zero;
        new Sequence().Owner(obj)
            .Append(obj.TweenScale(1, 0.25).Ease(Ease.OutBack))
            .Interval(Hold)
            .Append(obj.TweenScale(0.15f, 0.4))
            .Join(obj.TweenY(purse.Y, 0.4).Ease(Ease.InExpo))
            .Join(obj.TweenX(purse.X, 0.4).Ease(Ease.Linear))
            .OnComplete(whenThere);
    }

    /// <summary>A plate at the seat, with digits that roll.</summary>
    private void ShowScore(MsgEffectData msg)
    {
        if (msg.m_score < 0) return;
        var name = $"Seat_Score{msg.m_chairId}";
        ResourceFactory.LoadRes(true, Effects3D, "Seat_Score.prefab", value =>
        {
            if (value is not [SceneObject template]) return;
            Close(name);
            var plate = template.Clone(Object);
            var seat = Tables.Define.PointArray[msg.m_chairId];
            Place(plate, new Vector3(seat.X, msg.m_chairId < 2 ? seat.Y - 110 : seat.Y + 130, 0));
            var panel = _open[name] = new Panel(plate, null, 0);
            if (plate.GetBelow<Text>() is { } score) ScoreRoll.Roll(score, msg.m_score);
            CloseAfter(Hold + 0.4, name, panel);
        });
    }

    /// <summary>A god falls to the own cannon: the whole screen sees what it leaves.</summary>
    private void ShowGodDeath(MsgEffectData msg)
    {
        if (_open.ContainsKey(GodDeath) || Open(GodDeath, msg.m_fishKind) is not { } panel) return;
        Write(panel, "Text_Name", NameOf(msg.m_fishKind));
        panel.Figure?.GetBelow<ModelRenderer>()?.CrossFade("special1");
        var score = panel.Object.FindBelow("Text_Score")?.GetComponent<Text>();
        Tween.Value(0L, msg.m_score, CountSeconds, value => score?.Value = value.ToString()).Delay(0.6).Ease(Ease.OutQuad).Owner(panel.Object);
        ShakeCramer();
        SoundManager.Hush(CountSeconds);
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[26]}");
        CloseAfter(CountSeconds + 2.4, GodDeath, panel);
    }

    protected override int TimesOf(int first, int second) => (first + second) * 10;

    /// <summary>The pig of the pool breaks open, when the fish that hit it has been celebrated.</summary>
    private void ShowPig(MsgEffectData msg) => Tween.After(Hold + 1.5, () => BreakPig(msg), realTime: true, this);

    private void BreakPig(MsgEffectData msg)
    {
        if (Open(Pig, 0) is not { } panel) return;
        var score = panel.Object.FindBelow("3dText")?.GetComponent<Text>();
        Tween.Value(0L, msg.m_score, 2, value => score?.Value = value.ToString()).Ease(Ease.InOutCubic).Owner(panel.Object);
        FlyToSeat(panel.Object, msg.m_chairId, () => Close(Pig));
    }
}
