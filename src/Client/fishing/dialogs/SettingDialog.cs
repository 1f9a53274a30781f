using Client.Login;

namespace Client.Fishing.GameFish;

/// <summary>The settings at a table, without those for the account.</summary>
public sealed class SettingDialog : SetDialog
{
    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        GetHolon("Button_BagAccpetRecordGuild")?.Active = false;
        GetHolon("Empty_Set_Button_Cut")?.Active = false;
        GetHolon("Button_Disclaimer")?.Active = true;
        Panel?.SizeDelta = new(640, 360);
    }
}
