/*
 * Runs the wheel from one message to its payout. PlayEffectSeaBossFishDead fills a pooled wheel
 * with amounts and factors, then a single Sequence turns the table, runs the lights and shows the
 * total. The result is already fixed in the message by iAwardIndex and iMulIndex, and the
 * animation only leads to it. _endWheel holds End while a wheel runs, which makes CoversRoom true
 * and lets the next message finish this wheel early.
 */
using Client.Framework;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// The wheel after a god of the sea was caught: it stops at an amount, then at a factor for it.
public partial class EffectMananger
{
    private const float Sector = 22.5f;
    private const int Lights = 6;

    /// <summary>Pays the winnings of the running wheel and removes it.</summary>
    private Action? _endWheel;

    private void PlayEffectSeaBossFishDead(MsgPropertyDataExSeaBossDead msg)
    {
        const string pool = "SeaBossTurntableEffect";
        const string id = "SeaBossTurntable";
        // Has to come before the new sequence starts, because both use the same id and End kills
        // by id.
        _endWheel?.Invoke();
        if (Take(pool, default) is not { } wheel)
        {
            // Without a wheel to show, the callback still runs, so the winnings aren't held back.
            msg.CallBack?.Invoke();
            return;
        }
        _endWheel = End;
        wheel.AnchoredPosition = default;
        string[] parts =
        [
            "Empty_Turn_Score", "Empty_Turn_Mul", "Empty_Turn_AllScore", "fx_Turn_Score", "fx_Turn_Mul", "fx_Turn_AllScore", "fx_Arrow", "fx_Boom",
            "fx_xuanzhong_da",
        ];
        Show(false, parts);
        ShowOnly("fx_xuanzhong_", 0);
        ShowOnly("fx_sj_", 0);
        for (var i = 0; i < msg.iAwardValue.Length; i++) Write($"Text_Turn_{i}", msg.iAwardValue[i].ToString());
        for (var i = 0; i < Lights; i++) Write($"Text_Mul_{i}", $"x{msg.dMulValue[i]}");
        Write("Text_Mul", "");
        Log.Info($"开启转轮,iAwardIndex={msg.iAwardIndex}");

        ShowWhole(wheel);
        var table = wheel.FindBelow("Image_TurnTable")!;
        table.LocalAngles = default;
        var times = msg.dMulValue[msg.iMulIndex];
        // Index 3 turns the table to 3 * 22.5 + 1440 = 1507.5 degrees, four full turns and the
        // sector. For the lights, iMulIndex 2 counts to 26, and 26 % 6 + 1 is light 3, the one
        // marked afterwards. Both take 8 seconds together, so the inserts at 9, 10 and 11 follow
        // them.
        new Sequence()
            .Append(Tween.Value(0, (msg.iAwardIndex * Sector) + 1440, 4, angle => table.LocalAngles = new(0, 0, angle)).Ease(Ease.InOutQuart))
            .Callback(() =>
            {
                Log.Info("转盘结束");
                Show(true, "fx_Arrow", "Empty_Turn_Score", "fx_Turn_Score");
                Write("Text_Score_Up", $"{msg.iAwardValue[msg.iAwardIndex]}x");
            })
            .Append(Tween.Value(0, msg.iMulIndex + (4 * Lights), 4, step => ShowOnly("fx_sj_", (step % Lights) + 1)))
            .Callback(() =>
            {
                ShowOnly("fx_sj_", 0);
                ShowOnly("fx_xuanzhong_", msg.iMulIndex + 1);
            })
            .Insert(9, () =>
            {
                Log.Info("倍率结束");
                ShowOnly("fx_xuanzhong_", 0);
                Show(true, "fx_xuanzhong_da", "Empty_Turn_Mul", "fx_Turn_Mul");
                Write("Text_Mul", $"x{times}");
                Write("Text_Mul_Up", $"{times}=");
            })
            .Insert(10, () =>
            {
                Log.Info("顶部结束");
                Show(true, "Empty_Turn_AllScore", "fx_Boom");
                Write("Text_AllScore_Up", msg.iAllScore.ToString());
            })
            .Insert(11, () =>
            {
                Log.Info("销毁动画");
                End();
            })
            .Id(id)
            .Owner(wheel);

        void End()
        {
            // Cleared before the callback, so that a new wheel started from there doesn't end this
            // one again and pay twice.
            _endWheel = null;
            Tween.Kill(id);
            msg.CallBack?.Invoke();
            Return(pool, wheel);
        }

        void Show(bool on, params string[] names)
        {
            foreach (var name in names) wheel.FindBelow(name)!.Active = on;
        }

        void ShowOnly(string family, int number)
        {
            // Children count from 1, so number 0 turns the whole family off.
            for (var i = 1; i <= Lights; i++) wheel.FindBelow(family + i)!.Active = i == number;
        }

        void Write(string name, string text) => wheel.FindBelow(name)?.GetComponent<Text>()?.Value = text;
    }
}
