namespace Protocol;

/// <summary>Packets that tables of all games have in common (main 135).</summary>
public static partial class CMD_GF_FRAME
{
    /// <summary>Reports that the client is ready. The table answers with its state.</summary>
    [Packet(135, 1)]
    public sealed partial class CMD_GF_GameOption : Record
    {
        public byte cbAllowLookon;
        public uint dwFrameVersion = uint.MaxValue;
        public uint dwClientVersion = uint.MaxValue;
    }

    /// <summary>State of the game at the table.</summary>
    [Packet(135, 100, "SUB_GF_GAME_STATUS")]
    public sealed partial class CMD_GF_GameStatus : Record
    {
        public byte cbGameStatus;
        public byte cbAllowLookon;
    }

    /// <summary>A text from the room.</summary>
    [Packet(135, 200, "CMD_CM_SystemMessage")]
    public sealed class CMD_CM_SystemMessage : CMD_CM_SYSTEM.CMD_CM_SystemMessage;

    /// <summary>Proves the player's age with name and identity card.</summary>
    [Packet(135, 301, "CMD_User_Service.SUB_GP_CERTIFICATION")]
    public sealed partial class CMD_GF_Certification : Record
    {
        [Units(16)] public string szUserNickName = "";
        [Units(19)] public string szUserIDCard = "";
    }

    /// <summary>Result of <see cref="CMD_GF_Certification"/>.</summary>
    [Packet(135, 302, "SUB_GF_CERTIFICATION_RESULT")]
    public sealed partial class CMD_GF_CertificationResult : Record
    {
        public bool bSuccess;
        /// <summary>0 not certified, 1 adult, 2 minor.</summary>
        public byte cbUserView;
        [Units(128)] public string szDescribeString = "";
    }
}
