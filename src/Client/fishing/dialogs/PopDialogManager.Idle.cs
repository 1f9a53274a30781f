using Client.Framework;
using Client.Ui;

namespace Client.Fishing.GameFishRedPackage;

// Warns a player who has been inactive for long. Without a reaction, the player loses the seat.
public partial class PopDialogManager
{
    private const int Patience = 10;

    private void PopExitTip()
    {
        GetHolon("Empty_ExitTipDialog")?.Active = true;
        var time = GetHolon("Text_Remaining")!.GetOrAddComponent<DownTime>();
        time.SetTotalTime(Patience);
        time.RegisterCallBackFunc(() =>
        {
            RoomMessages.ToHall.Send();
            GlobalTip.Instance?.HideByOutTime();
        });
        time.StartDownTime();
    }

    private void DeExitTip()
    {
        GetHolon("Text_Remaining")?.GetComponent<DownTime>()?.StopDownTime();
        GetHolon("Empty_ExitTipDialog")?.Active = false;
    }
}
