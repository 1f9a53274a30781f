using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>What the hall asks for (main 201).</summary>
public sealed partial class HallService(PracticeServer server)
{
    private static readonly (string Name, string Text)[] NoticeTexts =
    [
        ("欢迎来到练习场", "这里的一切都在您的电脑上运行：金币、鱼和对手都只为练习而生。祝您玩得开心！"),
        ("如何开始", "点击大厅中的捕鱼按钮，选择一个海域，入座后点击海面即可开炮。"),
    ];

    /// <summary>What stands above the field for invitation codes.</summary>
    private static readonly (string Name, string Text)[] InvitationTexts = [("邀请码", "有好友邀请您来玩吗？@在下面输入好友的游戏编号，让他知道您来了！")];

    public void Register(Handlers handlers)
    {
        RegisterAccount(handlers);
        RegisterBag(handlers);
        RegisterBank(handlers);
        RegisterShop(handlers);
        handlers[(201, 300)] = Level;
        handlers[(201, 331)] = RoomCardRecords;
        handlers[(201, 361)] = UnreadMails;
        handlers[(201, 450)] = Wealth;
        handlers[(201, 470)] = Activities;
        handlers[(201, 480)] = Notices;
    }

    private static void Succeed(Connection to, int mode, string message) =>
        to.Send(201, 500, new CMD_GP_OperateSuccess { wModeID = (ushort)mode, szDescribeString = message });

    private static void Fail(Connection to, string reason) =>
        to.Send(201, 501, new CMD_GP_OperateFailure { lResultCode = 1, szDescribeString = reason });

    private void Wealth(Connection from, byte[] packet)
    {
        var request = Record.Read<CMD_GP_QueryUserGold>(packet);
        if (server.Proven(from, request.dwUserID, request.szPassword) is not { } player) return;
        from.Send(201, 451, new CMD_GP_QueryUserGoldResult
        {
            lUserScore = player.Gold,
            lUserIngot = player.Diamonds,
            lPayCurrency = player.Paid,
            FirstPay = player.Bought.Count > 0 ? (byte)1 : (byte)0,
            lUserRedPackage = (float)player.RedPackets,
            cbUserView = player.UserView,
        });
        // The logon does not tell what is in the bank, and only who knows its password may ask.
        from.Send(201, 164, new CMD_GP_UserInsureInfo { lUserScore = player.Gold, lUserInsure = player.Bank });
    }

    private void Level(Connection from, byte[] packet)
    {
        var request = Record.Read<CMD_GP_GrowLevelQueryInfo>(packet);
        if (server.Proven(from, request.dwUserID, request.szPassword) is not { } player) return;
        var level = new CMD_GP_GrowLevelParameter
        {
            wCurrLevelID = (ushort)player.Level,
            dwExperience = player.Experience,
            dwUpgradeExperience = 1_000L * player.Level,
            nGoodCount = 1,
            cbInsureStatus = 1,
        };
        level.GoodsInfo[0] = new() { dwPropertyID = Item.GoldGoods, lPropertyCount = 1_000 * player.Level };
        from.Send(201, 301, level);
        // The view builds its lists with the second reply.
        from.Send(201, 310, Equipment.CannonsOf(player));
        from.Send(201, 311, Equipment.WingsOf(player));
    }

    private void RoomCardRecords(Connection from, byte[] packet)
    {
        var request = Record.Read<CMD_GP_Query_RoomCardRecord_List>(packet);
        if (server.Proven(from, request.dwUserID, request.szPassword) is not { } player) return;
        from.Send(201, 332, !player.HasPlayedCards ? new CMD_GP_Query_RoomCardRecord_List_Result() : new CMD_GP_Query_RoomCardRecord_List_Result
        {
            dwRecordRoomCardCount = 1,
            RecordRoomCardAllUserItem = new()
            {
                RoomNumber = "680321",
                szRoomCardRecordDate = $"{DateTime.Now:yyyy-MM-dd HH:mm}",
                PeopleNumber = 4,
                GameCount = 5,
                RecordRoomCardItem =
                [
                    new() { szNickName = "阿海", UserIDScore1 = [120, 80, 40, 300, 10] },
                    new() { UserID = (int)player.UserID, szNickName = player.NickName, UserIDScore1 = [200, 90, 10, 350, 60] },
                    new() { szNickName = "小虾米", UserIDScore1 = [20, 70, 90, 40, 5] },
                    new() { szNickName = "老船长", UserIDScore1 = [60, 85, 15, 90, 55] },
                ],
            },
        });
    }

    private void UnreadMails(Connection from, byte[] packet)
    {
        var request = Record.Read<CMD_GP_RealTimeNotice>(packet);
        if (server.Proven(from, request.dwUserID, request.szPassword) is { } player)
            from.Send(201, 362, new CMD_GP_RealTimeNoticeResult { dwUserID = player.UserID });
    }

    private static void Activities(Connection from, byte[] packet)
    {
        from.Send(201, 474, new CMD_GP_ActivityInfo());
        from.Send(201, 476);
    }

    private static void Notices(Connection from, byte[] packet) => from.Send(201, 481, new CMD_GP_NoticeInfo
    {
        tagNoticeStatus = [.. (Record.Read<CMD_GP_LoadNoticeInfo>(packet).cbSceneType == 3 ? InvitationTexts : NoticeTexts).Select((notice, i) => new tagNoticeParameter
        {
            wNoticeID = (ushort)(i + 1),
            InputDate = DateTime.Today.ToString("yyyy-MM-dd"),
            szNoticeName = notice.Name,
            szNoticeDescribe = notice.Text,
        })],
    });
}
