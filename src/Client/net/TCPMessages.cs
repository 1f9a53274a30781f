namespace Client.Net;

// Messages that open, use and close a connection, and the message that reports its events.

/// <summary>Message 15001, or 15004 for chat: opens a connection. Afterwards, the message <c>m_backId</c> is sent unless it is 0.</summary>
public sealed record TCPConnectMsg(ushort msgId, ushort m_backId, string m_ip, int m_port, DataType m_dataType) : MsgBase(msgId);

/// <summary>Message 15002, or 15005 for chat: sends a complete packet.</summary>
public sealed record TCPMsg(ushort msgId, byte[] packet, DataType m_dataType) : MsgBase(msgId);

/// <summary>Message 15003, or 15006 for chat: closes the connection.</summary>
public sealed record TCPDisconnect(ushort msgId, DataType m_dataType = DataType.Data_Login) : MsgBase(msgId);

/// <summary>Reports an event of a connection. For a received packet, it contains all bytes including the header.</summary>
public sealed record NetMsg(ushort msgId, ErrorSocket error, string exception, byte[] byteMessage, ushort ubackID, DataType m_dataType) : MsgBase(msgId);
