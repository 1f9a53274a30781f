using static Protocol.CMD_GC_LOGON;

namespace Client.Hall;

/// <summary>How the chat server last answered a logon.</summary>
public sealed class LogonEchoData
{
    public CMD_GC_LogonEcho data = new();
}
