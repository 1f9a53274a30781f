/*
 * Turns the server's answer to a strike into animation, sound, balances and scene changes.
 * ReceiveAttackResult is the entry for all seats: a mole that dies goes through Bury to the meadow
 * or boss variant, while a survivor only updates the balance and may lead to the next automatic
 * strike. SwitchSceneCheck stores the next scene in the fields that SendSwitchScene reads. A
 * seat's final balance must be recorded before its coins fly, because it is shown only when they
 * land.
 */
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

// Results of strikes, for all players at the table.
public sealed partial class CaveManager
{
    /// <summary>Moles with an animation of their own, at whose end the coins are paid.</summary>
    private static readonly int[] NoRefreshNow = [Thunder, Dice, Bomb, Boss];

    private static readonly string IceSound = SFXResName.FishGame_Effect[25];

    private void ReceiveAttackResult(CMD_PM_S_AttackResult r)
    {
        // Any answer lifts the block on striking, even a refused strike or one of another player.
        _tooFew = null;
        if (!r.bAttackSuccess)
        {
            GlobalTip.Instance?.ShowErrorTip(r.szMessage);
            return;
        }
        var hud = ButtonManager.Instance!;
        var seat = WhacMoleFour.Instance!.GetUserViewId(r.wChairID);
        var cave = CaveOf(r.wSceneType);
        hud.RefreshAttackCount(r.nLevelIndex, r.nAttackProgress);
        // The player's own hammer was already shown at the tap; those of others are shown only
        // now.
        if (seat == Self) CountCatch(r.i64AttackScore);
        else ReceiveOtherPlayerAttack(cave, r, seat);
        WhacMoleFour.Instance!.SetBoxCountByIndex(r.nLevelIndex, r.nBoxCount);

        if (r.bMoleDie)
        {
            // Recorded before Bury, since Pay later writes this stored balance to the screen. The
            // player can spend it already, while the visible number waits for the coins.
            hud.Expect(seat, r.UserScore);
            Bury(cave, r, seat);
            if (r.bSwitchScene) SwitchSceneCheck(r);
            return;
        }
        // A mole that survives delays nothing, so the balance is shown at once.
        hud.RefreshMyCoin(seat, r.UserScore, true);
        if (r.bSwitchScene)
        {
            // Returning here skips ContinueCheck, which would otherwise queue a new strike right
            // after SwitchSceneCheck has cancelled the pending ones.
            SwitchSceneCheck(r);
            return;
        }
        if (seat == Self) ContinueCheck(cave);
        // The boss drops coins with each hit.
        if (r is { nMoleID: Boss, i64AttackScore: > 0 }) FlyCoins(r, seat);
    }

    private void ReceiveOtherPlayerAttack(Cave cave, CMD_PM_S_AttackResult r, int seat)
    {
        ButtonManager.Instance!.RefreshOtherUserHummerUI(seat, r.nLevelIndex);
        PlayHammerAnimation(cave, r.nHoleID, r.nLevelIndex, seat);
        PlayHammerAttackAnimation(cave, r.nHoleID);
    }

    private void Bury(Cave cave, CMD_PM_S_AttackResult r, int seat)
    {
        PlayAt(cave, r.nHoleID, seat, r.nMoleID == Box ? WhacSoundType.BoxAward : WhacSoundType.Dead);
        PlayAt(cave, r.nHoleID, seat, WhacSoundType.RandomDead);
        // CaveType1 covers the meadow and the box scene. On the boss's field only the boss has a
        // death scene; other moles there just duck.
        if (cave == CaveType1) BuryInMeadow(r, seat);
        else if (r.nMoleID == Boss) BuryBoss(r, seat);
        else cave.Holes[r.nHoleID].Duck();

        switch (r.nMoleID)
        {
            case King:
                MoleMessages.ShowCrown.Send(cave.PositionOf(r.nHoleID));
                MoleMessages.Shake.Send();
                break;
            case Thunder:
                SendMsg(new Msg<int[], long, long, int>(MoleMessages.ShowThunder, r.nFuntionHoleID, r.i64AttackScore, r.UserScore, seat));
                break;
            case Bomb:
                SendMsg(new Msg<int[], long, long, int>(MoleMessages.ShowBomb, r.nFuntionHoleID, r.i64AttackScore, r.UserScore, seat));
                break;
        }
        // These moles hand their win to their own effect, so flying coins here as well would show
        // it twice.
        if (NoRefreshNow.Contains(r.nMoleID)) return;
        // Without a win no coins fly, so nothing would update the visible balance later.
        if (r.i64AttackScore > 0) FlyCoins(r, seat);
        else ButtonManager.Instance!.RefreshMyCoin(seat, r.UserScore, true);
    }

    /// <summary>Plays a sound at a hole. It is quieter for strikes of other players.</summary>
    private void PlayAt(Cave cave, int hole, int seat, WhacSoundType sound)
    {
        // Positions count from the middle of the screen, so half of Window.Least.X is added for
        // other seats. A sound without a file is skipped for them.
        if (seat == Self) CallBackFishSound?.Invoke(sound);
        else if (WhacMoleFour.FileOf(sound) is { } file) SoundManager.PlayAt((Window.Least.X / 2) + cave.PositionOf(hole).X, file, Motion.OthersLoudness);
    }

    private void BuryInMeadow(CMD_PM_S_AttackResult r, int seat)
    {
        // Sent before Clear, while the hole still has its mole.
        if (CaveType1.Holes[r.nHoleID].Mole != null) MoleMessages.ShowDeadMole.Send(r.nHoleID);
        // A mole that was beaten before it could be seen doesn't come up any more.
        CaveType1.Holes[r.nHoleID].Clear();
        if (r.nMoleID == Dice)
        {
            CallBackFishSound?.Invoke(WhacSoundType.Dice);
            var hud = ButtonManager.Instance!;
            // About half of the player's own dice are shown over the whole screen.
            if (seat == Self && Host.Current.Random.Next(10) > 4) hud.PlayDiceSkeldaType2(r.cbRandNum, r.i64BaseMoleScore, r.UserScore, seat);
            else hud.PlayDiceSkelda(r.cbRandNum, r.i64BaseMoleScore, r.UserScore, seat);
        }
        if (r.bFrost)
        {
            // The limits keep the cast from wrapping: 70000 becomes 65535 rather than 4464, and -5
            // becomes 0.
            MoleMessages.ShowIce.Send((ushort)Math.Clamp(r.nFrostTime, 0, ushort.MaxValue));
            SoundManager.Play($"fish_sound1/{IceSound}");
        }
        // The box flies to the button for the player's boxes, so the boxes of others aren't shown.
        if (r.nMoleID == Box && seat == Self) MoleMessages.ShowFoundBox.Send(r.nHoleID);
    }

    /// <summary>Plays the fall of the boss. Nobody can strike meanwhile.</summary>
    private void BuryBoss(CMD_PM_S_AttackResult r, int seat)
    {
        var boss = CaveType2.Holes[BossHole];
        // SendSwitchBossScene enables the button again when the next scene starts.
        ButtonManager.Instance!.SetChangeButtonState(false);
        foreach (var hole in CaveType2.Holes) hole.CanBeStruck = false;
        // The hole is emptied and the win passed on only when the fall has finished.
        WhacMoleFour.SetSGAnimation(boss.Figure, "Animation3", false, () =>
        {
            boss.Duck();
            MoleMessages.ShowBossBomb.Send(r.i64AttackScore, r.UserScore, seat);
        });
    }

    /// <summary>
    /// Holes of the boss's field travel with 100 added: hole 3 there is sent as 103, while hole 3
    /// of the meadow stays 3.
    /// </summary>
    private void FlyCoins(CMD_PM_S_AttackResult r, int seat) =>
        SendMsg(new MsgMoleDeadData(MoleMessages.DropCoins, seat, r.nHoleID + (r.wSceneType == BossField ? 100 : 0), r.nMoleID, r.i64AttackScore, r.UserScore,
            true));

    /// <summary>
    /// With a scene time, the hammers are locked until SwitchHummer frees them, and a coming boss
    /// gets a countdown that ends in SendSwitchScene. With zero time, the box scene and a boss that
    /// survives switch at once. A beaten boss doesn't, as its fall has just begun.
    /// </summary>
    private void SwitchSceneCheck(CMD_PM_S_AttackResult r)
    {
        // Drops a strike still in its swing and a queued automatic one, so neither is sent once
        // the scene is ending.
        Tween.Kill(Swinging);
        NextScene = r.wNextScene;
        NextSceneTime = r.wSceneTime;
        if (r.wSceneTime != 0)
        {
            ButtonManager.Instance!.SetHummerBtnStatue(false);
            CallBackFishSound?.Invoke(WhacSoundType.MaskTip);
            if (r.wNextScene == BossField) MoleMessages.CountToBoss.Send(SendSwitchScene);
        }
        else if (r.wSceneType == BoxScene || (r.wSceneType == BossField && !r.bMoleDie))
        {
            SendSwitchScene();
        }
    }

    /// <summary>Adds a win to the catches that the hall shows after the game. VIP players get a bonus.</summary>
    internal static void CountCatch(long score)
    {
        var account = HallDataMgr.Instance.m_accountData;
        // The bonus is a percentage, and is 0 if the table or the player's entry is missing. With
        // 15, a win of 50 adds 57, because 7.5 is cut to 7.
        var extra = HallDataMgr.Instance.m_memberParameter?.MemberParameter.ElementAtOrDefault(account.m_MemberOrder)?.nCatchFishMul ?? 0;
        account.HaveCatchFishScore += score + (score * extra / 100);
    }
}
