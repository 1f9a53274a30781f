namespace Protocol;

/// <summary>How a room is laid out (main 2).</summary>
public static partial class CMD_GR_CONFIG
{
    /// <summary>How the room is laid out.</summary>
    [Packet(2, 101, "SUB_GR_CONFIG_SERVER")]
    public sealed partial class CMD_GR_ConfigServer : Record
    {
        public ushort wTableCount;
        public ushort wChairCount;
        public ushort wServerType;
        public uint dwServerRule;
    }
}
