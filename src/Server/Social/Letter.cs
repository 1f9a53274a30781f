/*
 * Holds a letter with its goods and builds the letters that Player.Letters starts with.
 * Player.NewLetters counts a letter until it is read and HasGift is false, so a read letter goes
 * on counting while Gifts has an entry or Equipment is set.
 */
using System.Text.Json.Serialization;
using Protocol;

namespace Server;

/// <summary>A letter to a player, with or without gifts.</summary>
public sealed class Letter
{
    public int ID { get; set; }
    public string Title { get; init; } = "";
    public string Text { get; init; } = "";
    public DateTime Sent { get; set; }
    public bool Read { get; set; }
    public List<Gift> Gifts { get; set; } = [];
    public GiftEquipment? Equipment { get; set; }

    /// <summary>
    /// Worked out from Gifts and Equipment at each call. Leaving it out of the JSON keeps the saved
    /// letter to the values it is made from.
    /// </summary>
    [JsonIgnore]
    public bool HasGift => Gifts.Count > 0 || Equipment != null;

    /// <summary>The letters that every new player finds in the letter box.</summary>
    public static List<Letter> Welcome() =>
    [
        new()
        {
            ID = 1,
            Title = "欢迎来到大海",
            Text = "亲爱的船长：\n欢迎您加入我们！这份见面礼祝您第一网就满载而归。领取后记得去渔场试试新鱼雷哦。",
            Gifts = [new(Goods.Gold.ID, 20_000), new(Goods.BronzeTorpedo.ID, 1), new(Goods.Freeze.ID, 5)],
        },
        new()
        {
            ID = 2,
            Title = "老船长的旧翅膀",
            Text = "年轻人，我当年就是靠这对翅膀追上金枪鱼的。碎片先给你，剩下的去荣耀殿堂的宝箱里找吧。\n老船长",
            Equipment = new(Server.Equipment.Wing, 32, Fragments: true, 5),
        },
        new()
        {
            ID = 3,
            Title = "航海小贴士",
            Text = "1. 打大鱼前先把炮台调高，小鱼用小炮更划算。\n2. 好友和渔会能让捕鱼更热闹。\n3. 请不要把密码告诉任何人，客服不会向您索要密码。",
        },
    ];
}
