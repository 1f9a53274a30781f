using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The answers of the hall's user service (main 201), a table from sub command to what it does. One connection serves one
/// request: it is closed behind the answer, or behind the last of several.
/// </summary>
public sealed class UserServiceReplies : NetBase
{
    private readonly Dictionary<int, Action<Packet>> _replies = [];
    private readonly HashSet<int> _moreFollow = [474];

    private static HallDataMgr Data => HallDataMgr.Instance;

    protected override void OnCreated()
    {
        CMD_Receive.Instance.RegisterHandler(RequestWay.Hall, 201, OnTCPNetworkMainUserService);

        Post<CMD_GP_LotteryUserInfo>(342, 26058);
        Post<CMD_GP_RealTimeNoticeResult>(362, 26098);
        _replies[451] = packet => ReceiveWealth(packet.Read<CMD_GP_QueryUserGoldResult>());
        Post<CMD_GP_ActivityInfo>(474, 26077);
        _replies[476] = _ => SendMsg(new MsgBase(26078));
        Post<CMD_GP_SendActivityUserInfo>(477, 26080);
        Post<CMD_GP_UserActiveData>(485, 26081);
        _replies[497] = packet => Data.m_SevenData.data = packet.Read<CMD_GP_NewPlayGiftForDay>();
        _replies[498] = packet => Data.m_ActivityData.data = packet.Read<CMD_GP_LivelyAward>();
        _replies[501] = packet =>
        {
            GlobalTip.Instance?.ShowFlyTips(packet.Read<CMD_GP_OperateFailure>().szDescribeString);
            SendMsg(new MsgBase(26060));
        };
    }

    private void Post<T>(int sub, ushort id)
        where T : Record, new() => _replies[sub] = packet => SendMsg(new Msg<T>(id, packet.Read<T>()));

    private void OnTCPNetworkMainUserService(Packet packet)
    {
        LogToFile.LogServer($"[S]CMD_User_Service {packet.SubCmd}");
        try
        {
            if (_replies.TryGetValue(packet.SubCmd, out var reply)) reply(packet);
            else Log.Info($"未处理消息MainID：201       SubID:{packet.SubCmd}");
        }
        finally
        {
            if (!_moreFollow.Contains(packet.SubCmd)) SendMsg(new TCPDisconnect(15003));
        }
    }

    private void ReceiveWealth(CMD_GP_QueryUserGoldResult wealth)
    {
        var me = Data.m_accountData;
        me.m_RedPackage = wealth.lUserRedPackage;
        me.m_UserScore = wealth.lUserScore;
        me.m_PayCurrency = wealth.lPayCurrency;
        me.m_TodayPayCurrency = wealth.lTodayPayCurrency;
        me.m_FirstPay = wealth.FirstPay;
        if (Data.m_memberParameter is { } levels) me.m_MemberOrder = levels.MemberParameter.LastOrDefault(level => level.lMemberPrice <= wealth.lPayCurrency)?.cbMemberOrder ?? 0;
        foreach (ushort id in new ushort[] { 26121, 27012, 29012 }) SendMsg(new MsgBase(id));
        Data.m_loginSetting.cbUserView = wealth.cbUserView;
        Data.m_loginSetting.bCertification = wealth.bCertification;
        Data.m_loginSetting.bVisitorMode = wealth.bVisitorMode;
    }
}
