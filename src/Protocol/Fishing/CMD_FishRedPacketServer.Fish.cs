namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>New fish with their paths.</summary>
    [Packet(232, 101)]
    [Packet(232, 122)]
    public class CMD_S_FishTrace : Record
    {
        public FPoint[] init_pos1 = new FPoint[10];
        public int init_count1;
        public FPoint[] init_pos2 = new FPoint[10];
        public int init_count2;
        public int fish_kind;
        public int fish_id;
        public int trace_type;
        public byte[] fishKindInfo = new byte[5];
        public byte redFish;
        /// <summary>Number of the path within its type. Fish with the same type and number swim on the same path.</summary>
        public ushort path_id_;
        public int path_type_;
        /// <summary>Milliseconds that the fish has been swimming. Less than 0 if it comes later.</summary>
        public int path_delay_;
        /// <summary>Offset that is added to every point of the path.</summary>
        public FPoint path_offset_;
        /// <summary>Kind of the fish that a special fish carries.</summary>
        public int Fun_fish_Kind;
        public int nBaseMul;

        protected override void Layout(Fields f)
        {
            f.Numbers<FPoint>(init_pos1);
            f.Used(ref init_count1, init_pos1.Length);
            SecondPath(f);
            f.Int32(ref fish_kind);
            f.Int32(ref fish_id);
            f.Int32(ref trace_type);
            f.Numbers<byte>(fishKindInfo);
            f.UInt8(ref redFish);
            f.UInt16(ref path_id_);
            f.Int32(ref path_type_);
            f.Int32(ref path_delay_);
            f.Float(ref path_offset_.x);
            f.Float(ref path_offset_.y);
            f.Int32(ref Fun_fish_Kind);
            f.Int32(ref nBaseMul);
        }

        protected virtual void SecondPath(Fields f) { }
    }

    /// <summary>A new boss. It can have a second path that follows the first.</summary>
    [Packet(232, 150)]
    [Packet(232, 201)]
    public sealed class CMD_S_FishBossTrace : CMD_S_FishTrace
    {
        protected override void SecondPath(Fields f)
        {
            f.Numbers<FPoint>(init_pos2);
            f.Used(ref init_count2, init_pos2.Length);
        }
    }

    /// <summary>A boss has arrived. It leaves after <see cref="wBossLeaveTimes"/> seconds.</summary>
    [Packet(232, 153)]
    public sealed partial class CMD_S_FishBossComing : Record
    {
        public ushort wBossLeaveTimes;
        public int nFishKind;
        public int nFishID;
    }

    /// <summary>A boss leaves. The next one arrives after <see cref="wNextComingTimes"/> seconds.</summary>
    [Packet(232, 154)]
    public sealed partial class CMD_S_FishBossLeave : Record
    {
        public ushort wNextComingTimes;
        public int nLeaveFishID;
    }

    /// <summary>A fish has grown because it was hit, and is worth more.</summary>
    [Packet(232, 109)]
    public sealed partial class CMD_S_HitFishPengZhang : Record
    {
        public int fish_id;
        /// <summary>New value of the fish.</summary>
        public int fish_mulriple;
    }

    /// <summary>Small piranhas that wait at the players' seats.</summary>
    [Packet(232, 190)]
    public sealed class CMD_S_SmallPiranhaInfo : Record
    {
        public tagSmallPrianhaInfo[] SmallInfo = [];
        public int nSendCount => SmallInfo.Length;

        protected override void Layout(Fields f)
        {
            var count = 0;
            f.Count(ref count, SmallInfo.Length);
            f.Records(ref SmallInfo, Math.Max(0, count));
        }
    }

    /// <summary>Small piranhas at one chair.</summary>
    public sealed partial class tagSmallPrianhaInfo : Record
    {
        public ushort wChairID;
        public int[] nFishID = new int[3];
        public int[] nFishKind = new int[3];
    }

    /// <summary>A small piranha bites a player.</summary>
    [Packet(232, 191)]
    public sealed partial class CMD_S_PiranhaAttack : Record
    {
        public ushort wChairID;
        public int nFishID;
        public int nIndexForPlayer;
        public int nHarmScore;
    }

    /// <summary>A player hit the piranha boss.</summary>
    [Packet(232, 192)]
    public sealed partial class CMD_S_HitPiranhaBoss : Record
    {
        public ushort wChairID;
        public int nFishID;
        public long lHitScore;
    }

    /// <summary>A fish left the screen.</summary>
    [Packet(232, 39, "SUB_C_FISH_LEAVE_SCENE")]
    public sealed partial class CMD_C_FishLeaveScene : Record
    {
        public int nLeaveFishID;
    }
}
