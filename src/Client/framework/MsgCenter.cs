using Engine;

namespace Client.Framework;

/// <summary>The client's root component. Creates the managers and passes each message to the manager of its group.</summary>
public sealed partial class MsgCenter : Component
{
    private readonly Dictionary<int, BaseManagerBase> _managers = [];

    public static MsgCenter? Instance { get; private set; }

    /// <summary>Sends a message. Also works for classes that aren't listeners.</summary>
    public static void Send(MsgBase msg)
    {
        if (Instance is { } center) center.SendToMsg(msg);
        else Log.Warn($"message {msg.msgId} was sent before the client has started");
    }

    /// <summary>The manager that delivers a message number, or that knows the objects of a module.</summary>
    public static BaseManagerBase ManagerOf(int id) =>
        Instance?._managers.GetValueOrDefault(id / 1000 * 1000)
            ?? throw new InvalidOperationException($"there is no manager for message {id}, or the client hasn't started yet");

    /// <summary>Whether any component is registered for this message.</summary>
    public static bool HasListener(ushort id) => Instance?._managers.GetValueOrDefault(id / 1000 * 1000)?.HasListener(id) == true;

    public void SendToMsg(MsgBase tmpMsg)
    {
        var group = tmpMsg.GetManager();
        if (_managers.TryGetValue(group, out var manager)) manager.ProcessEvent(tmpMsg);
        else if (group is not (17000 or 18000)) Log.Info($"未定义模块：{tmpMsg.msgId}");
    }

    /// <summary>Creates the managers. They must come first, because all other components register with them.</summary>
    internal void AddManagers()
    {
        Add<UIManagerMsg>();
        Add<NetManagerMsg>();
        Add<AssetManagerMsg>();
        Add<SoundManagerMsg>();
        Add<HallManagerMsg>();
        Add<GameManagerMsg>();
        Add<LoginManagerMsg>();
        Add<GameFishManagerMsg>();
        Add<GameCardsManagerMsg>();
        Add<GameFishRoomManagerMsg>();
        Add<GameFishRedPackageManagerMsg>();
        Add<GameFishRedPackageRoomManagerMsg>();
        Add<GameLongHuCombatManagerMsg>();
        Add<GameWhacMoleManagerMsg>();
        Add<GameStonManagerMsg>();
        Add<GameBraveManagerMsg>();
        Add<LuaManagerMsg>();

        void Add<T>()
            where T : BaseManagerBase, new()
        {
            var manager = AddComponent<T>();
            _managers[manager.Group] = manager;
        }
    }

    protected override void OnCreated() => Instance = this;
}
