using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>
/// A list of any length that needs only as many objects as are visible: a cell that scrolls out at one end is reused at the
/// other. Items are arranged row by row.
/// </summary>
public abstract class ScrollGrid : Component
{
    private readonly List<Action<ScrollGridCell>> onCellUpdateList = [];
    private readonly List<ScrollGridCell> cellList = [];
    private SceneObject? _content;
    private Vector2 _step;
    private int _across;
    private int _seen;
    private int cellCount;

    /// <summary>The object that is copied for every cell. It is hidden itself.</summary>
    public SceneObject? tempCell { get; set; }

    /// <summary>Distance between cells.</summary>
    public Vector2 Spacing { get; set; }

    /// <summary>Number of columns, or rows if it scrolls sideways. 0 uses all the space there is.</summary>
    public int Across { get; set; }

    /// <summary>Whether it scrolls up and down instead of sideways.</summary>
    protected abstract bool Vertical { get; }

    /// <summary>Number of rows that the items need, or columns if it scrolls sideways.</summary>
    private int Lines => (cellCount + _across - 1) / Math.Max(_across, 1);

    public void SetCellCount(int count)
    {
        if (_content == null && !Init()) return;
        cellCount = Math.Max(0, count);
        var length = Lines * _step;
        _content!.SizeDelta = Vertical ? new Vector2(Object.Size.X, length.Y) : new Vector2(length.X, Object.Size.Y);

        // Assigning the position again limits it to the new length.
        var view = GetComponent<ScrollView>()!;
        view.Position = view.Position;
        RefreshAllCells();
    }

    /// <summary>Adds a callback that fills a cell whenever it shows another item. It is also called for all visible cells now.</summary>
    public void AddCellListener(Action<ScrollGridCell> callback)
    {
        onCellUpdateList.Add(callback);
        RefreshAllCells();
    }

    public void RemoveCellListener(Action<ScrollGridCell> callback) => onCellUpdateList.Remove(callback);

    /// <summary>Fills all visible cells again, after the items have changed.</summary>
    public void RefreshAllCells() => Fill(all: true);

    private bool Init()
    {
        if (tempCell == null)
        {
            Log.Error("tempCell不能为空！");
            return false;
        }
        tempCell.Active = false;
        _step = tempCell.Size + Spacing;
        var room = (Object.Size + Spacing) / _step;
        _across = Across > 0 ? Across : Math.Max(1, (int)(Vertical ? room.X : room.Y));
        _seen = (int)MathF.Ceiling(Vertical ? room.Y : room.X) + 1;
        _content = new SceneObject("content", Object) { AnchorMin = Vector2.UnitY, AnchorMax = Vector2.UnitY, Pivot = Vector2.UnitY };
        var view = Object.GetOrAddComponent<ScrollView>();
        (view.Viewport, view.Content, view.Vertical, view.Horizontal) = (Object, _content, Vertical, !Vertical);
        view.Changed += _ => Fill(all: false);
        return true;
    }

    private void Fill(bool all)
    {
        if (_content == null) return;
        var scrolled = Vertical ? _content.AnchoredPosition.Y / _step.Y : -_content.AnchoredPosition.X / _step.X;
        var first = Math.Max(0, (int)scrolled);
        for (var line = first; line < first + _seen; line++)
            for (var side = 0; side < _across; side++) Fill(line, side, all);
    }

    private void Fill(int line, int side, bool always)
    {
        var index = Vertical ? (line * _across) + side : (side * Lines) + line;
        var isItem = line < Lines && index < cellCount;
        var slot = (line % _seen * _across) + side;
        if (slot >= cellList.Count && !isItem) return;
        while (slot >= cellList.Count) cellList.Add(tempCell!.Clone(_content).AddComponent<ScrollGridCell>());
        var cell = cellList[slot];
        var changed = cell.index != index || !cell.Object.Active;
        cell.SetActive(isItem);
        if (!isItem || !(changed || always)) return;

        var (x, y) = Vertical ? (side, line) : (line, side);
        cell.UpdatePos(x, y, index);
        var obj = cell.Object;
        obj.AnchorMin = obj.AnchorMax = Vector2.UnitY;
        obj.AnchoredPosition = (new Vector2(x, -y) * _step) + ((obj.Pivot - Vector2.UnitY) * obj.Size);
        foreach (var callback in onCellUpdateList.ToArray()) callback(cell);
    }
}
