using Engine;

namespace Client.Hall;

/// <summary>What the lists of the social dialogs do with their rows.</summary>
internal static class Rows
{
    /// <summary>Shows one row for each item. Missing ones are copied from the first, and those too many wait hidden.</summary>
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

    /// <summary>Marks a row as the one that is shown, in place of the last one.</summary>
    public static void Choose(ref SceneObject? last, SceneObject row)
    {
        if (last.Lives()) Mark(last, false);
        last = row;
        Mark(row, true);
    }

    /// <summary>What is chosen shines, and cannot be chosen again.</summary>
    private static void Mark(SceneObject row, bool chosen)
    {
        row.GetComponent<Button>()?.Interactable = !chosen;
        row.GetComponent<Image>()?.Sprite = Bundles.Sprite(chosen ? "row_on" : "row");
    }
}
