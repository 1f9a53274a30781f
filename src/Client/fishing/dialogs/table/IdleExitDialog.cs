using Client.Framework;
using Engine;

namespace Client.Fishing.GameFish;

/// <summary>Counts down ten seconds, then sends the request to leave every second. For templates and scripts.</summary>
public sealed class IdleExitDialog : FishBase
{
    private const double Patience = 10;

    private double idleTime;

    protected override void OnCreated() => AddBehaviour();

    protected override void OnEnabled()
    {
        idleTime = Time.Now;
        OnUpdate();
        Tween.Every(1, OnUpdate, realTime: false, this, id: this);
    }

    protected override void OnDisabled() => Tween.Kill(this);

    private void OnUpdate()
    {
        var remaining = Math.Clamp(Patience - (Time.Now - idleTime), 0, Patience);
        GetUIComponent<Text>("Text_Remaining")?.Value = $"{Math.Ceiling(remaining)}";
        if (remaining <= 0) OlderRoomMessages.ToHall.Send();
    }
}
