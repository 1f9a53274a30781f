using Client.Boot;
using Client.Framework;
using Engine;

namespace Client.Games.LongHu;

/// <summary>Menu of the dragon-and-tiger room, which opens below a button.</summary>
public sealed class ButtonManager : LongHuCombatBase
{
    private int m_sysbtnState;

    public void OnClickArrow()
    {
        var isOpen = ++m_sysbtnState % 2 == 1;
        GetHolon("Image_Function")?.Active = isOpen;
        GetUIComponent<Shortcut>("Button_Function")?.On = isOpen;
    }

    public void OnClickSetting() => CardMessages.OpenSettings.Send();

    public void OnClickRule() => CardMessages.OpenRules.Send();

    public void OnClickOtherBackHall() => SceneManager.Instance.AskToLeave("是否退出房间", () => CardMessages.Leave.Send());
}
