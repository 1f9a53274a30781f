namespace Server;

// Actions that the server carries out later, without a request.
public sealed partial class PracticeServer
{
    private readonly PriorityQueue<Action, double> _later = new();

    /// <summary>The time in seconds by which later actions are due. It moves on in steps.</summary>
    internal double Clock { get; private set; }

    internal void After(double seconds, Action action)
    {
        lock (Gate) _later.Enqueue(action, Clock + seconds);
    }

    private void RunDueActions(TimeSpan passed)
    {
        Clock += passed.TotalSeconds;
        while (_later.TryPeek(out var action, out var due) && due <= Clock)
        {
            _later.Dequeue();
            action();
        }
    }
}
