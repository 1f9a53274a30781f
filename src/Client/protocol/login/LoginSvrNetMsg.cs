using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;
using Engine;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>
/// Files what the login server tells, whichever connection it comes on. A message-driven connection is closed here when its
/// exchange is over; the others belong to whoever opened them.
/// </summary>
public sealed class LoginSvrNetMsg : NetBase
{
    private const int ListFinish = 200;

    private Dictionary<ushort, Action<Packet>> _logonReplies = [];

    /// <summary>Main command 192.</summary>
    public void OnTCPNetworkMainLogin(Packet packet)
    {
        if (_logonReplies.TryGetValue(packet.SubCmd, out var handle)) handle(packet);
        else LogToFile.LogServer($"[S]未处理消息MainID：{packet.MainCmd}\tSubID:{packet.SubCmd}");
    }

    protected override void OnCreated()
    {
        _logonReplies = new()
        {
            [100] = p => Post(LoginMessages.LoggedOn, p.Read<CMD_MB_LogonSuccess>(), "CMD_Login.SUB_MB_LOGON_SUCCESS"),
            [101] = p => Post(LoginMessages.LogonRefused, p.Read<CMD_MB_LogonFailure>(), "CMD_Login.SUB_MB_LOGON_FAILURE"),
            [110] = p => FileBag(p.Read<CMD_GP_QueryBagListResult>()),
            [111] = p => FileMembers(p.Read<CMD_GP_MemberParameter>()),
            [112] = p => HallDataMgr.Instance.m_SevenData.data = p.Read<CMD_GP_NewPlayGiftForDay>(),
            [113] = p => HallDataMgr.Instance.m_ActivityData.data = p.Read<CMD_GP_LivelyAward>(),
            [200] = _ =>
            {
                LogToFile.LogServer("[S]CMD_Login.SUB_MB_UPDATE_NOTIFY");
                LoginMessages.TooOld.Send();
            },
        };

        var hall = AppConst.Network.Hall;
        hall.RegisterHandler(192, packet =>
        {
            OnTCPNetworkMainLogin(packet);
            // Behind a successful logon follow the bag and the lists, on the same connection.
            if (packet.SubCmd is not (100 or >= 110 and <= 113)) hall.Disconnect();
        });
        hall.RegisterHandler(151, packet =>
        {
            if (packet.SubCmd == ListFinish) hall.Disconnect();
            AppConst.gameList.OnServerListResp(packet);
        });
    }

    internal static void FileBag(CMD_GP_QueryBagListResult bag)
    {
        var data = HallDataMgr.Instance;
        data.m_bag.Clear();
        data.showinBag.Clear();
        data.m_BagAll.Clear();
        foreach (var item in bag.PropertyItem)
        {
            data.m_bag.TryAdd(item.PropID, item.PropCount);
            data.m_BagAll.TryAdd(item.PropID, item);
            // Common goods are only shown to those who have some.
            if (item.bShowForBag && (item.PropID > 104 || item.PropCount >= 1)) data.showinBag[item.PropID] = true;
        }
        LogToFile.LogServer("[S]CMD_User_Service.SUB_GP_QUERY_LOGIN_BAG_LIST_RESULT");
    }

    internal static void FileMembers(CMD_GP_MemberParameter members)
    {
        HallDataMgr.Instance.m_memberParameter = members;
        Define.SetVipMulti(members.MemberParameter.Select(m => m.nOnlineMul));
        LogToFile.LogServer("[S]CMD_User_Service.SUB_GP_QUERY_MEMBER_LIST_RESULT");
    }

    private void Post<T>(Message<T> message, T record, string name)
    {
        LogToFile.LogServer($"[S]{name}");
        message.Send(record);
    }
}
