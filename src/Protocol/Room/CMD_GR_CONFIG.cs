namespace Protocol;

/// <summary>How a room is laid out (main 2).</summary>
public static partial class CMD_GR_CONFIG
{
    /// <summary>2/101: how the room is laid out.</summary>
    public sealed partial class CMD_GR_ConfigServer : Record
    {
        public ushort wTableCount;
        public ushort wChairCount;
        public ushort wServerType;
        public uint dwServerRule;
    }
}
