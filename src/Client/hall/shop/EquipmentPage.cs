using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>
/// A page of the shop that sells equipment: a list, a piece at work beside it, and a panel over both in which one is bought.
/// </summary>
/// <param name="kind">By which its objects are named.</param>
public abstract class EquipmentPage(string kind) : HallBase
{
    private readonly Dictionary<long, (Ware Ware, SceneObject Item)> _items = [];

    /// <summary>The piece whose panel was opened last.</summary>
    private long _chosen;

    /// <summary>A piece is at work beside the list.</summary>
    private bool _hasPreview;

    public CallBackHallSound? CallBackHallSound { get; set; }

    /// <summary>Comes with every answer of the server: what was bought since is told at its item.</summary>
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

    /// <summary>Before it shows other pieces.</summary>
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

    /// <summary>The bits of what the player has.</summary>
    protected abstract long Owned { get; }

    /// <summary>What was just bought for some days can be bought again at once; otherwise only when its panel is opened anew.</summary>
    protected virtual bool KeepsButton => false;

    /// <summary>What is owned for some days can be bought again at all.</summary>
    protected virtual bool CanRenew => true;

    protected abstract void GetDemo(int id, SceneObject root);

    protected override void OnCreated() => AddBehaviour();

    /// <summary>What is not sold for money tells on its button where it comes from.</summary>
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
