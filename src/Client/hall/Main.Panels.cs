using System.Numerics;
using Client.Boot;
using Client.Login;
using Client.Ui;
using Engine;

namespace Client.Hall;

// Buttons of the hall that open panels and menus.
public sealed partial class Main
{
    private const string BesideMenus = "BesideMenus";

    /// <summary>Height at which the bar of a page waits above the window. <see cref="Below"/> is that of the page.</summary>
    private const float Above = 200;

    private bool _rankOpen;

    private static float Below => -Window.Design.Y;

    // ---- the player and the player's goods

    public void OnClickPCenter() => Open(HallButtonClick.Head);

    public void OnClickAddGb() => Open(HallButtonClick.Shop);

    public void OnClickDiamond() => Open(HallButtonClick.Shop);

    public void OnClickExchangeAward() => Open(HallButtonClick.ExchangeAward);

    public void OnClickPointExchange() => Open(HallButtonClick.PointExchange);

    public void OnClickBank() => Open(HallButtonClick.Bank);

    public void OnClickBag() => Open(HallButtonClick.Bag);

    public void OnClickVIPInfo() => Open(HallButtonClick.Vip);

    public void OnClickGloryVip() => Open(HallButtonClick.GloryVip);

    /// <summary>Opens the shop on its first page.</summary>
    public void OnClickShop()
    {
        (Me.bOpenInShop, Me.nCurOutShopTagId) = (true, 1);
        Open(HallButtonClick.Shop);
    }

    // ---- other players

    public void OnClickMail() => Open(HallButtonClick.Mail);

    public void OnClickFriend() => Open(HallButtonClick.Friend);

    public void OnClickGuild() => Open(HallButtonClick.Guild);

    /// <summary>Shows or hides the first three of the ranking, at the left edge.</summary>
    public void OnClickRankOpen()
    {
        _rankOpen = !_rankOpen;
        GetHolon("Panel_LeftRank")?.TweenX(_rankOpen ? 0 : -89, 0.2);
        GetHolon("Arrow_LeftRank")?.LocalAngles = new Vector3(0, 0, _rankOpen ? 180 : 0);
    }

    public void OnClickRank() => Open(HallButtonClick.Rank);

    public void OnClickBrocast() => Open(HallButtonClick.Broadcast);

    public void OnClickRecommend() => Open(HallButtonClick.Recommend);

    // ---- offers and events

    public void OnClickActivity()
    {
        (Me.bOpenInActivity, Me.nCurOutActivityID) = (true, 0);
        Open(HallButtonClick.Activity);
    }

    /// <summary>Opens the older list of activities, which also leads to festivals.</summary>
    public void OnClickActivityGongGao() => Open(HallButtonClick.ActivityGongGao);

    /// <summary>Opens the activity centre on one activity.</summary>
    public void OnClickActivityItem(int activity)
    {
        (Me.bOpenInActivity, Me.nCurOutActivityID) = (false, activity);
        Open(HallButtonClick.Activity);
    }

    public void OnClickStorageTank() => Open(HallButtonClick.Fudai);

    public void OnClickGiftBag() => Open(HallButtonClick.GitBag);

    public void OnClickMonthCard() => Open(HallButtonClick.MonthCard);

    public void OnClickFishCompetition() => Open(HallButtonClick.FishCompetition);

    public void OnClickLuckTreasure() => Open(HallButtonClick.LuckTreasure);

    public void OnClickLuckyTor() => Open(HallButtonClick.LuckyTor);

    public void OnClickLuckyTurning() => Open<LuckyTurningDialog>();

    public void OnClickWaterFish() => Open(HallButtonClick.WaterFish);

    public void OnClickRicePudding() => Open(HallButtonClick.RicePudding);

    public void OnClickRoseChange() => Open(HallButtonClick.RoseChange);

    public void OnClickMidAutumn() => Open(HallButtonClick.MidAutumn);

    public void OnClickLuckBuning() => Open(HallButtonClick.LuckBuning);

    public void OnClickSaints() => Open(HallButtonClick.Saints);

    /// <summary>Opens the menu of special offers. The gift for the first payment is only in it before that payment.</summary>
    public void OnClickOffers()
    {
        Toggle("BG_Offers");
        GetHolon("Button_OfferFirst")?.Active = Me.m_FirstPay == 0;
    }

    public void OnClickOffer(int panel) => Open((HallButtonClick)panel);

    /// <summary>Opens the older shop, which has no button of its own in the hall.</summary>
    public void OnClickOlderShop() => Open<ShopDialog>();

    public void OnClickRedPacket()
    {
        CloseMenus();
        if (AppConst.RedPacketUrl == "") GlobalTip.Instance?.ShowFlyTips("未开放");
        else GlobalTip.Instance?.ShowWeb(AppConst.RedPacketUrl);
    }

    // ---- free gold: a menu next to its button

    public void OnClickFreeCoin() => Toggle("BG_AddBtn");

    public void OnClickOffoline() => Open(HallButtonClick.OffLineAward);

    public void OnClickSignIn() => Open(HallButtonClick.SignIn);

    public void OnClickOnLineAward() => Open(HallButtonClick.OnLineAward);

    public void OnClickCharity() => Open(HallButtonClick.Charity);

    public void OnClickSevenDay()
    {
        if (HallDataMgr.Instance.m_SevenData.data != null)
        {
            Open(HallButtonClick.SevenDay);
            return;
        }
        CloseMenus();
        GlobalTip.TellNoData();
    }

    public void OnClickTask()
    {
        Open(HallButtonClick.Task);
        Session.bTaskFinish = false;
    }

    // ---- other panels: a menu whose buttons pop up one by one

    public void OnClickMore()
    {
        if (Toggle("Bg_HallMore") is not { Active: true } menu) return;
        foreach (var button in menu.Children)
        {
            Tween.KillTarget(button);
            button.LocalScale = Vector3.Zero;
            button.TweenScale(1, 0.5).Ease(Ease.OutBack).Delay(0.1 + (Host.Current.Random.NextDouble() * 0.5));
        }
    }

    public void OnClickService() => Open(HallButtonClick.KF);

    public void OnClickGiftBagCode() => Open(HallButtonClick.GiftPack);

    public void GongGao() => Open(HallButtonClick.GongGao);

    public void OnClickSet() => Open(HallButtonClick.Set);

    public void OnClickPrivacy() => Open(HallButtonClick.Privacy);

    public void OnClickRecord() => Open(HallButtonClick.Record);

    public void OnClickShare() => Open(HallButtonClick.Share);

    public void OnClickBack() => Open(HallButtonClick.Back);

    public void OnClickInputGameData() => Open(HallButtonClick.InputData);

    public void OnClickMergeCode() => Open<MergeCodeDialog>();

    // ---- the page of small games moves in from below, its bar from above

    public void OnClickArder()
    {
        SlideIn("ArderRoom_Type_Menu", from: Below);
        SlideIn("Hall_R_UP-Menu", from: Above);
    }

    public void OnClickCloseArder()
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        SlideOut("ArderRoom_Type_Menu", to: Below);
        SlideOut("Hall_R_UP-Menu", to: Above);
    }

    private void SlideIn(string name, float from)
    {
        if (GetHolon(name) is not { } page) return;
        Tween.KillTarget(page);
        if (!page.Active) page.LocalPosition = page.LocalPosition with { Y = from };
        page.Active = true;
        page.TweenY(0, 0.5);
    }

    private void SlideOut(string name, float to)
    {
        if (GetHolon(name) is not { Active: true } page) return;
        Tween.KillTarget(page);
        page.TweenY(to, 0.5).OnComplete(() => page.Active = false);
    }

    private void Open(HallButtonClick dialog)
    {
        CloseMenus();
        Dialogs.Open(dialog);
    }

    private void Open<T>()
        where T : Dialog
    {
        CloseMenus();
        Dialogs.Open<T>();
    }

    /// <summary>Closes all menus: after a choice, and after a click outside of them.</summary>
    public void CloseMenus()
    {
        foreach (var part in (string[])["BG_AddBtn", "BG_Offers", "Bg_HallMore", BesideMenus]) GetHolon(part)?.Active = false;
    }

    /// <summary>Closes all menus, then opens this one if it was closed.</summary>
    private SceneObject? Toggle(string name)
    {
        var menu = GetHolon(name);
        var opens = menu is { Active: false };
        CloseMenus();
        menu?.Active = opens;
        GetHolon(BesideMenus)?.Active = opens;
        return menu;
    }
}
