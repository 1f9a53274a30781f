/*
 * Carries the steps of an exchange that its subclasses share. ShowPage draws goods or records; a
 * click on a price opens the confirmation, which stores the goods in _goods and resets CurCount.
 * From there ExchangeCoin sends the order to the server, while OnClickExchange goes through the
 * web services of CardExchange. Phone credit needs the number from the profile, which the address
 * form can change. Subclasses decide in Receive what happens to the answer of a query.
 */
using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Base class of exchanges of coupons for prizes, with a confirmation, a form for the address, and terms that players have to accept first.</summary>
public abstract class ExchangePanel(string panel, string name) : TabbedPanel(panel, name)
{
    // Numbers of the pages in the protocol.
    protected const int CardPage = 2;
    protected const int PropPage = 3;
    protected const int RecordPage = 4;

    /// <summary>Highest picture ID of a card. Higher ones belong to goods, of which several can be exchanged at once.</summary>
    private const int LastCardPicture = 100;

    /// <summary>
    /// Value of cbStatus that blocks an exchange, checked only for goods without bPlatGoods.
    /// </summary>
    private const byte SoldOut = 2;
    private const int PhoneLength = 11;

    /// <summary>The goods whose exchange the player has to confirm.</summary>
    private tagExchangeGoodsInfo _goods = new();
    /// <summary>
    /// Number of pieces to exchange, at least 1. It belongs to _goods and starts at 1 with each
    /// confirmation.
    /// </summary>
    private int CurCount = 1;

    protected virtual string Coupons => "奖券";

    private static AdditionalData Profile => HallDataMgr.Instance.m_AddData;

    /// <summary>
    /// Contains the user ID, so each account on a device has to accept the terms itself.
    /// </summary>
    private static string TermsKey => $"ShowTipExchange{Me.m_dwUserID}";

    // ---- confirmation

    /// <summary>Opens the confirmation, with a number to choose for goods of which several can be exchanged.</summary>
    public void ShowExchangeAwardTip(tagExchangeGoodsInfo goods, bool countPage)
    {
        (_goods, CurCount) = (goods, 1);
        // The confirmation has two layouts, without and with a number to choose. The texts and
        // pictures of both are filled, but only one layout is visible.
        GetHolon("Empty_RTT_Bg1")?.Active = !countPage;
        GetHolon("Empty_RTT_Bg2")?.Active = countPage;
        // Escaped so that characters of the name aren't taken for markup, like the color tags in
        // FillRecords.
        Write("Empty_RTT_Name", TextLayout.Escape(goods.GoodsName));
        Write("Empty_RTT_Name2", TextLayout.Escape(goods.GoodsName));
        SetPicture("Empty_RTT_Property", PictureOf(goods));
        SetPicture("Empty_RTT_Property2", PictureOf(goods));
        Write("Empty_RTT_Introduce", Define.ExchangeTip(goods.wImgID, goods.wMemberOrder));
        Write("Empty_RTT_Price", $"{goods.lSoldPrice}");
        ShowCount();
        ShowPart("Empty_RT_TipPage", true);
    }

    public void OnClickCloseTipPage() => ShowPart("Empty_RT_TipPage", false);

    public void NumberOperate(int by)
    {
        // The upper limit is that of ushort, to which ExchangeCoin casts the number; a higher one
        // would wrap around. At 1, a step of -1 changes nothing.
        CurCount = Math.Clamp(CurCount + by, 1, ushort.MaxValue);
        ShowCount();
    }

    public void ExchangeCoin()
    {
        Ask<CMD_GP_ExchangeScoreResult>(new CMD_GP_ExchangeScore { nExchangeCount = (ushort)CurCount, wExchangeIndex = _goods.wGId },
            _ => OnClickCloseTipPage());
    }

    public void OnClickExchange()
    {
        // The sort of the goods chooses the web service: "card" needs no phone number, "mob" does.
        // Other sorts do nothing here.
        switch (_goods.szPSort)
        {
            case "card": GOExchange(_goods.wGId, (int)_goods.lSoldPrice); break;
            case "mob": OnClickPutPhone(_goods.wGId, (int)_goods.lSoldPrice); break;
        }
    }

    /// <summary>
    /// The callback runs only after a successful exchange, so after a failure the confirmation
    /// stays open for another try.
    /// </summary>
    public void GOExchange(int gid, int rp) => CardExchange.Ask(this, AppConst.ExchangeInterfaceExecard, gid, "", rp, _ => OnClickCloseTipPage());

    public void OnClickPutPhone(int gid, int rp)
    {
        if (Profile.a_mobilephone != "")
        {
            CardExchange.Ask(this, AppConst.ExchangeInterfaceExmob, gid, Profile.a_mobilephone, rp, _ => OnClickCloseTipPage());
            return;
        }
        // Without a phone number nothing is sent. The callback of the message box leads to the
        // address form, and the player has to start the exchange again afterwards.
        GlobalTip.Instance?.ShowMessageBoxOkCanel("请填写手机号码", () =>
        {
            OnClickCloseTipPage();
            ShowAddressPage();
        });
    }

    // ---- address

    public void ShowAddressPage()
    {
        // Fills the form from the profile before it is shown, which replaces anything typed
        // earlier but not saved.
        UpdatePhoneInfo();
        ShowPart("Rmpty_RT_Address", true);
    }

    public void OnClickCloseAddress() => ShowPart("Rmpty_RT_Address", false);

    public void JudgeModifyInfo()
    {
        var (recipient, phone, address) = (Detail("name"), Detail("phone"), Detail("address"));
        if (Complaint(recipient, phone, address) is { } complaint)
        {
            GlobalTip.Instance?.ShowFlyTips(complaint);
            return;
        }
        // Sent only when Complaint has found no mistake. After success the fields are filled from
        // the profile again.
        Ask<CMD_GP_OperateSuccess>(CMD_Send.Address(phone, recipient, address), _ => UpdatePhoneInfo());
    }

    // ---- the terms

    public void OnClickChoice() => GetUIComponent<Button>("Button_RTTip_Sure2")?.Interactable = GetUIComponent<Toggle>("ExchangeToggle_Deal")!.IsOn;

    public void OnClickAgree()
    {
        // ShowTerms looks for this value 1 and shows the terms as long as it is missing.
        Host.Current.Settings.Set(TermsKey, 1);
        Host.Current.Settings.Save();
        ShowPart("Empty_RT_TipExchange", false);
    }

    public void ShowTipExchangeDetail() => ShowPart("Empty_ExchangeTipDetail", true);

    public void OnClickCloseDetail() => ShowPart("Empty_ExchangeTipDetail", false);

    /// <summary>Message about a mistake in the address form, or null if there is none.</summary>
    internal static string? Complaint(string recipient, string phone, string address) =>
        recipient == "" ? "请输入正确格式的姓名"
        : phone.Length != PhoneLength || !phone.All(char.IsAsciiDigit) ? "请输入11位手机号码"
        : address == "" ? "请输入收奖地址"
        : null;

    protected override void Query(int page) => AskForPage<CMD_GP_ExchangeList>(new CMD_GP_QueryExchangeShop { cbTabID = (byte)page }, Receive);

    protected abstract void Receive(CMD_GP_ExchangeList page);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        // The profile supplies the phone number for OnClickPutPhone and the contents of the
        // address form.
        HallRequests.AskProfile.Send(InRoom);
        SoundManager.Play("hall_sound1/exchange");
    }

    /// <summary>Shows the terms to players who haven't accepted them yet.</summary>
    protected void ShowTerms()
    {
        if (Host.Current.Settings.GetInt(TermsKey) != 1) ShowPart("Empty_RT_TipExchange", true);
    }

    protected SceneObject AddItem(string template = "Empty_NewExchangeShop_Item")
    {
        var item = Bundles.Template($"hall_prefab/{template}.prefab").Clone(ItemContent);
        // The clone is already among the children, so its index is the count minus 1. The third
        // item gets the number 2 and a delay of 0.06, which makes the items pop up one after
        // another.
        item.Name = $"Empty_Exchange_Item{ItemContent.Children.Count - 1}";
        item.LocalScale = new(0, 0, 1);
        item.TweenScale(1, 0.2).Ease(Ease.OutBack).Delay(0.03 * (ItemContent.Children.Count - 1));
        return item;
    }

    /// <summary>Shows a page of prizes, or the list of past exchanges.</summary>
    protected void ShowPage(CMD_GP_ExchangeList page)
    {
        // Records have a view of their own, so the visible part is switched before it is filled.
        // ItemContent is emptied in both cases.
        AnimSelectBtnType(page.cbTabID == RecordPage ? "Record" : "Content");
        Util.ClearChild(ItemContent);
        if (page.cbTabID == RecordPage) FillRecords(page.ExchangeRecord);
        else Array.ForEach(page.ExchangeGoodsInfo, AddGoods);
    }

    private void AddGoods(tagExchangeGoodsInfo goods)
    {
        var item = AddItem();
        item.Find("Image_Item/Picture_n")!.GetComponent<Image>()!.Sprite = PictureOf(goods);
        item.Find("Text_Name")!.GetComponent<Text>()!.Value = TextLayout.Escape(goods.GoodsName);
        item.Find("Price_n/Label_n/Text_Price")!.GetComponent<Text>()!.Value = $"{goods.lSoldPrice}";
        // The price serves as the button, and it is disabled for goods that are sold out.
        var gone = !goods.bPlatGoods && goods.cbStatus == SoldOut;
        item.Find("Image_ItemCount")!.Active = gone;
        item.Find("Price_n")!.GetComponent<Button>()!.Interactable = !gone;
        // Picture 100 opens the confirmation for a single piece, picture 101 the one with a number
        // to choose.
        Bind(item.Find("Price_n"), () => ShowExchangeAwardTip(goods, goods.wImgID > LastCardPicture));
    }

    protected void FillRecords(tagExchangeRecord[] records)
    {
        GetHolon("Text_NoRecord")?.Active = records.Length == 0;
        var list = Own("Record_Content");
        Util.ClearChild(list);
        foreach (var record in records)
        {
            var row = Bundles.Template("hall_prefab/Empty_NewPCE_Item2.prefab").Clone(list);
            Write("order", record.szOrder);
            Write("time", record.szDate);
            // IDs above 100 stand for game goods, shifted by 100: 103 becomes goods 3. If the
            // result isn't within 1 and the length of PropertyName, the name is looked up by the
            // unshifted ID.
            var goods = record.nGid - LastCardPicture;
            Write("award", goods > 0 && goods <= Define.PropertyName.Length ? Define.GoodsName(goods) : Define.ExchangeName(record.nGid));
            Write("count", $"{record.nPayAwardTicket}");
            Write("status", record.bStatus ? "<color=#FFF44C>已发货</color>" : "<color=#61FFFD>未发货</color>");

            // Hides the panel's own Write within the loop, so that the texts go to this row.
            void Write(string part, string text) => row.Find(part)!.GetComponent<Text>()!.Value = text;
        }
    }

    private static Sprite? PictureOf(tagExchangeGoodsInfo goods) => Hall.Instance?.GetHallAtlas($"ExAw_{goods.wImgID}");

    private void ShowCount()
    {
        Write("Empty_RTT_Number2", $"{CurCount}");
        // Shows the total: 3 pieces at 500 give 1500, followed by the name of the coupons.
        Write("Empty_RTT_Price2", $"{_goods.lSoldPrice * CurCount}{Coupons}");
    }

    private void UpdatePhoneInfo()
    {
        GetUIComponent<InputField>("Empty_PI_InputField_name")!.Value = Profile.a_realname;
        GetUIComponent<InputField>("Empty_PI_InputField_phone")!.Value = Profile.a_mobilephone;
        GetUIComponent<InputField>("Empty_PI_InputField_address")!.Value = Profile.a_address;
    }

    private string Detail(string field) => Typed($"Empty_PI_InputField_{field}");
}
