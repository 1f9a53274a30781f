/*
 * Serves a player's letters and the goods or equipment attached to them. Requests for one letter
 * go through With, which finds it by id or answers with a refusal. Taking gifts follows a fixed
 * order, for one letter and for all: Credit pays the player, the reply is built from the letter,
 * and Empty then clears it. Credit may change the letter on the way and Empty removes what the
 * reply shows, so neither step can move.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

// The letter box: listing and reading letters, taking gifts and deleting.
public sealed partial class HallService
{
    private const int LetterMode = 12;

    private void RegisterMail(Handlers handlers)
    {
        handlers.On<CMD_GP_QueryEmailList>((player, _) => new CMD_GP_QueryEmailListResult
        {
            EmailItem = [.. player.Letters.Select(l => new tagEmailItem
            {
                EmailID = l.ID, EmailTitle = l.Title, EmailAdjunct = l.HasGift, Seeing = l.Read, szCreateDate = DateOf(l),
            })],
        });
        handlers.On<CMD_GP_QueryEmailItem>((player, request) => With(player, request.dwEmailID, letter =>
        {
            // Opening a letter marks it as read, which lets RemoveEmailAll delete it if it holds
            // no gift. The gift is only shown here and not credited.
            letter.Read = true;
            var gift = GiftOf(letter);
            return new CMD_GP_QueryEmailItemResult
            {
                EmailID = letter.ID, AddresseeID = (int)player.UserID, EmailTitle = letter.Title, EmailContent = letter.Text, EmailAdjunct = letter.HasGift,
                Seeing = true, szCreateDate = DateOf(letter), cbGift = gift.bGift,
                GamePropertyID = gift.GamePropertyID, GamePropertyCount = gift.GamePropertyCount, EquipInfo = gift.EquipInfo, Goods = gift.Goods,
            };
        }));
        handlers.On<CMD_GP_ReciveEmailAdjunct>((player, request) => With(player, request.dwEmailID, letter =>
        {
            if (!letter.HasGift) return Failure("附件已领取！");
            Credit(player, letter);
            var gift = GiftOf(letter);
            Empty(letter);
            return gift;
        }));
        handlers.On<CMD_GP_RemoveEmailItem>((player, request) => With(player, request.dwEmailID, letter =>
        {
            // Keeps a gift from being lost together with its letter.
            if (letter.HasGift) return Failure("请先领取附件！");
            player.Letters.Remove(letter);
            return Success(LetterMode, "删除成功！");
        }));
        handlers.On<CMD_GP_RealTimeNotice>((player, _) => new CMD_GP_RealTimeNoticeResult
        {
            dwUserID = player.UserID, wEmailCount = (ushort)player.NewLetters,
        });
        handlers.On<CMD_GP_ReciveEmailAdjunctAll>(TakeAll);
        handlers.On<CMD_GP_RemoveEmailAll>((from, player, _) =>
        {
            // Unread letters are kept, because they may contain the number of a gift card.
            player.Letters.RemoveAll(letter => letter.Read && !letter.HasGift);
            // Uses the same reply type as TakeAll, but sends it itself under the numbers 201 and
            // 390, which is why this handler takes the connection.
            from.Send(201, 390, new CMD_GP_ReciveEmailAdjunctAllResult { bSuccessed = true });
        });
    }

    private static string DateOf(Letter letter) => $"{letter.Sent:yyyy-MM-dd HH:mm}";

    private static Record With(Player player, uint id, Func<Letter, Record> answer) =>
        player.Letters.Find(letter => letter.ID == id) is { } letter ? answer(letter) : Failure("该邮件已删除！");

    private static tagEquipInfo InfoOf(GiftEquipment gift) =>
        new() { cbEquipType = gift.Kind, cbFragment = gift.Fragments ? (byte)1 : (byte)0, i64EquipValue = gift.Value, wFragmentCount = (ushort)gift.Count };

    /// <summary>
    /// Equipment comes first and is marked 2. A single gift goes into the two plain fields, unless
    /// its count exceeds int.MaxValue, the limit of GamePropertyCount. Such a gift, several gifts
    /// or none go into the list, marked 1.
    /// </summary>
    private static CMD_GP_ReciveEmailAdjunctResult GiftOf(Letter letter) => letter switch
    {
        { Equipment: { } equipment } => new() { bGift = 2, EquipInfo = InfoOf(equipment) },
        { Gifts: [{ Count: <= int.MaxValue } one] } => new() { GamePropertyID = one.Goods, GamePropertyCount = (int)one.Count },
        _ => new() { bGift = 1, Goods = [.. letter.Gifts.Select(g => new tagGoodsInfo { dwPropertyID = (ushort)g.Goods, lPropertyCount = g.Count })] },
    };

    /// <summary>Gives the player what is in the letter. Fragments that complete a cannon or wing become the whole piece in the letter, too.</summary>
    private static void Credit(Player player, Letter letter)
    {
        foreach (var gift in letter.Gifts) player.Earn(gift.Goods, gift.Count);
        if (letter.Equipment is not { } equipment) return;
        // Whole pieces are equipped directly. AddFragments returns true only when a cannon or wing
        // is completed, so fragments of runes stay as they are in the letter.
        if (!equipment.Fragments) player.Equip(equipment.Kind, equipment.Value, equipment.Count);
        else if (AddFragments(player, equipment.Kind, equipment.Value, equipment.Count)) letter.Equipment = new(equipment.Kind, equipment.Value, false, 0);
    }

    /// <summary>
    /// Also marks the letter as read, so that RemoveEmailAll can delete it without its having been
    /// opened.
    /// </summary>
    private static void Empty(Letter letter) => (letter.Gifts, letter.Equipment, letter.Read) = ([], null, true);

    private static CMD_GP_ReciveEmailAdjunctAllResult TakeAll(Player player, CMD_GP_ReciveEmailAdjunctAll _)
    {
        // A separate list fixed at the start, so the letters stay selected while their contents
        // change below.
        var full = player.Letters.FindAll(letter => letter.HasGift);
        if (full.Count == 0) return new() { szDescribeString = "没有可以领取的附件！" };
        // Letters are credited in order and each sees the fragments added before it. For a wing of
        // 60 pieces, two letters with 30 each are reported as 30 fragments and then as the whole
        // wing.
        full.ForEach(letter => Credit(player, letter));
        // Goods are summed over the letters, so 100 and 50 of the same goods become one entry of
        // 150. Equipment keeps one entry for each letter.
        var result = new CMD_GP_ReciveEmailAdjunctAllResult
        {
            bSuccessed = true,
            dwSuccessedCount = (uint)full.Count,
            GoodsInfo = [.. full.SelectMany(l => l.Gifts).GroupBy(g => g.Goods).Select(g => new tagGoodsInfo
            {
                dwPropertyID = (ushort)g.Key, lPropertyCount = g.Sum(one => one.Count),
            })],
            EquipInfo = [.. full.Select(l => l.Equipment).OfType<GiftEquipment>().Select(InfoOf)],
        };
        full.ForEach(Empty);
        return result;
    }
}
