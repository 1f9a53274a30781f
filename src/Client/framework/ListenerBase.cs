using System.Runtime.CompilerServices;
using Engine;

namespace Client.Framework;

/// <summary>A component that sends and receives messages. Its registrations end when it is destroyed.</summary>
public abstract class ListenerBase : PellamBase
{
    private Dictionary<ushort, Action<MsgBase>>? _handlers;

    /// <summary>The messages that <see cref="ProcessEvent"/> handles itself. Set by subclasses in OnCreated.</summary>
    protected ushort[]? msgIds;

    /// <summary>Registers a listener for messages, each with the manager of its group.</summary>
    public void RegisterSelf(PellamBase momo, params ushort[] msgs)
    {
        foreach (var id in msgs) MsgCenter.ManagerOf(id).RegistMsg(momo, id);
    }

    public void UnRegisterSelf(PellamBase momo, params ushort[] msgs)
    {
        foreach (var id in msgs) MsgCenter.ManagerOf(id).UnRegistMsg(momo, id);
    }

    /// <summary>Sends a message. Returns after every listener has handled it.</summary>
    public void SendMsg(MsgBase msg) => MsgCenter.Send(msg);

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        if (_handlers != null && _handlers.TryGetValue(tmpMsg.msgId, out var handle)) handle(tmpMsg);
    }

    /// <summary>Handles a message for as long as the component lives. A second handler for the same message replaces the first.</summary>
    [OverloadResolutionPriority(-1)]
    protected void On(ushort id, Action<MsgBase> handler)
    {
        _handlers ??= [];
        if (!_handlers.ContainsKey(id)) RegisterSelf(this, id);
        _handlers[id] = handler;
    }

    [OverloadResolutionPriority(-1)]
    protected void On(ushort id, Action handler) => On(id, _ => handler());

    /// <summary>Handles a message of a certain type. Messages of other types are logged as errors.</summary>
    [OverloadResolutionPriority(-1)]
    protected void On<T>(ushort id, Action<T> handler)
        where T : MsgBase => On(id, (MsgBase msg) =>
    {
        if (msg is T own) handler(own);
        else Log.Error($"message {id} has the type {msg.GetType().Name} instead of {typeof(T).Name}");
    });

    protected void On(Message message, Action handler) => On(message.Id, handler);

    protected void On<T>(Message<T> message, Action handler) => On(message.Id, handler);

    protected void On<T>(Message<T> message, Action<T> handler) => On(message.Id, (MsgBase msg) => message.Read(msg, handler));

    protected void On<T1, T2>(Message<T1, T2> message, Action<T1, T2> handler) => On<Msg<T1, T2>>(message.Id, msg => handler(msg.value1, msg.value2));

    protected void On<T1, T2, T3>(Message<T1, T2, T3> message, Action<T1, T2, T3> handler) =>
        On<Msg<T1, T2, T3>>(message.Id, msg => handler(msg.value1, msg.value2, msg.value3));

    protected void Off(params ushort[] ids)
    {
        foreach (var id in ids)
            if (_handlers?.Remove(id) == true) UnRegisterSelf(this, id);
    }

    protected override void OnDestroyed()
    {
        if (msgIds != null) UnRegisterSelf(this, msgIds);
        if (_handlers != null) Off([.. _handlers.Keys]);
    }
}
