namespace Engine;

/// <summary>Something to press.</summary>
public class Button : Selectable
{
    /// <summary>An action added twice runs twice; one added or removed during a click counts from the next.</summary>
    public event Action? Clicked;

    public void ClearClicked() => Clicked = null;

    /// <summary>Does what a click does, if the button can be clicked.</summary>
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
