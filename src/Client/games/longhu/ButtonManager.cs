/*
 * Turns menu presses into messages that other classes act on.
 */
using Client.Boot;
using Client.Framework;

namespace Client.Games.LongHu;

/// <summary>Menu of the dragon-and-tiger room, which opens below a button.</summary>
public sealed class ButtonManager : LongHuCombatBase
{
    private int m_sysbtnState;

    /// <summary>
    /// The counter rises first: press one gives 1 % 2 = 1 and opens, press two gives 0 and closes.
    /// </summary>
    public void OnClickArrow() => GetHolon("Image_Function")?.Active = ++m_sysbtnState % 2 == 1;

    public void OnClickSetting() => CardMessages.OpenSettings.Send();

    public void OnClickRule() => CardMessages.OpenRules.Send();

    public void OnClickOtherBackHall() => SceneManager.Instance.AskToLeave("是否退出房间", () => CardMessages.Leave.Send());
}
