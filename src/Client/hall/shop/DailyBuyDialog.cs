/*
 * Requests the gold page of the shop on the first run and builds one card for each pack in the
 * answer. A click on a card starts the purchase with the price and configuration ID of its pack.
 */
using System.Numerics;
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Sells the gold packs of the shop.</summary>
public sealed class DailyBuyDialog() : ServicePanel("Empty_DB_Bg")
{
    public void StartShopping(float money, ushort configId) => Buy(money, configId, Sale.Coins);

    protected override void OnFirstRun() => SendShopQuery(ShopData.GoldPage);

    private void SendShopQuery(int nScene) => AskForPage<CMD_GP_FilledConfigResult>(new CMD_GP_LoadFilledConfig { nScene = nScene }, RefreshItem);

    private void RefreshItem(CMD_GP_FilledConfigResult page)
    {
        var content = GetHolon("Empty_DB_Content")!;
        // Cards are created anew for each answer, so the old ones must go first, or packs would
        // appear twice.
        Util.ClearChild(content);
        foreach (var pack in page.tagFilled)
        {
            // Sprite names are one higher than the picture IDs: ID 0 shows sprite "1".
            var card = ShopCard.Add(content, Bundles.Get("ui_新商城").FindSprite($"{pack.cbPictureID + 1}"), Goods.Gold.ID,
                Util.NumberChageToWan(pack.lFilledCount),
                $"{pack.fPrice}元", pack.bFirstPay, () => StartShopping(pack.fPrice, pack.wConfigID));
            card.Tell("Title_n", $"{pack.fPrice}元礼包");
            // The mark of a first purchase covers the left corner.
            if (pack.bFirstPay) card.Find("Title_n")!.LocalPosition += new Vector3(12, 0, 0);
            // A smaller picture leaves room for the title.
            var picture = card.Find("Image_Item")!;
            (picture.LocalScale, picture.LocalPosition) = (new(0.76f), picture.LocalPosition - new Vector3(0, 10, 0));
        }
    }
}
