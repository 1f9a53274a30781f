using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>A long row or column of single cells. Templates and scripts set it up and fill its cells.</summary>
public sealed class TableView : ScrollGrid
{
    public SceneObject? m_cell { get; set; }

    /// <summary>Distance between two cells.</summary>
    public float m_cellInterval { get; set; }

    public int m_totalCellCount { get; set; }

    public ViewDirection m_currentDir { get; set; } = ViewDirection.Vertical;

    protected override bool Vertical => m_currentDir == ViewDirection.Vertical;

    /// <summary>Applies the properties. Must be called before <see cref="InitView"/>.</summary>
    public void InitFields() => (tempCell, Spacing, Across) = (m_cell, new Vector2(m_cellInterval), 1);

    public void InitView() => SetCellCount(m_totalCellCount);

    /// <summary>Refreshes the cells after the content was moved by something other than the scroll view.</summary>
    public void OnScrollValueChanged(Vector2 offset) => RefreshAllCells();
}
