namespace Engine;

/// <summary>Something to press.</summary>
public class Button : Selectable
{
    /// <summary>The actions of any button run next.</summary>
    public static event Action? Clicking;

    /// <summary>They have run. Here the game makes its click sound, unless they have made another one.</summary>
    public static event Action? AnyClicked;

    /// <summary>It sounds in its own way: <see cref="AnyClicked"/> does not hear of it.</summary>
    public bool Silent { get; set; }

    /// <summary>An action added twice runs twice; one added or removed during a click counts from the next.</summary>
    public event Action? Clicked;

    public void ClearClicked() => Clicked = null;

    /// <summary>Does what a click does, if the button can be clicked.</summary>
    public void Click()
    {
        if (!Interactable || !IsRunning) return;
        Clicking?.Invoke();
        Clicked?.Invoke();
        if (!Silent) AnyClicked?.Invoke();
    }

    public override bool Takes(PointerKind kind) => kind == PointerKind.Click || base.Takes(kind);

    public override void OnPointer(PointerKind kind, PointerData data)
    {
        if (kind == PointerKind.Click) Click();
        else base.OnPointer(kind, data);
    }
}
