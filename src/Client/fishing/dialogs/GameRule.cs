namespace Client.Fishing.GameFishRedPackage;

/// <summary>The rules of the room. A press outside closes them.</summary>
public sealed class GameRule() : RoomDialog("Image_GameIntroduceBg")
{
    protected override void OnFirstRun()
    {
        if (!IsBossRoom) return;
        Show("Rules_Sea", false);
        Object.FindBelow("Rules_Bosses")!.Active = true;
    }
}
