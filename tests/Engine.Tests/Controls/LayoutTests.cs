/*
 * Checks where Row, Column and Grid put their children and how large they become themselves.
 * Layout builds a box with children and adds the layout under test, and Places finishes the
 * pending work and writes all places into one string to compare. Several tests then change a
 * property, a child or a parent and ask again, which shows that the layout notices the change.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Controls;

public sealed class LayoutTests : ControlTests
{
    private static T Layout<T>(float width, float height, params (float Width, float Height)[] children)
        where T : Layout, new()
    {
        var box = Box("box", 0, 0, width, height);
        for (var i = 0; i < children.Length; i++) Box($"{i}", 0, 0, children[i].Width, children[i].Height, box);
        return box.AddComponent<T>();
    }

    /// <summary>Left, top, width and height of all children, measured from the upper left corner.</summary>
    private static string Places(Layout layout)
    {
        Layouts.Finish();
        var outer = layout.Object.Rect;
        return string.Join(" | ", layout.Object.Children.Select(child =>
        {
            var rect = child.Rect;
            var at = child.LocalPosition;
            // Y points up, so the distance from the top is the parent's upper edge minus the
            // child's. In a parent 50 high with its centre at 0, a child 20 high at 13 gives 25 -
            // 23 = 2.
            return $"{at.X + rect.X - outer.X} {outer.Y + outer.W - at.Y - rect.Y - rect.W} {rect.Z} {rect.W}";
        }));
    }

    [Fact]
    public void ARowKeepsItsRoomAndGrows()
    {
        var row = Layout<Row>(100, 50, (10, 20), (30, 10));
        row.Spacing = 5;
        // The order is left, top, right, bottom. Aligned to the right, the row starts at 100 - 3 -
        // 45 = 52.
        row.Padding = new Vector4(1, 2, 3, 4);
        Assert.Equal("1 2 10 20 | 16 2 30 10", Places(row));
        row.Align = new Vector2(1, 0.5f);
        Assert.Equal("52 14 10 20 | 67 19 30 10", Places(row));
        row.Spacing = -5;
        row.FitWidth = row.FitHeight = true;
        Assert.Equal("1 2 10 20 | 6 7 30 10", Places(row));
        // The width is 1 + 10 - 5 + 30 + 3, and the height is 2 + 20 + 4.
        Assert.Equal(new Vector2(39, 26), row.Object.Size);
        row.Stretch = true;
        // An inactive child keeps its old place but takes no room, so the second moves to the
        // start.
        row.Object.Children[0].Active = false;
        Assert.Equal("1 2 10 20 | 1 2 30 10", Places(row));
    }

    [Fact]
    public void ALayoutThatStretchesFollowsItsParentToAnother()
    {
        var moved = Stretched("moved", Box("narrow", 0, 0, 100, 10));
        var row = Stretched("row", moved).AddComponent<Row>();
        row.Align = Vector2.One;
        Box("a", 0, 0, 20, 10, row.Object);
        Assert.Equal("80 0 20 10", Places(row));
        moved.SetParent(Box("wide", 0, 0, 200, 10), keepWorld: false);
        Assert.Equal("180 0 20 10", Places(row));

        static SceneObject Stretched(string name, SceneObject parent)
        {
            var obj = Box(name, 0, 0, 0, 0, parent);
            // With a size of 0 between these anchors, the object is as large as its parent.
            obj.AnchorMin = Vector2.Zero;
            obj.AnchorMax = Vector2.One;
            return obj;
        }
    }

    [Fact]
    public void AColumnFollowsLayoutsWithinIt()
    {
        var column = Layout<Column>(100, 10, (20, 10));
        column.FitHeight = true;
        var inner = Box("inner", 0, 0, 5, 5, column.Object);
        inner.AddComponent<Column>().FitHeight = true;
        Box("a", 0, 0, 5, 7, inner);
        Box("b", 0, 0, 5, 8, inner);
        Assert.Equal("0 0 20 10 | 0 10 5 15", Places(column));
        // The inner column has grown to 7 + 8 = 15, and the outer one adds the 10 of its first
        // child.
        Assert.Equal(25, column.Object.Size.Y);
        inner.Children[1].Destroy();
        Assert.Equal("0 0 20 10 | 0 10 5 7", Places(column));
    }

    [Theory]
    [InlineData(0, 0, 0, "0 0 10 10 | 12 0 10 10 | 24 0 10 10 | 0 11 10 10", 35, 21)]
    [InlineData(2, 0, 0, "0 0 10 10 | 12 0 10 10 | 0 11 10 10 | 12 11 10 10", 35, 21)]
    [InlineData(0, 1, 0, "0 0 10 10 | 12 0 10 10 | 24 0 10 10 | 36 0 10 10", 35, 10)]
    [InlineData(2, 0, 30, "0 0 30 30 | 32 0 30 30 | 0 31 30 30 | 32 31 30 30", 35, 61)]
    public void AGridFillsItsRows(int columns, int rows, float cell, string expected, float width, float height)
    {
        var grid = Layout<Grid>(35, 100, (10, 10), (1, 1), (1, 1), (1, 1));
        grid.Spacing = new Vector2(2, 1);
        grid.Columns = columns;
        grid.Rows = rows;
        // A cell of 0 means the size of the first child, here 10. Three of them with gaps of 2
        // need 34 of the 35, so the fourth begins a new row. Fixed columns or rows may go beyond
        // the width.
        grid.CellSize = new Vector2(cell);
        grid.FitHeight = true;
        Assert.Equal(expected, Places(grid));
        Assert.Equal(new Vector2(width, height), grid.Object.Size);
    }
}
