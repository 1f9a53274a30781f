using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Who has not shot for long gives his seat to somebody else, unless he shoots again.
public sealed partial class PopDialogManager
{
    private const int Patience = 10;

    private int curTime;

    private void PopExitTip()
    {
        curTime = Patience;
        GetHolon("Empty_ExitTipDialog")?.Active = true;
        CancelCalls(updateTime);
        CallEvery(0, 1, updateTime);
    }

    private void DeExitTip()
    {
        CancelCalls(updateTime);
        GetHolon("Empty_ExitTipDialog")?.Active = false;
    }

    private void updateTime()
    {
        if (--curTime >= 0)
        {
            GetUIComponent<Text>("Text_Remaining")?.Value = $"{curTime}";
            return;
        }
        CancelCalls(updateTime);
        SendMsg(new MsgBase(32222));
        GlobalTip.Instance?.HideByOutTime();
    }
}
