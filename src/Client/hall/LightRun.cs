using System.Numerics;
using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>Lights that run across the prizes of a draw and stop at the one that the server has drawn.</summary>
internal static class LightRun
{
    private static double s_lastTick;

    /// <summary>Moves a light from place to place, with a tick at each.</summary>
    public static Tween Start(SceneObject light, int from, int to, double seconds, Ease ease, Func<int, Vector3> placeOf)
    {
        Tween.Kill(light);
        return Tween.Value(from, to, seconds, step =>
        {
            var place = placeOf(step);
            if (place == light.LocalPosition) return;
            light.LocalPosition = place;
            Tick();
        }).Ease(ease).Id(light).Target(light);
    }

    /// <summary>Moves a light round all places six times, then to the winning one, where it blinks.</summary>
    public static void Round(SceneObject light, SceneObject[] places, int from, int to, Action whenDone, double seconds = 5)
    {
        light.Active = true;
        Start(light, from, to + (6 * places.Length), seconds, Ease.InOutCirc, step => places[step % places.Length].LocalPosition).OnComplete(() =>
            Tween.Value(0f, 2f, 0.15, value => light.Active = value >= 1).Ease(Ease.InOutSine).Loops(6).Id(light).Target(light).OnComplete(whenDone));
    }

    /// <summary>Plays a tick, unless the last one was less than 45 ms ago.</summary>
    public static void Tick()
    {
        if (Math.Abs(Time.Now - s_lastTick) < 0.045) return;
        s_lastTick = Time.Now;
        SoundManager.Play("hall_sound1/tick");
    }
}
