using Client.Framework;
using Engine;

namespace Client.Ui;

/// <summary>Tells the player what happened. It stands on top of everything and makes its parts when they are first needed.</summary>
public sealed partial class GlobalTip : LoginBase
{
    private readonly HashSet<ushort> _requested = [];

    /// <summary>Nothing before the first screen has loaded it.</summary>
    public static GlobalTip? Instance { get; private set; }

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        if (tmpMsg is not HunkAssetResBack { value: [SceneObject template, ..] }) return;
        _requested.Remove(tmpMsg.msgId);
        switch (tmpMsg.msgId)
        {
            case 25025: CreateErrorTip(template); break;
            case 25026: CreateWaitLoading(template); break;
            case 25027: _flyTip.Create(template); break;
            case 25028: _flyGameTip.Create(template); break;
            case 25029: CreateBroadcast(template); break;
            case 25030: CreateEchoMsg(template); break;
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        CreateFloatingTips();
        RegisterSelf(this, msgIds = [25025, 25026, 25027, 25028, 25030, 25029]);
        // The first press that has to wait finds it there.
        Request("Empty_WaitLoading.prefab", 25026);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) Instance = null;
    }

    /// <summary>Asks for a template, once until it comes.</summary>
    private void Request(string template, ushort reply)
    {
        if (_requested.Add(reply)) SendMsg(new HunkAssetRes(true, 19001, "common_prefab", template, reply));
    }
}
