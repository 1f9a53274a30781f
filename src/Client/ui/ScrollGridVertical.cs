namespace Client.Ui;

/// <summary>Scrolls up and down.</summary>
public sealed class ScrollGridVertical() : ScrollGrid(vertical: true);
