/*
 * Ties each module's components to a group number and a behaviour type, which the view classes
 * hand to their base constructor as a number and a `Handle` method. The number and the type must
 * stay paired, and the numbers distinct, or modules would share a group. The listener classes at
 * the top pass neither.
 */
using Engine;

namespace Client.Framework;

// The base classes of each module's components. Their group number selects the manager that delivers their messages and registers their objects.

public class NetBase : ListenerBase;

public class SoundBase : ListenerBase;

public class AssetBase : ListenerBase;

public class LuaBase : ListenerBase;

public class UIBase() : ViewBase(16000, Handle<UIBehaviour>);

public class GameBase() : ViewBase(24000, Handle<GameBehaviour>);

public class LoginBase() : ViewBase(25000, Handle<LoginBehaviour>);

public class HallBase() : ViewBase(26000, Handle<HallBehaviour>)
{
    /// <summary>
    /// Passes the base result through `Found` together with the name that was looked up.
    /// `GetTransform` calls this override, so both lookups behave alike.
    /// </summary>
    public override SceneObject? GetHolon(string goName) => Found(base.GetHolon(goName), goName);

    protected SceneObject? GetTransform(string goName) => GetHolon(goName);
}

public class FishRoomBase() : ViewBase(27000, Handle<FishRoomBehaviour>);

public class FishBase() : ViewBase(28000, Handle<FishBehaviour>);

public class FishRedPackageRoomBase() : ViewBase(31000, Handle<FishRedPackageRoomBehaviour>);

public class FishRedPackageBase() : ViewBase(32000, Handle<FishRedPackageBehaviour>);

public class LongHuCombatBase() : ViewBase(35000, Handle<GameLongHuCombatBehaviour>);

public class WhacMoleBase() : ViewBase(36000, Handle<GameWhacMoleBehaviour>);

public class StonBase() : ScriptGameBase(37000, Handle<GameStonBehaviour>);

public class BraveBase() : ScriptGameBase(38000, Handle<GameBraveBehaviour>);
