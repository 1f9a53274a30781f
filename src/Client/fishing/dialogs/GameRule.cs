namespace Client.Fishing.GameFishRedPackage;

/// <summary>The rules of the room. A press anywhere closes them.</summary>
public sealed class GameRule() : RoomDialog("Image_GameIntroduceBg");
