using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Shows goods in a row of template cells, each with an "Image" and a "Text". Cells without goods are hidden.</summary>
internal static class GoodsRow
{
    public static void Fill(SceneObject? row, IEnumerable<tagGoodsInfo> goods) => Fill(row, goods.Select(g => ((int)g.dwPropertyID, g.lPropertyCount)));

    public static void Fill(SceneObject? row, IEnumerable<(int Goods, long Count)> goods)
    {
        if (row == null) return;
        using var next = goods.GetEnumerator();
        var shown = 0;
        foreach (var cell in row.Children)
        {
            cell.Active = next.MoveNext();
            if (!cell.Active) continue;
            shown++;
            cell.Find("Image")!.GetComponent<Image>()!.Sprite = BagItem.PictureOf(next.Current.Goods);
            cell.Find("Text")!.GetComponent<Text>()!.Value = Util.NumberChageToWan(next.Current.Count);
        }
        if (shown > 0 && row.GetComponent<Row>() is { FitWidth: false } line) Fit(row, (shown * (row.Children[0].Size.X + line.Spacing)) - line.Spacing);
    }

    /// <summary>Shrinks a row that is too long.</summary>
    private static void Fit(SceneObject row, float length) => row.LocalScale = new(Math.Min(1, row.Size.X / length));
}
