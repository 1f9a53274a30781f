namespace Protocol;

/// <summary>Changing tables in the small games (main 164).</summary>
public static partial class CMD_PM_FRAME
{
    /// <summary>Asks for a seat at another table.</summary>
    [Packet(164, 1, "CMD_GR_USER.SUB_GR_USER_CHAIR_REQ")]
    public sealed partial class CMD_PM_C_SwitchTable : Record
    {
        public ushort wTableID;
        public ushort wChairID;
    }

    /// <summary>Result of <see cref="CMD_PM_C_SwitchTable"/>.</summary>
    [Packet(164, 100)]
    public sealed partial class CMD_PM_S_SwitchFinish : Record
    {
        public bool bSuccess;
    }
}
