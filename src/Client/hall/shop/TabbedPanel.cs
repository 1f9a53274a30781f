using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>A dialog whose pages the server names. They stand in a column at its left, where a mark shows the chosen one.</summary>
/// <param name="name">By which its objects are named.</param>
public abstract class TabbedPanel(string panel, string name) : ServicePanel(panel)
{
    private readonly Dictionary<int, SceneObject> dicShopTag = [];
    private readonly Dictionary<int, string> dicShopTagName = [];
    private SceneObject? pre_open_panel;

    /// <summary>The page that was chosen; answers for others come too late.</summary>
    protected int curSelectIndex { get; private set; }

    /// <summary>What the pages list.</summary>
    protected SceneObject ItemContent => Own("ItemContent");

    public void OnSelectShopType(int index)
    {
        if (!Mark(index) || !CheckFuncContinue(index)) return;
        // The old page would stand under the new title for as long as the server takes.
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

    /// <summary>Shows a page as the chosen one; false when there is none.</summary>
    protected bool Mark(int index)
    {
        if (!dicShopTag.TryGetValue(index, out var tab)) return false;
        SetSelectBtnType(index, tab);
        return true;
    }

    /// <summary>One of its objects, by what follows its own name.</summary>
    protected SceneObject Own(string part) => GetHolon($"Empty_{name}{part}")!;

    /// <summary>Asks the server for a page; 0 is the list of them.</summary>
    protected abstract void Query(int page);

    /// <summary>Whether this player may see a page. Its button is marked in any case.</summary>
    protected virtual bool CheckFuncContinue(int index) => true;

    protected override void OnFirstRun() => RequestSceneShopData(0);

    /// <summary>Whoever opens it on a certain page does so once.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (Me.bOpenInShop, Me.nCurOutShopTagId) = (true, 1);
    }

    /// <summary>The first page opens, or the one that was asked for.</summary>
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
        // The column shows its first pages; a later one is brought into view.
        if (asked > 0) GetUIComponent<ScrollView>($"Scroll_{name}_Left")?.Position = new(0, 1 - ((float)asked / (tabs.Count - 1)));
    }

    /// <summary>One of the forms that pages have takes the place of another.</summary>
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

    /// <summary>The mark lies between the button's back and its words.</summary>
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
