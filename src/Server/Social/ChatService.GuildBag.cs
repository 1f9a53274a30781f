/*
 * Keeps the guild's bag as a list of deposits, each with its giver and, once it is taken, its
 * taker. One request serves for putting in and taking out, and RegisterGuildBag picks the action
 * from its fields. Give relies on HallService.HandOver for the checks before Put records the
 * deposit, while Take marks deposits and adds their items to the leader's own bag. Taken deposits
 * stay in the list as a history until Put drops them.
 */
using static Protocol.CMD_GC_USER;

namespace Server;

// The guild's bag: members put torpedoes in, and the leader takes them out.
public sealed partial class ChatService
{
    /// <summary>
    /// Codes for success, which Finish sends as lErrorCode. Refusals have the code 1.
    /// </summary>
    private const int Deposited = 10;
    private const int Taken = 20;
    private const int TakenAll = 21;

    /// <summary>Number of deposits that the guild remembers.</summary>
    private const int MostDeposits = 100;

    private void RegisterGuildBag(Handlers handlers)
    {
        // Status 0 lists what is still in the bag, any other value also what was taken. Reverse
        // puts the newest deposit first.
        handlers.On<CMD_GC_ClubProp>((player, request) => new CMD_GC_FishClubPropInfo
        {
            cbStatus = request.cbStatus,
            ClubPropInfo = GuildOf(player) is not { } guild ? []
                : [.. guild.Deposits.Where(d => request.cbStatus != 0 || d.Taker == 0).Reverse().Select(d => InfoOf(guild, d))],
        });
        // The order of the tests decides: status 1 takes everything, else a unique id takes that
        // deposit, else the item and count are put in. Status 0 with id 7 takes deposit 7.
        handlers.On<CMD_GC_ClubPropOperate>((from, player, request) =>
        {
            if (GuildOf(player) is not { } guild) Finish(from, player, 1, "您还没有加入渔会！");
            else if (request.cbStatus == 1) Take(from, player, guild.Deposits, TakenAll);
            else if (request.dwUniqueID != 0) Take(from, player, guild.Deposits.Where(d => d.ID == request.dwUniqueID), Taken);
            else Give(from, player, guild, (int)request.dwPropID, request.dwPropCount);
        });
    }

    private tagClubPropInfo InfoOf(Guild guild, Deposit deposit)
    {
        // Taker 0 means that the deposit is still in the bag, so there is nobody to look up.
        var (giver, taker) = (server.Accounts.Find(deposit.Giver), deposit.Taker == 0 ? null : server.Accounts.Find(deposit.Taker));
        return new()
        {
            dwClubID = guild.ID, dwUniqueID = deposit.ID, dwPropID = (uint)deposit.Item, dwPropCount = (uint)deposit.Count,
            dwGiveUserID = deposit.Giver, dwGiveGameID = giver?.GameID ?? 0, szGiveNickName = giver?.NickName ?? "", dwCreateDate = deposit.Given,
            dwGetUserID = deposit.Taker, dwGetGameID = taker?.GameID ?? 0, szGetNickName = taker?.NickName ?? "", dwGetPropDate = deposit.Taken,
        };
    }

    /// <summary>
    /// The guild's id is its leader's user id, so HandOver gets the leader as the receiver. It
    /// returns null if it has no objection.
    /// </summary>
    private void Give(Connection from, Player player, Guild guild, int id, uint count)
    {
        // The leader can take everything out.
        var refusal = count == 0 ? "请填写存入的数量！"
            : HallService.HandOver(player, server.Accounts.Find(guild.ID)!, id, (int)Math.Min(count, int.MaxValue), throughGuild: true);
        if (refusal != null)
        {
            Finish(from, player, 1, refusal, id);
            return;
        }
        Finish(from, player, Deposited, "存入成功！", id);
        Put(guild, player, id, (int)count);
    }

    /// <summary>
    /// Join also calls this directly for a neighbour, without a hand-over.
    /// </summary>
    private void Put(Guild guild, Player giver, int item, int count)
    {
        guild.Deposits.Add(new Deposit
        {
            ID = guild.Deposits.Select(d => d.ID).DefaultIfEmpty().Max() + 1, Giver = giver.UserID, Item = item, Count = count, Given = Now,
        });
        // Only a deposit that was taken may be dropped. If all 101 are still in the bag, the list
        // grows past the limit, so that no goods are lost.
        if (guild.Deposits.Count > MostDeposits && guild.Deposits.Find(d => d.Taker != 0) is { } oldest) guild.Deposits.Remove(oldest);
        TellGuild(giver, 5);
    }

    private void Take(Connection from, Player player, IEnumerable<Deposit> wanted, int success)
    {
        // ToList is needed: the filter would otherwise run again after the loop has set Taker, and
        // find nothing to report.
        var deposits = wanted.Where(d => d.Taker == 0).ToList();
        // Only a leader has a Guild in the record; other members have just the GuildID.
        if (player.Guild == null || deposits.Count == 0)
        {
            Finish(from, player, 1, player.Guild == null ? "只有会长可以取出！" : success == TakenAll ? "渔会背包是空的！" : "鱼雷已被取走！");
            return;
        }
        foreach (var deposit in deposits)
        {
            (deposit.Taker, deposit.Taken) = (player.UserID, Now);
            player.Bag[deposit.Item] = player.Bag.GetValueOrDefault(deposit.Item) + deposit.Count;
        }
        Finish(from, player, success, "取出成功！", [.. deposits.Select(d => d.Item).Distinct()]);
        TellGuild(player, success == TakenAll ? 6 : 5);
    }

    /// <summary>Reports the result and how many of these items the player has now.</summary>
    private static void Finish(Connection from, Player player, int code, string text, params int[] items)
    {
        var echo = new CMD_GC_ClubPropOperateEcho { lErrorCode = code, szDescribeString = text };
        // Entry i of both arrays belongs to the same item, so the caller may not pass more items
        // than they have room for.
        for (var i = 0; i < items.Length; i++) (echo.dwPropID[i], echo.dwLeftPropCount[i]) = ((uint)items[i], (uint)player.Bag.GetValueOrDefault(items[i]));
        from.Send(echo);
    }
}
