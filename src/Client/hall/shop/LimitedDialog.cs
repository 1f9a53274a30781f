/*
 * Shows one-time gifts as a carousel. Each answer of the server rebuilds ScrollObj from the gifts
 * that have a template in Offers, and CurIndex marks the one on display. Slide moves two offers at
 * once and changes CurIndex only when the new one has arrived, so the arrows are locked until
 * then. If no known gift is left, the dialog closes.
 */
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Gifts that each player can buy once, shown one at a time.</summary>
public sealed class LimitedDialog() : ServicePanel("LGift_bg")
{
    private const float SlideDistance = 1200;
    private const double SlideSeconds = 0.75;

    private static readonly Dictionary<int, string> Offers = new() { [12] = "LGiftItem_6", [13] = "LGiftItem_12", [14] = "LGiftItem_30" };

    private readonly List<SceneObject> ScrollObj = [];
    private int CurIndex;

    /// <summary>Shows the next gift, which comes from the right.</summary>
    public void GoLeft() => Slide(1);

    public void GoRight() => Slide(-1);

    private void Buy(tagPropertyGift gift) => Buy(gift.fPrice, gift.nGiftID, Sale.Gift, "creatpayorderidmonthcard");

    protected override void OnFirstRun()
    {
        InitBtn();
        AskForGifts();
    }

    private void AskForGifts() => AskForPage<CMD_GP_OnceGiftResult>(new CMD_GP_PayOnceGift(), ReceiveConfig);

    private void InitBtn()
    {
        foreach (var name in Offers.Values)
        {
            var offer = GetHolon(name)!;
            // The list can be loaded again during a slide, which must not go on moving an offer
            // that is being reset.
            Tween.KillTarget(offer);
            offer.Active = false;
        }
        GetHolon("LGift_Left")?.Active = false;
        GetHolon("LGift_Right")?.Active = false;
        ScrollObj.Clear();
        CurIndex = 0;
    }

    private void ReceiveConfig(CMD_GP_OnceGiftResult list)
    {
        // Remembered before InitBtn clears the list, so the player stays on the same offer after a
        // reload. If it is gone, FindIndex gives -1 and Math.Max turns that into the first offer.
        var open = ScrollObj.ElementAtOrDefault(CurIndex);
        InitBtn();
        foreach (var gift in list.PropertyGift)
        {
            if (!Offers.TryGetValue(gift.nGiftID, out var name)) continue;
            var offer = GetHolon(name)!;
            ScrollObj.Add(offer);
            GoodsRow.Fill(offer.Find("Award"), gift.GoodsInfo.Take(gift.wGoodCount));
            offer.FindBelow("Text_Price")!.GetComponent<Text>()!.Value = $"{gift.fPrice}元抢购";
            Bind(offer.Find("LGift_Pay"), () => Buy(gift));
        }
        if (ScrollObj.Count == 0)
        {
            GlobalTip.Instance?.ShowFlyTips("暂无可购买的限购礼包");
            OnClickExit();
            return;
        }
        GetHolon("LGift_Left")?.Active = ScrollObj.Count > 1;
        GetHolon("LGift_Right")?.Active = ScrollObj.Count > 1;
        // Also unlocks arrows that an interrupted slide had locked.
        SetLeftAndRightBtn(true);
        CurIndex = Math.Max(0, ScrollObj.FindIndex(offer => offer == open));
        ScrollObj[CurIndex].Active = true;
        // An earlier slide may have left this offer 1200 to the side.
        ScrollObj[CurIndex].LocalPosition = default;
    }

    private void Slide(int by)
    {
        SetLeftAndRightBtn(false);
        // Adding the count avoids a negative remainder: with 3 offers, a step of -1 from 0 gives
        // (0 - 1 + 3) % 3 = 2.
        var (leaves, target) = (ScrollObj[CurIndex], (CurIndex + by + ScrollObj.Count) % ScrollObj.Count);
        leaves.TweenX(-by * SlideDistance, SlideSeconds).OnComplete(() => leaves.Active = false);
        var comes = ScrollObj[target];
        comes.LocalPosition = new(by * SlideDistance, 0, 0);
        comes.Active = true;
        comes.TweenX(0, SlideSeconds).OnComplete(() =>
        {
            CurIndex = target;
            SetLeftAndRightBtn(true);
        });
    }

    private void SetLeftAndRightBtn(bool flag)
    {
        GetUIComponent<Button>("LGift_Left")?.Interactable = flag;
        GetUIComponent<Button>("LGift_Right")?.Interactable = flag;
    }
}
