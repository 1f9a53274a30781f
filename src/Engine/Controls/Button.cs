namespace Engine;

public class Button : Selectable
{
    /// <summary>
    /// Raised on each click. A handler that was added twice is called twice; one that is added or removed during a click counts from
    /// the next.
    /// </summary>
    public event Action? Clicked;

    public void ClearClicked() => Clicked = null;

    /// <summary>Does the same as a click, if the button is enabled.</summary>
    public void Click()
    {
        if (Interactable && IsRunning) Press(Clicked);
    }

    public override bool Takes(PointerKind kind) => kind == PointerKind.Click || base.Takes(kind);

    public override void OnPointer(PointerKind kind, PointerData data)
    {
        if (kind == PointerKind.Click) Click();
        else base.OnPointer(kind, data);
    }
}
