using Engine;

namespace Client.Framework;

/// <summary>Delivers the messages of one group of ids, and knows the named objects of its views.</summary>
public abstract class BaseManagerBase : ManagerBase
{
    private readonly Dictionary<string, SceneObject> _names = [];

    /// <summary>The thousand it owns.</summary>
    public abstract int Group { get; }

    /// <summary>Delivers what belongs to its group and hands on the rest.</summary>
    public void SendMsg(MsgBase msg)
    {
        if (msg.GetManager() == Group) ProcessEvent(msg);
        else MsgCenter.Send(msg);
    }

    /// <summary>The last object of a name replaces the ones before it.</summary>
    public virtual void RegisterHolon(string name, SceneObject obj) => _names[name] = obj;

    public void UnRegisterHolon(string name) => _names.Remove(name);

    /// <summary>Nothing when there is none, or when it was destroyed.</summary>
    public SceneObject? GetHolon(string name) => _names.GetValueOrDefault(name) is { IsAlive: true } obj ? obj : null;
}

/// <summary>A manager that everyone reaches through its type.</summary>
/// <param name="keepsFirst">Of several living objects of one name the first stays; otherwise the last takes its place.</param>
public abstract class BaseManagerBase<TSelf>(int group, bool keepsFirst = false) : BaseManagerBase
    where TSelf : BaseManagerBase<TSelf>
{
    private static TSelf? _instance;

    /// <summary>Made when the client starts, and made anew when it starts again.</summary>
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

/// <summary>For tables of cards, which only scripts bring.</summary>
public sealed class GameCardsManagerMsg() : BaseManagerBase<GameCardsManagerMsg>(29000);

public sealed class GameFishRedPackageRoomManagerMsg() : BaseManagerBase<GameFishRedPackageRoomManagerMsg>(31000);

public sealed class GameFishRedPackageManagerMsg() : BaseManagerBase<GameFishRedPackageManagerMsg>(32000);

public sealed class GameLongHuCombatManagerMsg() : BaseManagerBase<GameLongHuCombatManagerMsg>(35000, keepsFirst: true);

public sealed class GameWhacMoleManagerMsg() : BaseManagerBase<GameWhacMoleManagerMsg>(36000);

public sealed class GameStonManagerMsg() : BaseManagerBase<GameStonManagerMsg>(37000);

public sealed class GameBraveManagerMsg() : BaseManagerBase<GameBraveManagerMsg>(38000);

/// <summary>The range of the scripts.</summary>
public sealed class LuaManagerMsg() : BaseManagerBase<LuaManagerMsg>(0, keepsFirst: true);
