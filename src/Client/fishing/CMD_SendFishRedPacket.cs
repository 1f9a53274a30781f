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
        Ask(TableRequests.BringGold, static _ => new CMD_C_ExchangeFishScore { increase = 1 });
        On(TableRequests.Leave, SendLeaveGame);
        Ask(TableRequests.TellSettings, static _ => GameFish.GameKind.Instance.Settings());
        Ask(TableRequests.AskScene, 11, "CMD_FishServer.SUB_C_REQUEST_NOW_INFO");
        Ask(TableRequests.AskPlayers, 38, "CMD_GR_USER.SUB_C_QUERY_TABLE_USER_INFO");
        Ask(TableRequests.AnswerPing, 41, null);

        // Shots, hits, and fish that are gone
        Ask<Msg<CMD_C_UserFire>>(TableRequests.Shoot, static m => m.value);
        Ask<MsgCatchFishData>(TableRequests.Hit, static m => new CMD_C_CatchFish
        {
            chair_id = (ushort)m.m_chair_id,
            bullet_kind = m.m_bullet_kind,
            bullet_id = m.m_bullet_id,
            bullet_mulriple = m.m_bullet_mulriple,
            i64GunType = m.i64GunType,
            nGameMulriple = m.nGameMulriple,
            fishs_Id = m.fishs_Id[..Math.Min((int)m.wFishCount, m.fishs_Id.Length)],
        });
        Ask<MsgSweepFishData>(TableRequests.Sweep, static m => new CMD_C_CatchSweepFish
        {
            chair_id = (ushort)m.m_chair_id,
            fish_id = m.m_fish_id,
            catch_fish_count = m.catch_fish_count,
            catch_fish_id = m.catch_fish_id,
        });
        Ask<MsgInt>(TableRequests.FishLeft, static m => new CMD_C_FishLeaveScene { nLeaveFishID = m.value });

        // Skills and torpedoes
        Ask(TableRequests.Freeze, static _ => new CMD_C_LockTimeStart { chair_id = Account.m_wChairID });
        Ask(TableRequests.AimTorpedo, 17, "CMD_FishServer.CMD_C_UserFireTorpedo");
        Ask(TableRequests.CallFish, 21, "CMD_GR_USER.SUB_C_USER_CALLFISH");
        On<Msg<int, int, int>>(TableRequests.UseItem, static m => UseItem(23, m));
        On<Msg<int, int, int>>(TableRequests.UseNuclearTorpedo, static m => UseItem(26, m));
        On<Msg<int, int, int>>(TableRequests.CallGod, static m => UseItem(25, m));
        Ask(TableRequests.AskGods, 13, "CMD_FishServer.SUB_C_SEAFISH_REQUEST");
        Ask<MsgByte>(TableRequests.ShootAlone, static m => new CMD_C_AutoFire { bOnOff = m.value });

        // Cannons and wings
        Ask(TableRequests.RaiseCannon, 22, "CMD_GR_USER.SUB_C_LVLUP_GUN");
        Ask<Msg<byte, long>>(TableRequests.Wear, static m => new CMD_C_Equip { cbEquipType = m.value1, i64EquipValue = m.value2 });

        // Red packets, boxes, relief, online rewards
        Ask(TableRequests.GiveUpRedPacket, 31, "CMD_GR_USER.SUB_C_GIVEUP_REDPACKET");
        Ask(TableRequests.OpenRedPacket, 16, "CMD_FishServer.SUB_C_OPEN_REDPACKAGE");
        Ask(TableRequests.OpenTorpedoBox, 18, "CMD_FishServer.SUB_C_OPEN_TORPEDO_BOX");
        Ask(TableRequests.DrawCash, 32, "CMD_FishServer.SUB_C_OPEN_CASH_REDPACKET");
        Ask(TableRequests.TakeRelief, 30, "CMD_FishServer.SUB_C_GET_BASEENSURE");
        Ask<MsgInt>(TableRequests.TakeReward, static m => new CMD_C_GetOnlineAward { onlineid = m.value });
        Ask(TableRequests.AskReward, 37, null);
        Ask(TableRequests.ExchangeCash, 35, "CMD_GR_USER.SUB_C_REDPACKET_EXCHANGE");

        // Bonus games and exchanges
        Ask<Msg<long, int>>(TableRequests.BonusSeen, static m => new CMD_C_SeeHappyEnd { GetScore = m.value1, nEndType = m.value2 });
        Ask<Msg<CMD_C_UserHitAwardIndex>>(TableRequests.PickCard, static m => m.value);
        Ask<Msg<byte, int, ushort>>(TableRequests.ExchangeJade, static m => new CMD_C_ChangeJade { cbChangeType = m.value1, nChangeCount = m.value2, wUsePropID = m.value3 });
        Ask<Msg<byte, byte>>(TableRequests.TradeFlowers, static m => new CMD_C_ChangeFlower { bOnekey = m.value1, cbChangeIndex = m.value2 });
        Ask<Msg<byte, byte>>(TableRequests.OpenBoxes, static m => new CMD_C_OpenBox { bOnekey = m.value1, cbChangeIndex = m.value2 });
        On<Msg<byte, byte>>(TableRequests.GiveGems, SendDiscard);
        Ask(TableRequests.ThrowDice, 48, "CMD_FishServer.SUB_C_DICE_STEP");
        Ask(TableRequests.AskPigWinners, 49, null);
    }

    private void Ask(ushort id, Func<MsgBase, Record> record) => Ask<MsgBase>(id, record);

    private void Ask<T>(ushort id, Func<T, Record> record)
        where T : MsgBase => On<T>(id, m => AppConst.gameSvr.Send(record(m)));

    /// <summary>A request that is made often has no name: it leaves no line in the log.</summary>
    private void Ask(ushort id, int sub, string? name) => On(id, () => Send(sub, null, name));

    private static void Send(int sub, Record? record, string? name)
    {
        AppConst.gameSvr.SendSocket(Game, sub, record?.ToBytes());
        if (name != null) LogToFile.LogServer("[C]" + name);
    }

    private static void UseItem(int sub, Msg<int, int, int> m)
    {
        var (item, fish, count) = (m.value1, m.value2, m.value3);
        Send(sub, new CMD_C_Uer_Property { nPropertyID = item, nFishId = fish, nUseCount = count },
            $"{PacketAttribute.Of(typeof(CMD_C_Uer_Property), sub).Name} 道具ID：{item} 数量：{count} FishID:{fish}");
    }

    private static void SendLeaveGame() => AppConst.gameSvr.Send(new CMD_GR_UserStandUp
    {
        wTableID = Account.m_wTableID,
        wChairID = Account.m_wChairID,
        cbForceLeave = 1,
    });

    /// <summary>Exchanges the gems, or throws one away.</summary>
    private static void SendDiscard(Msg<byte, byte> m)
    {
        if (m.value1 != 0) Send(47, null, "发送兑换宝石");
        else Send(46, new CMD_C_Discard { cbDiscardValue = m.value2 }, "发送丢弃宝石");
    }
}
