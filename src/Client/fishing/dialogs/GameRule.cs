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
        if (Preface is { } preface && GetUIComponent<Text>(IsBossRoom ? "Rules_Bosses" : "Rules_Sea") is { } rules) rules.Value = $"{preface}\n{rules.Value}";
    }

    /// <summary>What differs from the other rooms; null for nothing.</summary>
    private static string? Preface =>
        IsMatch ? "这里是积分大赛：捕鱼获得积分，最高积分计入每日、每周和每月排行。"
        : SeatItem.GoldPerCoin > 1 ? $"本渔场的1金币等于大厅的{SeatItem.GoldPerCoin}金币，座位上的数额已按此换算。"
        : null;
}
