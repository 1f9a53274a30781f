namespace Client.Framework;

/// <summary>Carries whatever has no message type of its own, mostly records of the servers.</summary>
public class Msg<T>(ushort msgID, T data) : MsgBase(msgID)
{
    public T value = data;
}

public sealed class Msg<T1, T2>(ushort msgID, T1 data1, T2 data2) : MsgBase(msgID)
{
    public T1 value1 = data1;
    public T2 value2 = data2;
}

public sealed class Msg<T1, T2, T3>(ushort msgID, T1 data1, T2 data2, T3 data3) : MsgBase(msgID)
{
    public T1 value1 = data1;
    public T2 value2 = data2;
    public T3 value3 = data3;
}

public sealed class Msg<T1, T2, T3, T4>(ushort msgID, T1 data1, T2 data2, T3 data3, T4 data4) : MsgBase(msgID)
{
    public T1 value1 = data1;
    public T2 value2 = data2;
    public T3 value3 = data3;
    public T4 value4 = data4;
}

public sealed class MsgArr<T>(ushort msgID, T[] data) : Msg<T[]>(msgID, data);
