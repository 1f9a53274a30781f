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

    private void ModifyBankPassword(Connection from, Player player, CMD_GP_ModifyInsurePass request)
    {
        if (!server.Codes.Take(player.Mobile, request.szCode))
        {
            Fail(from, "验证码不正确！");
            return;
        }
        player.BankPasswordHash = Secret.Hash(request.szDesPassword);
        Succeed(from, 4, "密码修改成功！");
    }

    private void ModifyMobile(Connection from, Player player, CMD_GP_ModifyMobileWrite request)
    {
        var releases = request.szMobileWrite == "";
        if (!server.Codes.Take(releases ? player.Mobile : request.szMobileWrite, request.szCode))
        {
            Fail(from, "验证码不正确！");
            return;
        }
        player.Mobile = request.szMobileWrite;
        if (releases) Succeed(from, 10, "解绑成功！");
        else Succeed(from, 2, "");
    }

    /// <summary>Each migration code is good once.</summary>
    private void MoveAccount(Connection from, Player player, CMD_GP_TRANS_USER request)
    {
        if (!server.Migrations.TryGetValue(request.szGUID, out var old) || old == player)
        {
            Fail(from, "迁移码不存在！");
            return;
        }
        server.Migrations.Remove(request.szGUID);
        player.Take(old);
        Succeed(from, 0, "");
    }

    private void ResetPassword(Connection from, CMD_GP_ResetLogonPass request)
    {
        if (!server.Codes.Take(request.szAccounts, request.szVerKey) || server.Accounts.Find(request.szAccounts) is not { } player)
        {
            Fail(from, "验证码不正确！");
            return;
        }
        player.SetPassword(request.szPassword);
        Succeed(from, 9, "密码修改成功！");
    }

    private void Individual(Connection from, Player player, CMD_GP_QueryIndividual request)
    {
        from.Send(new CMD_GP_UserIndividual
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
        });
    }

    private void NickNameOf(Connection from, CMD_GP_QueryUserNickName request)
    {
        var player = server.Accounts.FindByGameID(request.QueryGameID);
        from.Send(player != null
            ? new CMD_GP_SearUserNickNameResult { szNickName = player.NickName }
            : new CMD_GP_SearUserNickNameResult { lResultCode = 1, szDescribeString = "该玩家不存在！" });
    }

    private void ModifyIndividual(Connection from, Player player, CMD_GP_ModifyIndividual request)
    {
        var nickName = Detail(tagDataDescribe.NickName);
        if (nickName != null)
        {
            if (nickName.Length is < 2 or > 30)
            {
                Fail(from, "请输入正确格式昵称");
                return;
            }
            if (!Spend(player, Item.NickNameCard, 1))
            {
                Fail(from, "您没有改名卡！");
                return;
            }
            player.NickName = nickName;
        }
        player.Gender = request.cbGender;
        if (Detail(tagDataDescribe.Address) is { } address)
        {
            (player.Recipient, player.RecipientPhone, player.Address) = (Detail(tagDataDescribe.RealName) ?? "", Detail(tagDataDescribe.MobilePhone) ?? "", address);
            Succeed(from, 5, "收奖信息已保存！");
            return;
        }
        Succeed(from, 1, "");

        string? Detail(ushort kind) => Array.Find(request.Details, d => d.wDataDecribe == kind)?.szText;
    }

    private void Certification(Connection from, Player player, CMD_GP_Certification request)
    {
        if (request.szUserNickName != "" && RealName.ViewOf(request.szUserIDCard, server.Today) is var view and not 0) player.UserView = view;
        from.Send(new CMD_GP_CertificationResult { cbUserView = player.UserView });
    }
}
