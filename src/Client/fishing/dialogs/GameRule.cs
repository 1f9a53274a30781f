using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The rules of the room. A press outside closes them.</summary>
public sealed class GameRule() : RoomDialog("Image_GameIntroduceBg")
{
    protected override void OnFirstRun()
    {
        if (IsBossRoom)
        {
            Show("Rules_Sea", false);
            Object.FindBelow("Rules_Bosses")!.Active = true;
        }
        if (SeatItem.GoldPerCoin > 1 && GetUIComponent<Text>(IsBossRoom ? "Rules_Bosses" : "Rules_Sea") is { } rules)
            rules.Value = $"本渔场的1金币等于大厅的{SeatItem.GoldPerCoin}金币，座位上的数额已按此换算。\n{rules.Value}";
    }
}
