namespace Protocol;

/// <summary>Requests of players at a fishing table (main 232).</summary>
public static partial class CMD_FishServer
{
    /// <summary>Moves gold from the account to the table.</summary>
    [Packet(232, 1, "SUB_C_EXCHANGE_FISHSCORE")]
    public sealed partial class CMD_C_ExchangeFishScore : Record
    {
        /// <summary>1 to move gold to the table. No other value is used.</summary>
        public byte increase;
    }

    /// <summary>Fires a shot.</summary>
    [Packet(232, 2)]
    public sealed partial class CMD_C_UserFire : Record
    {
        /// <summary>Kind of the cannon, see <see cref="BulletKind"/>.</summary>
        public int bullet_kind;
        public float angle;
        public int bullet_mulriple;
        public int game_mulriple;
        /// <summary>Id of the fish that the shot is locked on; 0 for none.</summary>
        public int lock_fishid;
        /// <summary>Number of bullets: 1, 3 for a scattered shot, 7 for the universal cannon.</summary>
        public ushort wBulletCount;
        public int[] BulletId = new int[7];
        public ushort fortLevel;
        /// <summary>Bit that stands for the special cannon; 0 for the cannon of a VIP level.</summary>
        public long i64GunType;
    }

    /// <summary>A bullet has hit fish.</summary>
    [Packet(232, 3)]
    public sealed class CMD_C_CatchFish : Record
    {
        public ushort chair_id;
        public int bullet_kind;
        public int bullet_id;
        public int bullet_mulriple;
        /// <summary>Bit that stands for the special cannon; 0 for the cannon of a VIP level.</summary>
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

    /// <summary>Fish that explode with a bomb fish.</summary>
    [Packet(232, 4)]
    public sealed partial class CMD_C_CatchSweepFish : Record
    {
        public ushort chair_id;
        public int fish_id;
        [Used(nameof(catch_fish_id))] public int catch_fish_count;
        public int[] catch_fish_id = new int[300];
    }

    /// <summary>Stops all fish of a 3D room for a while.</summary>
    [Packet(232, 15, "CMD_GR_USER.SUB_GR_USER_USEICE")]
    public partial class CMD_C_LockTimeStart : Record
    {
        public ushort chair_id;
    }

    /// <summary>Starts the game of a private table.</summary>
    [Packet(232, 16)]
    public sealed class CMD_C_StartGame : CMD_C_LockTimeStart;

    /// <summary>Vote on dissolving a private table.</summary>
    [Packet(232, 19)]
    public sealed partial class CMD_C_ReplyDissolveGame : Record
    {
        public byte m_isAgreeDissolve;
    }

    /// <summary>Rules of a private table. Only the part for its kind of match is used.</summary>
    [Packet(232, 20)]
    public sealed partial class CMD_C_GameTableSet : Record
    {
        /// <summary>Kind of match: 0 for points, 1 with a number of bullets, 2 with a time limit.</summary>
        public int gameTableType;
        public CMD_C_TableJFMatch tableJfMathch = new();
        public CMD_C_TableBulletMatch tableBulletMatch = new();
        public CMD_C_TableTimeMatch tableTimeMatch = new();
    }

    /// <summary>Rules of a match for points.</summary>
    public sealed partial class CMD_C_TableJFMatch : Record
    {
        public int nGameTime;
        public int nGameNumber;
        public int nSettlementScale;
    }

    /// <summary>Rules of a match with a number of bullets.</summary>
    public sealed partial class CMD_C_TableBulletMatch : Record
    {
        public int nBulletNumber;
        public int nGameNumber;
        public byte blBase;
        public byte blDouble;
    }

    /// <summary>Rules of a match with a time limit.</summary>
    public sealed partial class CMD_C_TableTimeMatch : Record
    {
        public int nGameTime;
        public int nGameNumber;
        public byte blBase;
        public byte blDouble;
    }

    /// <summary>Uses a skill (command 23), calls a sea boss (25) or fires a torpedo (26).</summary>
    [Packet(232, 23, "CMD_GR_USER.SUB_C_USER_PROPERTY")]
    [Packet(232, 25, "CMD_GR_USER.SUB_C_CALL_SEAFISH")]
    [Packet(232, 26, "CMD_GR_USER.SUB_C_USER_PROPERTY_TROP")]
    public sealed partial class CMD_C_Uer_Property : Record
    {
        public int nPropertyID;
        public int nUseCount;
        public int nFishId;
    }

    /// <summary>Claims an online reward.</summary>
    [Packet(232, 24, "CMD_C_GetOnlineAward")]
    public sealed partial class CMD_C_GetOnlineAward : Record
    {
        public int onlineid;
    }

    /// <summary>Ends a bonus game.</summary>
    [Packet(232, 27, "SUB_C_SEE_HAPPY_END")]
    public sealed partial class CMD_C_SeeHappyEnd : Record
    {
        public long GetScore;
        public int nEndType;
    }

    /// <summary>Picks a card of the treasure search.</summary>
    [Packet(232, 29, "SUB_C_AWARD_LOTTERY")]
    public sealed partial class CMD_C_UserHitAwardIndex : Record
    {
        public int nListIndex;
        public int nHitIndex;
    }

    /// <summary>Switches automatic fire on or off.</summary>
    [Packet(232, 36, "CMD_GR_USER.SUB_C_AUTO_FIRE")]
    public sealed partial class CMD_C_AutoFire : Record
    {
        public byte bOnOff;
    }

    /// <summary>Exchanges jade for goods.</summary>
    [Packet(232, 42, "SUB_C_CHANGE_JADE")]
    public sealed partial class CMD_C_ChangeJade : Record
    {
        public byte cbChangeType;
        public int nChangeCount;
        public ushort wUsePropID;
    }

    /// <summary>Puts on a cannon or wing; the value 0 takes it off.</summary>
    [Packet(232, 43, "SUB_C_EQUIP")]
    public sealed partial class CMD_C_Equip : Record
    {
        public byte cbEquipType;
        public long i64EquipValue;
    }

    /// <summary>Exchanges flowers of one suit, or all.</summary>
    [Packet(232, 44, "SUB_C_CHANGE_FLOWER")]
    public partial class CMD_C_ChangeFlower : Record
    {
        /// <summary>1 to exchange or open everything at once.</summary>
        public byte bOnekey;
        /// <summary>Chosen suit of flowers, or chosen kind of box.</summary>
        public byte cbChangeIndex;
    }

    /// <summary>Opens boxes of one kind, or all.</summary>
    [Packet(232, 45, "SUB_C_OPEN_BOX")]
    public sealed class CMD_C_OpenBox : CMD_C_ChangeFlower;

    /// <summary>Drops a luck gem.</summary>
    [Packet(232, 46)]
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
