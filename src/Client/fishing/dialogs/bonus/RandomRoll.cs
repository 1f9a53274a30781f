/*
 * Plays the random roll for a catch whose score is already known. Play resets the reels, waits 1.5
 * seconds and starts DigitRoll; after the last reel, Close shrinks the panel and hands the score
 * to End.
 */
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A bonus game in which four digits roll and stop at the value of the fish.</summary>
public sealed class RandomRoll : BonusGame
{
    private const int EndType = 3;
    private const float DigitHeight = 94.5f;

    public void Play(byte[] digits, long score, int kind, CMD_S_CatchFish record)
    {
        // Stays false while the digits roll. OnDestroyed sets it back, so that this also happens
        // when the game is destroyed before its end.
        Define.UpdateDataFromSever = false;
        var roll = new DigitRoll(GetHolon("bule_bg")!.Find("Reels_n")!, DigitHeight);
        roll.Reset();
        Tween.After(1.5, () =>
        {
            SoundManager.Play("fish_sound2/RandomRoll");
            roll.Start(digits, () => Close(score, kind, record));
        }, realTime: true, this);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Define.IsRandomRoll = false;
        Define.UpdateDataFromSever = true;
    }

    private void Close(long score, int kind, CMD_S_CatchFish record) =>
        GetHolon("bule_bg")!.TweenScale(0, 0.5).Ease(Ease.InBack).OnComplete(() => End(EndType, score, EffectId.FishDead22_65, kind, record));
}
