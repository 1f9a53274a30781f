using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

// Letters: listed, read, emptied and thrown away.
public sealed partial class HallService
{
    private const int LetterMode = 12;

    private void RegisterMail(Handlers handlers)
    {
        handlers[(201, 333)] = (from, packet) =>
        {
            var request = Record.Read<CMD_GP_QueryEmailList>(packet);
            if (server.Proven(from, request.dwUserID, request.szPassword) is { } player) from.Send(201, 334, new CMD_GP_QueryEmailListResult
            {
                EmailItem = [.. player.Letters.Select(l => new tagEmailItem { EmailID = l.ID, EmailTitle = l.Title, EmailAdjunct = l.HasGift, Seeing = l.Read, szCreateDate = DateOf(l) })],
            });
        };
        handlers[(201, 335)] = (from, packet) =>
        {
            var request = Record.Read<CMD_GP_QueryEmailItem>(packet);
            if (Find(from, request.dwUserID, request.szPassword, request.dwEmailID) is not (_, { } letter)) return;
            letter.Read = true;
            var gift = GiftOf(letter);
            from.Send(201, 336, new CMD_GP_QueryEmailItemResult
            {
                EmailID = letter.ID, AddresseeID = (int)request.dwUserID, EmailTitle = letter.Title, EmailContent = letter.Text, EmailAdjunct = letter.HasGift,
                Seeing = true, szCreateDate = DateOf(letter), cbGift = gift.bGift,
                GamePropertyID = gift.GamePropertyID, GamePropertyCount = gift.GamePropertyCount, EquipInfo = gift.EquipInfo, Goods = gift.Goods,
            });
        };
        handlers[(201, 337)] = (from, packet) =>
        {
            var request = Record.Read<CMD_GP_ReciveEmailAdjunct>(packet);
            if (Find(from, request.dwUserID, request.szPassword, request.dwEmailID) is not ({ } player, { } letter)) return;
            if (!letter.HasGift)
            {
                Fail(from, "附件已领取！");
                return;
            }
            from.Send(201, 338, GiftOf(letter));
            Empty(player, letter);
        };
        handlers[(201, 339)] = (from, packet) =>
        {
            var request = Record.Read<CMD_GP_RemoveEmailItem>(packet);
            if (Find(from, request.dwUserID, request.szPassword, request.dwEmailID) is not ({ } player, { } letter)) return;
            if (letter.HasGift)
            {
                Fail(from, "请先领取附件！");
                return;
            }
            player.Letters.Remove(letter);
            Succeed(from, LetterMode, "删除成功！");
        };
        handlers[(201, 361)] = (from, packet) =>
        {
            var request = Record.Read<CMD_GP_RealTimeNotice>(packet);
            if (server.Proven(from, request.dwUserID, request.szPassword) is { } player)
                from.Send(201, 362, new CMD_GP_RealTimeNoticeResult { dwUserID = player.UserID, wEmailCount = (ushort)player.NewLetters });
        };
        handlers[(201, 387)] = TakeAll;
        handlers[(201, 389)] = (from, packet) =>
        {
            var request = Record.Read<CMD_GP_RemoveEmailAll>(packet);
            if (server.Proven(from, request.dwUserID, request.szPassword) is not { } player) return;

            // Nobody throws gifts away by mistake.
            player.Letters.RemoveAll(letter => !letter.HasGift);
            from.Send(201, 390, new CMD_GP_ReciveEmailAdjunctAllResult { bSuccessed = true });
        };
    }

    private static string DateOf(Letter letter) => $"{letter.Sent:yyyy-MM-dd HH:mm}";

    private (Player, Letter)? Find(Connection from, uint user, string password, uint id)
    {
        if (server.Proven(from, user, password) is not { } player) return null;
        if (player.Letters.Find(l => l.ID == id) is { } letter) return (player, letter);
        Fail(from, "该邮件已删除！");
        return null;
    }

    private static tagEquipInfo InfoOf(GiftEquipment gift) =>
        new() { cbEquipType = gift.Kind, cbFragment = gift.Fragments ? (byte)1 : (byte)0, i64EquipValue = gift.Value, wFragmentCount = (ushort)gift.Count };

    private static CMD_GP_ReciveEmailAdjunctResult GiftOf(Letter letter) => letter switch
    {
        { Equipment: { } equipment } => new() { bGift = 2, EquipInfo = InfoOf(equipment) },
        { Gifts: [var one] } => new() { GamePropertyID = one.Goods, GamePropertyCount = one.Count },
        _ => new() { bGift = 1, Goods = [.. letter.Gifts.Select(g => new tagGoodsInfo { dwPropertyID = (ushort)g.Goods, lPropertyCount = g.Count })] },
    };

    private static void Empty(Player player, Letter letter)
    {
        foreach (var gift in letter.Gifts) player.Earn(gift.Goods, gift.Count);
        if (letter.Equipment is { Fragments: false, Kind: 1 } cannon) player.Cannons |= cannon.Value;
        if (letter.Equipment is { Fragments: false, Kind: 2 } wing) player.Wings |= wing.Value;
        letter.Gifts = [];
        letter.Equipment = null;
        letter.Read = true;
    }

    private void TakeAll(Connection from, byte[] packet)
    {
        var request = Record.Read<CMD_GP_ReciveEmailAdjunctAll>(packet);
        if (server.Proven(from, request.dwUserID, request.szPassword) is not { } player) return;
        var full = player.Letters.FindAll(letter => letter.HasGift);
        if (full.Count == 0)
        {
            from.Send(201, 388, new CMD_GP_ReciveEmailAdjunctAllResult { szDescribeString = "没有可以领取的附件！" });
            return;
        }
        from.Send(201, 388, new CMD_GP_ReciveEmailAdjunctAllResult
        {
            bSuccessed = true,
            dwSuccessedCount = (uint)full.Count,
            GoodsInfo = [.. full.SelectMany(l => l.Gifts).GroupBy(g => g.Goods).Select(g => new tagGoodsInfo { dwPropertyID = (ushort)g.Key, lPropertyCount = g.Sum(one => one.Count) })],
            EquipInfo = [.. full.Select(l => l.Equipment).OfType<GiftEquipment>().Select(InfoOf)],
        });
        full.ForEach(letter => Empty(player, letter));
    }
}
