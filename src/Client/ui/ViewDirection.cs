/*
 * Chooses which way a TableView scrolls; it starts with Vertical.
 */
namespace Client.Ui;

public enum ViewDirection
{
    Horizontal,
    Vertical,
}
