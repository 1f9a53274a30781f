using System.Collections;
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The sea carnival, a bonus game of three rounds. A light stops at a prize on a ring while four reels spin.</summary>
public sealed class UnderWater : BonusGame
{
    private const int EndType = 0;
    private const int Turns = 3;
    private const int Reels = 4;
    private const byte Gold = 1;

    /// <summary>Height of a reel's strip, which has ten pictures.</summary>
    private const float StripLength = 940;

    /// <summary>How many times the stake each field of the ring pays.</summary>
    private static readonly float[] PaoMulti = [80, 0.5f, 500, 25, 50, 200, 0, 80, 25, 10, 300, 0, 100, 50, 0.5f, 80, 200, 100, 0, 25, 10, 50, 300, 0];

    /// <summary>Multiples that the pictures "carnival1" to "carnival9" stand for.</summary>
    private static readonly float[] Pictures = [0.5f, 10, 25, 50, 80, 100, 200, 300, 500];

    /// <summary>Background colour of the result for a field without a prize.</summary>
    private static readonly Color EmptyBubble = new(0x6F, 0xB4, 0xE8);

    private readonly SceneObject[] Roll = new SceneObject[Reels];
    private readonly SceneObject[] Target = new SceneObject[Reels];
    private List<Image> LightMap = [];
    private CMD_S_CatchFish _record = null!;
    private float _coins;

    public void Play(int[] places, byte[,] symbols, float[] amounts, byte[] kinds, CMD_S_CatchFish record)
    {
        _record = record;
        StartRoutine(PlayTurns(places, symbols, amounts, kinds));
    }

    public void ShowRuleAction() => Pop("RuleObj");

    public void HideRuleAction() => Show("RuleObj", false);

    /// <summary>Closes the game after the player has seen the total winnings.</summary>
    public void HideTotalAction()
    {
        SoundManager.Play("fish_sound1/sfx_click");
        End(EndType, (long)_coins, EffectId.ShowAward, 0, _record);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < Reels; i++)
        {
            Roll[i] = GetHolon($"Roll{i + 1}")!;
            Target[i] = GetHolon($"Target{i + 1}")!;
            Roll[i].Active = false;
        }
        LightMap = GetHolon("light_map")!.GetAllBelow<Image>();
        ClearLights();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Define.IsUnderWater = false;
    }

    private IEnumerator PlayTurns(int[] places, byte[,] symbols, float[] amounts, byte[] kinds)
    {
        yield return Wait.Seconds(0.6);
        var start = 0;
        for (var turn = 0; turn < Turns; turn++)
        {
            var end = Math.Clamp(places[turn], 0, PaoMulti.Length - 1);
            Write("Text_Turn", $"第{turn + 1}轮");
            ClearLights();
            StartRoutine(RunLight(start, end));
            for (var reel = 0; reel < Reels; reel++) Spin(reel, symbols[turn, reel]);
            yield return Wait.Seconds(8.5);

            start = end;
            WriteSums("GetGold", "GetAward", amounts.Take(turn + 1).Zip(kinds));
            Write("GetPao", $"{SeatManager.Instance?.GetMySelfSeat()?.m_SeatData.m_nBullentMultiple ?? 0}");
            yield return Wait.Seconds(1);
            if (turn == Turns - 1) break;

            ShowResult(amounts[turn], kinds[turn], PaoMulti[end]);
            yield return Wait.Seconds(3);
            GetHolon("ResultObj")!.TweenScale(0, 0.5).Ease(Ease.InBack);
            yield return Wait.Seconds(0.5);
            Show("ResultObj", false);
        }
        _coins = WriteSums("TotalGold", "TotalAward", amounts.Zip(kinds));
        Pop("TotalResult");
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[12]}");
    }

    private void Spin(int reel, byte symbol)
    {
        var (strip, target) = (Roll[reel], Target[reel]);
        strip.Active = true;
        target.Active = false;
        strip.LocalPosition = strip.LocalPosition with { Y = 0 };
        // The strips pass twice a second. The reels stop after 5, 6, 7 and 8 seconds.
        strip.TweenY(-StripLength, 0.5).Ease(Ease.Linear).Loops(2 * (5 + reel)).OnComplete(() =>
        {
            strip.Active = false;
            target.Active = true;
            SetPicture(target.GetComponent<Image>()!, symbol);
            target.LocalPosition = target.LocalPosition with { Y = 75 };
            target.TweenY(0, 0.5).Ease(Ease.OutBack);
        });
    }

    /// <summary>Moves the light around the ring. It speeds up, and slows down before the field where it stops.</summary>
    private IEnumerator RunLight(int start, int end)
    {
        var wait = 0.8f;
        var passes = 0;
        var at = 0;
        yield return Wait.Seconds(wait);
        var due = Time.Now;
        while (true)
        {
            if (wait > 0.2f) wait -= 0.2f;
            wait = wait <= 0.1 ? 0.025f : Math.Min(wait, 0.8f);
            SoundManager.Play("fish_sound2/underwater");
            LightMap[at].Color = Color.White;
            LightMap[at].TweenFade(0, 0.4);
            at = (at + 1) % PaoMulti.Length;
            if (at == start && wait < 0.8f) passes++;
            if (passes == 2 && end - at <= 6) wait += 0.1f;
            if (at == end && passes >= 2) break;
            // With few frames a second, the light skips fields. Otherwise it would still run when the result is shown.
            due += wait;
            if (due > Time.Now) yield return Wait.Seconds(due - Time.Now);
        }
        Tween.KillTarget(LightMap[end]);
        LightMap[end].Color = Color.White;
        LightMap[end].Object.TweenPunchScale(new(0.25f, 0.25f, 0), 0.6);
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[13]}");
    }

    private void ClearLights()
    {
        foreach (var light in LightMap)
        {
            Tween.KillTarget(light);
            light.Color = Color.White.WithAlpha(0);
        }
    }

    private void ShowResult(float amount, byte kind, float times)
    {
        Pop("ResultObj");
        var image = GetUIComponent<Image>("Result_Image")!;
        image.Color = Color.White;
        if (Array.IndexOf(Pictures, times) is >= 0 and var picture) SetPicture(image, picture + 1);
        else (image.Sprite, image.Color, image.Object.Size) = (Bundles.Sprite("kit/bubble"), EmptyBubble, new(84, 84));
        Write("Result_Gold", kind == Gold
            ? $"恭喜您中了<color=#8A3F06>{Util.NumberChageToWan(SeatItem.InCoins(amount))}</color>金币"
            : $"恭喜您中了<color=#8A3F06>{amount}</color>奖卷");
        Write("Result_Multiple", $"{times}倍");
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[12]}");
    }

    /// <summary>Writes the sums of gold and tickets. Returns the sum of gold.</summary>
    private float WriteSums(string gold, string tickets, IEnumerable<(float Amount, byte Kind)> won)
    {
        var sums = won.ToLookup(w => w.Kind, w => w.Amount);
        Write(gold, Util.NumberChageToWan(SeatItem.InCoins(sums[Gold].Sum())));
        Write(tickets, Util.NumberChageToWan(sums[2].Sum()));
        return sums[Gold].Sum();
    }

    private static void SetPicture(Image place, int number)
    {
        if (Bundles.Get("fish_minigame").FindSprite($"carnival{number}") is not { } picture) return;
        place.Sprite = picture;
        place.SetNativeSize();
    }
}
