namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>A player's skill starts.</summary>
    [Packet(232, 171)]
    public sealed partial class CMD_S_UserPropertyStart : Record
    {
        /// <summary>Chair of the player who uses the skill; 65535 for none.</summary>
        public ushort wChairID;
        /// <summary>110 freeze, 111 call a fish, 112 lock, 113 rage, 114 call a piranha, 145 scatter.</summary>
        public int nPropertyID;
        public int nTimes;
        /// <summary>Change of the player's diamonds.</summary>
        public int nChangeIngot;
        /// <summary>Id of the called fish. The next four fields describe it, too.</summary>
        public int nFishID;
        public int nFishKind;
        [Used(nameof(Path))] public int nPathCount;
        public FPoint[] Path = new FPoint[10];
        public bool bBoss;
    }

    /// <summary>A called sea boss arrives.</summary>
    [Packet(232, 166)]
    public sealed partial class CMD_S_SeaFishStart : Record
    {
        public ushort wChairID;
        public int nPropertyID;
        public int nTimes;
        public int nRunTimes;
        /// <summary>Change of the player's diamonds.</summary>
        public int nChangeIngot;
        /// <summary>Id of the called boss. The next four fields describe it, too.</summary>
        public int nFishID;
        public int nFishKind;
        [Used(nameof(Path))] public int nPathCount;
        public FPoint[] Path = new FPoint[10];
        public bool bBoss;
    }

    /// <summary>A skill ends. Command 167: a sea boss leaves.</summary>
    [Packet(232, 172)]
    [Packet(232, 167)]
    public sealed partial class CMD_S_UserPropertyEnd : Record
    {
        public ushort wChairID;
        public int nPropertyID;
        public int nTimes;
    }

    /// <summary>A skill was refused. Command 168: the call of a sea boss was refused.</summary>
    [Packet(232, 173)]
    [Packet(232, 168)]
    public sealed partial class CMD_S_UserPropertyError : Record
    {
        public ushort wChairID;
        public int nError;
        [Units(128)] public string szErrorMsg = "";
        public int nProID;
    }

    /// <summary>Sea bosses that players can call.</summary>
    [Packet(232, 142)]
    public sealed partial class CMD_S_SeaFishItem : Record
    {
        public tagSeaFishItem[] SeaFishItems = Array<tagSeaFishItem>(8);
    }

    /// <summary>A sea boss that players can call, and its price.</summary>
    public sealed partial class tagSeaFishItem : Record
    {
        public int iSeaFishID;
        public int iFishMul;
        public int iPropID;
        public int iPropNum;
        public int iTimeNum;
        [Units(8)] public string szBossName = "";
    }

    /// <summary>All fish of a 3D room stop moving.</summary>
    [Packet(232, 119)]
    public sealed partial class CMD_S_LockTimeStart : Record
    {
        public uint dwLockTime;
        public ushort chair_id;
    }

    /// <summary>The fish of a 3D room move again.</summary>
    [Packet(232, 106)]
    public sealed partial class CMD_S_LockTimeEnd : Record
    {
        public ushort chair_id;
    }

    /// <summary>A called fish arrives in a 3D room.</summary>
    [Packet(232, 141)]
    public sealed partial class CMD_S_ReceiveCallFish : Record
    {
        public ushort chair_id;
        public uint fishid;
    }

    /// <summary>A player begins or stops aiming a torpedo.</summary>
    [Packet(232, 187)]
    public sealed partial class CMD_S_TorStatus : Record
    {
        public ushort wChairID;
        public bool bUsing;
        public int nEffectTime;
    }

    /// <summary>State of automatic fire, and its free time.</summary>
    [Packet(232, 195)]
    public sealed partial class CMD_S_AutoFire : Record
    {
        public byte bOnOff;
        public bool bAutoFire;
        public bool bUseFreeTime;
        public int nFreeAutoTime;
    }
}
