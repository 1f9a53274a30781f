/*
 * Fills a panel with three tabs. Two of them share a list of cannons from the server, filtered by
 * scene, while the third shows fixed cells for the noble levels. The request sent on the first run
 * ends in RefreshShopItem, which stores the answer and then selects the first tab or redraws the
 * current one. The nested OlderPage draws the list; OnCreated adds it as a component, since
 * OnFirstRun and ShowCannons need it.
 */
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A shop for cannons: cannons on sale, those from activities, and those of the noble levels.</summary>
public sealed class CannonShopDialog() : ServicePanel("Empty_CannonShop_Bg")
{
    private const int VipTab = 2;

    /// <summary>
    /// Indexed by tab like Tabs, so both arrays must keep the same order. Positions 0 and 1 are
    /// also the cbGiveScene values by which ShowCannons filters.
    /// </summary>
    private static readonly string[] Titles = ["特殊炮台", "活动炮台", "VIP专属"];
    private static readonly string[] Tabs = ["Button_CannonShop_Special", "Button_CannonShop_Active", "Button_CannonShop_Vip"];

    private tagCannonInfo[] _cannons = [];
    private OlderPage _page = null!;
    private int _tab;

    public void OnSelectCannonType(int index)
    {
        _tab = index;
        Write("Text_CannonType", Titles[index]);
        GetHolon("Empty_CannonShopContent")?.Active = index != VipTab;
        GetHolon("Empty_VIPCannonContent")?.Active = index == VipTab;
        GetHolon("Empty_CannonType_Select")?.TweenY(GetHolon(Tabs[index])!.LocalPosition.Y, 0.15);
        if (index != VipTab) ShowCannons(anew: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _page = GetHolon("Empty_CannonShopContent")!.AddComponent<OlderPage>();
    }

    protected override void OnFirstRun()
    {
        _page.CallBackHallSound = CallBackHallSound;
        Follow(() => Me.m_MemberOrder, FillVipCannons);
        SendData();
        SoundManager.Play("hall_sound1/shop");
    }

    private void SendData() => AskForPage<CMD_GP_CannonShopResult>(new CMD_GP_LoadCannonShop(), RefreshShopItem);

    private void RefreshShopItem(CMD_GP_CannonShopResult list)
    {
        Me.i64CannonData = list.i64CannonData;
        // An empty array means that no cannons have arrived yet, so after an empty answer the next
        // one selects tab 0 again.
        var first = _cannons.Length == 0;
        _cannons = list.CannonInfo;
        if (first) OnSelectCannonType(0);
        else if (_tab != VipTab) ShowCannons(anew: false);
    }

    private void ShowCannons(bool anew)
    {
        // Show only adds and updates items, so those of the other tab have to be removed first. A
        // refresh of the same tab keeps its items and the open preview.
        if (anew) _page.Clear();
        _page.Show(Array.FindAll(_cannons, cannon => cannon.cbGiveScene == _tab));
    }

    private void FillVipCannons()
    {
        var level = Me.m_MemberOrder;
        // The position of a cell, counted from 0, is its noble level. At level 3, cells 0 to 3 are
        // marked as owned, and cell 4 names level 4 as the condition.
        foreach (var (order, cell) in GetHolon("Empty_VIPCannonItemContent")!.Children.Index())
        {
            cell.Find("Image_Cannon")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"Cannon_{order}");
            cell.Find("Text_CannonName")!.GetComponent<Text>()!.Value = ConnonConfig.Of(Define.CannonSkinForVIPLevel.GetValueOrDefault(order)).name;
            cell.Find("Text_CannonGet")!.GetComponent<Text>()!.Value = level >= order ? "已拥有" : $"贵族{order}获得";
        }
    }

    /// <summary>The cannons of this shop. Owned ones can't be extended, and the price is shown next to the preview.</summary>
    private sealed class OlderPage : NewCannonShopDialog
    {
        protected override bool CanRenew => false;

        protected override string TextGet(tagCannonInfo info) => info.cbGiveScene == 0 ? "购买" : "获取";

        protected override (string Name, string Bonus) Describe(tagCannonInfo info, int id) => (ConnonConfig.Of(id).name, ConnonConfig.Of(id).description);

        /// <summary>Cannons from activities are sold, too, if they have a price.</summary>
        protected override bool IsSold(tagCannonInfo info) => info.nPrice > 0;

        protected override void OnPreView(Ware ware)
        {
            base.OnPreView(ware);
            // Without a price the text is emptied, or the price of the cannon previewed before
            // would remain.
            Write("Text_CannonPreview_Price", ware.Price > 0 ? $"￥{ware.Price}" : "");
        }
    }
}
