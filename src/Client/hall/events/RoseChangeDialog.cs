/*
 * Lists offers that are paid in roses. Init builds a row for each offer and keeps it with its
 * price in _offers, from which Refresh decides what the player can afford. A click goes through
 * ChangeItemSwitch to Stake, and the result calls Finish directly, because there is no animation.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Exchanges roses for goods.</summary>
public sealed class RoseChangeDialog() : FestivalDialog("Empty_RoseChange_BG", Activities.Roses)
{
    private readonly List<(SceneObject Row, int Price)> _offers = [];

    protected override string TimeText => "Text_Rose_Time";

    private long Roses => Held(Goods.Rose.ID);

    protected override void Init(CMD_GP_SendActivityUserInfo data)
    {
        // Rows of earlier data must not stay in the list, or Refresh would go on updating them.
        _offers.Clear();
        FillRows("Empty_RC_Content", "Empty_RoseChange_Item", data.RoseChange!.RoeseChangeInfo, (row, offer) =>
        {
            // Named before the row is added, so the names start at RoseItem_0.
            row.Name = $"RoseItem_{_offers.Count}";
            _offers.Add((row, offer.wRoseCount));
            Write(row, "Empty_RC_RoseBg/Text_RC_RoseNumber", $"{offer.wRoseCount}");
            for (var i = 0; i < offer.GoodsInfo.Length; i++)
            {
                var reward = row.Find($"Empty_RC_RoseRewardRoot/Image_RC_RoseReward_{i}")!;
                reward.Active = i < offer.wItemCount;
                ShowGoods(reward.Find("Image_RC_RoseReward"), reward.Find("Text_RC_RoseReward"), offer.GoodsInfo[i].dwPropertyID,
                    $"x{Util.NumberChageToWan(offer.GoodsInfo[i].lPropertyCount)}");
            }
            Bind(row.Find("Button_RC_Exchange_0"), () => ChangeItemSwitch(offer.wChangeID, offer.wRoseCount));
        });
    }

    protected override void Refresh()
    {
        Write("Text_RC_MyRoseCount", $"{Roses}");
        foreach (var (row, price) in _offers)
        {
            var button = row.Find("Button_RC_Exchange_0")!;
            button.GetComponent<Button>()!.Interactable = Roses >= price;
            // This child is shown exactly when the button is disabled for lack of roses.
            button.Find("Button_RC_Exchange_1")!.Active = Roses < price;
        }
    }

    private void ChangeItemSwitch(int index, int count)
    {
        // The tip is given only outside a play. During one, the call goes on to Stake whatever the
        // balance is.
        if (!ltIsPlaying && Roses < count) GlobalTip.Instance?.ShowErrorTip("玫瑰花不足!,请先充值");
        else Stake((uint)index, 0, _ => Finish(), (Goods.Rose.ID, count));
    }
}
