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
    private static readonly Message<CMD_GP_OperateSuccess>[] AnySuccess = [HallMessages.LetterDeleted, HallMessages.BagAccepted, HallMessages.ItemSent, HallMessages.ItemMade, HallMessages.CodesMerged];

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

    private readonly Dictionary<int, Func<Packet, (int, long), Award?>> _awards = [];
    private readonly Dictionary<int, Action<Packet>> _replies = [];
    private readonly HashSet<int> _moreFollow = [246, 341, 461, 474, 494, 809];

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
    public Award? Book(Packet packet, (int Goods, long Count) price = default)
    {
        if (!_awards.TryGetValue(packet.SubCmd, out var read))
        {
            OnTCPNetworkMainUserService(packet);
            return Award.Nothing();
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
        Post(342, HallMessages.LotteryPlayer);
        Post(362, HallMessages.Notice);
        Post(474, HallMessages.Activities);
        Post(475, HallMessages.ActivityResult);
        _replies[476] = _ => HallMessages.ActivitiesComplete.Send();
        Post(477, HallMessages.ActivityPlayer);
        Post(479, HallMessages.ActivityRecords);
        Reply<CMD_GP_NoticeInfo>(481, ReceiveNotices);
        Post(485, HallMessages.ActivityData);
        Reply<CMD_GP_NewPlayGiftForDay>(497, gifts => Data.m_SevenData.data = gifts);
        Reply<CMD_GP_LivelyAward>(498, award => Data.m_ActivityData.data = award);
        Reply<CMD_GP_OperateSuccess>(500, ReceiveSuccess);
        Reply<CMD_GP_OperateFailure>(501, failure =>
        {
            GlobalTip.Instance?.ShowFlyTips(failure.szDescribeString);
            HallMessages.Refused.Send();
        });
        Post(701, HallMessages.LotteryTickets);
        Post(910, LevelMessages.PigStock);
    }

    /// <param name="read">What the answer brings, or nothing for a refusal.</param>
    /// <param name="told">The message that tells a success to others than who has asked.</param>
    private void Books<T>(int sub, Func<T, Award?> read, Message<T>? told = null)
        where T : Record, new()
    {
        var reader = Reader<T>(sub);
        _awards[sub] = (packet, price) =>
        {
            var answer = reader(packet);
            if (read(answer) is not { } award) return null;
            award.Book(price);
            told?.Send(answer);
            return award;
        };
    }

    private static Award? Refused(string reason)
    {
        GlobalTip.Instance?.ShowFlyTips(reason);
        return null;
    }

    private void Reply<T>(int sub, Action<T> handle)
        where T : Record, new()
    {
        var reader = Reader<T>(sub);
        _replies[sub] = packet => handle(reader(packet));
    }

    /// <summary>Reads an answer, and names it in the log if it has a name there.</summary>
    private static Func<Packet, T> Reader<T>(int sub)
        where T : Record, new()
    {
        var name = PacketAttribute.Of(typeof(T), sub).Name;
        return packet =>
        {
            if (name != null) LogToFile.LogServer($"[S]{name}");
            return packet.Read<T>();
        };
    }

    private void Post<T>(int sub, Message<T> message)
        where T : Record, new() => Reply<T>(sub, message.Send);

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
        if (result.szDescribeString != "" && result.wModeID != 0) GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
        foreach (var message in AnySuccess) message.Send(result);
        if (Successes.TryGetValue(result.wModeID, out var whose)) whose.Send(result);
    }

    private void ReceiveNotices(CMD_GP_NoticeInfo notices)
    {
        HallMessages.Notices.Send(notices);
        if (!Host.Current.Settings.Has("ShowUpdateNotice")) LoginMessages.News.Send(notices);
    }
}
