/*
 * Registers the hall's handlers and answers some general requests itself: wealth, level, card game
 * records and notices. Register is the entry point; it calls a method for each group of requests
 * and lets ActivityCentre add its own handlers to the same table. Handlers added with On run once
 * the player is proven, while notices and closed functions are open to anybody. Much of the state
 * is read from Player at the time of the request, so the replies show current values.
 */
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Answers the requests of the hall (main command 201).</summary>
public sealed partial class HallService(PracticeServer server)
{
    /// <summary>
    /// Both the title of a notice and the key by which Notices finds the one that links to the
    /// guide page. Sharing the constant keeps the link in place if the title changes.
    /// </summary>
    private const string HowToBegin = "如何开始";

    private static readonly (string Name, string Text)[] NoticeTexts =
    [
        ("欢迎来到练习场", "亲爱的船长：@@这里是练习场：金币、鱼和对手都只为练习而生。@试试每一座炮台，追一追每一条大鱼，不用担心输赢。@@祝您玩得开心！"),
        (HowToBegin, "1. 在大厅选择一种玩法，挑一个适合您炮台的海域。@2. 入座后点击海面开炮，长按可以连续射击。@3. 用 + 和 - 调节炮台倍数：倍数越高，收获越大，花费也越大。@4. 遇到大鱼时，锁定它！"),
        ("好友与渔会", "海上不止您一个人。@@在「好友」里接受邻居们的申请，和他们聊聊天，他们会给您写信、送礼物。@加入一个渔会，或者花10万金币创建自己的渔会，成员可以把鱼雷存进渔会背包，存入后只有会长能取出。"),
        ("账号安全", "请不要把密码告诉任何人，客服不会向您索要密码。@存放和赠送贵重物品之前，请先设置二级密码。@@要把旧账号的金币和道具迁移过来，请向服务器的管理员索取36位迁移码。"),
        ("新人礼包", $"点击大厅右上角的「>」，打开「礼包码」，输入 {GiftKey}，即可领取金币、钻石和道具。@每位玩家限领一次。"),
    ];

    /// <summary>The text above the input field for invitation codes.</summary>
    private static readonly (string Name, string Text)[] InvitationTexts = [("邀请码", "有好友邀请您来玩吗？@在下面输入好友的玩家编号（即邀请码），让他知道您来了！")];

    /// <summary>Requests that only scripts send, for what this server lacks: bound accounts, the old wheel, guessing red packets and game tasks.</summary>
    private static readonly int[] Closed = [105, 340, 343, 420, 422, 424, 608, 610, 612];

    /// <summary>
    /// A handler replaces an earlier one for the same command. The closed commands come last, so a
    /// number listed there overrides a handler registered above.
    /// </summary>
    public void Register(Handlers handlers)
    {
        RegisterAccount(handlers);
        RegisterBag(handlers);
        RegisterBank(handlers);
        RegisterShop(handlers);
        RegisterMail(handlers);
        RegisterExchange(handlers);
        RegisterCards(handlers);
        RegisterDaily(handlers);
        RegisterRanks(handlers);
        RegisterNobles(handlers);
        handlers.On<CMD_GP_GrowLevelQueryInfo>(Level);
        handlers.On<CMD_GP_Query_RoomCardRecord_List>(RoomCardRecords);
        handlers.On<CMD_GP_QueryUserGold>(Wealth);
        new ActivityCentre(server).Register(handlers);
        handlers.OnAnybody<CMD_GP_LoadNoticeInfo>(Notices);
        // Set through the indexer, so neither the player nor the packet's content is looked at
        // before the refusal is sent.
        foreach (var sub in Closed) handlers[201, sub] = static (from, _) => from.Send(Failure("该功能未开放！"));
    }

    private static CMD_GP_OperateSuccess Success(int mode, string message) => new() { wModeID = (ushort)mode, szDescribeString = message };

    private static CMD_GP_OperateFailure Failure(string reason) => new() { lResultCode = 1, szDescribeString = reason };

    /// <summary>
    /// One request, several packets: the exchange offers go first and the wealth last. Unless the
    /// server has Habits.Once, the gifts of the week, the boxes, the bag and the bank's balance are
    /// sent in between, at each such request.
    /// </summary>
    private void Wealth(Connection from, Player player, CMD_GP_QueryUserGold request)
    {
        from.Send(new CMD_GP_RedPacketExchangeConfigResult { tagExchangedInfo = RedPacketOffers });
        if (!server.Has(Habits.Once))
        {
            from.Send(Presents.WeekOf(player));
            from.Send(Presents.BoxesOf(player));
            from.Send(BagOf(player));
            // The logon doesn't contain the bank's balance, and a separate request for it needs the bank's password.
            from.Send(new CMD_GP_UserInsureInfo { lUserScore = player.Gold, lUserInsure = player.Bank });
        }
        // FirstPay turns 1 with the first recorded purchase, the same condition that ends the
        // first-payment offer in the shop.
        from.Send(new CMD_GP_QueryUserGoldResult
        {
            lUserScore = player.Gold,
            lUserIngot = player.Diamonds,
            lPayCurrency = player.Paid,
            FirstPay = player.Bought.Count > 0 ? (byte)1 : (byte)0,
            lUserRedPackage = (float)player.RedPackets,
            cbUserView = player.UserView,
            bCertification = server.Options.DemandsNames,
        });
    }

    /// <summary>
    /// Sends the progress to the next level and then the player's cannons and wings. The experience
    /// needed grows by 1,000 a level, so level 7 needs 7,000.
    /// </summary>
    private void Level(Connection from, Player player, CMD_GP_GrowLevelQueryInfo request)
    {
        var level = new CMD_GP_GrowLevelParameter
        {
            wCurrLevelID = (ushort)player.Level,
            dwExperience = player.Experience,
            dwUpgradeExperience = 1_000L * player.Level,
            cbInsureStatus = 1,
        };
        // These are the gifts for the level to come, not the present one. The count rises along
        // with the filled slots and stays 0 if that level has no gifts.
        foreach (var (i, (goods, count)) in FishingTable.GiftsFor(player.Level + 1).Index())
        {
            level.GoodsInfo[i] = Offer.Item(goods, count);
            level.nGoodCount++;
        }
        from.Send(level);
        from.Send(Equipment.CannonsOf(player));
        from.Send(Equipment.WingsOf(player));
    }

    /// <summary>Sends a packet for each game, or an empty one if there is none.</summary>
    private void RoomCardRecords(Connection from, Player player, CMD_GP_Query_RoomCardRecord_List _)
    {
        if (player.CardGames == 0) from.Send(new CMD_GP_Query_RoomCardRecord_List_Result());
        for (var game = 0; game < player.CardGames; game++)
        {
            // Each packet repeats the total number of games but describes a single one. The room
            // number sets them apart: the third game has 680323. The scores are the same in each
            // game, and the player leads with 710 in total, ahead of 550, 305 and 225.
            from.Send(new CMD_GP_Query_RoomCardRecord_List_Result
            {
                dwRecordRoomCardCount = (uint)player.CardGames,
                RecordRoomCardAllUserItem = new()
                {
                    RoomNumber = $"{680_321 + game}",
                    szRoomCardRecordDate = $"{server.Now:yyyy-MM-dd HH:mm}",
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
    }

    /// <summary>
    /// Scene 3 gets the invitation text, and other scenes get the notices. With greetings off,
    /// scene 1 gets an empty list, but the packet is still sent. Notice ids are positions starting
    /// at 1.
    /// </summary>
    private void Notices(Connection from, CMD_GP_LoadNoticeInfo request) => from.Send(new CMD_GP_NoticeInfo
    {
        // Notices open by themselves before a logon. A server that doesn't greet players leaves them out.
        tagNoticeStatus = [.. (request.cbSceneType == 3
            ? InvitationTexts
            : request.cbSceneType == 1 && !server.Options.Greets ? [] : NoticeTexts).Select((notice, i) => new tagNoticeParameter
        {
            wNoticeID = (ushort)(i + 1),
            InputDate = server.Now.ToString("yyyy-MM-dd"),
            szNoticeName = notice.Name,
            szNoticeDescribe = notice.Text,
            szNoticeImageLink = notice.Name == HowToBegin ? server.Web.GuidePage : "",
        })],
    });
}
