namespace Protocol;

/// <summary>How a room is laid out (main 2).</summary>
public static partial class CMD_GR_CONFIG
{
    /// <summary>2/101: how the room is laid out.</summary>
    public sealed class CMD_GR_ConfigServer : Record
    {
        public ushort wTableCount;
        public ushort wChairCount;
        public ushort wServerType;
        public uint dwServerRule;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTableCount);
            f.UInt16(ref wChairCount);
            f.UInt16(ref wServerType);
            f.UInt32(ref dwServerRule);
        }
    }
}
