/*
 * Subscribes once, in OnCreated, to the room's requests and answers each by sending a packet to
 * the game server. Requests with content go through the Ask overloads that build a record;
 * requests without content send a bare command number through Send. Requests with three values, or
 * with a choice to make, are registered with On and a method of their own. The class keeps no
 * state: table and chair are read from the account data when a packet is built.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_GR_USER;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Turns requests of the room into packets for the game server. Used by the 2D and the 3D room.</summary>
public sealed class CMD_SendFishRedPacket : NetBase
{
    /// <summary>
    /// The first number given to SendSocket for the packets that go through Send. Records handed to
    /// gameSvr.Send don't use it here.
    /// </summary>
    private const int Game = 232;

    /// <summary>
    /// Looked up at each use, so a packet carries the table and chair of the moment it is sent, not
    /// those of the moment of registration.
    /// </summary>
    private static CAccountData Account => HallDataMgr.Instance.m_accountData;

    protected override void OnCreated()
    {
        // The table
        Ask(TableRequests.BringGold, static () => new CMD_C_ExchangeFishScore { increase = 1 });
        On(TableRequests.Leave, SendLeaveGame);
        Ask(TableRequests.TellSettings, static () => GameFish.GameKind.Instance.Settings());
        Ask(TableRequests.AskScene, TableCommand.AskScene, "CMD_FishServer.SUB_C_REQUEST_NOW_INFO");
        Ask(TableRequests.AskPlayers, TableCommand.AskPlayers, "CMD_GR_USER.SUB_C_QUERY_TABLE_USER_INFO");
        Ask(TableRequests.AnswerPing, TableCommand.AnswerPing, null);

        // Shots, hits, and fish that are gone
        Ask(TableRequests.Shoot, static shot => shot);
        // Only the part of fishs_Id that is in use is sent, and never more than the array holds:
        // with 5 places, a wFishCount of 3 sends 3 ids and a wFishCount of 8 sends 5.
        Ask(TableRequests.Hit, static m => new CMD_C_CatchFish
        {
            chair_id = (ushort)m.m_chair_id,
            bullet_kind = m.m_bullet_kind,
            bullet_id = m.m_bullet_id,
            bullet_mulriple = m.m_bullet_mulriple,
            i64GunType = m.i64GunType,
            nGameMulriple = m.nGameMulriple,
            fishs_Id = m.fishs_Id[..Math.Min((int)m.wFishCount, m.fishs_Id.Length)],
        });
        // The list of fish is passed on whole with its count beside it, whereas Hit cuts its list
        // and sets no count.
        Ask(TableRequests.Sweep, static m => new CMD_C_CatchSweepFish
        {
            chair_id = (ushort)m.m_chair_id,
            fish_id = m.m_fish_id,
            catch_fish_count = m.catch_fish_count,
            catch_fish_id = m.catch_fish_id,
        });
        Ask(TableRequests.FishLeft, static fish => new CMD_C_FishLeaveScene { nLeaveFishID = fish });

        // Skills and torpedoes
        Ask(TableRequests.Freeze, static () => new CMD_C_LockTimeStart { chair_id = Account.m_wChairID });
        Ask(TableRequests.AimTorpedo, TableCommand.AimTorpedo, "CMD_FishServer.CMD_C_UserFireTorpedo");
        Ask(TableRequests.CallFish, TableCommand.CallFish, "CMD_GR_USER.SUB_C_USER_CALLFISH");
        // This request and the next two fill the same record; only the command number tells the
        // server which of them is meant.
        On(TableRequests.UseItem, static (item, fish, count) => UseItem(TableCommand.UseItem, item, fish, count));
        On(TableRequests.UseNuclearTorpedo, static (item, fish, count) => UseItem(TableCommand.FireNuclearTorpedo, item, fish, count));
        On(TableRequests.CallGod, static (item, fish, count) => UseItem(TableCommand.CallGod, item, fish, count));
        Ask(TableRequests.AskGods, TableCommand.AskGods, "CMD_FishServer.SUB_C_SEAFISH_REQUEST");
        Ask(TableRequests.ShootAlone, static on => new CMD_C_AutoFire { bOnOff = on });

        // Cannons and wings
        Ask(TableRequests.RaiseCannon, TableCommand.RaiseCannon, "CMD_GR_USER.SUB_C_LVLUP_GUN");
        Ask(TableRequests.Wear, static (type, value) => new CMD_C_Equip { cbEquipType = type, i64EquipValue = value });

        // Red packets, boxes, relief, online rewards
        Ask(TableRequests.GiveUpRedPacket, TableCommand.TakeRedPacket, "CMD_GR_USER.SUB_C_GIVEUP_REDPACKET");
        Ask(TableRequests.OpenRedPacket, TableCommand.OpenShell, "CMD_FishServer.SUB_C_OPEN_REDPACKAGE");
        Ask(TableRequests.OpenTorpedoBox, TableCommand.OpenTorpedoBox, "CMD_FishServer.SUB_C_OPEN_TORPEDO_BOX");
        Ask(TableRequests.DrawCash, TableCommand.DrawCash, "CMD_FishServer.SUB_C_OPEN_CASH_REDPACKET");
        Ask(TableRequests.TakeRelief, TableCommand.TakeRelief, "CMD_FishServer.SUB_C_GET_BASEENSURE");
        Ask(TableRequests.TakeReward, static reward => new CMD_C_GetOnlineAward { onlineid = reward });
        Ask(TableRequests.AskReward, TableCommand.AskReward, null);
        Ask(TableRequests.ExchangeCash, TableCommand.ExchangeCash, "CMD_GR_USER.SUB_C_REDPACKET_EXCHANGE");

        // Bonus games and exchanges
        Ask(TableRequests.BonusSeen, static (won, end) => new CMD_C_SeeHappyEnd { GetScore = won, nEndType = end });
        Ask(TableRequests.PickCard, static pick => pick);
        // Registered with On because the Ask overloads take at most two values. Being a record of
        // its own, it goes straight to gameSvr.Send.
        On(TableRequests.ExchangeJade, static (type, count, goods) => AppConst.gameSvr.Send(new CMD_C_ChangeJade
        {
            cbChangeType = type, nChangeCount = count, wUsePropID = goods,
        }));
        Ask(TableRequests.TradeFlowers, static (all, which) => new CMD_C_ChangeFlower { bOnekey = all, cbChangeIndex = which });
        Ask(TableRequests.OpenBoxes, static (all, which) => new CMD_C_OpenBox { bOnekey = all, cbChangeIndex = which });
        // Goes to a method because the first value decides between two different commands.
        On(TableRequests.GiveGems, SendDiscard);
        Ask(TableRequests.ThrowDice, TableCommand.ThrowDice, "CMD_FishServer.SUB_C_DICE_STEP");
        Ask(TableRequests.AskPigWinners, TableCommand.AskPigWinners, null);
    }

    /// <summary>
    /// The record is built anew for each request, inside the handler. Building it at registration
    /// would freeze values such as the chair number and the settings.
    /// </summary>
    private void Ask(Message request, Func<Record> record) => On(request, () => AppConst.gameSvr.Send(record()));

    private void Ask<T>(Message<T> request, Func<T, Record> record) => On(request, one => AppConst.gameSvr.Send(record(one)));

    /// <summary>
    /// For requests with two values, such as Wear with its type and value; both are handed to the
    /// builder in the order in which the message carries them.
    /// </summary>
    private void Ask<T1, T2>(Message<T1, T2> request, Func<T1, T2, Record> record) =>
        On(request, (first, second) => AppConst.gameSvr.Send(record(first, second)));

    /// <summary>Registers a request without content. Frequent requests have no name, so that they don't fill the log.</summary>
    private void Ask(ushort id, int sub, string? name) => On(id, () => Send(sub, null, name));

    /// <summary>
    /// A null record gives null bytes, that is a command without content. The name has no effect on
    /// the packet; it only decides whether a log line is written after sending.
    /// </summary>
    private static void Send(int sub, Record? record, string? name)
    {
        AppConst.gameSvr.SendSocket(Game, sub, record?.ToBytes());
        if (name != null) LogToFile.LogServer("[C]" + name);
    }

    /// <summary>
    /// The packet's name for the log is looked up by record type and command number together,
    /// because this one record type serves several commands.
    /// </summary>
    private static void UseItem(int sub, int item, int fish, int count)
    {
        Send(sub, new CMD_C_Uer_Property { nPropertyID = item, nFishId = fish, nUseCount = count },
            $"{PacketAttribute.Of(typeof(CMD_C_Uer_Property), sub).Name} 道具ID：{item} 数量：{count} FishID:{fish}");
    }

    /// <summary>
    /// The account data must still hold the table and chair when this runs, so they may be cleared
    /// only after the request to leave. The leave is sent as forced in each case.
    /// </summary>
    private static void SendLeaveGame() => AppConst.gameSvr.Send(new CMD_GR_UserStandUp
    {
        wTableID = Account.m_wTableID,
        wChairID = Account.m_wChairID,
        cbForceLeave = 1,
    });

    /// <summary>Exchanges all gems, or throws one away.</summary>
    private static void SendDiscard(byte all, byte gem)
    {
        // Any value but 0 in all sends the bare exchange command, and gem is ignored: (1, 7)
        // exchanges everything, while (0, 7) throws away gem 7.
        if (all != 0) Send(TableCommand.ExchangeGems, null, "发送兑换宝石");
        else Send(46, new CMD_C_Discard { cbDiscardValue = gem }, "发送丢弃宝石");
    }
}
