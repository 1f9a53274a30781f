using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Opens dialogs at a table when room messages ask for them. It is also their parent object.</summary>
public partial class PopDialogManager : FishRedPackageBase
{
    protected override void OnCreated()
    {
        AddBehaviour();
        Dialogs.OpenOver(Object, inRoom: true, Dialogs.PlayInRoom);
        AddMessages();
    }

    protected virtual void AddMessages()
    {
        On(RoomMessages.ShowIdleTip, PopExitTip);
        On(RoomMessages.HideIdleTip, DeExitTip);
        On(RoomMessages.OpenSettings, () => Dialogs.Open<GameFish.SettingDialog>());
        On(RoomMessages.OpenOnlineRewards, () => Dialogs.Open<FishOnline>());
        On(RoomMessages.ChooseTorpedo, m => Dialogs.Open<FishYuLeiSelect>(dialog => dialog.RefreshIcon(m)));
        On(RoomMessages.OpenExit, () => Dialogs.Open<ExitDialog>());
        On(RoomMessages.ShowLevelUp, ShowLevelUpAfterCatch);
        On(RoomMessages.OfferLoaded, InitializeBankruptcy);
    }

    /// <summary>Closes the dialog that a script has opened under the name "PopDlg".</summary>
    public void ExitAccountDlg()
    {
        if (Find("PopDlg") is not { } dialog) return;
        Functions.CameraBlur(GameCamera.FishCamera, false);
        dialog.Destroy();
    }

    /// <summary>Lets the player see the catch that has brought the level.</summary>
    private void ShowLevelUpAfterCatch(MsgIntArrayInt level)
    {
        if (SeatManager.Instance?.GetMySelfSeat() is { AwaitsCoins: true })
            Tween.After(CoinFlight.Seconds + Motion.CountSeconds, () => ShowLevelUp(level), realTime: false, this);
        else ShowLevelUp(level);
    }

    private void ShowLevelUp(MsgIntArrayInt level)
    {
        if (EffectMananger.Instance?.CoversRoom == true || MiniGameManager.Instance?.IsPlaying == true || FishManager.Instance?.PaysPlayer == true)
            Tween.After(1, () => ShowLevelUp(level), realTime: true, this);
        else Dialogs.Open<LevelUpPop>(dialog => dialog.Fill(level, () => ShowLevelUp(level)));
    }
}
