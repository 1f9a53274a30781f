using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Two lucky bags for the small game at a fishing table. The player can own one of them at a time, for 24 hours.</summary>
public sealed class ZYFudaiAwardDialog() : FestivalDialog("Empty_FudaiAward_BG", Activities.LuckyBags)
{
    private const int Bags = 2;

    /// <summary>Number of places for the contents of a lucky bag. The last one shows the bag itself.</summary>
    private const int Slots = 4;

    /// <summary>The small game at this table: 1 bounties, 2 boxes, 3 gems, 4 dice.</summary>
    private static int SmallGameType => FishDataMgrRedpackage.Instance.m_gameConfig?.cbSmallGameType ?? 0;

    protected override void Init(CMD_GP_SendActivityUserInfo data)
    {
        var first = Bags * (SmallGameType - 1);
        if (first < 0 || first + Bags > data.OctopusGift.Length) return;
        for (var bag = 1; bag <= Bags; bag++)
        {
            var gift = data.OctopusGift[first + bag - 1];
            Bind($"Empty_FudaiAward_Buy{bag}", () => Buy(gift.nPayPrice, gift.wGiftID, Sale.Pack));
            Write($"Text_FudaiAward_system{bag}", $"{gift.nSysPrice}倍超值");
            Write($"Text_FudaiAward_Price{bag}", $"{gift.nPayPrice}元");
            for (var i = 0; i < Slots - 1; i++)
            {
                var slot = GetHolon($"Empty_FudaiAward_Property{(Slots * (bag - 1)) + i + 1}")!;
                slot.Active = i < gift.wItemCount;
                ShowGoods(slot.Find("Property"), slot.Find("Number"), gift.GoodsInfo[i].dwPropertyID, Util.NumberChageToWan(gift.GoodsInfo[i].lPropertyCount));
            }
            SetPicture($"Empty_FudaiAward_Title{bag}", RoomSprite($"reward_title_{gift.wGiftID}"));
            GetHolon($"Empty_FudaiAward_Property{Slots * bag}")!.Find("Property")!.GetComponent<Image>()!.Sprite = RoomSprite($"palace_fd_icon_{gift.wGiftID}");
        }
        var award = GetAwardDetails(SmallGameType);
        Write("Empty_FudaiAward_Tip1", $"自购买福袋起24小时内{award}+5%");
        Write("Empty_FudaiAward_Tip2", $"自购买福袋起24小时内{award}+10%{(SmallGameType == 1 ? ",且拥有福袋奖励。" : "")}");
    }

    /// <summary>Only updates the dialog, because the table already knows which bag the player owns.</summary>
    protected override void OnDelivered(CMD_GC_UserDomePayResult delivery) => Refresh();

    protected override void Refresh()
    {
        if (FishDataMgrRedpackage.Instance.m_gameConfig is not { } room) return;
        for (var bag = 1; bag <= Bags; bag++)
        {
            GetUIComponent<Button>($"Empty_FudaiAward_Buy{bag}")?.Interactable = room.cbLuckyBagType == 0;
            GetHolon($"Image_FudaiAward_BuyMask{bag}")?.Active = room.cbLuckyBagType != 0;
            Write($"Empty_FudaiAward_Time{bag}", room.cbLuckyBagType == bag ? room.szLuckBagTime : "");
        }
    }

    private static Sprite? RoomSprite(string name) => ButtonManager.Instance?.GetButtonManagerSprite(name);

    private static string GetAwardDetails(int game) => game switch { 1 => "赏金", 2 => "宝箱积分", 3 => "宝石积分", 4 => "骰子积分", _ => "" };
}
