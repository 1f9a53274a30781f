/*
 * Lets players into the server by password, registration, platform or device, and reports versions
 * and bundles. The ways in each check their own request and then end in Refuse, which sends a
 * failure, or in Welcome, which ties the player to the connection and sends the account's state.
 * Platform and device logons share LogonWithout, which derives an account name and sets a random
 * password. Welcome changes the player before it sends anything, so its order of steps matters.
 */
using System.Security.Cryptography;
using Protocol;
using static Protocol.CMD_Login;

namespace Server;

/// <summary>Versions, bundles, registrations and logons (main command 192).</summary>
public sealed class LoginService(PracticeServer server)
{
    /// <summary>
    /// Registered for anybody, because no player is tied to the connection before a logon.
    /// </summary>
    public void Register(Handlers handlers)
    {
        handlers.OnAnybody<CMD_MB_LogonAccounts>(LogonAccounts);
        handlers.OnAnybody<CMD_MB_RegisterAccounts>(RegisterAccounts);
        handlers.OnAnybody<CMD_MB_LogonOtherPlatform>(LogonOtherPlatform);
        handlers.OnAnybody<CMD_MB_LogonVisitor>(LogonVisitor);
        handlers.OnAnybody<CMD_MB_PlatFormGameConfigQuery>(GameConfig);
        handlers.OnAnybody<CMD_MB_PlatFormGameResConfigQuery>((from, _) => from.Send(server.Web.Bundles()));
    }

    private void LogonAccounts(Connection from, CMD_MB_LogonAccounts request)
    {
        // Comes before the search, so that a player with unreadable data learns of it instead of
        // hearing that the password is wrong.
        if (TellsOfDamage(from, request.szAccounts)) return;
        var player = server.Accounts.Find(request.szAccounts);
        // Comparing with true also covers a missing account: it gets the same refusal as a wrong
        // password and is counted as one.
        if (player?.HasPassword(request.szPassword) == true)
        {
            Welcome(from, player, request.szPassword);
            return;
        }
        Refuse(from, "账号或密码错误，请重新输入！");
        from.CountWrongPassword();
    }

    private void RegisterAccounts(Connection from, CMD_MB_RegisterAccounts request)
    {
        // The name must not be empty, and the password field must have exactly 32 characters. The
        // search for a taken name comes after that, and the account is created only if both checks
        // pass.
        if (request.szAccounts == "" || request.szLogonPass.Length != 32) Refuse(from, "请输入账号和密码！");
        else if (server.Accounts.Find(request.szAccounts) != null) Refuse(from, "该账号已被注册，请更换账号！");
        else Welcome(from, server.Accounts.Create(request.szAccounts, request.szLogonPass, request.szNickName), request.szLogonPass, isNew: true);
    }

    private void LogonOtherPlatform(Connection from, CMD_MB_LogonOtherPlatform request)
    {
        // Both the number and the text must equal the current wire settings, or the client is told
        // to update. The prefix added below keeps a platform id apart from a device id with the
        // same text.
        if (request.cbValidate != WireSettings.Current.LogonValidateNumber || request.szValidate != WireSettings.Current.LogonValidateText)
            Refuse(from, "游戏版本不符，请更新游戏后重试！");
        else if (request.szUserUin == "") Refuse(from, "授权信息无效，请重新授权！");
        else LogonWithout(from, "platform:" + request.szUserUin, request.szNickName);
    }

    private void LogonVisitor(Connection from, CMD_MB_LogonVisitor request)
    {
        // Without this check, devices that send no id would share one account, since the name is
        // derived from the id alone.
        if (request.szMachineID == "") Refuse(from, "无法识别您的设备，请用账号登录！");
        else LogonWithout(from, "visitor:" + request.szMachineID, "");
    }

    /// <summary>Logs on a player who is known by a platform or a device instead of a password, and creates the account if necessary.</summary>
    private void LogonWithout(Connection from, string account, string nickName)
    {
        // Accounts have at most 32 characters. The name may be longer, so its digest is used.
        account = Convert.ToHexStringLower(MD5.HashData(System.Text.Encoding.UTF8.GetBytes(account)));
        // The digest is 16 bytes, so 32 hex characters, and the same platform or device id leads
        // to the same account each time.
        if (TellsOfDamage(from, account)) return;
        // Drawn anew at each logon and set on existing accounts too. The client learns it from
        // Welcome, together with the account name.
        var password = Secret.Random();
        var player = server.Accounts.Find(account);
        // Has to be read before the next line, which fills in the player.
        var isNew = player == null;
        player ??= server.Accounts.Create(account, password, nickName);
        player.SetPassword(password);
        // Needs the account to exist, because the substitute name contains its GameID. Visitors
        // come here with an empty name.
        if (player.NickName == "") player.NickName = $"渔友{player.GameID}";
        Welcome(from, player, password, isNew);
    }

    /// <summary>Tells a player once that the saved data can't be read, so that nobody starts from scratch without knowing why.</summary>
    private bool TellsOfDamage(Connection from, string account)
    {
        // True tells the caller to stop, as the refusal has been sent. Since the damage is told
        // once, the next attempt goes on to the normal logon.
        if (!server.Accounts.TellOfDamage(account)) return false;
        Refuse(from, "您的存档已损坏，暂时无法读取。旧存档会保留，现在可以重新开始。");
        return true;
    }

    private static void Refuse(Connection to, string reason) =>
        to.Send(new CMD_MB_LogonFailure { lErrorCode = 1, szDescribeString = reason });

    /// <summary>
    /// Ends a running chat logon, issues a new dynamic password and ties the player to the
    /// connection, then brings the diary up to date. The packets follow last, so they contain the
    /// new values.
    /// </summary>
    private void Welcome(Connection to, Player player, string password, bool isNew = false)
    {
        server.Chat.LogOff(player);
        player.DynamicPassword = Secret.Random();
        to.Player = player;
        server.TurnPages();
        player.Diary.Return(server.Now);
        // Once a day, tops savings up to the least amount for the VIP level: with a least of
        // 10,000 and savings of 4,000 it adds 6,000. Max keeps richer players from losing gold.
        // The day's mark is used up even if nothing is added, so gold lost later that day isn't
        // replaced.
        if (player.Diary.Take(Span.Day, "least")) player.Gold += Math.Max(0, VipLevel.LeastGold(VipLevel.Of(player)) - player.Savings);
        // Sent after the top-up so that lUserScore includes it. A player who still has a seat gets
        // the kind and id of that room; without a seat both are 0.
        to.Send(new CMD_MB_LogonSuccess
        {
            wFaceID = (short)player.Face,
            cbGender = player.Gender,
            dwUserID = player.UserID,
            dwGameID = (int)player.GameID,
            dwRecommendID = player.Recommender,
            dwExperience = player.Experience,
            dwGrowLevelID = player.Level,
            szPassword = password,
            szAccounts = player.Account,
            szNickName = player.NickName,
            szDynamicPasswd = player.DynamicPassword,
            szMobile = player.Mobile,
            lUserScore = player.Gold,
            lUserIngot = player.Diamonds,
            lPayCurrency = player.Paid,
            FirstPay = player.Bought.Count > 0 ? (byte)1 : (byte)0,
            lUserRedPackage = (float)player.RedPackets,
            FirstExchangePacket2 = player.TookFirstMoney,
            lKindID = player.Seat?.Table.Room.Kind ?? 0,
            lServerID = player.Seat?.Table.Room.ServerID ?? 0,
            cbInsureEnable = player.BankPasswordHash != "" ? (byte)1 : (byte)0,
            cbBindEnabled = player.Mobile != "" ? (byte)1 : (byte)0,
            cbNewRegister = isNew,
            dwMemberOrder = (ushort)VipLevel.Of(player),
            cbUserView = player.UserView,
            bCertification = server.Options.DemandsNames,
            wEmailCount = (ushort)player.NewLetters,
            bResiterGift = !server.Options.Greets || player.Diary.Has(Span.Ever, "welcome"),
            bMysteriousGift = !server.Options.Greets,
            bChenckIN = player.Diary.Count(Deed.CheckIns) > 0,
            bTodayGive = player.Diary.Has(Span.Ever, Presents.Gift(Presents.DayOf(player))),
            bShowGiftForDay = Presents.DayOf(player) <= Presents.FirstWeek,
            bTaskFinish = Errand.Of(player).Any(errand => errand.Status(player) == 1),
            wlively = (ushort)player.Diary.Count(Deed.Activity),
            OffLineTimes = player.Diary.Away,
            cbReLink = 1,
            nUserGunMul = player.GunMultiple,
            cbVipLotteryTimes = (ushort)ActivityCentre.VipDrawsOf(player),
            wGunLvlUpAwardRecord = ActivityCentre.CannonStates(player),
            wPlayLvlUpAwardRecord = ActivityCentre.LevelStates(player),
            bMissileSwitch = true,
            bShowFishScoreTop = true,
            bPing = true,
            i64FuntionOnOff = 0x3F80_0000,
            i64VipCannonValue = -1,
            i64CannonData = player.Cannons,
            i64WingData = player.Wings,
            dwRechargeChannelZFB = 1,
            szRechargeZFBParam = server.Web.PaymentPage,
            szChatServerAddr = "127.0.0.1",
        });
        // The command is given explicitly, because the hall sends the same records under their own
        // commands. During a logon they go out under main command 192.
        to.Send(192, 110, HallService.BagOf(player));
        to.Send(192, 111, VipLevel.Table());
        to.Send(192, 112, Presents.WeekOf(player));
        to.Send(192, 113, Presents.BoxesOf(player));
        // The rooms come last, when the client already has the player's data.
        server.RoomList.SendAll(to);
    }

    /// <summary>
    /// Android and iOS get the same versions, both from the server's options.
    /// </summary>
    private void GameConfig(Connection from, CMD_MB_PlatFormGameConfigQuery _) => from.Send(new CMD_MB_PlatFormGameConfig
    {
        fAndroid_AppVersion = server.Options.AppVersion,
        fAndroid_ResVersion = server.Options.ResVersion,
        fIOS_AppVersion = server.Options.AppVersion,
        fIOS_ResVersion = server.Options.ResVersion,
    });
}
