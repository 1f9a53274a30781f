using Client.Fishing.GameFish;
using Client.Framework;
using Client.Login;
using Client.Ui;
using Engine;

namespace Client.Games.LongHu;

/// <summary>Opens dialogs over the dragon-and-tiger room, and blocks touches until the player has proved their age.</summary>
public sealed class PopDialogManager : LongHuCombatBase
{
    protected override void OnCreated()
    {
        Dialogs.OpenOver(GetHolon("Empty_PopDialogManager")!, inRoom: true, Dialogs.PlayInRoom);
        On(CardMessages.OpenSettings, () => Dialogs.Open<SettingDialog>());
        On(CardMessages.OpenRules, () => Dialogs.Open<GameRule>());
        On(CardMessages.CertificationLoaded, () => Dialogs.Open<CertificationDialog>());
        On(CardMessages.CoverTable, Empty_InputMaskStatus);

        // A touch opens the form again after the player has closed it.
        EventTriggerListener.Get(GetHolon("Empty_InputMask1")!).onClick = static _ => Dialogs.Open<CertificationDialog>();
    }

    private void Empty_InputMaskStatus(bool on) => GetUIComponent<Image>("Empty_InputMask1")?.CatchesTouches = on;
}
