using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

public sealed partial class HallService
{
    private const int MostAtOnce = 10_000;

    /// <summary>Noble level from which players can give away as much as they like. Clients show it in the bag.</summary>
    private const int GenerousLevel = 4;

    /// <summary>The most that a player can get in a day from new players below that level, in gold: accounts could be created only to be emptied.</summary>
    private const long MostGiftsADay = 200_000;

    /// <summary>Number of check-ins after which a player isn't new any more.</summary>
    private const int CheckInsOfNewPlayers = 7;

    public static CMD_GP_QueryBagListResult BagOf(Player player) => new()
    {
        PropertyItem = [.. Item.All.Select(item => new tagNewPropertyItem
        {
            PropID = item.ID,
            nGoodID = item.Goods,
            PropCount = player.Bag.GetValueOrDefault(item.ID),
            nCash = item.Price,
            bShowForBag = true,
            bIngotPay = item.Price > 0,
            bIsPre = item.Gold > 0,
            cbPayVip = (byte)item.VIP,
        })],
    };

    private void RegisterBag(Handlers handlers)
    {
        handlers.OnAnybody<CMD_GP_PresentedProperty>((from, request) =>
        {
            if (server.LoggedOn(from, server.Accounts.FindByGameID(request.dwsSendGameID)?.UserID ?? 0) is { } player) from.Send(Give(player, request));
        });
        handlers.On<CMD_GP_PayGoods>(Buy);
        handlers.On<CMD_GP_UserFireTorpedo>(Use);
        handlers.On<CMD_GP_SplitTorpedo>(Split);
    }

    /// <summary>Takes items out of a player's bag. Returns false if there are too few.</summary>
    internal static bool Spend(Player player, int item, int count)
    {
        var held = player.Bag.GetValueOrDefault(item);
        if (count <= 0 || held < count) return false;
        player.Bag[item] = held - count;
        return true;
    }

    /// <summary>Takes torpedoes out of a player's bag for another player. Returns why that isn't possible; null if it is done.</summary>
    /// <param name="throughGuild">Whether they go into the bag of the guild that the receiver leads.</param>
    internal static string? HandOver(Player giver, Player receiver, int item, int count, bool throughGuild = false)
    {
        if (Item.Find(item) is not { Gold: > 0 } torpedo || count <= 0 || giver.Bag.GetValueOrDefault(item) < count) return "您没有足够数量的鱼雷！";
        if (giver != receiver && VipLevel.Of(giver) < GenerousLevel && giver.Diary.Count(Deed.CheckIns, Span.Ever) < CheckInsOfNewPlayers)
        {
            if (receiver.Diary.Count(Deed.Gifts) + (torpedo.Gold * count) > MostGiftsADay)
            {
                return $"{(throughGuild ? "渔会" : "每位玩家")}每天最多从新玩家收到价值{MostGiftsADay / 10_000}万金币的鱼雷！"
                    + $"签到满{CheckInsOfNewPlayers}天或贵族{GenerousLevel}以上不受限制。";
            }
            receiver.Diary.Note(Deed.Gifts, torpedo.Gold * count);
        }
        giver.Bag[item] -= count;
        return null;
    }

    private Record Give(Player giver, CMD_GP_PresentedProperty request)
    {
        var receiver = server.Accounts.FindByGameID(request.dwsRecvGameID);
        if (!giver.HasBankPassword(request.szPassword)) return Failure("二级密码不正确！");
        if (receiver == null) return Failure("该玩家不存在！");
        if (receiver == giver) return Failure("不能赠送给自己！");
        if (Item.Find(request.GamePropertyID) is not { Gold: > 0 } item) return Failure("该道具不能赠送！");
        if (HandOver(giver, receiver, request.GamePropertyID, request.GamePropertyCount) is { } refusal) return Failure(refusal);
        server.Chat.Send(receiver, new Letter
        {
            Title = $"{giver.NickName}的礼物",
            Text = $"{giver.NickName}（玩家编号{giver.GameID}）送给您一份礼物，请在附件中领取。",
            Gifts = [new(item.Goods, request.GamePropertyCount)],
        });
        return Success(3, "赠送成功！");
    }

    private Record Split(Player player, CMD_GP_SplitTorpedo request)
    {
        var id = (int)request.dwPropertyID;
        if (!Torpedo.Is(id) || !Torpedo.Is(id - 1)) return Failure("该道具不能拆分！");
        if (!Spend(player, id, 1)) return Failure("您没有该道具！");
        player.Bag[id - 1] = player.Bag.GetValueOrDefault(id - 1) + 2;
        var rest = Torpedo.MeanOf(id) - (2 * Torpedo.MeanOf(id - 1));
        if (rest <= 0) return Success(11, "拆分成功！");
        // Two of the next lower kind are worth less, so the rest comes in gold.
        server.Deliver(player, new Offer(0, 0, 0, Offer.Item(Goods.Gold.ID, rest)));
        return Success(11, "");
    }

    private Record Buy(Player player, CMD_GP_PayGoods request)
    {
        var item = Item.OfGoods(request.nGoodsID);
        if (item is not { Price: > 0 } || request.nGoodsCount is <= 0 or > MostAtOnce) return Refused("该道具不能购买！");
        if (VipLevel.Of(player) < item.VIP) return Refused($"您还未成为贵族{item.VIP}，未能购买成功！");
        if (player.Diamonds < item.Price * request.nGoodsCount) return Refused("您的钻石不足！");
        player.Diamonds -= item.Price * request.nGoodsCount;
        player.Bag[item.ID] = player.Bag.GetValueOrDefault(item.ID) + request.nGoodsCount;
        return new CMD_GP_PayGoodsResult
        {
            lIngot = player.Diamonds,
            nPropID = item.ID,
            nGoodsID = item.Goods,
            nGoodsCount = player.Bag[item.ID],
        };

        static CMD_GP_PayGoodsResult Refused(string reason) => new() { nResultID = 1, szDescribeString = reason };
    }

    private Record Use(Player player, CMD_GP_UserFireTorpedo request)
    {
        var item = (int)request.dwPropertyID;
        if (!Torpedo.Is(item) || player.Bag.GetValueOrDefault(item) < 1) return new CMD_GP_UserFireTorpedoResult { szDescribeString = "您没有该道具！" };
        Torpedo.Fire(server.World.Random, player, item, 1);
        // Property 0 stands for gold here, and the count is the player's new total.
        return new CMD_GP_UserFireTorpedoResult { bSuccess = true, dwPropertyID = 0, lPropertyCount = player.Gold };
    }
}
