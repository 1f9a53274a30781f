/*
 * Turns the server's cannons into wares for the equipment page, which displays them. Show skips
 * cannons without an entry in SpecialGunValue and gives each ware a callback that fills in its
 * extra goods and its buy button. The virtual methods let a derived page change the texts and the
 * rule for what is sold.
 */
using Client.Login;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Shop page for special cannons.</summary>
public class NewCannonShopDialog() : EquipmentPage("Cannon")
{
    /// <summary>Text that tells how to get a cannon: for money, in an activity or in the hall of glory.</summary>
    internal static string TextCannonGet(byte nGiveScene, string szDescribe, int nPrice) => nGiveScene switch
    {
        0 => $"{nPrice}元购买",
        1 => szDescribe,
        2 => "荣耀会员",
        _ => "",
    };

    /// <summary>
    /// A set of bits, one for each owned cannon. DaysOf tests it with "&amp;": a value of 5
    /// contains the cannons 1 and 4.
    /// </summary>
    protected override long Owned => HallDataMgr.Instance.m_accountData.i64CannonData;

    /// <summary>Shows all cannons that this version contains.</summary>
    public void Show(tagCannonInfo[] cannons) => Show(
        from cannon in cannons
        where Define.SpecialGunValue.ContainsKey(cannon.i64CannonData)
        let id = Define.SpecialGunValue[cannon.i64CannonData]
        let forever = cannon.cbForever == 1
        let words = Describe(cannon, id)
        select new Ware(cannon.i64CannonData, id, words.Name, forever, PCenterDialog.TimeLeft(forever, cannon.dwVaildSecond), TextGet(cannon), words.Bonus + DaysOf(cannon),
            cannon.nPrice, () => ShowPrice(cannon)));

    /// <summary>
    /// Goes with IsSold: scene 0 gets a price here and a buy button there. An override of one has
    /// to suit the other.
    /// </summary>
    protected virtual string TextGet(tagCannonInfo info) => TextCannonGet(info.cbGiveScene, info.szDescribe, info.nPrice);

    protected override void GetDemo(int id, SceneObject root) => ConnonDemo.GetDemo(id, root);

    /// <summary>
    /// The bonus has a line for the description and one for the value. A line for fire follows only
    /// if it is not 0.
    /// </summary>
    protected virtual (string Name, string Bonus) Describe(tagCannonInfo info, int id) =>
        (info.szCannonName,
            $"{ConnonConfig.Of(id).description}\n{Define.CannonBonus(info.cbValueType, info.nCannonValue)}{(info.cbAddFire == 0 ? "" : $"\n火力加成{info.cbAddFire}%")}");

    protected virtual bool IsSold(tagCannonInfo info) => info.cbGiveScene == 0;

    /// <summary>Duration of a purchase. For an owned cannon, the list shows the remaining time instead.</summary>
    private string DaysOf(tagCannonInfo info) =>
        info.cbForever == 1 || !IsSold(info) || (Owned & info.i64CannonData) != 0 ? "" : $"\n有效期{info.dwVaildSecond / 86_400}天";

    private void ShowPrice(tagCannonInfo info)
    {
        // Only the first wGoodsCount entries of GoodsInfo are in use. Without any, the panel is
        // hidden.
        GetHolon("Empty_CannonBuyAward_bg")?.Active = info.wGoodsCount != 0;
        GoodsRow.Fill(GetHolon("Empty_CannonBuyAwardContent"), info.GoodsInfo.Take(info.wGoodsCount));
        // A cannon that is not sold gets a text without an action: its description for scene 1,
        // otherwise the hall of glory.
        if (IsSold(info)) SetBuy($"{info.nPrice}元 立即购买", () => StartShopping(info.nPrice, info.wGiftID));
        else SetBuy(info.cbGiveScene == 1 ? info.szDescribe : "荣耀殿堂获取", null);
    }

    private void StartShopping(float money, ushort configid) => Payment.Show(money, configid, Sale.Cannon);
}
