using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;
using Protocol;

namespace Client.Hall;

/// <summary>The shop of the version that a store is reviewing: gold alone, paid as that store wants it.</summary>
public sealed class ShopDialog() : HallPanel("Panel_Shop")
{
    private const int GoldPage = 1;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void StartShopping(float money)
    {
        Click();
        if (AppConst.IsShenHe) HallMessages.BuyFromStore.Send(money);
        else Payment.Show(money, 0, Sale.Recharge);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.ShopPage, InitUIShopCoin);
        On(HallMessages.WalletChanged, UpdateUserInfo);
    }

    protected override void OnFirstRun()
    {
        UpdateUserInfo();
        SendMsg(new Msg<int, bool>(15122, GoldPage, InRoom));
    }

    private void UpdateUserInfo()
    {
        SetText("Text_Coin_Num_Shop", $"{Me.m_UserScore}");
        SetText("Text_Redpacket_Num_Shop", $"{Me.m_RedPackage:0.00}");
    }

    private void InitUIShopCoin()
    {
        var content = GetHolon("shop1")!;
        Util.ClearChild(content);
        foreach (var item in HallDataMgr.Instance.m_shopData.getBuyableItem())
        {
            ShopCard.Add(content, Bundles.Get("ui_新商城").FindSprite($"{item.cbPictureID + 1}"), Goods.Gold.ID, Util.NumberChageToWan(item.lFilledCount),
                $"￥{item.fPrice}", item.bFirstPay, () => StartShopping(item.fPrice));
        }
    }
}
