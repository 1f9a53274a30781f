namespace Engine;

/// <summary>Settings that can be chained to the call that creates a tween or a sequence.</summary>
public static class TweenSettings
{
    /// <summary>Sets the ease. The default is OutQuad for tweens and Linear for sequences.</summary>
    public static T Ease<T>(this T tween, Ease ease)
        where T : Tween
    {
        tween.Curve = ease;
        return tween;
    }

    /// <summary>Sets the number of runs; -1 is endless. OnComplete is called once, after the last run.</summary>
    public static T Loops<T>(this T tween, int runs, LoopKind kind = LoopKind.Restart)
        where T : Tween
    {
        tween.Runs = runs < 0 ? -1 : Math.Max(runs, 1);
        tween.LoopKind = kind;
        return tween;
    }

    /// <summary>Waits some seconds before the first run.</summary>
    public static T Delay<T>(this T tween, double seconds)
        where T : Tween
    {
        tween.Pause = Tween.Microseconds(seconds);
        return tween;
    }

    /// <summary>Uses the real clock, which ignores the time scale.</summary>
    public static T RealTime<T>(this T tween)
        where T : Tween
    {
        tween.UseRealTime();
        return tween;
    }

    /// <summary>Sets a text, number or object by which the tween can be found and ended. Several tweens can share one.</summary>
    public static T Id<T>(this T tween, object id)
        where T : Tween
    {
        tween.Key = Tween.KeyOf(id);
        return tween;
    }

    /// <summary>Sets the object that the tween belongs to. The tween ends with it, and <see cref="Tween.KillTarget"/> finds it.</summary>
    public static T Target<T>(this T tween, object? target)
        where T : Tween
    {
        tween.TargetObject = target;
        return tween;
    }

    /// <summary>Sets a component or object whose destruction also ends the tween.</summary>
    public static T Owner<T>(this T tween, object? owner)
        where T : Tween
    {
        tween.OwnerObject = owner;
        return tween;
    }

    /// <summary>Calls an action when the first run begins, before the start value is read.</summary>
    public static T OnStart<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Started += action;
        return tween;
    }

    /// <summary>Calls an action after each step.</summary>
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
