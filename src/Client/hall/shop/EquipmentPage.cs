using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Base class of shop pages that sell equipment: a list with an animated preview, and a panel to buy the selected piece.</summary>
/// <param name="kind">Part of the names of the page's objects.</param>
public abstract class EquipmentPage(string kind) : HallBase
{
    private readonly Dictionary<long, (Ware Ware, SceneObject Item)> _items = [];

    /// <summary>The equipment whose panel was opened last.</summary>
    private long _chosen;

    private bool _hasPreview;

    public CallBackHallSound? CallBackHallSound { get; set; }

    /// <summary>Shows the equipment from the server's answer. Existing items are updated.</summary>
    public void Show(IEnumerable<Ware> wares)
    {
        SetActive(true);
        foreach (var ware in wares)
        {
            var item = _items.TryGetValue(ware.Bit, out var known) ? known.Item : AddItem(ware);
            _items[ware.Bit] = (ware, item);
            item.Find("Text_CannonName")!.GetComponent<Text>()!.Value = ware.Name;
            item.Find("Text_CannonGet/Label_n")!.GetComponent<Text>()!.Value = IsOwned(ware) ? ware.TimeLeft : ware.Way;
        }
        if (_items.TryGetValue(_chosen, out var chosen)) ShowOwned(chosen.Ware, mayRenew: KeepsButton);
        if (!_hasPreview && _items.Count > 0) OnPreView(_items.First().Value.Ware);
    }

    /// <summary>Removes all items, so that others can be shown.</summary>
    public void Clear()
    {
        Util.ClearChild(GetHolon($"Empty_{kind}ItemContent"));
        Util.ClearChild(GetHolon($"Empty_First{kind}Root"));
        GetHolon($"Empty_{kind}Preview")?.LocalScale = default;
        _items.Clear();
        (_chosen, _hasPreview) = (0, false);
    }

    public void OnCloseSecondPanel()
    {
        Dialogs.RestAfterClosing();
        Util.ClearChild(GetHolon($"Empty_Second{kind}Root"));
        GetHolon($"Empty_{kind}Second")?.TweenScale(0, 0.2).Ease(Ease.InBack);
    }

    /// <summary>Bits of the equipment that the player owns.</summary>
    protected abstract long Owned { get; }

    /// <summary>Whether equipment can be extended right after its purchase, without opening its panel again.</summary>
    protected virtual bool KeepsButton => false;

    /// <summary>Whether equipment that runs out can be extended.</summary>
    protected virtual bool CanRenew => true;

    protected abstract void GetDemo(int id, SceneObject root);

    protected override void OnCreated() => AddBehaviour();

    /// <summary>Sets text and action of the buy button. Without an action, it is disabled, and its text tells how to get the equipment.</summary>
    protected void SetBuy(string label, Action? buy)
    {
        var button = GetUIComponent<Button>($"Button_{kind}Buy")!;
        button.ClearClicked();
        if (buy != null) button.Clicked += buy;
        button.Interactable = buy != null;
        Write($"Text_{kind}Buy_Price", label);
    }

    private bool IsOwned(Ware ware) => (Owned & ware.Bit) != 0;

    private SceneObject AddItem(Ware ware)
    {
        var item = Bundles.Template("hall_prefab/Empty_CannonShop_Item2.prefab").Clone(GetHolon($"Empty_{kind}ItemContent"));
        item.Name = $"{kind}Item_{ware.Bit}";
        item.Find("Image_Cannon/Picture_n")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"property{ware.Id}");
        item.Find("Image_Cannon")!.GetComponent<Button>()!.Clicked += () => OnPreView(_items[ware.Bit].Ware);
        item.Find("Text_CannonGet")!.GetComponent<Button>()!.Clicked += () => OnBuy(_items[ware.Bit].Ware);
        return item;
    }

    protected virtual void OnPreView(Ware ware)
    {
        _hasPreview = true;
        Write($"Text_{kind}Preview_Name", ware.Name);
        Write($"Text_{kind}Preview_Tag", ware.Bonus);
        PreView(ware, $"Empty_First{kind}Root");
        if (GetHolon($"Empty_{kind}Preview") is not { } preview) return;
        preview.LocalScale = new(0.9f, 0.9f, 1);
        preview.TweenScale(1, 0.2).Ease(Ease.OutBack);
    }

    private void OnBuy(Ware ware)
    {
        _chosen = ware.Bit;
        Write($"Empty_{kind}Second_Name", ware.Name);
        Write($"Text_{kind}Details", ware.Bonus);
        ware.ShowPrice();
        ShowOwned(ware, CanRenew);
        PreView(ware, $"Empty_Second{kind}Root");
        Dialogs.RestAfterOpening();
        if (GetHolon($"Empty_{kind}Second") is not { } panel) return;
        panel.LocalScale = System.Numerics.Vector3.Zero;
        panel.TweenScale(1, 0.2).Ease(Ease.OutBack);
    }

    private void ShowOwned(Ware ware, bool mayRenew)
    {
        var done = IsOwned(ware) && (ware.IsForever || !mayRenew);
        GetHolon($"Button_{kind}Buy")?.Active = !done;
        GetHolon($"Empty_{kind}Have")?.Active = done;
    }

    private void PreView(Ware ware, string place)
    {
        var root = GetHolon(place)!;
        Util.ClearChild(root);
        GetDemo(ware.Id, root);
    }
}
