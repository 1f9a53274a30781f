/*
 * Shows the outcome of a round once the cards are turned over, and fills the row of past results.
 * EndAni calls UpdateHistory, SettleChips and ShowOwnResult together as the last step of its show.
 * SettleChips gathers the losing chips on the winning pile, and its completion starts
 * SendChipsHome, which returns them to the pool and then clears the table. A pile is simply the
 * children of its ChipPool object, so a chip belongs to it only after SetParent. Results use the
 * numbers of the areas.
 */
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Engine;
using static Protocol.CMD_LonghuServer;

namespace Client.Games.LongHu;

// End of a round: the history, the chips, and the player's win or loss.
public sealed partial class GameplayManager
{
    /// <summary>Number of icons in the history. The first is for a new result that is flying in; the others show the latest results, newest first.</summary>
    private const int HistoryPlaces = 12;

    /// <summary>Shows the results of past rounds when the player joins the table.</summary>
    private void GameRecord(tagServerGameRecord[] records)
    {
        // The newest record is the last in the array: of 20 records, index 19 goes to place 1 and
        // index 9 to place 11. An empty array leaves the icons as they are.
        for (var back = 0; back < Math.Min(records.Length, HistoryPlaces - 1); back++)
        {
            var record = records[^(back + 1)];
            // The sign is -1, 0 or 1, and adding 1 turns it into an area: counts of 7 and 4 give
            // 2, tiger.
            SetIcon(back + 1, Result(Math.Sign(record.cbBankerCount - record.cbPlayerCount) + 1));
        }
    }

    /// <summary>Moves the new result from its area to the history.</summary>
    private void UpdateHistory(int winlose)
    {
        var (light, strip) = (GetHolon("FX_WLIcon_Spawn1")!, GetHolon("Empty_Histories")!);
        var (first, last) = (Icon(0), Icon(HistoryPlaces - 1));
        light.AnchoredPosition = new Vector2(Middle(winlose), -111);
        PlayEffect("FX_WLIcon_Spawn1");
        first.Sprite = Result(winlose);
        new Sequence().Owner(this)
            .Insert(0, light.TweenAnchored(new Vector2(140, 80), 0.5))
            .Insert(0, strip.TweenX(-28, 0.5).Relative())
            .Insert(0, last.TweenFade(0, 0.5))
            .Insert(0.5, first.TweenFade(1, 0.5))
            .OnComplete(() =>
            {
                light.GetComponent<Particles>()?.Stop();
                PlayEffect("FX_WLIcon_Spawn2");
                // The strip jumps back while the sprites move on by one place, so the icons seem
                // to stay where the slide left them.
                strip.AnchoredPosition = Vector2.Zero;
                // Copying starts at the last place, since place 11 must take the sprite of place
                // 10 before that one is overwritten. SetIcon also makes the last icon visible
                // again after its fade.
                for (var place = HistoryPlaces - 1; place > 0; place--) SetIcon(place, Icon(place - 1).Sprite);
                SetIcon(0, null);
            });
    }

    private void SetIcon(int place, Sprite? result)
    {
        var icon = Icon(place);
        icon.Sprite = result;
        // A place without a result becomes transparent. That hides place 0 until the next result
        // fades in.
        icon.Color = Color.White.WithAlpha(result == null ? 0 : 1);
    }

    private Image Icon(int place) => GetUIComponent<Image>($"wlicon_{place}")!;

    private static Sprite Result(int winlose) => Bundles.Sprite($"{Images}/wl_{winlose}");

    /// <summary>Moves the chips of the losing areas onto the winning pile, one after the other.</summary>
    private void SettleChips(int winlose, long paid)
    {
        ShowPaid(winlose, paid);
        var flights = new Sequence().Owner(this);
        var start = 0.0;
        var pile = Pile(winlose)!;
        for (var area = 0; area < Areas; area++)
        {
            if (area == winlose) continue;
            foreach (var chip in TakeChips(area))
            {
                // The start isn't reset for each area, so the chips of the second losing area
                // follow those of the first.
                start += 0.01;
                (var to, chip.GetComponent<SpriteRenderer>()!.Order) = PopEndPos(winlose);
                flights.Insert(start, chip.TweenWorldX((chip.WorldPosition.X + to.X) / 2, 0.2))
                    .Insert(start, chip.TweenWorldY(pile.WorldPosition.Y + 64, 0.2).Ease(Ease.OutCirc))
                    .Insert(start + 0.2, chip.TweenWorldX(to.X, 0.2))
                    .Insert(start + 0.2, chip.TweenWorldY(to.Y, 0.2).Ease(Ease.InCirc))
                    .Insert(start + 0.4, () =>
                    {
                        // The chip joins the pile on landing, and SendChipsHome later finds it
                        // there among the children.
                        chip.SetParent(pile, keepWorld: true);
                        SoundManager.Play("longhucombat_sound/结算筹码");
                    });
            }
        }
        // This must run even if no chip has moved, because SendChipsHome also removes the win
        // label and closes the shells.
        flights.Interval(0.5).OnComplete(() => SendChipsHome(winlose));
    }

    private void SendChipsHome(int winlose)
    {
        SoundManager.Play("longhucombat_sound/结算筹码");
        var flights = new Sequence().Owner(this);
        var start = 0.0;
        foreach (var chip in TakeChips(winlose))
        {
            start += 0.01;
            flights.Insert(start, chip.TweenScale(new Vector3(100, 100, 1), 1))
                .Insert(start, chip.TweenWorld(Crowd, 1).OnComplete(() => ObjectPool.GetSingleton().RecoverObj("Chip", chip)));
        }
        flights.Insert(1.1, () => PlayEffect("fx-collision")).Interval(1).OnComplete(() =>
        {
            Show("fx_beike", false);
            var label = GetUIComponent<Text>($"Text_Win_{winlose}")!;
            label.TweenFade(0, 1).OnComplete(() => label.SetActive(false));
            // The next round may have opened its bets while the chips were flying. Its shells and
            // amounts must then stay as they are.
            if (state == State.Play) return;
            UpdateShellButton(false);
            ClearAmounts();
        });
    }

    /// <summary>Takes all chips from a pile, starting at the top, so that they can fly.</summary>
    private SceneObject[] TakeChips(int area)
    {
        // The children are copied before the loop, because SetParent changes the collection they
        // come from.
        SceneObject[] chips = [.. Pile(area)!.Children.Reverse()];
        foreach (var chip in chips) chip.SetParent(GetHolon("Empty_ChipTemp"), keepWorld: true);
        return chips;
    }

    private void ShowPaid(int winlose, long paid)
    {
        for (var area = 0; area < Areas; area++) Show($"Text_Win_{area}", area == winlose);
        var label = GetUIComponent<Text>($"Text_Win_{winlose}")!;
        label.Value = "+" + Packets(paid);
        label.Color = label.Color.WithAlpha(0);
        label.TweenFade(1, 1);
    }

    /// <summary>Shows the difference between the new balance and the one that was displayed before.</summary>
    private void ShowOwnResult(long gain)
    {
        // Confirmed bets have already left the displayed balance. With 1000 at the start and 200
        // bet, 800 is displayed; a net result of -200 gives 800 again, so there is nothing to
        // show.
        if (gain == 0) return;
        var label = GetUIComponent<Text>("Text_MyWinLose")!;
        label.Value = gain > 0 ? "+" + Packets(gain) : Packets(gain);
        label.Material = gain > 0 ? null : Material.Grey;
        label.Color = Color.White.WithAlpha(0);
        label.SetActive(true);
        new Sequence().Owner(this)
            .Append(label.TweenFade(1, 0.5)).Interval(1).Append(label.TweenFade(0, 0.5))
            .OnComplete(() => label.SetActive(false));
        // Counting starts from the current balance minus the gain, which allows for a delivery
        // during the show. If 1000 was displayed, the gain is 500 and 200 arrived meanwhile, it
        // counts from 1200 to 1700.
        if (gain > 0) Tween.Value(lPlayFreeSocre - gain, lPlayFreeSocre, 0.5, ShowBalance).Owner(this);
        else ShowBalance(lPlayFreeSocre);
    }
}
