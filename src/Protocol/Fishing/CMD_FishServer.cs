namespace Protocol;

/// <summary>What players at a fishing table ask for (main 232).</summary>
public static partial class CMD_FishServer
{
    /// <summary>Sub 1: takes the account's gold to the table.</summary>
    public sealed partial class CMD_C_ExchangeFishScore : Record
    {
        /// <summary>Always 1.</summary>
        public byte increase;
    }

    /// <summary>Sub 2: fires.</summary>
    public sealed partial class CMD_C_UserFire : Record
    {
        /// <summary>See <see cref="BulletKind"/>.</summary>
        public int bullet_kind;
        public float angle;
        public int bullet_mulriple;
        public int game_mulriple;
        /// <summary>0 for a plain shot.</summary>
        public int lock_fishid;
        /// <summary>1, 3 for a scattered shot, 7 for the universal cannon.</summary>
        public ushort wBulletCount;
        public int[] BulletId = new int[7];
        public ushort fortLevel;
        /// <summary>The special cannon's bit; 0 for the cannon of the VIP level.</summary>
        public long i64GunType;
    }

    /// <summary>Sub 3: a bullet hit.</summary>
    public sealed class CMD_C_CatchFish : Record
    {
        public ushort chair_id;
        public int bullet_kind;
        public int bullet_id;
        public int bullet_mulriple;
        /// <summary>The special cannon's bit; 0 for the cannon of the VIP level.</summary>
        public long i64GunType;
        public int nGameMulriple;
        public int[] fishs_Id = [];
        public int wFishCount => fishs_Id.Length;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref chair_id);
            f.Int32(ref bullet_kind);
            f.Int32(ref bullet_id);
            f.Int32(ref bullet_mulriple);
            f.Int64(ref i64GunType);
            f.Int32(ref nGameMulriple);
            ushort count = 0;
            f.Count(ref count, fishs_Id.Length);
            f.Numbers(ref fishs_Id, count);
        }
    }

    /// <summary>Sub 4: the fish that a bomb fish takes along.</summary>
    public sealed partial class CMD_C_CatchSweepFish : Record
    {
        public ushort chair_id;
        public int fish_id;
        [Used(nameof(catch_fish_id))] public int catch_fish_count;
        public int[] catch_fish_id = new int[300];
    }

    /// <summary>Sub 15: asks for the screen to stand still.</summary>
    public partial class CMD_C_LockTimeStart : Record
    {
        public ushort chair_id;
    }

    /// <summary>Sub 16: starts the game of a private table.</summary>
    public sealed class CMD_C_StartGame : CMD_C_LockTimeStart;

    /// <summary>Sub 19: whether to dissolve a private table.</summary>
    public sealed partial class CMD_C_ReplyDissolveGame : Record
    {
        public byte m_isAgreeDissolve;
    }

    /// <summary>Sub 20: the rules of a private table; only the block of its form counts.</summary>
    public sealed partial class CMD_C_GameTableSet : Record
    {
        /// <summary>0 a match for points, 1 for bullets, 2 for time.</summary>
        public int gameTableType;
        public CMD_C_TableJFMatch tableJfMathch = new();
        public CMD_C_TableBulletMatch tableBulletMatch = new();
        public CMD_C_TableTimeMatch tableTimeMatch = new();
    }

    /// <summary>A match for points.</summary>
    public sealed partial class CMD_C_TableJFMatch : Record
    {
        public int nGameTime;
        public int nGameNumber;
        public int nSettlementScale;
    }

    /// <summary>A match with so many bullets.</summary>
    public sealed partial class CMD_C_TableBulletMatch : Record
    {
        public int nBulletNumber;
        public int nGameNumber;
        public byte blBase;
        public byte blDouble;
    }

    /// <summary>A match for time.</summary>
    public sealed partial class CMD_C_TableTimeMatch : Record
    {
        public int nGameTime;
        public int nGameNumber;
        public byte blBase;
        public byte blDouble;
    }

    /// <summary>Sub 23: uses a skill; sub 25: calls a sea boss; sub 26: uses a torpedo.</summary>
    public sealed partial class CMD_C_Uer_Property : Record
    {
        public int nPropertyID;
        public int nUseCount;
        public int nFishId;
    }

    /// <summary>Sub 24: claims an online reward.</summary>
    public sealed partial class CMD_C_GetOnlineAward : Record
    {
        public int onlineid;
    }

    /// <summary>Sub 27: a bonus game is over.</summary>
    public sealed partial class CMD_C_SeeHappyEnd : Record
    {
        public long GetScore;
        public int nEndType;
    }

    /// <summary>Sub 29: picks a card of the treasure search.</summary>
    public sealed partial class CMD_C_UserHitAwardIndex : Record
    {
        public int nListIndex;
        public int nHitIndex;
    }

    /// <summary>Sub 36: switches automatic fire on or off.</summary>
    public sealed partial class CMD_C_AutoFire : Record
    {
        public byte bOnOff;
    }

    /// <summary>Sub 42: exchanges jade.</summary>
    public sealed partial class CMD_C_ChangeJade : Record
    {
        public byte cbChangeType;
        public int nChangeCount;
        public ushort wUsePropID;
    }

    /// <summary>Sub 43: puts a cannon or wing on; 0 takes it off.</summary>
    public sealed partial class CMD_C_Equip : Record
    {
        public byte cbEquipType;
        public long i64EquipValue;
    }

    /// <summary>Sub 44: exchanges flowers, one suit or all.</summary>
    public partial class CMD_C_ChangeFlower : Record
    {
        /// <summary>1 for all at once.</summary>
        public byte bOnekey;
        /// <summary>The one chosen.</summary>
        public byte cbChangeIndex;
    }

    /// <summary>Sub 45: opens boxes, one kind or all.</summary>
    public sealed class CMD_C_OpenBox : CMD_C_ChangeFlower;

    /// <summary>Sub 46: drops a luck gem.</summary>
    public sealed partial class CMD_C_Discard : Record
    {
        public byte cbDiscardValue;
    }

    /// <summary>Places a bet.</summary>
    public sealed partial class CMD_C_PlaceJetton : Record
    {
        public byte cbJettonArea;
        public long lJettonScore;
    }
}
