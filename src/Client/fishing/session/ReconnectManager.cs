using Client.Boot;
using Client.Framework;
using Client.Net;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>
/// Takes the table up again after its connection was lost. It opens no connection itself: its heartbeats make the layer
/// below do so, and when that has happened, the session logs on again. Both rooms use it.
/// </summary>
public sealed class ReconnectManager : FishRedPackageBase
{
    private const int CanOpCount = 5;
    private const double ReWaitTime = 5;

    private SceneObject? OpObj;
    private int HaveOpCount;
    private bool ISReconnect;

    public override void ProcessEvent(MsgBase msg)
    {
        switch (msg.msgId)
        {
            case 32173: ReadyStart(); break;
            case 32174: ResetData(); break;
            case 32175: ReconnectOK(); break;
            case 32177: SendMsg(new MsgBase(15183)); break;
            case 32178: ShowWaiting(false); break;
        }
    }

    protected override void OnCreated()
    {
        RegisterSelf(this, msgIds = [32175, 32173, 32177, 32178, 32174]);
        OpObj = GetHolon("ReconnectBg");
        ShowWaiting(false);
    }

    private void ReadyStart()
    {
        Log.Info($"AppConst.EnableReconnect:{AppConst.EnableReconnect}");
        if (!AppConst.EnableReconnect)
        {
            SendMsg(new MsgBase(32222));
            return;
        }
        if (ISReconnect) return;
        HaveOpCount = 0;
        ISReconnect = true;
        // Firing by itself, aiming, rage and scatter end, and the sea is emptied.
        foreach (ushort id in new[] { 32141, 32145, 32147, 32149, 32090 }) SendMsg(new MsgBase(id));
        StartConnect();
    }

    private void StartConnect()
    {
        AppConst.ReLink = true;
        if (++HaveOpCount > CanOpCount)
        {
            ReconnectFail();
            return;
        }
        if (CMD_Send.Hall.Connected) return;
        Log.Info($"正在第{HaveOpCount}/{CanOpCount}次尝试重连恢复数据,请稍候");
        ShowWaiting(true);
        SendMsg(new MsgBase(15221));
        Tween.After(ReWaitTime, StartConnect, realTime: true, this, this);
    }

    private void ReconnectFail()
    {
        ShowWaiting(false);
        SendMsg(new MsgBase(32176));
    }

    private void ReconnectOK()
    {
        if (!ISReconnect) return;
        ResetData();
        SendMsg(new MsgBase(15066));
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
