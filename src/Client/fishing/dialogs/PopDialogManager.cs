using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Opens the dialogs of the room.</summary>
public sealed partial class PopDialogManager : FishRedPackageBase;
