using System.Numerics;
using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>A ring of prizes that runs past a frame and stops with the winning prize inside.</summary>
/// <param name="width">Distance between neighbouring prizes, in pixels.</param>
internal sealed class PrizeRing(IReadOnlyList<SceneObject> prizes, float width)
{
    private const int Rounds = 3;
    private const double Seconds = 1.5;

    public void Turn(int won, Action whenStopped) =>
        Tween.Value(0f, (Rounds * prizes.Count) + won, Seconds, Place).Ease(Ease.OutCubic).Owner(prizes[0]).OnComplete(whenStopped);

    /// <param name="at">Index of the prize in the frame. A fraction is a position between two prizes.</param>
    public void Place(float at)
    {
        for (var i = 0; i < prizes.Count; i++)
        {
            var x = i - at;
            x -= prizes.Count * MathF.Floor((x / prizes.Count) + 0.5f);
            prizes[i].LocalPosition = new Vector3(x * width, 0, 0);
            prizes[i].LocalScale = new Vector3(0.85f + (0.25f * Math.Max(0, 1 - Math.Abs(x))));
        }
    }
}
