namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>A skill starts.</summary>
    [Packet(232, 171)]
    public sealed partial class CMD_S_UserPropertyStart : Record
    {
        /// <summary>65535 for no chair.</summary>
        public ushort wChairID;
        /// <summary>110 freeze, 111 call a fish, 112 lock, 113 rage, 114 call a piranha, 145 scatter.</summary>
        public int nPropertyID;
        public int nTimes;
        /// <summary>By how much the chair's diamonds change.</summary>
        public int nChangeIngot;
        /// <summary>The called fish and its path, from here on.</summary>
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
        /// <summary>By how much the chair's diamonds change.</summary>
        public int nChangeIngot;
        /// <summary>The called fish and its path, from here on.</summary>
        public int nFishID;
        public int nFishKind;
        [Used(nameof(Path))] public int nPathCount;
        public FPoint[] Path = new FPoint[10];
        public bool bBoss;
    }

    /// <summary>A skill ends, or a sea boss leaves (167).</summary>
    [Packet(232, 172)]
    [Packet(232, 167)]
    public sealed partial class CMD_S_UserPropertyEnd : Record
    {
        public ushort wChairID;
        public int nPropertyID;
        public int nTimes;
    }

    /// <summary>A skill was refused, or the call of a sea boss (168).</summary>
    [Packet(232, 173)]
    [Packet(232, 168)]
    public sealed partial class CMD_S_UserPropertyError : Record
    {
        public ushort wChairID;
        public int nError;
        [Units(128)] public string szErrorMsg = "";
        public int nProID;
    }

    /// <summary>The sea bosses that can be called.</summary>
    [Packet(232, 142)]
    public sealed partial class CMD_S_SeaFishItem : Record
    {
        public tagSeaFishItem[] SeaFishItems = Array<tagSeaFishItem>(8);
    }

    /// <summary>One of them, and what its call costs.</summary>
    public sealed partial class tagSeaFishItem : Record
    {
        public int iSeaFishID;
        public int iFishMul;
        public int iPropID;
        public int iPropNum;
        public int iTimeNum;
        [Units(8)] public string szBossName = "";
    }

    /// <summary>The screen of a 3D room stands still.</summary>
    [Packet(232, 119)]
    public sealed partial class CMD_S_LockTimeStart : Record
    {
        public uint dwLockTime;
        public ushort chair_id;
    }

    /// <summary>It moves on.</summary>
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

    /// <summary>A player aims a torpedo.</summary>
    [Packet(232, 187)]
    public sealed partial class CMD_S_TorStatus : Record
    {
        public ushort wChairID;
        public bool bUsing;
        public int nEffectTime;
    }

    /// <summary>Automatic fire and its free time.</summary>
    [Packet(232, 195)]
    public sealed partial class CMD_S_AutoFire : Record
    {
        public byte bOnOff;
        public bool bAutoFire;
        public bool bUseFreeTime;
        public int nFreeAutoTime;
    }
}
