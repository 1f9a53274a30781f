using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A card at the right edge of the screen that slides out with an offer. It can be pressed only while it is out.</summary>
internal sealed class OfferCard(SceneObject card)
{
    private const float InX = 300;
    private const float OutX = -122;
    private const double Seconds = 0.25;

    private bool _shouldBeOut;

    /// <summary>Whether the card is out. While it moves, this is its previous state.</summary>
    public bool IsOut { get; private set; }

    public bool IsMoving { get; private set; }

    public SceneObject Object => card;

    /// <summary>Slides the card out or back. If it is moving, it finishes that first.</summary>
    public void Slide(bool isOut)
    {
        _shouldBeOut = isOut;
        if (IsMoving || IsOut == isOut) return;
        IsMoving = true;
        SetPressable(false);
        card.TweenAnchoredX(isOut ? OutX : InX, Seconds).OnComplete(() =>
        {
            (IsMoving, IsOut) = (false, isOut);
            if (_shouldBeOut == isOut) SetPressable(isOut);
            else Slide(_shouldBeOut);
        });
    }

    /// <summary>Switches the card's shine on or off, and whether it can be pressed.</summary>
    private void SetPressable(bool on)
    {
        card.GetComponent<Button>()!.Interactable = on;
        card.Find("Shine")?.Active = on;
    }
}
