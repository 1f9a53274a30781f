using System.Collections;

namespace Engine;

/// <summary>
/// A method that runs over several frames. "yield return null" waits for the next frame; yielding a <see cref="Wait"/>, a routine or
/// an enumerator waits until that is over.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private readonly Component? _owner;
    private Wait? _wait;
    private double _waitsSince;
    private long _yieldedIn = -1;
    private Routine? _other;

    internal Routine(IEnumerator steps, Component? owner)
    {
        _steps.Push(steps);
        _owner = owner;
    }

    public bool Done { get; private set; }

    internal bool AtEndOfFrame => _wait == Wait.EndOfFrame;

    /// <summary>Ends the routine. The routine's own steps may call this, too.</summary>
    public void Stop()
    {
        if (Done) return;
        Done = true;
        _owner?.Forget(this);
    }

    /// <summary>Runs the routine up to its next wait, if the current wait is over.</summary>
    internal void Step()
    {
        if (Done || _yieldedIn == Time.Frame || _other is { Done: false }) return;
        if (_owner is { IsAlive: false })
        {
            Stop();
            return;
        }
        try
        {
            if (_wait is { } over && !over.IsOver(_waitsSince)) return;
            _wait = null;
            _other = null;
            while (!Done && _steps.TryPeek(out var steps))
            {
                if (!steps.MoveNext())
                {
                    _steps.Pop();
                    continue;
                }
                switch (steps.Current)
                {
                    case null:
                        _yieldedIn = Time.Frame;
                        return;
                    case IEnumerator inner:
                        _steps.Push(inner);
                        continue;
                    case Routine other:
                        if (other.Done) continue;
                        _other = other;
                        return;
                    case Wait wait:
                        _waitsSince = wait.Clock;
                        _wait = wait;
                        return;
                    default:
                        throw new InvalidOperationException($"a routine cannot wait for {steps.Current.GetType().Name}");
                }
            }
        }
        catch (Exception error)
        {
            Log.Error(error, $"a routine of \"{_owner?.Object.Path}\"");
        }
        Stop();
    }
}
