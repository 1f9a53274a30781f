using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Client.Ui;

namespace Client.Games.LongHu;

/// <summary>The fold-out menu of the room.</summary>
public sealed class ButtonManager : LongHuCombatBase
{
    private int m_sysbtnState;

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    public void OnClickArrow()
    {
        Click();
        GetHolon("Image_Function")?.Active = ++m_sysbtnState % 2 == 1;
    }

    public void OnClickSetting()
    {
        Click();
        CardMessages.OpenSettings.Send();
    }

    public void OnClickRule()
    {
        Click();
        CardMessages.OpenRules.Send();
    }

    public void OnClickOtherBackHall()
    {
        Click();
        Functions.CameraBlur(GameCamera.FishCamera, true);
        GlobalTip.Instance?.ShowMessageBoxOkCanel("是否退出房间", () => CardMessages.Leave.Send(), static () => Functions.CameraBlur(GameCamera.FishCamera, false));
    }

    private void Click() => CallBackFishSound?.Invoke(FishSoundType.Click);
}
