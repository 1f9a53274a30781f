namespace Server;

// Actions that the server carries out later, without a request.
public sealed partial class PracticeServer
{
    private readonly PriorityQueue<Action, double> _later = new();
    private double _clock;

    internal void After(double seconds, Action action)
    {
        lock (Gate) _later.Enqueue(action, _clock + seconds);
    }

    private void RunDueActions(TimeSpan passed)
    {
        _clock += passed.TotalSeconds;
        while (_later.TryPeek(out var action, out var due) && due <= _clock)
        {
            _later.Dequeue();
            action();
        }
    }
}
