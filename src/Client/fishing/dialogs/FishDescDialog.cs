using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The book of fish: what each kind pays or drops here, and a page on items.</summary>
public sealed class FishDescDialog() : RoomDialog("PopFish_Panel")
{
    private const int BossRoom = 2;
    private const int CandyBomb = 59;
    private const int LastSmall = 22;

    public void ShowFish() => Turn(toFish: true);

    public void ShowProperty() => Turn(toFish: false);

    /// <summary>For templates that have a text for each kind.</summary>
    public void RefreshFishMultiple()
    {
        if (Config is not { } config) return;
        foreach (var kind in Define.ContrlFishMultipleList) Write($"Text_PopFish2D_fish_{kind}", $"{config.fish_multiple[kind]}");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var isBossRoom = Config?.nGameType == BossRoom;
        foreach (var part in new[] { "Image_PopFish_Parent", "Image_PopFishFlower_Parent", "Image_GXFC" }) Show(part, !isBossRoom);
        if (GetUIComponent<Image>("Image_PopFish") is { } header)
        {
            header.Sprite = PictureOf($"fish_detail_new{(isBossRoom ? 1 : 0)}");
            header.SetNativeSize();
        }
        if (FishManager.Instance is { } sea)
            foreach (var (kind, pays) in sea.dic_FishPopItemsDetail) AddItem(sea, kind, pays);
        ShowFish();
    }

    private void AddItem(FishManager sea, int kind, FishPopMuiltData pays)
    {
        var drops = kind == CandyBomb ? "糖果炸弹" : FishManager.FlowerNames.GetValueOrDefault(kind);
        var group = drops != null ? "PopFishFlower" : "PopFish";
        var item = Bundles.Template($"fish_redpackage_prefab/Empty_{group}_Item.prefab").Clone(GetHolon($"Image_{group}_Parent"));
        item.Name = $"Item_{kind}";
        item.GetComponent<Image>()!.Sprite = PictureOf($"fish_kuang_{(kind > LastSmall ? 1 : 0)}");
        item.Find("Image")!.GetComponent<Image>()!.Sprite = sea.GetFishPopAtals($"fish_{kind}");
        item.Find("Text")!.GetComponent<Text>()!.Value =
            drops != null ? $"掉落若干{drops}" : pays.minMuilt == pays.maxMuilt ? $"{pays.maxMuilt}" : $"{pays.minMuilt}-{pays.maxMuilt}";
    }

    /// <summary>The open page shows as the chosen tab, the other one can be pressed.</summary>
    private void Turn(bool toFish)
    {
        Show("PopFish_TipText", toFish);
        Show("Scroll_fish", toFish);
        Show("Scroll_oper", !toFish);
        Show("PopFish_btn_fish", !toFish);
        Show("PopFish_fish_fuzhu", toFish);
        Show("PopFish_btn_oper", toFish);
        Show("PopFish_oper_fuzhu", !toFish);
    }
}
