using Client.Boot;
using Client.Framework;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>
/// Shows the player that the table's connection was lost and comes back. The session connects and logs on again by itself;
/// here the room is emptied for what will be told anew, and after five times five seconds nobody waits any longer. Both rooms
/// use it.
/// </summary>
public sealed class ReconnectManager : FishRedPackageBase
{
    private const int CanOpCount = 5;
    private const double ReWaitTime = 5;

    /// <summary>Seconds that the table may miss without being told anew.</summary>
    private const double LongestGap = 0.5;

    private SceneObject? OpObj;
    private int HaveOpCount;
    private bool ISReconnect;

    protected override void OnCreated()
    {
        On(RoomMessages.Reconnect, ReadyStart);
        On(RoomMessages.ConnectionLost, ResetData);
        On(RoomMessages.ConfigReceived, OnReceivedGameConfig);
        OpObj = GetHolon("ReconnectBg");
        ShowWaiting(false);
    }

    /// <summary>After a stop of some seconds the fish would be where they were before it. What came meanwhile is read first.</summary>
    protected override void OnFrame()
    {
        if (Time.Missed > LongestGap && AppConst.EnableReconnect) Tween.After(0.1, RoomMessages.Reconnect.Send, realTime: true, this);
    }

    private void ReadyStart()
    {
        Log.Info($"AppConst.EnableReconnect:{AppConst.EnableReconnect}");
        if (!AppConst.EnableReconnect)
        {
            RoomMessages.ToHall.Send();
            return;
        }
        if (ISReconnect) return;
        HaveOpCount = 0;
        ISReconnect = true;
        // Firing by itself, aiming, rage and scatter end, and the sea is emptied.
        foreach (var id in new[] { RoomMessages.AutoFireOff, RoomMessages.OwnAimOff, RoomMessages.OwnRageOff, RoomMessages.OwnBarrelsOff,
            RoomMessages.TableCleared })
            id.Send();
        StartConnect();
    }

    private void StartConnect()
    {
        if (++HaveOpCount > CanOpCount)
        {
            ReconnectFail();
            return;
        }
        Log.Info($"正在第{HaveOpCount}/{CanOpCount}次尝试重连恢复数据,请稍候");
        ShowWaiting(true);
        // The server thinks that we are gone while the connection still stands: it has to tell the table anew.
        if (AppConst.gameSvr.IsConnected) RoomRequests.TellReady.Send();
        Tween.After(ReWaitTime, StartConnect, realTime: true, this, this);
    }

    private void ReconnectFail()
    {
        ResetData();
        ShowWaiting(false);
        AppConst.gameSvr.Disconnect();
        RoomMessages.ReconnectFailed.Send();
    }

    /// <summary>The table has been told anew.</summary>
    private void OnReceivedGameConfig()
    {
        ResetData();
        ShowWaiting(false);
    }

    private void ResetData()
    {
        Tween.Kill(this);
        HaveOpCount = 0;
        ISReconnect = false;
    }

    private void ShowWaiting(bool on)
    {
        if (OpObj is not { IsAlive: true }) return;
        OpObj.Active = on;
        if (on && OpObj.GetBelow<Text>() is { } text) text.Value = $"正在第{HaveOpCount}/{CanOpCount}次尝试重连恢复数据,请稍候";
    }
}
