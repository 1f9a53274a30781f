using Client.Framework;
using Client.Ui;

namespace Client.Fishing.Fish3D;

/// <summary>Opens dialogs at a table of the 3D room, including those for energy and the golden pig.</summary>
public sealed class PopDialogManager : GameFishRedPackage.PopDialogManager
{
    protected override void AddMessages()
    {
        base.AddMessages();
        On(RoomMessages.TurnFishWon, m => Dialogs.Open<TurnFishLogic>(dialog => dialog.SetResultData(m)));
        On(RoomMessages.OpenPigWinners, () => Dialogs.Open<PigListDialog>());
        On(RoomMessages.OpenDraw, () => Dialogs.Open<DrawDialog>());
        On(RoomMessages.OpenTurnBox, () => Dialogs.Open<TurnBoxLogic>());
    }
}
