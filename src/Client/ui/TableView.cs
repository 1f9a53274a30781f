using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>A long row or column of cells, one beside the other. For templates and scripts, which set it up and fill its cells.</summary>
public sealed class TableView : ScrollGrid
{
    public SceneObject? m_cell { get; set; }

    /// <summary>Between two cells.</summary>
    public float m_cellInterval { get; set; }

    public int m_totalCellCount { get; set; }

    public ViewDirection m_currentDir { get; set; } = ViewDirection.Vertical;

    protected override bool Vertical => m_currentDir == ViewDirection.Vertical;

    /// <summary>Comes first, when everything above has been set.</summary>
    public void InitFields() => (tempCell, Spacing, Across) = (m_cell, new Vector2(m_cellInterval), 1);

    public void InitView() => SetCellCount(m_totalCellCount);

    /// <summary>It follows its own view; who moves the content by other means calls this.</summary>
    public void OnScrollValueChanged(Vector2 offset) => RefreshAllCells();
}
