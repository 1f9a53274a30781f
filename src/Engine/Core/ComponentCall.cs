/*
 * Calls an action once its due time is reached: a single time if the interval is negative,
 * otherwise repeatedly until Cancelled is set.
 */
namespace Engine;

internal sealed class ComponentCall(Component owner, Action action, double due, float interval)
{
    public Action Action => action;

    public bool Cancelled { get; set; }

    /// <summary>Runs every call that is due by now; false when none will follow.</summary>
    public bool Run(double now)
    {
        while (!Cancelled && due <= now)
        {
            if (interval < 0)
            {
                Cancelled = true;
                owner.Forget(this);
            }
            try
            {
                action();
            }
            catch (Exception error)
            {
                Log.Error(error, $"a delayed call of \"{owner.Object.Path}\"");
            }
            // Counts on from the due time, not from now: due 1, interval 0.5 and now 2.1 give
            // three calls.
            due += Math.Max(interval, 0.0001f);
        }
        return !Cancelled;
    }
}
