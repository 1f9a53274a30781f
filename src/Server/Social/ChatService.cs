using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Server;

/// <summary>The chat server: friends, guilds and letters, and who is online.</summary>
public sealed partial class ChatService(PracticeServer server)
{
    /// <summary>Seconds until a neighbour asks a player without friends for friendship.</summary>
    private const double FirstVisit = 90;

    private readonly Random _random = server.World.Luck();

    public void Register(Handlers handlers)
    {
        handlers.OnAnybody<CMD_GC_MB_LogonByUserID>(Logon);
        handlers.On<CMD_GC_UpdateUserInfo>((player, _) => WealthOf(player));
        RegisterFriends(handlers);
        RegisterGuilds(handlers);
        RegisterGuildBag(handlers);
        new Aquarium(server).Register(handlers);
        new DragonPalace(server.World).Register(handlers);
    }

    /// <summary>Sends a player the current balance after a change that the player didn't request.</summary>
    internal void TellWealth(Player player) => server.LineTo(player)?.Send(WealthOf(player));

    private static CMD_GC_UpdateUserInfoResult WealthOf(Player player) => new()
    {
        dwUserID = player.UserID,
        lScore = player.Gold,
        lIngot = player.Diamonds,
        dRedPackage = (float)player.RedPackets,
    };

    /// <summary>Called when a connection has ended.</summary>
    public void Leave(Connection connection)
    {
        if (connection.Player is not { } player || IsHere(player)) return;
        player.LastSeen = Now;
        TellGuild(player, new CMD_GC_UserOnlineStatusNotify { dwUserID = player.UserID });
        TellFriends(player);
    }

    /// <summary>Tells a player's earlier connections that the account has logged on elsewhere, and closes them.</summary>
    public void LogOff(Player player)
    {
        while (server.LineTo(player) is { } line)
        {
            line.Send(new CMD_GC_UserLogonAfresh { wNotifyMessage = "您的账号在其他地方登录！" });
            line.Close();
            line.Player = null;
        }
    }

    private long Now => server.World.UnixSeconds;

    private bool IsHere(Player player) => Neighbour.Find(player.UserID) is { } neighbour ? neighbour.Away == 0 : server.LineTo(player) != null;

    private void Tell(Player? player, Record record)
    {
        if (player != null) server.LineTo(player)?.Send(record);
    }

    private void Tell(Player player, int sub) => server.LineTo(player)?.Send(3, sub);

    private void Logon(Connection from, CMD_GC_MB_LogonByUserID request)
    {
        var player = server.Accounts.Find(request.dwUserID);
        if (player == null || player.DynamicPassword == "" || player.DynamicPassword != request.szPassword)
        {
            from.Send(1, 210, new CMD_GC_LogonEcho { lErrorCode = 1, szDescribeString = "登录已失效，请重新登录！" });
            return;
        }
        // Each player has one connection, and logs on again on the same one after coming back to the hall.
        if (from.Player != player) LogOff(player);
        var isNew = !IsHere(player);
        from.Player = player;
        from.Send(new CMD_GC_LogonEcho());
        if (isNew) Welcome(from, player);
    }

    /// <summary>Sends friends, guild and everything that has waited to a player who comes online.</summary>
    private void Welcome(Connection from, Player player)
    {
        SendFriends(from, player);
        foreach (var asker in player.Applicants.Select(server.Accounts.Find).OfType<Player>()) from.Send(Asks(asker));
        foreach (var line in player.Lines)
            from.Send(3, 214, new CMD_GC_RespondUserChatNotify { dwSenderID = line.Sender, dwTargetUserID = player.UserID, szMessageContent = line.Text });
        player.Lines.Clear();
        if (GuildOf(player) is { } guild) Show(guild, player);
        TellGuild(player, new CMD_GC_UserOnlineStatusNotify { dwUserID = player.UserID, cbMainStatus = 1 });
        TellFriends(player);
        // An empty delivery reports everything that was bought and won while the player was offline.
        if (!server.Has(Habits.Once)) server.Deliver(player, new Offer(0, 0, 0));
        if (player.Friends.Count == 0 && player.Applicants.Count == 0) server.After(FirstVisit, () => Visit(player));
    }
}
