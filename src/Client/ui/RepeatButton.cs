using Engine;

namespace Client.Ui;

/// <summary>A button that clicks immediately when it is pressed, and repeatedly while it is held.</summary>
public sealed class RepeatButton : Button
{
    public float interval { get; set; } = 0.5f;

    public override void OnPointer(PointerKind kind, PointerData data)
    {
        if (kind == PointerKind.Click) return;
        base.OnPointer(kind, data);
        if (kind == PointerKind.Down)
        {
            CallEvery(interval, interval, Click);
            Click();
        }
        else if (kind is PointerKind.Up or PointerKind.Exit)
        {
            CancelCalls(Click);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CancelCalls(Click);
    }
}
