/*
 * Builds the dropdown's list anew for each opening. Open puts a holder object under the root,
 * copies the template or makes a plain list, lets FillList add one entry per option and PlaceList
 * position the result, then moves it onto the holder. _list refers to the holder, so Close removes
 * everything by destroying that one object. A click on an entry closes the list and sets Value.
 */
using System.Numerics;

namespace Engine;

/// <summary>The list that a dropdown opens.</summary>
public partial class Dropdown
{
    private const int ListOrder = 10000;

    /// <summary>Shows the list in front of the whole view. A click outside closes it.</summary>
    public void Open()
    {
        if (IsOpen || Options.Count == 0) return;
        var view = Object;
        while (view.Parent != null) view = view.Parent;
        _list = new SceneObject("Dropdown_n", view) { Layer = Object.Layer };
        _list.AddComponent<SortingGroup>().Order = ListOrder;
        _list.AddComponent<TouchShield>();
        _list.AddComponent<PointerListener>().Add(PointerKind.Down, _ => Close());

        var list = Template.Lives() ? Template.Clone(Object) : MakeList();
        var item = list.FindBelow("Item") ?? throw new InvalidOperationException($"the list of \"{Object.Path}\" has no \"Item\"");
        Free(item);
        if (item.Parent != list) Free(item.Parent!);
        Free(list);
        list.Active = true;
        FillList(list, item);
        PlaceList(list);
        // Until here the list hangs on the control, because PlaceList calculates in the control's
        // coordinates.
        list.SetParent(_list);
    }

    /// <summary>Detaches a part from its parent's size, so that it keeps its own size until the options are filled in.</summary>
    private static void Free(SceneObject list)
    {
        var (size, at) = (list.Size, list.LocalPosition);
        list.AnchorMin = list.AnchorMax = new Vector2(0.5f);
        list.Size = size;
        list.LocalPosition = at;
    }

    private void FillList(SceneObject list, SceneObject item)
    {
        var items = item.Parent!;
        // Measured before the entries are added. With a list of 200 and items of 180 the margin is
        // 20, so entries of 300 make the list 320 high, or leave it at 200 if it scrolls.
        var margin = list.Size.Y - items.Size.Y;
        if (items.GetComponent<Layout>() == null) StackBelow(items, item);
        for (var i = 0; i < Options.Count; i++) AddItem(item, i);
        item.Active = false;
        Layouts.Finish();

        // The column has then already fitted the list itself, as with MakeList.
        if (items == list) return;
        var height = items.Size.Y + margin;
        if (list.GetBelow<ScrollView>() != null) height = Math.Min(height, list.Size.Y);
        list.Size = list.Size with { Y = height };
    }

    /// <summary>Stacks the options from top to bottom, with the same margins as the template's first item has.</summary>
    private static void StackBelow(SceneObject items, SceneObject item)
    {
        var (outer, inner) = (items.Rect, item.Rect);
        var at = item.LocalPosition;
        var left = at.X + inner.X - outer.X;
        // Rect is x, y, width and height, with y upwards. An outer top at 50 and an item at 20
        // whose own top is 15 leave 50 - 20 - 15 = 15.
        var top = outer.Y + outer.W - at.Y - inner.Y - inner.W;
        var column = items.AddComponent<Column>();
        column.Padding = new Vector4(left, top, outer.Z - left - inner.Z, top);
        column.FitHeight = true;
    }

    private void AddItem(SceneObject item, int index)
    {
        var copy = item.Clone(item.Parent);
        copy.Name = $"Item {index}";
        if (copy.FindBelow("Item Label")?.GetComponent<Text>() is { } label) label.Value = Options[index].Text;
        Show(copy.FindBelow("Item Image")?.GetComponent<Image>(), Options[index].Picture);
        copy.GetOrAddComponent<Button>().Clicked += () =>
        {
            // Closing comes first, so that handlers of Changed find the list gone. Choosing the
            // current option only closes, since Value ignores an equal index.
            Close();
            Value = index;
        };
    }

    /// <summary>Places the list below the control, or above it if it doesn't fit on the screen.</summary>
    private void PlaceList(SceneObject list)
    {
        var (own, rect) = (Object.Rect, list.Rect);
        // Puts the list's top on the control's bottom: with own.Y -20 and a list from -100 with
        // height 200, -20 + 100 - 200 = -120.
        var at = list.LocalPosition with { Y = own.Y - rect.Y - rect.W };
        list.LocalPosition = at;
        if (list.ToWorld(new Vector3(0, rect.Y, 0)).Y < 0) list.LocalPosition = at with { Y = own.Y + own.W - rect.Y };
    }

    private SceneObject MakeList()
    {
        var size = Object.Size;
        var list = new SceneObject("List", Object) { Size = size };
        list.AddComponent<Image>().Color = new Color(16, 62, 110, 245);
        var item = new SceneObject("Item", list) { Size = size };
        item.AddComponent<TouchArea>();
        var label = new SceneObject("Item Label", item) { Size = size }.AddComponent<Text>();
        label.FontSize = Label?.FontSize ?? label.FontSize;
        label.Color = Label?.Color ?? label.Color;
        return list;
    }
}
