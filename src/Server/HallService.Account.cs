/*
 * Answers requests that change or show a player's account: bank password, phone number, logon
 * password, profile, and the merging of two accounts. RegisterAccount binds each message type to
 * its method. Methods bound with On get the player and return the reply, while those bound with
 * OnAnybody get only the connection and send the reply themselves. Three of the methods go on only
 * if server.Codes accepts the code for a phone number. Changes are written straight to the Player
 * object.
 */
using Protocol;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Server;

public sealed partial class HallService
{
    private void RegisterAccount(Handlers handlers)
    {
        handlers.On<CMD_GP_ModifyInsurePass>(ModifyBankPassword);
        handlers.On<CMD_GP_ModifyMobileWrite>(ModifyMobile);
        handlers.On<CMD_GP_TRANS_USER>(MoveAccount);
        handlers.OnAnybody<CMD_GP_ResetLogonPass>(ResetPassword);
        handlers.On<CMD_GP_QueryIndividual>(Individual);
        handlers.OnAnybody<CMD_GP_QueryUserNickName>(NickNameOf);
        handlers.On<CMD_GP_ModifyIndividual>(ModifyIndividual);
        handlers.On<CMD_GP_Certification>(Certification);
    }

    private Record ModifyBankPassword(Player player, CMD_GP_ModifyInsurePass request)
    {
        // The code is checked against the number stored with the account, so the request can't
        // name another phone.
        if (!server.Codes.Take(player.Mobile, request.szCode)) return Failure("验证码不正确！");
        player.BankPasswordHash = Secret.Hash(request.szDesPassword);
        return Success(4, "密码修改成功！");
    }

    private Record ModifyMobile(Player player, CMD_GP_ModifyMobileWrite request)
    {
        // An empty number unbinds the phone. The code must then belong to the current number,
        // since there is no new one. When binding, it must belong to the new number.
        var releases = request.szMobileWrite == "";
        if (!server.Codes.Take(releases ? player.Mobile : request.szMobileWrite, request.szCode)) return Failure("验证码不正确！");
        player.Mobile = request.szMobileWrite;
        return releases ? Success(10, "解绑成功！") : Success(2, "");
    }

    /// <summary>Moves everything from an older account to the player's. Each migration code works once.</summary>
    private Record MoveAccount(Player player, CMD_GP_TRANS_USER request)
    {
        // A player's own code is refused too, because the letters are cleared from the old account
        // at the end, which would then be his own.
        if (!server.Migrations.TryGetValue(request.szGUID, out var old) || old == player) return Failure("迁移码不存在！");
        server.Migrations.Remove(request.szGUID);
        player.Take(old);
        // Letters without a gift may contain the number of a gift card. The newest letter comes last, to be on top again.
        foreach (var letter in Enumerable.Reverse(old.Letters)) server.Chat.Send(player, letter);
        // The letters now belong to the other account. Left here as well, their gifts would be in
        // two mailboxes.
        old.Letters.Clear();
        return Success(7, "迁移成功！请重新登录");
    }

    private void ResetPassword(Connection from, CMD_GP_ResetLogonPass request)
    {
        // The same text is both the number that the code was for and the key to find the account.
        // A wrong code and an unknown account get the same answer.
        if (!server.Codes.Take(request.szAccounts, request.szVerKey) || server.Accounts.Find(request.szAccounts) is not { } player)
        {
            from.Send(Failure("验证码不正确！"));
            return;
        }
        player.SetPassword(request.szPassword);
        from.Send(Success(9, "密码修改成功！"));
    }

    /// <summary>
    /// MobilePhone here is the phone for deliveries, not the bound number that ModifyMobile
    /// changes.
    /// </summary>
    private CMD_GP_UserIndividual Individual(Player player, CMD_GP_QueryIndividual _) => new()
    {
        dwUserID = player.UserID,
        Details =
        [
            new() { wDataDecribe = tagDataDescribe.Account, szText = player.Account },
            new() { wDataDecribe = tagDataDescribe.NickName, szText = player.NickName },
            new() { wDataDecribe = tagDataDescribe.MobilePhone, szText = player.RecipientPhone },
            new() { wDataDecribe = tagDataDescribe.RealName, szText = player.Recipient },
            new() { wDataDecribe = tagDataDescribe.Address, szText = player.Address },
        ],
    };

    private void NickNameOf(Connection from, CMD_GP_QueryUserNickName request)
    {
        var player = server.Accounts.FindByGameID(request.QueryGameID);
        from.Send(player != null
            ? new CMD_GP_SearUserNickNameResult { szNickName = player.NickName }
            : new CMD_GP_SearUserNickNameResult { lResultCode = 1, szDescribeString = "该玩家不存在！" });
    }

    private Record ModifyIndividual(Player player, CMD_GP_ModifyIndividual request)
    {
        // Null means that the request leaves the name alone, so no card is needed.
        var nickName = Detail(tagDataDescribe.NickName);
        if (nickName != null)
        {
            if (!NickNames.IsGood(nickName)) return Failure("请输入正确格式昵称");
            // Spending comes after the check of the name, so a badly formed name costs no card. A
            // refusal also leaves gender and address as they were.
            if (!Spend(player, Goods.NickNameCard.Item, 1)) return Failure("您没有改名卡！");
            player.NickName = nickName;
            server.Chat.TellFriends(player);
        }
        player.Gender = request.cbGender;
        // The address decides whether delivery details are saved. A name or phone missing beside
        // it is stored as empty and replaces the old one.
        if (Detail(tagDataDescribe.Address) is { } address)
        {
            (player.Recipient, player.RecipientPhone, player.Address) =
                (Detail(tagDataDescribe.RealName) ?? "", Detail(tagDataDescribe.MobilePhone) ?? "", address);
            return Success(5, "收奖信息已保存！");
        }
        return Success(1, "");

        string? Detail(ushort kind) => Array.Find(request.Details, d => d.wDataDecribe == kind)?.szText;
    }

    private Record Certification(Player player, CMD_GP_Certification request)
    {
        // An empty name or a view of 0 changes nothing, and the reply then carries the view that
        // the player already had.
        if (request.szUserNickName != "" && RealName.ViewOf(request.szUserIDCard, server.Today) is var view and not 0) player.UserView = view;
        return new CMD_GP_CertificationResult { cbUserView = player.UserView };
    }
}
