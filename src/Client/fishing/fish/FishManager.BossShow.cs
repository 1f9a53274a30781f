using System.Numerics;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// The long death animation of a great boss in the middle of the screen, with winnings at every step.
public partial class FishManager
{
    private const int Scores = 12;
    private const string RollID = "boss_anim_play";

    /// <summary>Drawing order in front of all fish, and the normal one among large fish.</summary>
    private const int InFront = 20, Behind = -Depth;

    private BossShow? _show;

    /// <summary>Number of the player's great catches that are still being shown.</summary>
    private protected int _ownShows;

    /// <summary>Whether a boss or another great fish that the player has caught is dying, or its gold is on the way.</summary>
    internal bool PaysPlayer => _ownShows > 0;

    /// <summary>A running death animation. A new one ends it early.</summary>
    private sealed record BossShow(int Chair, int Boss, FishItem Fish, Skeleton Figure, string[] Anims, long[] Scores)
    {
        /// <summary>Adds the winnings of all steps to the shown balance.</summary>
        public required Action Pay { get; init; }

        public int Index { get; set; }

        public long Total { get; set; }
    }

    /// <param name="anims">Names of the first animation, of the one repeated for every score, and of the last.</param>
    /// <param name="i64score">Winnings of each step, up to the first 0.</param>
    public void CallBackBossFishDeadAnim(int chair, FishItem fish, Skeleton figure, string[] anims, long[] i64score)
    {
        var boss = fish.m_fFishData!.m_nFishKind;
        if (_show is { } before) Log.Info($":有新的BOSS特效进来，当前cur_bossfishID ：{before.Boss},新bossID:{boss}分");
        CutShow();
        if (boss == 37 && fish.ShowFigure("boss_skelda_34_37") is { } other)
        {
            figure.Object.Active = false;
            other.ScaleX = 1;
            figure = other;
        }
        figure.Object.Active = true;
        figure.Order = InFront;
        fish.Object.LocalPosition = new Vector3(Define.Screen / 2, fish.Object.LocalPosition.Z);
        fish.Object.LocalAngles = Vector3.Zero;
        fish.Object.LocalScale = Vector3.Abs(fish.Object.LocalScale);
        EffectMananger.Instance?.ResetBossBossSpescialScoreTips(boss, chair);

        var count = SeatOf(chair)?.Withhold(i64score.Sum());
        var own = IsOwn(chair) ? 1 : 0;
        _ownShows += own;
        var show = _show = new BossShow(chair, boss, fish, figure, anims, i64score)
        {
            Pay = () =>
            {
                _ownShows -= own;
                count?.Invoke();
            },
        };
        if (i64score.FirstOrDefault() < 1 || figure.Data == null)
        {
            End(show);
            return;
        }
        SoundManager.Play($"fishboss_sound1/fish_{boss}_0");
        figure.Play(anims[0], whenComplete: () => NeedPlayAnimAddScore(show));
    }

    /// <summary>Shows the next score with its animation.</summary>
    private void NeedPlayAnimAddScore(BossShow show)
    {
        var i = show.Index++;
        var score = show.Scores[i];
        show.Total += score;
        Log.Info($":第{i}次,加{score}分,总分：{show.Total}");
        var end = score < 1 || show.Index >= Math.Min(Scores, show.Scores.Length);
        var monkey = show.Boss == 39;
        Tween.After(monkey ? 5.5 : 1, () =>
        {
            if (monkey && score > 0) SoundManager.Play("fishboss_sound1/fish_39_2");
            EffectMananger.Instance?.BossBossSpescialScoreTips(score, show.Total);
        }, realTime: false, this, RollID);

        if (end && !monkey)
        {
            Finish(show);
            return;
        }
        // Boss 37 turns around for every further blow.
        if (!monkey && i > 0) show.Figure.ScaleX = -show.Figure.ScaleX;
        SoundManager.Play(monkey ? end ? "fishboss_sound1/fish_39_3" : "fishboss_sound1/fish_39_1" : "fishboss_sound1/fish_37_1");
        show.Figure.Play(show.Anims[end ? 2 : 1], whenComplete: () =>
        {
            if (end) Finish(show);
            else NeedPlayAnimAddScore(show);
        });
    }

    /// <summary>Ends a running show early, with all its winnings, because a god or another show comes to the same place.</summary>
    private void CutShow()
    {
        Tween.Kill(RollID);
        if (_show is { } show) Finish(show);
    }

    private void Finish(BossShow show)
    {
        EffectMananger.Instance?.HideBossBossSpescialScoreTips(show.Scores.Sum(), show.Chair);
        End(show, CoinFlight.Seconds);
    }

    /// <param name="flight">Seconds until the coins have arrived.</param>
    private void End(BossShow show, double flight = 0)
    {
        _show = null;
        Tween.After(flight, show.Pay, realTime: false, this);
        show.Figure.Object.Active = false;
        show.Figure.Order = Behind;
        show.Fish.OnPlayDisappear1(show.Boss);
    }
}
