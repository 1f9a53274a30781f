using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Handles answers of the hall's user service (main command 201). Awards are added to the player's data here, before messages report them.</summary>
public sealed partial class UserServiceReplies : NetBase
{
    /// <summary>Messages that are sent after every successful operation.</summary>
    private static readonly Message<CMD_GP_OperateSuccess>[] AnySuccess =
    [
        HallMessages.LetterDeleted, HallMessages.BagAccepted, HallMessages.ItemSent, HallMessages.ItemMade, HallMessages.CodesMerged,
    ];

    /// <summary>Operation number of a changed delivery address.</summary>
    private const ushort ForAddress = 5;

    /// <summary>The message that reports a successful operation, by operation number.</summary>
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

    /// <summary>Handles an answer of the hall. Scripts also call it for their own connections.</summary>
    public void OnTCPNetworkMainUserService(Packet packet)
    {
        if (_replies.TryGetValue(packet.SubCmd, out var reply)) reply(packet);
        else if (_awards.ContainsKey(packet.SubCmd)) Book(packet)?.Show();
        else LogToFile.LogServer($"[S]未处理消息MainID：201\tSubID:{packet.SubCmd}");
    }

    /// <summary>Whether an answer reports that something was changed: an award, a success, or letters that were deleted.</summary>
    public bool IsChange(int sub) => sub is 500 or 390 || _awards.ContainsKey(sub);

    /// <summary>Adds an answer's award to the player's data. Null if the answer is a refusal; the player has then been told.</summary>
    /// <param name="price">What the request costs, if the answer doesn't contain it.</param>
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
            told: HallMessages.ActivityResult, always: true);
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

    /// <summary>Empty: scripts replace it to handle gifts that the client doesn't know.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void ReceivedMysteriousGift(byte[] _bytes)
    {
    }

    /// <param name="read">Returns the answer's award, or null for a refusal.</param>
    /// <param name="told">The message that reports a success to all listeners.</param>
    /// <param name="tells">Reports a success by a message with another value.</param>
    /// <param name="always">Whether the message also reports a refusal. The record says which it is.</param>
    private void Books<T>(Func<T, Award?> read, Message<T>? told = null, Action<T>? tells = null, bool always = false)
        where T : Record, new()
    {
        var command = PacketAttribute.Of(typeof(T));
        _awards[command.Sub] = (packet, price) =>
        {
            LogToFile.LogReply(command);
            var answer = packet.Read<T>();
            var award = read(answer);
            award?.Book(price);
            if (award == null && !always) return null;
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

    /// <summary>Handles answers during a game. The room reports the player's purse, and a success concerns only the view that sent the request.</summary>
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
