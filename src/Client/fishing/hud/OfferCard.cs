using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A card at the right edge that slides out with an offer. It takes presses only while it stands there.</summary>
internal sealed class OfferCard(SceneObject card)
{
    private const float InX = 300;
    private const float OutX = -122;
    private const double Seconds = 0.25;

    private bool _isWanted;

    /// <summary>Out at the edge. On its way it is still where it came from.</summary>
    public bool IsOut { get; private set; }

    public bool IsMoving { get; private set; }

    public SceneObject Object => card;

    /// <summary>Sends it out or back. One that is on its way arrives first, and then goes where it was sent last.</summary>
    public void Slide(bool isOut)
    {
        _isWanted = isOut;
        if (IsMoving || IsOut == isOut) return;
        IsMoving = true;
        Light(false);
        card.TweenAnchoredX(isOut ? OutX : InX, Seconds).OnComplete(() =>
        {
            (IsMoving, IsOut) = (false, isOut);
            if (_isWanted == isOut) Light(isOut);
            else Slide(_isWanted);
        });
    }

    /// <summary>Whether it shines, and can be pressed.</summary>
    private void Light(bool on)
    {
        card.GetComponent<Button>()!.Interactable = on;
        card.Find("Shine")?.Active = on;
    }
}
