using Engine;

namespace Client.Ui;

/// <summary>Opens with a little overshoot whenever it appears.</summary>
public sealed class PopUp : Component
{
    protected override void OnEnabled()
    {
        Tween.KillTarget(Object);
        Object.LocalScale = new(0.7f, 0.7f, 1);
        Object.TweenScale(1, 0.25).Ease(Ease.OutBack).RealTime();
    }
}
