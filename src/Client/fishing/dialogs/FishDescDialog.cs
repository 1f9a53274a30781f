/*
 * Builds the fish book for the open room and switches between its two pages. On creation, the kind
 * of room decides which sections are visible and where the entries come from: the sea's own list
 * of payouts, or the table's configuration in a boss room. Both ways end in AddItem, which clones
 * a template into the group's parent. The page about fish is opened last.
 */
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The fish book: what each kind pays or drops at this table, and a page about items.</summary>
public sealed class FishDescDialog() : RoomDialog("PopFish_Panel")
{
    private const int CandyBomb = 59;
    private const int LastSmall = 22;

    public void ShowFish() => Turn(toFish: true);

    public void ShowProperty() => Turn(toFish: false);

    /// <summary>Writes the payouts into templates that have a text for each kind.</summary>
    public void RefreshFishMultiple()
    {
        // Without a configuration the texts stay as they are. The kind serves as the index into
        // the payouts.
        if (Config is not { } config) return;
        foreach (var kind in Define.ContrlFishMultipleList) Write($"Text_PopFish2D_fish_{kind}", $"{config.fish_multiple[kind]}");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var part in new[] { "Image_PopFish_Parent", "Image_PopFishFlower_Parent", "Image_GXFC", "PopFish_oper_freeze" }) Show(part, !IsBossRoom);
        foreach (var part in new[] { "Image_PopBoss_Parent", "PopFish_oper_god", "PopFish_oper_missile" }) Show(part, IsBossRoom);

        // Neither boss rooms nor matches let players call fish or aim torpedoes.
        foreach (var part in new[] { "PopFish_oper_call", "PopFish_oper_torpedo" }) Show(part, !IsBossRoom && !IsMatch);
        if (GetUIComponent<Image>("Image_PopFish") is { } header)
        {
            header.Sprite = PictureOf($"fish_detail_new{(IsBossRoom ? 1 : 0)}");
            // Takes over the new picture's size, as the header would otherwise keep its former
            // one.
            header.SetNativeSize();
        }
        if (FishManager.Instance is { } sea)
        {
            if (IsBossRoom) AddBossScene(sea, Config!);
            else AddSea(sea);
        }
        ShowFish();
    }

    private void AddSea(FishManager sea)
    {
        foreach (var (kind, pays) in sea.dic_FishPopItemsDetail)
        {
            var picture = sea.GetFishPopAtals($"fish_{kind}");
            // Kinds that drop something show the name of the drop instead of a payout, and go to a
            // group of their own. A null name means an ordinary fish.
            var drops = kind == CandyBomb ? "糖果炸弹" : FishManager.FlowerNames.GetValueOrDefault(kind);
            if (drops != null) AddItem("PopFishFlower", "PopFishFlower", kind, picture, $"掉落若干{drops}");
            else AddItem("PopFish", "PopFish", kind, picture, WorthOf(pays));
        }
    }

    /// <summary>Adds the fish and the bosses of a boss room.</summary>
    private void AddBossScene(FishManager sea, CMD_S_GameConfig config)
    {
        // Union drops kinds that are in both sources, and sorting makes the order steady. Entries
        // are numbered one above the kind, while figure and payouts use the kind itself: kind 22
        // becomes Item_23 and so gets frame 1, while kind 21 gets frame 0.
        foreach (var kind in sea.m_dicSpritesActive.Keys.Union(FishManager.BossKindId).Order())
            AddItem("PopFish", "PopBoss", kind + 1, EffectMananger.FigureOf(kind), WorthOf(new(config.fish_multiple[kind], config.dFishMaxMultiple[kind])));
    }

    /// <summary>
    /// Equal limits give one number, such as 20; otherwise a range, such as 20-50.
    /// </summary>
    private static string WorthOf(FishPopMuiltData pays) => pays.minMuilt == pays.maxMuilt ? $"{pays.maxMuilt}" : $"{pays.minMuilt}-{pays.maxMuilt}";

    private void AddItem(string template, string group, int kind, Sprite? picture, string text)
    {
        var item = Bundles.Template($"fish_redpackage_prefab/Empty_{template}_Item.prefab").Clone(GetHolon($"Image_{group}_Parent"));
        item.Name = $"Item_{kind}";
        item.GetComponent<Image>()!.Sprite = PictureOf($"fish_kuang_{(kind > LastSmall ? 1 : 0)}");
        item.Find("Image")!.GetComponent<Image>()!.Sprite = picture;
        item.Find("Text")!.GetComponent<Text>()!.Value = text;
    }

    /// <summary>Switches between the page about fish and the one about items.</summary>
    private void Turn(bool toFish)
    {
        Show("PopFish_TipText", toFish);
        Show("Scroll_fish", toFish);
        Show("Scroll_oper", !toFish);
        // The button for a page is visible only while the other page is open; on the open page,
        // its counterpart takes its place.
        Show("PopFish_btn_fish", !toFish);
        Show("PopFish_fish_fuzhu", toFish);
        Show("PopFish_btn_oper", toFish);
        Show("PopFish_oper_fuzhu", !toFish);
    }
}
