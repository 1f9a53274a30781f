using Client.Framework;
using Client.Ui;

namespace Client.Games.LongHu;

/// <summary>Dialog with the rules of dragon-and-tiger.</summary>
public sealed class GameRule() : Dialog(35000, Handle<GameLongHuCombatBehaviour>, "Panel_Rule")
{
    public void OnClickExitButton() => Close();
}
