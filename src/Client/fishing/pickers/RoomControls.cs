/*
 * Lets LevelPage serve both the 2D and the 3D template by giving the object name that each one
 * uses for the same role.
 */
namespace Client.Fishing.Pickers;

/// <summary>Names of the controls in the template of a level page.</summary>
internal sealed record RoomControls(string Name, string Diamond, string Coin, string Award, string Vip, string Border, string Back, string AddCoin,
    string AddDiamond, string Exchange, string Centre)
{
    /// <summary>
    /// The names are passed by position and are all strings, so a swapped pair still compiles and
    /// binds the wrong control.
    /// </summary>
    public static readonly RoomControls Flat = new("Text_NormalPlayerName_Room", "Text_NormalRoomDiamond", "Text_NormalRoomCoin", "Text_NormalRoomAward",
        "Text_NormalPlayerVip_Room", "Image_PlayerHeadBorder_Room", "Button_FishBack_Room", "Button_RoomCoinBg", "Button_RoomDiamondBg", "Button_RoomAwardBg",
        "Button_RoomPCenter");

    public static readonly RoomControls Deep = new("Text_PlayerName_3DRoom", "Text_3DRoomDiamond", "Text_3DRoomCoin", "Text_3DRoomAward",
        "Text_PlayerVip_3DRoom", "Image_PlayerHeadBorder_3DRoom", "Button_FishBack_3DRoom", "Button_3DRoomCoinBg", "Button_3DRoomDiamondBg",
        "Button_3DRoomAwardBg", "Button_3DRoomPCenter");
}
