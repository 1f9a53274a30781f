namespace Client.Net;

// The messages that drive a connection, and the one by which it answers.

/// <summary>15001, chat 15004: opens the connection. The reply id is posted once it stands, unless it is 0.</summary>
public sealed record TCPConnectMsg(ushort msgId, ushort m_backId, string m_ip, int m_port, DataType m_dataType) : MsgBase(msgId);

/// <summary>15002, chat 15005: sends a whole packet.</summary>
public sealed record TCPMsg(ushort msgId, byte[] packet, DataType m_dataType) : MsgBase(msgId);

/// <summary>15003, chat 15006: the exchange is over, or has failed.</summary>
public sealed record TCPDisconnect(ushort msgId, DataType m_dataType = DataType.Data_Login) : MsgBase(msgId);

/// <summary>Something happened on a connection; with a packet, these are its bytes, header included.</summary>
public sealed record NetMsg(ushort msgId, ErrorSocket error, string exception, byte[] byteMessage, ushort ubackID, DataType m_dataType) : MsgBase(msgId);
