/*
 * Scrolls the grid sideways, so that Across counts rows.
 */
namespace Client.Ui;

public sealed class ScrollGridHorizontal : ScrollGrid
{
    protected override bool Vertical => false;
}
