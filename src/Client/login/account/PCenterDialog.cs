/*
 * Runs the player's profile: three tabbed pages, the player's own data, the VIP and level bars,
 * and the buttons that lead to other dialogs. OnCreated registers handlers for messages from
 * elsewhere; OnFirstRun then starts following the player's data, selects the first tab and asks
 * the hall for the level, which arrives in UpdateLevel. Selecting a tab stores its index, moves
 * the marker and swaps the page, with pre_open_panel remembering which page has to be hidden next.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>Profile of the player, with pages for items, cannons and wings.</summary>
public sealed partial class PCenterDialog() : ServicePanel("PCenter_bg")
{
    /// <summary>
    /// Must match the scene, which needs the objects PCenter_NextAward_item0 to
    /// PCenter_NextAward_item3.
    /// </summary>
    private const int GiftSlots = 4;

    /// <summary>
    /// The position is the tab's index, and also the number at the end of PCenter_RightButton_0 to
    /// PCenter_RightButton_2. Reordering the entries therefore means renaming the buttons too.
    /// </summary>
    private static readonly (string Name, string Page)[] Tabs = [("背包", "Empty_PCenterInfo"), ("炮台", "Empty_PCenterConnon"), ("翅膀", "Empty_PCenterWing")];

    /// <summary>Page that is open.</summary>
    private SceneObject? pre_open_panel;
    private int _tab;

    public void OnClickRightButton(int index)
    {
        (_tab, _chosen) = (index, 0);
        SetSelectBtnType(index);
        AnimSelectBtnType(index);
        // Tab 0 is left out; its items are shown by ShowItems, which runs when the bag changes.
        if (index > 0) UpdateItemsData(index);
    }

    public void OnClickVipHonor() => Dialogs.Open(HallButtonClick.Vip);

    public void OnClickCopy()
    {
        Host.Current.Clipboard = $"{Me.m_dwGameID}";
        GlobalTip.Instance?.ShowFlyTips("复制成功");
    }

    public void OnClickGotoLogin() => SceneManager.Instance.ReturnToLogin();

    public void OnClickBindWechatPhone()
    {
        // The loading tip appears only if the sign-in has started. When the profile can't be
        // fetched afterwards, the failure callback of ReceiveWechatCode hides it again.
        if (ShareUtil.WechatLogin()) GlobalTip.Instance?.ShowLoadingTip();
    }

    /// <summary>Sends the WeChat profile to the hall after a sign-in on the phone.</summary>
    public void ReceiveWechatCode(string code) => WechatUser.Find(code, user => SendMsg(new Msg<CMD_GP_BIND_WECHAT>(15052, new()
    {
        cbGender = user.Sex,
        szUserUin = user.UnionId,
        szNickName = user.Name,
        szUserIcon = user.Picture.Split("mmopen/") is [_, var picture, ..] ? picture : "",
    })), static why =>
    {
        GlobalTip.Instance?.HideLoadingTip();
        GlobalTip.Instance?.ShowErrorTip(why);
    });

    public void OnClickModifyNickName() => Open<ModifyNickNameDialog>();

    public void OnClickCertification()
    {
        OnClickExit();
        Open<CertificationDialog>();
    }

    public void OnClickNextAward() => ShowPart("PCenter_NextAwardTip", true);

    public void OnClickNextAwardClose() => ShowPart("PCenter_NextAwardTip", false);

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.CertificationKnown, RefreshCertification);
        // A changed password brings up the security page, whereas a bound phone only rewrites its
        // texts and leaves its visibility as it is.
        On(HallMessages.PasswordChanged, SecurityInformationShow);
        On(HallMessages.PhoneBound, WriteSecurity);
        On(HallMessages.BankKnown, ShowBalance);
        On(HallMessages.BagChanged, ShowItems);
        On(HallMessages.Cannons, ReceiveCannons);
        On(HallMessages.Wings, ReceiveWings);
    }

    protected override void OnFirstRun()
    {
        Follow(UpdateUserInfo);
        // The watched value is a text made of the bag's entries, so it can differ even while the
        // bag remains the same object.
        Follow(() => string.Join(' ', Bag), ShowItems);
        SetSelectBtnType(0);
        AnimSelectBtnType(0);
        // The server also sends the player's cannons and wings, as messages of their own. A gift can add to them while the dialog is open.
        Follow(() => (Me.i64CannonData, Me.i64WingData, Me.EquipmentGifts), LoadPageAgain);
        AskForPage<CMD_GP_GrowLevelParameter>(new CMD_GP_GrowLevelQueryInfo(), UpdateLevel);
    }

    private void SetSelectBtnType(int index)
    {
        Write("Text_PCenter_RightButton_Mask", Tabs[index].Name);
        // The marker slides to the height of the chosen button within 0.1 seconds. A missing
        // marker is tolerated, a missing button isn't.
        GetHolon("PCenter_RightButton_Mask")?.TweenY(GetHolon($"PCenter_RightButton_{index}")!.LocalPosition.Y, 0.1);
    }

    private void AnimSelectBtnType(int index)
    {
        var page = GetHolon(Tabs[index].Page)!;
        // Choosing the open tab again ends here. Otherwise the page would be hidden and shown once
        // more, and its animation would restart.
        if (pre_open_panel == page) return;
        pre_open_panel?.Active = false;
        pre_open_panel = page;
        page.Active = true;
        // The page starts at nine tenths of its size, so that the tween below has something to
        // grow from.
        page.LocalScale = new(0.9f, 0.9f, 1);
        page.TweenScale(1, 0.1).Ease(Ease.OutBack);
    }

    private void UpdateUserInfo()
    {
        ResourceFactory.LoadVipBorder(Me.m_MemberOrder, GetHolon("Image_PlayerHeadBorder_PCenter")!, 110, 110);
        WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>("Image_PlayerHead_PCenter"), Me.m_pUserIcon);
        RefreshVipData();
        Write("PCenter_Vip_Txt", $"{Me.m_MemberOrder}");
        Write("PCenter_Level", $"{Me.dwGrowLevelID}");
        ShowName();
        RefreshCertification();
    }

    /// <summary>Shows nickname and game id, and places the buttons for changing and copying them right behind the texts.</summary>
    private void ShowName()
    {
        Put("PCenter_Nickname", Me.m_pNickName, "PCenter_Nick_Btn");
        Put("PCenter_PlayerID", $"编号:{Me.m_dwGameID}", "Button_Copy");

        void Put(string name, string words, string button)
        {
            var text = GetUIComponent<Text>(name)!;
            text.Value = words;
            var place = text.Object;
            // Finds where the visible text ends: the field's left edge plus the text's width,
            // limited to the field's width. With position 100, Rect.X -50 and width 200, a text of
            // 80 ends at 130 and its button goes to 152; a text of 300 counts as 200, which puts
            // the button at 272.
            var end = place.LocalPosition.X + place.Rect.X + Math.Min(text.PreferredWidth, place.Size.X);
            GetHolon(button)!.LocalPosition = new(end + 22, place.LocalPosition.Y, 0);
        }
    }

    private void UpdateLevel(CMD_GP_GrowLevelParameter level)
    {
        // Kept on the player as well, because UpdateUserInfo writes the level from there.
        Me.dwGrowLevelID = level.wCurrLevelID;
        Me.dwExperience = level.dwExperience;
        SetBar("PCenter_Progress", "PCenter_Progress_Txt", level.dwExperience, level.dwUpgradeExperience);
        NextAwardTipInit(level);
        GetHolon("PCenter_BankButton")?.Active = level.cbInsureStatus == 1;
        RefreshBg();
    }

    /// <summary>Shows the progress towards the next VIP level. At the highest level, the bar is full.</summary>
    private void RefreshVipData()
    {
        GetUIComponent<Image>("PCenter_VipIcon")?.Sprite = Hall.Hall.Instance?.GetHallAtlas($"vip_{Me.m_MemberOrder}");
        // Levels are used as indices here. Past the highest level, ElementAtOrDefault gives a
        // default instead of throwing, and the check for a price above zero below catches that.
        var next = HallDataMgr.Instance.m_memberParameter?.MemberParameter.ElementAtOrDefault(Me.m_MemberOrder + 1);
        // Without a next price, the player's own amount serves as the goal: 500 is shown as
        // 500/500 with a full bar.
        SetBar("PCenter_VipLevel", "PCenter_VipLevel_Txt", Me.m_PayCurrency, next is { lMemberPrice: > 0 } ? next.lMemberPrice : Me.m_PayCurrency);
    }

    private void NextAwardTipInit(CMD_GP_GrowLevelParameter level)
    {
        Write("PCenter_NextAward_title", $"礼包{level.wCurrLevelID + 1}级开启");
        Write("PCenter_NextAward_Level", $"等级{level.wCurrLevelID + 2}");
        // Only the first nGoodCount entries count. Empty ones are dropped before the limit of four
        // is applied, so that they don't use up a slot: counts of 5, 0 and 2 fill two slots
        // without a gap.
        var goods = level.GoodsInfo.Take(level.nGoodCount).Where(item => item.lPropertyCount > 0).Take(GiftSlots).ToArray();
        for (var i = 0; i < GiftSlots; i++)
        {
            var slot = GetHolon($"PCenter_NextAward_item{i}")!;
            // Slots beyond the goods are hidden, since they could still show the gift of an
            // earlier level.
            slot.Active = i < goods.Length;
            if (i >= goods.Length) continue;
            slot.Find("property_sp")!.GetComponent<Image>()!.Sprite = BagItem.PictureOf(goods[i].dwPropertyID);
            slot.Find("number")!.GetComponent<Text>()!.Value = CustomNum.StringNumber2(goods[i].lPropertyCount);
        }
    }

    private void RefreshCertification()
    {
        // Minors have proved their name as well.
        var proved = Session.cbUserView != 0;
        foreach (var part in new[] { "Image_Certificationed", "Button_Certificationed" }) GetHolon(part)?.Active = proved;
        foreach (var part in new[] { "Image_Certification_None", "Button_Certification" }) GetHolon(part)?.Active = !proved;
    }

    private void Open<T>()
        where T : Dialog
    {
        Dialogs.Open<T>();
    }

    private void SetBar(string bar, string text, long value, long full)
    {
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0. A
        // goal of zero counts as reached, which also avoids dividing by it.
        GetUIComponent<Image>(bar)?.FillAmount = full > 0 ? (float)value / full : 1;
        Write(text, $"{value}/{full}");
    }
}
