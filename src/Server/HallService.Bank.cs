/*
 * Keeps a second store of gold, the bank, behind its own password. OpenBank sets that password
 * once, and Deposit and Withdraw check a request and then let Move shift the gold and build the
 * reply. Refusals come from RefusedByBank, except in OpenBank, which has its own result type. Gold
 * can't be moved in either direction while the player has a seat in a game.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

public sealed partial class HallService
{
    private void RegisterBank(Handlers handlers)
    {
        handlers.On<CMD_GP_UserEnableInsure>(OpenBank);
        handlers.On<CMD_GP_UserSaveScore>(Deposit);
        // These two requests contain the password of the bank, not that of the account.
        handlers.OnAnybody<CMD_GP_UserTakeScore>((from, request) =>
        {
            if (server.LoggedOn(from, request.dwUserID) is { } player) from.Send(Withdraw(player, request));
        });
        handlers.OnAnybody<CMD_GP_QueryInsureInfo>((from, request) =>
        {
            if (server.LoggedOn(from, request.dwUserID) is not { } player) return;
            from.Send(player.HasBankPassword(request.szPassword)
                ? new CMD_GP_UserInsureInfo { lUserScore = player.Gold, lUserInsure = player.Bank }
                : RefusedByBank("二级密码不正确！"));
        });
    }

    private Record OpenBank(Player player, CMD_GP_UserEnableInsure request)
    {
        // Only the first password is set here. Later changes go through ModifyBankPassword, which
        // asks for a code.
        if (player.BankPasswordHash != "") return new CMD_GP_UserInsureEnableResult { szDescribeString = "您已经设置过二级密码！" };
        player.BankPasswordHash = Secret.Hash(request.szInsurePass);
        return new CMD_GP_UserInsureEnableResult { cbInsureEnabled = 1, szDescribeString = "二级密码设置成功！" };
    }

    private Record Deposit(Player player, CMD_GP_UserSaveScore request)
    {
        // Move takes signed amounts, so a negative deposit would be a withdrawal without the
        // password.
        if (request.lSaveScore <= 0) return RefusedByBank("请输入正确的金额！");
        if (request.lSaveScore > player.Gold) return RefusedByBank("您的金币不足！");
        if (player.Seat != null) return RefusedByBank("游戏中不能存取金币！");
        return Move(player, request.lSaveScore, "存入成功！");
    }

    private static Record Withdraw(Player player, CMD_GP_UserTakeScore request)
    {
        if (!player.HasBankPassword(request.szPassword)) return RefusedByBank("二级密码不正确！");
        // A negative amount would turn into a deposit here, past the check of the player's gold.
        if (request.lTakeScore <= 0) return RefusedByBank("请输入正确的金额！");
        if (request.lTakeScore > player.Bank) return RefusedByBank("您的银行余额不足！");
        if (player.Seat != null) return RefusedByBank("游戏中不能存取金币！");
        return Move(player, -request.lTakeScore, "取出成功！");
    }

    /// <summary>
    /// Positive amounts go into the bank, negative ones come out, and the sum of both stays the
    /// same. With 1,000 gold and an empty bank, 300 leaves 700 and 300, and -300 restores it.
    /// Nothing is checked here, so callers must check range and seat first.
    /// </summary>
    private static CMD_GP_UserInsureSuccess Move(Player player, long intoBank, string message)
    {
        player.Gold -= intoBank;
        player.Bank += intoBank;
        return new()
        {
            dwUserID = player.UserID,
            lUserScore = player.Gold,
            lUserInsure = player.Bank,
            szDescribeString = message,
        };
    }

    private static CMD_GP_UserInsureFailure RefusedByBank(string reason) => new() { lResultCode = 1, szDescribeString = reason };
}
