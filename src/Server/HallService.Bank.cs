using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

public sealed partial class HallService
{
    private void RegisterBank(Handlers handlers)
    {
        handlers.On<CMD_GP_UserEnableInsure>(OpenBank);
        handlers.On<CMD_GP_UserSaveScore>(Deposit);
        handlers.OnAnybody<CMD_GP_UserTakeScore>(Withdraw);
        handlers.OnAnybody<CMD_GP_QueryInsureInfo>(BankState);
    }

    private void OpenBank(Connection from, Player player, CMD_GP_UserEnableInsure request)
    {
        if (player.BankPasswordHash != "")
        {
            from.Send(new CMD_GP_UserInsureEnableResult { szDescribeString = "您已经设置过二级密码！" });
            return;
        }
        player.BankPasswordHash = Secret.Hash(request.szInsurePass);
        from.Send(new CMD_GP_UserInsureEnableResult { cbInsureEnabled = 1, szDescribeString = "二级密码设置成功！" });
    }

    private void Deposit(Connection from, Player player, CMD_GP_UserSaveScore request)
    {
        if (request.lSaveScore <= 0) RefuseBank(from, "请输入正确的金额！");
        else if (request.lSaveScore > player.Gold) RefuseBank(from, "您的金币不足！");
        else if (player.Seat != null) RefuseBank(from, "游戏中不能存取金币！");
        else Move(from, player, request.lSaveScore, "存入成功！");
    }

    private void Withdraw(Connection from, CMD_GP_UserTakeScore request)
    {
        if (server.LoggedOn(from, request.dwUserID) is not { } player) return;
        if (!player.HasBankPassword(request.szPassword)) RefuseBank(from, "二级密码不正确！");
        else if (request.lTakeScore <= 0) RefuseBank(from, "请输入正确的金额！");
        else if (request.lTakeScore > player.Bank) RefuseBank(from, "您的存款不足！");
        else if (player.Seat != null) RefuseBank(from, "游戏中不能存取金币！");
        else Move(from, player, -request.lTakeScore, "取出成功！");
    }

    private void BankState(Connection from, CMD_GP_QueryInsureInfo request)
    {
        if (server.LoggedOn(from, request.dwUserID) is not { } player) return;
        if (!player.HasBankPassword(request.szPassword)) RefuseBank(from, "二级密码不正确！");
        else from.Send(new CMD_GP_UserInsureInfo { lUserScore = player.Gold, lUserInsure = player.Bank });
    }

    private static void Move(Connection to, Player player, long intoBank, string message)
    {
        player.Gold -= intoBank;
        player.Bank += intoBank;
        to.Send(new CMD_GP_UserInsureSuccess
        {
            dwUserID = player.UserID,
            lUserScore = player.Gold,
            lUserInsure = player.Bank,
            szDescribeString = message,
        });
    }

    private static void RefuseBank(Connection to, string reason) =>
        to.Send(new CMD_GP_UserInsureFailure { lResultCode = 1, szDescribeString = reason });
}
