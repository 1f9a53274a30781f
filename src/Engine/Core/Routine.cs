using System.Collections;

namespace Engine;

/// <summary>
/// Steps that go on over several frames. "yield return null" waits for the next frame; a <see cref="Wait"/>, another
/// routine or an enumerator wait for that.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private readonly Component? _owner;
    private Wait? _wait;
    private Routine? _other;

    internal Routine(IEnumerator steps, Component? owner)
    {
        _steps.Push(steps);
        _owner = owner;
    }

    public bool Done { get; private set; }

    internal bool AtEndOfFrame => _wait is { AtEndOfFrame: true };

    /// <summary>Ends it where it stands; also from within itself.</summary>
    public void Stop() => Done = true;

    /// <summary>Goes on to the next wait, if the present one is over.</summary>
    internal void Step()
    {
        if (Done) return;
        if (_wait is { } wait && !wait.IsOver) return;
        if (_other is { Done: false }) return;
        _wait = null;
        _other = null;
        try
        {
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
                        return;
                    case IEnumerator inner:
                        _steps.Push(inner);
                        continue;
                    case Routine other:
                        if (other.Done) continue;
                        _other = other;
                        return;
                    case Wait next:
                        next.Begin();
                        _wait = next;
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
        Done = true;
        _owner?.Forget(this);
    }
}
