using Client.Framework;
using Client.Ui;

namespace Client.Games.LongHu;

/// <summary>How the game is played.</summary>
public sealed class GameRule() : Dialog(35000, Handle<GameLongHuCombatBehaviour>, "Panel_Rule")
{
    public void OnClickExitButton() => Close();
}
