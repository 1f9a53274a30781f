using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The answers of the hall's user service (main 201): a table from sub command to what an answer brings, which is booked here,
/// and one to how it is told on the bus.
/// </summary>
public sealed partial class UserServiceReplies : NetBase
{
    /// <summary>Those who take any success for their own.</summary>
    private static readonly Message<CMD_GP_OperateSuccess>[] AnySuccess =
    [
        HallMessages.LetterDeleted, HallMessages.BagAccepted, HallMessages.ItemSent, HallMessages.ItemMade, HallMessages.CodesMerged,
    ];

    /// <summary>The mode of a success that concerns where prizes are sent.</summary>
    private const ushort ForAddress = 5;

    /// <summary>By the mode of a success: whose request it was.</summary>
    private static readonly Dictionary<ushort, Message<CMD_GP_OperateSuccess>> Successes = new()
    {
        [1] = HallMessages.NameAccepted,
        [2] = HallMessages.PhoneBound,
        [3] = HallMessages.ItemGiven,
        [4] = HallMessages.PasswordChanged,
        [ForAddress] = HallMessages.AddressSaved,
        [9] = LoginMessages.PasswordReset,
        [10] = HallMessages.PhoneReleased,
    };

    private readonly Dictionary<int, Func<Packet, (int, long)[], Award?>> _awards = [];
    private readonly Dictionary<int, Action<Packet>> _replies = [];
    private readonly HashSet<int> _moreFollow = [246, 341, 461, 474, 494, 497, 498, 809];

    public static UserServiceReplies Instance { get; private set; } = null!;

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Also for connections that their owners keep open.</summary>
    public void OnTCPNetworkMainUserService(Packet packet)
    {
        if (_replies.TryGetValue(packet.SubCmd, out var reply)) reply(packet);
        else if (_awards.ContainsKey(packet.SubCmd)) Book(packet)?.Show();
        else LogToFile.LogServer($"[S]未处理消息MainID：201\tSubID:{packet.SubCmd}");
    }

    /// <summary>Gives the player what an answer brings. Nothing when it says no, of which he has been told.</summary>
    /// <param name="price">What it has cost, where the answer does not say it.</param>
    public Award? Book(Packet packet, params (int Goods, long Count)[] price)
    {
        if (!_awards.TryGetValue(packet.SubCmd, out var read))
        {
            OnTCPNetworkMainUserService(packet);
            var nothing = Award.Nothing();
            if (price.Length > 0) nothing.Book(price);
            return nothing;
        }
        return read(packet, price);
    }

    protected override void OnCreated()
    {
        Instance = this;
        Serve(AppConst.Network.Hall, OnTCPNetworkMainUserService);
        Serve(AppConst.Network.GameLogin, OnInGameReply);

        AddAccount();
        AddWallet();
        AddDaily();
        AddShop();
        AddMail();
        AddNobles();
        AddEvents();
        Post(HallMessages.Lottery);
        Post(HallMessages.LotteryPlayer);
        Post(HallMessages.LotteryResult);
        Post(HallMessages.Notice);
        Post(HallMessages.Activities);
        Books<CMD_GP_ActivityResult>(static result => !result.bSuccessed ? Refused(result.szNotifyContent)
            : new(result.GoodsInfo.Take(result.cbAwardCount), result.EquipInfo.Take(result.cbEquipCount)) { IsFromPool = result.cbStorage },
            told: HallMessages.ActivityResult);
        _replies[476] = _ =>
        {
            LogToFile.LogServer("[S]CMD_User_Service.SUB_GP_ACTIVITY_LIST_END");
            HallMessages.ActivitiesComplete.Send();
        };
        Post(HallMessages.ActivityPlayer);
        Post(HallMessages.ActivityRecords);
        Reply<CMD_GP_NoticeInfo>(ReceiveNotices);
        Post(HallMessages.ActivityData);
        Reply<CMD_GP_NewPlayGiftForDay>(ReceiveWeek);
        Reply<CMD_GP_LivelyAward>(award => Data.m_ActivityData.data = award);
        Reply<CMD_GP_OperateSuccess>(ReceiveSuccess);
        Reply<CMD_GP_OperateFailure>(failure =>
        {
            GlobalTip.Instance?.ShowFlyTips(failure.szDescribeString);
            HallMessages.Refused.Send();
        });
        _replies[836] = packet =>
        {
            LogToFile.LogServer("[S]CMD_User_Service.SUB_GP_MysteriousGift_RESULT");
            ReceivedMysteriousGift(packet.Bytes);
        };
        Post(HallMessages.LotteryTickets);
        Post(LevelMessages.PigStock);
    }

    /// <summary>For scripts: what a gift brings that the client does not know.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void ReceivedMysteriousGift(byte[] _bytes)
    {
    }

    /// <param name="read">What the answer brings, or nothing for a refusal.</param>
    /// <param name="told">The message that tells a success to others than who has asked.</param>
    /// <param name="tells">Does so by a message that carries something else.</param>
    private void Books<T>(Func<T, Award?> read, Message<T>? told = null, Action<T>? tells = null)
        where T : Record, new()
    {
        var command = PacketAttribute.Of(typeof(T));
        _awards[command.Sub] = (packet, price) =>
        {
            LogToFile.LogReply(command);
            var answer = packet.Read<T>();
            if (read(answer) is not { } award) return null;
            award.Book(price);
            told?.Send(answer);
            tells?.Invoke(answer);
            return award;
        };
    }

    private static Award? Refused(string reason)
    {
        GlobalTip.Instance?.ShowFlyTips(reason);
        return null;
    }

    private void Reply<T>(Action<T> handle)
        where T : Record, new() => Reply(PacketAttribute.Of(typeof(T)), handle);

    private void Reply<T>(int sub, Action<T> handle)
        where T : Record, new() => Reply(PacketAttribute.Of(typeof(T), sub), handle);

    private void Reply<T>(PacketAttribute command, Action<T> handle)
        where T : Record, new() => _replies[command.Sub] = packet =>
    {
        LogToFile.LogReply(command);
        handle(packet.Read<T>());
    };

    private void Post<T>(Message<T> message)
        where T : Record, new() => Reply<T>(message.Send);

    private void Serve(MessageLine line, Action<Packet> handle) => line.RegisterHandler(201, packet =>
    {
        try
        {
            handle(packet);
        }
        finally
        {
            if (!_moreFollow.Contains(packet.SubCmd)) line.Disconnect();
        }
    });

    /// <summary>At a table the room tells what the player has, and a success is nobody's but the asker's.</summary>
    private void OnInGameReply(Packet packet)
    {
        switch (packet.SubCmd)
        {
            case 451:
                break;
            case 500:
                var result = packet.Read<CMD_GP_OperateSuccess>();
                if (result.lResultCode != 0) GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
                if (result.wModeID == ForAddress) Successes[ForAddress].Send(result);
                break;
            case 501:
                GlobalTip.Instance?.ShowFlyTips(packet.Read<CMD_GP_OperateFailure>().szDescribeString);
                break;
            default:
                OnTCPNetworkMainUserService(packet);
                break;
        }
    }

    private void ReceiveSuccess(CMD_GP_OperateSuccess result)
    {
        LogToFile.LogServer("[S] MainID:201 SubID:500");
        if (result.szDescribeString != "" && result.wModeID != 0) GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
        foreach (var message in AnySuccess) message.Send(result);
        if (Successes.TryGetValue(result.wModeID, out var whose)) whose.Send(result);
    }

    private void ReceiveNotices(CMD_GP_NoticeInfo notices)
    {
        HallMessages.Notices.Send(notices);
        if (!Host.Current.Settings.Has(Login.Login.NewsShown)) LoginMessages.News.Send(notices);
    }
}
