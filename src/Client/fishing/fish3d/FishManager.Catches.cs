/*
 * Turns the server's report of a catch into what the players see and hear, and into new balances.
 * ReciveFishDead leads: it starts the golden pig, then plays death, voice, shaking, coins and
 * items if the fish is still known, and finally sets the money. Kinds in PaidLater get neither
 * coins nor a new balance here. The pig runs on timers after the method has returned, and
 * _ownShows stays raised until the player's own pig has finished.
 */
using Client.Hall;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Ui;
using Engine;
using System.Numerics;
using static Protocol.CMD_FishRedPacketServer;
using SFXResName = Client.Tables.Fish3D.SFXResName;

namespace Client.Fishing.Fish3D;

// Shows catches that the server reports, in the 3D room.
public sealed partial class FishManager
{
    private const int FirstGreat = 59;
    private const int RandomRoll = 66;
    private const int TurnFish = 70;
    private const string Sounds = "fish3d_sound1";

    private static readonly HashSet<int> Gods = [.. Enumerable.Range(84, 10)];
    /// <summary>
    /// Must stay below Gods: static fields are initialised from top to bottom, and this set copies
    /// that one. It holds 59 to 66, 69, 70 and 84 to 93.
    /// </summary>
    private static readonly HashSet<int> Shaking = [.. Enumerable.Range(59, 8), 69, 70, .. Gods];
    private static readonly HashSet<int> PaidLater = [48, 66, 69, 70];

    public override void ReciveFishDead(CMD_S_CatchFish record)
    {
        var own = IsOwn(record.chair_id);
        if (own) SeatManager.Own?.SetTotalProgressPrecent(record.user_packscore, record.fBoxValue);
        // Comes before SetMoney, so that the seat has been told to withhold the pig's score when
        // the new balance arrives. It needs no fish, so the pig also shows when the fish is
        // already gone.
        ShowPig(record);
        if (m_dicFishItem.TryGetValue(record.fish_id, out var fish) && fish.m_fFishData is { } data)
        {
            var kind = data.m_nFishKind;
            // Read before the death starts, because the fish is recycled after it and the effects
            // below still need the place.
            var at = fish.Place;
            PlayVoice(kind);
            if (kind >= FirstGreat) ShowGreatDeath(record, at);
            // The super boss survives, so it only sounds hit and OnPlayDead, which would remove
            // it, is not called.
            if (kind == FishItem.SuperBoss) SoundManager.Play($"{Sounds}/sfx_supperboss_behit");
            else fish.OnPlayDead(record.chair_id);
            if (own && kind != FishItem.SuperBoss) Shake(kind);
            ShowCoins(record, at);
            if (!PaidLater.Contains(record.fish_kind)) TakeCoins(record);
            ShowGoods(record, at);
            if (record.nPropertyID > 0) TakeItem(record, at);
            if (own && record.fish_score > 0) CountCatch(record.fish_score);
            if (own) ButtonManager.Instance?.RefreshMySearchInfo(record.AwardFishCount, record.AwardFishScore);
            if (kind == TurnFish && own) RoomMessages.TurnFishWon.Send(record.i64LottryFish);
            if (kind == RandomRoll) JudgeEnterRandomRoll(record, own);
        }
        // Stands outside the block above, so the balance is right even if this client no longer
        // has the fish.
        if (!PaidLater.Contains(record.fish_kind))
            SetMoney(record.chair_id, record.i64UserFishScore, record.i64UserIngot, record.i64UserAwardTicket, record.lRedPackage, record.i64MatchScore);
    }

    /// <summary>Adds an item that a great fish had swallowed, and lets it fly to the seat.</summary>
    private void TakeItem(CMD_S_CatchFish record, Vector3 at)
    {
        // The item flies for every player's catch, but only the player's own catch changes the
        // bag. The bag is updated before the messages that make others read it.
        SendMsg(new MsgPropertyData(RoomMessages.FlyItem, at, Display(record.chair_id), Util.PropIDToGoodID(record.nPropertyID), record.nPropertyCount, null));
        if (!IsOwn(record.chair_id)) return;
        HallDataMgr.Instance.m_bag.IncrementalUpdate(record.nPropertyID, record.nPropertyCount);
        RoomMessages.TorpedoesChanged.Send();
        ButtonManager.Instance?.PropertyReflesh();
    }

    private void PlayVoice(int kind)
    {
        // The pattern does not match null, so a kind without a voice stays silent. A voice that is
        // playing is not interrupted.
        if (!isVoicePlaying && SFXResName.Voice(kind) is var (file, seconds)) Speak("fish3d_sound2", file, seconds);
    }

    private static void Shake(int kind)
    {
        // A kind with great joy gets only the strike, even if it is also in Shaking.
        if (GoldManager.JoyOf(kind) == Joy.Great) EffectMananger.Instance?.Strike();
        else if (Shaking.Contains(kind)) EffectMananger.Instance?.ShakeCramer();
    }

    private void ShowGreatDeath(CMD_S_CatchFish record, Vector3 at)
    {
        if (record.fish_kind > 65) EffectMananger.Show(EffectId.FishDead22_70, at, Display(record.chair_id), record.fish_score, record.fish_kind);
        if (record.fish_kind == DiceFish) ShowDice(record, at, Display(record.chair_id), IsOwn(record.chair_id));
    }

    /// <summary>Scatters coins. For gods, the player who caught one sees an animation instead, and others see nothing.</summary>
    private void ShowCoins(CMD_S_CatchFish record, Vector3 at)
    {
        // A catch with an item but no score still passes.
        if ((record.fish_score <= 0 && record.nPropertyID <= 0) || PaidLater.Contains(record.fish_kind)) return;
        if (!Gods.Contains(record.fish_kind)) ScatterCoins(record, at);
        else if (IsOwn(record.chair_id))
        {
            EffectMananger.Show(EffectId.BossDeadFullScreenEffect, seat: Display(record.chair_id), score: record.fish_score, kind: record.fish_kind,
                fish: record.fish_id);
            SeatOf(record.chair_id)?.Await(record.fish_score, EffectMananger.SecondsOf(record.fish_kind));
        }
    }

    /// <summary>Breaks the golden pig open after the catch that hit it. The player's own pig also waits until nothing covers the sea.</summary>
    private void ShowPig(CMD_S_CatchFish record)
    {
        if (record.i64PigStock > 0) RoomMessages.PigStockSeen.Send(record.i64PigStock);
        if (record.i64PigScore <= 0) return;
        var own = IsOwn(record.chair_id);
        // For kinds in PaidLater no balance is set here, so there is nothing to withhold and count
        // stays null.
        var count = PaidLater.Contains(record.fish_kind) ? null : SeatOf(record.chair_id)?.Withhold(record.i64PigScore);
        // Raised before the delay and lowered after the effect, so it also covers the time in
        // which Break waits.
        if (own) _ownShows++;
        Tween.After(EffectMananger.CatchSeconds, Break, realTime: true, this);

        // Tries again every 0.2 seconds while the sea is covered. Pigs of other players do not
        // wait.
        void Break()
        {
            if (own && IsSeaCovered)
            {
                Tween.After(0.2, Break, realTime: true, this);
                return;
            }
            EffectMananger.Show(EffectId.PigEffect, seat: Display(record.chair_id), score: record.i64PigScore);
            Tween.After(EffectMananger.PigSeconds, () =>
            {
                if (own) _ownShows--;
                count?.Invoke();
            }, realTime: true, this);
        }
    }

    /// <summary>
    /// A manager that does not exist counts as not covering the sea.
    /// </summary>
    private static bool IsSeaCovered =>
        Dialogs.IsAnyOpen || MiniGameManager.Instance?.IsPlaying == true || EffectMananger.Instance is EffectMananger { HasRoomForPig: false };
}
