using static Protocol.CMD_User_Service;

namespace Protocol;

/// <summary>Texts that servers push to every player.</summary>
public static partial class CMD_CM_SYSTEM
{
    /// <summary>News about a player's big catch, win or award.</summary>
    [Packet(3, 501)]
    public sealed class tagMessageEcho : Record
    {
        /// <summary>Kind of the news.</summary>
        public byte cbMessageType;
        /// <summary>VIP level of the player.</summary>
        public ushort wMemberOrder;
        /// <summary>Name of the room.</summary>
        public string szServerName = "";
        public string szNickName = "";
        /// <summary>Cannon multiple of the winning shot.</summary>
        public int nFireMul;
        /// <summary>Multiple that the fish pays.</summary>
        public int nFishMul;
        /// <summary>Kind of the fish caught.</summary>
        public ushort wUserTorID;
        /// <summary>Gold that the player won.</summary>
        public long i64Score;
        public int nAwardCount;
        public ushort wGoodsID;
        public long i64GoodsCount;
        public string szGoodsName = "";
        public byte cbNoticeType;
        /// <summary>Kind of the room where the fish was caught.</summary>
        public byte cbServerType;
        // Only news about winners of the ticket lottery contain these two fields.
        public string szRecordDate = "";
        public tagRechargeWinning[] RechargeWinning = Array<tagRechargeWinning>(4);

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbMessageType);
            f.UInt16(ref wMemberOrder);
            f.Text(ref szServerName, 32);
            f.Text(ref szNickName, 32);
            f.Int32(ref nFireMul);
            f.Int32(ref nFishMul);
            f.UInt16(ref wUserTorID);
            f.Int64(ref i64Score);
            f.Int32(ref nAwardCount);
            f.UInt16(ref wGoodsID);
            f.Int64(ref i64GoodsCount);
            f.Text(ref szGoodsName, 32);
            f.UInt8(ref cbNoticeType);
            f.UInt8(ref cbServerType);
            if (cbNoticeType != 3 || cbMessageType != 10) return;
            f.Text(ref szRecordDate, 10);
            f.Records(RechargeWinning);
        }
    }

    /// <summary>A text that scrolls across the screen.</summary>
    [Packet(3, 401)]
    public class CMD_CM_SystemMessage : Record
    {
        public short wType;
        public short wLength;
        public string szString = "";

        protected override void Layout(Fields f)
        {
            f.Int16(ref wType);
            f.Count(ref wLength, szString.Length);
            f.Text(ref szString, wLength);
        }
    }
}
