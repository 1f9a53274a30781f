using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Packs that raise the cannon's multiple, side by side.</summary>
public sealed class CannonUpgrade() : HallPanel("Empty_HC_BG")
{
    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.CannonPacks, m => InitUpgradeGift(m.Gift));
    }

    protected override void OnFirstRun() => SendMsg(new MsgBase(15170));

    private void InitUpgradeGift(tagWalfareGift[] packs)
    {
        foreach (var (i, place) in GetHolon("CannonContents")!.Children.Index())
        {
            place.Active = i < packs.Length;
            if (i >= packs.Length) continue;
            var pack = packs[i];
            place.Find("Image_Title")!.GetComponent<Image>()!.Sprite = Bundles.Get("ui_商城").FindSprite($"cannon_up_{pack.wGiftID}");
            place.Find("Text_Price")!.GetComponent<Text>()!.Value = $"{pack.nPayPrice}元";
            GoodsRow.Fill(place.Find("Award"), pack.GoodsInfo.Take(pack.wItemCount));
            Bind(place.Find("Empty_HC_Buy"), () => StartShopping(pack.wGiftID, pack.nPayPrice));
        }
    }

    private void StartShopping(int configid, float money)
    {
        Click();
        Payment.Show(money, configid, Sale.Pack);
    }
}
