using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The shop. The server sends the list of pages, and what each of them sells. Goods, prices and owned equipment are those of its last answer.
/// </summary>
public sealed partial class NewShopDialog() : TabbedPanel("Empty_NewShop_Bg", "NewShop")
{
    private const int NoblePage = 10;
    private const int NobleLevel = 14;

    public void SwitchTabPage(byte index) => OnSelectShopType(index);

    /// <summary>Opens the noble levels instead of the shop.</summary>
    public void ShowVip() => Leave(HallButtonClick.Vip);

    public void ShowDailyGift() => Leave(HallButtonClick.DailyBuy);

    /// <summary>Opens the cannon shop above this page.</summary>
    public void OnSelectCannon(int index)
    {
        if (Mark(index)) Dialogs.Open(HallButtonClick.CannonShop);
    }

    /// <summary>Marks a page, but always shows the gold packs.</summary>
    public void OnSelectShopDay(int index)
    {
        if (!Mark(index)) return;
        Util.ClearChild(ItemContent);
        RequestSceneShopData(1);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Follow(UpdateUserInfo);
        SoundManager.Play("hall_sound1/shop");
    }

    protected override void Query(int page)
    {
        // Removes the hint of the previous page until the answer has arrived.
        Write("Empty_NewShop_CoinTip", "");
        AskForPage<CMD_GP_FilledConfigResult>(new CMD_GP_LoadFilledConfig { nScene = page }, RefreshNewShopItem);
    }

    protected override bool CheckFuncContinue(int index)
    {
        if (index != NoblePage || Me.m_MemberOrder >= NobleLevel) return true;
        GlobalTip.Instance?.ShowFlyTips("贵族14及以上开启");
        return false;
    }

    private void UpdateUserInfo()
    {
        Write("Text_NewShop_Award", $"{Me.m_RedPackage:0.00}");
        Write("Text_NewShop_Coin", $"{Me.m_UserScore}");
        Write("Text_NewShop_Diamond", $"{Me.m_Ingot}");
    }

    private void RefreshNewShopItem(CMD_GP_FilledConfigResult page)
    {
        if (page.cbScene == 0)
        {
            AddTabs([.. page.ShopTabConfig.Select(tab => (tab.cbTabID, tab.szShopName))], "ui_商城");
            return;
        }
        if (page.cbScene != curSelectIndex) return;
        Write("Empty_NewShop_CoinTip", "");
        switch (page.cbScene)
        {
            case 1 or 2 or 3: GenerateCannonTypeItems(page); break;
            case 4: GenerateLimitGiftItems(page); break;
            case 5: GeneratePropertyTypeItems(page); break;
            case 6: GenarateCannonItems(page); break;
            case 7: GenarateWingItems(page); break;
            case 8: GenerateCannonUpItems(page); break;
            case 9: GenerateGloryVipItems(page); break;
            case NoblePage: GenerateSMTypeItems(page); break;
        }
    }

    private static Sprite? Art(string name) => Bundles.Get("ui_商城").FindSprite(name) ?? Bundles.Get("ui_新商城").FindSprite(name);
}
