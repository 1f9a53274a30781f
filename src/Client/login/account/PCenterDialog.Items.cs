using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Login;

// Items of the player: description, buying more with diamonds, and giving them to others.
public sealed partial class PCenterDialog
{
    private static readonly int[] Torpedoes =
    [
        Goods.BronzeTorpedo.ID, Goods.BronzeTorpedo.ID + 1, Goods.BronzeTorpedo.ID + 2, Goods.BronzeTorpedo.ID + 3, Goods.NuclearTorpedo.ID,
    ];

    /// <summary>Goods id of the item that is shown.</summary>
    private int CurSelectGoodId;

    private static SortedDictionary<int, long> Bag => HallDataMgr.Instance.m_bag;

    private int CurPropID => Util.GoodIDToPropID(CurSelectGoodId);

    private string CurName => Define.GoodsName(CurSelectGoodId);

    public void OnClickPropertyClose() => ShowPart("PCenter_PropertyShow", false);

    public void OnClickShop()
    {
        var g = CurSelectGoodId - 1;
        Write("PCenter_PP_Name", $"道具名称:{CurName}");
        Write("PCenter_PP_Number", $"购买数量:{Define.PropertyMinPayNumber[g]}");
        Write("PCenter_PP_Price", $"购买价格:{Define.PropertyPrice[g] * Define.PropertyMinPayNumber[g]}钻石");
        Write("PCenter_PP_Limited", $"购买条件:贵族{Define.PropertyLimited[g]}");
        GetUIComponent<Image>("PCenter_PP_Property")?.Sprite = BagItem.PictureOf(CurSelectGoodId);
        ShowPart("PCenter_PropertyPay", true);
    }

    public void OnClickShopClose() => ShowPart("PCenter_PropertyPay", false);

    public void OnClickGoPay()
    {
        var (count, level) = (Define.PropertyMinPayNumber[CurSelectGoodId - 1], Define.PropertyLimited[CurSelectGoodId - 1]);
        if (Me.m_Ingot < Define.PropertyPrice[CurSelectGoodId - 1] * count) OfferShop("您的钻石不足！是否前往充值？");
        else if (Me.m_MemberOrder < level) OfferShop($"您还未成为贵族{level}，未能购买成功！是否前往充值？");
        else Ask<CMD_GP_PayGoodsResult>(new CMD_GP_PayGoods { nGoodsID = CurSelectGoodId, nGoodsCount = count }, _ => ShowItems());
    }

    public void OnClickGive()
    {
        if (!HasPwd2)
        {
            ShowPwd2();
            return;
        }
        GetUIComponent<Image>("PCenter_PG_Property")?.Sprite = BagItem.PictureOf(CurSelectGoodId);
        Write("PCenter_PG_Name", $"道具名称：{CurName}");
        ShowPart("PCenter_PropertyGive", true);
    }

    public void OnClickGiveClose() => ShowPart("PCenter_PropertyGive", false);

    /// <summary>Checks a gift. The server is first asked for the receiver's name, which the player has to confirm.</summary>
    public void JudegGive()
    {
        _ = int.TryParse(Typed("PCenter_PG_input1"), out var count);
        if (count == 0) GlobalTip.Instance?.ShowErrorTip("请填写赠送的数量！");
        else if (Bag.GetValueOrDefault(CurPropID) < count) GlobalTip.Instance?.ShowErrorTip($"您当前没有足够数量的{CurName}");
        else if (Typed("PCenter_PG_input2") == "") GlobalTip.Instance?.ShowErrorTip("请输入您要赠送的好友ID！");
        else if (Typed("PCenter_PG_input3") == "") GlobalTip.Instance?.ShowErrorTip("请输入您的密码！");
        else
        {
            _ = uint.TryParse(Typed("PCenter_PG_input2"), out var receiver);
            var gift = new CMD_GP_PresentedProperty
            {
                dwsSendGameID = (uint)Me.m_dwGameID, dwsRecvGameID = receiver, GamePropertyID = CurPropID, GamePropertyCount = count,
            };
            var name = CurName;
            Ask<CMD_GP_SearUserNickNameResult>(new CMD_GP_QueryUserNickName { QueryGameID = receiver }, found => QueryNickSuccess(found, gift, name));
        }
    }

    /// <summary>Fills the list of items. The gift for the next level is the first entry.</summary>
    private void RefreshBg()
    {
        var content = GetHolon("PCenter_Content")!;
        Util.ClearChild(content);
        var gift = AddItem("PCenter_Proeprty_Item", content, "等级礼包", BagItem.PictureOf(99), $"等级{Me.dwGrowLevelID + 1}", OnClickNextAward);
        gift.Find("pay")!.Active = false;
        var data = HallDataMgr.Instance;
        // The list was made at the logon. What has come since then stands first, where the player finds it.
        var arrived = data.m_BagAll.Where(one => one.Value.bShowForBag && Bag.GetValueOrDefault(one.Key) > 0).Select(static one => one.Key).Except(data.showinBag.Keys);
        foreach (var id in arrived.Concat(data.showinBag.Keys))
        {
            if (!Bag.TryGetValue(id, out var count)) continue;
            var goods = BagItem.GoodsOf(id);
            var item = AddItem("PCenter_Proeprty_Item", content, Define.GoodsName(goods), BagItem.PictureOf(goods), count > 0 ? $"{count}" : "",
                () => PropertyPageShow(goods));
            item.Find("pay")!.Active = count < 1 && data.m_BagAll[id].bIngotPay;
        }
    }

    private static SceneObject AddItem(string template, SceneObject content, string name, Sprite? picture, string number, Action click)
    {
        var item = Bundles.Template($"hall_prefab/{template}.prefab").Clone(content);
        item.Name = $"PCenter_Item{content.Children.Count - 1}";
        item.Find("Text_Name")!.GetComponent<Text>()!.Value = name;
        item.Find("property_sp")!.GetComponent<Image>()!.Sprite = picture;
        var count = item.Find("number")!.GetComponent<Text>()!;
        (count.Value, count.Object.Active) = (number, number != "");
        item.GetComponent<Button>()!.Clicked += click;
        return item;
    }

    private void PropertyPageShow(int GoodId)
    {
        CurSelectGoodId = GoodId;
        var all = HallDataMgr.Instance.m_BagAll.GetValueOrDefault(CurPropID);
        var forSale = all is { bIngotPay: true } && GoodId <= Define.PropertyName.Length && !Torpedoes.Contains(GoodId);
        Write("PCenter_PS_Title", CurName);
        Write("PCenter_PS_Tip", Define.GoodsTip(GoodId));
        if (forSale) Write("PCenter_PS_Price", $"购买单价：{Define.PropertyPrice[GoodId - 1]}钻石/个");
        GetUIComponent<Image>("PCenter_PS_Property")?.Sprite = BagItem.PictureOf(GoodId);
        GetHolon("PCenter_PS_Price")?.Active = forSale;
        GetHolon("PCenter_PS_Shop")?.Active = forSale;
        GetHolon("PCenter_PS_Give")?.Active = all is { bIsPre: true };
        GetHolon("PCenter_PS_Seen")?.Active = !forSale && all is not { bIsPre: true };
        ShowCount();
        ShowPart("PCenter_PropertyShow", true);
    }

    private void ShowCount() => Write("PCenter_PS_number", $"拥有数量：{Bag.GetValueOrDefault(CurPropID)}");

    private void OfferShop(string why) =>
        GlobalTip.Instance?.ShowMessageBoxOkCanel(why, () => Dialogs.Open(HallButtonClick.Shop), type: GlobalTip.MessageBoxType.ToPay);

    private void ShowItems()
    {
        RefreshBg();
        ShowCount();
    }

    /// <param name="name">Name of the item that is given.</param>
    private void QueryNickSuccess(CMD_GP_SearUserNickNameResult found, CMD_GP_PresentedProperty gift, string name)
    {
        if (found.lResultCode != 0)
        {
            GlobalTip.Instance?.ShowErrorTip(found.szDescribeString);
            return;
        }
        GlobalTip.Instance?.ShowMessageBoxOkCanel(
            $"道具名称: {name}x{gift.GamePropertyCount}\n玩 家 ID: {gift.dwsRecvGameID}\n玩家昵称: {TextLayout.Escape(found.szNickName)}",
            () =>
            {
                gift.szPassword = Util.md5(Typed("PCenter_PG_input3"));
                Ask<CMD_GP_OperateSuccess>(gift, _ => GiveOK());
            });
    }

    private void GiveOK()
    {
        ShowItems();
        foreach (var field in new[] { "PCenter_PG_input1", "PCenter_PG_input2", "PCenter_PG_input3" }) GetUIComponent<InputField>(field)!.Value = "";
    }
}
