/*
 * Loads the goods once when the dialog first runs, and keeps them in _goods. GeneratePCETypeItems
 * rebuilds the visible list from _goods and curSelectIndex, both when the answer arrives and when
 * the player changes the tab. A confirmed exchange updates the displayed points from its own
 * answer, while the gold text follows the account data.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Exchanges points of catches for goods.</summary>
public sealed class PointsExchangeDialog() : ServicePanel("Empty_PCE_Bg")
{
    private static readonly string[] Titles = ["游戏道具", "限时兑换"];
    private static readonly string[] Tabs = ["Button_NewPC_Property", "Button_NewPC_Time"];

    /// <summary>
    /// Empty until the server's answer arrives, so a tab chosen earlier shows the hint for an empty
    /// page.
    /// </summary>
    private tagCatchFishScoreShop[] _goods = [];
    private int curSelectIndex;

    /// <summary>
    /// The index selects from both Titles and Tabs, so it must be 0 or 1.
    /// </summary>
    public void OnSelectPCEType(int index)
    {
        curSelectIndex = index;
        Write("Text_NewPCType", Titles[index]);
        GetHolon("Empty_NewPCType_Select")?.TweenY(GetHolon(Tabs[index])!.LocalPosition.Y, 0.15);
        GeneratePCETypeItems();
    }

    /// <summary>Opens the exchange for coupons.</summary>
    public void OnSelectCard()
    {
        if (OnClickExit()) Dialogs.Open(HallButtonClick.ExchangeAward);
    }

    public void SendPExchange(ushort nChangeIndex, string Tips) =>
        GlobalTip.Instance?.ShowMessageBoxOkCanel(Tips, () =>
        {
            // The dialog may have been closed while the question was open; in that case nothing is
            // sent.
            if (IsAlive) Ask<CMD_GP_CatchFishChangeReuslt>(new CMD_GP_CatchFishShopChange { nChangeIndex = nChangeIndex }, result =>
                Write("Empty_PCE_StarText", Util.NumberChageToWan(result.lCatchFishScore)));
        });

    protected override void OnFirstRun()
    {
        AskForPage<CMD_GP_CatchFishShopReuslt>(new CMD_GP_CatchFishShop(), NewRefreshItem);
        Follow(() => Write("Empty_PCE_CoinText", Util.NumberChageToWan(Me.m_UserScore)));
        SoundManager.Play("hall_sound1/exchange");
    }

    private void NewRefreshItem(CMD_GP_CatchFishShopReuslt list)
    {
        Write("Empty_PCE_StarText", Util.NumberChageToWan(list.lCatchFishScore));
        _goods = list.tagExchangedInfo;
        GeneratePCETypeItems();
    }

    /// <summary>Lists the goods. The page for limited offers is empty, because the server doesn't have any yet.</summary>
    private void GeneratePCETypeItems()
    {
        var content = GetHolon("Empty_PCE_Content")!;
        // The method runs again for every tab change, and would otherwise append the goods to
        // those already listed.
        Util.ClearChild(content);
        var goods = curSelectIndex == 0 ? _goods : [];
        GetHolon("Text_PCE_None")?.Active = goods.Length == 0;
        foreach (var entry in goods)
        {
            var item = Bundles.Template("hall_prefab/Empty_NewExchangeShop_Item2.prefab").Clone(content);
            item.Name = $"Empty_PCE_Item{content.Children.Count - 1}";
            // With inWan, a price of 5000 is shown as "0.5万", in the list as well as in the
            // question.
            PointsExchange.Fill(item, entry, tips =>
            {
                SendPExchange(entry.nChangeIndex, tips);
            }, inWan: true);
        }
    }
}
