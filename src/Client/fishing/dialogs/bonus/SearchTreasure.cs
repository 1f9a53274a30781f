/*
 * Runs a treasure search on six cards. MiniGameManager opens it and calls Deal, which shows the
 * prizes, turns the cards over and only then enables them. A click sends the card's position to
 * the server, and Reveal lays out the prizes again as the answer says and starts a countdown.
 * EndSearch or that countdown destroys the object. SelectCard marks the pick and _isOpen the
 * answer; neither is reset.
 */
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The treasure search: six prizes are turned over and shuffled, the player picks one, and the server decides what it is.</summary>
public sealed class SearchTreasure : FishRedPackageBase
{
    private const int Cards = 6;
    private const double Step = 0.15;
    private const int SecondsToLook = 9;

    /// <summary>
    /// The cards by position on the table. OnCreated must fill the array before Deal runs.
    /// </summary>
    private readonly SceneObject[] cards = new SceneObject[Cards];
    /// <summary>
    /// Goods by prize number, parallel to InitNum. Both need at least six entries, because Deal
    /// reads 0 to 5.
    /// </summary>
    private int[] InitProId = [];
    private int[] InitNum = [];
    private SceneObject? SelectCard;
    /// <summary>
    /// Tells EndSearch whether there is a prize to fly to the seat.
    /// </summary>
    private bool _isOpen;

    public void Deal(int[] goods, int[] counts)
    {
        (InitProId, InitNum) = (goods, counts);
        for (var i = 0; i < Cards; i++)
        {
            var (card, at) = (cards[i], i);
            SetFace(card, i);
            Tween.After(i * Step, () =>
            {
                card.Active = true;
                SoundManager.Play("fish_sound1/sfx_click");
                // A card's late start and its later pause add up to 0.75 seconds (card 0: 0 +
                // 0.75, card 5: 0.75 + 0), so all cards slide to the middle together. The even
                // number of loops brings each back to its own place before its button is enabled.
                new Sequence().Owner(card)
                    .Append(card.TweenY(0, 0.8).Ease(Ease.OutBack))
                    .Interval(1)
                    .Append(card.Flip(() => card.Find("back")!.Active = true))
                    .Interval((Cards - 1 - at) * Step)
                    .Append(card.TweenX(0, 0.2).Ease(Ease.InOutSine).Loops(6, LoopKind.YoYo))
                    .OnComplete(() => card.Find("back")!.GetComponent<Button>()!.Interactable = true);
            }, realTime: true, this);
        }
    }

    /// <summary>Turns the picked card over. It already shows the award, so there is no pop-up.</summary>
    private void Reveal(CMD_S_UserAwardResult result, Award award)
    {
        if (SelectCard is not { } picked) return;
        award.Leave();
        _isOpen = true;
        Show("Tip", false);
        Show("select_light", true);
        for (var i = 0; i < Cards; i++)
        {
            var card = cards[i];
            card.Find("back")!.GetComponent<Button>()!.Interactable = false;
            // The server's list gives the prize number for each position: a 2 at i = 4 puts the
            // third prize on the fifth card. Numbers above 5 become 5. The face changes before the
            // flip, while the back is still on.
            SetFace(card, Math.Min((int)result.nAwardPosInfo[i], Cards - 1));

            // The seat shows the win at once, so the picked card must show it quickly, too.
            var (wait, untilEdge) = card == picked ? (0, 0.06) : (0.75, 0.25);
            new Sequence().Owner(card)
                .Interval(wait)
                .Append(card.Flip(() => card.Find("back")!.Active = false, untilEdge));
        }
        var won = GetHolon("card_click_skelda")!;
        won.Active = true;
        won.LocalPosition = picked.LocalPosition;
        won.GetBelow<Skeleton>()!.Play("fx_xunbao_a");
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[12]}");

        Show("endSearch", true);
        Show("Times", true);
        var time = GetHolon("Times")!.AddComponent<DownTime>();
        // Total and callback come before the start, because the first tick is immediate: the text
        // goes to 8 at once, reaches 0 after eight seconds, and the tick after that closes the
        // search.
        time.SetTotalTime(SecondsToLook);
        time.RegisterCallBackFunc(Object.Destroy);
        time.StartDownTime();
        ButtonManager.Instance?.AutoFireJudge();
    }

    /// <summary>Lets the prize fly to the player's seat, and closes the search.</summary>
    public void EndSearch()
    {
        // Hidden first, so that it can't be pressed again during the flight.
        Show("endSearch", false);
        // Without an answer there is nothing to fly, so the search closes right away.
        if (!_isOpen) Object.Destroy();
        if (!_isOpen || SelectCard is not { } card) return;
        // Draws the card over the others on its way.
        card.SetAsLastSibling();
        var place = HallDataMgr.Instance.GetDisplayChairID(HallDataMgr.Instance.m_accountData.m_wChairID);
        if (GetHolon(place == 2 ? "right" : "left") is { } seat) card.TweenMove(seat.LocalPosition, 0.3).Ease(Ease.InQuad);
        card.TweenScale(0.5f, 0.3);
        // Slightly longer than the 0.3 seconds of the flight, so that the card arrives before
        // everything is destroyed.
        Tween.After(0.4, Object.Destroy, realTime: true, this);
    }

    protected override void OnCreated()
    {
        AddBehaviour();
        for (var i = 0; i < Cards; i++)
        {
            var (card, at) = (GetHolon($"card{i + 1}")!, i);
            cards[i] = card;
            card.Active = false;
            var back = card.Find("back")!;
            // The prizes lie face up at first; the flip in Deal brings the back on, and its button
            // takes the click.
            back.Active = false;
            back.GetComponent<Button>()!.Interactable = false;
            back.GetComponent<Button>()!.Clicked += () => onClickCard(card, at);
        }
        foreach (var part in new[] { "endSearch", "select_light", "Times", "card_click_skelda" }) Show(part, false);
    }

    private void onClickCard(SceneObject card, int index)
    {
        // Only one card can be picked.
        if (SelectCard != null) return;
        // Set before the request, so that further clicks are ignored while the answer is on its
        // way, and Reveal knows the card.
        SelectCard = card;
        SoundManager.Play("fish_sound1/sfx_click");
        GetHolon("select_light")?.LocalPosition = card.LocalPosition;
        var pick = new CMD_C_UserHitAwardIndex { nListIndex = ButtonManager.Instance?.CurSelect ?? 0, nHitIndex = index };

        // If the server doesn't answer, the player can close the page but not pick again.
        DataManager.Instance?.Ask<CMD_S_UserAwardResult>(this, TableRequests.PickCard.Of(pick), Reveal, () => Show("endSearch", true));
    }

    /// <summary>
    /// Takes a prize number, not a card position; the two are equal only in Deal.
    /// </summary>
    private void SetFace(SceneObject card, int prize)
    {
        var goods = InitProId[prize];
        card.Find("name")!.GetComponent<Text>()!.Value = Define.GoodsName(goods);
        card.Find("num")!.GetComponent<Text>()!.Value = $"{InitNum[prize]}";
        // Without a picture the card keeps the one it has, while name and number are already new.
        if (Hall.Hall.Instance?.GetHallAtlas($"property{goods}") is { } picture) card.Find("property")!.GetComponent<Image>()!.Sprite = picture;
        else Log.Error($"未找到图片名字：property{goods}");
    }
}
