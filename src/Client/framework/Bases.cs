using Engine;

namespace Client.Framework;

// One base for each module: what its components listen to, and where their objects are registered.

public class NetBase : ListenerBase<NetManagerMsg>;

public class SoundBase : ListenerBase<SoundManagerMsg>;

public class AssetBase : ListenerBase<AssetManagerMsg>;

public class LuaBase : ListenerBase<LuaManagerMsg>;

public class UIBase : ViewBase<UIManagerMsg, UIBehaviour>;

public class GameBase : ViewBase<GameManagerMsg, GameBehaviour>;

public class LoginBase : ViewBase<LoginManagerMsg, LoginBehaviour>;

public class HallBase : ViewBase<HallManagerMsg, HallBehaviour>
{
    public override SceneObject? GetHolon(string goName)
    {
        var obj = base.GetHolon(goName);
        if (obj == null) Log.Error($"[不是BUG]{goName}未找到");
        return obj;
    }

    protected SceneObject? GetTransform(string goName) => GetHolon(goName);
}

public class FishRoomBase : ViewBase<GameFishRoomManagerMsg, FishRoomBehaviour>;

public class FishBase : ViewBase<GameFishManagerMsg, FishBehaviour>;

public class FishRedPackageRoomBase : ViewBase<GameFishRedPackageRoomManagerMsg, FishRedPackageRoomBehaviour>;

public class FishRedPackageBase : ViewBase<GameFishRedPackageManagerMsg, FishRedPackageBehaviour>;

public class LongHuCombatBase : ViewBase<GameLongHuCombatManagerMsg, GameLongHuCombatBehaviour>;

public class WhacMoleBase : ViewBase<GameWhacMoleManagerMsg, GameWhacMoleBehaviour>;

public class StonBase : ViewBase<GameStonManagerMsg, GameStonBehaviour>;

public class BraveBase : ViewBase<GameBraveManagerMsg, GameBraveBehaviour>;
