using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// Sells the items for an activity in a small and a large pack. The activity's page opens this dialog, and then sends the contents of the
/// packs.
/// </summary>
public sealed class ActivityShopDialog() : HallPanel("Empty_AS_Bg")
{
    private const int SmallPrice = 20;
    private const int LargePrice = 100;

    /// <summary>Description of an activity's items, and the IDs of their packs; 0 if there is none.</summary>
    private static readonly Dictionary<int, (string Tip, int Small, int Large)> Shelves = new()
    {
        [Activities.DragonHunt] = ("屠龙刀可以击杀巨龙，获取大量的金币和导弹.", 1, 2),
        [Activities.WealthReels] = ("幸运币可用于摇奖，获得大量金币哦", 3, 4),
        [Activities.FamilyDinner] = ("锅铲可用于烹饪，获取大量金币", 5, 6),
        [Activities.Zodiac] = ("银币可用于砸生肖，获取大量金币哦！", 7, 8),
        [Activities.Mining] = ("矿镐用于挖矿，产生大量金币或导弹", 9, 10),
        [Activities.SeaCampaign] = ("金箍棒可用于深海征战，获取大量金币", 15, 16),
        [Activities.LuckyWheel] = ("幸运礼包,打开有惊喜哦~", 0, 0),
        [Activities.Treasure] = ("幸运礼包,打开有惊喜哦~", 18, 19),
        [Activities.Aquarium] = ("鱼饵可用于在水族馆喂养鱼，获取大量金币", 20, 21),
        [Activities.Marbles] = ("一起弹珠弹弹乐吧！", 22, 23),
    };

    private int ActivityID = -1;

    public void GoPay(int price) => Buy(price, GetGoodID(price), Sale.Gift);

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.GiftsOffered, RefrshUI);
    }

    private int GetGoodID(int price) => price switch
    {
        SmallPrice => Shelves.GetValueOrDefault(ActivityID).Small,
        LargePrice => Shelves.GetValueOrDefault(ActivityID).Large,
        _ => 0,
    };

    private void RefrshUI(int activity, tagPropertyGift[] gifts)
    {
        ActivityID = activity;
        for (var pack = 1; pack <= 2; pack++) SetPicture($"Empty_AS_Title{pack}", Bundles.Get("ui_商城").FindSprite($"title_{activity}_{pack}"));
        Write("Empty_AS_Tip", Shelves.GetValueOrDefault(activity).Tip ?? "");
        foreach (var (i, row) in new[] { "Empty_AS_Property1", "Empty_AS_Property2" }.Index())
            GoodsRow.Fill(GetHolon(row), i < gifts.Length ? gifts[i].GoodsInfo.Take(gifts[i].wGoodCount) : []);
    }
}
