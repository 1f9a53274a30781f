using Engine;

namespace Client.Framework;

/// <summary>Delivers the messages of one group, and finds the named objects of its views.</summary>
public abstract class BaseManagerBase : ManagerBase
{
    private readonly Dictionary<string, SceneObject> _names = [];

    /// <summary>The first message number of this group: a multiple of 1000.</summary>
    public abstract int Group { get; }

    /// <summary>Delivers messages of this group, and passes all others to their own manager.</summary>
    public void SendMsg(MsgBase msg)
    {
        if (msg.GetManager() == Group) ProcessEvent(msg);
        else MsgCenter.Send(msg);
    }

    /// <summary>Registers an object by name. It replaces an earlier object of that name.</summary>
    public virtual void RegisterHolon(string name, SceneObject obj) => _names[name] = obj;

    public void UnRegisterHolon(string name) => _names.Remove(name);

    /// <summary>The object of that name; null if there is none or it was destroyed.</summary>
    public SceneObject? GetHolon(string name) => _names.GetValueOrDefault(name) is { IsAlive: true } obj ? obj : null;
}

/// <summary>A manager with a static instance.</summary>
/// <param name="keepsFirst">Whether the first of several living objects of the same name stays registered, instead of the last.</param>
public abstract class BaseManagerBase<TSelf>(int group, bool keepsFirst = false) : BaseManagerBase
    where TSelf : BaseManagerBase<TSelf>
{
    private static TSelf? _instance;

    /// <summary>The manager of the running client. A restart of the client creates a new one.</summary>
    public static TSelf Instance => _instance ?? throw new InvalidOperationException($"{typeof(TSelf).Name} does not exist before the client has started");

    public override int Group => group;

    public override void RegisterHolon(string name, SceneObject obj)
    {
        if (!keepsFirst || GetHolon(name) == null) base.RegisterHolon(name, obj);
    }

    protected override void OnCreated() => _instance = (TSelf)this;
}

public sealed class NetManagerMsg() : BaseManagerBase<NetManagerMsg>(15000);

public sealed class UIManagerMsg() : BaseManagerBase<UIManagerMsg>(16000);

public sealed class AssetManagerMsg() : BaseManagerBase<AssetManagerMsg>(19000);

public sealed class SoundManagerMsg() : BaseManagerBase<SoundManagerMsg>(21000);

public sealed class GameManagerMsg() : BaseManagerBase<GameManagerMsg>(24000);

public sealed class LoginManagerMsg() : BaseManagerBase<LoginManagerMsg>(25000);

public sealed class HallManagerMsg() : BaseManagerBase<HallManagerMsg>(26000);

public sealed class GameFishRoomManagerMsg() : BaseManagerBase<GameFishRoomManagerMsg>(27000);

public sealed class GameFishManagerMsg() : BaseManagerBase<GameFishManagerMsg>(28000);

/// <summary>Messages of card games, which exist only in scripts.</summary>
public sealed class GameCardsManagerMsg() : BaseManagerBase<GameCardsManagerMsg>(29000);

public sealed class GameFishRedPackageRoomManagerMsg() : BaseManagerBase<GameFishRedPackageRoomManagerMsg>(31000);

public sealed class GameFishRedPackageManagerMsg() : BaseManagerBase<GameFishRedPackageManagerMsg>(32000);

public sealed class GameLongHuCombatManagerMsg() : BaseManagerBase<GameLongHuCombatManagerMsg>(35000, keepsFirst: true);

public sealed class GameWhacMoleManagerMsg() : BaseManagerBase<GameWhacMoleManagerMsg>(36000);

public sealed class GameStonManagerMsg() : BaseManagerBase<GameStonManagerMsg>(37000);

public sealed class GameBraveManagerMsg() : BaseManagerBase<GameBraveManagerMsg>(38000);

/// <summary>Messages that scripts define for themselves.</summary>
public sealed class LuaManagerMsg() : BaseManagerBase<LuaManagerMsg>(0, keepsFirst: true);
