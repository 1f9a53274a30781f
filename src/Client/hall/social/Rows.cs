using Engine;

namespace Client.Hall;

/// <summary>Fills the lists of the social dialogs, and marks their selected rows.</summary>
internal static class Rows
{
    /// <summary>Shows one row for each item. Missing rows are copied from the first one, and surplus rows are hidden.</summary>
    public static void Fill<T>(SceneObject? list, IReadOnlyList<T> items, Action<SceneObject, T> show)
    {
        if (list == null) return;
        while (list.Children.Count < items.Count) list.Children[0].Clone(list);
        for (var i = 0; i < list.Children.Count; i++)
        {
            list.Children[i].Active = i < items.Count;
            if (i < items.Count) show(list.Children[i], items[i]);
        }
    }

    /// <summary>Marks a row as selected, instead of the previous one.</summary>
    public static void Choose(ref SceneObject? last, SceneObject row)
    {
        if (last.Lives()) Mark(last, false);
        last = row;
        Mark(row, true);
    }

    /// <summary>Highlights the selected row, and disables its button.</summary>
    private static void Mark(SceneObject row, bool chosen)
    {
        row.GetComponent<Button>()?.Interactable = !chosen;
        row.GetComponent<Image>()?.Sprite = Bundles.Sprite(chosen ? "row_on" : "row");
    }
}
