/*
 * Runs the two timed shows of a round. GameFree starts FreeAni, which resets figures and cards and
 * hands over to Clash; GameEnd starts EndAni, which reveals the cards and finishes with the steps
 * for history, chips and balance. Times given to Insert are seconds from the start of their own
 * sequence, so steps that depend on each other are tied only by these numbers, and moving one
 * means checking its neighbours. Faded figures and moved cards stay that way after a show, and the
 * next FreeAni and Clash put them back.
 */
using System.Numerics;
using Client.Framework;
using Engine;

namespace Client.Games.LongHu;

// Animations of a round: dragon and tiger clash, the cards are dealt, and at the end they are turned over.
public sealed partial class GameplayManager
{
    /// <summary>Numbers of the pictures that show the backs of the cards.</summary>
    private const byte DragonsBack = 0, TigersBack = 30;

    /// <summary>Plays the animation before the bets: dragon and tiger jump at each other, and the cards are dealt.</summary>
    private void FreeAni()
    {
        // The figures need a higher order than Sprite_vs during the clash. Clash lowers them again
        // when it ends.
        Arrange("Sprite_Long", 1000);
        Arrange("Sprite_Hu", 1000);
        Arrange("Sprite_vs", 50);
        Arrange("Sprite_vs_2", 51);
        // At scale 0 it can't be seen until Clash lets it grow to 100, starting at 0.45 seconds.
        GetHolon("Sprite_vs")?.LocalScale = new Vector3(0, 0, 1);
        GetHolon("Sprite_vs")?.LocalPosition = new Vector3(-10, -50, 0);
        LayCard("Sprite_Poke_Long", -120, DragonsBack);
        LayCard("Sprite_Poke_Hu", 120, TigersBack);

        // The loser of the last round was faded out by MarkLoser and comes back here. The fades
        // follow each other, so Clash starts after 0.5 + 0.5 = 1 second.
        new Sequence().Owner(this)
            .Insert(0, Fade("Sprite_Long", 1, 0.5))
            .Insert(0.5, Fade("Sprite_Hu", 1, 0.5))
            .OnComplete(Clash);

        void LayCard(string name, float x, byte back)
        {
            if (GetHolon(name) is not { } card) return;
            // EndAni leaves the cards face up at height 200, so position, angles, scale and
            // picture are all set anew.
            card.LocalPosition = new Vector3(x, -15, 0);
            card.LocalAngles = Vector3.Zero;
            card.LocalScale = new Vector3(100, 100, 1);
            // The card stays invisible until Clash sets this to 1.
            GetUIComponent<CanvasGroup>(name)!.Alpha = 0;
            SetFace(name, back);
        }
    }

    private void Clash()
    {
        // MarkLoser shows one of these two after a round that wasn't a draw.
        Show("Sprite_Long2", false);
        Show("Sprite_Hu2", false);
        var (dragon, tiger) = (GetHolon("Sprite_Long")!, GetHolon("Sprite_Hu")!);
        var (left, right) = (GetHolon("Sprite_Poke_Long")!, GetHolon("Sprite_Poke_Hu")!);
        var vs = GetHolon("Sprite_vs")!;
        var show = new Sequence().Owner(this);
        // Both figures move in step, in legs of a start time and a length. The second leg ends at
        // 0.3333 + 0.1 = 0.4333, when the cards appear between them; the fourth ends at 1.2998,
        // and they hold still until 1.7998.
        Leap(0, 0.3333, -285, 63, 320, 63);
        Grow(0, 140);
        Leap(0.3333, 0.1, -127, 63, 150, 63);
        Leap(0.6999, 0.1333, -200, 63, 197, 63);
        Leap(0.8332, 0.4666, -260, 63, 259, 63);
        Leap(1.7998, 0.3333, -292, 127, 319, 147);
        Grow(1.7998, 100);

        show.Insert(0.2, () => PlayEffect("fx-baodian"))
            .Insert(0.3, () => SoundManager.Play("longhucombat_sound/比拼碰撞"))
            .Insert(0.433, () =>
            {
                // The cards become visible at the moment they start to spin and rise to height
                // 200.
                GetUIComponent<CanvasGroup>("Sprite_Poke_Long")!.Alpha = 1;
                GetUIComponent<CanvasGroup>("Sprite_Poke_Hu")!.Alpha = 1;
            })
            .Insert(0.433, left.TweenWorldSpin(720, 0.8)).Insert(0.433, left.TweenMove(-120, 200, 0.8))
            .Insert(0.433, right.TweenWorldSpin(720, 0.8)).Insert(0.433, right.TweenMove(120, 200, 0.8))
            .Insert(0.45, Fade("Sprite_vs_2", 1, 0.3333))
            .Insert(0.45, vs.TweenScale(new Vector3(100, 100, 1), 1).Ease(Ease.OutBack))
            .Insert(0.666, () => SoundManager.Play("longhucombat_sound/爆炸"))
            .Insert(1.13, () => SoundManager.Play("longhucombat_sound/发牌"))
            .Insert(1.95, vs.TweenMove(-10, 200, 0.167))
            .Insert(2.2, () => Show("Sprite_Status_Start", true))
            .Insert(2.33, () => SoundManager.Play("longhucombat_sound/开始下注"))
            .Insert(3.8664, Fade("Sprite_vs_2", 0, 0.1))
            .Insert(3.9664, () =>
            {
                // The fade of Sprite_vs_2 started at 3.8664 and took 0.1 seconds, so the order
                // changes only after it has gone.
                Arrange("Sprite_vs", 2);
                Arrange("Sprite_vs_2", 3);
            })
            .Insert(5, () =>
            {
                Show("Sprite_Status_Start", false);
                // Order 1 puts the figures below the cards, which EndAni sets to 40.
                Arrange("Sprite_Long", 1);
                Arrange("Sprite_Hu", 1);
            });

        void Leap(double at, double seconds, float dragonX, float dragonY, float tigerX, float tigerY) =>
            show.Insert(at, dragon.TweenMove(dragonX, dragonY, seconds)).Insert(at, tiger.TweenMove(tigerX, tigerY, seconds));

        void Grow(double at, float scale) =>
            show.Insert(at, dragon.TweenScale(new Vector3(scale, scale, 1), 0.3333)).Insert(at, tiger.TweenScale(new Vector3(scale, scale, 1), 0.3333));
    }

    /// <summary>Plays the animation after the bets: the shells close, the cards are turned over, and the winner is shown.</summary>
    private void EndAni(byte card1, byte card2, long paid)
    {
        // The sign of the difference plus 1 is the winning area. Cards 29 and 37 have ranks 13 and
        // 5, so the sign of -8 is -1 and the result is 0, dragon; equal ranks give 1, draw.
        var winlose = Math.Sign(Rank(card2) - Rank(card1)) + 1;
        var (left, right) = (GetHolon("Sprite_Poke_Long")!, GetHolon("Sprite_Poke_Hu")!);
        // Red packets that arrive during the show are no part of the win.
        var gain = lPlayFreeSocre - lPlayFreeSocreAni;
        Arrange("Sprite_Poke_Long", 40);
        Arrange("Sprite_Poke_Hu", 40);

        var show = new Sequence().Owner(this)
            .Insert(0, () =>
            {
                UpdateShellButton(false);
                ShowPiles(false);
                Show("Sprite_Status_End", true);
                SoundManager.Play("longhucombat_sound/下注结束");
            })
            .Insert(2.5, () => Show("Sprite_Status_End", false))
            .Insert(4, () => TurnUp("Sprite_Poke_Long", card1, "fx-poke-mo"))
            .Insert(5.5, () => TurnUp("Sprite_Poke_Hu", card2, "fx-poke-yao"))
            .Insert(7, () =>
            {
                MarkLoser(winlose);
                UpdateShellButton(true);
                ShowPiles(true);
            })
            .Insert(7.15, () =>
            {
                SoundManager.Play("longhucombat_sound/胜利");
                PlayEffect(winlose switch { 0 => "fx_long", 1 => "fx_draw", _ => "fx_hu" });
                GetHolon("fx_beike")?.AnchoredPosition = new Vector2(Middle(winlose), -114);
                PlayEffect("fx_beike");
            })
            .Insert(8.65, () =>
            {
                // The three steps run side by side. SettleChips goes on in sequences of its own
                // after this one has ended, and the last of them clears the table.
                UpdateHistory(winlose);
                SettleChips(winlose, paid);
                ShowOwnResult(gain);
            });
        foreach (var card in new[] { left, right })
        {
            // Two turns of 0.5 seconds end at 4, just when the first card gets its face. Both
            // cards stay enlarged until 7, after the second has been turned up at 5.5.
            show.Insert(3, card.TweenSpin(new Vector3(0, 360, 0), 0.5).Ease(Ease.Linear).Loops(2))
                .Insert(3, card.TweenY(30, 0.5)).Insert(3, card.TweenScale(new Vector3(150, 150, 1), 0.5))
                .Insert(7, card.TweenY(200, 0.5)).Insert(7, card.TweenScale(new Vector3(100, 100, 1), 0.5));
        }
    }

    private void TurnUp(string name, byte card, string effect)
    {
        PlayEffect(effect);
        // Only the picture changes here: the one for the back is replaced by the one for the card.
        SetFace(name, card);
        SoundManager.Play("longhucombat_sound/开牌");
    }

    private void MarkLoser(int winlose)
    {
        // A draw has no loser, so both figures stay.
        if (winlose == 1) return;
        var loser = winlose == 0 ? "Sprite_Hu" : "Sprite_Long";
        Show(loser + "2", true);
        // The figure keeps alpha 0 after it is hidden. Showing it again isn't enough, which is why
        // FreeAni also fades it in.
        Fade(loser, 0, 0.5).OnComplete(() => Show(loser, false));
    }

    private void ShowPiles(bool shown)
    {
        for (var area = 0; area < Positions.Length; area++) Pile(area)?.Active = shown;
    }

    /// <summary>
    /// The byte is part of the picture's name, so backs and cards share one range of numbers: 30
    /// loads poke_30, the tiger's back.
    /// </summary>
    private void SetFace(string card, byte face) => GetUIComponent<SpriteRenderer>(card)!.Sprite = Bundles.Sprite($"{Images}/poke_{face}");

    /// <summary>
    /// The rank is the low four bits, so 29 and 45 both give 13 and count as equal.
    /// </summary>
    private static int Rank(byte card) => card % 16;

    /// <summary>Horizontal distance of an area's middle from the middle of the room.</summary>
    private static float Middle(int area) => 260 * (area - 1);

    /// <summary>Shows a figure, and sets its place in the drawing order.</summary>
    private void Arrange(string name, int order)
    {
        Show(name, true);
        GetUIComponent<SortingGroup>(name)!.Order = order;
    }

    /// <summary>
    /// The tween is returned so that a caller can place it in a sequence or, like MarkLoser, let it
    /// run alone.
    /// </summary>
    private Tween Fade(string name, float to, double seconds) => GetUIComponent<CanvasGroup>(name)!.TweenFade(to, seconds);
}
