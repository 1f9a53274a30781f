using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Activities all speak with the same few messages; each says here what it answers.</summary>
public sealed partial class HallService
{
    /// <summary>By activity: how it shows itself to a player, and what it does with his claims, draws and bets.</summary>
    private readonly Dictionary<ushort, (Action<Connection, Player> Show, Action<Connection, Player, CMD_GP_ActivityReward> Play)> _activities = new()
    {
        [OnlinePresent] = (SendOnlinePresent, TakeOnlinePresent),
    };

    private void RegisterActivities(Handlers handlers)
    {
        handlers[(201, 471)] = ShowActivity;
        handlers[(201, 472)] = PlayActivity;
    }

    private void ShowActivity(Connection from, byte[] packet)
    {
        var request = Record.Read<CMD_GP_LoadActivityUserInfo>(packet);
        if (server.LoggedOn(from, request.dwUserID) is { } player && _activities.TryGetValue(request.wActivityID, out var activity)) activity.Show(from, player);
    }

    private void PlayActivity(Connection from, byte[] packet)
    {
        var request = Record.Read<CMD_GP_ActivityReward>(packet);
        if (server.Proven(from, request.dwUserID, request.szPassword) is not { } player) return;
        if (_activities.TryGetValue(request.wActivityID, out var activity)) activity.Play(from, player, request);
        else from.Send(201, 475, new CMD_GP_ActivityResult { szNotifyContent = "活动还没有开始！" });
    }
}
