/*
 * Shows the progress towards the next cash draw, runs the draw and exchanges the collected sum.
 * Texts and button come from DataManager.RedBagData through Refresh, which runs at the start, on
 * status messages and after a draw. GoGetRedBag asks the server, and StartAction plays the result
 * before Refresh and the award reveal it. _isDrawing holds back status updates in between.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Draws for cash red packets, which are earned by shots. Their sum can be exchanged for tickets.</summary>
public sealed class RegBagDialog() : RoomDialog("PopRedBag_Panel")
{
    private const int Prizes = 5;

    /// <summary>
    /// Set when a draw is requested and cleared only by Refresh, so every way out of a draw must
    /// end there.
    /// </summary>
    private bool _isDrawing;

    private static DataManager? Store => DataManager.Instance;

    public void GoGetRedBag()
    {
        _isDrawing = true;
        GetUIComponent<Button>("PopRedBag_Go")?.Interactable = false;
        // StartAction gets the answer. Without one, Refresh unlocks the dialog and enables the
        // button again if a draw is still due.
        Store?.Ask<CMD_S_CashRedResult>(this, TableRequests.DrawCash.Of(), StartAction, Refresh);
    }

    public void ExchangeBtn()
    {
        // Both outcomes close the dialog; with an answer, the award appears after that.
        Store?.Ask<CMD_S_CashRedPacketExchange>(this, TableRequests.ExchangeCash.Of(), (_, award) =>
        {
            OnClickClose();
            award.Show();
        }, () => OnClickClose());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Shots behind the dialog send updates. During a draw they are ignored, so that they don't reveal its result.
        On(RoomMessages.CashRedStatus, _ =>
        {
            if (!_isDrawing) Refresh();
        });
    }

    protected override void OnFirstRun()
    {
        Show("PopRedBag_Light", false);
        if (Store is not { RedBagData: { } task } store) return;
        for (var i = 0; i < Prizes; i++) GetHolon($"PopRedBag_{i + 1}")!.GetBelow<Text>()!.Value = $"{task.fRedPacket[i]}元红包";
        Refresh();
        store.CallBackNewPlayerTime += UpdateLeaveTime;
        // Writes the remaining time now instead of waiting for the next call of the event. Less
        // than a minute leaves the text as it is.
        if (store.NewPlaydt is { TotalMinutes: >= 1 } left) UpdateLeaveTime(left.Days, left.Hours, left.Minutes);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The store would otherwise keep calling a destroyed dialog. If OnFirstRun returned before
        // subscribing, this does nothing.
        Store?.CallBackNewPlayerTime -= UpdateLeaveTime;
    }

    private void UpdateLeaveTime(int days, int hours, int mins) => Write("PopRedBag_LeaveTime", $"{days}天{hours}小时{mins}分");

    private void Refresh()
    {
        _isDrawing = false;
        if (Store?.RedBagData is not { } task) return;
        Write("PopRedBag_Exchang", $"{task.fMeRedPacket:0.##}");
        Write("PopRedBag_RoomLeaveTimes", $"{task.wTaskTimes}");
        // With 30 of 100 shots, the button is off and the text asks for 70 more. At 100 it is
        // ready, provided that draws are left.
        var isReady = task.nFireMul >= task.nAllFireMul;
        GetUIComponent<Button>("PopRedBag_Go")?.Interactable = isReady && task.wTaskTimes > 0;
        // When all draws are used up, further shots don't earn more.
        Write("PopRedBag_NeedNumber", isReady || task.wTaskTimes == 0 ? "抽取红包" : $"还需{task.nAllFireMul - task.nFireMul}发");
    }

    /// <summary>Runs the light over the prizes until it stops at the one that was drawn.</summary>
    private void StartAction(CMD_S_CashRedResult drawn, Award award)
    {
        var light = GetHolon("PopRedBag_Light")!;
        light.Active = true;
        light.LocalScale = new(1);
        var prize = GetHolon($"PopRedBag_{drawn.nResultIndex + 1}")!;
        var shown = 0;
        // Two full runs over the five prizes come first, then one to the result: index 2 ends at
        // prize 3 after 0.45 seconds. Each run starts at prize 1 again.
        new Sequence().Owner(light)
            .Append(Run(Prizes, 2, Ease.InExpo))
            .Append(Run(Prizes, 0.8, Ease.OutQuad))
            .Append(Run(drawn.nResultIndex + 1, (drawn.nResultIndex + 1) * 0.15, Ease.OutCubic))
            .Append(prize.TweenScale(1.2f, 0.5).Ease(Ease.OutBack))
            .Join(light.TweenScale(1.2f, 0.5).Ease(Ease.OutBack))
            .Append(prize.TweenScale(1, 0.3))
            .OnComplete(() =>
            {
                Refresh();
                award.Show();
            });

        Tween Run(int to, double seconds, Ease ease) => Tween.Value(1f, to, seconds, at =>
        {
            // The tween reports fractions such as 2.3 and 2.7, which both mean prize 2. The light
            // moves and the sound plays only when the whole number changes.
            if (shown == (int)at) return;
            shown = (int)at;
            light.LocalPosition = GetHolon($"PopRedBag_{shown}")!.LocalPosition;
            SoundManager.Play("fish_sound2/underwater");
        }).Ease(ease);
    }
}
