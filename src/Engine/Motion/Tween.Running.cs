namespace Engine;

public abstract partial class Tween
{
    private static readonly List<Tween> All = [];
    private bool _usesRealTime;

    static Tween()
    {
        Scene.Tweens += StepAll;
        Scene.WasReset += All.Clear;
    }

    /// <summary>Ends all tweens with an id, including those in sequences.</summary>
    public static void Kill(object id, bool complete = false)
    {
        id = KeyOf(id);
        var count = All.Count;
        for (var i = 0; i < count; i++) All[i].KillOwn(id, null, complete);
    }

    /// <summary>Ends all tweens that change an object or component. A text and its object are separate targets.</summary>
    public static void KillTarget(object target, bool complete = false)
    {
        var count = All.Count;
        for (var i = 0; i < count; i++) All[i].KillOwn(null, target, complete);
    }

    public static bool IsRunning(object id)
    {
        id = KeyOf(id);
        foreach (var tween in All)
            if (!tween.IsStep && tween.HasRunning(id)) return true;
        return false;
    }

    /// <summary>Makes whole numbers of different types count as the same id.</summary>
    internal static object KeyOf(object id) => id is byte or sbyte or short or ushort or int or uint ? Convert.ToInt64(id) : id;

    internal virtual bool HasRunning(object id) => Running && !IsOrphan && id.Equals(Key);

    internal virtual void KillOwn(object? id, object? target, bool complete)
    {
        if ((id != null && id.Equals(Key)) || (target != null && target == TargetObject)) Kill(complete);
    }

    private static void Add(Tween tween) => All.Add(tween);

    private static void StepAll()
    {
        // The second pass shows tweens that callbacks have just started. There is no third, because their callbacks could start more without end.
        var begin = 0;
        for (var pass = 0; pass < 2; pass++)
        {
            var end = All.Count;
            for (var i = begin; i < end; i++)
            {
                var tween = All[i];
                if (tween.IsStep || !tween.Running) continue;
                if (tween.IsOrphan) tween._killed = true;
                else tween.TrySeek(Microseconds((tween._usesRealTime ? Time.Real : Time.Now) - tween._born));
            }
            begin = end;
        }
        All.RemoveAll(static t => t.IsStep || !t.Running);
    }
}
