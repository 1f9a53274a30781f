using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>Base class of dialogs whose list of pages comes from the server. It is shown at the left, where a mark shows the selected page.</summary>
/// <param name="name">Part of the names of the page's objects.</param>
public abstract class TabbedPanel(string panel, string name) : ServicePanel(panel)
{
    private readonly Dictionary<int, SceneObject> dicShopTag = [];
    private readonly Dictionary<int, string> dicShopTagName = [];
    private SceneObject? pre_open_panel;

    /// <summary>The selected page. Answers for other pages are ignored.</summary>
    protected int curSelectIndex { get; private set; }

    /// <summary>Parent of the listed items.</summary>
    protected SceneObject ItemContent => Own("ItemContent");

    public void OnSelectShopType(int index)
    {
        if (!Mark(index) || !CheckFuncContinue(index)) return;
        // Hides the old page, which would otherwise stay below the new title until the answer arrives.
        pre_open_panel?.Active = false;
        pre_open_panel = null;
        Util.ClearChild(ItemContent);
        RequestSceneShopData(index);
    }

    public void RequestSceneShopData(int sceneId)
    {
        curSelectIndex = sceneId;
        Query(sceneId);
    }

    /// <summary>Marks a page as selected. Returns false if it doesn't exist.</summary>
    protected bool Mark(int index)
    {
        if (!dicShopTag.TryGetValue(index, out var tab)) return false;
        SetSelectBtnType(index, tab);
        return true;
    }

    /// <summary>Finds an object of the dialog by the end of its name.</summary>
    protected SceneObject Own(string part) => GetHolon($"Empty_{name}{part}")!;

    /// <summary>Requests a page from the server; 0 is the list of pages.</summary>
    protected abstract void Query(int page);

    /// <summary>Whether the player may open a page. It is marked as selected in any case.</summary>
    protected virtual bool CheckFuncContinue(int index) => true;

    protected override void OnFirstRun() => RequestSceneShopData(0);

    /// <summary>Makes the dialog open its first page the next time, even if it was opened on another one.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (Me.bOpenInShop, Me.nCurOutShopTagId) = (true, 1);
    }

    /// <summary>Creates the buttons for the pages, and opens the requested page or the first one.</summary>
    protected void AddTabs(IReadOnlyList<(byte Id, string Name)> tabs, string icons)
    {
        if (dicShopTag.Count > 0 || tabs.Count == 0) return;
        var template = Bundles.Template("hall_prefab/Empty_NewShopList_Item.prefab");
        foreach (var (id, caption) in tabs)
        {
            var tab = template.Clone(GetHolon($"Empty_{name}_LeftContent"));
            tab.Name = $"{name}_Tab{id}";
            tab.Find("Text_Name")!.GetComponent<Text>()!.Value = caption;
            tab.Find("Image")!.GetComponent<Image>()!.Sprite = Bundles.Get(icons).FindSprite($"icon_{id}");
            tab.GetComponent<Button>()!.Clicked += () => OnSelectShopType(id);
            if (dicShopTag.TryAdd(id, tab)) dicShopTagName[id] = caption;
        }
        var asked = Me.bOpenInShop ? -1 : tabs.Index().FirstOrDefault(tab => tab.Item.Id == Me.nCurOutShopTagId, (-1, default)).Index;
        OnSelectShopType(tabs[Math.Max(0, asked)].Id);
        // Scrolls to the requested page, which may be below the visible part.
        if (asked > 0) GetUIComponent<ScrollView>($"Scroll_{name}_Left")?.Position = new(0, 1 - ((float)asked / (tabs.Count - 1)));
    }

    /// <summary>Replaces the current layout of the page by another one.</summary>
    protected SceneObject AnimSelectBtnType(string form)
    {
        var page = Own(form);
        if (pre_open_panel == page) return page;
        pre_open_panel?.Active = false;
        pre_open_panel = page;
        page.Active = true;
        page.LocalScale = new(0.9f, 0.9f, 1);
        page.TweenScale(1, 0.2).Ease(Ease.OutBack);
        return page;
    }

    /// <summary>Moves the selection mark between the background and the text of a button.</summary>
    private void SetSelectBtnType(int index, SceneObject tab)
    {
        foreach (var other in dicShopTag.Values) other.GetComponent<Button>()!.Enabled = other != tab;
        Write($"Text_{name}Type", dicShopTagName[index]);
        if (GetHolon($"Empty_{name}Type_Select") is not { } mark) return;
        mark.SetParent(tab, keepWorld: false);
        mark.SiblingIndex = 1;
        mark.Active = true;
    }
}
