using static Protocol.CMD_GC_LOGON;

namespace Client.Hall;

/// <summary>The chat server's last answer to a logon.</summary>
public sealed class LogonEchoData
{
    public CMD_GC_LogonEcho data = new();
}
