/*
 * Checks small parts of the user interface without a running game: number texts, a countdown, a
 * repeat button and scrolling grids. Time moves only through Scene.Frame, so the tests decide how
 * many seconds pass. The grid tests share Grid, which builds a grid of 100 by 50 cells and records
 * the fillings, and Shown, which reads the cells that exist.
 */
using System.Numerics;
using Client.Ui;
using Engine;

namespace ClientTests.Ui;

public sealed class WidgetTests : IDisposable
{
    /// <summary>
    /// The scene is static and shared, so it is emptied before and after each test.
    /// </summary>
    public WidgetTests() => Scene.Reset();

    public void Dispose() => Scene.Reset();

    /// <summary>
    /// Digits beyond the limit are cut, not rounded: 129999 is 12.9999 units of ten thousand and
    /// becomes 12.99. A limit of -1 keeps them all. Filling adds zeros up to the limit, even below
    /// ten thousand, where 5 becomes 5.00.
    /// </summary>
    [Theory]
    [InlineData(9999, -1, false, "9999")]
    [InlineData(123456, -1, true, "12.3456万")]
    [InlineData(150000000, -1, false, "1.5亿")]
    [InlineData(129999, 2, false, "12.99万")]
    [InlineData(120000, 2, true, "12.00万")]
    [InlineData(120000, 2, false, "12万")]
    [InlineData(5, 2, true, "5.00")]
    [InlineData(-70000, 0, false, "-70000")]
    public void AmountsInTenThousands(int value, int decimals, bool fill, string expected) =>
        Assert.Equal(expected, CustomNum.StringNumber2(value, decimals, fill));

    /// <summary>
    /// The rest has four digits with leading zeros, and its closing zeros are dropped: 10500 leaves
    /// 0500, told as 05, while 10001 keeps 0001.
    /// </summary>
    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(123456, "12万3456")]
    [InlineData(120000, "12万")]
    [InlineData(10500, "1万05")]
    [InlineData(10001, "1万0001")]
    public void AmountsInTenThousandsWithTheirRest(int value, string expected) => Assert.Equal(expected, CustomNum.StringNumber3(value));

    [Fact]
    public void ACountdownShowsEverySecondUntilNothingIsLeft()
    {
        var text = new SceneObject("text").AddComponent<Text>();
        var clock = text.AddComponent<TimeSpanTool>();
        var seen = new List<string>();
        clock.SetTimeData(100);
        // A second call replaces the time that is running, so the count begins at 61 and not at
        // 100.
        clock.SetTimeData(61);
        // The 63 steps outlast the 61 seconds, which shows that the text stays empty at the end.
        for (var i = 0; i < 63; i++)
        {
            if (seen.LastOrDefault() != text.Value) seen.Add(text.Value);
            Scene.Frame(1);
        }
        Assert.Equal(["01:01", "01:00", "59", .. Enumerable.Range(1, 58).Reverse().Select(s => $"{s:00}"), ""], seen);
        Assert.Equal("02:00:04", TimeSpanTool.GetFormatData(2, 0, 4));
        // Hours aren't turned into days: 90061 seconds are 25:01:01. The text is right at once,
        // before a frame has passed.
        clock.SetTimeData((25 * 3600) + 61);
        Assert.Equal("25:01:01", text.Value);
    }

    [Fact]
    public void ARepeatButtonCountsTheShortestPressAndGoesOnWhileItIsHeld()
    {
        var clicks = 0;
        var button = new SceneObject("button").AddComponent<RepeatButton>();
        button.interval = 0.2f;
        button.Clicked += () => clicks++;
        Press(0);
        Assert.Equal(1, clicks);
        Press(0.5);
        // Half a second at an interval of 0.2 gives three more clicks, so 1 + 3 = 4.
        Assert.Equal(4, clicks);

        void Press(double seconds)
        {
            button.OnPointer(PointerKind.Down, Pointer.Data);
            for (; seconds > 0; seconds -= 0.05) Scene.Frame(0.05);
            button.OnPointer(PointerKind.Up, Pointer.Data);
            // Half a second passes after the release, in which a button that failed to stop would
            // click again.
            for (var n = 0; n < 10; n++) Scene.Frame(0.05);
        }
    }

    private static (T Grid, List<int> Filled) Grid<T>(int count, float width, float height)
        where T : ScrollGrid, new()
    {
        var cell = new SceneObject("cell") { SizeDelta = new Vector2(100, 50) };
        var obj = new SceneObject("grid") { SizeDelta = new Vector2(width, height) };
        var grid = obj.AddComponent<T>();
        grid.tempCell = cell;
        var filled = new List<int>();
        // The listener is added before the count is set, so that it hears the first filling too.
        grid.AddCellListener(c => filled.Add(c.index));
        grid.SetCellCount(count);
        return (grid, filled);
    }

    private static int[] Shown(ScrollGrid grid) => [.. grid.Object.GetAllBelow<ScrollGridCell>().Select(c => c.index).Order()];

    [Fact]
    public void ALongListNeedsFewCellsAndFillsThemAsItMoves()
    {
        var (grid, filled) = Grid<ScrollGridVertical>(183, 340, 260);
        // A width of 340 holds three columns, so 183 items need 61 rows. A height of 260 can touch
        // up to seven rows of 50, which makes 21 cells.
        Assert.Equal(Enumerable.Range(0, 21), Shown(grid));
        var view = grid.GetComponent<ScrollView>()!;
        Assert.Equal(61 * 50, view.Content!.Size.Y);

        filled.Clear();
        view.ToBottom();
        Scene.Frame(0.02);
        // At the bottom the view begins at 3050 - 260 = 2790, within row 55. Rows 55 to 60 remain,
        // which are the 18 items from 165 on.
        Assert.Equal(Enumerable.Range(165, 18), Shown(grid));
        Assert.Equal(18, filled.Count);
        var last = grid.Object.GetAllBelow<ScrollGridCell>().Single(c => c.index == 182);
        // Item 182 is 60 * 3 + 2, so it is in column 2 of row 60. Its centre is at 2 * 100 + 50
        // and -(60 * 50 + 25).
        Assert.Equal((2, 60, new Vector2(250, -3025)), (last.x, last.y, last.Object.AnchoredPosition));

        grid.SetCellCount(2);
        Scene.Frame(0.02);
        Scene.Frame(0.02);
        Assert.Equal([0, 1], Shown(grid));
        // A negative count means an empty list, and the cells go without waiting for a frame.
        grid.SetCellCount(-1);
        Assert.Empty(Shown(grid));
    }

    [Fact]
    public void SidewaysTheItemsStillRunRowByRow()
    {
        var (grid, _) = Grid<ScrollGridHorizontal>(10, 1000, 100);
        // A height of 100 holds two rows, so ten items make five columns. Item 7 is in column 2 of
        // row 1, not below item 6 as it would be if the columns were filled first.
        Assert.Equal(
            Enumerable.Range(0, 10).Select(i => (i, i % 5, i / 5)),
            grid.Object.GetAllBelow<ScrollGridCell>().Select(c => (c.index, c.x, c.y)).Order());
    }

    [Fact]
    public void ATableViewIsOneColumnWithGaps()
    {
        var cell = new SceneObject("cell") { SizeDelta = new Vector2(100, 50) };
        var table = new SceneObject("table") { SizeDelta = new Vector2(300, 170) }.AddComponent<TableView>();
        (table.m_cell, table.m_cellInterval, table.m_totalCellCount) = (cell, 10, 10);
        table.InitFields();
        table.InitView();
        // Cells of 50 with gaps of 10 begin every 60, and four of the ten exist at a height of
        // 170. Taking 25 off the centre gives the upper edge.
        Assert.Equal([0, 60, 120, 180], table.Object.GetAllBelow<ScrollGridCell>().Select(c => -c.Object.LocalPosition.Y).Order().Select(y => y - 25)
            .Select(y => MathF.Round(y)));
    }
}
