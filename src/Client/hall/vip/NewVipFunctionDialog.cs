/*
 * Holds the frame of the nobles' dialog: its tabs, the request for its data, and the handling of
 * claims. OnFirstRun asks the server for the data, and ReceiveVipFunctionInfo stores it in
 * VipFuntion and fills the packs, the draw and the level gifts. Claims leave through ClaimInHall
 * and return to OnClaimed, which tells a draw from a level gift by the function number. Later
 * changes, such as a used draw or a taken gift, are written into the same VipFuntion object.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Privileges of nobles: the levels, monthly packs, a monthly draw, and a gift for each level.</summary>
public sealed partial class NewVipFunctionDialog() : ClaimPanel("Empty_VipFunction_Bg")
{
    private const ushort NobleFunction = 1;
    private const ushort LevelGiftFunction = 5;

    /// <summary>
    /// OnSelectLeftType and ShowRule use the position in this table as the tab's index, so its
    /// order must match the indices that callers pass.
    /// </summary>
    private static readonly (string Button, string Title, string Page, string Rule)[] Tabs =
    [
        ("Button_VipFunction_Display", "特权展示", "Empty_VipFunction_Display", ""),
        ("Button_VipFunction_VipPackage", "贵族礼包", "Empty_VipFunction_VipGift",
            "一、“贵族月度专享礼包”是什么?\n根据自身贵族等级，每个月可以购买多档对应的“贵族月度专享礼包”，每档“贵族月度专享礼包”每月购买1次;\n二、如何购买更多的“贵族月度专享礼包”?\n提升贵族等级，可购买更多的“贵族月度专享受礼包”，最多每个月可购买最高贵族等级次数贵族专享礼包。\n三、“贵族月度专享礼包”什么时间刷新购买次数?\n每月1号0时0分刷新购买次数，更有几率刷新出神秘礼品和惊暴低价哦!"),
        ("Button_VipFunction_Lucky", "幸运礼包", "Empty_VipFunction_Lucky",
            "一、“贵族月度幸运礼包”是什么?\n根据自身贵族等级，每个月可以免费抽取“贵族月度幸运礼包”。礼包中的礼品随机在已解锁的礼品中抽取，礼包中奖励数量，随机在已解锁的倍数中抽取。\n二、如何抽到更极品更多数量的礼品?\n提升贵族等级，可解锁更多极品奖励和更高倍数。\n三、“贵族月度幸运礼包”每个月可免费抽取几次?\n“贵族月度幸运礼包”每月限抽取1次，提升贵族等级后抽取更划算。每月1号0时0分刷新抽取次数。"),
        ("Button_VipFunction_VipLevel", "贵族等级礼包", "Empty_VipFunction_VipLevel",
            "一、“贵族升级大礼包”是什么?\n根据自身贵族等级，达到相应贵族等级数可以领取贵族等级大礼包。\n更有神秘炮台和装备奖励哦!"),
    ];

    /// <summary>
    /// Starts at -1 so that the first call with tab 0 isn't taken for a repeated choice and
    /// ignored.
    /// </summary>
    private int curSelectIndex = -1;
    private SceneObject? pre_open_panel;

    /// <summary>Data of the noble levels. Null until the server has answered.</summary>
    private tagVipFuntion? VipFuntion;

    /// <summary>Opens a page. The old one shrinks while the new one grows.</summary>
    public void OnSelectLeftType(int index)
    {
        if (index == curSelectIndex) return;
        curSelectIndex = index;
        var (button, title, name, _) = Tabs[index];
        Write("Text_VipFunctionType", title);
        GetHolon("Empty_VipFunctionType_Select")?.TweenAnchoredY(GetHolon(button)!.AnchoredPosition.Y, 0.15);
        GetHolon("Button_VipFunction_Rule")?.Active = Tabs[index].Rule != "";
        if (pre_open_panel is { } old)
        {
            Tween.KillTarget(old);
            // The callback holds old rather than the field, which already refers to the new page
            // when the shrinking ends.
            old.TweenScale(0, 0.1).OnComplete(() => old.Active = false);
        }
        var page = pre_open_panel = GetHolon(name)!;
        // If the player returns to a page that is still shrinking, its tween must be stopped
        // first, or its callback would switch off the page just opened.
        Tween.KillTarget(page);
        page.Active = true;
        page.TweenScale(1, 0.2);
        page.GetBelow<ScrollView>()?.ToTop();
    }

    public void ShowRule(bool show)
    {
        // Needs a selected tab, because -1 is no valid position in Tabs; OnFirstRun selects the
        // first one.
        if (show) Write("Text_VipFunction_Rule", Tabs[curSelectIndex].Rule);
        else CallBackHallSound?.Invoke(HallSoundType.Close);
        ShowPart("Empty_VipFunction_Rule", show);
    }

    public void OnClickBuy() => Leave(HallButtonClick.Shop);

    public void OnClickAll() => OpenInHall<NewVipDialog>();

    public void OnClickDaily() => OpenInHall<VipDialog>();

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PurchaseDelivered, payment => RefreshGiftItems(payment.cbVipWelfareIndex));
    }

    protected override void OnFirstRun()
    {
        // The draw stays disabled until the data has arrived and ChangeGetRewardBtnState can judge
        // it.
        GetUIComponent<Button>("Button_Lucky_GetReward")?.Interactable = false;
        AskForPage<CMD_GP_LoadFuntionInfo>(new CMD_GP_LoadFuntion { wFuntionID = NobleFunction }, info =>
        {
            if (info.VipFuntion is { } data) ReceiveVipFunctionInfo(data);
        });
        WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>("Image_Display_Head"), Me.m_pUserIcon);
        GetHolon("Button_Display_All")?.Active = !InRoom;
        GetHolon("Button_Display_Daily")?.Active = !InRoom;
        AddSwipes();
        // After a promotion, the new level is shown.
        Follow(() => Me.m_MemberOrder, () => RefreshItemsDetail(Math.Max(1, (int)Me.m_MemberOrder)));
        OnSelectLeftType(0);
    }

    protected override void OnClaimed(CMD_GP_RewardFuntionResult result, Award award)
    {
        if (result.wFuntionID == NobleFunction && VipFuntion is { } data)
        {
            ShowDraw(data, result, award);
            // Returns without showing the award, since ShowDraw passes it to the light, which
            // shows it at the end.
            return;
        }
        award.Show();
        // For a level gift, the first record number is the gift's position from 1, so a 3 marks
        // the entry at index 2 as taken.
        if (result.wFuntionID == LevelGiftFunction) ResetVipLevelData((int)result.wRecordIndex[0] - 1);
    }

    /// <summary>Opens a dialog that is available only in the hall.</summary>
    private void OpenInHall<T>()
        where T : Dialog
    {
        Dialogs.Open<T>();
    }

    private void ReceiveVipFunctionInfo(tagVipFuntion data)
    {
        // Must come before ShowLevelGift, which reads the field and not the parameter. That call
        // fills in the gift of a level that may have been drawn before the answer came.
        VipFuntion = data;
        InitGiftItems(data);
        RefreshRewardsInfo(data);
        InitLevelGiftItems(data);
        ShowLevelGift();
    }

    /// <summary>Claims a gift. At a table, where the player's gold is in use, shows a message instead.</summary>
    private void ClaimInHall(ushort function, ushort option)
    {
        if (InRoom) GlobalTip.Instance?.ShowErrorTip("获取奖励需返回游戏大厅“贵族特权”");
        else SendGetRewardFunction(function, 0, option);
    }
}
