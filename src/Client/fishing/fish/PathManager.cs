using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The ways on which fish swim.</summary>
public sealed partial class PathManager : FishRedPackageBase;
