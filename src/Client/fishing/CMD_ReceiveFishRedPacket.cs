using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>
/// Turns what the game server reports into messages of the room. Each packet is read and checked here, once: whoever listens
/// to its message gets the record, <see cref="Msg{T}"/>. Both rooms use it, the 2D and the 3D one.
/// </summary>
public sealed partial class CMD_ReceiveFishRedPacket : NetBase
{
    private readonly Dictionary<ushort, Action<byte[]>> _replies = [];

    public override void ProcessEvent(MsgBase msg)
    {
        switch (msg)
        {
            case MsgUShortByteArray { msgId: 15027 } packet:
                ReceiveData(packet.subID, packet.bytes);
                break;
            case MsgUInt user:
                user.msgId = (ushort)(msg.msgId == 15030 ? 32007 : 32006);
                SendMsg(user);
                break;
            case MsgByteArray { msgId: 15032 } scene:
                Log.Info("收到游戏配置！！！");
                Post<CMD_S_GameStatus>(scene.value, 32070);
                SendMsg(new MsgBase(32178));
                break;
        }
    }

    public void ReceiveData(ushort SubID, byte[] bytes)
    {
        if (_replies.TryGetValue(SubID, out var reply)) reply(bytes);
        else Log.Info($"游戏未处理消息SubID:{SubID}");
    }

    protected override void OnCreated()
    {
        AddReplies();
        RegisterSelf(this, msgIds = [15027, 15032, 15031, 15030]);
    }

    private void AddReplies()
    {
        // The table and its players
        _replies[100] = OnTCPNetworkSubGameConfig;
        _replies[102] = OnTCPNetworkSubExchangeFishScore;
        Give<CMD_S_UpdateFishRedpacketData>(127, 32056);
        if (AppConst.Use3DFish) Give<CMD_S_UpdateFish3DRedpacketData>(127, 32056);
        Give<CMD_S_GameUserInfo>(130, 32057);
        Give<CMD_S_GameStatus>(199, 32082);
        Tell(200, 32083);
        Give<CMD_S_UserEnterTable>(204, 32066);
        _replies[205] = OnTCPNetworkHeart;

        // Fish and tides
        Give<CMD_S_FishTrace>(101, 32010);
        _replies[122] = OnTCPNetworkSubAllFishTrace;
        _replies[150] = _replies[201] = bytes => PostTrace(Record.Read<CMD_S_FishBossTrace>(bytes));
        Give<CMD_S_HitFishPengZhang>(109, 32076);
        Give<CMD_S_NewSwitchScene>(110, 32018);
        _replies[112] = static _ => Log.Info("游戏:鱼潮结束");
        Give<CMD_S_FishArrayInfo>(113, 32021);
        Give<CMD_S_SceneStage>(198, 32019);
        Give<CMD_S_FishBossComing>(153, 32085);
        Give<CMD_S_FishBossLeave>(154, 32086);
        Tell(189, 32045, 32033);
        Give<CMD_S_SmallPiranhaInfo>(190, 32035);
        Give<CMD_S_PiranhaAttack>(191, 32036);
        Give<CMD_S_HitPiranhaBoss>(192, 32034);

        // Shots and catches; the seats hear of a shot before the bullets
        Give<CMD_S_UserFire>(103, 32012, 32011);
        Give<CMD_S_CatchFish>(104, 32015);
        Give<CMD_S_CatchSweepFish>(107, 32016);
        Give<CMD_S_CatchSweepFishResult>(108, 32017);
        Give<CMD_S_UserFireTorpedo>(140, 32014);
        Tell(196, 32075);

        // Skills and items
        Give<CMD_S_LockTimeEnd>(106, 32023);
        Give<CMD_S_LockTimeStart>(119, 32022);
        Give<CMD_S_ReceiveCallFish>(141, 32024);
        Give<CMD_S_SeaFishItem>(142, 32031);
        Give<CMD_S_SeaFishStart>(166, 32028);
        Give<CMD_S_UserPropertyEnd>(167, 32029);
        Give<CMD_S_UserPropertyError>(168, 32030);
        Give<CMD_S_UserPropertyStart>(171, 32025);
        Give<CMD_S_UserPropertyEnd>(172, 32026);
        Give<CMD_S_UserPropertyError>(173, 32027);
        Give<CMD_S_TorStatus>(187, 32055);
        Give<CMD_S_AutoFire>(195, 32046);
        Tell(203, 32069);

        // Cannons, wings and levels
        Give<CMD_S_GunLvlResult>(120, 32054);
        Tell(121, 32040);
        Give<CMD_S_UserGunInfo>(170, 32020);
        Give<CMD_S_GrowLevelUp>(188, 32048);
        Give<CMD_S_EquipCannon>(207, 32067);
        Give<CMD_S_ReachEquipValid>(209, 32068);

        // Red packets, boxes, relief
        Tell(124, 32039);
        Give<CMD_S_CashRedStatus>(125, 32043);
        Give<CMD_S_CashRedResult>(126, 32059);
        Give<CMD_S_RedPacketReach>(151, 32042);
        Give<CMD_S_RedPacketResult>(152, 32049);
        Give<CMD_S_OpenTorpedoBox>(165, 32051);
        if (AppConst.Use3DFish) Give<CMD_S_OpenRedPackageBox>(165, 32051);
        Give<CMD_S_OpenRedPackage>(169, 32052);
        Give<CMD_S_BaseEnsure>(185, 32073);
        Give<CMD_S_BaseEnsureReach>(186, 32072);
        Give<CMD_S_CashRedPacketExchange>(194, 32074);

        // Bonus games, exchanges and lists
        Give<CMD_S_UserAwardLotteryInfo>(178, 32038);
        Give<CMD_S_UserAwardResult>(179, 32071);
        Give<CMD_S_SeeHappyEnd>(183, 32053);
        Give<CMD_S_ReachInfo>(184, 32041);
        _replies[202] = OnTcpNetworkSubUserTreasure;
        Give<CMD_S_ChangeJade>(206, 26103);
        Give<CMD_S_FlowerChange>(208, 26104);
        Give<CMD_S_OpenBox>(210, 26105);
        Give<CMD_S_GemstonResult>(211, 32095);
        Give<CMD_S_DiceResult>(212, 26107);
        Give<CMD_S_PigAwardList>(213, 32096);

        // What a player earns by staying
        _replies[174] = OnTCPNetworkSubOnlineTask;
        _replies[180] = OnTCPNetworkSubOnlineStart;
        _replies[181] = OnTCPNetworkSubOnlineFinish;
    }

    /// <summary>The packet's record goes to the listeners of each message, one message after the other.</summary>
    private void Give<T>(ushort sub, params ushort[] ids)
        where T : Record, new() => _replies[sub] = bytes => Post<T>(bytes, ids);

    /// <summary>The packet says nothing but that it happened.</summary>
    private void Tell(ushort sub, params ushort[] ids) => _replies[sub] = _ =>
    {
        foreach (var id in ids) SendMsg(new MsgBase(id));
    };

    private void Post<T>(byte[] bytes, params ReadOnlySpan<ushort> ids)
        where T : Record, new()
    {
        var record = Record.Read<T>(bytes);
        if (!FishingDoor.Admits(record)) return;
        foreach (var id in ids) SendMsg(new Msg<T>(id, record));
    }

    private void PostTrace(CMD_S_FishTrace trace)
    {
        if (FishingDoor.Admits(trace)) SendMsg(new Msg<CMD_S_FishTrace>(32010, trace));
    }

    private void OnTCPNetworkSubGameConfig(byte[] bytes)
    {
        LogToFile.Log("捕鱼游戏配置~~~~~~~~~~~~~~~~~~~~~~~~~");
        var config = Record.Read<CMD_S_GameConfig>(bytes);
        config.bullet_number = Math.Clamp(config.bullet_number, 0, config.bullet_multiple.Length);
        config.game_multiple_number = Math.Clamp(config.game_multiple_number, 0, config.game_multiple.Length);
        FishDataMgrRedpackage.Instance.m_gameConfig = config;
        AppConst.MyMatchScore = config.i64MatchScore;
        SendMsg(new MsgBase(15023));
        SendMsg(new MsgBool(32044, config.bPiranha));
        SendMsg(new MsgBase(32089));
        SendMsg(new MsgInt(32037, config.cbSceneIndex));
    }

    private void OnTCPNetworkSubAllFishTrace(byte[] bytes)
    {
        foreach (var trace in Record.ReadAll<CMD_S_FishTrace>(bytes)) PostTrace(trace);
    }

    private void OnTCPNetworkSubExchangeFishScore(byte[] bytes)
    {
        var record = Record.Read<CMD_S_ExchangeFishScore>(bytes);
        SendMsg(new Msg<CMD_S_ExchangeFishScore>(32008, record));
        if (record is { bAllScore: 0, exchange_fish_score: >= 1 }) HallDataMgr.Instance.m_accountData.m_FirstPay = 1;
    }

    /// <summary>The server counts how often we were silent; too often, and the connection is taken for lost.</summary>
    private void OnTCPNetworkHeart(byte[] bytes) =>
        SendMsg(new MsgBase((ushort)(Record.Read<CMD_S_SvrHeartInfo>(bytes).wHeartCount > 10 ? 32173 : 15221)));

    private void OnTcpNetworkSubUserTreasure(byte[] bytes)
    {
        var record = Record.Read<CMD_S_UserTreasure>(bytes);
        if (!FishingDoor.Admits(record)) return;
        SendMsg(new Msg<CMD_S_UserTreasure>(32064, record));
        SendMsg(new MsgInt64(32047, record.i64PigStock));
    }

    // ---- the online reward, which only the 2D room has

    private static void OnTCPNetworkSubOnlineTask(byte[] bytes)
    {
        if (!AppConst.Use3DFish) DataManager.Instance?.SetOnlineData([.. Record.Read<CMD_S_OnlineTasks>(bytes).Tasks]);
    }

    private void OnTCPNetworkSubOnlineStart(byte[] bytes)
    {
        if (AppConst.Use3DFish || DataManager.Instance is not { } store) return;
        var record = Record.Read<CMD_S_UserOnlineTask>(bytes);
        store.SetOnlineIDAndStatus(record.nOnlineID, record.nStatus, record.nVipMul);
        store.SetTimeData(record.nTimeProcess - record.nStartTimer);
        HideOnlineReward(store);
    }

    private void OnTCPNetworkSubOnlineFinish(byte[] bytes)
    {
        if (AppConst.Use3DFish || DataManager.Instance is not { } store) return;
        var record = Record.Read<CMD_S_UserOnlineFinish>(bytes);
        store.SetOnlineIDAndStatus(record.nNextOnlineID, record.nStatus, record.nVipMul);
        store.SetTimeData(record.nTimeProcess - record.nStartTimer);
        store.RefreshPropertyInfo(record.nAwardID, record.nAward, true);
        Scene.Find("Empty_OnlineReward")?.GetComponent<FishOnline>()?.OnClickClose();
        HideOnlineReward(store);
    }

    /// <summary>There are six rewards a day.</summary>
    private static void HideOnlineReward(DataManager store)
    {
        if (store.OnlineID > 6 && ButtonManager.Instance?.GetHolon("Button_OnlineReward") is { } button) button.Active = false;
    }
}
