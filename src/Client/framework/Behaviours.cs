/*
 * Declares empty subclasses of `BaseBehaviour` that differ only in their type, which is what
 * `Handle` in the module base classes is given. Each instance caches its own `FullName`, even when
 * several sit on one object.
 */
namespace Client.Framework;

// One class for each module, so that an object can belong to several modules.

public sealed class UIBehaviour : BaseBehaviour;

public sealed class GameBehaviour : BaseBehaviour;

public sealed class LoginBehaviour : BaseBehaviour;

public sealed class HallBehaviour : BaseBehaviour;

public sealed class FishRoomBehaviour : BaseBehaviour;

public sealed class FishBehaviour : BaseBehaviour;

public sealed class FishRedPackageRoomBehaviour : BaseBehaviour;

public sealed class FishRedPackageBehaviour : BaseBehaviour;

public sealed class GameLongHuCombatBehaviour : BaseBehaviour;

public sealed class GameWhacMoleBehaviour : BaseBehaviour;

public sealed class GameStonBehaviour : BaseBehaviour;

public sealed class GameBraveBehaviour : BaseBehaviour;
