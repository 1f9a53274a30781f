/*
 * Lets the player turn cards against a five-second clock and then pays the whole sum. Play
 * receives the values and starts the clock; each click takes the next value and turns the card
 * with it. The clock, a bomb or the last card leads to BoxCardEnd, which shows what is left and
 * calls End of the base class. _ended makes that happen once, and CurCanSelect allows one turn at
 * a time.
 */
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Cards that hide gold and a bomb. The player turns them for five seconds or until the bomb, but wins all the gold in any case.</summary>
public sealed class FishBoxCard : BonusGame
{
    private const int EndType = 1;
    private const float BoxCardTime = 5;
    private const double DelayTime = 1;
    private const double AutoDelayTime = 2.5;

    private readonly List<Button> CardGroup = [];
    private long[] ResultData = [];
    private CMD_S_CatchFish _record = null!;
    /// <summary>
    /// Number of cards turned by the player, and so also the index of the next value in ResultData.
    /// </summary>
    private int CurSelectCount;
    private long CurCoin;
    private bool CurCanSelect;
    private bool _ended;

    public void Play(long[] values, CMD_S_CatchFish record)
    {
        if (!values.Any(value => value > 0))
        {
            Log.Error("有效值为0");
            Object.Destroy();
            return;
        }
        (ResultData, _record, CurCanSelect) = (values, record, true);
        var time = GetUIComponent<Text>("Empty_FishFB_Time")!;
        // The cast cuts off fractions, so the clock shows 4 almost at once and 0 during the last
        // second. The linear ease keeps its seconds even.
        Tween.Value(BoxCardTime, 0f, BoxCardTime, left => time.Value = $"{(int)left}").Ease(Ease.Linear).Target(time).OnComplete(BoxCardEnd);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Write("Empty_FishFB_Coin", "x0");
        foreach (var card in GetHolon("CardGroup")!.Children)
        {
            card.Find("Empty_FishFB_CardObj")!.Active = false;
            var button = card.GetComponent<Button>()!;
            button.Clicked += () => OnCardClick(button);
            CardGroup.Add(button);
        }
    }

    private void OnCardClick(Button card)
    {
        if (!CurCanSelect) return;
        CurCanSelect = false;
        SoundManager.Play("fish_sound1/sfx_click");
        // The value depends on the order of the clicks, not on the card: the first click gets
        // ResultData[0] wherever it lands. Past the end of the array the value is 0, which counts
        // as a bomb.
        var value = ResultData.ElementAtOrDefault(CurSelectCount++);
        CurCoin += value;
        Turn(card, value, () =>
        {
            // The clock can run out while a card is turning. BoxCardEnd is then already counting
            // up to the full sum, and a partial sum must not overwrite it.
            if (_ended) return;
            Write("Empty_FishFB_Coin", $"x{SeatItem.InCoins(CurCoin)}");
            if (value == 0 || CurSelectCount >= CardGroup.Count) BoxCardEnd();
            else CurCanSelect = true;
        });
    }

    private void Turn(Button card, long value, Action whenTurned)
    {
        // A card that can't be pressed counts as turned; BoxCardEnd finds the remaining cards by
        // this.
        card.Interactable = false;
        card.Transition = Transition.None;
        var face = card.Find("Empty_FishFB_CardObj")!;
        card.Object.Flip(() =>
        {
            card.GetComponent<Image>()!.OverrideSprite = Bundles.Sprite(value == 0 ? "card_back" : "card_front");
            face.Active = true;
            face.Find("Image")!.GetComponent<Image>()!.Sprite = Bundles.Sprite(value == 0 ? "blast" : "coins");
            face.Find("Tip")!.GetComponent<Text>()!.Value = value == 0 ? "<color=#FFD0FF>炸弹</color>" : $"<color=#A24C25>x{SeatItem.InCoins(value)}</color>";
            SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[value == 0 ? 20 : 12]}");
        }).OnComplete(whenTurned);
    }

    /// <summary>Ends the game when the time is over, the bomb was found, or all cards are turned. The remaining gold is shown.</summary>
    private void BoxCardEnd()
    {
        if (_ended) return;
        _ended = true;
        CurCanSelect = false;
        Tween.KillTarget(GetUIComponent<Text>("Empty_FishFB_Time")!);

        // Expects the gold before the zero. With 100, 200, 300, 0 and one card turned, 3 - 1
        // leaves two cards, for 200 and 300. After the bomb it would be 3 - 4, hence the lower
        // limit of 0.
        var left = Math.Max(0, ResultData.Count(value => value > 0) - CurSelectCount);
        foreach (var (card, value) in CardGroup.Where(card => card.Interactable).Zip(ResultData.Skip(CurSelectCount).Take(left)).ToArray())
            if (value > 0) Turn(card, value, static () => { });
        var won = ResultData.Sum();
        Tween.Value(CurCoin, won, 0.8, sum => Write("Empty_FishFB_Coin", $"x{SeatItem.InCoins(sum)}"));
        // Both delays outlast the 0.8 seconds of the count above; the longer one gives time to
        // look at the cards just turned.
        Tween.After(left > 0 ? AutoDelayTime : DelayTime, () => End(EndType, won, EffectId.ShowAward, 0, _record), realTime: true, this);
    }
}
