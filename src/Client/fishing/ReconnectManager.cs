using Client.Boot;
using Client.Framework;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Shows that the table's connection is lost, and clears the room. The session reconnects by itself; after 25 seconds this gives up.</summary>
public sealed class ReconnectManager : FishRedPackageBase
{
    private const int CanOpCount = 5;
    private const double ReWaitTime = 5;

    /// <summary>Seconds in which a server that is there tells the table's state.</summary>
    private const double QuickAnswer = 0.7;

    /// <summary>After a longer pause than this, in seconds, the table's state is requested again.</summary>
    private const double LongestGap = 0.5;

    private SceneObject? OpObj;
    private int HaveOpCount;
    private bool ISReconnect;

    /// <summary>Whether the connection was open at the first attempt.</summary>
    private bool _wasConnected;

    /// <summary>Switches on again what the player had switched on when the table was lost.</summary>
    private Action? _resume;

    protected override void OnCreated()
    {
        On(RoomMessages.Reconnect, ReadyStart);
        On(RoomMessages.ConnectionLost, ResetData);
        On(RoomMessages.ConfigReceived, OnReceivedGameConfig);
        OpObj = GetHolon("ReconnectBg");
        ShowWaiting(false);
    }

    /// <summary>Asks for the table's state after a long pause, because fish would continue where they were. Waiting packets are read first.</summary>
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
        _resume ??= ButtonManager.Instance?.Remember();
        // Ends automatic fire, lock, rage and scatter, and clears the sea.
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
        if (HaveOpCount == 1) _wasConnected = AppConst.gameSvr.IsConnected;
        // On an open connection, the table's state usually comes before anybody could read the message.
        if (HaveOpCount == 1 && _wasConnected) Tween.After(QuickAnswer, () => ShowWaiting(true), realTime: true, this, this);
        else ShowWaiting(true);

        // The server may have given up on this player although the connection works. It then sends the table's state only on request, and some
        // servers only once on each connection: without an answer, a new one is opened.
        if (HaveOpCount == 2 && _wasConnected) AppConst.gameSvr.Lose("the server doesn't tell the table's state again");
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

    /// <summary>Stops waiting when the table's state has arrived.</summary>
    private void OnReceivedGameConfig()
    {
        ResetData();
        ShowWaiting(false);
        _resume?.Invoke();
        _resume = null;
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
