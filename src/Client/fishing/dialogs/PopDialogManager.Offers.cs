/*
 * Puts a purchase offer into the button area once its template has loaded. InitializeBankruptcy
 * handles the OfferLoaded message, and the offer then lives by its two buttons: one destroys it,
 * the other opens the payment.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;

namespace Client.Fishing.GameFishRedPackage;

// Offers a cheap purchase to players who have run out of money.
public partial class PopDialogManager
{
    private const int OfferPrice = 3;
    private const int OfferGoods = 1;

    private void InitializeBankruptcy(HunkAssetResBack reply)
    {
        // A child that already has the template's name stops a second offer.
        if (reply.value is not [SceneObject template, ..] || GetHolon("Empty_ButtonManger")?.Find("content") is not { } place
            || place.Find(template.Name) != null)
            return;
        var offer = Util.Instantiate(template);
        offer.SetParent(place, keepWorld: false);
        var panel = offer.Find("bg")!;
        // The default scale is zero, so the panel grows from nothing.
        panel.LocalScale = default;
        panel.TweenScale(0.88f, 0.5).Ease(Ease.OutBack);
        panel.Find("close")!.GetComponent<Button>()!.Clicked += offer.Destroy;
        panel.Find("buy")!.GetComponent<Button>()!.Clicked += static () => Payment.Show(OfferPrice, OfferGoods, Sale.Recharge);
    }
}
