using Engine;

namespace Client.Framework.TellurFrame;

/// <summary>Delivers messages to the listeners that are registered for their numbers.</summary>
public abstract class ManagerBase : PellamBase
{
    private readonly Dictionary<ushort, EventNode> _chains = [];

    /// <summary>Registers a listener. If it is registered twice for a message, it receives it twice.</summary>
    public void RegistMsg(PellamBase listener, params ReadOnlySpan<ushort> msgs)
    {
        foreach (var id in msgs)
        {
            var node = new EventNode(listener);
            if (!_chains.TryGetValue(id, out var last))
            {
                _chains[id] = node;
                continue;
            }
            while (last.Next != null) last = last.Next;
            last.Next = node;
        }
    }

    /// <summary>Removes one registration for each of the given messages.</summary>
    public void UnRegistMsg(PellamBase listener, params ReadOnlySpan<ushort> msgs)
    {
        foreach (var id in msgs)
        {
            EventNode? before = null;
            var node = _chains.GetValueOrDefault(id);
            while (node != null && node.Data != listener) (before, node) = (node, node.Next);
            if (node == null) continue;
            node.Removed = true;
            if (before != null) before.Next = node.Next;
            else if (node.Next != null) _chains[id] = node.Next;
            else _chains.Remove(id);
        }
    }

    /// <summary>Number of all registrations. Tests use it to find views that don't unregister.</summary>
    internal int ListenerCount => _chains.Values.Sum(static first =>
    {
        var count = 0;
        for (var node = first; node != null; node = node.Next) count++;
        return count;
    });

    public bool HasListener(ushort id) => _chains.ContainsKey(id);

    /// <summary>Passes a message to its listeners in the order of registration, and then returns. Destroyed listeners are skipped.</summary>
    public override void ProcessEvent(MsgBase msg)
    {
        var id = msg.msgId;
        if (!_chains.TryGetValue(id, out var node))
        {
            Log.Warn($"msg not cantain msgid == {id}");
            Log.Warn($"Msg Manage =={msg.GetManager()}");
            return;
        }
        for (; node != null; node = node.Next)
        {
            if (node.Removed || !node.Data.IsAlive) continue;
            try
            {
                node.Data.ProcessEvent(msg);
            }
            catch (Exception error)
            {
                Log.Error(error, $"message {id} in {node.Data.GetType().Name}");
            }
        }
    }
}
