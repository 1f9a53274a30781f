using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Opens dialogs at a table when room messages ask for them. It is also their parent object.</summary>
public partial class PopDialogManager : FishRedPackageBase
{
    /// <summary>New levels that the player hasn't been shown yet.</summary>
    private readonly List<MsgIntArrayInt> _newLevels = [];

    /// <summary>Whether there is something that the player should see or read before a new level, such as the level before it.</summary>
    private static bool IsPlayerBusy => Dialogs.IsAnyOpen || GlobalTip.Instance?.IsBoxOpen == true
        || MiniGameManager.Instance?.IsPlaying == true || FishManager.Instance?.PaysPlayer == true
        || EffectMananger.Instance is { CoversRoom: true } or { IsAnnouncing: true };

    protected override void OnCreated()
    {
        AddBehaviour();
        Dialogs.OpenOver(Object, inRoom: true, Dialogs.PlayInRoom);
        AddMessages();
    }

    /// <summary>A player who leaves the table before a new level could be shown sees its gifts in the hall or at the next table.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var level in _newLevels)
            Award.Of([.. level.m_nIntGoodIdArray.Zip(level.m_nIntGoodCountArray, static (goods, count) => (goods, (decimal)count))]).Show();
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
        _newLevels.Add(level);
        if (SeatManager.Instance?.GetMySelfSeat() is { AwaitsCoins: true })
            Tween.After(CoinFlight.Seconds + Motion.CountSeconds, ShowLevelUp, realTime: false, this);
        else ShowLevelUp();
    }

    /// <summary>Shows the lowest of the new levels: a level that made room for a bonus game comes again, before those after it.</summary>
    private void ShowLevelUp()
    {
        if (IsPlayerBusy)
        {
            Tween.After(1, ShowLevelUp, realTime: true, this);
            return;
        }
        var level = _newLevels.MinBy(static level => level.value)!;
        _newLevels.Remove(level);
        Dialogs.Open<LevelUpPop>(dialog => dialog.Fill(level, () => ShowLevelUpAfterCatch(level)));
    }
}
