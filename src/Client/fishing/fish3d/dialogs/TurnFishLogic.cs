using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>The prize wheel of a caught turntable fish. The player starts it, or it starts by itself after five seconds.</summary>
public sealed class TurnFishLogic() : RoomDialog("Panel_TurnFish")
{
    private const int Amounts = 7;
    private const int Patience = 5;
    private const float CellWidth = 130;
    private const double DisappearTime = 1.5;

    private long[] ResultData = [];
    private int ResultIndex;
    private PrizeRing _ring = null!;
    private bool _turns;

    /// <param name="data">Seven amounts, followed by the index of the one that was won.</param>
    public void SetResultData(long[] data)
    {
        ResultData = data;
        ResultIndex = data[^1] is >= 0 and < Amounts and var index ? (int)index : 0;
        for (var i = 0; i < Amounts; i++) Cell(i).GetBelow<Text>()!.Value = $"金币X{data[i]}";
        Tween.Value((float)Patience, 0f, Patience, left => Write("TimeTxt", $"({MathF.Ceiling(left)}s)")).Ease(Ease.Linear).Id(this).Owner(this)
            .OnComplete(() =>
            {
                CallBackHallSound?.Invoke(HallSoundType.Click);
                StartAction();
            });
    }

    public void StartAction()
    {
        if (_turns) return;
        _turns = true;
        Tween.Kill(this);
        Show("TimeTxt", false);
        GetUIComponent<Button>("ActionBtn")?.Interactable = false;
        _ring.Turn(ResultIndex, OnStopped);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Show("Turn_Shine", false);
        _ring = new PrizeRing([.. Enumerable.Range(0, Amounts).Select(Cell)], CellWidth);
        _ring.Place(0);
    }

    private SceneObject Cell(int i) => GetHolon($"cell{i}")!;

    /// <summary>Tells the server that the player has seen the result, which is then paid.</summary>
    private void OnStopped()
    {
        Show("Turn_Shine", true);
        Tween.After(DisappearTime, () =>
        {
            TableRequests.BonusSeen.Send(ResultData[ResultIndex], 0);
            Object.Destroy();
            (GameFishRedPackage.EffectMananger.Instance as EffectMananger)?.ShowTurnFishWin(ResultData[ResultIndex]);
        }, realTime: true, this);
    }
}
