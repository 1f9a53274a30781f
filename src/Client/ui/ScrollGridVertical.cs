/*
 * Scrolls the grid up and down, so that Across counts columns.
 */
namespace Client.Ui;

public sealed class ScrollGridVertical : ScrollGrid
{
    protected override bool Vertical => true;
}
