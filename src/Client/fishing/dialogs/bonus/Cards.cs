using System.Numerics;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

internal static class Cards
{
    /// <summary>Turns a card over, and changes its face while only the edge is visible.</summary>
    /// <param name="untilEdge">Seconds until only the edge is visible.</param>
    public static Sequence Flip(this SceneObject card, Action change, double untilEdge = 0.25) => new Sequence().Owner(card)
        .Append(card.TweenTurn(new Vector3(0, 90, 0), untilEdge).Ease(Ease.InQuad))
        .Callback(change)
        .Append(card.TweenTurn(Vector3.Zero, 0.25).Ease(Ease.OutBack));
}
