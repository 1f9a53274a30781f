using Client.Framework;

namespace Client.Net;

// The messages that drive a connection, and the one by which it answers.

/// <summary>15001, chat 15004: opens the connection. The reply id is posted once it stands, unless it is 0.</summary>
public sealed class TCPConnectMsg(ushort tmpId, ushort backId, string ip, int port, DataType dataType) : MsgBase(tmpId)
{
    public ushort m_backId = backId;
    public string m_ip = ip;
    public int m_port = port;
    public DataType m_dataType = dataType;
}

/// <summary>15002, chat 15005: sends a whole packet.</summary>
public sealed class TCPMsg(ushort tmpId, byte[] packet, DataType dataType) : MsgBase(tmpId)
{
    public byte[] packet = packet;
    public DataType m_dataType = dataType;
}

/// <summary>15003, chat 15006: the exchange is over, or has failed.</summary>
public sealed class TCPDisconnect(ushort tmpId, DataType dataType = DataType.Data_Login) : MsgBase(tmpId)
{
    public DataType m_dataType = dataType;
}

/// <summary>Something happened on a connection; with a packet, these are its bytes, header included.</summary>
public sealed class NetMsg(ushort nMsgID, ErrorSocket error, string exception, byte[] byteMessage, ushort ubackID, DataType dataType) : MsgBase(nMsgID)
{
    public ErrorSocket error = error;
    public string exception = exception;
    public byte[] byteMessage = byteMessage;
    public ushort ubackID = ubackID;
    public DataType m_dataType = dataType;
}
