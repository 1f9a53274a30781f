namespace Protocol;

/// <summary>The game at a table, apart from its play (main 135).</summary>
public static partial class CMD_GF_FRAME
{
    /// <summary>135/1: ready for the game; the table answers with its state.</summary>
    public sealed partial class CMD_GF_GameOption : Record
    {
        public byte cbAllowLookon;
        public uint dwFrameVersion = uint.MaxValue;
        public uint dwClientVersion = uint.MaxValue;
    }

    /// <summary>135/100: the state of the game.</summary>
    public sealed partial class CMD_GF_GameStatus : Record
    {
        public byte cbGameStatus;
        public byte cbAllowLookon;
    }

    /// <summary>135/200: a text from the room.</summary>
    public sealed class CMD_CM_SystemMessage : CMD_CM_SYSTEM.CMD_CM_SystemMessage;

    /// <summary>135/301: proves the player's age with name and id card.</summary>
    public sealed partial class CMD_GF_Certification : Record
    {
        [Units(16)] public string szUserNickName = "";
        [Units(19)] public string szUserIDCard = "";
    }

    /// <summary>135/302: result of it.</summary>
    public sealed partial class CMD_GF_CertificationResult : Record
    {
        public bool bSuccess;
        /// <summary>0 not certified, 1 adult, 2 minor.</summary>
        public byte cbUserView;
        [Units(128)] public string szDescribeString = "";
    }
}
