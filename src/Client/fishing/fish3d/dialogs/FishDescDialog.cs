/*
 * Fills the fish book once, when the dialog is created, from the room's configuration. Each kind
 * marked for display becomes a clone of one template, placed in the list of its page. Toggles then
 * show and hide the pages; without a configuration they still work, over empty lists.
 */
using Client.Fishing.GameFishRedPackage;
using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>The fish book of the 3D room, with swimming models and payouts. It has pages for small, special and legendary fish.</summary>
public sealed class FishDescDialog() : RoomDialog("Panel_PopFish")
{
    private const int FirstSpecial = 20;
    private const int FirstOfLegend = 84;

    /// <summary>
    /// AddItem picks an entry by its index, so the order must stay small, special, legendary.
    /// </summary>
    private static readonly (string Tab, string Page, string List)[] Pages =
    [
        ("Toggle", "ScrollView_PopFish", "List_PopFish"),
        ("Toggle2", "ScrollView_PopFishSP", "List_PopFishSP"),
        ("Toggle3", "ScrollView_PopFishHoliday", "List_PopFishHoliday"),
    ];

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Config is { } config)
        {
            // The index is the fish kind itself and is shared by the three arrays.
            for (var kind = 0; kind < config.fish_show.Length; kind++)
                if (config.fish_show[kind] == 1) AddItem(kind, config.fish_multiple[kind], config.dFishMaxMultiple[kind]);
        }
        foreach (var (tab, page, _) in Pages)
        {
            var toggle = GetUIComponent<Toggle>(tab)!;
            Show(page, toggle.IsOn);
            toggle.Changed += on => Show(page, on);
        }
    }

    private void AddItem(int kind, double least, double most)
    {
        // The higher limit is tested first: kind 19 goes to page 0, 20 to page 1 and 84 to page 2.
        var page = kind >= FirstOfLegend ? 2 : kind >= FirstSpecial ? 1 : 0;
        var item = Bundles.Template("fish_prefab/PopFishItem.prefab").Clone(GetHolon(Pages[page].List));
        item.Name = $"PopFishItem_{kind}";
        EffectMananger.PutFigure(item.Find("Figure_n"), kind);
        item.Find("Name")!.GetComponent<Text>()!.Value = EffectMananger.NameOf(kind);
        // The infinity sign needs -1 in both values, because differing values are written as a
        // range first.
        item.Find("Text")!.GetComponent<Text>()!.Value = least != most ? $"x{least}-{most}倍" : most == -1 ? "∞" : $"x{most}倍";
    }
}
