using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_GR_USER;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Makes packets of what the room asks of the game server. Both rooms use it, the 2D and the 3D one.</summary>
public sealed class CMD_SendFishRedPacket : NetBase
{
    private const int Game = 232;

    private static CAccountData Account => HallDataMgr.Instance.m_accountData;

    protected override void OnCreated()
    {
        // The table
        Ask(15190, 1, "CMD_FishServer.SUB_C_EXCHANGE_FISHSCORE", static _ => new CMD_C_ExchangeFishScore { increase = 1 });
        On(15192, SendLeaveGame);
        Ask(15200, 11, "CMD_FishServer.SUB_C_REQUEST_NOW_INFO");
        Ask(15217, 38, "CMD_GR_USER.SUB_C_QUERY_TABLE_USER_INFO");
        Ask(15221, 41, null);

        // Shots, hits, and fish that are gone
        Ask<Msg<CMD_C_UserFire>>(15195, 2, null, static m => m.value);
        Ask<MsgCatchFishData>(15196, 3, null, static m => new CMD_C_CatchFish
        {
            chair_id = (ushort)m.m_chair_id,
            bullet_kind = m.m_bullet_kind,
            bullet_id = m.m_bullet_id,
            bullet_mulriple = m.m_bullet_mulriple,
            i64GunType = m.i64GunType,
            nGameMulriple = m.nGameMulriple,
            fishs_Id = m.fishs_Id[..Math.Min((int)m.wFishCount, m.fishs_Id.Length)],
        });
        Ask<MsgSweepFishData>(15202, 4, null, static m => new CMD_C_CatchSweepFish
        {
            chair_id = (ushort)m.m_chair_id,
            fish_id = m.m_fish_id,
            catch_fish_count = m.catch_fish_count,
            catch_fish_id = m.catch_fish_id,
        });
        Ask<MsgInt>(15220, 39, "CMD_FishRedPacketServer.SUB_C_FISH_LEAVE_SCENE", static m => new CMD_C_FishLeaveScene { nLeaveFishID = m.value });

        // Skills and torpedoes
        Ask(15197, 15, "CMD_GR_USER.SUB_GR_USER_USEICE", static _ => new CMD_C_LockTimeStart { chair_id = Account.m_wChairID });
        Ask(15198, 17, "CMD_FishServer.CMD_C_UserFireTorpedo");
        Ask(15199, 21, "CMD_GR_USER.SUB_C_USER_CALLFISH");
        Ask<Msg<int, int, int>>(15203, 23, "CMD_GR_USER.SUB_C_USER_PROPERTY", Property);
        Ask<Msg<int, int, int>>(15204, 26, "CMD_GR_USER.SUB_C_USER_PROPERTY_TROP", Property);
        Ask<Msg<int, int, int>>(15205, 25, "CMD_GR_USER.SUB_C_CALL_SEAFISH", Property);
        Ask(15206, 13, "CMD_FishServer.SUB_C_SEAFISH_REQUEST");
        Ask<MsgByte>(15211, 36, "CMD_GR_USER.SUB_C_AUTO_FIRE", static m => new CMD_C_AutoFire { bOnOff = m.value });

        // Cannons and wings
        Ask(15210, 22, "CMD_GR_USER.SUB_C_LVLUP_GUN");
        Ask<Msg<byte, long>>(15223, 43, "CMD_FishServer.SUB_C_EQUIP", static m => new CMD_C_Equip { cbEquipType = m.value1, i64EquipValue = m.value2 });

        // Red packets, boxes, relief, online rewards
        Ask(15207, 31, "CMD_GR_USER.SUB_C_GIVEUP_REDPACKET");
        Ask(15208, 16, "CMD_FishServer.SUB_C_OPEN_REDPACKAGE");
        Ask(15209, 18, "CMD_FishServer.SUB_C_OPEN_TORPEDO_BOX");
        Ask(15212, 32, "CMD_FishServer.SUB_C_OPEN_CASH_REDPACKET");
        Ask(15214, 30, "CMD_FishServer.SUB_C_GET_BASEENSURE");
        Ask<MsgInt>(15215, 24, "CMD_FishServer.CMD_C_GetOnlineAward", static m => new CMD_C_GetOnlineAward { onlineid = m.value });
        Ask(15216, 37, null);
        Ask(15219, 35, "CMD_GR_USER.SUB_C_REDPACKET_EXCHANGE");

        // Bonus games and exchanges
        Ask<Msg<long, int>>(15201, 27, "CMD_FishServer.SUB_C_SEE_HAPPY_END", static m => new CMD_C_SeeHappyEnd { GetScore = m.value1, nEndType = m.value2 });
        Ask<Msg<CMD_C_UserHitAwardIndex>>(15213, 29, "CMD_FishServer.SUB_C_AWARD_LOTTERY", static m => m.value);
        Ask<Msg<byte, int, ushort>>(15222, 42, "CMD_FishServer.SUB_C_CHANGE_JADE", static m => new CMD_C_ChangeJade { cbChangeType = m.value1, nChangeCount = m.value2, wUsePropID = m.value3 });
        Ask<Msg<byte, byte>>(15224, 44, "CMD_FishServer.SUB_C_CHANGE_FLOWER", static m => new CMD_C_ChangeFlower { bOnekey = m.value1, cbChangeIndex = m.value2 });
        Ask<Msg<byte, byte>>(15225, 45, "CMD_FishServer.SUB_C_OPEN_BOX", static m => new CMD_C_OpenBox { bOnekey = m.value1, cbChangeIndex = m.value2 });
        On<Msg<byte, byte>>(15226, SendDiscard);
        Ask(15227, 48, "CMD_FishServer.SUB_C_DICE_STEP");
        Ask(15229, 49, null);
    }

    private void Ask(ushort id, int sub, string? name, Func<MsgBase, Record>? record = null) => Ask<MsgBase>(id, sub, name, record);

    /// <summary>A request that is made often has no name: it leaves no line in the log.</summary>
    private void Ask<T>(ushort id, int sub, string? name, Func<T, Record>? record)
        where T : MsgBase => On<T>(id, m => Send(Game, sub, record?.Invoke(m), name));

    private static void Send(int main, int sub, Record? record, string? name)
    {
        AppConst.gameSvr.SendSocket(main, sub, record?.ToBytes());
        if (name != null) LogToFile.LogServer("[C]" + name);
    }

    private static CMD_C_Uer_Property Property(Msg<int, int, int> m) => new() { nPropertyID = m.value1, nFishId = m.value2, nUseCount = m.value3 };

    private static void SendLeaveGame() => Send(164, 4, new CMD_GR_UserStandUp
    {
        wTableID = Account.m_wTableID,
        wChairID = Account.m_wChairID,
        cbForceLeave = 1,
    }, "CMD_GR_USER.SUB_GR_USER_STANDUP");

    /// <summary>Exchanges the gems, or throws one away.</summary>
    private static void SendDiscard(Msg<byte, byte> m)
    {
        if (m.value1 != 0) Send(Game, 47, null, "发送兑换宝石");
        else Send(Game, 46, new CMD_C_Discard { cbDiscardValue = m.value2 }, "发送丢弃宝石");
    }
}
