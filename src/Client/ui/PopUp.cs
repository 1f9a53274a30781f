using Engine;

namespace Client.Ui;

/// <summary>Makes an object pop up whenever it is shown.</summary>
public sealed class PopUp : Component
{
    protected override void OnEnabled()
    {
        Tween.KillTarget(Object);
        Object.LocalScale = new(0.7f, 0.7f, 1);
        Object.TweenScale(1, 0.25).Ease(Ease.OutBack).RealTime();
    }
}
