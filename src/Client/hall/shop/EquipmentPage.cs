using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>
/// A page of the shop that sells equipment: a list, a piece at work beside it, and a panel over both in which one is bought.
/// </summary>
/// <typeparam name="T">The server's record of a piece.</typeparam>
/// <param name="kind">By which its objects are named.</param>
public abstract class EquipmentPage<T>(string kind) : HallBase
    where T : class
{
    private readonly Dictionary<long, (T Info, SceneObject Item)> _items = [];

    /// <summary>The piece whose panel was opened last.</summary>
    private long _chosen;

    public CallBackHallSound? CallBackHallSound { get; set; }

    /// <summary>Comes with every answer of the server: what was bought since is told at its item.</summary>
    public void Show(T[] infos)
    {
        SetActive(true);
        foreach (var info in infos)
        {
            if (IdOf(info) is not { } id) continue;
            var item = _items.TryGetValue(BitOf(info), out var known) ? known.Item : AddItem(id, BitOf(info));
            _items[BitOf(info)] = (info, item);
            item.Find("Text_CannonName")!.GetComponent<Text>()!.Value = NameOf(info);
            item.Find("Text_CannonGet/Label_n")!.GetComponent<Text>()!.Value = IsOwned(info) ? TimeLeft(info) : TextGet(info);
        }
        if (_items.TryGetValue(_chosen, out var chosen)) ShowOwned(chosen.Info, mayRenew: KeepsButton);
        else if (_items.Count > 0) OnPreView(_items.First().Value.Info);
    }

    /// <summary>Before it shows other pieces.</summary>
    public void Clear()
    {
        Util.ClearChild(GetHolon($"Empty_{kind}ItemContent"));
        _items.Clear();
        _chosen = 0;
    }

    public void OnCloseSecondPanel()
    {
        Click();
        GetHolon($"Empty_{kind}Second")?.TweenScale(0, 0.2).Ease(Ease.InBack);
    }

    protected abstract long BitOf(T info);

    /// <summary>Nothing for a piece that this client cannot show.</summary>
    protected abstract int? IdOf(T info);

    protected abstract string NameOf(T info);

    protected abstract bool IsOwned(T info);

    protected abstract bool IsForever(T info);

    protected abstract string TimeLeft(T info);

    /// <summary>What was just bought for some days can be bought again at once; otherwise only when its panel is opened anew.</summary>
    protected virtual bool KeepsButton => false;

    /// <summary>What is owned for some days can be bought again at all.</summary>
    protected virtual bool CanRenew => true;

    /// <summary>How one comes by it who does not have it.</summary>
    protected abstract string TextGet(T info);

    protected abstract string BonusOf(T info);

    protected abstract void GetDemo(int id, SceneObject root);

    /// <summary>Fills what the panel says of the price, and binds its button.</summary>
    protected abstract void ShowPrice(T info);

    protected override void OnCreated() => AddBehaviour();

    protected void Click() => CallBackHallSound?.Invoke(HallSoundType.Click);

    protected void Write(string name, string value) => GetUIComponent<Text>(name)?.Value = value;

    /// <summary>What is not sold for money tells on its button where it comes from.</summary>
    protected void SetBuy(string label, Action? buy)
    {
        var button = GetUIComponent<Button>($"Button_{kind}Buy")!;
        button.ClearClicked();
        if (buy != null) button.Clicked += buy;
        button.Interactable = buy != null;
        Write($"Text_{kind}Buy_Price", label);
    }

    private SceneObject AddItem(int id, long bit)
    {
        var item = Bundles.Template("hall_prefab/Empty_CannonShop_Item2.prefab").Clone(GetHolon($"Empty_{kind}ItemContent"));
        item.Name = $"{kind}Item_{bit}";
        item.Find("Image_Cannon/Picture_n")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"property{id}");
        item.Find("Image_Cannon")!.GetComponent<Button>()!.Clicked += () => OnPreView(_items[bit].Info);
        item.Find("Text_CannonGet")!.GetComponent<Button>()!.Clicked += () => OnBuy(_items[bit].Info);
        return item;
    }

    protected virtual void OnPreView(T info)
    {
        Click();
        Write($"Text_{kind}Preview_Name", NameOf(info));
        Write($"Text_{kind}Preview_Tag", BonusOf(info));
        PreView(info, $"Empty_First{kind}Root");
        if (GetHolon($"Empty_{kind}Preview") is not { } preview) return;
        preview.LocalScale = new(0.9f, 0.9f, 1);
        preview.TweenScale(1, 0.2).Ease(Ease.OutBack);
    }

    private void OnBuy(T info)
    {
        Click();
        _chosen = BitOf(info);
        Write($"Empty_{kind}Second_Name", NameOf(info));
        Write($"Text_{kind}Details", BonusOf(info));
        ShowPrice(info);
        ShowOwned(info, CanRenew);
        PreView(info, $"Empty_Second{kind}Root");
        if (GetHolon($"Empty_{kind}Second") is not { } panel) return;
        panel.LocalScale = System.Numerics.Vector3.Zero;
        panel.TweenScale(1, 0.2).Ease(Ease.OutBack);
    }

    private void ShowOwned(T info, bool mayRenew)
    {
        var done = IsOwned(info) && (IsForever(info) || !mayRenew);
        GetHolon($"Button_{kind}Buy")?.Active = !done;
        GetHolon($"Empty_{kind}Have")?.Active = done;
    }

    private void PreView(T info, string place)
    {
        var root = GetHolon(place)!;
        Util.ClearChild(root);
        GetDemo(IdOf(info)!.Value, root);
    }
}
