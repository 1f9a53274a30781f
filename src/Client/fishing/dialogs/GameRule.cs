namespace Client.Fishing.GameFishRedPackage;

/// <summary>The rules of the room. A press outside closes them.</summary>
public sealed class GameRule() : RoomDialog("Image_GameIntroduceBg");
