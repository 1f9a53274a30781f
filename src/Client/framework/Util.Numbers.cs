using System.Text.RegularExpressions;
using Client.Tables;
using Protocol;

namespace Client.Framework;

/// <summary>Formats amounts, filters texts and reads lists of goods.</summary>
public static partial class Util
{
    /// <summary>Words with which players offer deals to each other.</summary>
    private static readonly string[] NeedStart = ["库", "代理", "银", "商", "买", "卖", "收", "售", "出", "回"];

    [GeneratedRegex("[^0-9]+")]
    private static partial Regex NonDigits { get; }

    [GeneratedRegex(@"[^\d.]")]
    private static partial Regex NonNumbers { get; }

    /// <summary>Formats a number with few digits, for small spaces: 1.2亿, 3百万, 1.2万.</summary>
    public static string NumberChangeFormat(float num) => num switch
    {
        >= 100000000 => $"{num / 100000000:f1}亿",
        >= 10000000 => $"{num / 10000000:f0}千万",
        >= 1000000 => $"{num / 1000000:f0}百万",
        >= 10000 => $"{num / 10000:f1}万",
        _ => num.ToString("G7"),
    };

    /// <summary>Formats a number with up to seven digits: 1.2345万.</summary>
    public static string NumberChageToWan(float num) => num switch
    {
        >= 100000000 => $"{num / 100000000:G7}亿",
        >= 10000 => $"{num / 10000:G7}万",
        _ => num.ToString("0.##"),
    };

    public static string GetNumber(string? opstr) => NonDigits.Replace(opstr ?? "", "");

    /// <summary>Removes everything except digits and full stops.</summary>
    public static string GetNumber2(string? opstr) => NonNumbers.Replace(opstr ?? "", "");

    /// <summary>Replaces words of trade in players' texts by a star each.</summary>
    public static string ChangeToStartStart(string? op) => NeedStart.Aggregate(op ?? "", static (text, word) => text.Replace(word, "*"));

    /// <summary>Reads a list such as "0,5,1": the second number is the count of the goods with ID 2. Goods with a count of 0 are left out.</summary>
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

    /// <summary>Adds a cannon that is missing in the tables.</summary>
    public static void UpdataSpecialGunValue(int connonid, long i64GunType)
    {
        var level = (int)i64GunType;
        Define.SpecialGunValue[i64GunType] = Tables.Fish3D.Define.SpecialGunValue[i64GunType] = connonid;
        Define.SpecialGeti64GunType[connonid] = Tables.Fish3D.Define.SpecialGeti64GunType[connonid] = i64GunType;
        Define.CannonSkinForVIPLevel[connonid] = Tables.Fish3D.Define.CannonSkinForVIPLevel[connonid] = level;
        Define.CannonVIPLevelForSkin[level] = Tables.Fish3D.Define.CannonVIPLevelForSkin[level] = connonid;
    }
}
