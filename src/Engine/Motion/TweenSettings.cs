namespace Engine;

/// <summary>What can be chained to the call that makes a tween or a sequence.</summary>
public static class TweenSettings
{
    /// <summary>Without it a tween is out-quad, a sequence linear.</summary>
    public static T Ease<T>(this T tween, Ease ease)
        where T : Tween
    {
        tween.Curve = ease;
        return tween;
    }

    /// <summary>Runs in all; -1 is without end. Completion is called once, after the last.</summary>
    public static T Loops<T>(this T tween, int runs, LoopKind kind = LoopKind.Restart)
        where T : Tween
    {
        tween.Runs = runs < 0 ? -1 : Math.Max(runs, 1);
        tween.LoopKind = kind;
        return tween;
    }

    /// <summary>Waits before the first run.</summary>
    public static T Delay<T>(this T tween, double seconds)
        where T : Tween
    {
        tween.Pause = Tween.Microseconds(seconds);
        return tween;
    }

    /// <summary>Runs by real time, whatever the time scale.</summary>
    public static T RealTime<T>(this T tween)
        where T : Tween
    {
        tween.UseRealTime();
        return tween;
    }

    /// <summary>A text, a number or an object by which it can be killed or asked for; several may share one.</summary>
    public static T Id<T>(this T tween, object id)
        where T : Tween
    {
        tween.Key = Tween.KeyOf(id);
        return tween;
    }

    /// <summary>What it counts as changing: it ends silently with that, and <see cref="Tween.KillTarget"/> finds it.</summary>
    public static T Target<T>(this T tween, object? target)
        where T : Tween
    {
        tween.TargetObject = target;
        return tween;
    }

    /// <summary>The component or object with which it ends silently, beside its target.</summary>
    public static T Owner<T>(this T tween, object? owner)
        where T : Tween
    {
        tween.OwnerObject = owner;
        return tween;
    }

    /// <summary>When its first run begins, before the start value is read.</summary>
    public static T OnStart<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Started += action;
        return tween;
    }

    /// <summary>After every step.</summary>
    public static T OnUpdate<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Updated += action;
        return tween;
    }

    public static T OnComplete<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Completed += action;
        return tween;
    }
}
