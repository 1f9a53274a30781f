using Engine;

namespace Client.Framework.TellurFrame;

/// <summary>Delivers messages to those who are registered for their ids.</summary>
public abstract class ManagerBase : PellamBase
{
    private readonly Dictionary<ushort, EventNode> _chains = [];

    /// <summary>Registering twice means being called twice.</summary>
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

    /// <summary>Takes back one registration for each id.</summary>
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

    /// <summary>All registrations; views that have gone must leave none.</summary>
    internal int ListenerCount => _chains.Values.Sum(static first =>
    {
        var count = 0;
        for (var node = first; node != null; node = node.Next) count++;
        return count;
    });

    public bool HasListener(ushort id) => _chains.ContainsKey(id);

    /// <summary>Calls everyone who is registered for the id, in their order, before it returns; not those destroyed in this frame.</summary>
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
