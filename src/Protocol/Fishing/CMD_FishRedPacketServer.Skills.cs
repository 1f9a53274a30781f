namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>Sub 171: a skill starts.</summary>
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

    /// <summary>Sub 166: a called sea boss arrives.</summary>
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

    /// <summary>Sub 172: a skill ends; sub 167: a sea boss leaves.</summary>
    public sealed partial class CMD_S_UserPropertyEnd : Record
    {
        public ushort wChairID;
        public int nPropertyID;
        public int nTimes;
    }

    /// <summary>Sub 173: a skill was refused; sub 168: the call of a sea boss was.</summary>
    public sealed partial class CMD_S_UserPropertyError : Record
    {
        public ushort wChairID;
        public int nError;
        [Units(128)] public string szErrorMsg = "";
        public int nProID;
    }

    /// <summary>Sub 142: the sea bosses that can be called.</summary>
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

    /// <summary>Sub 119: the screen of a 3D room stands still.</summary>
    public sealed partial class CMD_S_LockTimeStart : Record
    {
        public uint dwLockTime;
        public ushort chair_id;
    }

    /// <summary>Sub 106: it moves on.</summary>
    public sealed partial class CMD_S_LockTimeEnd : Record
    {
        public ushort chair_id;
    }

    /// <summary>Sub 141: a called fish arrives in a 3D room.</summary>
    public sealed partial class CMD_S_ReceiveCallFish : Record
    {
        public ushort chair_id;
        public uint fishid;
    }

    /// <summary>Sub 187: a player aims a torpedo.</summary>
    public sealed partial class CMD_S_TorStatus : Record
    {
        public ushort wChairID;
        public bool bUsing;
        public int nEffectTime;
    }

    /// <summary>Sub 195: automatic fire and its free time.</summary>
    public sealed partial class CMD_S_AutoFire : Record
    {
        public byte bOnOff;
        public bool bAutoFire;
        public bool bUseFreeTime;
        public int nFreeAutoTime;
    }
}
