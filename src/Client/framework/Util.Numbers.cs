using System.Text.RegularExpressions;
using Client.Tables;
using Protocol;

namespace Client.Framework;

/// <summary>Amounts, goods and the words in which they are told.</summary>
public static partial class Util
{
    /// <summary>Words by which players offer deals to each other.</summary>
    private static readonly string[] NeedStart = ["库", "代理", "银", "商", "买", "卖", "收", "售", "出", "回"];

    [GeneratedRegex("[^0-9]+")]
    private static partial Regex NonDigits { get; }

    [GeneratedRegex(@"[^\d.]")]
    private static partial Regex NonNumbers { get; }

    /// <summary>Short, for tight places: 1.2亿, 3百万, 1.2万.</summary>
    public static string NumberChangeFormat(float num) => num switch
    {
        >= 100000000 => $"{num / 100000000:f1}亿",
        >= 10000000 => $"{num / 10000000:f0}千万",
        >= 1000000 => $"{num / 1000000:f0}百万",
        >= 10000 => $"{num / 10000:f1}万",
        _ => num.ToString("G7"),
    };

    /// <summary>With all its digits: 1.2345万.</summary>
    public static string NumberChageToWan(float num) => num switch
    {
        >= 100000000 => $"{num / 100000000:G7}亿",
        >= 10000 => $"{num / 10000:G7}万",
        _ => num.ToString("0.##"),
    };

    public static string GetNumber(string? opstr) => NonDigits.Replace(opstr ?? "", "");

    /// <summary>Keeps the full stops too.</summary>
    public static string GetNumber2(string? opstr) => NonNumbers.Replace(opstr ?? "", "");

    /// <summary>Covers words of trade in what players write, one star a word.</summary>
    public static string ChangeToStartStart(string? op) => NeedStart.Aggregate(op ?? "", static (text, word) => text.Replace(word, "*"));

    /// <summary>Counts by goods id, from a list in which the place is the id and empty places count nothing.</summary>
    public static Dictionary<int, long> GoodsStrToGoodsCount(string? goods)
    {
        var counts = new Dictionary<int, long>();
        var id = 0;
        foreach (var piece in (goods ?? "").Split(','))
        {
            id++;
            if (int.TryParse(piece, out var count) && count > 0) counts[id] = count;
        }
        return counts;
    }

    public static int GoodIDToPropID(int goodid) => Goods.ItemOf(goodid);

    public static int PropIDToGoodID(int PropID) => Goods.OfItem(PropID);

    /// <summary>Makes a cannon known that the tables lack.</summary>
    public static void UpdataSpecialGunValue(int connonid, long i64GunType)
    {
        var level = (int)i64GunType;
        Define.SpecialGunValue[i64GunType] = Tables.Fish3D.Define.SpecialGunValue[i64GunType] = connonid;
        Define.SpecialGeti64GunType[connonid] = Tables.Fish3D.Define.SpecialGeti64GunType[connonid] = i64GunType;
        Define.CannonSkinForVIPLevel[connonid] = Tables.Fish3D.Define.CannonSkinForVIPLevel[connonid] = level;
        Define.CannonVIPLevelForSkin[level] = Tables.Fish3D.Define.CannonVIPLevelForSkin[level] = connonid;
    }
}
