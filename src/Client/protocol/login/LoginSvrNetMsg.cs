/*
 * Routes login answers by sub command through a table that OnCreated fills, and stores the bag,
 * VIP levels and daily gifts in the hall's data. Each table entry reads its packet into a record
 * and hands it to a handler or message. FileBag and FileMembers are shared with the hall's user
 * service, which receives the same records under its own main command.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;
using Protocol;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>
/// Handles packets of the login server from any connection. Connections for single requests are closed here after the last
/// packet; others are closed by their owners.
/// </summary>
public sealed class LoginSvrNetMsg : NetBase
{
    /// <summary>
    /// Sub command of main command 151 after which the hall connection is closed.
    /// </summary>
    private const int ListFinish = 200;

    private readonly Dictionary<int, Action<Packet>> _logonReplies = [];

    /// <summary>Handles main command 192.</summary>
    public void OnTCPNetworkMainLogin(Packet packet)
    {
        if (_logonReplies.TryGetValue(packet.SubCmd, out var handle)) handle(packet);
        else LogToFile.LogServer($"[S]未处理消息MainID：{packet.MainCmd}\tSubID:{packet.SubCmd}");
    }

    protected override void OnCreated()
    {
        Reply<CMD_MB_LogonSuccess>(100, LoginMessages.LoggedOn.Send);
        Reply<CMD_MB_LogonFailure>(101, LoginMessages.LogonRefused.Send);
        // The versions are stored before the message, so its listeners can read them from the
        // dictionary.
        Reply<CMD_MB_PlatFormGameConfig>(103, static versions =>
        {
            AppConst.versionDic["android_appversion"] = versions.fAndroid_AppVersion;
            AppConst.versionDic["android_resversion"] = versions.fAndroid_ResVersion;
            LoginMessages.VersionsKnown.Send();
        });
        Reply<CMD_MB_PlatFormGameResConfig>(104, LoginMessages.BundlesListed.Send);
        Reply<CMD_GP_QueryBagListResult>(110, FileBag);
        Reply<CMD_GP_MemberParameter>(111, FileMembers);
        Reply<CMD_GP_NewPlayGiftForDay>(112, static gifts => HallDataMgr.Instance.m_SevenData.data = gifts);
        Reply<CMD_GP_LivelyAward>(113, static awards => HallDataMgr.Instance.m_ActivityData.data = awards);
        // Registered directly because no record is read from this packet.
        _logonReplies[200] = _ =>
        {
            LogToFile.LogServer("[S]CMD_Login.SUB_MB_UPDATE_NOTIFY");
            LoginMessages.TooOld.Send();
        };

        var hall = AppConst.Network.Hall;
        // The packet is handled before the connection is closed. Sub commands 100 and 110 to 113
        // keep it open; 101 or 104, for example, close it.
        hall.RegisterHandler(192, packet =>
        {
            OnTCPNetworkMainLogin(packet);
            // After a successful logon, the bag and the lists follow on the same connection.
            if (packet.SubCmd is not (100 or >= 110 and <= 113)) hall.Disconnect();
        });
        // The finishing packet is still passed to the game list after the connection is closed.
        hall.RegisterHandler(151, packet =>
        {
            if (packet.SubCmd == ListFinish) hall.Disconnect();
            AppConst.gameList.OnServerListResp(packet);
        });
    }

    /// <summary>
    /// Replaces the whole bag: the three collections are cleared first, so items missing from the
    /// answer disappear.
    /// </summary>
    internal static void FileBag(CMD_GP_QueryBagListResult bag)
    {
        Util.WaitLoadingText("背包");
        var data = HallDataMgr.Instance;
        data.m_bag.Clear();
        data.showinBag.Clear();
        data.m_BagAll.Clear();
        // If a property ID occurs twice, TryAdd keeps the first entry. Of the items marked for
        // showing, ID 104 with a count of 0 stays hidden, while ID 105 is shown even with 0.
        foreach (var item in bag.PropertyItem)
        {
            data.m_bag.TryAdd(item.PropID, item.PropCount);
            data.m_BagAll.TryAdd(item.PropID, item);
            // Common goods are shown only if the player has some.
            if (item.bShowForBag && (item.PropID > 104 || item.PropCount >= 1)) data.showinBag[item.PropID] = true;
        }
    }

    /// <summary>
    /// Keeps the whole record for later lookups and passes the online multipliers on in the order
    /// of the levels received.
    /// </summary>
    internal static void FileMembers(CMD_GP_MemberParameter members)
    {
        Util.WaitLoadingText("VIP");
        HallDataMgr.Instance.m_memberParameter = members;
        Define.SetVipMulti(members.MemberParameter.Select(m => m.nOnlineMul));
    }

    /// <summary>
    /// The number is passed in because some records also arrive under the user service with another
    /// one. Registering a number again replaces its earlier handler.
    /// </summary>
    private void Reply<T>(int sub, Action<T> handle)
        where T : Record, new()
    {
        var command = PacketAttribute.Of(typeof(T), sub);
        _logonReplies[sub] = packet =>
        {
            LogToFile.LogReply(command);
            handle(packet.Read<T>());
        };
    }
}
