using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Offers the two cheapest packs of gold to a player who is leaving without coins.</summary>
public sealed class FastRechargeDialog() : RoomDialog("Panel_FastRecharge")
{
    public void ExitGame() => RoomMessages.ToHall.Send();

    public void Buy(float money) => Payment.Show(money, 0, Sale.Recharge);

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.ShopPage, _ => ShowPacks());
        On(HallMessages.PurchaseDelivered, () =>
        {
            if (SeatManager.Instance?.GetMySelfSeat() is { m_SeatData.m_nCoinNum: > 0 }) OnClickClose();
            // The bonus for a first payment is given only once, so the packs change after a purchase.
            else ShowPacks();
        });
    }

    protected override void OnFirstRun()
    {
        // The 3D room has a single text for label and number.
        var left = (GetUIComponent<Text>("Text_HongbaoEnergy_Leave") ?? GetUIComponent<Text>("Text_HongbaoEnergy"))?.Value ?? "";
        // Only the 3D room shows the amount of the next red packet.
        var packet = Fish3D.SeatManager.Own?.m_nRedpacketLevel switch { 0 => "0.3", 1 => "6", 2 or 3 => "16", _ => "" };
        Object.FindBelow("RedPacket_n")!.Active = left != "" && packet != "";
        Write("Text_Number_Pao", left);
        Write("Text_Number_Hongbao", packet);
        ShowPacks();
        // Nobles get a bonus.
        Follow(static () => HallDataMgr.Instance.m_accountData.m_MemberOrder, static () => HallRequests.AskShopPage.Send(ShopData.GoldPage, false));
    }

    private void ShowPacks()
    {
        var cheapest = HallDataMgr.Instance.m_shopData.getBuyableItem().OrderBy(item => item.fPrice).ToArray();
        for (var i = 0; i < 2; i++) InitBuyItem(GetHolon($"Button_ShopContent_{i + 1}")!, cheapest.ElementAtOrDefault(i));
    }

    private void InitBuyItem(SceneObject button, tagFilledParameter? item)
    {
        button.Active = item != null;
        if (item == null) return;
        button.Find("Text_Rmb")!.GetComponent<Text>()!.Value = $"{item.fPrice}元快充";
        button.Find("Text_Number")!.GetComponent<Text>()!.Value = CustomNum.StringNumber3(item.lFilledCount);
        button.Find("Bonus_n")!.Active = item.lBundledCount > 0;
        button.FindBelow("Text_Number2")!.GetComponent<Text>()!.Value = CustomNum.StringNumber2(item.lBundledCount);
        button.Find("Text_First")!.Active = item.bFirstPay;
        var press = button.GetComponent<Button>()!;
        press.ClearClicked();
        press.Clicked += () => Buy(item.fPrice);
    }
}
