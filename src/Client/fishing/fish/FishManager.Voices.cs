/*
 * Gives a caught fish its sounds and effects, chosen by its kind. The voice methods pick a clip
 * and hand it to Speak, which sets isVoicePlaying and clears it by a timer when the clip's listed
 * length has passed. Random voices are dropped while that flag is set. ShowEffectById is the
 * visual side: it shows one or two effects, and passes the dice fish on to ShowDice, which delays
 * the fish's value until after the roll.
 */
using System.Numerics;
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Voices and effects of caught fish.
public partial class FishManager
{
    protected const int DiceFish = 69;

    /// <summary>Seconds between the blow and the medal.</summary>
    private const double MedalDelay = 0.35;

    /// <summary>Kinds of fish whose catch has its own effect.</summary>
    private static readonly HashSet<int> EffectFishDead1 = [.. Enumerable.Range(22, 16), 39, .. Enumerable.Range(59, 7), 67];

    protected bool isVoicePlaying { get; private set; }

    /// <summary>Whether the value of this kind is shown on a medal at the seat.</summary>
    public static bool HasMedal(int kind) => Config?.nGameType is 1 or 3 && EffectFishDead1.Contains(kind) && kind is not (>= 59 and <= 65);

    /// <summary>Plays a random voice, unless one is still playing.</summary>
    public void PlayVoice(bool isBoss)
    {
        if (isVoicePlaying) return;
        var a = Host.Current.Random.Next(SFXResName.FishGame_FishVoice.Length);
        // A listed length of 0 means silence for this draw; a boss then goes without its extra
        // sound too.
        if (SFXResName.FishGame_FishTime[a] == 0) return;
        Speak("fish_sound2", SFXResName.FishGame_FishVoice[a], SFXResName.FishGame_FishTime[a]);
        if (isBoss) SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[26]}");
    }

    private void PlayVoiceByFishID(int kind)
    {
        switch (kind)
        {
            // The fixed voices of these kinds go straight to Speak, so they play even while
            // another voice is running.
            case 31: Speak("fish_sound2", SFXResName.FishSpecial[0], SFXResName.FishSpecialTime[0]); break;
            case 28: Speak("fish_sound2", SFXResName.FishSpecial[1], SFXResName.FishSpecialTime[1]); break;
            case >= 51 and <= 57: Speak("fish_sound2", SFXResName.FishSpecial[2], SFXResName.FishSpecialTime[2]); break;
            case 49 or 50: SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[23]}"); break;
            default:
                var isBoss = BossKindId.Contains(kind);
                // The draw is from 1 to 100, so kinds 22 to 33 that get here speak in 30% of cases
                // and others in 10%. A boss skips the draw.
                if (isBoss || Host.Current.Random.Next(1, 101) <= (kind is >= 22 and <= 33 ? 30 : 10)) PlayVoice(isBoss);
                break;
        }
    }

    private void PlayBossSceneVoice(int kind)
    {
        if (isVoicePlaying || BossKindId.Contains(kind)) return;
        var a = Host.Current.Random.Next(SFXResName.BossSceneFishGame_Effect.Length);
        if (SFXResName.FishBossSceneGame_FishTime[a] > 0)
            Speak("fishboss_sound2", SFXResName.BossSceneFishGame_Effect[a], SFXResName.FishBossSceneGame_FishTime[a]);
    }

    protected void Speak(string bundle, string voice, float seconds)
    {
        SoundManager.Play($"{bundle}/{voice}");
        isVoicePlaying = true;
        Tween.After(seconds, () => isVoicePlaying = false, realTime: true, this);
    }

    private void ShowEffectById(CMD_S_CatchFish record, Vector3 at)
    {
        var kind = record.fish_kind;
        var seat = Display(record.chair_id);
        var own = IsOwn(record.chair_id);
        if (kind is < 59 or > 65)
            EffectMananger.Show(Config is { nGameType: 2, cbSmallGameType: 99 } ? EffectId.BossBossFishDead22_70 : EffectId.FishDead22_70, at, seat,
                record.fish_score, kind);
        // With game type 1 or 3, kind 30 gets the effect above at once and this one 0.35 seconds
        // later. Kind 60 has no medal, so it gets only the one below, without delay.
        if (HasMedal(kind)) Tween.After(MedalDelay, () => EffectMananger.Show(EffectId.FishDead22_65, at, seat, record.fish_score, kind), realTime: true, this);
        else if (Config?.nGameType is 1 or 3 && EffectFishDead1.Contains(kind)) EffectMananger.Show(EffectId.FishDead22_65, at, seat, record.fish_score, kind);
        if (kind == DiceFish) ShowDice(record, at, seat, own);
    }

    /// <summary>Rolls two dice, then shows the value of the fish.</summary>
    protected void ShowDice(CMD_S_CatchFish record, Vector3 at, int seat, bool own)
    {
        // Here the position's Y and the score argument carry the two dice points, not a place and
        // a value.
        EffectMananger.Show(EffectId.FishDead69, new Vector3(0, record.cbRandPoint[1], 0), seat, record.cbRandPoint[0], DiceFish);
        // For the player's own catch this stays false until the timer below has shown the value
        // and sent the record.
        if (own) Define.UpdateDataFromSever = false;
        Tween.After(own ? 7 : 7.5, () =>
        {
            EffectMananger.Show(EffectId.FishDead22_65, at, seat, record.fish_score, record.fish_kind);
            if (!own) return;
            RoomMessages.TreasureAfterShow.Send(record);
            Define.UpdateDataFromSever = true;
        }, realTime: true, this);
    }
}
