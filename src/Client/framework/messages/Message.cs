using System.Numerics;
using Client.Tables;
using Engine;

namespace Client.Framework;

/// <summary>Names the number of a message. Scripts use the number.</summary>
public abstract class MessageName(ushort id)
{
    public ushort Id => id;

    public static implicit operator ushort(MessageName name) => name.Id;
}

/// <summary>A message without a value.</summary>
public sealed class Message(ushort id) : MessageName(id)
{
    /// <summary>Sends the message. Returns after every listener has handled it.</summary>
    public void Send() => MsgCenter.Send(Of());

    public MsgBase Of() => new(Id);
}

/// <summary>A message that carries a value, or has a message type of its own.</summary>
public sealed class Message<T>(ushort id) : MessageName(id)
{
    /// <summary>Sends the message. Returns after every listener has handled it.</summary>
    public void Send(T value) => MsgCenter.Send(Of(value));

    public MsgBase Of(T value) => value switch
    {
        MsgBase own => own,
        bool one => new MsgBool(Id, one),
        byte one => new MsgByte(Id, one),
        ushort one => new MsgUShort(Id, one),
        int one => new MsgInt(Id, one),
        uint one => new MsgUInt(Id, one),
        long one => new MsgInt64(Id, one),
        float one => new MsgFloat(Id, one),
        string one => new MsgString(Id, one),
        Vector3 one => new MsgVector3(Id, one),
        GameServerKindID one => new MsgGameType(Id, one),
        byte[] all => new MsgByteArray(Id, all),
        long[] all => new MsgLongArray(Id, all),
        float[] all => new MsgFloatArray(Id, all),
        double[] all => new MsgDoubleArray(Id, all),
        _ => new Msg<T>(Id, value),
    };

    /// <summary>Passes a message's value to the handler. A value of another type is logged as an error.</summary>
    internal void Read(MsgBase msg, Action<T> handler)
    {
        if (msg is Msg<T> carrier) handler(carrier.value);
        else if (msg is T own) handler(own);
        else Log.Error($"message {Id} has the type {msg.GetType().Name}, which contains no {typeof(T).Name}");
    }
}

/// <summary>A message that carries two values.</summary>
public sealed class Message<T1, T2>(ushort id) : MessageName(id)
{
    /// <summary>Sends the message. Returns after every listener has handled it.</summary>
    public void Send(T1 first, T2 second) => MsgCenter.Send(Of(first, second));

    public MsgBase Of(T1 first, T2 second) => new Msg<T1, T2>(Id, first, second);
}

/// <summary>A message that carries three values.</summary>
public sealed class Message<T1, T2, T3>(ushort id) : MessageName(id)
{
    /// <summary>Sends the message. Returns after every listener has handled it.</summary>
    public void Send(T1 first, T2 second, T3 third) => MsgCenter.Send(Of(first, second, third));

    public MsgBase Of(T1 first, T2 second, T3 third) => new Msg<T1, T2, T3>(Id, first, second, third);
}
