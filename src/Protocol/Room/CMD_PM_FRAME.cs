namespace Protocol;

/// <summary>Changing tables in the small games (main 164).</summary>
public static partial class CMD_PM_FRAME
{
    /// <summary>164/1: wants to sit at another table.</summary>
    public sealed partial class CMD_PM_C_SwitchTable : Record
    {
        public ushort wTableID;
        public ushort wChairID;
    }

    /// <summary>Sub 100: result of it.</summary>
    public sealed partial class CMD_PM_S_SwitchFinish : Record
    {
        public bool bSuccess;
    }
}
