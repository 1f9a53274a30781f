namespace Protocol;

/// <summary>Layout of a room (main 2).</summary>
public static partial class CMD_GR_CONFIG
{
    /// <summary>Number of tables and chairs in a room, and its rules.</summary>
    [Packet(2, 101, "SUB_GR_CONFIG_SERVER")]
    public sealed partial class CMD_GR_ConfigServer : Record
    {
        public ushort wTableCount;
        public ushort wChairCount;
        public ushort wServerType;
        public uint dwServerRule;
    }
}
