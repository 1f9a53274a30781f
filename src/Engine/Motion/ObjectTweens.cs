using System.Numerics;

namespace Engine;

/// <summary>Tweens that move, rotate and scale an object.</summary>
public static class ObjectTweens
{
    // ---- position relative to the parent

    public static ValueTween<Vector3> TweenMove(this SceneObject obj, Vector3 to, double seconds) =>
        new(Values.Vector3, obj, () => obj.LocalPosition, v => obj.LocalPosition = v, to, seconds);

    public static ValueTween<Vector2> TweenMove(this SceneObject obj, float x, float y, double seconds) =>
        new(Values.Vector2, obj, () => new Vector2(obj.LocalPosition.X, obj.LocalPosition.Y), v => obj.LocalPosition = new Vector3(v, obj.LocalPosition.Z),
            new Vector2(x, y), seconds);

    public static ValueTween<float> TweenX(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => obj.LocalPosition.X, v => obj.LocalPosition = obj.LocalPosition with { X = v }, to, seconds);

    public static ValueTween<float> TweenY(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => obj.LocalPosition.Y, v => obj.LocalPosition = obj.LocalPosition with { Y = v }, to, seconds);

    // ---- position relative to the anchors

    public static ValueTween<Vector2> TweenAnchored(this SceneObject obj, Vector2 to, double seconds) =>
        new(Values.Vector2, obj, () => obj.AnchoredPosition, v => obj.AnchoredPosition = v, to, seconds);

    public static ValueTween<float> TweenAnchoredX(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => obj.AnchoredPosition.X, v => obj.AnchoredPosition = obj.AnchoredPosition with { X = v }, to, seconds);

    public static ValueTween<float> TweenAnchoredY(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => obj.AnchoredPosition.Y, v => obj.AnchoredPosition = obj.AnchoredPosition with { Y = v }, to, seconds);

    // ---- position in the world

    public static ValueTween<Vector3> TweenWorld(this SceneObject obj, Vector3 to, double seconds) =>
        new(Values.Vector3, obj, () => obj.WorldPosition, v => obj.WorldPosition = v, to, seconds);

    public static ValueTween<float> TweenWorldX(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => obj.WorldPosition.X, v => obj.WorldPosition = obj.WorldPosition with { X = v }, to, seconds);

    public static ValueTween<float> TweenWorldY(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => obj.WorldPosition.Y, v => obj.WorldPosition = obj.WorldPosition with { Y = v }, to, seconds);

    // ---- scale

    public static ValueTween<Vector3> TweenScale(this SceneObject obj, float to, double seconds) => obj.TweenScale(new Vector3(to), seconds);

    public static ValueTween<Vector3> TweenScale(this SceneObject obj, Vector3 to, double seconds) =>
        new(Values.Vector3, obj, () => obj.LocalScale, v => obj.LocalScale = v, to, seconds);

    public static ValueTween<float> TweenScaleX(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => obj.LocalScale.X, v => obj.LocalScale = obj.LocalScale with { X = v }, to, seconds);

    public static ValueTween<float> TweenScaleY(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => obj.LocalScale.Y, v => obj.LocalScale = obj.LocalScale with { Y = v }, to, seconds);

    // ---- rotation, in degrees

    /// <summary>Rotates to an angle on the screen, in the shorter direction.</summary>
    public static ValueTween<float> TweenTurn(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => to - ShorterWay(obj.LocalAngles.Z, to), v => obj.LocalAngles = obj.LocalAngles with { Z = v }, to, seconds);

    /// <summary>Rotates to angles around the three axes, each in the shorter direction. Rotating a flat object around y makes it narrower.</summary>
    public static ValueTween<Vector3> TweenTurn(this SceneObject obj, Vector3 to, double seconds) =>
        new(Values.Vector3, obj, () => Each(obj.LocalAngles, to, static (from, end) => end - ShorterWay(from, end)), v => obj.LocalAngles = v, to, seconds);

    /// <summary>Rotates to an angle that may be more than a full turn: from 0 to 720 it turns twice.</summary>
    public static ValueTween<float> TweenSpin(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => WithinATurn(obj.LocalAngles.Z), v => obj.LocalAngles = obj.LocalAngles with { Z = v }, to, seconds);

    public static ValueTween<Vector3> TweenSpin(this SceneObject obj, Vector3 to, double seconds) =>
        new(Values.Vector3, obj, () => Each(obj.LocalAngles, to, static (from, _) => WithinATurn(from)), v => obj.LocalAngles = v, to, seconds);

    /// <summary>Does the same as <see cref="TweenSpin(SceneObject, float, double)"/> for the angle in the world.</summary>
    public static ValueTween<float> TweenWorldSpin(this SceneObject obj, float to, double seconds) =>
        new(Values.Float, obj, () => WithinATurn(obj.WorldTurn), v => obj.WorldTurn = v, to, seconds);

    private static float ShorterWay(float from, float to)
    {
        var way = (to - from) % 360;
        return way > 180 ? way - 360 : way <= -180 ? way + 360 : way;
    }

    private static float WithinATurn(float angle)
    {
        angle %= 360;
        if (angle < 0) angle += 360;
        return angle > 359.999f ? 0 : angle;
    }

    private static Vector3 Each(Vector3 from, Vector3 to, Func<float, float, float> map) =>
        new(map(from.X, to.X), map(from.Y, to.Y), map(from.Z, to.Z));

    // ---- movements that don't follow a straight line

    /// <summary>Moves in a number of jumps that reach the given height above the straight line. The object can also jump on the spot.</summary>
    public static ValueTween<Vector3> TweenJump(this SceneObject obj, Vector3 to, float height, int jumps, double seconds) =>
        new(Values.Vector3, obj, () => obj.LocalPosition, v => obj.LocalPosition = v, to, seconds, (from, end, part) =>
        {
            var hop = part * Math.Max(jumps, 1) % 1;
            return from + ((end - from) * (float)part) + new Vector3(0, (float)(4 * height * hop * (1 - hop)), 0);
        });

    // ---- movements that return to their start

    /// <summary>Shakes an object with decreasing strength. The strength is the largest distance along each axis.</summary>
    public static ValueTween<Vector3> TweenShake(this SceneObject obj, Vector3 strength, double seconds, int perSecond = 10) =>
        Around(obj, () => obj.LocalPosition, v => obj.LocalPosition = v, Tremble(strength, seconds, perSecond), seconds);

    /// <summary>Shakes an object's angles with decreasing strength.</summary>
    public static ValueTween<Vector3> TweenShakeTurn(this SceneObject obj, Vector3 strength, double seconds, int perSecond = 10) =>
        Around(obj, () => obj.LocalAngles, v => obj.LocalAngles = v, Tremble(strength, seconds, perSecond), seconds);

    /// <summary>Enlarges an object by a part of its size and lets it swing back. Elasticity is how far it swings beyond its normal size.</summary>
    public static ValueTween<Vector3> TweenPunchScale(this SceneObject obj, Vector3 by, double seconds, int perSecond = 10, float elasticity = 1) =>
        Around(obj, () => obj.LocalScale, v => obj.LocalScale = v, Swing(by, seconds, perSecond, elasticity), seconds);

    /// <summary>Pushes an object aside and lets it swing back.</summary>
    public static ValueTween<Vector3> TweenPunch(this SceneObject obj, Vector3 by, double seconds, int perSecond = 10, float elasticity = 1) =>
        Around(obj, () => obj.LocalPosition, v => obj.LocalPosition = v, Swing(by, seconds, perSecond, elasticity), seconds);

    private static ValueTween<Vector3> Around(SceneObject obj, Func<Vector3> read, Action<Vector3> write, Vector3[] away, double seconds) =>
        new ValueTween<Vector3>(Values.Vector3, obj, read, write, Vector3.Zero, seconds, (from, _, part) =>
        {
            var at = part * (away.Length - 1);
            var i = Math.Clamp((int)at, 0, away.Length - 2);
            return from + Vector3.Lerp(away[i], away[i + 1], (float)EaseCurves.At(Ease.InOutSine, at - i));
        }).Relative();

    private static Vector3[] Tremble(Vector3 strength, double seconds, int perSecond)
    {
        var away = new Vector3[Math.Max(2, (int)(seconds * perSecond)) + 1];
        var random = Host.Current.Random;
        for (var i = 1; i < away.Length - 1; i++)
        {
            // Each step goes to the other side; otherwise the object would drift instead of shake.
            var part = (i % 2 == 0 ? -1 : 1) * (1 - ((float)i / (away.Length - 1)));
            away[i] = strength * part * new Vector3(Side(), Side(), Side());
        }
        return away;

        float Side() => 0.5f + (random.NextSingle() * 0.5f);
    }

    private static Vector3[] Swing(Vector3 by, double seconds, int perSecond, float elasticity)
    {
        var away = new Vector3[Math.Max(2, (int)(seconds * perSecond)) + 1];
        for (var i = 1; i < away.Length - 1; i++)
            away[i] = by * (i % 2 == 0 ? -elasticity : 1) * (1 - ((i - 1f) / (away.Length - 1)));
        return away;
    }
}
