/*
 * Plays the pooled effects that follow the death of a large or special fish. The gold medal and
 * the dice receive their object from the caller and give it back through ReturnFromSlot after a
 * fixed time. The others fetch theirs with Take, which can yield nothing, and return it when the
 * animation or flight is over. A pooled object may still carry the state of its last use, so
 * poses, tweens, texts and visibility are set again before playing. Message fields change their
 * meaning with the effect, as with the dice.
 */
using System.Numerics;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Effects for the death of large and special fish.
public partial class EffectMananger
{
    private const string Gold = "FishDeadEffect22_65";
    private const string Dice = "FishDeadEffect69";

    /// <summary>Seconds for which a great catch lowers the music.</summary>
    protected const double MedalHush = 1.6;

    /// <summary>Moves a point that lies outside the screen well inside.</summary>
    public static Vector3 ModifyPos(float Tx, float Ty, float Tz) => new(
        Tx < 0 ? 150 : Tx > Define.Screen.X ? 1000 : Tx,
        Ty < 0 ? 100 : Ty > Define.Screen.Y ? 540 : Ty,
        Tz);

    /// <summary>Shows a golden medal with the fish's name and value. Tickets only get a burst.</summary>
    private void PlayEffectFishDead22_65(SceneObject effect, MsgEffectData msg)
    {
        var isTicket = IsTicket(msg.m_fishKind);
        var name = effect.FindBelow("name")!;
        var text = effect.FindBelow("txt")!;
        name.Active = text.Active = !isTicket;
        // Only a catch at the player's own seat lowers the music; medals at other seats leave it
        // alone.
        if (!isTicket && msg.m_chairId == GoldManager.OwnSeat) SoundManager.Hush(MedalHush);
        effect.GetBelow<Skeleton>()!.Play(isTicket ? "jiangquansiwangtexiao" : "huangjinyusiwangtanchu");
        if (!isTicket)
        {
            ShowPicture(name, GetEffectSPrite($"get_big_fish_name{msg.m_fishKind + 1}"), $"没有找到这种鱼进场名字图片Id:{msg.m_fishKind}");
            Swing(text, SeatItem.InCoins(msg.m_score).ToString());
            SoundManager.Play($"fish_sound2/{SFXResName.FishSpecial[3]}");
        }
        // The swing started above runs longer than the medal is shown, so it is stopped before the
        // object goes back to the pool.
        Tween.After(isTicket ? 2 : 3.5, () =>
        {
            Tween.KillTarget(text);
            ReturnFromSlot(Gold, effect);
        }, realTime: true, effect);
    }

    /// <summary>
    /// Without a sprite the image is switched off and the text in missing is logged, so the rest of
    /// the effect still plays.
    /// </summary>
    private static void ShowPicture(SceneObject obj, Sprite? sprite, string missing)
    {
        var image = obj.GetComponent<Image>()!;
        (image.Sprite, image.Enabled) = (sprite, sprite != null);
        if (sprite != null) image.SetNativeSize();
        else Log.Error(missing);
    }

    /// <summary>Shows a number that swings back and forth.</summary>
    private static void Swing(SceneObject text, string value)
    {
        // A swing left from an earlier use would turn the same text, so it ends before the angle
        // is set to its starting 15 degrees.
        Tween.KillTarget(text);
        text.Active = true;
        text.LocalPosition = new Vector3(0, 0, -10);
        text.LocalAngles = new Vector3(0, 0, 15);
        text.GetComponent<Text>()!.Value = value;
        // Sixty passes of 0.2 seconds make about 12 seconds, so the caller has to end the swing
        // itself.
        text.TweenTurn(-15, 0.2).Loops(60, LoopKind.YoYo);
    }

    private void PlayEffectFishDead22_70(MsgEffectData msg)
    {
        // The burst has one and a half times the size used for the seat and goes back after 1.5
        // seconds.
        if (Take("FishDeadEffect22_70", ModifyPos(msg.m_pointX, msg.m_pointY, 0), 1.5f * GoldManager.SizeOf(msg.m_chairId)) is { } burst)
            ReturnAfter(1.5, "FishDeadEffect22_70", burst);
    }

    /// <summary>Lets a ticket fly to the seat.</summary>
    private void PlayEffectFishDead59_65(MsgEffectData msg)
    {
        const string pool = "FishDeadEffect59_65";
        if (Take(pool, ModifyPos(msg.m_pointX, msg.m_pointY, 0), 72) is not { } ticket) return;
        var seat = Define.PointArray[msg.m_chairId];
        // Four passes between 72 and 90 take 0.8 seconds and end at 72 again, because their number
        // is even. Then two turns, the shrinking to 50 and the move to the seat share the last 0.5
        // seconds.
        new Sequence()
            .Append(ticket.TweenScale(90, 0.2).Loops(4, LoopKind.YoYo))
            .Append(ticket.TweenSpin(360, 0.25).Loops(2, LoopKind.Incremental))
            .Join(ticket.TweenScale(50, 0.5))
            .Join(ticket.TweenMove(new Vector3(seat, 0), 0.5))
            .OnComplete(() => Return(pool, ticket));
    }

    /// <summary>Rolls two dice. The message contains their numbers as the Y coordinate and the score.</summary>
    private void OnPlayFish69Effect(SceneObject effect, MsgEffectData msg)
    {
        // The Y coordinate is a die here, not a position. With the base rule, 3 and 4 show *7,
        // while 5 and 5 show *30.
        var (first, second) = ((int)msg.m_pointY, msg.m_score);
        var times = effect.FindBelow("Text")!;
        times.Active = false;
        times.GetComponent<Text>()!.Value = $"*{TimesOf(first, (int)second)}";
        times.LocalScale = Vector3.One;
        times.LocalPosition = new Vector3(-15, -5, 0);

        // The order of the skeletons below the effect matters: the first two are the dice, and the
        // third plays only after the second die has finished. The multiple stays hidden until
        // then.
        var figures = effect.GetAllBelow<Skeleton>();
        Reset(figures);
        figures[0].Play($"sz{first}");
        figures[1].Play($"sz{second}", whenComplete: () =>
        {
            times.Active = true;
            figures[2].Play("tiaochu", loop: true);
            times.TweenScale(1, 1).Ease(Ease.OutBack);
            times.TweenY(0, 1).Ease(Ease.OutBack);
            SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[35]}");
        });
        Tween.After(7, () =>
        {
            Reset(figures);
            ReturnFromSlot(Dice, effect);
            // Sent for the player's own seat only, once the seven seconds are over and the dice
            // are put away.
            if (msg.m_chairId == GoldManager.OwnSeat) TableRequests.BonusSeen.Send(second, 2);
        }, realTime: true, effect);
    }

    /// <summary>The multiple of the stake that two dice pay.</summary>
    protected virtual int TimesOf(int first, int second) => first == second ? 30 : first + second;

    /// <summary>
    /// Clears both the pose and the running tracks. It is called before the dice roll and again
    /// before they return to the pool, so a new roll doesn't start from the last result.
    /// </summary>
    private static void Reset(List<Skeleton> figures)
    {
        foreach (var figure in figures)
        {
            figure.ToSetupPose();
            figure.ClearTracks();
        }
    }

    /// <summary>Shows the explosion of a deep-sea bomb or a torpedo.</summary>
    private void OnPlayFish40Effect(MsgEffectData msg)
    {
        const string pool = "FishDeadEffect40";
        // Shakes before asking the pool, so the shake happens even if there is no blast to show.
        ShakeCramer();
        if (Take(pool, ModifyPos(msg.m_pointX, msg.m_pointY, 0)) is not { } blast) return;
        if (blast.GetBelow<Skeleton>() is not { } figure)
        {
            Log.Error("没有找到SkeletonAnimation");
            return;
        }
        figure.Play("torpedo_ddTX", whenComplete: () =>
        {
            // The seat in the message is a display seat, so the player's own chair is converted
            // before the comparison. The award waits for the end of the explosion and is left out
            // for a score of 0.
            if (msg.m_score > 0 && msg.m_chairId == Display(HallDataMgr.Instance.m_accountData.m_wChairID)) ShowAwardTip(msg.m_score);
            Return(pool, blast);
        });
    }

    private static int Display(int chair) => HallDataMgr.Instance.GetDisplayChairID(chair);

    private void OnPlayFish47EffectBomb(MsgEffectData msg)
    {
        // Uses the point as it comes, without the correction by ModifyPos.
        if (Take("FishDeadEffect47", new Vector3(msg.m_pointX, msg.m_pointY, 0)) is { } blast) PlayAndReturn("FishDeadEffect47", blast, "DY_SDTX");
    }

    /// <summary>Shows lightning between two fish of a chain. It is stretched to their distance, but never made thicker.</summary>
    private void OnPlayFish47EffectLine(MsgEffectData2 msg, bool needShake)
    {
        if (needShake) ShakeCramer();
        if (Take("FishThunder", msg.m_pos) is not { } line) return;
        line.LocalAngles = new Vector3(0, 0, msg.m_Rotation);
        // A scale of 2.5 gives a length of 2.5 and a thickness of 1; a scale of 0.6 gives 0.6 for
        // both.
        line.LocalScale = new Vector3(msg.m_scale, Math.Min(msg.m_scale, 1), 1);
        PlayAndReturn("FishThunder", line, "DY_SDTX2");
    }
}
