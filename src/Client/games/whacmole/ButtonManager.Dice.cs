using Client.Framework;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;

namespace Client.Games.GameWhacMole;

// Dice at the seat of a player who has beaten a dice mole.
public sealed partial class ButtonManager
{
    public static int GetDiceMulti(byte[] data) => data[0] + data[1];

    /// <summary>Rolls both dice at a seat, and then shows the win and its multiplier.</summary>
    public void PlayDiceSkelda(byte[] data, long AddScore, long CurScore, int chairId)
    {
        Roll(1, null);
        Tween.After(0.15, () => Roll(2, ShowProduct), realTime: true, this);

        void Roll(int die, Action? done)
        {
            Show($"Player{chairId}Dice{die}", true);
            WhacMoleFour.SetSGAnimation(GetUIComponent<Skeleton>($"Player{chairId}Dice{die}"), $"animation{data[die - 1]}", false, done);
        }

        void ShowProduct()
        {
            Show($"Player{chairId}DiceMulti", true);
            Write($"Player{chairId}DiceMulti", $"{AddScore} x{GetDiceMulti(data)}");
            Tween.After(0.75, () =>
            {
                HideDice(chairId);
                if (chairId == Self) SendMsg(new MsgDiceMoleEffect(MoleMessages.ShowDice, chairId, false, AddScore, CurScore, data));
                else Pay(chairId, AddScore * GetDiceMulti(data));
            }, realTime: true, this);
        }
    }

    /// <summary>Rolls both dice over the whole screen.</summary>
    public void PlayDiceSkeldaType2(byte[] data, long AddScore, long CurScore, int chairid) =>
        SendMsg(new MsgDiceMoleEffect(MoleMessages.ShowDice, chairid, true, AddScore, CurScore, data));

    private void HideDice(int seat)
    {
        Show($"Player{seat}DiceMulti", false);
        Show($"Player{seat}Dice1", false);
        Show($"Player{seat}Dice2", false);
    }
}
