/*
 * Lists the offers of the config, one row each, and marks which of them the player's cards can pay
 * for. RefreshPanelData runs when the main page opens and whenever the card counts change; it
 * creates missing rows and fills the existing ones again. The answer to an exchange only shows the
 * award, so the counts on the page follow from FlowersChanged.
 */
using Client.Framework;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Exchanges cards of five suits, which fish drop, for gold and other prizes.</summary>
public sealed class ChangeFlowerDialog() : RankedDialog("Empty_ChangeFlower_Bg", Parts)
{
    private const int Suits = 5;

    private static readonly RankedParts Parts =
        new("Empty_CFlower_Type{0}", "Button_CFlower_Type_{0}", "Empty_CFlower_Mask", "Text_CFlowerType_Mask", "Empty_CFlower_Rule",
        "Empty_CFlower_MyScore", "Empty_CFlowerType1_Content", "Empty_ChangeFlowerType1_Item", 1, "花色兑换", "赏金夺榜");

    public void OnClickChangeAll() => Ask(1, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        On(RoomMessages.FlowersChanged, (_, _) => RefreshPanelData());
    }

    protected override void RefreshPanelData()
    {
        if (Config is not { } config || GetHolon("Empty_CFlowerType0_Content") is not { } list) return;
        // Rows are found again by name, so a refresh adds a row only for an offer that has none
        // yet.
        foreach (var (i, offer) in config.FlowerChange.Index()) Fill(list.Find($"Item_{i}") ?? AddOffer(list, i), offer);

        // The first suit is shown against 10 cards, the other four against 20.
        for (var suit = 1; suit <= Suits; suit++) Write($"flower_{suit}", $"{Held(suit)}/{(suit == 1 ? 10 : 20)}");
        var any = Enumerable.Range(1, Suits).Any(suit => Held(suit) > 0);
        GetUIComponent<Button>("Button_CFlower_ChangeAll")?.Interactable = any;
    }

    private static int Held(int suit) => Sea?.MyFlowers.GetValueOrDefault(suit) ?? 0;

    private SceneObject AddOffer(SceneObject list, int place)
    {
        var row = Bundles.Template("hall_prefab/Empty_ChangeFlowerType0_Item.prefab").Clone(list);
        row.Name = $"Item_{place}";
        // Bound once, when the row is created, so refreshing does not add handlers. The request
        // counts offers from 1: row Item_0 asks for offer 1.
        Bind(row.Find("Button_Change"), () => Ask(0, (byte)(place + 1)));
        return row;
    }

    private static void Fill(SceneObject row, tagFlowerChange offer)
    {
        for (var suit = 1; suit <= Suits; suit++)
        {
            var need = offer.nUseCount[suit - 1];
            var flower = row.Find($"Flowers/Flower_{suit}")!;
            flower.Active = need > 0;
            flower.Find("Image")!.GetComponent<Image>()!.Sprite = PictureOf($"flower_{suit}");
            Say(flower, "Number", $"{need}");
        }
        Say(row, "AwordBase/Number", Util.NumberChageToWan(offer.nFirstAward));
        var second = offer.nSecondType;
        // A positive type is a prize with its own picture, and -1 stands for score. With any other
        // value, such as 0, the whole second prize is hidden.
        row.Find("AwordRandom")!.Active = second is > 0 or -1;
        row.Find("AwordRandom/Image")!.Active = second > 0;
        row.Find("AwordRandom/Score")!.Active = second == -1;
        if (second > 0) row.Find("AwordRandom/Image")!.GetComponent<Image>()!.Sprite = Hall.Hall.Instance?.GetHallAtlas($"property{second}");
        Say(row, "AwordRandom/Number", Range(offer.nSecondMin, offer.nSecondMax));
        // Shows 15 percent of the first award: 1500 for an award of 10000.
        Say(row, "AwordFuDai/Number", Util.NumberChageToWan(offer.nFirstAward * 0.15f));

        // A suit that the offer does not use needs 0 cards, so it does not block the exchange.
        var can = Enumerable.Range(1, Suits).All(suit => Held(suit) >= offer.nUseCount[suit - 1]);
        row.Find("Button_Change")!.Active = can;
        row.Find("Mask_Change")!.Active = !can;
    }

    private void Ask(byte all, byte offer) =>
        DataManager.Instance?.Ask<CMD_S_FlowerChange>(this, TableRequests.TradeFlowers.Of(all, offer), static (_, award) => award.Show());
}
