using Client.Framework;
using Engine;

namespace Client.Ui;

/// <summary>Shows messages to the player, on top of everything else. Its parts are created when they are first needed.</summary>
public sealed partial class GlobalTip : LoginBase
{
    private readonly HashSet<ushort> _requested = [];

    /// <summary>Null until the first screen has created it.</summary>
    public static GlobalTip? Instance { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        CreateFloatingTips();
        OnTemplate(TipMessages.Box, CreateErrorTip);
        OnTemplate(TipMessages.WaitingSign, CreateWaitLoading);
        OnTemplate(TipMessages.FloatingTip, _flyTip.Create);
        OnTemplate(TipMessages.GameTip, _flyGameTip.Create);
        OnTemplate(TipMessages.Broadcast, CreateBroadcast);
        OnTemplate(TipMessages.TestLines, CreateEchoMsg);
        // Loaded in advance, because the sign must appear immediately when it is needed.
        Request("Empty_WaitLoading.prefab", TipMessages.WaitingSign);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) Instance = null;
    }

    private void OnTemplate(Message<HunkAssetResBack> message, Action<SceneObject> create) => On(message, reply =>
    {
        if (reply.value is not [SceneObject template, ..]) return;
        _requested.Remove(message);
        create(template);
    });

    /// <summary>Requests a template, unless it is being loaded already.</summary>
    private void Request(string template, ushort reply)
    {
        if (_requested.Add(reply)) SendMsg(new HunkAssetRes(true, AssetMessages.Load, "common_prefab", template, reply));
    }
}
