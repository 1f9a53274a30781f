/*
 * Takes the game server's packets, finds a handler by command number and passes the content to the
 * room as messages. OnCreated fills the handler table and subscribes to the network requests.
 * Until the configuration is stored in FishDataMgrRedpackage, other game packets and the scene
 * wait in a queue, which the configuration's handler empties at its end. Most handlers run through
 * Post, which reads the record, asks FishingDoor, lets DataManager book awards and only then sends
 * the messages.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using Message = Client.Framework.Message;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Turns packets of the game server into room messages, after checking them. Used by the 2D and the 3D room.</summary>
public sealed partial class CMD_ReceiveFishRedPacket : NetBase
{
    private const ushort ConfigCommand = 100;

    /// <summary>
    /// Handlers by command number. Entries are set by index, so a second registration for the same
    /// number replaces the first.
    /// </summary>
    private readonly Dictionary<ushort, Action<byte[]>> _replies = [];

    /// <summary>What has arrived before the table's configuration, which seats, buttons and fish need.</summary>
    private readonly Queue<Action> _early = [];

    /// <summary>
    /// Runs the handler at once, without the wait for the configuration; that gate is in the
    /// subscription in OnCreated. An unknown number is only logged.
    /// </summary>
    public void ReceiveData(ushort SubID, byte[] bytes)
    {
        if (_replies.TryGetValue(SubID, out var reply)) reply(bytes);
        else Log.Info($"游戏未处理消息SubID:{SubID}");
    }

    protected override void OnCreated()
    {
        // A player who was logged off at another table has left without clearing its configuration.
        FishDataMgrRedpackage.Instance.m_gameConfig = null;
        // The handlers are registered before the subscriptions, so the first packet already finds
        // its handler.
        AddReplies();
        On(RoomRequests.GamePacket, packet =>
        {
            // The configuration must not go through the queue: its own handler empties that queue,
            // so it would wait for itself.
            if (packet.subID == ConfigCommand) ReceiveData(packet.subID, packet.bytes);
            else WhenConfigured(() => ReceiveData(packet.subID, packet.bytes));
        });
        // Players coming and going are passed on at once, even before the configuration.
        On(RoomRequests.UserCame, RoomMessages.UserCame.Send);
        On(RoomRequests.UserLeft, RoomMessages.UserLeft.Send);
        // The scene's bytes are read as CMD_S_GameStatus. ConfigReceived comes after TableStatus,
        // so its receivers can count on the status having been handled first.
        On(RoomRequests.Scene, scene => WhenConfigured(() =>
        {
            Log.Info("收到游戏配置！！！");
            Post<CMD_S_GameStatus>(scene, RoomMessages.TableStatus);
            RoomMessages.ConfigReceived.Send();
        }));
    }

    /// <summary>
    /// Held actions keep their packet's bytes and run later in the order of arrival. Once a
    /// configuration is stored, nothing is queued any more.
    /// </summary>
    private void WhenConfigured(Action receive)
    {
        if (FishDataMgrRedpackage.Instance.m_gameConfig != null) receive();
        else _early.Enqueue(receive);
    }

    /// <summary>
    /// Most lines take the command number from the record type's packet attribute. A number is
    /// given where a packet has no content, a handler of its own, or a record that is used for a
    /// second command. SeaRules.Current.HasEnergy is read here once, so the sea must be chosen
    /// before this object is created.
    /// </summary>
    private void AddReplies()
    {
        // The table and its players
        _replies[ConfigCommand] = OnTCPNetworkSubGameConfig;
        _replies[102] = OnTCPNetworkSubExchangeFishScore;
        Forward(RoomMessages.SceneUpdate);
        // Sends a different record type under the same message id. It has to stay below the line
        // above: if both records have the same command number, the later registration wins.
        if (SeaRules.Current.HasEnergy) Forward<CMD_S_UpdateFish3DRedpacketData>(RoomMessages.SceneUpdate);
        Forward(RoomMessages.UserInfo);
        Forward(TableCommand.Players, RoomMessages.UsersStatus);
        ForwardEmpty(TableCommand.SceneKnown, RoomMessages.SceneKnown);
        Forward(RoomMessages.UserSeated);
        _replies[205] = OnTCPNetworkHeart;

        // Fish and tides
        Forward(RoomMessages.FishTrace);
        _replies[TableCommand.FishIsThere] = OnTCPNetworkSubAllFishTrace;
        // Both commands carry a boss's trace. It is handed on as a CMD_S_FishTrace, so a boss
        // reaches the room by the same FishTrace message as other fish.
        _replies[TableCommand.BossComes] = _replies[201] = bytes => PostTrace(Record.Read<CMD_S_FishBossTrace>(bytes));
        Forward(RoomMessages.PufferHit);
        Forward(RoomMessages.TideComes);
        // Registered only for the log; no message goes to the room.
        _replies[112] = static _ => Log.Info("游戏:鱼潮结束");
        Forward(RoomMessages.FishArray);
        Forward(RoomMessages.SceneStage);
        Forward(RoomMessages.BossComes);
        Forward(RoomMessages.BossLeaves);
        // One packet sends two messages, PiranhasOver first and then PiranhasEnd.
        ForwardEmpty(TableCommand.PiranhasOver, RoomMessages.PiranhasOver, RoomMessages.PiranhasEnd);
        Forward(RoomMessages.SmallPiranhas);
        Forward(RoomMessages.PiranhaAttack);
        Forward(RoomMessages.PiranhaBossHit);

        // Shots and catches
        _replies[SubOf<CMD_S_UserFire>()] = OnShot;
        Forward(RoomMessages.FishCaught);
        Forward(RoomMessages.SweepFishCaught);
        Forward(RoomMessages.SweepResult);
        Forward(RoomMessages.TorpedoFired);
        ForwardEmpty(196, RoomMessages.CatchRefused);

        // Skills and items
        Forward(RoomMessages.FreezeEnds);
        Forward(RoomMessages.FreezeStarts);
        Forward(RoomMessages.CalledFish);
        Forward(RoomMessages.GodsOnOffer);
        Forward(RoomMessages.GodCalled);
        Forward(TableCommand.GodEnds, RoomMessages.GodEnds);
        Forward(TableCommand.GodRefused, RoomMessages.GodRefused);
        Forward(RoomMessages.SkillStarts);
        Forward(RoomMessages.SkillEnds);
        Forward(RoomMessages.SkillRefused);
        Forward(RoomMessages.TorpedoStatus);
        Forward(RoomMessages.AutoFire);
        ForwardEmpty(TableCommand.FreeTimeOver, RoomMessages.FreeTimeOver);

        // Cannons, wings and levels
        Forward(RoomMessages.CannonUpgraded);
        ForwardEmpty(TableCommand.CannonOffered, RoomMessages.CannonOffered);
        Forward(RoomMessages.CannonInfo);
        Forward(RoomMessages.LevelUp);
        Forward(RoomMessages.EquipmentWorn);
        Forward(RoomMessages.EquipmentExpired);

        // Red packets, boxes, relief
        ForwardEmpty(124, RoomMessages.CashRedPacketDue);
        Forward(RoomMessages.CashRedStatus);
        Forward(RoomMessages.CashRedPacketOpened);
        Forward(RoomMessages.RedPacketDue);
        Forward(RoomMessages.RedPacketOpened);
        Forward(RoomMessages.TorpedoBoxOpened);
        if (SeaRules.Current.HasEnergy) Forward<CMD_S_OpenRedPackageBox>(RoomMessages.TorpedoBoxOpened);
        Forward(RoomMessages.RedPackageOpened);
        Forward(RoomMessages.ReliefPaid);
        Forward(RoomMessages.ReliefDue);
        Forward(RoomMessages.CashExchanged);

        // Bonus games, exchanges and lists
        Forward(RoomMessages.TreasureInfo);
        Forward(RoomMessages.TreasureResult);
        Forward(RoomMessages.BonusEnds);
        Forward(RoomMessages.TreasureDue);
        _replies[202] = OnTcpNetworkSubUserTreasure;
        Forward(HallMessages.GemsExchanged);
        Forward(HallMessages.FlowersExchanged);
        Forward(HallMessages.BoxOpened);
        Forward(RoomMessages.GemsExchanged);
        Forward(HallMessages.DiceResult);
        Forward(RoomMessages.PigWinners);

        // Rewards for time spent at the table
        _replies[174] = OnTCPNetworkSubOnlineTask;
        _replies[180] = OnTCPNetworkSubOnlineStart;
        _replies[181] = OnTCPNetworkSubOnlineFinish;
    }

    /// <summary>Sends the packet's record as each of these messages, in this order.</summary>
    private void Forward<T>(params ushort[] ids)
        where T : Record, new() => _replies[SubOf<T>()] = bytes => Post<T>(bytes, ids);

    /// <summary>
    /// The record type follows from the message, so a registration needs only the message's name.
    /// The ids are read now, and the packet is parsed when it arrives.
    /// </summary>
    private void Forward<T>(params Message<T>[] messages)
        where T : Record, new() => Forward<T>([.. messages.Select(message => message.Id)]);

    /// <summary>Registers a record for a command other than its usual one.</summary>
    private void Forward<T>(ushort sub, Message<T> message)
        where T : Record, new() => _replies[sub] = bytes => Post<T>(bytes, message.Id);

    private static ushort SubOf<T>() => (ushort)PacketAttribute.Of(typeof(T)).Sub;

    /// <summary>Registers a packet without content: its arrival is the message.</summary>
    private void ForwardEmpty(ushort sub, params Message[] messages) => _replies[sub] = _ =>
    {
        foreach (var message in messages) message.Send();
    };

    /// <summary>
    /// The order matters: a record that FishingDoor turns away changes nothing, and DataManager
    /// books an award before a dialog hears of it. Without a DataManager the booking is skipped,
    /// but the messages still go out. The same record object goes into each message, so a receiver
    /// that changes it changes it for the next one too.
    /// </summary>
    private void Post<T>(byte[] bytes, params ReadOnlySpan<ushort> ids)
        where T : Record, new()
    {
        var record = Record.Read<T>(bytes);
        if (!FishingDoor.Admits(record)) return;
        DataManager.Instance?.Receive(record);
        foreach (var id in ids) SendMsg(new Msg<T>(id, record));
    }

    /// <summary>
    /// Checks a trace as Post does, but needs no booking, and takes a record that has already been
    /// read.
    /// </summary>
    private void PostTrace(CMD_S_FishTrace trace)
    {
        if (FishingDoor.Admits(trace)) RoomMessages.FishTrace.Send(trace);
    }

    private void OnTCPNetworkSubGameConfig(byte[] bytes)
    {
        LogToFile.Log("捕鱼游戏配置~~~~~~~~~~~~~~~~~~~~~~~~~");
        var config = Record.Read<CMD_S_GameConfig>(bytes);
        // Keeps both counts within their arrays, so that a loop up to the count can't run past the
        // end. With 10 multiples, a count of 12 becomes 10 and a count of -1 becomes 0.
        config.bullet_number = Math.Clamp(config.bullet_number, 0, config.bullet_multiple.Length);
        config.game_multiple_number = Math.Clamp(config.game_multiple_number, 0, config.game_multiple.Length);
        // This opens the gate in WhenConfigured. It must come before the messages below, whose
        // receivers may read the configuration, and before the queue is emptied.
        FishDataMgrRedpackage.Instance.m_gameConfig = config;
        AppConst.MyMatchScore = config.i64MatchScore;
        HallRequests.SendHeartbeat.Send();
        // The room learns of the configuration and the scene before the loop at the end replays
        // the held packets. If the loop ran earlier, fish and seats would arrive ahead of these
        // messages.
        RoomMessages.PiranhaRoom.Send(config.bPiranha);
        RoomMessages.GameConfig.Send();
        RoomMessages.SceneIndex.Send(config.cbSceneIndex);
        while (_early.TryDequeue(out var receive)) receive();
    }

    /// <summary>Tells the seats of a shot, then the bullets. While the table is loaded, a shot would show a cannon at a free seat.</summary>
    private void OnShot(byte[] bytes)
    {
        // The shot is dropped only if a SeatManager exists and says it is empty. Without a manager
        // the test reads null != true, and the shot is passed on.
        if (SeatManager.Instance?.IsEmpty != true) Post<CMD_S_UserFire>(bytes, RoomMessages.OtherFires.Id, RoomMessages.OtherShot.Id);
    }

    private void OnTCPNetworkSubAllFishTrace(byte[] bytes)
    {
        // Each trace is checked by itself, so one that is turned away doesn't hold back the others
        // in the packet.
        foreach (var trace in Record.ReadAll<CMD_S_FishTrace>(bytes)) PostTrace(trace);
    }

    private void OnTCPNetworkSubExchangeFishScore(byte[] bytes)
    {
        var record = Record.Read<CMD_S_ExchangeFishScore>(bytes);
        RoomMessages.ScoreExchanged.Send(record);
        // Marks the first payment only for an exchange of at least 1 with bAllScore at 0: an
        // exchange of 500 sets it with bAllScore 0 and leaves it alone with bAllScore 1.
        if (record is { bAllScore: 0, exchange_fish_score: >= 1 }) HallDataMgr.Instance.m_accountData.m_FirstPay = 1;
    }

    /// <summary>Answers the server's ping. The server reports how many were missed; after more than ten the connection counts as lost.</summary>
    private void OnTCPNetworkHeart(byte[] bytes) =>
        (Record.Read<CMD_S_SvrHeartInfo>(bytes).wHeartCount > 10 ? RoomMessages.Reconnect : TableRequests.AnswerPing).Send();

    /// <summary>
    /// Has its own handler because the second message carries only the pig stock, while Forward
    /// would send the whole record under each id.
    /// </summary>
    private void OnTcpNetworkSubUserTreasure(byte[] bytes)
    {
        var record = Record.Read<CMD_S_UserTreasure>(bytes);
        if (!FishingDoor.Admits(record)) return;
        RoomMessages.Treasure.Send(record);
        RoomMessages.PigStock.Send(record.i64PigStock);
    }

    // ---- rewards for time spent online, only in the 2D room

    private static void OnTCPNetworkSubOnlineTask(byte[] bytes)
    {
        if (SeaRules.Current.HasOnlineRewards) DataManager.Instance?.SetOnlineData([.. Record.Read<CMD_S_OnlineTasks>(bytes).Tasks]);
    }

    private static void OnTCPNetworkSubOnlineStart(byte[] bytes)
    {
        // The packet is not even read if the sea has no online rewards or there is no DataManager
        // to keep the data.
        if (!SeaRules.Current.HasOnlineRewards || DataManager.Instance is not { } store) return;
        var record = Record.Read<CMD_S_UserOnlineTask>(bytes);
        store.SetOnlineIDAndStatus(record.nOnlineID, record.nStatus, record.nVipMul);
        // Passes on the difference of the two times, as DataManager.Reward does: 300 and 120 give
        // 180.
        store.SetTimeData(record.nTimeProcess - record.nStartTimer);
    }

    private static void OnTCPNetworkSubOnlineFinish(byte[] bytes)
    {
        // Sends no message. DataManager.Receive finds the answer registered for this record, sets
        // the next reward's data, and books and shows the award.
        if (SeaRules.Current.HasOnlineRewards) DataManager.Instance?.Receive(Record.Read<CMD_S_UserOnlineFinish>(bytes));
    }
}
