using Client.Login;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The special cannons on sale.</summary>
public class NewCannonShopDialog() : EquipmentPage<tagCannonInfo>("Cannon")
{
    /// <summary>How a cannon is come by: for money, in an activity, or in the hall of glory.</summary>
    internal static string TextCannonGet(byte nGiveScene, string szDescribe, int nPrice) => nGiveScene switch
    {
        0 => $"{nPrice}元购买",
        1 => szDescribe,
        2 => "荣耀会员",
        _ => "",
    };

    protected override long BitOf(tagCannonInfo info) => info.i64CannonData;

    protected override int? IdOf(tagCannonInfo info) => Define.SpecialGunValue.TryGetValue(info.i64CannonData, out var id) ? id : null;

    protected override string NameOf(tagCannonInfo info) => info.szCannonName;

    protected override bool IsOwned(tagCannonInfo info) => (HallDataMgr.Instance.m_accountData.i64CannonData & info.i64CannonData) != 0;

    protected override bool IsForever(tagCannonInfo info) => info.cbForever == 1;

    protected override string TimeLeft(tagCannonInfo info) => PCenterDialog.TimeLeft(IsForever(info), info.dwVaildSecond);

    protected override string TextGet(tagCannonInfo info) => TextCannonGet(info.cbGiveScene, info.szDescribe, info.nPrice);

    protected override string BonusOf(tagCannonInfo info) =>
        $"{ConnonConfig.Of(IdOf(info)!.Value).description}\n{Define.CannonBonus(info.cbValueType, info.nCannonValue)}\n{(info.cbAddFire == 0 ? "" : $"火力加成{info.cbAddFire}%")}";

    protected override void GetDemo(int id, SceneObject root) => ConnonDemo.GetDemo(id, root);

    protected override void ShowPrice(tagCannonInfo info)
    {
        GetHolon("Empty_CannonBuyAward_bg")?.Active = info.wGoodsCount != 0;
        GoodsRow.Fill(GetHolon("Empty_CannonBuyAwardContent"), info.GoodsInfo.Take(info.wGoodsCount));
        switch (info.cbGiveScene)
        {
            case 0: SetBuy($"{info.nPrice}元 立即购买", () => StartShopping(info.nPrice, info.wGiftID)); break;
            case 1: SetBuy(info.szDescribe, null); break;
            default: SetBuy("荣耀殿堂获取", null); break;
        }
    }

    private void StartShopping(float money, ushort configid)
    {
        Click();
        Payment.Show(money, configid, Sale.Cannon);
    }
}
