namespace Client.Ui;

/// <summary>Scrolls sideways.</summary>
public sealed class ScrollGridHorizontal() : ScrollGrid(vertical: false);
