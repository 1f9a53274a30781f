using System.Net.NetworkInformation;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>Measures the network delay while a room is open. If the system doesn't allow pings, there are no measurements.</summary>
public sealed partial class GlobalTip
{
    private const float FirstPing = 5;
    private const float PingInterval = 2;

    /// <summary>The current ping. It is dropped if it takes longer than the interval.</summary>
    private Task<PingReply>? ping;

    /// <summary>Last measured delay in milliseconds.</summary>
    public float delayTime { get; private set; }

    public void StartPing()
    {
        StopPing();
        if (HallDataMgr.Instance.m_loginSetting.bPing) CallEvery(FirstPing, PingInterval, SendPing);
    }

    public void StopPing()
    {
        ping = null;
        CancelCalls(SendPing);
    }

    private void SendPing()
    {
        if (!Util.NetAvailable)
        {
            StopPing();
            return;
        }
        if (ping is { IsCompletedSuccessfully: true, Result.Status: IPStatus.Success })
        {
            delayTime = ping.Result.RoundtripTime;
            ping = null;
            RoomMessages.DelayMeasured.Send();
            return;
        }
        ping = Scene.Background(Measure(ClientSettings.Current.PingIp));
    }

    private static async Task<PingReply> Measure(string address)
    {
        using var ping = new Ping();
        return await ping.SendPingAsync(address).ConfigureAwait(false);
    }
}
